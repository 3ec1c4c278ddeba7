/*
 * Lets the user choose where messages go, out of what ApptCustomer has for the draft's customer.
 * It depends on the customer step: load() refreshes the customer if there is one and otherwise
 * leads back.
 */
import { Component, inject } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { WizardStep } from '../../core/wizard/wizard-step';
import { ApptCustomer } from '../draft/appt-customer';
import { CreationPage } from '../draft/create/creation-page';

/** To which address and number the messages of a new appointment go. */
@Component({
  selector: 'app-create-appt-commu-preference',
  imports: [WizardStep, ContactChoice],
  template: `
    <wizard-step heading="Send To" [flow]="flow" [step]="step">
      <contact-choice [customer]="customer" />
    </wizard-step>
  `,
})
export class CreateApptCommuPreferencePage extends CreationPage {
  protected override readonly step = 'create_appt_commu_preference';
  protected readonly customer = inject(ApptCustomer);

  protected override load(): void {
    if (this.draft.cust_subs_data) {
      void this.customer.refresh();
    } else {
      // Without a customer there is nothing to choose from, so the user is told why and lands on
      // the step that asks for one.
      this.flow.say('Please First Connect with Customer.');
      this.flow.show('create_appt_basic_detail');
    }
  }
}
