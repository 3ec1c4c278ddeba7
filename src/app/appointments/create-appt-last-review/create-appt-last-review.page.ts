/*
 * Shows the draft as a whole and, on "Add", has ApptSaver put it on the schedule. The page keeps
 * no data of its own: the review and the saver both get the same flow, so what is added is what
 * was shown.
 */
import { Component, inject } from '@angular/core';
import { WizardStep } from '../../core/wizard/wizard-step';
import { ApptSaver } from '../draft/appt-saver';
import { CreationPage } from '../draft/create/creation-page';
import { ApptReview } from '../draft/steps/appt-review';

/** The whole of a new appointment, before it is added to the schedule. */
@Component({
  selector: 'app-create-appt-last-review',
  imports: [ApptReview, WizardStep],
  template: `
    <wizard-step heading="Review" [flow]="flow" [step]="step" save="Add" icon="fas fa-plus" (saved)="create_appt_options()">
      <p class="strip">REVIEW FOR ACCURACY BEFORE ADDING</p>
      <appt-review [flow]="flow" />
    </wizard-step>
  `,
})
export class CreateApptLastReviewPage extends CreationPage {
  private readonly saver = inject(ApptSaver);
  protected override readonly step = 'create_appt_last_review';

  /**
   * Tells the flow that the review has been reached, each time the page loads.
   */
  protected override load(): void {
    this.flow.arrive();
  }

  protected create_appt_options(): void {
    this.saver.add({ flow: this.flow });
  }
}
