/*
 * Gives the vehicle area its starting values, with new caches on each call. Makes and models are
 * cached as lists of options, while the subscriber and service history caches hold unknown, so
 * their readers must narrow what they take out.
 */
import type { VehicleOption } from '../../api/records';
import type { Cache } from './lists.state';

export const vehiclesState = () => ({
  vehicle_filter: '',
  service_history_mode: '',
  manual_service_id: '',
  ronumber: '',
  vehicle_profile_id: '',
  single_service_details: null as object | null,
  subscriber_vehicle_details: null as object | null,
  /** By year, and by year and make. */
  vehicle_make_list_data: {} as Cache<VehicleOption[]>,
  vehicle_model_list_data: {} as Cache<VehicleOption[]>,
  subscriber_vehicle_main_list: {} as Cache<unknown>,
  cust_subs_vehicle_service_history_main_list: {} as Cache<unknown>,
  cust_subs_service_history_vehicle_list_data: {} as Cache<unknown>,
  cust_subs_service_history_detail_data: {} as Cache<unknown>,
});
