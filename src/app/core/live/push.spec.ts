/*
 * Checks where a payload leads, and how `Push` treats taps, registration and permission on a phone
 * and in a browser. `start` builds `Push` around faked adapters and overlays, with a signed-in
 * user and no push token; what is published as 'save_push_value' lands in `saved`. The mocks are
 * shared by the tests and reset before each one. Time is faked as well, so the limits of ten and
 * thirty seconds pass without real waiting, and pending promises run when the clock is moved.
 */
import { TestBed } from '@angular/core/testing';
import type { UserData } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { memoryStorage } from '../common/application-storage.fake';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Device } from '../device/device';
import { Overlays } from '../overlays/overlays';
import { Adapters } from './adapters.token';
import { Push } from './push';
import type { BrowserPushEvents, PushEvents } from './push-service';
import { pushTarget } from './push-target';

describe('pushTarget', () => {
  // Ids come out as text, so 9 becomes '9', and 'public_chat' reads `public_chat_id` rather than
  // `chat_id`. An object as `inbox_id` counts as no id, so the type stays '' instead of 'inbox'.
  it.each([
    [{ push_type: 'chat', chat_id: '123' }, 'chat-details', { chat_id: '123' }, 'chat'],
    [{ push_type: 'chat' }, 'chat-list', {}, 'chat'],
    [{ push_type: 'public_chat', public_chat_id: 9 }, 'public-chat-details', { chat_id: '9' }, 'public_chat'],
    [{ push_type: 'public_chat', chat_id: '9' }, 'public-chat-list', {}, 'public_chat'],
    [{ push_type: 'reminder_alert', reminder_id: '4' }, 'reminder-alert-list', { reminder_id: '4' }, 'reminder_alert'],
    [{ push_type: 'reminder_alert' }, 'reminder-alert-list', {}, 'reminder_alert'],
    [{ inbox_id: '55' }, 'inbox-message-detail', { inbox_msg_id: '55' }, 'inbox'],
    [{ push_type: 'news', inbox_id: '55' }, 'inbox-folder', {}, 'news'],
    [{ inbox_id: { $ne: 1 } }, 'inbox-folder', {}, ''],
    [null, 'inbox-folder', {}, ''],
  ])('%j leads to %s', (payload, push_redirect_url, push_redirect_state_params, push_type) => {
    expect(pushTarget(payload)).toEqual({ push_redirect_url, push_redirect_state_params, push_type });
  });
});

