import { Component } from '@angular/core';
import { hasService } from '../../core/drafts/draft-checks';
import { services } from '../draft/tag-kinds';
import { EditPage } from '../edit/edit-page';
import { ApptStep } from '../steps/appt-step';
import { TagStep } from '../steps/tag-step';

/** The services of an appointment, to be changed. */
@Component({
  selector: 'app-edit-manual-schedule-services',
  imports: [ApptStep, TagStep],
  template: `
    <appt-step title="Edit Appointment" [flow]="flow" [step]="step" [heading]="kind.title" [ready]="hasService(draft)">
      <tag-step [kind]="kind" />
    </appt-step>
  `,
})
export class EditManualScheduleServicesPage extends EditPage {
  protected override readonly step = 'create_appt_services';
  protected readonly kind = services;
  protected readonly hasService = hasService;
}
