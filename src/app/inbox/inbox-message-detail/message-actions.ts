/*
 * Holds the links, buttons and replies a message can have, each with a condition and a deed, and
 * carries them out. One instance serves the whole app and keeps no message of its own: the page on
 * screen is passed in with each call. Successful changes are written into that message, and
 * reloads go through the functions the page supplies. Replies are begun as a draft first and then
 * continue on the composer's own page, while moving to or from the trash ends in the list.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { isOn, type Flag, type Reply } from '../../core/api/records';
import type { InboxReply } from '../../core/common/state/drafts.state';
import type { LogHistoryEntry } from '../../core/log-history/log-history-entry';
import { Letters } from '../../core/messages/letters';
import { Modals } from '../../core/modals/modals';
import { Notes } from '../../core/modals/notes/notes';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays, type MenuEntry } from '../../core/overlays/overlays';
import { accept } from '../../core/page/accepted';
import { ContactSheets } from '../../core/person/contact-sheets';
import { ReviewReplyStatus } from '../../reviews/open';
import { isConnected, sorted, type InboxMessage, type MessageType } from '../inbox-message';
import { InboxWays } from '../inbox-ways';
import { ReplyDrafts, replyKey } from '../replies/reply-drafts';
import { appointmentReply, questionReply, quoteReply, type ReplyKind } from '../replies/reply-kinds';
import { aboutOf, contactOf } from './message-contacts';
import { RequestedAppointment } from './requested-appointment';

/** The page that has a message on screen. */
export interface MessagePage {
  /**
   * The object that is on screen itself: saved changes are accepted into it.
   */
  message: InboxMessage;
  /** The message has changed. */
  reload: () => void;
  /** Only its history has. */
  reloadHistory: () => void;
}

/**
 * Stricter than a general menu entry: the icon is required, and the deed gets the page it was
 * tapped on.
 */
export interface MessageAction extends MenuEntry<MessagePage> {
  icon: string;
  does: (page: MessagePage) => void;
  /** Shows its text beside the icon. */
  named?: boolean;
}

/**
 * The invoice id goes with the first flag, and the customer, vehicle and RONumber with the second.
 * Both can be set in one reply.
 */
interface CheckoutInvoice extends Reply {
  is_payment_invoice_found?: Flag;
  invoice_id?: string;
  is_ronumber_found?: Flag;
  customer_id?: string;
  vehicle_filter?: string;
  RONumber?: string;
}

/** It waits for an answer of its kind. */
const asks = (type: MessageType) => ({ message }: MessagePage) => message.message_type === type && message.trash === '0';

/** Everything that can be done with a message, and what it leads to. */
@Injectable({ providedIn: 'root' })
export class MessageActions {
  private readonly api = inject(Api);
  private readonly appointment = inject(RequestedAppointment);
  private readonly drafts = inject(ReplyDrafts);
  private readonly letters = inject(Letters);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly notes = inject(Notes);
  private readonly overlays = inject(Overlays);
  private readonly reviewReplies = inject(ReviewReplyStatus);
  private readonly sheets = inject(ContactSheets);
  private readonly ways = inject(InboxWays);

  /** Lead to the records behind it. */
  readonly links: MessageAction[] = [
    {
      text: 'View Review',
      icon: 'fas fa-star',
      when: ({ message: { review_id } }) => !!review_id,
      does: ({ message: { review_id } }) => void this.nav.go('review-detail', { review_id }, { backHere: true }),
    },
    {
      text: 'View Appointment',
      icon: 'far fa-calendar',
      // A message of another type can be connected too. It goes straight to the appointment,
      // whereas an appointment request offers options first.
      when: ({ message }) => isConnected(message),
      does: (page) =>
        page.message.message_type === 'appt_req'
          ? this.appointment.open_connected_appt_options(page)
          : this.appointment.open(page.message),
    },
    {
      text: 'Add To Schedule',
      icon: 'fas fa-plus',
      // The counterpart of View Appointment: an appointment request shows one of the two,
      // depending on whether it is connected.
      when: ({ message }) => message.message_type === 'appt_req' && !isConnected(message),
      does: (page) => this.appointment.open_add_to_schedule_options(page),
    },
    {
      text: 'View Invoice',
      icon: 'far fa-credit-card',
      when: ({ message: { invoice_id } }) => !!invoice_id,
      does: ({ message: { invoice_id } }) => void this.nav.go('invoice-detail', { invoice_id }, { backHere: true }),
    },
  ];