describe('Push', () => {
  const phone = {
    start: vi.fn(),
    register: vi.fn(),
    gatherQuietly: vi.fn(),
    isAllowed: vi.fn(),
    setBadge: vi.fn(),
    clear: vi.fn(),
  };
  // `id` is a plain function and not a mock, so the reset before each test leaves its answer
  // alone.
  const browser = { id: async () => 'b1', isSubscribed: vi.fn(), permission: vi.fn(), subscribe: vi.fn() };
  const overlays = {
    alert: vi.fn(),
    ask: vi.fn(),
    showLoading: vi.fn(),
    hideLoading: vi.fn(),
    show_toast_success_error_msg: vi.fn(),
  };
  const saved = vi.fn();
  // Set when `Push` opens browser push, so a test has to call `registerBrowserNotification` before
  // it uses this.
  let events: BrowserPushEvents;

  const start = (isPhone: boolean) => {
    TestBed.configureTestingModule({
      providers: [
        memoryStorage(),
        { provide: Device, useValue: { isPhone } },
        { provide: Overlays, useValue: overlays },
        {
          provide: Adapters,
          useValue: {
            phonePush: async () => phone,
            openBrowserPush: async (heard: BrowserPushEvents) => {
              events = heard;
              return browser;
            },
          },
        },
      ],
    });
    const storage = TestBed.inject(ApplicationStorage);
    // Without this sign-in token `parse_push_redirect_url` answers null and a tap leads nowhere.
    storage.save('TOKEN_KEY', 't');
    storage.save('PUSHWOOSH_TOKEN_KEY', null);
    const common = TestBed.inject(Common);
    common.user_data = { uid: '1' } as UserData;
    TestBed.inject(Events).subscribe('save_push_value', saved);
    return { push: TestBed.inject(Push), common, storage };
  };

  beforeEach(() => {
    // Takes away set answers as well as counted calls. A mock that a test leaves alone answers
    // undefined, which `Push` takes as not subscribed, or as a question that was declined.
    vi.resetAllMocks();
    vi.useFakeTimers();
  });
  afterEach(() => vi.useRealTimers());

  it('keeps a notification that was tapped before the first page, and opens later ones at once', async () => {
    const { push, common } = start(true);
    phone.register.mockResolvedValue('p1');
    await push.initPushwoosh();
    const { opened } = phone.start.mock.lastCall![0] as PushEvents;
    const callback = vi.fn();
    // The callback alone is not enough: no page is open yet, so the first tap is kept in
    // `pushUrlRedirect`. The second tap, with a page open, reaches the callback.
    common.pushCallback = callback;
    opened({ push_type: 'chat', chat_id: '1' });
    // `opened` returns before the storage has been read; moving the clock by nothing lets those
    // promises finish.
    await vi.advanceTimersByTimeAsync(0);
    expect(common.pushUrlRedirect?.push_redirect_state_params).toEqual({ chat_id: '1' });
    common.current_page_name = 'DashboardPage';
    opened({ push_type: 'chat', chat_id: '2' });
    await vi.advanceTimersByTimeAsync(0);
    expect(callback).toHaveBeenCalledTimes(1);
    await push.stop();
    expect(common.pushUrlRedirect).toBeNull();
  });

  it('ignores a registration that answers after ten seconds at the start', async () => {
    const { push, storage } = start(true);
    storage.save('PUSHWOOSH_TOKEN_KEY', 'earlier');
    // The limit ends at 10,000 ms and this answer comes at 11,000. Running to 12,000 makes sure
    // that it has come and still has not replaced 'earlier'.
    phone.register.mockReturnValue(new Promise((resolve) => setTimeout(() => resolve('late'), 11_000)));
    void push.initPushwoosh();
    await vi.advanceTimersByTimeAsync(12_000);
    expect(await storage.get('PUSHWOOSH_TOKEN_KEY')).toBe('earlier');
  });

  // A failed registration is kept as a null token, and one that hangs saves nothing, so both leave
  // `Push` without a token: the first at once, the second when the thirty seconds are over.
  it.each([
    ['registers first', true, async () => 'p1', true, ''],
    ['stays off when that fails', true, () => Promise.reject(new Error()), false, 'hide_alert'],
    ['stays off when that takes too long', true, () => new Promise(() => undefined), false, 'hide_alert'],
    ['asks for the permission of the system', false, async () => 'p1', false, 'hide_alert'],
  ])('switched on without a push token, it %s', async (_, allowed, register, on, message) => {
    const { push, common } = start(true);
    phone.isAllowed.mockResolvedValue(allowed);
    phone.register.mockImplementation(register);
    common.isPushEnabled = true;
    // Not awaited: the registration that never answers ends by the time limit, and the clock moves
    // only on the next line.
    void push.save_push_notification_value();
    await vi.advanceTimersByTimeAsync(30_000);
    expect(common.isPushEnabled).toBe(on);
    expect(saved.mock.calls).toEqual([[message]]);
    expect(overlays.ask).toHaveBeenCalledTimes(allowed ? 0 : 1);
    // The loading sign belongs to the registration, which is not reached when the system refuses.
    expect(overlays.hideLoading).toHaveBeenCalledTimes(allowed ? 1 : 0);
  });

  it('tells the server what the browser permits, once and only for somebody signed in', async () => {
    const { push, common, storage } = start(false);
    browser.permission.mockReturnValue('default');
    await push.registerBrowserNotification();
    expect(browser.subscribe).toHaveBeenCalled();
    events.subscribed(true);
    // The second call finds `told` already true and publishes nothing.
    events.subscribed(true);
    await vi.advanceTimersByTimeAsync(0);
    expect(await storage.get('PUSHWOOSH_TOKEN_KEY')).toBe('b1');
    expect(common.isPushEnabled).toBe(true);
    expect(saved.mock.calls).toEqual([['hide_alert']]);
    // `told` is true and the next value false, so the missing user alone keeps that change from
    // being published.
    common.user_data = null;
    events.subscribed(false);
    await vi.advanceTimersByTimeAsync(0);
    expect(saved).toHaveBeenCalledTimes(1);
  });

  // Firefox needs the tap only while the permission is 'default'; once 'granted' it subscribes
  // directly. With 'denied', `Push` returns before it would do either.
  it.each([
    ['chrome', 'default', 1, 0],
    ['firefox', 'default', 0, 1],
    ['firefox', 'granted', 1, 0],
    ['chrome', 'denied', 0, 0],
  ])('in %s with the permission "%s", subscribes %i times and first asks for a tap %i times', async (name, permission, subscribes, asks) => {
    const { push, common } = start(false);
    common.main_scope_data.browser_name = name;
    browser.permission.mockReturnValue(permission);
    await push.registerBrowserNotification();
    expect([browser.subscribe.mock.calls.length, overlays.alert.mock.calls.length]).toEqual([subscribes, asks]);
  });
});
