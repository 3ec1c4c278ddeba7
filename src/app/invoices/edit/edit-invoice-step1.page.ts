/*
 * Shows the customer form while an invoice is being changed, and opens the search from it. As in
 * the other side steps, the invoice must already be open in the draft, or OnFilePage leads to the
 * first step.
 */
import { Component, inject } from '@angular/core';
import { CustomerForm } from '../../core/wizard/customer-form';
import { WizardStep } from '../../core/wizard/wizard-step';
import { OnFilePage } from '../draft/on-file-page';
import { EditInvoice } from './edit-invoice';

/** Whom an invoice is for, and how he hears of it, to be changed. */
@Component({
  selector: 'app-edit-invoice-step1',
  imports: [CustomerForm, WizardStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="heading">
      <customer-form [customer]="customer" (searched)="flow.show('search')" />
    </wizard-step>
  `,
})
export class EditInvoiceStep1Page extends OnFilePage {
  /**
   * Shared with the other editing pages, so they all work with one flow.
   */
  protected override readonly flow = inject(EditInvoice);
  protected override readonly step = 'customer';

  protected override begin(): void {
    this.customer.enter();
  }
}
