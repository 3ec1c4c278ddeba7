/*
 * Shows drop-off location, date and time as rows of a form. A tap on the date row opens the day
 * picker within the draft's limits; the picked day goes to Slots, whose choices fill the select
 * bound to the draft's appt_time. The time row appears once there is a day, and shows a spinner, a
 * retry or the select, depending on how the loading of the times stands.
 */
import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../../core/common/common';
import { PickDay } from '../../../core/modals/pick-day';
import { LoadFailed } from '../../../core/page/load-failed';
import { parseDay } from '../../../core/text/days';
import { parts } from '../../../core/ui/parts';
import { DropOffField } from '../../../core/vehicle/drop-off-field';
import { Slots } from '../slots';

/** When the customer comes, and to which drop-off location. Rows that stand in it come after the time. */
@Component({
  selector: 'slot-fields',
  imports: [parts, DatePipe, DropOffField, FormsModule, LoadFailed],
  template: `
    <drop-off-field [value]="draft.drop_off_location_id" (chosen)="slots.chooseDropOff($event)" />
    @if (heading()) {
      <ion-item-divider><ion-label>{{ heading() }}</ion-label></ion-item-divider>
    }
    @if (slots.days.loading && !draft.min_date) {
      <ion-spinner aria-label="Loading" />
    } @else if (slots.days.failed && !draft.min_date) {
      <load-failed (again)="slots.loadDays()" />
    } @else {
      <ion-list inset>
        <ion-item button [detail]="true" (click)="openDatePicker()">
          <ion-label>Date</ion-label>
          <b slot="end">{{ slots.day ? (slots.day | date: 'MM/dd/yyyy') : 'Select' }}</b>
        </ion-item>
        @if (slots.day) {
          <!-- Each state has a row of its own: the kit leaves one disabled after a choice that was. -->
          @if (slots.times.loading) {
            <ion-item><ion-label>Time</ion-label><ion-spinner slot="end" aria-label="Loading the times" /></ion-item>
          } @else if (slots.times.failed) {
            <ion-item>
              <ion-label>Time</ion-label>
              <ion-button slot="end" fill="outline" (click)="slots.loadTimes()">Try again</ion-button>
            </ion-item>
          } @else {
            @let times = slots.choices;
            <ion-item>
              <ion-select
                label="Time"
                [placeholder]="times.length ? '..select appt time' : 'No free times'"
                [disabled]="!times.length"
                [interfaceOptions]="{ header: 'Select Time' }"
                [(ngModel)]="draft.appt_time"
              >
                @for (slot of times; track slot.time) {
                  <ion-select-option [value]="slot.time">{{ slot.time_display }}</ion-select-option>
                }
              </ion-select>
            </ion-item>
          }
        }
        <ng-content />
      </ion-list>
      @if (slots.missed; as time) {
        <p class="hint" role="status">{{ time }} is not free on this day.</p>
      }
    }
  `,
})
export class SlotFields {
  /**
   * Without a text, the divider between the drop-off field and the rows is left out.
   */
  readonly heading = input('');
  private readonly picker = inject(PickDay);
  /**
   * The reference is taken once, so the draft has to be changed in place: another object put into
   * Common would not be seen here.
   */
  protected readonly draft = inject(Common).ApptScheduleData;
  protected readonly slots = inject(Slots);

  protected async openDatePicker(): Promise<void> {
    // Read before the wait, as the draft can be filled anew while the picker is open. Afterwards
    // entry tells whether that happened; comparing the objects would not, since it is the same
    // one.
    const { entry, min_date, max_date, disabledDates } = this.draft;
    // With no day chosen yet, the picker starts at the earliest one. A text that parseDay turns
    // into null drops out of the disabled days, because flatMap flattens the empty array to
    // nothing: three texts with one such give two dates.
    const day = await this.picker.pickDay({
      selected: this.slots.day ?? parseDay(min_date),
      from: parseDay(min_date),
      to: parseDay(max_date),
      disabled: disabledDates.flatMap((text) => parseDay(text) ?? []),
    });
    // No day means that nothing was picked, and the draft stays as it was. A day picked under
    // another entry is dropped, or it would land on a draft it was not meant for.
    if (day && entry === this.draft.entry) {
      this.slots.chooseDay(day);
    }
  }
}
