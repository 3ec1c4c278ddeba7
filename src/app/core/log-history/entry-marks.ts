/*
 * Turns the flags of a history entry into things a template can draw: icons with labels for its
 * kind and origin, and for the ways it was sent out. Both come from tables whose rows carry their
 * own test, so the functions at the end of each table only filter its rows and keep their order.
 * Adding a kind means adding a row. No state is kept, so an answer depends on the entry alone.
 */
import type { EntryContent, LogHistoryEntry } from './log-history-entry';

/**
 * LogEntry tracks its lists by the label, so two rows of one table that can apply together need
 * different labels, even where they share an icon.
 */
interface Mark {
  icon: string;
  label: string;
}

/**
 * A test hands back the flag itself and filter goes by its truthiness, so a missing flag or an
 * empty string counts as no.
 */
type When = (entry: EntryContent) => unknown;

/**
 * A deleted entry loses these marks: with is_internal_note and is_deleted set, "Removed" is left
 * and "Internal note" is not. Rows with a test of their own, such as "Call", stay on a deleted
 * entry.
 */
const there = (flag: 'is_emailed' | 'is_called' | 'is_internal_note'): When => (entry) => entry[flag] && !entry.is_deleted;
/**
 * Builds the test for one answer method. An entry with an empty or missing method matches none of
 * the rows.
 */
const answeredBy =
  (method: LogHistoryEntry['customer_response_method']): When =>
  (entry) =>
    entry.customer_response_method === method;

/**
 * Needs both flags: without is_invoice_special_log, an entry with is_invoice_added_log gets no
 * "Added" mark.
 */
const invoice =
  (kind: 'is_invoice_added_log' | 'is_invoice_edited_log' | 'is_invoice_cancel_log' | 'is_invoice_undo_cancel_log'): When =>
  (entry) =>
    entry.is_invoice_special_log && entry[kind];

/**
 * The order here is the order on screen, and several rows can apply at once: is_called with
 * is_emailed gives "Logged e-mail", then "Logged call".
 */
const marks: [icon: string, label: string, when: When][] = [
  ['fas fa-at', 'Logged e-mail', there('is_emailed')],
  ['fas fa-phone', 'Logged call', there('is_called')],
  ['far fa-file-alt', 'Internal note', there('is_internal_note')],
  ['fas fa-trash', 'Removed', (entry) => entry.is_deleted],
  ['fas fa-exclamation-triangle', 'Messages stopped', (entry) => entry.is_stopped_sms || entry.is_unsubsc_email],
  ['fas fa-mobile-alt', 'By app', answeredBy('mobile_app')],
  ['fas fa-desktop', 'By web', answeredBy('web')],
  ['fas fa-at', 'By e-mail', answeredBy('email')],
  ['fas fa-comment', 'By text', answeredBy('sms')],
  ['fab fa-facebook', 'By Facebook', answeredBy('facebook')],
  ['far fa-calendar', 'Added to schedule', (entry) => entry.is_added_to_schedule],
  ['far fa-calendar-plus', 'Back on the schedule', (entry) => entry.is_appt_re_added],
  ['far fa-calendar-check', 'Appointment changed', (entry) => entry.is_appt_updated],
  ['far fa-calendar-times', 'Off the schedule', (entry) => entry.is_appt_only_removed],
  ['far fa-edit', 'Draft', (entry) => entry.is_draft_appt || entry.is_draft_appt_updated],
  ['fas fa-phone', 'Call', (entry) => entry.is_call_item],
  ['fas fa-comment', 'Text message', (entry) => entry.is_sms_item],
  ['fas fa-envelope', 'E-mail', (entry) => entry.is_email_item],
  ['fab fa-facebook', 'Posted on Facebook', (entry) => entry.is_posted_on_facebook],
  ['fab fa-twitter', 'Posted on Twitter', (entry) => entry.is_posted_on_twitter],
  ['fas fa-plus', 'Added', invoice('is_invoice_added_log')],
  ['fas fa-edit', 'Edited', invoice('is_invoice_edited_log')],
  ['fas fa-ban', 'Cancelled', invoice('is_invoice_cancel_log')],
  ['fas fa-undo', 'No longer cancelled', invoice('is_invoice_undo_cancel_log')],
  ['fas fa-plus', 'Enrolled', (entry) => entry.is_new_membership_enroll_log],
];

/** A tracked call is headed by its first line, anything else by its name. Markup. */
export const titleOf = ({ is_call_tracking_record, call_note_first_line, log_history_name }: EntryContent): string | undefined =>
  is_call_tracking_record ? call_note_first_line : log_history_name;

/** An entry that says neither whose it is nor when it was shows its picture only. */
export const isTold = ({ staff_name, log_history_date_time }: EntryContent): boolean => !!(staff_name || log_history_date_time);

/** What kind of entry it is, and how it came. */
export const marksOf = (entry: EntryContent): Mark[] =>
  marks.filter(([, , when]) => when(entry)).map(([icon, label]) => ({ icon, label }));

/**
 * The last function of a row tells what became of the message. The push rows have only a flag to
 * go by and answer "delivered"; the other two pass on the entry's own status. A text also shows by
 * its status alone, so sms_status "failed" without any flag gives a "Text" row, while email_status
 * alone gives no "E-mail" row.
 */
const ways: [icon: string, label: string, when: (entry: LogHistoryEntry) => unknown, status: (entry: LogHistoryEntry) => string | undefined][] = [
  ['fas fa-desktop', 'Browser', (entry) => entry.is_sent_push_without_device, () => 'delivered'],
  ['fab fa-apple', 'iOS', (entry) => entry.is_ios_push_sent, () => 'delivered'],
  ['fab fa-android', 'Android', (entry) => entry.is_android_push_sent, () => 'delivered'],
  [
    'fas fa-at',
    'E-mail',
    (entry) => entry.is_action_sent_by_email || entry.is_response_sent_by_email || entry.is_review_reply,
    (entry) => entry.email_status,
  ],
  [
    'fas fa-mobile-alt',
    'Text',
    (entry) => entry.is_action_sent_by_sms || entry.is_response_sent_by_sms || entry.sms_status,
    (entry) => entry.sms_status,
  ],
];

/** The ways a message went out, each with what became of it. */
export const deliveriesOf = (entry: LogHistoryEntry): (Mark & { status?: string })[] =>
  ways.filter(([, , when]) => when(entry)).map(([icon, label, , status]) => ({ icon, label, status: status(entry) }));
