/*
 * Describes appointment, question and quote replies as plain records, so that one composer frame
 * and one preview serve them all. The composer and the preview both block on `lack`; the preview
 * then asks `template` and `data` for the proposed text, and `data` again together with `send`
 * when it goes out. The functions read the draft they are given, but the data of appointments and
 * quotes may also write the vehicle into it.
 */
import type { InboxReply } from '../../core/common/state/drafts.state';
import type { TargetName } from '../../core/navigation/targets';
import { hasPassed } from '../../core/text/days';
import type { InboxMessage } from '../inbox-message';
import { takeRequestedVehicle } from './reply-drafts';

/** What tells one kind of answer from another. */
export interface ReplyKind {
  title: string;
  composer: TargetName;
  preview: TargetName;
  /** What it still has to say, in words for the user. */
  lack: (draft: InboxReply) => string;
  /** What the server wants to know to write the message, and again when it goes out. */
  data: (draft: InboxReply, message: InboxMessage) => object;
  /** Writes the message to begin with. */
  template: { endpoint: string; data: (draft: InboxReply) => object };
  /** The e-mail begins with the answer itself. */
  answer?: (draft: InboxReply) => string;
  send: { endpoint: string; data?: (draft: InboxReply) => object };
}

const withVehicle = (draft: InboxReply, message: InboxMessage): InboxReply => {
  // This changes the draft itself, not a copy. Once an option is set, later calls leave the
  // vehicle alone, so the request for the text and the one that sends it name the same vehicle.
  if (!draft.vehicle_option) {
    takeRequestedVehicle(draft, message);
    draft.vehicle_option = 'custom_vehicle';
  }
  return draft;
};

/**
 * Number does not accept thousands separators: "1,250.00" becomes 1250. An empty text gives 0 and
 * other words give NaN, and neither is above 0.
 */
const amount = (text: string) => Number(text.replaceAll(',', ''));

export const appointmentReply: ReplyKind = {
  title: 'Appointment Reply',
  composer: 'appointment-reply',
  preview: 'appt-reply-preview',
  // The first gap wins, so the user hears of one thing at a time. The check for an empty date has
  // to stay ahead of hasPassed. With a coming day but no time, the answer is 'Please Select
  // Appointment Time.'
  lack: ({ appt_date, appt_time, my_location }) =>
    (!appt_date && 'Please Select Appointment Date.') ||
    (hasPassed(appt_date) && 'This day has passed. Please select another one.') ||
    (!appt_time && 'Please Select Appointment Time.') ||
    (!my_location && 'Please Select My Location.') ||
    '',
  data: (draft, message) => ({
    appt_request_id: message.appt_request_id,
    message_inbox_reply_data: withVehicle(draft, message),
    appt_service: message.appt_service,
  }),
  template: {
    endpoint: 'get_appointment_reply_template_data',
    // Any reply_type but 'send_alternate_appt_time' gets the 'appt_requested' text. The place
    // 'own' is no id, so it goes out empty here.
    data: ({ reply_type, selected_drop_off_location_id: place }) => ({
      template_type: reply_type === 'send_alternate_appt_time' ? 'appt_alternate' : 'appt_requested',
      drop_off_location_id: place === 'own' ? '' : place,
    }),
  },
  send: {
    endpoint: 'send_appointment_reply',
    data: ({ selected_drop_off_location_id: drop_off_location_id, my_location }) => ({ drop_off_location_id, my_location }),
  },
};

export const questionReply: ReplyKind = {
  title: 'Question Reply',
  composer: 'inbox-question-reply',
  preview: 'question-reply-preview',
  lack: ({ question_reply }) => (question_reply.trim() ? '' : 'Please write your answer.'),
  data: ({ question_reply }, { contact_request_id, contact_inquiry_service }) => ({
    contact_request_id,
    question_reply: question_reply.trim(),
    question: contact_inquiry_service,
  }),
  template: { endpoint: 'get_contact_reply_template_data', data: () => ({ template_type: 'question' }) },
  // Trimmed as in `data`, so the e-mail begins with the same words that are sent as
  // question_reply.
  answer: ({ question_reply }) => question_reply.trim(),
  send: { endpoint: 'send_contact_question_reply' },
};

export const quoteReply: ReplyKind = {
  title: 'Quote Reply',
  composer: 'inbox-quote-reply',
  preview: 'quote-reply-preview',
  lack: ({ service_with_estimate_list: services }) =>
    services.every(({ estimate }) => amount(estimate) > 0) ? '' : 'Please enter what each service costs.',
  data: (draft, message) => ({
    contact_request_id: message.contact_request_id,
    message_inbox_reply_data: withVehicle(draft, message),
    service_with_estimate_list: draft.service_with_estimate_list,
  }),
  template: { endpoint: 'get_contact_reply_template_data', data: () => ({ template_type: 'quote' }) },
  send: { endpoint: 'send_contact_quote_reply' },
};
