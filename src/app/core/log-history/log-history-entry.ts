import type { Given, Listed } from '../api/records';

type Flags<Name extends string> = { [name in Name]?: Given };
type Texts<Name extends string> = { [name in Name]?: string };

interface EntryFile {
  url: string;
  /** "pdf", "docx"; no dot. */
  ext: string;
  is_image?: Given;
}

interface Note
  extends
    Flags<'is_internal_note' | 'is_edited_note' | 'is_note_reminder'>,
    Flags<'is_note_reminder_future' | 'is_note_reminder_today' | 'is_note_reminder_past'>,
    Texts<'reminder_time' | 'reminder_alert_display_date' | 'staff_tagged_string'> {
  /** "0000-00-00" or empty when there is none. */
  reminder_date?: string;
  /** Joined by ","; an empty one stands for somebody without a picture. */
  staff_tagged_avatar_image?: string;
}

interface Delivery
  extends
    Flags<'is_sent_push_without_device' | 'is_ios_push_sent' | 'is_android_push_sent'>,
    Flags<'is_action_sent_by_email' | 'is_response_sent_by_email' | 'is_action_sent_by_sms' | 'is_response_sent_by_sms'>,
    Flags<'is_stopped_sms' | 'is_unsubsc_email'> {
  email_status?: 'delivered' | 'failed' | 'pending' | '';
  sms_status?: 'delivered' | 'failed' | 'pending' | 'rejected' | '';
  email_attachment?: Listed<EntryFile>;
  customer_response_method?: 'mobile_app' | 'web' | 'email' | 'sms' | 'facebook' | '';
}

interface AppointmentChange
  extends
    Flags<'is_added_to_schedule' | 'is_appt_updated' | 'is_appt_re_added' | 'is_appt_only_removed'>,
    Flags<'is_draft_appt' | 'is_draft_appt_updated' | 'is_appt_confirm_response' | 'is_appt_cancel_response'>,
    Texts<'appt_date_time' | 'ymm' | 'services' | 'drop_off_location_address'>,
    Texts<'schedule_id' | 'manual_schedule_id' | 'tolvane_schedule_id'> {
  /** A cancelling answer; otherwise a confirming one. */
  is_red?: Given;
}

interface InvoiceChange
  extends
    Flags<'is_invoice_added_log' | 'is_invoice_edited_log' | 'is_invoice_sent_log' | 'is_invoice_reset_log'>,
    Flags<'is_invoice_cancel_log' | 'is_invoice_undo_cancel_log' | 'is_invoice_payment_log' | 'is_invoice_refund_log'>,
    Flags<'is_invoice_communication_log' | 'is_invoice_special_log'>,
    Texts<'invoice_id' | 'payment_mode' | 'payment_method_image'>,
    Texts<'card_brand_display' | 'card_last4_digit' | 'card_type_logo'> {
  /** "invoice_payment" for a payment. */
  history_type?: string;
}

interface Review
  extends
    Flags<'is_review_reply' | 'is_review_sent' | 'is_posted_on_facebook' | 'is_posted_on_twitter'>,
    Flags<'is_new_membership_enroll_log' | 'is_new_subscriber_signup_log'>,
    Texts<'post_url' | 'review_id' | 'question_response'> {
  /** "1" once the reply is public. */
  review_reply_status?: string;
  /** "0" while the review itself is not. */
  publish?: string;
}

interface Call
  extends
    Flags<'is_call_tracking_record' | 'is_able_show_recording'>,
    Texts<'call_note_first_line' | 'call_note_second_line' | 'call_note_third_line'>,
    Texts<'call_recording_url' | 'call_recording_processing_text' | 'call_to_text'> {
  /** "1" when the recording can be played, "0" while it is being prepared. */
  call_is_media_downloaded?: string;
  recording_type?: 'normal' | 'voicemail' | '';
}

/** Something that happened to a record: the server writes it, the app only shows it. */
export interface LogHistoryEntry
  extends
    Note,
    Delivery,
    AppointmentChange,
    InvoiceChange,
    Review,
    Call,
    Flags<'is_customer_reply' | 'is_staff_reply' | 'is_special_log' | 'is_called' | 'is_emailed' | 'is_deleted' | 'is_icon'>,
    Flags<'is_vehicle_add_edit_update_case' | 'is_customer_add_edit_update_case' | 'is_task_custom_status_case'>,
    Flags<'is_call_item' | 'is_sms_item' | 'is_email_item'>,
    Texts<'log_history_date_time' | 'staff_name' | 'avatar_image'> {
  /** Names the entry, together with its table. */
  log_id: string;
  log_table_name: string;
  /** Markup. */
  log_history_name?: string;
  /** More of it, of a follow-up. Markup. */
  log_second_line?: string;
  note?: string;
  /** Addresses of pictures, joined by ",". */
  image?: string;
}

/** What an entry says, whoever keeps it. */
export type EntryContent = Omit<LogHistoryEntry, 'log_id' | 'log_table_name' | 'sms_status'>;
