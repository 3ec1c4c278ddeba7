/*
 * Edits how the customer of an imported appointment is reached. With customer data on the draft,
 * the name row is a button that leads to the customer, and the contact choice appears below it;
 * without that data the row reads "No Data" and the choice is left out.
 */
import { Component, inject } from '@angular/core';
import { parts } from '../../core/ui/parts';
import { ReachForm } from '../../core/wizard/reach-form';
import { WizardStep } from '../../core/wizard/wizard-step';
import { ApptCustomer } from '../draft/appt-customer';
import { ImportedEdit, type EditFlow } from '../draft/edit/edit-flow';
import { EditPage } from '../draft/edit/edit-page';

/** How the customer of an imported appointment is reached. Who he is stands in the shop's own software. */
@Component({
  selector: 'app-edit-tolvane-schedule-basic-detail',
  imports: [parts, ReachForm, WizardStep],
  template: `
    <wizard-step [flow]="flow" [step]="step">
      <ion-list inset>
        <ion-item [button]="!!draft.cust_subs_data" [detail]="!!draft.cust_subs_data" (click)="customer.check_appt_data_and_go_to_customer_page()">
          <ion-label>
            <p>Customer</p>
            <h2>{{ (draft.cust_subs_data && draft.cust_subs_data.cust_name) || 'No Data' }}</h2>
          </ion-label>
        </ion-item>
        @if (draft.cust_subs_data) {
          <ion-item button [detail]="true" (click)="flow.edit('create_appt_commu_preference')">
            <ion-label>Select Contact Information</ion-label>
          </ion-item>
        }
      </ion-list>
      <reach-form fixed namePlaceholder="Customer Name" [customer]="customer" />
    </wizard-step>
  `,
})
export class EditTolvaneScheduleBasicDetailPage extends EditPage {
  protected override readonly step = 'create_appt_basic_detail';
  protected readonly customer = inject(ApptCustomer);
  protected override readonly flow: EditFlow = inject(ImportedEdit);

  protected override begin(): void {
    const { cust_subs_data, b_email, b_cell_phone } = this.draft;
    // Turned on when there is no customer data but an email or cell phone is present. The ||=
    // keeps a value that is already true, so this line can switch the method on but never off.
    this.draft.show_customer_communication_method ||= !cust_subs_data && !!(b_email || b_cell_phone);
    // Not awaited: the check below starts without waiting for the refresh to finish.
    void this.customer.refresh();
    this.customer.check('email', 'phone');
  }
}
