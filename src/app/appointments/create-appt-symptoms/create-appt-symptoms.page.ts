/*
 * Runs the general tag step with the symptoms kind, which also gives the step its title and the
 * heading above the tags. Other wording for either belongs in that kind, not here.
 */
import { Component } from '@angular/core';
import { WizardStep } from '../../core/wizard/wizard-step';
import { CreationPage } from '../draft/create/creation-page';
import { TagStep } from '../draft/steps/tag-step';
import { symptoms } from '../draft/tag-kinds';

/** The symptoms of a new appointment. */
@Component({
  selector: 'app-create-appt-symptoms',
  imports: [WizardStep, TagStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="kind.title">
      <tag-step [kind]="kind" [heading]="kind.heading" />
    </wizard-step>
  `,
})
export class CreateApptSymptomsPage extends CreationPage {
  protected override readonly step = 'create_appt_symptoms';
  protected readonly kind = symptoms;
}
