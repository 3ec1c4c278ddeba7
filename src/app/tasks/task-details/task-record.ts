import type { Choice, Flag, Listed } from '../../core/api/records';
import type { Wishes } from '../../core/person/contact-gate';
import type { PhoneEntry } from '../../core/person/records';

/** Scripts that the task's template has prepared. */
interface Scripts {
  phone_script_content?: string;
  text_script_content?: string;
  text_script_image_data?: string;
  email_message_subject?: string;
  custom_email_message_content?: string;
}

/** What the task is about, besides the person. */
interface Subject {
  is_vehicle_info?: Flag;
  ymm?: string;
  vehicle_trim?: string;
  vehicle_make_logo_img?: string;
  vehicle_service_status_text?: string;
  is_vehicle_last_serviced?: Flag;
  is_vehicle_inactive?: Flag;
  upcoming_appt_text?: string;
  is_upcoming_appt?: Flag;

  is_membership_info?: Flag;
  membership_title?: string;
  membership_enrolled_with_title?: string;
  membership_image?: string;

  vehicle_filter_for_service?: string;
  ronumber?: string;
  tolvane_vehicle_id?: string;
  manual_schedule_id?: string;
  tolvane_schedule_id?: string;
  tekmetric_RO_url?: string;
  tekmetric_appointment_url?: string;
  current_ro_fTransactionTotal_display?: string;
  current_ro_service_date?: string;
}

/** One task with everything that is needed to work it. */
export interface TaskRecord extends Scripts, Subject, Partial<Wishes> {
  id: string;
  /** "confirm_prebook_appt": a booked appointment is to be confirmed. */
  task_type: string;
  task_template_id: string;
  task_template_name: string;
  fa_icon: string;
  task_name: string;
  completed_status: '0' | '1';
  archive_status: '0' | '1';
  task_custom_status: string;
  task_custom_status_list?: Listed<Choice>;
  task_owner_id: string;
  staff_list?: Listed<{ staff_id: string; staff_name: string }>;
  /** "yyyy-MM-dd"; "0000-00-00" is none. */
  task_custom_date?: string;
  is_show_add_internal_note?: Flag;
  is_call_progress?: Flag;
  customer_call_progress_text?: string;

  /** A task may be about nobody. */
  customer_id: string;
  subscriber_id: string;
  customer_name: string;
  user_phone_array_new?: Listed<PhoneEntry>;
  /** Addresses by their label. */
  email_list_array?: Record<string, string> | null;
  is_connected_cust?: Flag;
  is_standalone_cust?: Flag;
  /** His photo may be changed from here. */
  is_subc_cust_case?: Flag;
  is_show_score_card?: Flag;
}
