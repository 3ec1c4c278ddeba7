/** The steps of writing an appointment. A page's route is its step's name with hyphens. */
export type Step =
  | 'create_appt_basic_detail'
  | 'get_subs_cust_list'
  | 'create_appt_commu_preference'
  | 'create_appt_vehicle_options'
  | 'appt_choose_vehicle'
  | 'appt_custom_vehicle'
  | 'create_appt_symptoms'
  | 'create_appt_services'
  | 'create_appt_datetime'
  | 'appt_title_description_step'
  | 'create_appt_last_review';

/** Steps that lead back only to the one they were opened from. */
export const parentOf: { [side in Step]?: Step } = {
  get_subs_cust_list: 'create_appt_basic_detail',
  appt_choose_vehicle: 'create_appt_vehicle_options',
  appt_custom_vehicle: 'create_appt_vehicle_options',
};
