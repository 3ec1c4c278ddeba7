/*
 * Offers the contact choice for an imported appointment. The work is inherited from
 * EditContactPage; this class puts in the flow for imported appointments and its own text for when
 * there is nobody to reach.
 */
import { Component, inject } from '@angular/core';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { WizardStep } from '../../core/wizard/wizard-step';
import { EditContactPage } from '../draft/edit/contact-page';
import { ImportedEdit, type EditFlow } from '../draft/edit/edit-flow';

/** To which address and number the messages of an imported appointment go. */
@Component({
  selector: 'app-edit-tolvane-schedule-commu-preference',
  imports: [WizardStep, ContactChoice],
  template: `
    <wizard-step [flow]="flow" [step]="step">
      <contact-choice [customer]="customer" />
    </wizard-step>
  `,
})
export class EditTolvaneScheduleCommuPreferencePage extends EditContactPage {
  /**
   * Has to be the same flow the other imported pages inject, or the steps would not share one
   * edit.
   */
  protected override readonly flow: EditFlow = inject(ImportedEdit);
  protected override readonly nobody = 'Please Enter Email or Phone.';
}
