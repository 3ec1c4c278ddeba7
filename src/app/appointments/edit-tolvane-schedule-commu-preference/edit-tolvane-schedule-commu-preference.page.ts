import { Component, inject } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { EditContactPage } from '../draft/edit/contact-page';
import { SyncedEdit, type EditFlow } from '../draft/edit/edit-flow';
import { ApptStep } from '../draft/steps/appt-step';

/** To which address and number the messages of a synced appointment go. */
@Component({
  selector: 'app-edit-tolvane-schedule-commu-preference',
  imports: [ApptStep, ContactChoice],
  template: `
    <appt-step title="Edit Appointment" [flow]="flow" [step]="step">
      <contact-choice [customer]="customer" />
    </appt-step>
  `,
})
export class EditTolvaneScheduleCommuPreferencePage extends EditContactPage {
  protected override readonly flow: EditFlow = inject(SyncedEdit);
  protected override readonly nobody = 'Please Enter Email or Phone.';
}
