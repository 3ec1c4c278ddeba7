/*
 * Shows a calendar in one of four modes and closes with the chosen day as text, plus the first and
 * last day of a longer period. Day and week wait for a closing call that reads the stored day and
 * week; a picked month or year closes the modal at once. The chosen day is the state that the
 * closing paths share, so it has to be set before the text is made from it.
 */
import { ChangeDetectorRef, Component, computed, inject, input, viewChild, type OnInit } from '@angular/core';
import { provideNativeDateAdapter } from '@angular/material/core';
import { DateRange, MatCalendar, type MatCalendarView } from '@angular/material/datepicker';
import type { ViewDidEnter } from '@ionic/angular';
import { Modal, sheet } from '../modal';
import { writtenDay } from '../../text/days';
import { parts } from '../../ui/parts';

export type PeriodMode = 'day' | 'week' | 'month' | 'year';

export interface PickerLimits {
  fromDate?: Date | '';
  toDate?: Date | '';
  disabledDates?: Date[];
}

/** The day as "MM-DD-YYYY"; the other modes add the period's first and last day. */
export type PickerResult = { date: string } & {
  /**
   * In month mode, for example, the keys are selected_date_month_start_date and
   * selected_date_month_end_date. PickDay builds the same names from its mode, so both must change
   * together.
   */
  [end in `selected_date_${'week' | 'month' | 'year'}_${'start' | 'end'}_date`]?: Date;
};

/** Picks a day, a week, a month or a year. */
@Component({
  selector: 'app-week-month-picker',
  imports: [parts, MatCalendar],
  providers: [provideNativeDateAdapter()],
  templateUrl: './week-month-picker.html',
  styleUrls: ['../../ui/calendar.scss', './week-month-picker.scss'],
})
export default class WeekMonthPicker extends Modal<PickerResult> implements OnInit, ViewDidEnter {
  static override readonly look = { ...sheet, name: 'Calendar' };

  readonly type = input<PeriodMode>('day');
  readonly selectedDate = input<Date | null>(null);
  readonly objConfig = input<PickerLimits>({});

  private readonly changes = inject(ChangeDetectorRef);
  private readonly calendar = viewChild(MatCalendar<Date>);

  protected input_date: Date | null = null;
  protected week: DateRange<Date> | null = null;
  /**
   * An empty string or a missing limit becomes null.
   */
  protected readonly maxDate = computed(() => this.objConfig().toDate || null);

  ngOnInit(): void {
    this.input_date = this.selectedDate();
    // Works out the week of the day given at first, so that it can be confirmed without a click.
    if (this.type() === 'week' && this.input_date) {
      this.selectWeek(this.input_date);
    }
  }

  ionViewDidEnter(): void {
    this.calendar()?.focusActiveCell();
  }

  /**
   * True means the day can be picked. Without a list of disabled days, each day passes.
   */
  readonly check_dateFilter = (day: Date): boolean => !this.objConfig().disabledDates?.some((disabled) => isSameDay(day, disabled));

  /** Offers one day for each week that a month shows: its Sunday, or the first of the month. */
  readonly check_week_dateFilter = (day: Date): boolean => {
    const last = this.maxDate();
    const begins = day.getDay() === 0 || day.getDate() === 1;
    return !last || (begins && day <= last);
  };

  protected onDateSelected(day: Date | null): void {
    if (day) {
      this.selectWeek(day);
    }
  }

  selectWeek(day: Date): void {
    // May be zero or negative, which Date carries over into the month before: Saturday 1 January
    // 2022 gives 1 - 6 = -5, and that is 26 December 2021.
    const sunday = day.getDate() - day.getDay();
    const dayOfWeek = (after: number) => new Date(day.getFullYear(), day.getMonth(), sunday + after);
    // Keeps the day itself, not its Sunday: the date that is answered is the one that was clicked.
    this.input_date = day;
    this.week = new DateRange(dayOfWeek(0), dayOfWeek(6));
  }

  protected onmonthSelected(day: Date): void {
    if (this.type() === 'month') {
      // Day 0 of the next month is the last day of this one: for February 2024 that is the 29th.
      // December works as well, as month 12 runs over into the next year.
      this.closeWithPeriod('month', day, new Date(day.getFullYear(), day.getMonth() + 1, 0));
    }
  }

  protected onyearSelected(day: Date): void {
    if (this.type() === 'year') {
      this.closeWithPeriod('year', day, new Date(day.getFullYear(), 11, 31));
    }
  }

  close_with_result(): void {
    this.closeModal({ date: this.dateText() });
  }

  close_with_week_result(): void {
    // DateRange holds null for an open end, while the result leaves such a day undefined.
    this.closeModal({
      date: this.dateText(),
      selected_date_week_start_date: this.week?.start ?? undefined,
      selected_date_week_end_date: this.week?.end ?? undefined,
    });
  }

  protected closeModal(result?: PickerResult): void {
    void this.close(result);
  }

  /** Whoever picks a month or a year has no use for a month's days. */
  protected leaveDays(view: MatCalendarView): void {
    if (view === 'month') {
      this.calendar()!.currentView = 'multi-year';
    }
  }

  private closeWithPeriod(mode: 'month' | 'year', start: Date, end: Date): void {
    // Must come before closeModal, as dateText reads it.
    this.input_date = start;
    // The calendar would go on to the picked period while the modal closes.
    this.changes.detach();
    this.closeModal({
      date: this.dateText(),
      [`selected_date_${mode}_start_date`]: start,
      [`selected_date_${mode}_end_date`]: end,
    });
  }

  private dateText(): string {
    return this.input_date ? writtenDay(this.input_date) : 'Invalid date';
  }
}

/**
 * Compares the local calendar day and ignores the time.
 */
const isSameDay = (a: Date, b: Date) => a.toDateString() === b.toDateString();
