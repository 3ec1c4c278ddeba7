/*
 * Requests the engagement figures for one engagement type and one period, and keeps what the view
 * shows in step with that request. Choices gather in type, report_type and dates;
 * get_engagement_tracking_report copies them into asked, and the record builds its request from
 * that copy. On load the user's default type and most recent day start a daily report, if both
 * exist. Later choices of type or interval, and reloads, end in the same private method.
 */
import { Component, inject } from '@angular/core';
import { isOn, type Flag } from '../../core/api/records';
import { PickDay, type PickOptions } from '../../core/modals/pick-day';
import { PageFrame } from '../../core/page/page-frame';
import { RecordState } from '../../core/page/record-state';
import { SignedInPage } from '../../core/page/signed-in-page';
import { formatDay, parseDay } from '../../core/text/days';
import { parts } from '../../core/ui/parts';
import { Exit } from '../exit';
import { PieChart } from './pie-chart';
import { intervals, noDates, periodLabel, type Interval, type ReportPeriod } from './report-period';

/**
 * Counts may arrive as numbers or as text, so convert them before calculating: "9" + 1 would give
 * "91".
 */
interface EngagementReport {
  engagement_type_text: string;
  total_found_roheader_count: number | string;
  previous_count: number | string;
  new_count: number | string;
  none_count: number | string;
  total_goal_count: number | string;
  final_goal_result: number | string;
  is_achieved_goal: Flag;
  perc_member_enroll: number | string;
  last_report_date_display: string;
}

/** How many of a period's customers the shop has engaged: the start page of every user. */
@Component({
  selector: 'app-dashboard',
  imports: [parts, PageFrame, PieChart, RecordState],
  templateUrl: './dashboard.page.html',
  styleUrl: './dashboard.page.scss',
})
export class DashboardPage extends SignedInPage {
  private readonly exit = inject(Exit);
  private readonly picker = inject(PickDay);

  protected override readonly tab = 'dashboard';
  protected readonly intervals = intervals;
  protected readonly isOn = isOn;
  /**
   * Templates can't reach globals, so the conversion is offered as a member.
   */
  protected readonly Number = Number;

  protected type = '';
  protected report_type: Interval | '' = '';
  /**
   * Keeps the dates of the four intervals side by side, so picking a week leaves the chosen month
   * untouched.
   */
  private readonly dates = noDates();
  /** The day last picked for each interval; the picker opens on it again. */
  private readonly inputDates: { [interval in Interval]?: Date } = {};

  protected is_filter_option_btn_open = false;
  /**
   * Works for one call: interval_chosen clears it and returns without opening the picker.
   */
  protected interval_cancelled = false;
  /** What the latest report was asked for; null when there is none to begin with. */
  protected asked?: ReportPeriod | null;
  private need_fresh_report: 'yes' | 'no' = 'no';
  protected readonly report = this.record<EngagementReport>({
    endpoint: 'get_engagement_tracking_report',
    // A function, so it reads the choices at the time of the call; while asked is null or
    // undefined, spreading it adds nothing.
    ids: () => ({ type: this.type, ...this.asked, need_fresh_report: this.need_fresh_report }),
    // The server may succeed and still have no figures.
    taken: ({ total_goal_count }) => {
      // A missing total marks a reply without figures. A total of 0 is a real figure and stays.
      if (total_goal_count === undefined) {
        this.report.value = null;
      }
    },
  });

  protected override load(): void {
    const user = this.common.user_data;
    // An empty default counts as none, and the type chosen before is kept.
    this.type = user?.default_engagement_report_type || this.type;
    const day = parseDay(user?.most_recent_roheader_date);
    if (this.type && day) {
      this.inputDates.daily = day;
      this.report_type = 'daily';
      this.dates.daily_filter_date = formatDay(day);
      this.get_engagement_tracking_report();
    } else {
      // Turns undefined into null but leaves an earlier request alone, so a report already asked
      // for isn't forgotten.
      this.asked ??= null;
    }
  }

  /** Empty while another interval is chosen than that of the report on screen. */
  protected get period_label(): string {
    return this.asked?.report_type === this.report_type ? periodLabel(this.asked) : '';
  }

  protected get result_goal_line(): string {
    // The name follows the interval that was asked for, not the one being chosen: with asked on
    // weekly and a total of 40 this gives "Weekly goal: 40".
    const interval = intervals.find(({ value }) => value === this.asked?.report_type);
    return `${interval?.name} goal: ${this.report.value?.total_goal_count}`;
  }

  protected choose_type(type: string): void {
    this.type = type;
    // Before a first request there is no period to repeat, so the type is just remembered for the
    // next one.
    if (this.asked) {
      this.is_filter_option_btn_open = false;
      this.reload('no');
    }
  }

  /** Also runs when the interval stays the same, as another of its periods may be wanted. */
  protected async interval_chosen(): Promise<void> {
    const interval = this.report_type;
    if (this.interval_cancelled || !interval) {
      this.interval_cancelled = false;
      return;
    }
    const yesterday = this.common.yesterday_timezone_date;
    const last = this.inputDates[interval];
    // Without an earlier pick, daily and monthly open on yesterday, while weekly and yearly open
    // with nothing selected.
    const day = await this.pick(interval, {
      selected: last ?? (interval === 'daily' || interval === 'monthly' ? yesterday : null),
      to: yesterday,
    });
    // Null means nothing was picked: the report on screen stays, and period_label is empty if the
    // interval differs from the one asked for.
    if (day) {
      this.inputDates[interval] = day;
      this.is_filter_option_btn_open = false;
      this.get_engagement_tracking_report();
    }
  }

  /** Asks anew for the report on screen; an interval chosen since without a period doesn't count. */
  protected reload(need_fresh_report: 'yes' | 'no'): void {
    // Must come before the request, which reads report_type; otherwise an interval without a
    // picked period would be sent.
    this.report_type = this.asked?.report_type ?? this.report_type;
    this.get_engagement_tracking_report(need_fresh_report);
  }

  protected override back(): void {
    void this.exit.presentConfirm();
  }

  private async pick(interval: Interval, options: PickOptions): Promise<Date | null> {
    if (interval === 'daily') {
      const day = await this.picker.pickDay(options);
      this.dates.daily_filter_date = day ? formatDay(day) : this.dates.daily_filter_date;
      return day;
    }
    // The mode is also the middle of the field names below: weekly gives "week", and so
    // selected_date_week_start_date.
    const mode = ({ weekly: 'week', monthly: 'month', yearly: 'year' } as const)[interval];
    const period = await this.picker.pickPeriod(mode, options);
    if (!period) {
      return null;
    }
    this.dates[`selected_date_${mode}_start_date`] = formatDay(period.start);
    this.dates[`selected_date_${mode}_end_date`] = formatDay(period.end);
    return period.day;
  }

  private get_engagement_tracking_report(need_fresh_report: 'yes' | 'no' = 'no'): void {
    const { type, report_type } = this;
    if (type && report_type) {
      // A copy, so that later picks, which write into dates, don't change the label of the report
      // on screen. It has to be set before enter, as does need_fresh_report.
      this.asked = { report_type, ...this.dates };
      this.need_fresh_report = need_fresh_report;
      void this.report.enter();
    }
  }
}
