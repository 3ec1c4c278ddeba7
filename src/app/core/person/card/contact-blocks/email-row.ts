/*
 * Draws an e-mail address as a button that opens the options for it, with badges beside it. The
 * parent passes address, account and status, while the contact handed over on a press is built
 * from the person.
 */
import { TitleCasePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { EmailText } from '../../../ui/email-text';
import { parts } from '../../../ui/parts';
import { statusBadges } from '../../badges';
import { ContactBlock } from './contact-block';

/** An address, how its account stands, and whether e-mails arrive there. */
@Component({
  selector: 'email-row',
  imports: [parts, EmailText, TitleCasePipe],
  template: `
    <button type="button" class="link" (click)="reach.open_customer_email_options(address(), contact)">
      <email-text [address]="address()" />
    </button>
    @if (account(); as account) {
      <ion-badge [class]="account">{{ account | titlecase }}</ion-badge>
    }
    @for (badge of badges(); track badge.text) {
      <ion-badge [class]="badge.look">{{ badge.text }}</ion-badge>
    }
  `,
})
export class EmailRow extends ContactBlock {
  readonly address = input.required<string>();
  readonly account = input<string>();
  readonly status = input<string>();
  /**
   * No status, no badge. 'SPAM' gets the look 'failed'; a text that the table doesn't know is
   * shown as it is, without a look.
   */
  protected readonly badges = computed(() => statusBadges(this.status()));
}
