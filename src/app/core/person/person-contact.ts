/*
 * Leads from a button or a tapped detail of a person to the sheet of actions that fits it. The
 * button methods go through `ContactActions.ask` first and continue in its callback, then let the
 * user pick a number or address if the contact has some, and fall back to writing, dialling or a
 * new chat if not. Taps on a detail skip the pick, since the value is already known. Names on a
 * record's page, addresses and the text club's number are passed on to `ContactSheets`, so both
 * places offer the same entries.
 */
import { inject, Injectable } from '@angular/core';
import { listOf, type Listed } from '../api/records';
import { Navigation } from '../navigation/navigation';
import { Overlays } from '../overlays/overlays';
import type { Contact } from './contact';
import { ContactActions } from './contact-actions';
import { ContactSheets } from './contact-sheets';
import type { PersonRecord, PhoneEntry, WebChatEntry } from './records';

export type WebChatKind = 'facebook' | 'google' | 'live_chat';

/**
 * Keyed by every `WebChatKind`, so a new kind doesn't compile until it has a header and a way to
 * find its chats. `of` is a function because the person is known only at the tap.
 */
const webChats: Record<WebChatKind, { header: string; of: (person: PersonRecord) => Listed<WebChatEntry> }> = {
  facebook: {
    header: 'Choose the Facebook message to use',
    of: (person) => person.connected_fb_public_chat_list_data,
  },
  google: { header: 'Choose the Google message to use', of: (person) => person.connected_google_public_chat_list_data },
  live_chat: { header: 'Choose the Live Chat to use', of: (person) => person.connected_live_public_chat_list_data },
};

/** The ways to a person that the pages about him share: from a button or a detail to the sheet of what can be done. */
@Injectable({ providedIn: 'root' })
export class PersonContact {
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly contacts = inject(ContactActions);
  private readonly sheets = inject(ContactSheets);

  confirm_open_email_options_new(contact: Contact): void {
    const { email, draft, draftAndLog, logEmail, copy } = this.contacts;
    void this.contacts.ask('email', contact, () => {
      // Counted inside the callback, so it goes by the addresses the contact holds once `ask` lets
      // the action proceed.
      if (Object.keys(contact.emails).length) {
        this.contacts.pickEmail(contact, (address) => this.contacts.offer(address, [email, draft, draftAndLog, logEmail, copy]));
      } else {
        void this.contacts.write(contact);
      }
    });
  }

  confirm_open_sms_options_new(contact: Contact): void {
    const { history, text, copy } = this.contacts;
    void this.contacts.ask('text', contact, () => {
      if (contact.phones.length) {
        this.contacts.pickPhone(contact, (number) => this.contacts.offer(number, [history, text, copy]));
      } else {
        void this.nav.go('create-chat', {}, { backHere: true });
      }
    });
  }

  confirm_open_call_options_new(contact: Contact): void {
    // The question is kept apart from the sheet, so that `open_call_options_new` can also be
    // called without asking.
    void this.contacts.ask('call', contact, () => this.open_call_options_new(contact));
  }

  /** Lets the user pick a number to call, or type one. */
  open_call_options_new(contact: Contact): void {
    const { call, history, text, callAndLog, logCall, search, release, copy, mayDial } = this.contacts;
    // Handed to the picker as an extra entry below, beside the contact's own numbers. Without
    // numbers, the same `mayDial` decides between dialling directly and the page for a new chat.
    const typed = { text: 'Dial a different number', when: mayDial, does: () => this.contacts.dial(contact) };
    if (contact.phones.length) {
      this.contacts.pickPhone(
        contact,
        (number) => this.contacts.offer(number, [call, history, text, callAndLog, logCall, search, release, copy]),
        [typed],
      );
    } else if (mayDial) {
      this.contacts.dial(contact);
    } else {
      void this.nav.go('create-chat', {}, { backHere: true });
    }
  }

  open_cust_subs_name_redirect_options(name: string, contact: Contact): void {
    // `contactOf` sets no `log`, so the contact of a profile gets search and copy, without an
    // entry that leads to the profile.
    if (contact.log) {
      // On the page of a record, the person has one of his own.
      this.sheets.open_name_options(contact, name);
    } else {
      this.contacts.offer({ value: name, contact }, [this.contacts.search, this.contacts.copy]);
    }
  }

  open_customer_email_options(address: string, contact: Contact): void {
    this.sheets.confirm_email_action(contact, address);
  }

  /** A number of the person's list, which can also be stopped for texts. */
  open_customer_phone_options(phone: PhoneEntry, contact: Contact): void {
    // This sheet opens without a prior `ask`, unlike those behind the buttons. That is why the
    // call and text entries are wrapped in `asking` one by one, while the others go in as they
    // are.
    const { call, history, text, search, release, stop, copy } = this.contacts;
    this.contacts.offer({ value: phone.phone, phone, contact }, [
      this.contacts.asking('call', call),
      history,
      this.contacts.asking('text', text),
      search,
      release,
      stop,
      copy,
    ]);
  }

  /** The number that joined the text club. */
  open_call_options(phone: string, contact: Contact): void {
    this.sheets.confirm_call_action(contact, phone);
  }

  open_connected_public_chat_action(kind: WebChatKind, person: PersonRecord): void {
    const { header, of } = webChats[kind];
    const chats = listOf(of(person)).map(({ chat_id, last_msg_display_datetime: text }) => ({
      text,
      does: () => void this.nav.go('public-chat-details', { chat_id }, { backHere: true }),
    }));
    // Two or more chats are offered under the header of their kind. A single one opens directly by
    // running its own entry, and with none the optional call does nothing.
    if (chats.length > 1) {
      void this.overlays.choose(chats, header);
    } else {
      chats[0]?.does();
    }
  }
}
