import { inject, Injectable } from '@angular/core';
import { isOn } from '../api/records';
import { Common } from '../common/common';
import { Device } from '../device/device';
import { Calls } from '../live/calls';
import { Mail } from '../modals/mail/mail';
import { offered, Overlays, type MenuEntry } from '../overlays/overlays';
import { Actions } from '../page/actions';
import { wait } from '../wait';
import type { Contact, Detail } from './contact';
import { objection, type Channel } from './contact-gate';
import type { PhoneEntry } from './records';
import { RelatedSearch } from './related-search';
import { Texting } from './texting';

const asChoice = ({ phone, label, is_primary, cell_phone_status }: PhoneEntry): string =>
  phone + (label ? ` (${label})` : '') + (isOn(is_primary) ? ' ★' : '') + (cell_phone_status === 'stop' ? ' (STOPPED)' : '');

/** Whether a number is stopped for texts. */
const stops = {
  stop: { endpoint: 'manually_stop_phone', question: 'Are you sure you want to STOP ' },
  '': { endpoint: 'manually_undo_stop_phone', question: 'Are you sure you want to UNDO STOPPED Status for ' },
} as const;

/** What follows a "?" in an address would fill in more of the draft. */
const draftTo = (address: string): string => `mailto:${encodeURIComponent(address).replaceAll('%40', '@')}`;

const hasLog = ({ contact }: Detail) => !!contact.log;

/**
 * What can be done with a person's numbers and addresses. Pages put their own sheets together from its buttons
 * and hand over the person as their record says at the tap.
 */
@Injectable({ providedIn: 'root' })
export class ContactActions {
  private readonly actions = inject(Actions);
  private readonly calls = inject(Calls);
  private readonly common = inject(Common);
  private readonly device = inject(Device);
  private readonly mail = inject(Mail);
  private readonly overlays = inject(Overlays);
  private readonly related = inject(RelatedSearch);
  private readonly texting = inject(Texting);

  readonly call: MenuEntry<Detail> = { text: 'Call', does: ({ value, contact }) => this.dial(contact, value) };
  readonly history: MenuEntry<Detail> = {
    text: 'View Message History',
    does: ({ value, contact: { overPage } }) => void this.texting.open(value, { overPage }),
  };
  readonly text: MenuEntry<Detail> = {
    text: 'Send Text Message',
    does: ({ value, contact: { overPage, text } }) => void this.texting.open(value, { overPage, filed: text }),
  };
  readonly callAndLog: MenuEntry<Detail> = {
    text: 'Call & Log Call',
    when: hasLog,
    does: (detail) => this.log(detail, { phone: detail.value }, `tel:${detail.value}`),
  };
  readonly logCall: MenuEntry<Detail> = {
    text: 'Log Call',
    when: hasLog,
    does: (detail) => this.log(detail, { phone: detail.value }),
  };
  readonly email: MenuEntry<Detail> = {
    text: 'Send Email Message',
    does: ({ value, contact }) => void this.write(contact, value),
  };
  readonly draft: MenuEntry<Detail> = { text: 'Draft Email', does: ({ value }) => this.device.openLink(draftTo(value)) };
  readonly draftAndLog: MenuEntry<Detail> = {
    text: 'Draft Email & Log Email',
    when: hasLog,
    does: (detail) => this.log(detail, { email: detail.value }, draftTo(detail.value)),
  };
  readonly logEmail: MenuEntry<Detail> = {
    text: 'Log Email',
    when: hasLog,
    does: (detail) => this.log(detail, { email: detail.value }),
  };
  readonly search: MenuEntry<Detail> = {
    text: 'Search Related Items',
    does: ({ value, phone }) => this.related.open_search_related_items(value, phone ? 'phone' : 'email_name'),
  };
  readonly copy: MenuEntry<Detail> = { text: 'Copy', does: ({ value }) => void this.device.copy_content(value) };
  readonly stop: MenuEntry<Detail> = {
    text: 'Add STOPPED status',
    when: ({ phone }) => phone?.cell_phone_status !== 'stop',
    does: (detail) => this.mark(detail, 'stop'),
  };
  readonly release: MenuEntry<Detail> = {
    text: 'Undo STOPPED status',
    when: ({ phone }) => phone?.cell_phone_status === 'stop',
    does: (detail) => this.mark(detail, ''),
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

  /** Writes a call or an e-mail into the record's history, then hands over to the device's own app. */
  private log({ contact: { log } }: Detail, { phone = '', email = '' }, link?: string): void {
    void this.actions.do({
      endpoint: log?.endpoint ?? 'save_inbox_note_and_log_entry',
      data: {
        internal_note: '',
        phone,
        // Conversations are with numbers, and log nothing but calls.
        ...(!log?.endpoint && { email, log_type: phone ? 'phone' : 'email' }),
        ...log?.about,
      },
      done: async (reply) => {
        log?.done(reply);
        await wait(100);
        this.device.openLink(link);
      },
    });
  }

  private mark({ value: phone, phone: entry, contact }: Detail, cell_phone_status: keyof typeof stops): void {
    const { endpoint, question } = stops[cell_phone_status];
    void this.actions.do({
      ask: { message: `${question}${phone} ?` },
      endpoint,
      data: {
        customer_id: contact.customer_id,
        subscriber_id: contact.subscriber_id,
        phone,
        phone_type: entry?.type,
      },
      saved: () => void (entry && Object.assign(entry, { cell_phone_status })),
      done: contact.changed,
    });
  }
}
