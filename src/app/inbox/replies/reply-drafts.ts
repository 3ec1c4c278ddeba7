import { inject, Injectable } from '@angular/core';
import { listOf } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { equals } from '../../core/common/equals';
import { newInboxReply, type InboxReply } from '../../core/common/state/drafts.state';
import { Events } from '../../core/common/events';
import type { MessageTexts } from '../../core/messages/customer-message';
import type { InboxMessage } from '../inbox-message';

/**
 * The answer that is being written. It starts with what the customer asked for, and waits half written for whoever
 * has to look at something else meanwhile: only who cancels gives it up.
 */
@Injectable({ providedIn: 'root' })
export class ReplyDrafts {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly draft = this.common.message_inbox_reply_data;
  /** The answer as it began. */
  private start: Partial<InboxReply> = {};
  /** The messages whose answers are on their way. */
  private readonly sending = new Set<string>();

  /** Some wait to be taken up again. */
  get holdsWork(): boolean {
    return Object.keys(this.common.inbox_replies).length > 0;
  }

  /** The user has written something of his own. */
  get isBegun(): boolean {
    return Object.entries(this.start).some(([field, value]) => !equals(value, this.draft[field as keyof InboxReply]));
  }

  /** Its answer is on its way: who took it up now would send it twice. */
  isSending(inbox_msg_id: string): boolean {
    return this.sending.has(inbox_msg_id);
  }

  /** What was written for this very answer when it did not go out. */
  get unsent(): Partial<MessageTexts> | undefined {
    const unsent = this.common.inbox_unsent_replies[this.common.inbox_open_reply];
    return equals(unsent?.reply, this.draft) ? unsent.texts : undefined;
  }

  begin(message: InboxMessage, reply_type: InboxReply['reply_type']): void {
    this.putAside();
    const open = `${message.id} ${reply_type}`;
    this.start = structuredClone({ ...newInboxReply(), ...asRequested(message), reply_type });
    Object.assign(this.draft, structuredClone(this.start), this.common.inbox_replies[open]);
    this.common.inbox_open_reply = open;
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
    if (open && this.isBegun) {
      inbox_replies[open] = structuredClone(this.draft);
      this.common.half_written.add(this);
    } else {
      delete inbox_replies[open];
    }
    this.close();
  }

  /** Lets the open answer go out with its message. When it doesn't, both wait as they were written. Answers whether they do. */
  async send({ id }: InboxMessage, texts: Partial<MessageTexts>, deed: (sent: () => void) => Promise<boolean>): Promise<boolean> {
    const { inbox_open_reply: open, inbox_unsent_replies } = this.common;
    inbox_unsent_replies[open] = { reply: structuredClone(this.draft), texts };
    this.sending.add(id);
    const isSent = await deed(() => this.end(open));
    this.sending.delete(id);
    // Another shop knows nothing of it.
    return !isSent && open in this.common.inbox_unsent_replies;
  }

  /** It was sent, or given up. */
  end(open = this.common.inbox_open_reply): void {
    delete this.common.inbox_replies[open];
    delete this.common.inbox_unsent_replies[open];
    // The user may be writing another one by now.
    if (open === this.common.inbox_open_reply) {
      this.close();
    }
  }

  private close(): void {
    this.common.inbox_open_reply = '';
    this.events.publish('clear_message_inbox_reply_data');
  }
}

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
