/*
 * Checks how an address from outside becomes a page, with a stubbed router that records where it
 * is sent. Some tests pass a whole URL to the handler that setupDeeplinks registers, and so meet
 * the scheme check and the question about open work; the others put the part behind '#/' straight
 * into Common and start the redirect themselves. Navigation is not stubbed, so the expected
 * queries include the defaults that a page gets.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { Device } from '../core/device/device';
import type { Query } from '../core/navigation/query';
import { Overlays } from '../core/overlays/overlays';
import { DeepLinks } from './deep-links';

describe('DeepLinks', () => {
  const ask = vi.fn(async () => true);
  const controller = { navigateRoot: vi.fn(async (_url: string, _options: { queryParams: Query }) => true) };
  let receive: (url: string) => void;
  let common: Common;
  let links: DeepLinks;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: controller },
        { provide: Overlays, useValue: { ask, withdraw: vi.fn(), show_toast_success_error_msg: vi.fn() } },
        { provide: Device, useValue: { onUrlOpen: async (handler: typeof receive) => void (receive = handler) } },
      ],
    });
    common = TestBed.inject(Common);
    links = TestBed.inject(DeepLinks);
    // The stub runs its body at once, so receive is set as soon as this returns.
    links.setupDeeplinks();
  });

  const opened = () =>
    controller.navigateRoot.mock.calls.map(([url, { queryParams }]) => {
      // tstamp is taken out, so the tests compare the address and the rest of the query.
      const { tstamp: _, ...query } = queryParams;
      return [url, query];
    });
  const follow = (tail: string) => {
    // The redirect reads entry 1, the part behind '#/'; entry 0 plays no role in it.
    common.hash_data_array = ['', tail];
    return links.redirect_based_on_deeplink();
  };

  it('opens a link at once while a page is on screen', async () => {
    common.current_page_name = 'InboxListPage';
    receive('trellisor://trellisor#/task-details?task_id=5');
    await vi.waitFor(() => expect(opened()).toEqual([['/task-details', { task_id: '5' }]]), 4000);
  });

  it('asks before a link ends what is being written', async () => {
    Object.assign(common, { current_page_name: 'InboxListPage', user_data: {}, holdsWork: () => true });
    for (const [agrees, pages] of [[false, 0], [true, 1]] as const) {
      ask.mockResolvedValueOnce(agrees);
      receive('trellisor://trellisor#/create-appt-basic-detail');
      // A refusal empties the array, so the wait for 0 ends once the answer is handled. With
      // consent its two parts stay, and the next wait is the one that catches the page.
      await vi.waitFor(() => expect(common.hash_data_array).toHaveLength(agrees ? 2 : 0));
      await vi.waitFor(() => expect(opened()).toHaveLength(pages));
    }
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('keeps a link that comes before the first page', async () => {
    receive('trellisor://trellisor/#/task-details?task_id=5');
    expect(opened()).toEqual([]);
    await links.redirect_based_on_deeplink();
    expect(opened()).toEqual([['/task-details', { task_id: '5' }]]);
  });

  it.each(['https://trellisor#/customers', 'trellisor://elsewhere#/customers', 'trellisor'])(
    'refuses %s, and opens no earlier link in its place',
    (url) => {
      receive('trellisor://trellisor#/task-details?task_id=5');
      common.current_page_name = 'TaskDetailsPage';
      receive(url);
      expect(opened()).toEqual([]);
      // The first link came with no page on screen and was just stored. A refused one returns
      // before storing anything, so the first is still there.
      expect(common.hash_data).toBe('trellisor://trellisor#/task-details?task_id=5');
    },
  );

  // Each row gives the part behind '#/', the page and its query. In the inbox-list row
  // ':template_id' is a leftover placeholder and trash_status is empty, so both are dropped and
  // the defaults 'all' and '0' take their place. 'constructor' is a name that plain objects
  // inherit, and it must count as an unknown page. '7%' is no valid encoding and has to come
  // through unchanged, while 'a%20b%26' becomes 'a b&'.
  it.each<[string, string, Query]>([
    ['', '/dashboard', {}],
    ['no-such-page?customer_id=1', '/dashboard', {}],
    ['constructor', '/dashboard', {}],
    ['inbox-list?template_id=:template_id&trash_status=', '/inbox-list', { template_id: 'all', trash_status: '0' }],
    ['inbox-folder', '/inbox-folder', {}],
    [
      'review-list?star_point=4&tstamp=1',
      '/review-list',
      { star_point: '4', review_publish_status: '0', review_archive_status: '0' },
    ],
    // A reload comes with the address as the page has it.
    [
      'search-customer-task?task_customer_id=7&task_completed_status=0&task_archive_status=1&task_filter_type=archived',
      '/search-customer-task',
      { task_customer_id: '7', task_subscriber_id: '', task_completed_status: '0', task_archive_status: '1', task_filter_type: 'archived' },
    ],
    ['public-chat-list?public_chat_status=0', '/public-chat-list', { public_chat_list_type: 'all', public_chat_status: '0' }],
    ['edit-manual-schedule-services', '/schedule-list', { appt_mode: 'upcoming', upcoming_type: '' }],
    ['public-chat-list?chat_status=0', '/public-chat-list', { public_chat_list_type: 'all', public_chat_status: '0' }],
    [
      'cust-subs-single-service-details?customer_id=1&vehicle_filter=a%20b%26&ronumber=7%',
      '/cust-subs-single-service-details',
      { customer_id: '1', subscriber_id: '', vehicle_filter: 'a b&', ronumber: '7%', manual_service_id: '' },
    ],
    ['cust-subs-profile?subscriber_id=34', '/cust-subs-profile', { customer_id: '', subscriber_id: '34' }],
    ['cust-subs-profile?customer_id=:customer_id', '/customers', {}],
  ])('follows "%s" to %s', async (tail, url, query) => {
    await follow(tail);
    expect(opened()).toEqual([[url, query]]);
  });

  it('starts a new appointment from an empty draft', async () => {
    const emptied = vi.fn();
    TestBed.inject(Events).subscribe('clear_schedule_data', emptied);
    await follow('create-appt-datetime');
    expect(emptied).toHaveBeenCalledOnce();
    expect(opened()).toEqual([['/create-appt-basic-detail', {}]]);
  });

  it('hands the reset token over beside the address, as it was written', async () => {
    await follow('forget-pass-step2?email=rosa%40example.com&token=a1');
    // The token travels in forget_pass_data and stays out of the query. These values skip the
    // decoding that other pages get, so %40 is still there.
    expect(common.forget_pass_data).toMatchObject({ email: 'rosa%40example.com', token: 'a1' });
    expect(opened()).toEqual([['/forget-pass-step2', {}]]);
  });
});
