/*
 * Checks which report the dashboard asks for, how it names the period and which reply it keeps.
 * The page is built without its template, in an injection context, and driven through the members
 * that the template would use. Requests and date pickers are mocks, so a test sets what they
 * return, acts, lets pending promises finish and then looks at the last request or at the page's
 * labels.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Api } from '../../core/api/api';
import type { UserData } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { PickDay } from '../../core/modals/pick-day';
import { DashboardPage } from './dashboard.page';
import type { Interval } from './report-period';

/** The template's view of the page. */
interface View {
  report_type: Interval;
  report: { value: object | null };
  period_label: string;
  result_goal_line: string;
  load(): void;
  choose_type(type: string): void;
  interval_chosen(): Promise<void>;
  reload(need_fresh_report: 'yes' | 'no'): void;
}

describe('DashboardPage', () => {
  const request = vi.fn();
  const picker = { pickDay: vi.fn(), pickPeriod: vi.fn() };
  // A timer fires only after the promise callbacks already queued, and those they queue in turn,
  // have run; mocked replies have reached the page by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  // The data of the latest request, its second argument; it throws if there was none.
  const sent = () => request.mock.lastCall![1];

  const open = async (user: Partial<UserData>) => {
    // The user has to be in place before the page is constructed and loaded. Values passed in
    // override the location given here.
    TestBed.inject(Common).user_data = { location_id: '7', ...user } as UserData;
    const page = TestBed.runInInjectionContext(() => new DashboardPage()) as unknown as View;
    page.load();
    await settled();
    return page;
  };

  // Sets the interval first, as the select box would, since interval_chosen takes no argument and
  // has to find it on the page.
  const choose = (page: View, interval: Interval) => {
    page.report_type = interval;
    return page.interval_chosen();
  };

  beforeEach(() => {
    // Also drops replies queued with a Once that a test didn't use up, and the default reply,
    // which is therefore set again below.
    vi.resetAllMocks();
    request.mockResolvedValue({ status: 'success', total_goal_count: 12 });
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        { provide: ActivatedRoute, useValue: {} },
        { provide: Api, useValue: { request } },
        { provide: PickDay, useValue: picker },
      ],
    });
  });

  const user = { default_engagement_report_type: 'members', most_recent_roheader_date: '2023-03-10' };

  it('opens with the report of the last day that had repair orders', async () => {
    const page = await open(user);
    expect(sent()).toMatchObject({ type: 'members', report_type: 'daily', daily_filter_date: '2023-03-10', need_fresh_report: 'no' });
    expect([page.period_label, page.result_goal_line]).toEqual(['For the day of 03/10/2023', 'Daily goal: 12']);
  });

  // Each case blanks one of the two values, the report type or the last day. Without either,
  // neither opening nor choosing a type may send a request.
  it.each([{ ...user, default_engagement_report_type: '' }, { ...user, most_recent_roheader_date: '' }])(
    'waits for a choice with %o',
    async (incomplete) => {
      const page = await open(incomplete);
      page.choose_type('texts');
      expect(request).not.toHaveBeenCalled();
    },
  );

  // Months count from 0 in Date: new Date(2023, 2, 5) is 5 March, and new Date(2023, 1, 28) the
  // last day of February.
  it.each([
    ['weekly', new Date(2023, 2, 5), new Date(2023, 2, 11), 'For the week of 03/05/2023 to 03/11/2023'],
    ['monthly', new Date(2023, 1, 1), new Date(2023, 1, 28), 'For the month of 02/2023'],
    ['yearly', new Date(2023, 0, 1), new Date(2023, 11, 31), 'For the year of 2023'],
  ] as const)('names a %s period', async (interval, start, end, label) => {
    const page = await open(user);
    picker.pickPeriod.mockResolvedValue({ day: start, start, end });
    await choose(page, interval);
    expect(page.period_label).toBe(label);
  });

  it('never heads a report with another period, and reloads it for its own', async () => {
    const page = await open(user);
    const week = { day: new Date(2023, 2, 5), start: new Date(2023, 2, 5), end: new Date(2023, 2, 11) };
    picker.pickPeriod.mockResolvedValueOnce(week);
    await choose(page, 'weekly');
    picker.pickDay.mockResolvedValueOnce(new Date(2023, 2, 9));
    await choose(page, 'daily');
    // The user closes the picker without a choice. The interval now says weekly while the report
    // is still the daily one of 9 March, so the period label goes empty and the goal line keeps
    // "Daily goal".
    picker.pickPeriod.mockResolvedValueOnce(null);
    await choose(page, 'weekly');
    expect([page.period_label, page.result_goal_line]).toEqual(['', 'Daily goal: 12']);

    page.reload('yes');
    // Reloading repeats the request of the report on show, not of the abandoned weekly choice.
    expect(sent()).toMatchObject({ report_type: 'daily', daily_filter_date: '2023-03-09', need_fresh_report: 'yes' });
    // The picker was opened on the day of the week chosen earlier, though a daily report came in
    // between.
    expect(picker.pickPeriod.mock.lastCall![1].selected).toEqual(week.day);
  });

  // The first reply is null or lacks the goal count, and neither counts as a report. The next
  // request gets the default reply again, as only one was replaced.
  it.each([null, { status: 'success' }])('asks for another type also when %o brought no figures', async (reply) => {
    request.mockResolvedValueOnce(reply);
    const page = await open(user);
    expect(page.report.value).toBeNull();
    page.choose_type('texts');
    await settled();
    expect(sent()).toMatchObject({ type: 'texts', report_type: 'daily' });
    expect(page.report.value).toBeTruthy();
  });

  it('shows the latest report, whichever reply comes last', async () => {
    const page = await open(user);
    // Holds back the reply for texts, so that the request of load, sent later, is answered first.
    let answer!: (reply: object) => void;
    request.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    page.choose_type('texts');
    page.load();
    await settled();
    const latest = page.report.value;
    // The overtaken reply arrives with 99. toBe compares identity, so even an equal report put in
    // its place would fail.
    answer({ status: 'success', total_goal_count: 99 });
    await settled();
    expect(page.report.value).toBe(latest);
  });
});
