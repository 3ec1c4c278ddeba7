import { inject, Injectable } from '@angular/core';
import { Api } from '../api/api';
import { isOn, type Reply } from '../api/records';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { textFiling } from '../common/state/chat.state';
import { Device } from '../device/device';
import { Calls } from '../live/calls';
import { Mail } from '../modals/mail/mail';
import { Navigation } from '../navigation/navigation';
import { offered, Overlays, type MenuEntry } from '../overlays/overlays';
import { Actions } from '../page/actions';
import type { Contact, Detail } from './contact';
import { objection, type Channel } from './contact-gate';
import type { PhoneEntry } from './records';
import { RelatedSearch } from './related-search';

interface Texting {
  /** What a first text is filed under. */
  filed?: Contact['text'];
  /** The page for a first text leads back to this one. */
  backHere?: boolean;
}

interface PhoneCheck extends Reply {
  /** The conversation that exists with this number, if any. */
  chat_id?: string;
  phone_status?: string;
}

const asChoice = ({ phone, label, is_primary, cell_phone_status }: PhoneEntry): string =>
  phone + (label ? ` (${label})` : '') + (isOn(is_primary) ? ' ★' : '') + (cell_phone_status === 'stop' ? ' (STOPPED)' : '');

/**
 * What can be done with a person's numbers and addresses. Pages put their own sheets together from its buttons
 * and hand over the person as their record says at the tap.
 */
@Injectable({ providedIn: 'root' })
export class ContactActions {
  private readonly actions = inject(Actions);
  private readonly api = inject(Api);
  private readonly calls = inject(Calls);
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly mail = inject(Mail);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly related = inject(RelatedSearch);

  readonly call: MenuEntry<Detail> = { text: 'Call', does: ({ value, contact }) => this.dial(contact, value) };
  readonly history: MenuEntry<Detail> = {
    text: 'View Message History',
    does: ({ value, contact }) => void this.converse(value, { backHere: !contact.text }),
  };
  readonly text: MenuEntry<Detail> = {
    text: 'Send Text Message',
    does: ({ value, contact }) => void this.converse(value, { filed: contact.text, backHere: !contact.text }),
  };
  readonly email: MenuEntry<Detail> = {
    text: 'Send Email Message',
    does: ({ value, contact }) => void this.write(contact, value),
  };
  readonly draft: MenuEntry<Detail> = { text: 'Draft Email', does: ({ value }) => this.device.openLink(`mailto:${value}`) };
  readonly search: MenuEntry<Detail> = {
    text: 'Search Related Items',
    does: ({ value, phone }) => this.related.open_search_related_items(value, phone ? 'phone' : 'email_name'),
  };
  readonly copy: MenuEntry<Detail> = { text: 'Copy', does: ({ value }) => void this.device.copy_content(value) };
  readonly stop: MenuEntry<Detail> = {
    text: 'Add STOPPED status',
    when: ({ phone }) => phone?.cell_phone_status !== 'stop',
    does: (detail) => this.mark(detail, 'manually_stop_phone', 'Are you sure you want to STOP '),
  };
  readonly release: MenuEntry<Detail> = {
    text: 'Undo STOPPED status',
    when: ({ phone }) => phone?.cell_phone_status === 'stop',
    does: (detail) =>
      this.mark(detail, 'manually_undo_stop_phone', 'Are you sure you want to UNDO STOPPED Status for '),
  };

  /** Offers the buttons for one name, address or number. */
  offer(detail: Detail, buttons: MenuEntry<Detail>[]): void {
    if (detail.value) {
      const actions = offered(buttons, detail).map(({ text, does }) => ({ text, does: () => does?.(detail) }));
      void this.overlays.choose(actions, `Choose action for ${detail.value}`);
    }
  }

  /** Lets the user pick one of the person's numbers; `more` follows them. */
  pickPhone(contact: Contact, then: (detail: Detail) => void, more: MenuEntry[] = []): void {
    const numbers = contact.phones.map((phone) => ({
      text: asChoice(phone),
      does: () => then({ value: phone.phone, phone, contact }),
    }));
    void this.overlays.choose([...numbers, ...more]);
  }

  /** Lets the user pick one of the person's e-mail addresses. */
  pickEmail(contact: Contact, then: (detail: Detail) => void): void {
    const addresses = Object.entries(contact.emails).map(([text, value]) => ({
      text,
      does: () => then({ value, contact }),
    }));
    void this.overlays.choose(addresses);
  }

  /** Goes on, unless the person doesn't want it and the user then thinks better of it. */
  async ask(channel: Channel, contact: Contact, then: () => void): Promise<void> {
    const message = contact.wishes && objection(channel, contact.wishes);
    if (!message || (await this.overlays.ask({ message }))) {
      then();
    }
  }

  /** The same button, asking first. */
  asking(channel: Channel, button: MenuEntry<Detail>): MenuEntry<Detail> {
    return { ...button, does: (detail) => void this.ask(channel, detail.contact, () => button.does?.(detail)) };
  }

  /** Whether the user calls through the app. */
  get mayDial(): boolean {
    return isOn(this.common.user_data?.authorize_outbound_calls);
  }

  /** Calls a number, or lets the user type one. */
  dial({ name, customer_id, subscriber_id, call }: Contact, phone = ''): void {
    if (this.mayDial) {
      const is_direct_call = !!phone;
      this.calls.open_outgoing_dailer(phone, name, { ...call, customer_id, subscriber_id, is_direct_call });
    } else {
      this.device.openLink(`tel:${phone}`);
    }
  }

  /** Writes an e-mail; the address may still be missing. */
  async write(contact: Contact, address = ''): Promise<void> {
    if (await this.mail.write(address, contact.mail)) {
      contact.changed?.();
    }
  }

  /** Starts a text to a number that the user has yet to choose. */
  startText(): void {
    Object.assign(this.common.main_scope_data, textFiling(), { send_text_sms_data: null });
    void this.nav.go('create-chat', {}, { backHere: true });
  }

  /** Opens the texts with a number, or a first one. What is filed with them must not outlast this person. */
  async converse(phone: string, { filed = {}, backHere = false }: Texting = {}): Promise<void> {
    const isOnScreen = samePage(this.common);
    const found = await this.check_phone_carrier(phone);
    if (!found || !isOnScreen()) {
      return;
    }
    const { chat_id, phone_status } = found;
    Object.assign(this.common.main_scope_data, textFiling(), filed, {
      send_text_sms_data: chat_id ? null : { name: phone, phone, phone_status },
    });
    if (chat_id) {
      void this.nav.go('chat-details', { chat_id }, { backHere: true });
    } else {
      void this.nav.go('create-chat', {}, { backHere });
    }
  }

  /** Looks a number up before a text conversation with it is opened. */
  private check_phone_carrier(phone: string): Promise<PhoneCheck | null> {
    return this.api.request<PhoneCheck>(
      'check_phone_carrier',
      { location_id: this.common.user_data?.location_id, phone },
      { other: 'blocked' },
    );
  }

  private mark({ value: phone, phone: entry, contact }: Detail, endpoint: string, question: string): void {
    void this.actions.do({
      ask: { message: `${question}${phone} ?` },
      endpoint,
      data: {
        location_id: this.common.user_data?.location_id,
        customer_id: contact.customer_id,
        subscriber_id: contact.subscriber_id,
        phone,
        phone_type: entry?.type,
      },
      wanted: samePage(this.common),
      done: contact.changed,
    });
  }
}
