/*
 * Lets the user choose where messages of a new invoice go. It depends on the customer chosen
 * before: if none is on record, beginChoice says so and leads back to the customer's step,
 * otherwise it refreshes his data.
 */
import { Component } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { WizardStep } from '../../core/wizard/wizard-step';
import { CreationPage } from './creation-page';

/** To which address and number the messages of a new invoice go. */
@Component({
  selector: 'app-create-invoice-commu-preference',
  imports: [ContactChoice, WizardStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="heading">
      <contact-choice [customer]="customer" />
    </wizard-step>
  `,
})
export class CreateInvoiceCommuPreferencePage extends CreationPage {
  protected override readonly step = 'choice';

  protected override load(): void {
    this.beginChoice();
  }
}
