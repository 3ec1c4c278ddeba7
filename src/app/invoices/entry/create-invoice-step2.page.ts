/*
 * Shows the last step of the wizard for a new invoice and, once its save is pressed, offers to add
 * the invoice alone or with a message. The fields come from the shared draft, and InvoiceSaver
 * gets the whole job as one set of callbacks: how to build the data, how to find an invoice that
 * is already on record, how to turn the request into an edit of that one, and what to do on
 * refusal.
 */
import { Component, inject, viewChild } from '@angular/core';
import { listOf, type Listed, type Reply } from '../../core/api/records';
import type { Look } from '../../core/page/once';
import { parts } from '../../core/ui/parts';
import { WizardStep } from '../../core/wizard/wizard-step';
import { InvoiceFields } from '../draft/invoice-fields';
import { InvoiceNumber } from '../draft/invoice-number';
import { invoiceFields } from '../draft/invoice-request';
import { InvoiceSaver, type SavedInvoice } from '../draft/invoice-saver';
import { InvoiceWhom } from '../draft/invoice-whom';
import type { InvoiceListItem } from '../invoice';
import { CreationPage } from './creation-page';

/** What a new invoice comes to, before it is added. */
@Component({
  selector: 'app-create-invoice-step2',
  imports: [parts, InvoiceFields, InvoiceNumber, InvoiceWhom, WizardStep],
  template: `
    <wizard-step save="Save" icon="far fa-save" [flow]="flow" [step]="step" [heading]="heading" (saved)="create_invoice_options()">
      <ion-list inset><ion-item><invoice-whom /></ion-item></ion-list>
      <invoice-number />
      <invoice-fields />
    </wizard-step>
  `,
})
export class CreateInvoiceStep2Page extends CreationPage {
  private readonly saver = inject(InvoiceSaver);
  private readonly number = viewChild.required(InvoiceNumber);
  protected override readonly step = 'last';

  protected override load(): void {
    this.flow.arrive();
  }

  protected create_invoice_options(): void {
    // A function, not a value: the fields are read from the draft whenever it is called, so what
    // is typed after this point still counts.
    const data = () => invoiceFields(this.draft);
    this.saver.offer({
      choices: { add_only: 'Add Invoice', add_n_send: 'Add Invoice and Send Message' },
      flow: this.flow,
      endpoint: 'create_invoice',
      data,
      message: 'invoice_added',
      told: data,
      look: () => this.look(),
      // Takes the id that a reply such as the one from look() carries, and aims the same data at
      // that invoice, so that no second one is made.
      over: ({ invoice_id }, data) => ({ endpoint: 'edit_invoice', data: { ...data, invoice_id, istatus: 'open' } }),
      refused: () => void this.number().check_invoice_number_related(),
    });
  }

  /** It has its number, its sum and its customer: somebody else's may have had the number before. */
  private look(): Look<SavedInvoice> {
    // Copied out before the search starts, so the rows are compared with the draft as it stood
    // when look() was called.
    const { invoice_number, amount, b_name, cust_subs_data } = this.draft;
    const whose = (cust_subs_data && cust_subs_data.cust_name) || b_name;
    const asked = { searchby: invoice_number, search_type: 'invoice_number', search_mode: 'all', page: 1, is_back_from_detail_page: false };
    return async (how) => {
      const list = await this.api.request<Reply & { invoice_list_data?: Listed<InvoiceListItem> }>('get_invoice_search_list', asked, how);
      // Number, name and sum must all agree. With an amount of 25.00 a row showing $25.00 fits,
      // but $125.00 does not, because the dollar sign is part of the comparison. A row without a
      // name or a sum never fits.
      const row = listOf(list?.invoice_list_data).find(
        ({ name, invoice_list_amount_display: sum, ...one }) =>
          one.invoice_number === invoice_number && name?.trim() === whose.trim() && sum?.endsWith(`$${amount}`),
      );
      return row ? { status: 'success', invoice_id: row.invoice_id } : null;
    };
  }
}
