/*
 * Shows the whole invoice for editing and offers to save it with or without a message. As the
 * first step of EditInvoice it is the page that loads the record; until draft.invoice is there, it
 * shows the loading state and neither "Save" nor the next button. Customer and contact choice are
 * changed on their own pages, which write to the same draft, and saving sends everything together.
 */
import { Component, inject, viewChild } from '@angular/core';
import { RecordState } from '../../core/page/record-state';
import { centsOf } from '../../core/text/formats';
import { parts } from '../../core/ui/parts';
import { HistoryTrace } from '../../core/wizard/history-trace';
import { WizardStep } from '../../core/wizard/wizard-step';
import { InvoiceFields } from '../draft/invoice-fields';
import { InvoiceNumber } from '../draft/invoice-number';
import { invoiceFields } from '../draft/invoice-request';
import { InvoiceSaver } from '../draft/invoice-saver';
import { InvoiceWhom } from '../draft/invoice-whom';
import { OnFilePage } from '../draft/on-file-page';
import { historySource } from '../invoice-source';
import { EditInvoice } from './edit-invoice';

/** The whole of an invoice, to change it. */
@Component({
  selector: 'app-edit-invoice-step2',
  imports: [parts, InvoiceFields, InvoiceNumber, InvoiceWhom, RecordState, WizardStep],
  template: `
    <wizard-step icon="far fa-save" [flow]="flow" [step]="step" [heading]="heading" [save]="draft.invoice ? 'Save' : ''" [offersNext]="!!draft.invoice" [over]="drafts.onFile" (saved)="edit_invoice_options()">
      @if (draft.invoice; as invoice) {
        <ion-list inset>
          <ion-item button [detail]="true" (click)="flow.edit('customer')"><invoice-whom /></ion-item>
          @if (draft.cust_subs_data) {
            <ion-item button [detail]="true" (click)="flow.edit('choice')"><ion-label>Select Contact Information</ion-label></ion-item>
          }
        </ion-list>
        <ion-list inset>
          <ion-item>
            <ion-label>Payment</ion-label>
            <b slot="end">{{ invoice.invoice_actual_payment_display }} {{ centsOf(invoice.invoice_all_refund_amount) > 0 ? '(excluding refund)' : '' }}</b>
          </ion-item>
          <ion-item><ion-label>Balance Due</ion-label><b slot="end">{{ invoice.invoice_remain_amount_display }}</b></ion-item>
        </ion-list>
        <invoice-fields><invoice-number /></invoice-fields>
      } @else {
        <record-state [of]="loader" (again)="loader.reload()" />
      }
    </wizard-step>
  `,
})
export class EditInvoiceStep2Page extends OnFilePage {
  private readonly saver = inject(InvoiceSaver);
  private readonly trace = inject(HistoryTrace);
  private readonly number = viewChild(InvoiceNumber);
  protected override readonly flow = inject(EditInvoice);
  protected override readonly step = 'last';
  /**
   * A template reaches only members of its class, so the imported function is held here.
   */
  protected readonly centsOf = centsOf;

  /**
   * Runs after loading and also on return from a side step, when the draft is still open and
   * nothing is loaded again.
   */
  protected override begin(): void {
    this.flow.arrive();
  }

  protected edit_invoice_options(): void {
    // Taken once, so that the request, the look and the job's id keep meaning this invoice
    // whatever the draft holds later.
    const { invoice_id } = this.flow;
    // A function, so the draft is read when the data is asked for and not when the choices are
    // offered.
    const data = () => {
      const { amount, invoice } = this.draft;
      // With 60.00 paid, an amount of 100.00 makes the invoice "open" and 60.00 makes it "paid".
      // Less than was paid is held back by moneyTests.
      const istatus = centsOf(amount) > centsOf(invoice?.invoice_actual_payment) ? 'open' : 'paid';
      return { ...invoiceFields(this.draft), invoice_id, istatus };
    };
    this.saver.offer({
      choices: { add_only: 'Edit Invoice', add_n_send: 'Edit Invoice and Send Message' },
      flow: this.flow,
      id: invoice_id,
      endpoint: 'edit_invoice',
      data,
      message: 'resend_invoice',
      // The message is for whom it is now, who may be another one than on file.
      told: () => ({ ...data(), is_edit_invoice_case: true }),
      // If saving gets no answer, the mark for an edit in the invoice's history tells whether it
      // was done.
      look: () => this.trace.look(historySource(this.common, () => invoice_id), ['is_invoice_edited_log'], { status: 'success', invoice_id }),
      // The number may have been taken meanwhile; checking again puts the reason under its field.
      refused: () => void this.number()?.check_invoice_number_related(),
    });
  }
}
