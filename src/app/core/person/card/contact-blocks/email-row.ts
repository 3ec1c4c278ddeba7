import { TitleCasePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { EmailText } from '../../../ui/email-text';
import { parts } from '../../../ui/parts';
import { ContactBlock } from './contact-block';

const states: Record<string, string> = {
  UNSUBSCRIBED: 'failed',
  CLEANED: 'failed',
  SPAM: 'failed',
  'SOFT BOUNCED': 'pending',
  VERIFIED: 'delivered',
  VALID: 'delivered',
};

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
    @if (status(); as status) {
      <ion-badge [class]="states[status]">{{ status }}</ion-badge>
    }
  `,
})
export class EmailRow extends ContactBlock {
  readonly address = input.required<string>();
  readonly account = input<string>();
  readonly status = input<string>();
  protected readonly states = states;
}
