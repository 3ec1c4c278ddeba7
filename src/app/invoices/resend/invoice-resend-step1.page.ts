/*
 * Begins sending an invoice again by showing whom it goes to and how he is reached. Until the
 * draft has its invoice, the page shows the state of loading with a way to try again, and the step
 * isn't told to offer the next one.
 */
import { Component, inject } from '@angular/core';
import { RecordState } from '../../core/page/record-state';
import { parts } from '../../core/ui/parts';
import { ReachForm } from '../../core/wizard/reach-form';
import { WizardStep } from '../../core/wizard/wizard-step';
import { OnFilePage } from '../draft/on-file-page';
import { ResendInvoice } from './resend-invoice';

/** To whom an invoice is sent again, and how. */
@Component({
  selector: 'app-invoice-resend-step1',
  imports: [parts, ReachForm, RecordState, WizardStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="heading" [offersNext]="!!draft.invoice">
      @if (draft.invoice) {
        @if (draft.cust_subs_data; as person) {
          <ion-list inset>
            <ion-item><ion-label><p>Customer</p><h2>{{ person.cust_name || 'No Data' }}</h2></ion-label></ion-item>
          </ion-list>
        }
        <reach-form fixed [customer]="customer" />
      } @else {
        <record-state [of]="loader" (again)="loader.reload()" />
      }
    </wizard-step>
  `,
})
export class InvoiceResendStep1Page extends OnFilePage {
  /**
   * One instance for the whole app, so the later steps work on the same draft and message.
   */
  protected override readonly flow = inject(ResendInvoice);
  /**
   * The same key as `first` in the flow.
   */
  protected override readonly step = 'customer';

  protected override begin(): void {
    this.customer.check('email', 'phone');
  }
}
