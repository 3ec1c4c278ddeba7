/*
 * Puts the tag step for services into the edit wizard. One kind object gives the frame its title
 * and the step its heading, shown in capitals.
 */
import { Component } from '@angular/core';
import { WizardStep } from '../../core/wizard/wizard-step';
import { EditPage } from '../draft/edit/edit-page';
import { TagStep } from '../draft/steps/tag-step';
import { services } from '../draft/tag-kinds';

/** The services of an appointment, to be changed. */
@Component({
  selector: 'app-edit-manual-schedule-services',
  imports: [WizardStep, TagStep],
  template: `
    <wizard-step [flow]="flow" [step]="step" [heading]="kind.title">
      <tag-step [kind]="kind" [heading]="kind.heading.toUpperCase()" />
    </wizard-step>
  `,
})
export class EditManualScheduleServicesPage extends EditPage {
  protected override readonly step = 'create_appt_services';
  /**
   * A field, since the template reads class members and not imports.
   */
  protected readonly kind = services;
}
