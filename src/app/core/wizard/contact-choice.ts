/*
 * Lists the emails and phone numbers that messages can go to, and writes the chosen values
 * straight into the customer's draft. While the customer is loading, a spinner takes the place of
 * both lists.
 */
import { Component, input } from '@angular/core';
import { ContactList } from '../person/contact-list';
import { parts } from '../ui/parts';
import { emailChoices, phoneChoices } from './contact-rules';
import type { DraftCustomer } from './draft-customer';

/** To which of the connected person's addresses and numbers messages go. */
@Component({
  selector: 'contact-choice',
  imports: [parts, ContactList],
  template: `
    @let draft = customer().draft;
    @if (customer().loading) {
      <ion-spinner aria-label="Loading" />
    } @else {
      <contact-list [entries]="emailChoices(draft)" [(chosen)]="draft.selected_communication_email_value" />
      <contact-list [entries]="phoneChoices(draft)" [(chosen)]="draft.selected_communication_phone_value" />
    }
  `,
})
export class ContactChoice {
  /**
   * Only the draft and the loading flag are needed, so a plain object with these two will do.
   */
  readonly customer = input.required<Pick<DraftCustomer, 'draft' | 'loading'>>();
  protected readonly emailChoices = emailChoices;
  protected readonly phoneChoices = phoneChoices;
}
