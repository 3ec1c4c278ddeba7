import { inject, Injectable } from '@angular/core';
import { Device } from '../device/device';
import { Navigation } from '../navigation/navigation';
import { Overlays } from '../overlays/overlays';
import type { Contact } from './contact';
import { ContactActions } from './contact-actions';
import { RelatedSearch } from './related-search';

/** What a record's page offers for the name, the numbers and the addresses of its customer. */
@Injectable({ providedIn: 'root' })
export class ContactSheets {
  private readonly actions = inject(ContactActions);
  private readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly related = inject(RelatedSearch);

  open_name_options({ customer_id, subscriber_id }: Contact, name: string): void {
    void this.overlays.choose(
      [
        {
          text: `View ${name}'s Profile`,
          when: !!(customer_id || subscriber_id),
          does: () => void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true }),
        },
        { text: 'Search Related Items', does: () => this.related.open_search_related_items(name, 'email_name') },
        { text: 'Copy', does: () => void this.device.copy_content(name) },
      ],
      `Choose action for ${name}`,
    );
  }

  /** Lets the user pick one of the person's numbers first; the record's own serves when there are none. */
  open_call_options(contact: Contact, phone: string): void {
    if (contact.phones.length) {
      this.actions.pickPhone(contact, ({ value }) => this.confirm_call_action(contact, value));
    } else {
      this.confirm_call_action(contact, phone);
    }
  }

  confirm_call_action(contact: Contact, phone: string): void {
    const { call, history, text, callAndLog, logCall, search, copy } = this.actions;
    this.actions.offer({ value: phone, phone: { phone }, contact }, [call, history, text, callAndLog, logCall, search, copy]);
  }

  /** Likewise for the addresses. */
  open_email_options(contact: Contact, email: string): void {
    if (Object.keys(contact.emails).length) {
      this.actions.pickEmail(contact, ({ value }) => this.confirm_email_action(contact, value));
    } else {
      this.confirm_email_action(contact, email);
    }
  }

  confirm_email_action(contact: Contact, email: string): void {
    const { email: write, draft, draftAndLog, logEmail, search, copy } = this.actions;
    this.actions.offer({ value: email, contact }, [write, draft, draftAndLog, logEmail, search, copy]);
  }
}
