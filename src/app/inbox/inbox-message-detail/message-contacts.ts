import { inject, Injectable } from '@angular/core';
import { listOf } from '../../core/api/records';
import { Notes } from '../../core/modals/notes/notes';
import type { Contact } from '../../core/person/contact';
import { ContactSheets } from '../../core/person/contact-sheets';
import type { MessagePage } from './message-actions';

/** Reaches the sender of a message, and keeps notes on it. */
@Injectable({ providedIn: 'root' })
export class MessageContacts {
  private readonly notes = inject(Notes);
  private readonly sheets = inject(ContactSheets);

  open_inbox_name_options(page: MessagePage, name: string): void {
    this.sheets.open_name_options(contactOf(page), name);
  }

  open_call_options(page: MessagePage): void {
    this.sheets.open_call_options(contactOf(page), page.message.user_phone ?? '');
  }

  confirm_call_action(page: MessagePage, phone: string): void {
    this.sheets.confirm_call_action(contactOf(page), phone);
  }

  open_email_options(page: MessagePage): void {
    this.sheets.open_email_options(contactOf(page), page.message.email ?? '');
  }

  confirm_email_action(page: MessagePage): void {
    this.sheets.confirm_email_action(contactOf(page), page.message.email ?? '');
  }

  async open_new_internal_note({ message, reloadHistory }: MessagePage): Promise<void> {
    const { customer_id, subscriber_id, membership_enrolled_id, vehicleowner_act_alert_id } = message;
    await this.notes.add('inbox', {
      ...aboutOf(message),
      customer_id,
      subscriber_id,
      membership_enrolled_id,
      vehicleowner_act_alert_id,
    });
    reloadHistory();
  }
}

/** The records that whatever is written about a message belongs to, too. */
function aboutOf({ id, message_type, ...message }: MessagePage['message']) {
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

function contactOf({ message, reload, reloadHistory }: MessagePage): Contact {
  const { message_sender_name, inbox_id_array, membership_enrolled_id, vehicleowner_act_alert_id } = message;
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
