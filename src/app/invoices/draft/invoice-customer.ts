/*
 * Fits the shared customer step to the invoice draft, where an invoice on file changes the wording
 * and may lock the customer.
 */
import { Injectable } from '@angular/core';
import { DraftCustomer } from '../../core/wizard/draft-customer';

/** The customer of the invoice that is being written. */
@Injectable({ providedIn: 'root' })
export class InvoiceCustomer extends DraftCustomer {
  override readonly draft = this.common.CreateInvoiceData;
  override readonly subject = 'invoice';
  protected override readonly choosesAtOnce = true;

  override get words() {
    const isEdit = this.draft.invoice?.work === 'edit';
    return isEdit ? { name: 'Name', nameHint: 'Customer Name', emailHint: 'Customer Email Address' } : super.words;
  }

  protected override get lock(): string {
    // An empty text means no lock. A new invoice has none; one on file is locked unless its flag
    // allows another customer.
    return !this.draft.invoice || this.draft.invoice.is_invoice_can_change_customer
      ? ''
      : 'Sorry, the customer record connected cannot be changed because this invoice is already in progress.';
  }

  override get isOnFile(): boolean {
    return !!this.draft.invoice;
  }
}
