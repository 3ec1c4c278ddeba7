/*
 * Shows what a person's membership takes off the bill, or an invitation to enrol. Without an
 * active membership the empty state appears, and its button emits `wanted`. With an active
 * membership that is enrolled in the program, the discount and what it applies to appear, and a
 * promocode adds a barcode and a code to copy. Somebody who is active but not enrolled sees
 * nothing at all, as the second branch has no else.
 */
import { Component, input, output } from '@angular/core';
import { isOn } from '../../core/api/records';
import type { PersonRecord } from '../../core/person/records';
import { parts } from '../../core/ui/parts';
import { BarCode } from '../coupons/barcode';
import { PromoCode } from '../coupons/promo-code';

/** What a member pays less, with the code for the till. */
@Component({
  selector: 'membership-discount',
  imports: [parts, BarCode, PromoCode],
  styles: `
    .amount { font-size: 2rem; font-weight: 800; line-height: 1.15; }
    bar-code { justify-self: center; }
  `,
  template: `
    @let who = person();
    @let membership = who.subscriber_active_membership_data;
    @if (!isOn(who.is_user_have_active_membership)) {
      <div class="empty">
        <i class="fas fa-percent" aria-hidden="true"></i>
        <p>Not enrolled</p>
        <ion-button color="light" (click)="wanted.emit()">Membership</ion-button>
      </div>
    } @else if (isOn(who.is_membership_program_enrolled)) {
      <ion-card class="lines">
        <p class="amount">{{ membership?.membership_discount }}% OFF</p>
        <p>{{ membership?.membership_applies }}</p>
        @if (membership?.membership_promocode; as code) {
          <bar-code [code]="code" />
          <promo-code [code]="code">Click to copy</promo-code>
        }
      </ion-card>
    }
  `,
})
export class MembershipDiscount {
  readonly person = input.required<PersonRecord>();
  /** The user wants to see how he becomes a member. */
  readonly wanted = output();
  /**
   * A template reaches only members of its class, so the imported function is held here.
   */
  protected readonly isOn = isOn;
}
