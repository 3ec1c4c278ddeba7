/*
 * Finds out whom the appointment is for, with ApptCustomer holding what the form shows. The step
 * offers to go on once the draft has cust_subs_data, or while the customer is being typed; a
 * search opens the step get_subs_cust_list in the same flow.
 */
import { Component, inject } from '@angular/core';
import { CustomerForm } from '../../core/wizard/customer-form';
import { WizardStep } from '../../core/wizard/wizard-step';
import { ApptCustomer } from '../draft/appt-customer';
import { CreationPage } from '../draft/create/creation-page';

/** Whom a new appointment is for, and how to confirm it. */
@Component({
  selector: 'app-create-appt-basic-detail',
  imports: [WizardStep, CustomerForm],
  template: `
    <wizard-step heading="Customer" [flow]="flow" [step]="step" [offersNext]="!!draft.cust_subs_data || customer.typing">
      <customer-form [customer]="customer" (searched)="flow.show('get_subs_cust_list')" />
    </wizard-step>
  `,
})
export class CreateApptBasicDetailPage extends CreationPage {
  protected override readonly step = 'create_appt_basic_detail';
  protected readonly customer = inject(ApptCustomer);

  protected override load(): void {
    this.customer.enter();
  }
}
