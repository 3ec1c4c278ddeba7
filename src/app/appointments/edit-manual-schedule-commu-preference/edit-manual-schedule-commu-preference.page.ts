import { Component } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { WizardStep } from '../../core/wizard/wizard-step';
import { EditContactPage } from '../draft/edit/contact-page';

/** To which address and number the messages of an appointment go, to be changed. */
@Component({
  selector: 'app-edit-manual-schedule-commu-preference',
  imports: [WizardStep, ContactChoice],
  template: `
    <wizard-step [flow]="flow" [step]="step">
      <contact-choice [customer]="customer" />
    </wizard-step>
  `,
})
export class EditManualScheduleCommuPreferencePage extends EditContactPage {
  protected override readonly nobody = 'Please First Connect with Customer.';
}
