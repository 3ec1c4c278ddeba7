/*
 * Reviews an imported appointment and sends only its ids and contact fields when saved. The date
 * and the services are read from the record in flow.appointment, while the time and the customer
 * come from the draft. A save in the wizard frame runs edit_appt_options, which leaves the sending
 * to the inherited offer().
 */
import { Component, inject } from '@angular/core';
import { IonChip } from '@ionic/angular/ion-chip';
import { LoadFailed } from '../../core/page/load-failed';
import { parts } from '../../core/ui/parts';
import { WizardStep } from '../../core/wizard/wizard-step';
import { recordIds } from '../appt-action';
import { contactFields } from '../draft/draft-request';
import { ImportedEdit, type EditFlow } from '../draft/edit/edit-flow';
import { EditReviewPage } from '../draft/edit/review-page';
import { MyLocationField } from '../draft/steps/my-location-field';
import { ReviewRows } from '../draft/steps/review-rows';

/** An imported appointment: whom it reaches can be changed here, the rest only there. */
@Component({
  selector: 'app-edit-tolvane-schedule-review',
  imports: [parts, WizardStep, IonChip, LoadFailed, MyLocationField, ReviewRows],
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
        <ion-list inset>
          <review-rows [flow]="flow" [contacts]="draft.cust_subs_data ? 'Select Contact Information' : ''" />
        </ion-list>
        <ion-item-divider><ion-label>Appointment Confirmation</ion-label></ion-item-divider>
        <ion-list inset>
          <ion-item><ion-label>Date</ion-label><b slot="end">{{ flow.appointment?.appt_date_display || 'No Data' }}</b></ion-item>
          <ion-item><ion-label>Time</ion-label><b slot="end">{{ draft.appt_time || 'No Data' }}</b></ion-item>
          <my-location-field />
        </ion-list>
        @if (services.length) {
          <ion-item-divider><ion-label>Services</ion-label></ion-item-divider>
          <ion-list inset>
            <ion-item>
              <ion-label>
                @for (service of services; track $index) {
                  <ion-chip>{{ service }}</ion-chip>
                }
              </ion-label>
            </ion-item>
          </ion-list>
        }
      }
    </wizard-step>
  `,
})
export class EditTolvaneScheduleReviewPage extends EditReviewPage {
  protected override readonly flow: EditFlow = inject(ImportedEdit);

  protected get services(): string[] {
    // Splitting an empty text gives one empty entry, so blank ones are dropped: "Oil,, Tires"
    // gives "Oil" and " Tires", as trim() only tests and does not change what is kept. A missing
    // record or field ends as an empty list, and the template then leaves out the whole section.
    return (this.flow.appointment?.appt_service ?? '').split(',').filter((service) => service.trim());
  }

  protected edit_appt_options(): void {
    this.offer({
      endpoint: 'edit_tolvane_schedule_details',
      // Takes contactFields where the page for appointments made here takes apptFields, as the
      // rest of an imported appointment is not changed from this page. The draft is read when the
      // function is called.
      data: () => ({ ...recordIds(this.draft), ...contactFields(this.draft) }),
    });
  }
}
