import { Component } from '@angular/core';
import { services } from '../draft/tag-kinds';
import { EditPage } from '../draft/edit/edit-page';
import { ApptStep } from '../draft/steps/appt-step';
import { TagStep } from '../draft/steps/tag-step';

/** The services of an appointment, to be changed. */
@Component({
  selector: 'app-edit-manual-schedule-services',
  imports: [ApptStep, TagStep],
  template: `
    <appt-step title="Edit Appointment" [flow]="flow" [step]="step" [heading]="kind.title">
      <tag-step [kind]="kind" />
    </appt-step>
  `,
})
export class EditManualScheduleServicesPage extends EditPage {
  protected override readonly step = 'create_appt_services';
  protected readonly kind = services;
}
