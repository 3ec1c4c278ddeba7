/*
 * Offers three buttons to reach the person and hands each press to PersonContact together with the
 * contact of the profile. Text and call pass that contact on as it is, whereas an e-mail may first
 * get other wishes. The badges count recent messages and calls, and are left out when the count
 * pipe gives nothing to show.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { CountPipe } from '../../../ui/count.pipe';
import { ContactBlock } from './contact-block';
import { parts } from '../../../ui/parts';

/** E-mail, text or call, with what there was of it lately. */
@Component({
  selector: 'quick-contact',
  imports: [parts, CountPipe],
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: 8px;
    }
    ion-button {
      --overflow: visible;
      position: relative;
    }
    ion-badge {
      position: absolute;
      top: -6px;
      inset-inline-end: -6px;
    }
  `,
  template: `
    <ion-button fill="outline" aria-label="E-mail" (click)="email()">
      <i class="fas fa-envelope" aria-hidden="true"></i>
    </ion-button>
    <ion-button fill="outline" aria-label="Text" (click)="reach.confirm_open_sms_options_new(contact)">
      <i class="fas fa-comment" aria-hidden="true"></i>
      @if (person().last3days_all_msg_count | count; as messages) {
        <ion-badge class="count">{{ messages }}</ion-badge>
      }
    </ion-button>
    <ion-button fill="outline" aria-label="Call" (click)="reach.confirm_open_call_options_new(contact)">
      <i class="fas fa-phone" aria-hidden="true"></i>
      @if (person().last3days_all_call_count | count; as calls) {
        <ion-badge class="count">{{ calls }}</ion-badge>
      }
    </ion-button>
  `,
})
export class QuickContact extends ContactBlock {
  /** On the customer's own record an e-mail is for him: what a subscriber wishes doesn't count. */
  readonly ofRecord = input(false, { transform: booleanAttribute });

  protected email(): void {
    const { contact } = this;
    // With ofRecord set, the wishes are a copy of the person with is_standalone_subs switched off;
    // otherwise those of the contact are used. Spreading into new objects matters, as the record
    // is shared with the other blocks and must not change.
    const wishes = this.ofRecord() ? { ...this.person(), is_standalone_subs: false } : contact.wishes;
    this.reach.confirm_open_email_options_new({ ...contact, wishes });
  }
}
