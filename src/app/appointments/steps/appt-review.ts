/*
 * Sums up the appointment being drafted on one page. The rows for customer, vehicle and contact
 * information, and the two tag summaries, send the user to the step in question through
 * `flow().edit`, while location and slot have fields of their own here. The parent hands in the
 * flow and says whether there are contacts to choose from; the rest is read from the shared draft.
 */
import { Component, inject, input } from '@angular/core';
import { Common } from '../../core/common/common';
import { parts } from '../../core/ui/parts';
import type { ApptFlow } from '../draft/appt-flow';
import { services, symptoms } from '../draft/tag-kinds';
import { MyLocationField } from './my-location-field';
import { SlotFields } from './slot-fields';
import { TagSummary } from './tag-summary';

/** The whole of an appointment: rows that lead to their steps, and what is changed in place. */
@Component({
  selector: 'appt-review',
  imports: [parts, MyLocationField, SlotFields, TagSummary],
  template: `
    <ion-list inset>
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
      @if (hasContacts()) {
        <ion-item button [detail]="true" (click)="flow().edit('create_appt_commu_preference')">
          <ion-label>Select Contact Information</ion-label>
        </ion-item>
      }
      <my-location-field />
    </ion-list>
    <tag-summary [kind]="symptoms" (edited)="flow().edit('create_appt_symptoms')" />
    <tag-summary [kind]="services" (edited)="flow().edit('create_appt_services')" />
    <slot-fields />
  `,
})
export class ApptReview {
  readonly flow = input.required<ApptFlow>();
  readonly hasContacts = input.required<boolean>();
  /**
   * Taken once, when the component is made. Changes within this object reach the rows, but another
   * object put in its place in `Common` would not.
   */
  protected readonly draft = inject(Common).ApptScheduleData;
  /**
   * A template reaches the members of its class but not the imports of the module, so both kinds
   * are held as fields.
   */
  protected readonly symptoms = symptoms;
  protected readonly services = services;
}
