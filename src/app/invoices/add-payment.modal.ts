/*
 * Takes the amount and the mode of a payment and records it against the invoice whose loader was
 * passed in. The amount follows the loaded balance until the user types; from then on his text
 * stands, even if a reload brings another balance. Save needs a known invoice, an amount above
 * zero and no fault. A successful move of the balance closes the sheet.
 */
import { Component, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { isOn } from '../core/api/records';
import { Modal, sheet } from '../core/modals/modal';
import { ModalHead } from '../core/modals/modal-head';
import { LoadAgain } from '../core/page/load-again';
import { LoadFailed } from '../core/page/load-failed';
import type { RecordLoader } from '../core/page/record-loader';
import { asTyped, centsOf } from '../core/text/formats';
import { CurrencyFormatterDirective } from '../core/ui/mask.directive';
import { parts } from '../core/ui/parts';
import type { Invoice, PaymentMode } from './invoice';
import { PaymentForm } from './payment-form';
import { Payments } from './payments';

/** Records a payment that the shop took itself; closes when the balance is another one, or may be. */
@Component({
  selector: 'app-invoice-add-payment',
  imports: [parts, CurrencyFormatterDirective, FormsModule, LoadAgain, LoadFailed, ModalHead, PaymentForm],
  styles: `.due { margin: 16px 26px 0; font-size: 1.125rem; }`,
  template: `
    <modal-head title="Apply Payment" save="Save" icon="fas fa-save" [ready]="!!due && cents > 0 && !fault" (saved)="add_invoice_payment()" />
    <ion-content>
      <div class="narrow">
        <p class="due" role="status">Balance Due: <b>{{ due?.invoice_remain_amount_display ?? '…' }}</b></p>
        <payment-form [(mode)]="payment_mode">
          <ion-item>
            <ion-input
              CurrencyFormatter
              labelPlacement="stacked"
              label="Amount Paid ($)"
              placeholder="Enter Amount ($)"
              inputmode="numeric"
              autocomplete="off"
              aria-describedby="amount-fault"
              [ngModel]="amount"
              (ngModelChange)="typed = $event"
            />
          </ion-item>
        </payment-form>
        @if (fault) {
          <p id="amount-fault" class="fault" role="alert">{{ fault }}</p>
        }
        @if (invoice().failed) {
          <load-failed (again)="invoice().reload()" />
        } @else if (invoice().stale) {
          <ion-list inset><load-again what="The latest balance" [loading]="invoice().loading" (again)="invoice().reload()" /></ion-list>
        }
      </div>
    </ion-content>
  `,
})
export default class AddPayment extends Modal {
  static override readonly look = sheet;
  /** Somebody else may pay meanwhile. */
  readonly invoice = input.required<RecordLoader<Invoice>>();

  private readonly payments = inject(Payments);
  protected payment_mode: PaymentMode = 'cash';
  /** Until the user says otherwise, all of it is paid. */
  protected typed?: string;

  /** What is known for sure. */
  protected get due(): Invoice | null {
    // While the loader is covered its value is held back: the balance shows as '…' and Save is not
    // ready, although the amount field stays filled.
    const loader = this.invoice();
    return loader.covered ? null : loader.value;
  }

  protected get amount(): string {
    // Only an unset `typed` falls back to the balance. An emptied field is an empty string, which
    // stays empty instead of being filled again.
    return this.typed ?? this.balance;
  }

  protected get cents(): number {
    return centsOf(this.amount);
  }

  protected get fault(): string {
    // Comes first, since no amount would help on an invoice that takes no payments.
    if (this.due && !isOn(this.due.able_to_make_new_payment)) {
      return 'This invoice takes no more payments.';
    }
    if (this.cents < 0) {
      return 'Please Enter Valid Amount';
    }
    // Compared in cents because the amounts are texts: 100 dollars typed against 80 due is 10000
    // over 8000, a fault. Paying exactly the balance passes. Zero gives no fault either, but Save
    // still waits for more than 0.
    return this.due && this.cents > centsOf(this.balance) ? 'Amount must not be more than due amount' : '';
  }

  protected add_invoice_payment(): void {
    const { amount, payment_mode, due } = this;
    // `due` must be there, which the ready state of Save ensures. The amount goes out as the text
    // in the field, not as cents.
    void this.payments.send({
      endpoint: 'add_invoice_payment',
      invoice_id: due!.invoice_id,
      data: { amount, payment_mode, note: '' },
      moved: () => void this.close(),
    });
  }

  protected override holdsWork(): boolean {
    // Texts are compared, so the same sum written differently counts as work. A changed payment
    // mode alone does not.
    return this.amount !== this.balance;
  }

  private get balance(): string {
    return asTyped(this.invoice().value?.invoice_remain_amount);
  }
}
