import type { ChatEntry } from './entry';
import { filesOf } from './entry-rules';

/** An entry without an id is like no other. */
const isSame = (one: ChatEntry, other: ChatEntry): boolean => !!one.unique_id && one.unique_id === other.unique_id;

/** Tells an entry from the others, also when what was sent from here becomes the server's entry. */
export const keyOf = (entry: ChatEntry): unknown => entry.random_id_for_msg || entry.unique_id || entry;

/** Puts an older page, as the server sends it, before what is shown. New messages may have pushed shown entries into it. */
export function withOlder(shown: ChatEntry[], latestFirst: ChatEntry[]): ChatEntry[] {
  const known = new Set(shown.map(({ unique_id }) => unique_id));
  return [...latestFirst.filter(({ unique_id }) => !unique_id || !known.has(unique_id)).reverse(), ...shown];
}

/** Shows the server's entries in place of those shown; what was sent from here stays the same row. */
export function withFresh(shown: ChatEntry[], latestFirst: ChatEntry[]): ChatEntry[] {
  const sent = new Map(shown.flatMap(({ unique_id, random_id_for_msg: id }) => (unique_id && id ? [[unique_id, id]] : [])));
  return latestFirst
    .map((entry) => {
      const random_id_for_msg = sent.get(entry.unique_id ?? '');
      return random_id_for_msg ? { ...entry, random_id_for_msg } : entry;
    })
    .reverse();
}

/** Adds what a live message says, or changes the entry that it is about. */
export function withLive(shown: ChatEntry[], entry: ChatEntry): ChatEntry[] {
  const place = shown.findIndex((one) => isSame(one, entry));
  if (place < 0) {
    // An answer within an entry means nothing without that entry.
    return entry.phone_reply_msg_content ? shown : [...shown, entry];
  }
  const before = shown[place];
  const isElsewhere = before.date_time !== entry.date_time && !entry.phone_reply_msg_content;
  return isElsewhere
    ? [...shown.filter((one) => one !== before), entry]
    : shown.map((one) => (one === before ? changed(before, entry) : one));
}

function changed(before: ChatEntry, entry: ChatEntry): ChatEntry {
  const { random_id_for_msg = before.random_id_for_msg } = entry;
  if (entry.phone_reply_msg_content) {
    const { is_auto_reply, auto_reply_type, reply_phone_text, is_phone_reply_case, phone_reply_msg_content } = entry;
    const { is_guest_removed_case, is_guest_removed_by_staff, connected_customer_avtar } = entry;
    return {
      ...{ ...before, random_id_for_msg, is_auto_reply, auto_reply_type, reply_phone_text, is_phone_reply_case },
      ...{ phone_reply_msg_content, is_guest_removed_case, is_guest_removed_by_staff, connected_customer_avtar },
    };
  }
  if (entry.is_deleted && entry.is_chat_thread) {
    return { ...before, is_deleted: true, note: entry.note, sms_files_data: [], phone_reply_msg_content: '' };
  }
  return { ...entry, random_id_for_msg };
}

/** A message sent from here once the server knows it: text and pictures stay as they were written. */
export function confirmed(sent: ChatEntry, entry: ChatEntry): ChatEntry {
  const { unique_id, sms_record_id, log_id, log_history_date_time, date_time, staff_name, is_chat_thread, is_allowed_copy } = entry;
  // Other files can be opened at the server's address only.
  const hasFiles = filesOf(sent).some(({ file_type }) => file_type !== 'image') && filesOf(entry).length > 0;
  return {
    ...{ ...sent, unique_id, sms_record_id, log_id, log_history_date_time, date_time, staff_name },
    ...{ is_chat_thread, is_allowed_copy, is_sending: false, is_unsent: false },
    ...(hasFiles && { sms_files_data: entry.sms_files_data }),
  };
}
