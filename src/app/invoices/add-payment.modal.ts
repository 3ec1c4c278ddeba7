import { Component, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Modal, sheet } from '../core/modals/modal';
import { ModalHead } from '../core/modals/modal-head';
import { Actions } from '../core/page/actions';
import { centsOf, currencyFormat } from '../core/text/formats';
import { CurrencyFormatterDirective } from '../core/ui/mask.directive';
import { parts } from '../core/ui/parts';
import type { PaymentMode } from './invoice';
import { InvoiceChanges } from './invoice-changes';
import { PaymentForm } from './payment-form';

/** Records a payment that the shop took itself; closes when the balance is another one, or may be. */
@Component({
  selector: 'app-invoice-add-payment',
  imports: [parts, CurrencyFormatterDirective, FormsModule, ModalHead, PaymentForm],
  styles: `.due { margin: 16px 26px 0; font-size: 1.125rem; }`,
  template: `
    <modal-head title="Apply Payment">
      <ion-button fill="solid" color="primary" [disabled]="!cents || isTooMuch" (click)="add_invoice_payment()">
        <i slot="start" class="fas fa-save" aria-hidden="true"></i>Save
      </ion-button>
    </modal-head>
    <ion-content>
      <div class="narrow">
        <p class="due">Balance Due: <b>{{ invoice_remain_amount_display() }}</b></p>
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
              [(ngModel)]="amount"
            />
          </ion-item>
        </payment-form>
        @if (isTooMuch) {
          <p id="amount-fault" class="fault" role="alert">Amount must not be more than due amount</p>
        }
      </div>
    </ion-content>
  `,
})
export default class AddPayment extends Modal implements OnInit {
  static override readonly look = sheet;
  readonly invoice_id = input.required<string>();
  readonly invoice_remain_amount = input<string>();
  readonly invoice_remain_amount_display = input<string>();

  private readonly actions = inject(Actions);
  private readonly changes = inject(InvoiceChanges);
  protected payment_mode: PaymentMode = 'cash';
  protected amount = '';

  ngOnInit(): void {
    this.amount = this.balance;
  }

  protected get cents(): number {
    return centsOf(this.amount);
  }

  protected get isTooMuch(): boolean {
    return this.cents > centsOf(this.balance);
  }

  protected add_invoice_payment(): void {
    const { amount, payment_mode } = this;
    const invoice_id = this.invoice_id();
    // Whoever gets no answer, and saved it again without a look at the balance, might take it twice.
    const end = () => {
      this.changes.forget(invoice_id);
      void this.close();
    };
    void this.actions.do({
      endpoint: 'add_invoice_payment',
      data: { amount, invoice_id, payment_mode, note: '' },
      saved: end,
      unsure: end,
      // Somebody else may have paid meanwhile.
      refused: () => this.changes.forget(invoice_id),
    });
  }

  protected override holdsWork(): boolean {
    return this.amount !== this.balance;
  }

  private get balance(): string {
    return currencyFormat(this.invoice_remain_amount() ?? '');
  }
}
