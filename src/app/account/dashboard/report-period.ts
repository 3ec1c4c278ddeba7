/*
 * Defines the four report intervals, the date fields that belong to them, and the sentence that
 * names a chosen period. The Interval type is derived from the list, and ReportPeriod from the
 * blank set of dates, so a change to either carries over to the types.
 */
import { formatDate } from '@angular/common';
import { parseDay } from '../../core/text/days';

export const intervals = [
  { value: 'daily', name: 'Daily' },
  { value: 'weekly', name: 'Weekly' },
  { value: 'monthly', name: 'Monthly' },
  { value: 'yearly', name: 'Yearly' },
] as const;

/**
 * Needs the "as const" above; without it this would be plain string and the lookup by interval
 * would lose its checks.
 */
export type Interval = (typeof intervals)[number]['value'];

/** What was last picked for each interval, as "yyyy-MM-dd". */
export const noDates = () => ({
  daily_filter_date: '',
  selected_date_month_start_date: '',
  selected_date_month_end_date: '',
  selected_date_week_start_date: '',
  selected_date_week_end_date: '',
  selected_date_year_start_date: '',
  selected_date_year_end_date: '',
});

/** The choices that a report was made for. */
export interface ReportPeriod extends ReturnType<typeof noDates> {
  report_type: Interval;
}

/** Names the period; empty when none was picked for the interval. */
export function periodLabel(period: ReportPeriod): string {
  // Yields an empty string for text that parses to no day, which the conditions below pass on as
  // an empty label.
  const show = (text: string, form: string) => {
    const day = parseDay(text);
    return day ? formatDate(day, form, 'en-US') : '';
  };
  const day = show(period.daily_filter_date, 'MM/dd/yyyy');
  const sunday = show(period.selected_date_week_start_date, 'MM/dd/yyyy');
  const saturday = show(period.selected_date_week_end_date, 'MM/dd/yyyy');
  const month = show(period.selected_date_month_start_date, 'MM/yyyy');
  const year = show(period.selected_date_year_start_date, 'yyyy');
  // Builds the four labels and then takes the one for report_type. A week needs both its ends;
  // month and year are named by their start alone.
  return {
    daily: day && `For the day of ${day}`,
    weekly: sunday && saturday && `For the week of ${sunday} to ${saturday}`,
    monthly: month && `For the month of ${month}`,
    yearly: year && `For the year of ${year}`,
  }[period.report_type];
}