  readonly buttons: MessageAction[] = [
    {
      text: 'Note',
      icon: 'fas fa-file-alt',
      named: true,
      // Notes aren't offered on a message in the trash, whatever the flag says.
      when: ({ message }) => !!message.is_show_add_internal_note && message.trash === '0',
      does: (page) => void this.open_new_internal_note(page),
    },
    {
      text: 'Message details',
      icon: 'fas fa-info-circle',
      does: ({ message: { id } }) => void this.nav.go('inbox-msg-more-details', { inbox_msg_id: id }),
    },
    {
      text: 'Call or text',
      icon: 'fas fa-phone',
      // Either the list of numbers or the single one is enough. When there is just the list, the
      // sheet gets an empty string for the single number.
      when: ({ message }) => !!(message.user_phone_array_new?.length || message.user_phone),
      does: (page) => this.sheets.open_call_options(contactOf(page), page.message.user_phone ?? ''),
    },
    {
      text: 'E-mail',
      icon: 'fas fa-envelope',
      // The fallback to an empty object is needed because Object.keys throws on null and
      // undefined. It counts the entries of an array and of an object alike.
      when: ({ message }) => !!(Object.keys(message.email_list_array || {}).length || message.email),
      does: (page) => this.sheets.open_email_options(contactOf(page), page.message.email ?? ''),
    },
    {
      text: 'Trash',
      icon: 'fas fa-trash',
      // Trash and Undo Trash test the same field for '0' and '1', so they are never offered
      // together.
      when: ({ message }) => message.trash === '0',
      does: ({ message }) => this.sort('trash_inbox_message', message),
    },
    {
      text: 'Undo Trash',
      icon: 'fas fa-undo',
      when: ({ message }) => message.trash === '1',
      does: ({ message }) => this.sort('undo_trash_inbox_message', message),
    },
  ];

  readonly replies: MessageAction[] = [
    {
      text: 'Send Appointment Confirmation',
      icon: 'fas fa-paper-plane',
      // Once the request is connected to an appointment, the confirmation is no longer offered
      // here.
      when: (page) => asks('appt_req')(page) && !isConnected(page.message),
      does: (page) => this.open_inbox_appt_reply_options(page),
    },
    {
      text: 'Send Reply to Question',
      icon: 'fas fa-reply',
      when: asks('contact_question_req'),
      // A question needs no reply type, so the draft begins with an empty one.
      does: ({ message }) => this.reply(message, questionReply, ''),
    },
    {
      text: 'Send Reply to Quote Request',
      icon: 'fas fa-reply',
      when: asks('contact_quote_req'),
      // The page that sets the vehicle looks for this very value in the draft to tell a quote from
      // an appointment.
      does: ({ message }) => this.reply(message, quoteReply, 'quote_reply'),
    },
  ];

  /**
   * A connected message counts as a request whatever its type. It still needs a service or a
   * location: a connected question with just a location has more details, and an appointment
   * request with neither has none.
   */
  hasMoreDetails(message: InboxMessage): boolean {
    const isRequest = message.message_type === 'appt_req' || isConnected(message);
    return isRequest && !!(message.appt_service || message.appt_my_location);
  }

  open_InboxMoreDetailsPage({ message }: MessagePage): void {
    // The modal's code is imported when it is first opened, and the values are those the message
    // has at the tap.
    void this.modals.open(() => import('../../core/modals/work-wanted.modal'), {
      title: 'More Details',
      place: message.appt_my_location,
      services: message.appt_service,
      serviceNotes: message.appt_optional_service_notes,
      symptoms: message.appt_symptoms,
      symptomNotes: message.appt_optional_symptom_notes,
    });
  }

