/*
 * Shows a spinner while the appointment is covered, a retry when it failed to load, and otherwise
 * the review of the draft. A save in the wizard frame runs edit_appt_options, which gives the
 * endpoint and the fields to the inherited offer().
 */
import { Component } from '@angular/core';
import { LoadFailed } from '../../core/page/load-failed';
import { parts } from '../../core/ui/parts';
import { WizardStep } from '../../core/wizard/wizard-step';
import { recordIds } from '../appt-action';
import { apptFields } from '../draft/draft-request';
import { EditReviewPage } from '../draft/edit/review-page';
import { ApptReview } from '../draft/steps/appt-review';

/** The whole of an appointment that was made here, to change it, bring it back or finish it. */
@Component({
  selector: 'app-edit-manual-schedule-review',
  imports: [parts, ApptReview, WizardStep, LoadFailed],
  template: `
    <wizard-step
      icon="far fa-check-square"
      [flow]="flow"
      [step]="step"
      [save]="saveText"
      [over]="drafts.onFile"
      (saved)="edit_appt_options()"
    >
      @if (appointment.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (appointment.failed) {
        <load-failed (again)="appointment.reload()" />
      } @else {
        <appt-review edited [flow]="flow" />
      }
    </wizard-step>
  `,
})
export class EditManualScheduleReviewPage extends EditReviewPage {
  protected edit_appt_options(): void {
    this.offer({
      endpoint: 'edit_manual_schedule_details',
      // A function, so the draft is read when this is called and not when the options are built.
      // The appointment fields are spread last and win over a record id of the same name.
      data: () => ({ ...recordIds(this.draft), ...apptFields(this.draft) }),
      refused: this.saver.askTimes,
    });
  }
}
