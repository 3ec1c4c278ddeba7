/*
 * Reads messages as the user "12" would and checks what becomes of them. The first table compares
 * a part of the resulting entry for different kinds of message, the second only whether the user
 * may play the call's recording.
 */
import type { MessageAttributes } from './entry';
import { readMessage } from './live-message';

/**
 * A message of no side would be dropped, so the customer is filled in as the sender. The spread
 * comes after it, which lets a case put its own `sent_by` in its place.
 */
const read = (attributes: MessageAttributes) => readMessage({ sent_by: 'customer', ...attributes }, '12');

describe('a live message', () => {
  it.each<[string, MessageAttributes, object | null]>([
    ['of the customer', { message: 'Hi', show_date_time: '2:14 PM' }, { is_customer_reply: true, note: 'Hi', log_history_date_time: '2:14 PM' }],
    ['of the staff, whatever else it says', { sent_by: 'staff', is_customer_reply: true }, { is_staff_reply: true, is_customer_reply: false }],
    ['of nobody', { sent_by: '', message: 'Hi' }, null],
    ['about the conversation', { sent_by: '', is_special_log: true, is_chat_closed: true, message: 'Closed' }, { log_history_name: 'Closed', note: '' }],
    ['with nothing in it', { message: 'null', log_history_name: 'null' }, { note: '', log_history_name: undefined }],
    ['for a request in the inbox', { form_type: 'callmenow', staffid_inboxid_array: { '1': '70', '12': '71' } }, {
      is_call_me_request: true,
      is_form_request_redirectable: true,
      inbox_msg_id: '71',
    }],
    ['for a request of others', { form_type: 'contactus', staffid_inboxid_array: 'null' }, { inbox_msg_id: undefined }],
    ['of a call the user took', { call_ans_staff_id: '12' }, { is_this_staff_ans_call_record: true }],
    ['of a call that nobody took', { call_ans_staff_id: '0' }, { call_ans_staff_id: undefined, is_this_staff_ans_call_record: false }],
    ['that the shop sent as a text', { sent_by: 'staff', is_sms_records: true, customer_response_method: 'web' }, { customer_response_method: '' }],
  ])('%s', (_name, attributes, entry) => {
    // `null` goes through `&&` as it is and must be matched exactly; for the others only the
    // listed fields count.
    expect(read(attributes)).toEqual(entry && expect.objectContaining(entry));
  });

  // The ids may come as a list or as one text. "1,120,312" has the digits 12 in it twice, but no
  // whole id "12", so it must not open the recording.
  it.each<[MessageAttributes, boolean]>([
    [{ owner_id: '12' }, true],
    [{ call_recording_show_staff_list: ['1', '12'] }, true],
    [{ call_recording_show_staff_list: '1,12' }, true],
    [{ call_recording_show_staff_list: '1,120,312' }, false],
    [{ owner_id: '', primary_staff_id: '1', call_recording_show_staff_list: 'null' }, false],
  ])('with a recording for %j', (attributes, may) => {
    expect(read(attributes)?.is_able_show_recording).toBe(may);
  });
});
