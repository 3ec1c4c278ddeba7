/*
 * Shows the step that the flow is on within the frame of entry-steps, and on the review brings
 * contact, texts, tags, place, day and time together. Date, time and tags are changed by going
 * back through the flow's edit, while texts and drop-off location are changed in place. A step
 * without a case here shows just the projected content and what entry-steps itself gives.
 */
import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { Common } from '../../../core/common/common';
import { parseDay } from '../../../core/text/days';
import { parts } from '../../../core/ui/parts';
import { DropOffField } from '../../../core/vehicle/drop-off-field';
import { ContactMethodChoice } from '../../../core/wizard/contact-method';
import { isWrittenTo } from '../appt-flow';
import { Slots } from '../slots';
import { ReviewRows } from '../steps/review-rows';
import { SlotCalendar } from '../steps/slot-calendar';
import { TagSummary } from '../steps/tag-summary';
import { services, symptoms } from '../tag-kinds';
import { EntrySteps } from './entry-steps';
import type { TekmetricFlow } from './tekmetric-flow';
import { TekmetricTexts } from './tekmetric-texts';

/** The steps of an appointment that stands in Tekmetric. The first one stands in it. */
@Component({
  selector: 'tekmetric-steps',
  imports: [parts, ContactMethodChoice, DatePipe, DropOffField, EntrySteps, ReviewRows, SlotCalendar, TagSummary, TekmetricTexts],
  styles: `:host { display: contents; }`,
  template: `
    @let on = flow();
    <entry-steps [flow]="on">
      <ng-content />
      @switch (on.page_step()) {
        @case ('create_appt_commu_preference') {
          <contact-method strict [customer]="on.customer" />
        }
        @case ('create_appt_datetime') {
          <slot-calendar />
        }
        @case ('appt_title_description_step') {
          <tekmetric-texts [fixed]="on.placeIsFixed" />
        }
        @case ('create_appt_last_review') {
          <p class="strip">REVIEW FOR ACCURACY BEFORE {{ on.isNew ? 'ADDING' : 'EDITING' }}</p>
          <ion-list inset>
            <review-rows [flow]="on" [contacts]="isWrittenTo(draft) ? 'Select Communication Preferences' : ''" />
          </ion-list>
          <tekmetric-texts [fixed]="on.placeIsFixed" />
          @if (on.isNew) {
            <tag-summary [kind]="symptoms" (edited)="on.edit('create_appt_symptoms')" />
            <tag-summary [kind]="services" (edited)="on.edit('create_appt_services')" />
          }
          <drop-off-field [value]="draft.drop_off_location_id" (chosen)="slots.chooseDropOff($event)" />
          <ion-list inset>
            <ion-item button [detail]="true" (click)="on.edit('create_appt_datetime')">
              <ion-label>Date</ion-label>
              <b slot="end">{{ (parseDay(draft.appt_date) | date: 'MM/dd/yyyy') ?? 'Select' }}</b>
            </ion-item>
            <ion-item button [detail]="true" (click)="on.edit('create_appt_datetime')">
              <ion-label>Time</ion-label>
              <b slot="end">{{ draft.appt_time || 'Select' }}</b>
            </ion-item>
          </ion-list>
        }
      }
    </entry-steps>
  `,
})
export class TekmetricSteps {
  /**
   * Its isNew words the strip and decides whether the review lists symptoms and services.
   */
  readonly flow = input.required<TekmetricFlow>();
  /**
   * Taken once, so the draft has to be changed in place, as ReviewJump does with Object.assign.
   * Were it replaced, this view would go on showing the old one.
   */
  protected readonly draft = inject(Common).ApptScheduleData;
  protected readonly isWrittenTo = isWrittenTo;
  /**
   * Gives null for what is no day; the date pipe passes null on, and the row shows 'Select'.
   */
  protected readonly parseDay = parseDay;
  protected readonly services = services;
  /**
   * A new drop-off location keeps the day but loads days and times anew, so the time row can fall
   * back to 'Select' until the free times are there.
   */
  protected readonly slots = inject(Slots);
  protected readonly symptoms = symptoms;
}
