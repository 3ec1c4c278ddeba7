import type { Flag, Given, Listed } from '../core/api/records';
import type { DraftTag, EstimatedService } from '../core/common/state/drafts.state';
import type { ContactMethod } from '../core/wizard/contact-draft';
import type { PhoneEntry } from '../core/person/records';

/** What a message is about. */
export type MessageType =
  | 'appt_req'
  | 'contact_question_req'
  | 'contact_quote_req'
  | 'call_back_req'
  | 'text_back_req'
  | 'checkout'
  | 'membership_enroll_alert'
  | 'new_subscriber_alert'
  | 'review_alert';

/** What the lists and the page of a message both show. An empty text means none. */
interface MessageHead {
  id: string;
  message_type: MessageType;
  trash: '0' | '1';
  message_sender_name: string;
  connected_customer_name: string;
  message_title: string;
  message_date: string;
  is_show_message_type_text: Flag;
  message_type_text: string;
  appt_date_time: string;
  ymm: string;
  subscriber_app_installed_data?: {
    is_ios_installed: Flag;
    ios_push_on_count: string;
    is_android_installed: Flag;
    android_push_on_count: string;
  };
  membership_enrolled_with_title: string;
  vehicle_checkout_invoice_text_line: string;
  /** The customer's question. */
  contact_inquiry_service: string;
  rating_point: string;
  refer_friend: string;
  third_party_name: string;
}

/** A message as the lists show it. */
export interface InboxListItem extends MessageHead {
  markunread: '0' | '1';
  is_show_reply_icon: Flag;
  is_show_calendar_icon: Flag;
  sender_email: string;
}

/** What each way to sort a message makes of it. */
export const sorted = {
  trash_inbox_message: { trash: '1' },
  undo_trash_inbox_message: { trash: '0' },
  mark_as_read_inbox_message: { markunread: '0' },
  mark_as_unread_inbox_message: { markunread: '1' },
} satisfies Record<string, Partial<InboxListItem>>;

/** Records that a message is about or has led to. */
interface Related {
  customer_id: string;
  subscriber_id: string;
  appt_request_id: string;
  callme_request_id: string;
  contact_request_id: string;
  vehicleowner_act_alert_id: string;
  /** Set when it is connected to an imported appointment. */
  schedule_id: string;
  /** Set when it is connected to one that was made here. */
  manual_schedule_id: string;
  invoice_id: string;
  review_id: string;
  membership_enrolled_id: string;
  vehicle_checkout_id: string;
  /** Messages that a logged call or e-mail belongs to as well. */
  inbox_id_array: string[];
}

interface Sender {
  email: string;
  user_phone: string;
  contact_method: ContactMethod;
  user_phone_array_new: Listed<PhoneEntry>;
  /** Addresses by their label. */
  email_list_array?: Record<string, string> | null;
  selected_communication_email_value?: string;
  selected_communication_phone_value?: string;
}

/** What a customer asks for. The services and symptoms are joined by ", ". */
interface Request {
  appt_service: string;
  appt_optional_service_notes: string;
  appt_symptoms: string;
  appt_optional_symptom_notes: string;
  appt_my_location: string;
  appt_date: string;
  appt_time: string;
  appt_reply_drop_off_location_id: string;
  drop_off_location_id: string;
  drop_off_location_address: string;
  vehicle_year: string;
  vehicle_make: string;
  vehicle_model: string;
  /** A vehicle on file. */
  search_vehicle: string;
  search_vehicle_display: string;
  already_added_common_symptom_tag: Listed<DraftTag>;
  selected_more_symptom_tag_list: Listed<DraftTag>;
  already_added_popular_service_tag: Listed<DraftTag>;
  selected_more_service_tag_list: Listed<DraftTag>;
  quote_service_notes: string;
  service_with_estimate_list: Listed<EstimatedService>;
}

/**
 * What an appointment can be answered with: days, times of the chosen one, and where the customer can be meanwhile.
 * null: another place or day was chosen, and its choices are on their way.
 */
interface Choices {
  appt_date_data: Listed<{ date_value: string; date_display: string }>;
  appt_time_data: Listed<string>;
  my_locations_list: Listed<{ name: string }>;
}

interface Alert {
  review_reply_status: string;
  membership_title: string;
  membership_annual_fee_title: string;
  membership_promo_paid_amount_line_text: string;
  vehicle_checkout_invoice_number: string;
  vehicle_checkout_rating: 'below' | 'met' | 'exceeded' | '';
  invoice_number: string;
}

/** How the shop was told, and where the sender came from. */
interface Delivery {
  to_email: string;
  opens: string;
  clicks: string;
  email_status: string;
  sms_phone: string;
  sms_status: string;
  leadsource: string;
  visitor_ip: string;
  sender_country: string;
  is_safe_ip_address: Flag;
  is_safe_domain: Flag;
}

/** A message as its page shows it. The server may leave out what such a message never has. */
export interface InboxMessage extends MessageHead, Partial<Related & Sender & Request & Choices & Alert & Delivery> {
  is_show_add_internal_note?: Given;
}

export const isConnected = ({ schedule_id, manual_schedule_id }: InboxMessage): boolean => !!(schedule_id || manual_schedule_id);
