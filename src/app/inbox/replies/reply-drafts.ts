import { inject, Injectable } from '@angular/core';
import { listOf, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { equals } from '../../core/common/equals';
import { newInboxReply, type InboxReply } from '../../core/common/state/drafts.state';
import type { WaitingReply } from '../../core/common/state/inbox.state';
import { Events } from '../../core/common/events';
import type { CustomerMessage } from '../../core/messages/customer-message';
import { Letters } from '../../core/messages/letters';
import type { Deed } from '../../core/page/actions';
import { HistoryTrace } from '../../core/wizard/history-trace';
import type { InboxMessage } from '../inbox-message';
import { messageHistory } from '../message-history';

/**
 * The answer that is being written. It starts with what the customer asked for, and waits half written for whoever
 * has to look at something else meanwhile: only who cancels gives it up.
 */
@Injectable({ providedIn: 'root' })
export class ReplyDrafts {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly letters = inject(Letters);
  private readonly trace = inject(HistoryTrace);
  private readonly draft = this.common.message_inbox_reply_data;
  /** The answer as it began. */
  private start: Partial<InboxReply> = {};
  /** The message to the customer that was made of it, and of what exactly. */
  private made: WaitingReply['made'];

  /** Some wait to be taken up again, or one is open. */
  get holdsWork(): boolean {
    return Object.keys(this.common.inbox_replies).length > 0 || this.isBegun;
  }

  /** The user has written something of his own. */
  get isBegun(): boolean {
    const isChanged = () => Object.entries(this.start).some(([field, value]) => !equals(value, this.draft[field as keyof InboxReply]));
    return !!this.common.inbox_open_reply && (!!this.made?.message.isEdited || isChanged());
  }

  begin(message: InboxMessage, reply_type: InboxReply['reply_type']): void {
    this.putAside();
    const open = `${message.id} ${reply_type}`;
    const { reply, made }: Partial<WaitingReply> = this.common.inbox_replies[open] ?? {};
    this.start = structuredClone({ ...newInboxReply(), ...asRequested(message), reply_type });
    this.made = made;
    Object.assign(this.draft, structuredClone(this.start), reply);
    this.common.inbox_open_reply = open;
    this.common.half_written.add(this);
    // Its choices change with the answer, and no late reply may change them. It came with those for what was asked.
    const isOtherPlace = this.draft.selected_drop_off_location_id !== this.start.selected_drop_off_location_id;
    const isOtherDay = isOtherPlace || this.draft.appt_date !== this.start.appt_date;
    this.common.single_inbox_message_data = {
      ...message,
      ...(isOtherPlace && { appt_date_data: null }),
      ...(isOtherDay && { appt_time_data: null }),
    };
  }

  /** Empties the draft; what was in it comes back with the next answer of its kind to the same message. */
  putAside(): void {
    const { inbox_open_reply: open, inbox_replies } = this.common;
    if (this.isBegun) {
      inbox_replies[open] = { reply: structuredClone(this.draft), made: this.made };
    } else {
      delete inbox_replies[open];
    }
    this.close();
  }

  /** The message for the customer, with what was written before for this very answer. */
  take(message: CustomerMessage): void {
    if (this.made && equals(this.made.reply, this.draft)) {
      Object.assign(message.texts, this.made.message.own);
    }
    this.made = { reply: structuredClone(this.draft), message };
  }

  /** Lets the open answer go out with its message. When it doesn't, both wait as they were written. */
  async send({ id, message_sender_name }: InboxMessage, deed: Omit<Deed<Reply>, 'name'>): Promise<void> {
    const { inbox_open_reply: open } = this.common;
    await this.letters.send(replyKey(id), {
      ...deed,
      name: `Your reply to ${message_sender_name}`,
      saved: (reply) => {
        this.end(open);
        deed.saved?.(reply);
      },
      look: this.trace.look(messageHistory(this.common, () => id), ['is_staff_reply'], { status: 'success' }),
    });
  }

  /** It was sent, or given up. */
  end(open = this.common.inbox_open_reply): void {
    delete this.common.inbox_replies[open];
    // The user may be writing another one by now.
    if (open === this.common.inbox_open_reply) {
      this.close();
    }
  }

  private close(): void {
    this.common.inbox_open_reply = '';
    this.made = undefined;
    this.events.publish('clear_message_inbox_reply_data');
  }
}

/** Under which the answers to a message are sent: one at a time. */
export const replyKey = (inbox_msg_id: string): string => `inbox ${inbox_msg_id}`;

const asRequested = (message: InboxMessage): Partial<InboxReply> => ({
  contact_method: message.contact_method ?? '',
  // The estimates are typed into these rows.
  service_with_estimate_list: listOf(message.service_with_estimate_list).map((service) => ({ ...service })),
  appt_date: message.appt_date ?? '',
  appt_time: message.appt_time ?? '',
  appt_optional_service_notes: message.appt_optional_service_notes ?? '',
  appt_optional_symptom_notes: message.appt_optional_symptom_notes ?? '',
  selected_drop_off_location_id: message.appt_reply_drop_off_location_id ?? '',
  my_location: message.appt_my_location ?? '',
});

/** Lets the vehicle of the message stand for one that nobody has chosen. */
export function takeRequestedVehicle(draft: InboxReply, { vehicle_year, vehicle_make, vehicle_model }: InboxMessage): void {
  draft.custom_year ||= vehicle_year ?? '';
  draft.custom_make ||= vehicle_make ?? '';
  draft.custom_model ||= vehicle_model ?? '';
}
