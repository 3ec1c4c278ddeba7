/*
 * Lets the user choose the customer's address and number while an invoice is being changed. It
 * does not load the invoice itself: if the draft is not open for it, OnFilePage leads to the step
 * with which the editing begins.
 */
import { Component, inject } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { WizardStep } from '../../core/wizard/wizard-step';
import { OnFilePage } from '../draft/on-file-page';
import { EditInvoice } from './edit-invoice';

/** To which address and number the messages of an invoice go, to be changed. */
@Component({
  selector: 'app-edit-invoice-commu-pref',
  imports: [ContactChoice, WizardStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="heading">
      <contact-choice [customer]="customer" />
    </wizard-step>
  `,
})
export class EditInvoiceCommuPrefPage extends OnFilePage {
  protected override readonly flow = inject(EditInvoice);
  protected override readonly step = 'choice';

  /**
   * Runs once the draft is open; without a customer on record it leads to the customer's step.
   */
  protected override begin(): void {
    this.beginChoice();
  }
}
