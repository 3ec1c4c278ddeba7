/*
 * Joins the shared customer form to the wizard frame of the edit flow. The form works on the
 * injected draft customer; a search in it leads to the get_subs_cust_list step, and the contact
 * row opens create_appt_commu_preference, passing this page's own step name along.
 */
import { Component, inject } from '@angular/core';
import { parts } from '../../core/ui/parts';
import { CustomerForm } from '../../core/wizard/customer-form';
import { WizardStep } from '../../core/wizard/wizard-step';
import { ApptCustomer } from '../draft/appt-customer';
import { EditPage } from '../draft/edit/edit-page';

/** Whom an appointment is for, and how to confirm it, to be changed. */
@Component({
  selector: 'app-edit-manual-schedule-basic-detail',
  imports: [parts, WizardStep, CustomerForm],
  template: `
    <wizard-step [flow]="flow" [step]="step">
      <customer-form [customer]="customer" (searched)="flow.show('get_subs_cust_list')">
        <ion-item button [detail]="true" (click)="flow.edit('create_appt_commu_preference', 'create_appt_basic_detail')">
          <ion-label>Select Contact Information</ion-label>
        </ion-item>
      </customer-form>
    </wizard-step>
  `,
})
export class EditManualScheduleBasicDetailPage extends EditPage {
  protected override readonly step = 'create_appt_basic_detail';
  protected readonly customer = inject(ApptCustomer);

  /**
   * The form is bound to this same ApptCustomer, so what enter() sets up is what it shows.
   */
  protected override begin(): void {
    this.customer.enter();
  }
}
