/*
 * Turns a tapped name, number or address into a sheet of actions by handing the value, its contact
 * and a list of menu entries to `ContactActions.offer`. Numbers and addresses take two steps: the
 * user first picks from the contact's own list, then the matching confirm method offers the
 * actions for the pick. The value passed in serves only when that list is empty. No state is kept
 * between calls; the contact travels along as an argument.
 */
import { inject, Injectable } from '@angular/core';
import { Navigation } from '../navigation/navigation';
import type { MenuEntry } from '../overlays/overlays';
import type { Contact, Detail } from './contact';
import { ContactActions } from './contact-actions';

/** What a record's page offers for the name, the numbers and the addresses of its customer. */
@Injectable({ providedIn: 'root' })
export class ContactSheets {
  private readonly actions = inject(ContactActions);
  private readonly nav = inject(Navigation);

  open_name_options(contact: Contact, name: string): void {
    const { customer_id, subscriber_id } = contact;
    // Built anew for each tap, as it closes over the ids. One id is enough for `when`: '' and '3'
    // give true, '' and '' give false.
    const profile: MenuEntry<Detail> = {
      text: `View ${name}'s Profile`,
      when: !!(customer_id || subscriber_id),
      does: () => void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true }),
    };
    this.actions.offer({ value: name, contact }, [profile, this.actions.search, this.actions.copy]);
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
    // Renamed because the parameter `email` already holds the address.
    const { email: write, draft, draftAndLog, logEmail, search, copy } = this.actions;
    this.actions.offer({ value: email, contact }, [write, draft, draftAndLog, logEmail, search, copy]);
  }
}
