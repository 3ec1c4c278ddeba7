import type { Flag, Listed } from '../core/api/records';
import type { DraftTag } from '../core/common/state/drafts.state';
import type { PhoneEntry } from '../core/person/records';
import type { ContactMethod, DraftEmail, DraftPerson, DraftPhone } from '../core/wizard/contact-draft';

/** Something that can be done to an appointment by writing to its customer. */
interface ApptAction {
  text: string;
  type: string;
  page_title: string;
}

/** Made here, or imported from the shop's own software: one of the ids is empty. */
interface Identity {
  manual_schedule_id: string;
  schedule_id: string;
}

/** A flag is set when it holds anything at all, "0" too; what is told by "0" and "1" says so. */
interface State {
  is_upcoming_appt?: Flag;
  is_past_appt?: Flag;
  is_draft_appt?: Flag;
  is_deleted_appt?: Flag;
  appt_deleted?: '0' | '1';
  /** "step3" and "step4" are on the schedule; whatever comes before is unfinished. */
  manual_schedule_step_tracking?: string;
  /** The customer's answer. */
  appt_response_status?: 'confirm' | 'cancel' | '';
  appt_reminder_status?: '0' | '1';
  is_show_action?: Flag;
  appt_action_options?: Listed<ApptAction>;
  created_staff_name?: string;
}

interface Contact {
  customer_id?: string;
  subscriber_id?: string;
  appt_name?: string;
  appt_email?: string;
  appt_phone?: string;
  email?: string;
  appt_contact_method?: ContactMethod;
  user_phone_array_new?: Listed<PhoneEntry>;
  /** Addresses by their label. */
  user_email_array?: Record<string, string>;
  cust_subs_data?: DraftPerson | '';
  selected_communication_email_value?: string;
  selected_communication_phone_value?: string;
  /** The customer's addresses and numbers that a message about it can go to. */
  appt_email_list_array?: Listed<DraftEmail>;
  appt_phone_list_array?: Listed<DraftPhone>;
  is_ios_installed?: Flag;
  ios_push_on_count?: number | string;
  is_android_installed?: Flag;
  android_push_on_count?: number | string;
}

interface Time {
  /** "yyyy-MM-dd" */
  appt_date?: string;
  appt_date_display?: string;
  appt_time?: string;
  end_datetime?: string;
  dropoff_time?: string;
  pickup_time?: string;
  my_location?: string;
  drop_off_location_id?: string;
  drop_off_location_address?: string;
}

interface Work {
  /** Joined by ",". */
  appt_service?: string;
  optional_service_notes?: string;
  selected_symptom_tag_list?: string;
  optional_symptom_notes?: string;
}

interface Vehicle {
  year_make_model?: string;
  ymm?: string;
  /** The shop's system knows the vehicle. */
  is_tolvane_vehicle_info?: Flag;
  vehicle_make_logo_img?: string;
  trim_level?: string;
  vehicle_filter_for_service?: string;
  vehicle_service_status_text?: string;
  is_vehicle_last_serviced?: Flag;
  is_vehicle_inactive?: Flag;
  upcoming_appt_text?: string;
  is_vehicle_upcoming_appt?: Flag;
  vehicle_filter?: string;
  ronumber?: string;
}

/** What the shop's own software says of an imported appointment. */
interface ShopSystem {
  tekmetric_appointment_url?: string;
  tolvane_appt_status_display?: string;
  tolvane_appt_status_color?: string;
  ride_option_code?: string;
  ride_option_name?: string;
  appointment_option_name?: string;
  color?: string;
  tolvane_leadsource?: string;
  tolvane_appt_description?: string;
}

/** The customer's request that an appointment came from. */
interface Origin {
  callme_request_id?: string;
  appt_request_id?: string;
  contact_request_id?: string;
  vehicleowner_act_alert_id?: string;
  review_id?: string;
}

/** What only the editors read. */
interface Editable {
  is_appt_can_change_customer?: Flag;
  b_name?: string;
  b_email?: string;
  b_cell_phone?: string;
  email_spam_ignore?: Flag;
  cell_spam_ignore?: Flag;
  vehicle_option?: string;
  search_vehicle?: string;
  search_vehicle_display?: string;
  vehicle_year?: string;
  vehicle_make?: string;
  vehicle_model?: string;
  already_added_common_symptom_tag?: DraftTag[] | null;
  selected_more_symptom_tag_list?: DraftTag[] | null;
  already_added_popular_service_tag?: DraftTag[] | null;
  selected_more_service_tag_list?: DraftTag[] | null;
  drop_off_location_id?: string;
  appt_start_date?: string;
  appt_end_date?: string;
  exclude_appt_date_final_array?: Listed<string | null>;
  my_locations?: Listed<{ name: string }>;
  appt_time_data?: Listed<string>;
  appt_title?: string;
}

export interface ApptRecord extends Identity, State, Contact, Time, Work, Vehicle, ShopSystem, Origin, Editable {}
