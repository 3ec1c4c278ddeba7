/*
 * Lets a day be chosen in a month calendar and a time from the buttons below it. Slots supplies
 * the bookable days and the times, and is told of a tapped day or drop-off location; a tapped time
 * is written straight to the draft. A spinner or a retry replaces the calendar just while the
 * draft has no min_date, so a later reload of the days leaves it standing. The times have loading
 * and failed states of their own.
 */
import { Component, inject, viewChild, type DoCheck } from '@angular/core';
import { provideNativeDateAdapter } from '@angular/material/core';
import { MatCalendar } from '@angular/material/datepicker';
import { Common } from '../../../core/common/common';
import { LoadFailed } from '../../../core/page/load-failed';
import { parseDay } from '../../../core/text/days';
import { parts } from '../../../core/ui/parts';
import { DropOffField } from '../../../core/vehicle/drop-off-field';
import { Slots } from '../slots';

/** When the customer comes: a month to tap a day in, and the free times of that day. */
@Component({
  selector: 'slot-calendar',
  imports: [parts, DropOffField, LoadFailed, MatCalendar],
  providers: [provideNativeDateAdapter()],
  styleUrl: '../../../core/ui/calendar.scss',
  styles: `ion-card { padding: 0 4px 8px; }`,
  template: `
    <drop-off-field [value]="draft.drop_off_location_id" (chosen)="slots.chooseDropOff($event)" />
    @if (slots.days.loading && !draft.min_date) {
      <ion-spinner aria-label="Loading" />
    } @else if (slots.days.failed && !draft.min_date) {
      <load-failed (again)="slots.enter({ chooses: true })" />
    } @else {
      <ion-card>
        <mat-calendar
          [startAt]="dayOf(draft.appt_date)"
          [minDate]="dayOf(draft.min_date)"
          [maxDate]="dayOf(draft.max_date)"
          [dateFilter]="slots.canBook"
          [selected]="dayOf(draft.appt_date)"
          (selectedChange)="choose($event)"
        />
      </ion-card>
      @if (slots.times.loading) {
        <ion-spinner aria-label="Loading the times" />
      } @else if (slots.times.failed) {
        <load-failed (again)="slots.loadTimes()" />
      } @else {
        @if (common.appt_time_data?.length === 0) {
          <p class="hint" role="status">No free times</p>
        } @else if (slots.missed; as time) {
          <p class="hint" role="status">{{ time }} is not free on this day.</p>
        }
        <div class="chips">
          @for (slot of slots.choices; track slot.time) {
            @let chosen = slot.time === draft.appt_time;
            <button type="button" [attr.aria-pressed]="chosen" (click)="draft.appt_time = slot.time">
              @if (chosen) {
                <i class="fas fa-check" aria-hidden="true"></i>
              }
              {{ slot.time_display }}
            </button>
          }
        </div>
      }
    }
  `,
})
export class SlotCalendar implements DoCheck {
  protected readonly common = inject(Common);
  protected readonly draft = this.common.ApptScheduleData;
  protected readonly slots = inject(Slots);
  /**
   * Keeps one Date for each text, so that the inputs bound through dayOf hold the same object from
   * check to check. A fresh Date would count as a changed input every time.
   */
  private readonly days = new Map<string, Date | null>();
  /**
   * Undefined while a spinner or a retry stands in the calendar's place.
   */
  private readonly calendar = viewChild(MatCalendar<Date>);
  /**
   * The appt_date that the calendar was last moved to. Without it, each check would pull the user
   * back from a month they had paged to.
   */
  private shownFor = '';

  /** A day that is not chosen here, as the first free one, may lie in another month. */
  ngDoCheck(): void {
    const calendar = this.calendar();
    const { appt_date } = this.draft;
    const day = this.dayOf(appt_date);
    // shownFor is set just when there is a calendar, so a date that arrives earlier still moves
    // the calendar once it appears.
    if (calendar && appt_date !== this.shownFor) {
      this.shownFor = appt_date;
      // A date that gives no day leaves the month as it is.
      calendar.activeDate = day ?? calendar.activeDate;
    }
  }

  /** The calendar takes another object for another day. */
  protected dayOf(text = ''): Date | null {
    // Asks has and not the value, because null is a kept result too: a text without a day is
    // parsed once.
    if (!this.days.has(text)) {
      this.days.set(text, parseDay(text));
    }
    return this.days.get(text)!;
  }

  protected choose(day: Date | null): void {
    if (day) {
      this.slots.chooseDay(day);
    }
  }
}
