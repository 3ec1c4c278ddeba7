/*
 * Derives from one message the ids of the records it belongs with and, building on them, all that
 * is needed to reach its sender. contactOf spreads the result of aboutOf into both the mail and
 * the log data, so an id added to aboutOf reaches both. The page's two reload callbacks travel
 * along as changed and log.done.
 */
import { listOf } from '../../core/api/records';
import type { Contact } from '../../core/person/contact';
import type { MessagePage } from './message-actions';

/** The records that whatever is written about a message belongs to, too. */
export function aboutOf({ id, message_type, ...message }: MessagePage['message']) {
  const { callme_request_id, appt_request_id, contact_request_id } = message;
  const { schedule_id, manual_schedule_id, review_id, invoice_id, vehicle_checkout_id } = message;
  return {
    inbox_msg_id: id,
    message_type,
    callme_request_id,
    appt_request_id,
    contact_request_id,
    schedule_id,
    manual_schedule_id,
    review_id,
    invoice_id,
    vehicle_checkout_id,
  };
}

/** Reaches the sender of a message. */
export function contactOf({ message, reload, reloadHistory }: MessagePage): Contact {
  const { message_sender_name, inbox_id_array, membership_enrolled_id, vehicleowner_act_alert_id } = message;
  // These defaults step in for undefined only, as when the server leaves an id out; a null would
  // pass through unchanged.
  const { customer_id = '', subscriber_id = '' } = message;
  const about = { ...aboutOf(message), subscriber_id };
  return {
    customer_id,
    subscriber_id,
    name: message.connected_customer_name || message_sender_name,
    phones: listOf(message.user_phone_array_new),
    emails: message.email_list_array || {},
    mail: { ...about, member_first_name: message_sender_name },
    log: {
      about: { ...about, inbox_id_data: inbox_id_array, membership_enrolled_id, vehicleowner_act_alert_id },
      done: reloadHistory,
    },
    changed: reload,
  };
}
