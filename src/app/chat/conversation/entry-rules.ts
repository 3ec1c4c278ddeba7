/*
 * Holds the rules that tell from an entry's flags what it is and what can be done with it. The
 * small tests at the top are shared by the exported rules and by the table of markers, so a change
 * to one of them reaches both behaviour and look. The functions keep no state and leave the entry
 * as it is.
 */
import { isRecorded } from '../../core/log-history/entry-recording';
import type { ChatEntry, ChatFile } from './entry';

/**
 * The result counts by being truthy or not, so a rule may return a flag just as the server gave
 * it.
 */
type When = (entry: ChatEntry) => unknown;

const isOutside: When = (e) => e.is_called || e.is_emailed;
const isRequest: When = (e) => e.is_call_me_request || e.is_text_me_request || e.is_contact_request || e.is_appt_request;
/**
 * A missing type is no voicemail, so a recorded call without one gets the look of a recording.
 */
const isVoicemail: When = (e) => e.recording_type === 'voicemail';

/** It stands for a request or an appointment, and leads there. */
export const leadsOn = (e: ChatEntry): boolean => !!(isRequest(e) || e.manual_schedule_id || e.tolvane_schedule_id);

/** It can be copied, changed or removed. What was deleted for good can't be. */
export const hasOptions = (e: ChatEntry): boolean =>
  e.is_deleted && e.is_chat_thread ? false : !!(e.is_internal_note || isOutside(e) || e.is_chat_thread || e.is_allowed_copy);

/** Somebody has said it here, in place of noting it or calling. */
export const isSaid = (e: ChatEntry): boolean =>
  !!((e.is_customer_reply || e.is_staff_reply) && !isOutside(e) && !e.is_internal_note && (!e.is_call_tracking_record || isVoicemail(e)));

/**
 * Missing, null and an empty string all become an empty list, so callers can filter without a
 * check.
 */
export const filesOf = ({ sms_files_data }: ChatEntry): ChatFile[] => sms_files_data || [];

/** What an entry is, for its look. */
const markers: Record<string, When> = {
  'item-clickable': (e) => hasOptions(e) || leadsOn(e) || e.history_type === 'invoice_payment',
  'customer-reply': (e) => e.is_customer_reply,
  'staff-reply': (e) => e.is_staff_reply,
  'internal-note': (e) => e.is_internal_note,
  // Several markers may hold at once. A customer's recorded voicemail on a tracked call gets
  // `customer-reply`, `ploven-call-log`, `ploven-call-voicemail` and `incoming-call`, but not
  // `ploven-call-recording`, which excludes voicemail.
  appt_cancel_response: (e) => e.is_appt_cancel_response || e.is_red,
  appt_confirm_response: (e) => e.is_appt_confirm_response,
  sent_review: (e) => e.is_review_sent || e.is_appt_only_removed || e.is_new_subscriber_signup_log,
  appt_log_entries: isOutside,
  'ploven-reply-me': (e) => e.is_staff_reply && !isOutside(e) && !e.is_internal_note,
  'special-reply': (e) => e.is_special_log,
  'chat-reopen': (e) => e.is_chat_reopen,
  // A guest removed by the staff looks like a closed chat, while `is_guest_removed_case` falls
  // under `chat-connect-disconnect`.
  chat_closed: (e) => e.is_chat_closed || e.is_guest_removed_by_staff,
  'chat-created': (e) => e.is_chat_created,
  'staff-tag-status': (e) => e.is_staff_tagged || e.is_staff_untagged,
  'ploven-call-log': (e) => e.is_customer_reply && e.is_call_tracking_record,
  'chat-connect-disconnect': (e) => e.is_customer_connected_case || e.is_customer_disconnected_case || e.is_guest_removed_case,
  'ploven-submission': (e) => e.is_form_request,
  'outgoing-call': (e) => e.is_staff_reply && e.is_call_tracking_record,
  'ploven-call-recording': (e) => isRecorded(e) && e.is_call_tracking_record && !isVoicemail(e),
  'ploven-call-voicemail': (e) => isRecorded(e) && e.is_call_tracking_record && isVoicemail(e),
  'incoming-call': (e) => e.is_customer_reply && e.is_call_tracking_record,
  'incoming-text': (e) => e.is_incoming_sms,
  'outgoing-text': (e) => e.is_outgoing_sms,
  'chat-added-log': (e) => e.is_chat_started_log,
  removed: (e) => e.is_deleted,
  unsent: (e) => e.is_unsent,
};

/**
 * `flatMap` drops the empty lists and keeps each name whole, in the order of the table. An entry
 * that meets no rule gives an empty list.
 */
export const markersOf = (entry: ChatEntry): string[] =>
  Object.entries(markers).flatMap(([marker, when]) => (when(entry) ? marker : []));
