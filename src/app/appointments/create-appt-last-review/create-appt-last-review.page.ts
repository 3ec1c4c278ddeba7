import { Component, inject } from '@angular/core';
import { WizardStep } from '../../core/wizard/wizard-step';
import { isWrittenTo } from '../draft/appt-flow';
import { ApptSaver } from '../draft/appt-saver';
import { CreationPage } from '../draft/create/creation-page';
import { ApptReview } from '../draft/steps/appt-review';

/** The whole of a new appointment, before it is added to the schedule. */
@Component({
  selector: 'app-create-appt-last-review',
  imports: [ApptReview, WizardStep],
  templateUrl: './create-appt-last-review.page.html',
})
export class CreateApptLastReviewPage extends CreationPage {
  private readonly saver = inject(ApptSaver);
  protected override readonly step = 'create_appt_last_review';
  protected readonly isWrittenTo = isWrittenTo;

  protected override load(): void {
    this.flow.arrive();
  }

  protected create_appt_options(): void {
    this.saver.add({ flow: this.flow });
  }
}
