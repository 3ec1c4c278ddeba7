import { Component, inject } from '@angular/core';
import { IonChip } from '@ionic/angular/ion-chip';
import { check_edit_tolvane_appt_last_review_page } from '../../core/drafts/draft-checks';
import { contactFields } from '../../core/drafts/draft-request';
import { LoadFailed } from '../../core/page/load-failed';
import { parts } from '../../core/ui/parts';
import { contactTests } from '../draft/review-tests';
import { SyncedEdit, type EditFlow } from '../edit/edit-flow';
import { EditReviewPage } from '../edit/review-page';
import { ApptStep } from '../steps/appt-step';
import { MyLocationField } from '../steps/my-location-field';

/** An appointment of the shop's own software: whom it reaches can be changed here, the rest only there. */
@Component({
  selector: 'app-edit-tolvane-schedule-review',
  imports: [parts, ApptStep, IonChip, LoadFailed, MyLocationField],
  template: `
    <appt-step
      title="Edit Appointment"
      icon="far fa-check-square"
      [flow]="flow"
      [step]="step"
      [save]="saveText"
      [offersNext]="!!saveText"
      [ready]="!missing(draft)"
      (saved)="edit_appt_options()"
    >
      @if (appointment.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (appointment.failed) {
        <load-failed (again)="appointment.load()" />
      } @else {
        <ion-list inset>
          <ion-item button [detail]="true" (click)="flow.edit('create_appt_basic_detail')">
            <ion-label>
              <p>Customer</p>
              <h2>{{ draft.b_name || (draft.cust_subs_data && draft.cust_subs_data.cust_name) || 'No Data' }}</h2>
            </ion-label>
          </ion-item>
          <ion-item button [detail]="true" (click)="flow.show('create_appt_vehicle_options')">
            <ion-label>
              <p>Vehicle</p>
              <h2>{{ draft.ymm || 'No Vehicle Data' }}</h2>
            </ion-label>
          </ion-item>
          @if (draft.cust_subs_data) {
            <ion-item button [detail]="true" (click)="flow.edit('create_appt_commu_preference')">
              <ion-label>Select Contact Information</ion-label>
            </ion-item>
          }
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
    </appt-step>
  `,
})
export class EditTolvaneScheduleReviewPage extends EditReviewPage {
  protected readonly missing = check_edit_tolvane_appt_last_review_page;
  protected override readonly flow: EditFlow = inject(SyncedEdit);

  protected get services(): string[] {
    return (this.flow.appointment?.appt_service ?? '').split(',').filter((service) => service.trim());
  }

  protected edit_appt_options(): void {
    this.offer({
      endpoint: 'edit_tolvane_schedule_details',
      tests: [
        {
          missing: ({ cust_subs_data, b_name }) => !cust_subs_data && !b_name,
          message: 'Please Enter Customer Details in Option B',
          step: 'create_appt_basic_detail',
        },
        ...contactTests,
        {
          missing: ({ my_location, contact_method }) => !my_location || !contact_method,
          message: 'Please Select My Location, Customer Contact Method.',
        },
      ],
      data: () => {
        const { manual_schedule_id, schedule_id } = this.common;
        return { manual_schedule_id, schedule_id, ...contactFields(this.draft) };
      },
      saved: ({ manual_schedule_id, schedule_id }) => void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }),
    });
  }
}
