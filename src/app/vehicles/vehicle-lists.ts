import type { Common } from '../core/common/common';

/** One of somebody's vehicles was changed: what his lists say of it no longer holds. */
export function forgetLists({ subscriber_vehicle_main_list: profiles, cust_subs_service_history_vehicle_list_data: all }: Common, person: string): void {
  delete profiles[person];
  delete all[person];
}
