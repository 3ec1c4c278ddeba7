import type { Flag } from '../core/api/records';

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
