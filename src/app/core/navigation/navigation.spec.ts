/*
 * Checks where `Navigation` really leads, by reading the calls that reach a mocked `navigateRoot`.
 * Overlays and the device are replaced too, while the router, the trail and the shared state are
 * real. Since no page is ever loaded, a test calls `arrive` when it needs the shared state as the
 * next page would find it. The draft guard refuses by default, so guarded ways are held until a
 * test calls `letGo`.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Common } from '../common/common';
import { Device } from '../device/device';
import { Overlays } from '../overlays/overlays';
import { barTabs, headerItems, type BarItem } from './bar-items';
import { Navigation } from './navigation';
import type { Query } from './query';
import { toldBy, type TargetName, type ValuesOf } from './targets';
import { Trail } from './trail';

const invalidCustomer = 'May be you have choosen invalid customer.';
const noCoupon = 'May be coupon removed or invalid coupon.';

type Navigated = ReturnType<Router['currentNavigation']>;

describe('Navigation', () => {
  const controller = { navigateRoot: vi.fn(async (_url: string, _options: { queryParams: Query; info?: unknown }) => true) };
  // `ask` answers false, as if the user chose to stay. `clearAllMocks` forgets the calls but keeps
  // this answer.
  const overlays = { ask: vi.fn(async () => false), show_toast_success_error_msg: vi.fn() };
  let common: Common;
  let nav: Navigation;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: controller },
        { provide: Overlays, useValue: overlays },
        { provide: Device, useValue: {} },
      ],
    });
    common = TestBed.inject(Common);
    nav = TestBed.inject(Navigation);
    // Only guarded ways ask this; a plain `go` opens its page regardless.
    nav.letsGo = () => false;
  });

  const opened = () =>
    controller.navigateRoot.mock.calls.map(([url, { queryParams }]) => {
      // The time differs on each run, so it is cut from the query and only its presence is
      // compared, as the third item.
      const { tstamp, ...query } = queryParams;
      return [url, query, !!tstamp];
    });
  /** The last page that was opened comes on screen. */
  const arrive = () => {
    // The mock starts no navigation, so the `info` handed to it is put where the router would show
    // it before the trail takes over. At least one page must have been opened.
    const [url, { queryParams, info }] = controller.navigateRoot.mock.calls.at(-1)!;
    vi.spyOn(TestBed.inject(Router), 'currentNavigation').mockReturnValue({ extras: { info } } as Navigated);
    TestBed.inject(Trail).takeOver(url.slice(1), queryParams);
  };
  const said = () => overlays.show_toast_success_error_msg.mock.calls.map(([{ message }]) => message);
  // Opens the draft guard only; `OpenWork` may still ask about other unsaved work.
  const letGo = () => (nav.letsGo = () => true);

  const nobody = { customer_id: '', subscriber_id: '' };
  const rosa = { customer_id: '', subscriber_id: '34' };

  // Each row has the target, its values, the address and query expected, and the error shown, if
  // any. A customer's id wins: 12 with subscriber "34" leaves `subscriber_id` empty. With neither
  // id most of these targets turn to the customers, some without a message, but the schedule list
  // opens all the same.
  it.each<[TargetName, ValuesOf<TargetName>, string, Query, string?]>([
    ['cust-subs-profile', { customer_id: 12, subscriber_id: '34' }, '/cust-subs-profile', { customer_id: '12', subscriber_id: '' }],
    ['cust-subs-profile', { customer_id: null, subscriber_id: '34' }, '/cust-subs-profile', rosa],
    ['customer-record', nobody, '/customers', {}, invalidCustomer],
    ['edit-subscriber-profile', nobody, '/customers', {}],
    ['cust-subs-schedule-list', { cal_type: 'history' }, '/cust-subs-schedule-list', { ...nobody, cal_type: 'history' }],
    ['view-vehicle-on-file-vehicle', { ...rosa, vehicle_filter: 'undefined' }, '/customers', {}],
    ['subscriber-vehicle-details', rosa, '/customers', {}, invalidCustomer],
    ['cust-subs-single-service-details', { ...rosa, vehicle_filter: 'v1' }, '/customers', {}, invalidCustomer],
    [
      'cust-subs-single-service-details',
      { ...rosa, vehicle_filter: 'v1', ronumber: '88' },
      '/cust-subs-single-service-details',
      { ...rosa, vehicle_filter: 'v1', ronumber: '88', manual_service_id: '' },
    ],
    ['cust-subs-coupon-detail', rosa, '/cust-subs-coupon-list', { ...rosa, coupon_list_mode: 'unused' }, noCoupon],
    ['cust-subs-print-coupon', nobody, '/customers', {}, invalidCustomer],
  ])('go(%s, %o) opens %s', async (name, values, url, query, message) => {
    await nav.go(name, values);
    // Exactly one page may open, also where `go` calls itself for another target.
    expect(opened()).toEqual([[url, query, true]]);
    expect(said()).toEqual(message ? [message] : []);
  });

  it('tells the next screen whom and what it opened, and the one before nothing', async () => {
    common.customer_id = '12';
    await nav.go('cust-subs-coupon-detail', { ...rosa, coupon_id: '7' });
    // The page still on screen reads the same shared state, so it must keep its customer until the
    // next one arrives.
    expect(common).toMatchObject({ customer_id: '12', coupon_id: '' });
    arrive();
    expect(common).toMatchObject({ ...rosa, coupon_id: '7' });
  });

  it('lets a page begin as usual where an address leaves a value empty', () => {
    // The empty `template_id` falls back to "all" just as the missing `trash_status` does to "0".
    expect(toldBy('inbox-list', { template_id: '' })).toMatchObject({ template_id: 'all', trash_status: '0' });
  });

  it('tells them nothing while the user stays where he is', async () => {
    letGo();
    // `wouldGo` needs a user as well as work, and an empty object is enough for one. With the
    // draft guard open, the question comes from `OpenWork`, and the refusal ends the way before
    // anything is handed over.
    Object.assign(common, { user_data: {}, holdsWork: () => true, customer_id: '12' });
    await nav.go('cust-subs-profile', rosa, { guarded: true });
    expect(overlays.ask).toHaveBeenCalledOnce();
    expect([common.customer_id, opened()]).toEqual(['12', []]);
  });

  it('opens the appointments, as last seen, when none is named', async () => {
    Object.assign(common, { appt_mode: 'history', upcoming_type: '', schedule_list_page_name: 'History' });
    await nav.go('single-appt-details');
    // The search list now counts as last seen. The list named outright in the last call is opened
    // despite it.
    common.main_scope_data.schedule_back_list_page = 'search_page';
    await nav.go('single-appt-details');
    await nav.go('schedule-list', { appt_mode: 'draft' });
    expect(opened()).toEqual([
      ['/schedule-list', { appt_mode: 'history', upcoming_type: '' }, true],
      ['/search-schedule-list', {}, true],
      ['/schedule-list', { appt_mode: 'draft', upcoming_type: '' }, true],
    ]);
    // None of these pages has arrived, so the heading is untouched.
    expect(common.schedule_list_page_name).toBe('History');
  });

  it('asks the draft guard also where it turns to another page', async () => {
    // Both calls turn elsewhere, and `guarded` must go along to the second target. The guard holds
    // one way at a time, so the customers replace the appointments.
    await nav.go('single-appt-details', {}, { guarded: true });
    await nav.go('customer-record', {}, { guarded: true });
    expect(opened()).toEqual([]);
    expect(common.main_scope_data.draft_action_next_page_state_name).toBe('CustomersPage');
  });

  describe('from the bars', () => {
    // The cast hides a name found in neither list, which would fail only inside `goToBarItem`.
    const item = (name: string) => [...barTabs, ...headerItems].find((one) => one.name === name) as BarItem;

    it('begins with the list itself, wherever one was in the area', async () => {
      letGo();
      common.main_scope_data.schedule_back_list_page = 'search_page';
      Object.assign(common, { appt_mode: 'deleted', schedule_list_page_name: 'Deleted' });
      // Neither the search list nor the deleted appointments carry over: the item names its list
      // itself, and the mode comes from the target's default.
      await nav.goToBarItem(item('schedule'));
      expect(opened()).toEqual([['/schedule-list', { appt_mode: 'upcoming', upcoming_type: '' }, true]]);
      arrive();
      expect(common).toMatchObject({ appt_mode: 'upcoming', schedule_list_page_name: 'Appointments' });
    });

    it('marks a tab before the guard has answered, but not the bell', async () => {
      // The mark is set before `go` is called, so it shows although the guard then refuses. The
      // reminders leave it on "inbox".
      await nav.goToBarItem(item('inbox'));
      await nav.goToBarItem(item('reminders'));
      expect(common.activeBarName).toBe('inbox');
      expect(opened()).toEqual([]);
    });

    it('gives an address without a time one when it is on screen already', async () => {
      letGo();
      await nav.goToBarItem(item('live_chats'));
      // Has to equal the serialized address to the letter, order of parameters included, for
      // `open` to see that the page is already there.
      vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(
        '/public-chat-list?public_chat_list_type=all&public_chat_status=1',
      );
      await nav.goToBarItem(item('live_chats'));
      expect(opened().map(([, , timed]) => timed)).toEqual([false, true]);
    });
  });

  it('leads back to the page that was left', async () => {
    letGo();
    // Without a `current_page_name` no way back would be remembered.
    Object.assign(common, {
      current_page_url: '/inbox-list',
      current_page_params: { template_id: '4' },
      current_page_name: 'InboxListPage',
    });
    await nav.go('customer-record', rosa, { backHere: true });
    // The way back is handed over on arrival, so `go_back_action_url` would not find it earlier.
    arrive();
    expect(common.main_scope_data.is_show_action_back).toBe(true);
    await nav.go_back_action_url();
    // The remembered query is used as it was, so no time is added.
    expect(opened()[1]).toEqual(['/inbox-list', { template_id: '4' }, false]);
  });
});
