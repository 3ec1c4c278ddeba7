/*
 * Gives a payment back in full, with or without a message to the customer. The user picks one of
 * the two from a list of actions; the message path first needs the invoice and then the texts from
 * the composer, and both end in the same call to Payments. That service lets one payment or refund
 * through at a time for each invoice, and has this modal close once the money has moved or may
 * have.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { noTexts } from '../core/messages/customer-message';
import { Modal, sheet } from '../core/modals/modal';
import { ModalHead } from '../core/modals/modal-head';
import { Overlays } from '../core/overlays/overlays';
import type { RecordLoader } from '../core/page/record-loader';
import { asTyped, centsOf } from '../core/text/formats';
import { parts } from '../core/ui/parts';
import type { Invoice, InvoicePayment } from './invoice';
import { InvoiceComposer } from './open';
import { PaymentForm } from './payment-form';
import { Payments } from './payments';

/** Services that pay for the customer have no card of his to name. */
const services: Record<string, string> = { google_pay: 'Google Pay', apple_pay: 'Apple Pay', klarna: 'Klarna', affirm: 'Affirm' };

/** Gives one whole payment back; closes with "refresh_page" when that is done, or may be. */
@Component({
  selector: 'app-invoice-refund',
  imports: [parts, ModalHead, PaymentForm],
  template: `
    <modal-head title="Refund Payment" save="Refund" icon="fas fa-undo" [ready]="cents > 0" (saved)="open_refund_action_list()" />
    <ion-content>
      <div class="narrow">
        <payment-form [(mode)]="payment_mode" [card]="refund_card_label_text()">
          <ion-item><ion-input readonly labelPlacement="stacked" label="Amount Paid ($)" [value]="amount" /></ion-item>
        </payment-form>
      </div>
    </ion-content>
  `,
})
export default class Refund extends Modal<'refresh_page'> {
  static override readonly look = sheet;
  readonly payment = input.required<InvoicePayment>();
  /** Says whom a message reaches; it may still be on its way. */
  readonly invoice = input.required<RecordLoader<Invoice>>();

  private readonly composer = inject(InvoiceComposer);
  private readonly overlays = inject(Overlays);
  private readonly payments = inject(Payments);
  /** As the composer has brought them last: a refund that was refused with them still tells of them. */
  private texts = noTexts;
  /**
   * Starts as the payment's own mode and can be changed by the form; another payment in the input
   * sets it back.
   */
  protected readonly payment_mode = linkedSignal(() => this.payment().payment_mode);

  protected get cents(): number {
    return centsOf(this.payment().amount_plain);
  }

  /**
   * The same text fills the read-only field and goes out with the request, so the sum shown is the
   * sum asked for.
   */
  protected get amount(): string {
    return asTyped(this.payment().amount_plain);
  }

  /**
   * With last digits 1234, "google_pay" gives "Refund To Google Pay (brand xxxx 1234)" and
   * "klarna" just "Refund To Klarna". A method that isn't in the table reads "Refund To Card
   * (brand xxxx 1234)".
   */
  protected refund_card_label_text(): string {
    const { payment_method, card_brand_display, card_last4_digit } = this.payment();
    const service = services[payment_method];
    const card = ['klarna', 'affirm'].includes(payment_method) ? '' : ` (${card_brand_display} xxxx ${card_last4_digit})`;
    return `Refund To ${service ?? 'Card'}${card}`;
  }

  protected open_refund_action_list(): void {
    void this.overlays.choose([
      { text: 'Refund Payment', does: () => this.refund_invoice_payment('save_only') },
      { text: 'Refund Payment and Send Message', when: this.payment_mode() === 'card', does: () => void this.refundWithMessage() },
    ]);
  }

  private async refundWithMessage(): Promise<void> {
    const loader = this.invoice();
    // Nothing is refunded if the invoice can't be had, as the composer needs it.
    if (!loader.value && !(await loader.latest())) {
      return;
    }
    // The composer gets the same data as the refund itself. Without texts from it the refund
    // doesn't begin.
    const texts = await this.composer.openInvoiceComposer('invoice_refund', this.data, loader.value!, this.payment());
    if (texts) {
      // Must be set before the next call, which reads the texts from this field.
      this.texts = texts;
      this.refund_invoice_payment('refund_n_send');
    }
  }

  private refund_invoice_payment(action_type: 'save_only' | 'refund_n_send'): void {
    void this.payments.send({
      endpoint: 'refund_invoice_payment',
      invoice_id: this.payment().invoice_id,
      data: { ...this.data, action_type, ...this.texts },
      // Payments calls this for a saved refund and also for one whose outcome is unsure, so that
      // it isn't simply sent again from here.
      moved: () => void this.close('refresh_page'),
    });
  }

  /**
   * Put together anew at each use, so it carries the mode chosen last. The payment's id goes out
   * as log_id.
   */
  private get data() {
    const { id: log_id, invoice_id, transcation_id } = this.payment();
    return { amount: this.amount, invoice_id, payment_mode: this.payment_mode(), note: '', log_id, transcation_id };
  }
}
