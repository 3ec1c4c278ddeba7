/*
 * Shows a person's rebate balance and lets the user redeem part or all of it. The typed text and
 * the balance both pass through `centsOf`, so they are compared and subtracted as cents, and
 * `dollarsOf` turns results back into text. Redeeming goes from the button through a question
 * asked by CouponUse to a request made by Actions. Its outcome updates the person record or has
 * the person loaded again. The button shows only while the amount is above zero and not above the
 * balance.
 */
import { Component, inject, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { isOn, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { OpenPerson } from '../../core/person/open-person';
import type { PersonRecord } from '../../core/person/records';
import { centsOf, dollarsOf } from '../../core/text/formats';
import { CurrencyFormatterDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';
import { CouponUse } from '../coupons/coupon-use';
import { PromoCode } from '../coupons/promo-code';

/** The rebate dollars that a person has, and what he takes off today's bill. */
@Component({
  selector: 'rebate-balance',
  imports: [parts, CurrencyFormatterDirective, FormsModule, PromoCode],
  styles: `
    .lines { display: grid; gap: 8px; }
    .amount { font-size: 2rem; font-weight: 800; line-height: 1.15; }
    .fault { margin: 0; }
  `,
  template: `
    @let who = person();
    @if (!isOn(who.is_cust_rebate_enrolled)) {
      <div class="empty">
        <i class="fas fa-undo" aria-hidden="true"></i>
        <p>Not enrolled</p>
        <ion-button color="light" (click)="history.emit()">Rebate</ion-button>
      </div>
    } @else {
      <ion-card class="lines">
        <p class="spread">
          <span class="amount">\${{ balance > 0 ? who.rebatebalance : '0.00' }}</span>
          @if (balance > 0) {
            <ion-button fill="outline" (click)="set_all_rebate_balance_to_redeem()">apply all of my balance</ion-button>
          } @else {
            <ion-button fill="outline" (click)="history.emit()">View rebate history</ion-button>
          }
        </p>
        @if (balance > 0) {
          <ion-input
            CurrencyFormatter
            class="field"
            inputmode="numeric"
            aria-label="Amount to redeem"
            placeholder="Enter $ Amount"
            autocomplete="off"
            [clearInput]="true"
            [(ngModel)]="redeem_amount"
          />
          @if (amount > balance) {
            <p class="fault" role="alert">The amount cannot exceed the rebate balance.</p>
          } @else if (amount > 0) {
            <p>Your remaining rebate balance will be <b>\${{ remaining_rebate_balance }}</b></p>
            <ion-button color="primary" (click)="confirm_redeem_amount_action()">Redeem Dollars</ion-button>
          }
        }
        @if (who.rebate_module_data?.rebate_promocode; as code) {
          <promo-code [code]="code">click to copy</promo-code>
        }
      </ion-card>
    }
  `,
})
export class RebateBalance {
  readonly person = input.required<PersonRecord>();
  /**
   * The text of the field, not a number. It is a model, so a parent can bind it both ways and see
   * what is typed.
   */
  readonly redeem_amount = model('');
  /** The user wants to see what has become of earlier dollars, or how to begin. */
  readonly history = output();

  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly openPerson = inject(OpenPerson);
  private readonly use = inject(CouponUse);
  protected readonly isOn = isOn;

  /**
   * Read from `person` each time, so it cannot fall out of step with the record. Above zero it
   * brings up the field and the button to apply all; otherwise the template shows 0.00 and the way
   * to the history.
   */
  protected get balance(): number {
    return centsOf(this.person().rebatebalance);
  }

  protected get amount(): number {
    return centsOf(this.redeem_amount());
  }

  /**
   * A balance of 2000 cents less an amount of 1250 leaves 750, given back as dollar text. The
   * template shows it only when the amount does not exceed the balance, so no negative remainder
   * appears there.
   */
  protected get remaining_rebate_balance(): string {
    return dollarsOf(this.balance - this.amount);
  }

  /**
   * Fills the field as if the whole balance had been typed. Nothing is redeemed until the redeem
   * button is pressed and the question is answered.
   */
  protected set_all_rebate_balance_to_redeem(): void {
    this.redeem_amount.set(dollarsOf(this.balance));
  }

  protected async confirm_redeem_amount_action(): Promise<void> {
    // What is typed while the question comes is not what it asks.
    const redeem_amount = dollarsOf(this.amount);
    // The texts are put together before the wait begins, so the amount, the remainder and the
    // frozen `redeem_amount` all come from the same state of the field.
    const yes = await this.use.ask(this.person().rebate_module_data?.rebate_promocode, [
      { text: `Are you sure you want to redeem $${redeem_amount} today?`, style: 'heading' },
      { text: 'Your remaining rebate balance will be ' },
      { text: `$${this.remaining_rebate_balance}`, style: 'bold' },
    ]);
    // Without a yes nothing is sent, and the typed amount stays in the field.
    if (yes) {
      this.redeem_rebate_balance(this.person(), redeem_amount);
    }
  }

  /**
   * Keeps to the record it was called with, since the `person` input may hold another one by the
   * time the answer comes. After a refusal the typed amount stays and is weighed against the
   * reloaded balance; when no answer came, `renew` empties the field as well.
   */
  private redeem_rebate_balance(person: PersonRecord, redeem_amount: string): void {
    const { subscriber_id, customer_id } = person;
    // Taken before the request, so that the answer can be judged by the page from which it was
    // sent.
    const stillHere = samePage(this.common);
    // Whoever got no answer sees what is left before he redeems anything again.
    const renew = () => {
      this.redeem_amount.set('');
      this.openPerson.renew(person);
      void this.openPerson.fetch();
    };
    // The `once` key is made of subscriber and customer, such as `balance 12 34`, and leaves out
    // the amount. Two redemptions of different amounts from one balance therefore share a key.
    void this.actions.do<Reply & { rebatebalance?: string }>({
      once: `balance ${subscriber_id} ${customer_id}`,
      name: 'The last change of this balance',
      endpoint: 'redeem_rebate_balance',
      data: { subscriber_id, customer_id, redeem_amount },
      // Whoever has gone on may have redeemed more since.
      saved: ({ rebatebalance }) => (stillHere() ? accept(person, { rebatebalance }) : renew()),
      done: () => {
        // Emptied so that the same amount does not stand ready to be redeemed a second time.
        this.redeem_amount.set('');
        void this.openPerson.reload({ aside: true });
      },
      // Somebody else may have used up some of it.
      refused: () => void this.openPerson.reload({ aside: true }),
      unsure: renew,
    });
  }
}
