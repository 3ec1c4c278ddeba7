import { Component, inject, input } from '@angular/core';
import { Common } from '../../../core/common/common';
import { parts } from '../../../core/ui/parts';
import type { ApptFlow } from '../appt-flow';

/** Whom an appointment is for and which vehicle it is about, as rows of a review that lead to their steps. */
@Component({
  selector: 'review-rows',
  imports: [parts],
  template: `
    <ion-item button [detail]="true" (click)="flow().edit('create_appt_basic_detail')">
      <ion-label>
        <p>Customer</p>
        <h2>{{ draft.b_name || (draft.cust_subs_data && draft.cust_subs_data.cust_name) || 'No Data' }}</h2>
      </ion-label>
    </ion-item>
    <ion-item button [detail]="true" (click)="flow().edit('create_appt_vehicle_options')">
      <ion-label>
        <p>Vehicle</p>
        <h2>{{ draft.ymm || 'No Vehicle Data' }}</h2>
      </ion-label>
    </ion-item>
    @if (contacts()) {
      <ion-item button [detail]="true" (click)="flow().edit('create_appt_commu_preference')">
        <ion-label>{{ contacts() }}</ion-label>
      </ion-item>
    }
  `,
})
export class ReviewRows {
  readonly flow = input.required<ApptFlow>();
  /** Names the row that leads to the customer's addresses and numbers; without a name there is none. */
  readonly contacts = input('');
  protected readonly draft = inject(Common).ApptScheduleData;
}
