/*
 * Turns the attributes of a live message into a history entry for one user. `readMessage` first
 * settles whose message it is and drops what belongs nowhere, then renames fields and clears empty
 * values with `given`. The `uid` decides the inbox id, the access to a recording and whether the
 * user took the call.
 */
import type { ChatEntry, MessageAttributes } from './entry';

/** "null" arrives as a text, too. */
const given = <T>(value: T | string | null | undefined): T | undefined =>
  value === 'null' || value === '' || value === null ? undefined : (value as T | undefined);

const forms: Record<string, keyof ChatEntry | undefined> = {
  callmenow: 'is_call_me_request',
  textmenow: 'is_text_me_request',
  contactus: 'is_contact_request',
  appointment: 'is_appt_request',
};

/** Whole ids, whatever holds them: user "1" must not pass for "12". */
const includes = (ids: MessageAttributes['call_recording_show_staff_list'], uid: string): boolean =>
  (Array.isArray(ids) ? ids.map(String) : (given(ids) ?? '').match(/\w+/g) ?? []).includes(uid);

/** A live message as the user with this `uid` sees it; nothing when it is neither of a side nor about the conversation. */
export function readMessage(attributes: MessageAttributes, uid: string): ChatEntry | null {
  // What is named here and in the next two lines doesn't reach the entry by itself: it is renamed,
  // only used to decide something, or left out. `same` goes over as it came.
  const { message, show_date_time, sender_name, sender_profile_img, images, ...rest } = attributes;
  const { sent_by, sender_identity: _, form_type, staffid_inboxid_array, ...others } = rest;
  const { owner_id, primary_staff_id, call_recording_show_staff_list, ...same } = others;

  // Staff wins, so an entry is never of both sides: `sent_by` "staff" with `is_customer_reply` set
  // gives a staff reply.
  const is_staff_reply = sent_by === 'staff' || !!same.is_staff_reply;
  const is_customer_reply = !is_staff_reply && (sent_by === 'customer' || !!same.is_customer_reply);
  if (!is_staff_reply && !is_customer_reply && !same.is_special_log) {
    return null;
  }
  const text = given(message) ?? '';
  // For these events the text becomes the name of the entry, and its note stays empty.
  const isAboutThread =
    same.is_chat_closed || same.is_chat_reopen || same.is_chat_created || same.is_staff_tagged || same.is_staff_untagged;
  const inbox = given(staffid_inboxid_array);
  // "0" means that nobody took the call, so it must not remain as an id.
  const call_ans_staff_id = same.call_ans_staff_id === '0' ? undefined : given(same.call_ans_staff_id);
  const form = forms[form_type ?? ''];
  // `same` has to come first, since the fields after it replace raw values of the same name.
  return {
    ...same,
    is_staff_reply,
    is_customer_reply,
    log_history_name: isAboutThread ? text : given(same.log_history_name),
    note: isAboutThread ? '' : text,
    log_history_date_time: show_date_time,
    staff_name: sender_name,
    avatar_image: sender_profile_img,
    image: images,
    is_guest_removed_case: !same.is_guest_removed_by_staff && same.is_guest_removed_case,
    customer_response_method: is_staff_reply && same.is_sms_records ? '' : same.customer_response_method,
    inbox_msg_id: typeof inbox === 'object' ? given(inbox[uid]) : undefined,
    ...(form && { [form]: true, is_form_request_redirectable: true }),
    is_able_show_recording:
      !!uid && (owner_id === uid || primary_staff_id === uid || includes(call_recording_show_staff_list, uid)),
    call_is_media_downloaded: same.call_is_media_downloaded || '0',
    call_ans_staff_id,
    is_this_staff_ans_call_record: !!uid && call_ans_staff_id === uid,
  };
}
