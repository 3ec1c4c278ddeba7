import type { Flag, Given } from '../../core/api/records';
import type { EntryContent } from '../../core/log-history/log-history-entry';

type Flags<Name extends string> = { [name in Name]?: Given };
type Texts<Name extends string> = { [name in Name]?: string };

/** A file that went with a message. */
export interface ChatFile {
  /** "image", "vcf", "pdf", "video", "audio", "text", "ics" or another. */
  file_type: string;
  url: string;
  /** A picture's thumbnail, in pixels. */
  dheight?: number | string;
  dwidth?: number | string;
}

/** What happens to a conversation itself. */
interface ThreadEvents
  extends
    Flags<'is_chat_created' | 'is_chat_closed' | 'is_chat_reopen' | 'is_staff_tagged' | 'is_staff_untagged'>,
    Flags<'is_customer_connected_case' | 'is_customer_disconnected_case'> {}

interface Request
  extends
    Flags<'is_call_me_request' | 'is_text_me_request' | 'is_contact_request' | 'is_appt_request'>,
    Flags<'is_form_request' | 'is_form_request_redirectable'>,
    Texts<'appt_request_id' | 'contact_request_id' | 'callme_request_id'> {
  /** The user's own copy of it in his inbox. */
  inbox_msg_id?: string;
}

interface TrackedCall
  extends
    Flags<'is_call_ended' | 'is_this_staff_ans_call_record'>,
    Texts<'call_no_ans_text' | 'twilio_answered_by_display'>,
    Texts<'call_ans_staff_id' | 'call_ans_by_staff_name' | 'call_ans_by_staff_avtar'> {
  /** "normal" when the staff may say who answered. */
  call_type?: string;
  call_direction?: string;
}

/** What only the chats of the website know. */
interface WebChat
  extends
    Flags<'is_guest_removed_case' | 'is_guest_removed_by_staff' | 'is_chat_started_log'>,
    Flags<'is_auto_reply' | 'is_phone_reply_case'>,
    Texts<'auto_reply_type' | 'reply_phone_text' | 'connected_customer_avtar'> {
  /** An answer that belongs to this entry and is shown within it. */
  phone_reply_msg_content?: string;
}

/** One thing that was said or happened in a conversation. It never changes: another takes its place. */
export interface ChatEntry
  extends
    EntryContent,
    ThreadEvents,
    Request,
    TrackedCall,
    WebChat,
    Flags<'is_chat_thread' | 'is_allowed_copy' | 'is_sms_records' | 'is_incoming_sms' | 'is_outgoing_sms'>,
    Texts<'unique_id' | 'log_id' | 'log_table_name' | 'sms_record_id' | 'reminder_staff_tag'> {
  /** The server's time of the entry; another one means that it has happened anew. */
  date_time?: string;
  sms_files_data?: ChatFile[] | null | '';
  sms_status?: 'received' | 'delivered' | 'failed' | 'pending' | 'rejected' | '';

  /** false: it comes without moving what is being read. */
  need_to_scroll_bottom?: Flag;

  /** Ties what was sent from here to the server's entry of it. */
  random_id_for_msg?: string;
  /** Was sent from here, and the conversation has not confirmed it yet. */
  is_sending?: boolean;
  /** Was sent from here, but did not get through. */
  is_unsent?: boolean;
  /** Nobody knows whether it did: there was no answer. */
  is_unsure?: boolean;
}

/**
 * What the server writes on each message of a conversation: the entry, some of it under other names.
 * Any of it may be missing; "null" stands for nothing.
 */
export interface MessageAttributes
  extends
    Omit<ChatEntry, 'is_sending' | 'is_unsent' | 'is_unsure'>,
    Texts<'message' | 'show_date_time' | 'sender_name' | 'sender_profile_img' | 'images'>,
    Texts<'owner_id' | 'primary_staff_id'> {
  sent_by?: string;
  /** Who sent it, as the chat service knows him. */
  sender_identity?: string;
  /** "callmenow", "textmenow", "contactus" or "appointment". */
  form_type?: string;
  /** The inbox copies of a request, by the `uid` of their users. */
  staffid_inboxid_array?: Record<string, string> | string | null;
  /** Who may hear the recording. */
  call_recording_show_staff_list?: string | (string | number)[] | null;
}
