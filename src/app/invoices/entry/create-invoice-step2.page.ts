import { Component, inject, viewChild } from '@angular/core';
import { parts } from '../../core/ui/parts';
import { WizardStep } from '../../core/wizard/wizard-step';
import { InvoiceFields } from '../draft/invoice-fields';
import { InvoiceNumber } from '../draft/invoice-number';
import { invoiceFields } from '../draft/invoice-request';
import { InvoiceSaver } from '../draft/invoice-saver';
import { InvoiceTrace } from '../draft/invoice-trace';
import { InvoiceWhom } from '../draft/invoice-whom';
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
  private readonly trace = inject(InvoiceTrace);
  private readonly number = viewChild.required(InvoiceNumber);
  protected override readonly step = 'last';

  protected override load(): void {
    this.flow.arrive();
  }

  protected create_invoice_options(): void {
    const data = () => invoiceFields(this.draft);
    this.saver.offer({
      choices: { add_only: 'Add Invoice', add_n_send: 'Add Invoice and Send Message' },
      flow: this.flow,
      endpoint: 'create_invoice',
      data,
      message: 'invoice_added',
      told: data,
      look: () => this.trace.added(this.draft),
      refused: () => void this.number().check_invoice_number_related(),
    });
  }
}
