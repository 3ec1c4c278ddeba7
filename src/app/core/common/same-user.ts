import type { Common } from './common';

/** Tells later whether who is signed in now still is: also in another of his shops, what he has sent matters to him. */
export function sameUser(common: Common): () => boolean {
  const user = common.user_data?.masterstaff_username;
  return () => !!user && user === common.user_data?.masterstaff_username;
}