  /** Answers whether it was saved. */
  confirm_save_review_reply_status({ message, reload }: MessagePage, reply: LogHistoryEntry, on: boolean): Promise<boolean> {
    return this.reviewReplies.confirm_save_review_reply_status(reply, on, {
      // The status is kept as text, so switching on stores '1' and switching off '0'.
      saved: () => accept(message, { review_reply_status: on ? '1' : '0' }),
      done: reload,
    });
  }

  /** Looks for what was paid or done when the vehicle was checked out. */
  async search_checkout_invoice_number({ message: { vehicle_checkout_invoice_number } }: MessagePage): Promise<void> {
    const about = { vehicle_checkout_invoice_number };
    const reply = await this.api.request<CheckoutInvoice>('search_checkout_invoice_number', about, { unplaced: true });
    // Without a reply there is nothing to tell apart, so it ends here and doesn't claim that no
    // invoice was found.
    if (!reply) {
      return;
    }
    const { is_payment_invoice_found, is_ronumber_found, invoice_id, customer_id, vehicle_filter, RONumber } = reply;
    // The message appears when both flags are off. One of them is enough to go on to the choice
    // below.
    if (!isOn(is_payment_invoice_found) && !isOn(is_ronumber_found)) {
      this.overlays.show_toast_success_error_msg({
        message: `Sorry, no invoice or payment found to match # ${vehicle_checkout_invoice_number}`,
        status: 'error',
      });
      return;
    }
    // The reply's RONumber is passed on under the lower-case name ronumber.
    const order = { customer_id, vehicle_filter, ronumber: RONumber };
    // Each entry has its own flag: if just the payment was found, the payment is the one entry
    // that applies. The conditions are plain values here, since the reply is already known.
    void this.overlays.choose([
      {
        text: 'Go to payment',
        when: isOn(is_payment_invoice_found),
        does: () => void this.nav.go('invoice-detail', { invoice_id }, { backHere: true }),
      },
      {
        text: 'Go to invoice',
        when: isOn(is_ronumber_found),
        does: () => void this.nav.go('cust-subs-single-service-details', order, { backHere: true }),
      },
    ]);
  }

  private async open_new_internal_note({ message, reloadHistory }: MessagePage): Promise<void> {
    const { customer_id, subscriber_id, membership_enrolled_id, vehicleowner_act_alert_id } = message;
    // The ids named here are spread last, so they replace any of the same name that aboutOf
    // yields.
    await this.notes.add('inbox', { ...aboutOf(message), customer_id, subscriber_id, membership_enrolled_id, vehicleowner_act_alert_id });
    // Runs once adding has ended, without a look at its result. The message itself isn't reloaded,
    // as a note concerns its history alone.
    reloadHistory();
  }

  private open_inbox_appt_reply_options({ message }: MessagePage): void {
    // Both choices open the same composer; the reply type in the draft is what sets them apart.
    void this.overlays.choose([
      { text: 'Confirm With Alternate Time', does: () => this.reply(message, appointmentReply, 'send_alternate_appt_time') },
      { text: 'Confirm As Requested', does: () => this.reply(message, appointmentReply, 'send_requested_appt_time') },
    ]);
  }

  private reply(message: InboxMessage, { composer }: ReplyKind, reply_type: InboxReply['reply_type']): void {
    // Asked by the key of this message's reply. If it says no, neither a draft is begun nor the
    // page left.
    if (this.letters.mayWrite(replyKey(message.id), 'Your reply')) {
      // The draft must be there before the navigation, since the reply pages read and change it
      // from the start.
      this.drafts.begin(message, reply_type);
      void this.nav.go(composer, { inbox_msg_id: message.id });
    }
  }

  /** Moves it to the trash or back, and returns to the list that it has left. */
  private sort(endpoint: 'trash_inbox_message' | 'undo_trash_inbox_message', message: InboxMessage): void {
    void this.ways.sort(endpoint, message, {
      // Takes the outcome from the same table as the inbox list, so a message comes out alike from
      // both places.
      saved: () => accept(message, sorted[endpoint]),
      done: () => this.nav.instead(() => this.ways.go_to_inbox_list_page()),
    });
  }
}
