import type { Common } from './common';

/** Tells later whether the user is still on the page that is on screen now: each entry has a query of its own. */
export function samePage(common: Common): () => boolean {
  const query = common.current_page_params;
  return () => query === common.current_page_params;
}
