import { inject, Injectable } from '@angular/core';
import { Navigation } from '../navigation/navigation';
import { Overlays } from '../overlays/overlays';
import type { Contact } from './contact';
import { ContactActions } from './contact-actions';
import type { PersonRecord, PhoneEntry, WebChatEntry } from './records';

export type WebChatKind = 'facebook' | 'google' | 'live_chat';

const webChats: Record<WebChatKind, { header: string; of: (person: PersonRecord) => WebChatEntry[] | undefined }> = {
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
  private readonly to = inject(ContactActions);

  confirm_open_email_options_new(contact: Contact): void {
    const { email, draft, copy } = this.to;
    void this.to.ask('email', contact, () => {
      if (Object.keys(contact.emails).length) {
        this.to.pickEmail(contact, (address) => this.to.offer(address, [email, draft, copy]));
      } else {
        void this.to.write(contact);
      }
    });
  }

  confirm_open_sms_options_new(contact: Contact): void {
    const { history, text, copy } = this.to;
    void this.to.ask('text', contact, () => {
      if (contact.phones.length) {
        this.to.pickPhone(contact, (number) => this.to.offer(number, [history, text, copy]));
      } else {
        this.to.startText();
      }
    });
  }

  confirm_open_call_options_new(contact: Contact): void {
    const { call, history, text, search, release, copy, mayDial } = this.to;
    const typed = { text: 'Dial a different number', when: mayDial, does: () => this.to.dial(contact) };
    void this.to.ask('call', contact, () => {
      if (contact.phones.length) {
        this.to.pickPhone(
          contact,
          (number) => this.to.offer(number, [call, history, text, search, release, copy]),
          [typed],
        );
      } else if (mayDial) {
        this.to.dial(contact);
      } else {
        this.to.startText();
      }
    });
  }

  open_cust_subs_name_redirect_options(name: string, contact: Contact): void {
    this.to.offer({ value: name, contact }, [this.to.search, this.to.copy]);
  }

  open_customer_email_options(address: string, contact: Contact): void {
    const { email, draft, search, copy } = this.to;
    this.to.offer({ value: address, contact }, [email, draft, search, copy]);
  }

  /** A number of the person's list, which can also be stopped for texts. */
  open_customer_phone_options(phone: PhoneEntry, contact: Contact): void {
    const { call, history, text, search, release, stop, copy } = this.to;
    this.to.offer({ value: phone.phone, phone, contact }, [
      this.to.asking('call', call),
      history,
      this.to.asking('text', text),
      search,
      release,
      stop,
      copy,
    ]);
  }

  /** The number that joined the text club. */
  open_call_options(phone: string, contact: Contact): void {
    const { call, history, text, search, copy } = this.to;
    this.to.offer({ value: phone, phone: { phone }, contact }, [call, history, text, search, copy]);
  }

  open_connected_public_chat_action(kind: WebChatKind, person: PersonRecord): void {
    const { header, of } = webChats[kind];
    const chats = (of(person) ?? []).map(({ chat_id, last_msg_display_datetime: text }) => ({
      text,
      does: () => void this.nav.go('public-chat-details', { chat_id }, { backHere: true }),
    }));
    if (chats.length > 1) {
      void this.overlays.choose(chats, header);
    } else {
      chats[0]?.does();
    }
  }
}
