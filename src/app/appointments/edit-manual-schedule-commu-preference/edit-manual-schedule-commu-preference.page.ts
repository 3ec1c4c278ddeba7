import { Component } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { EditContactPage } from '../draft/edit/contact-page';
import { ApptStep } from '../draft/steps/appt-step';

/** To which address and number the messages of an appointment go, to be changed. */
@Component({
  selector: 'app-edit-manual-schedule-commu-preference',
  imports: [ApptStep, ContactChoice],
  template: `
    <appt-step title="Edit Appointment" [flow]="flow" [step]="step">
      <contact-choice [customer]="customer" />
    </appt-step>
  `,
})
export class EditManualScheduleCommuPreferencePage extends EditContactPage {
  protected override readonly nobody = 'Please First Connect with Customer.';
}
