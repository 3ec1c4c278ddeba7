/*
 * Lets the user choose the address and number for an invoice that is sent again. The page holds no
 * choice of its own: customer and draft come with the base class and the flow.
 */
import { Component, inject } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { WizardStep } from '../../core/wizard/wizard-step';
import { OnFilePage } from '../draft/on-file-page';
import { ResendInvoice } from './resend-invoice';

/** To which address and number an invoice is sent again. */
@Component({
  selector: 'app-invoice-resend-commu-pref',
  imports: [ContactChoice, WizardStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="heading">
      <contact-choice [customer]="customer" />
    </wizard-step>
  `,
})
export class InvoiceResendCommuPrefPage extends OnFilePage {
  protected override readonly flow = inject(ResendInvoice);
  /**
   * The flow's table of pages has "invoice-resend-commu-pref" under this key.
   */
  protected override readonly step = 'choice';

  protected override begin(): void {
    this.beginChoice();
  }
}
