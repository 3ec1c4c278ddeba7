import type { Type } from '@angular/core';

type Loader = () => Promise<Type<unknown>>;

/** The modals that the profile opens. What has none yet is shown, but not offered as a button. */
export const openers: {
  followup_details?: Loader;
  score_card?: Loader;
  assign_tracking_id?: Loader;
  check_out_vehicle?: Loader;
} = {};
