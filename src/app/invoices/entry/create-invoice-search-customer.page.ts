import { Component, inject } from '@angular/core';
import { CustomerSearch } from '../../core/wizard/customer-search';
import type { InvoiceFlow } from '../draft/invoice-flow';
import { InvoicePage } from '../draft/invoice-page';
import { EditInvoice } from '../edit/edit-invoice';
import { CreateInvoice } from './create-invoice';

/** Finds the person on record whom an invoice is for, a new one or one that is changed. */
@Component({
  selector: 'app-create-invoice-search-customer',
  imports: [CustomerSearch],
  template: `<customer-search [customer]="customer" [isOfPerson]="flow.isOfPerson" (left)="back()" />`,
})
export class CreateInvoiceSearchCustomerPage extends InvoicePage {
  protected override readonly step = 'search';
  protected override readonly flow: InvoiceFlow = inject<InvoiceFlow>(this.draft.invoice ? EditInvoice : CreateInvoice);
}
