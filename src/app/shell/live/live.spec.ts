/*
 * Checks how chat updates, tapped notifications and the push switch act on lists, questions and
 * requests. The services under test are real, while the server, the overlays, the modals and the
 * opener are mocks shared by all tests. Each test starts from a signed-in user with a stored token
 * and a stopped clock, and then changes just what it is about.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../../core/api/api';
import type { UserData } from '../../core/api/records';
import { ApplicationStorage } from '../../core/common/application-storage';
import { memoryStorage } from '../../core/common/application-storage.fake';
import { Common } from '../../core/common/common';
import { Events, type Channels } from '../../core/common/events';
import { Live } from '../../core/live/live';
import { PushOpener } from '../../core/live/push-opener';
import { pushTarget } from '../../core/live/push-target';
import { Modals } from '../../core/modals/modals';
import { Overlays } from '../../core/overlays/overlays';
import { LiveRefresh } from './live-refresh';
import { PushSetting } from './push-setting';
import { PushTaps } from './push-taps';

const request = vi.fn();
const overlays = { ask: vi.fn(), show_toast_success_error_msg: vi.fn() };
const opener = { open: vi.fn() };
const modals = { hide_open_model: vi.fn() };
let common: Common;
let storage: ApplicationStorage;

beforeEach(() => {
  // The mocks outlive a test, so their calls and prepared answers are wiped here. Afterwards each
  // returns undefined until a test says otherwise.
  vi.resetAllMocks();
  // Has to come before a service sets a timer, or the half second of a chat update would run on
  // the real clock.
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      memoryStorage(),
      { provide: Api, useValue: { request, session: 1 } },
      { provide: Overlays, useValue: overlays },
      { provide: PushOpener, useValue: opener },
      { provide: Modals, useValue: modals },
      { provide: Live, useValue: {} },
    ],
  });
  common = TestBed.inject(Common);
  // Without user_data a chat update ends before it refreshes or requests anything.
  common.user_data = { location_id: '7' } as UserData;
  storage = TestBed.inject(ApplicationStorage);
  // PushTaps and PushSetting both return at once when there is no TOKEN_KEY, so their tests would
  // have nothing to look at.
  storage.save('TOKEN_KEY', 't');
});
// Also discards the interval that looks for a new day, which LiveRefresh starts on subscribing and
// doesn't clear.
afterEach(() => vi.useRealTimers());

describe('LiveRefresh', () => {
  const chatUpdate = (events: Events) => events.publish('channelUpdates', { channel: {} });
  const push = (events: Events) => events.publish('_refreshAfterPushComes');

  // The columns are a name, what happens, the channel listened to, whether it is refreshed and how
  // many requests go out. A chat update asks for the counters in any case, hence the 1 throughout.
  // A notification asks only when no list of its own is shown: nobody hears it in the last row, so
  // one request follows.
  it.each<[string, (events: Events) => void, keyof Channels, boolean, number]>([
    ['a chat update', chatUpdate, 'UpdateChatList', true, 1],
    ['a chat update', chatUpdate, 'UpdateInboxFolderData', true, 1],
    ['a chat update', chatUpdate, 'Refresh_Schedule_Data', false, 1],
    ['a notification', push, 'Refresh_Schedule_Data', true, 0],
    ['a notification', push, 'UpdateReviewFolderData', true, 0],
    ['a notification', push, 'UpdateInboxFolderData', false, 1],
  ])('%s refreshes what is shown, if it is about that: %s, %s', (_, happen, channel, refreshed, counted) => {
    const events = TestBed.inject(Events);
    TestBed.inject(LiveRefresh).subscribe();
    const refresh = vi.fn();
    // A notification publishes to the lists at once, so the listener has to be there before it.
    if (happen === push) {
      events.subscribe(channel, refresh);
    }
    happen(events);
    // A chat update serves the page that is on screen half a second later.
    if (happen !== push) {
      // Subscribing only after the update proves that the lists are looked for when the time is
      // up, not when the message comes.
      events.subscribe(channel, refresh);
    }
    // Just enough for the timer of 500 ms, and far from the minute after which the day is looked
    // at.
    vi.advanceTimersByTime(500);
    expect(refresh).toHaveBeenCalledTimes(refreshed ? 1 : 0);
    expect(request).toHaveBeenCalledTimes(counted);
  });

  it('asks nothing for somebody who has signed out meanwhile', () => {
    TestBed.inject(LiveRefresh).subscribe();
    chatUpdate(TestBed.inject(Events));
    // Signs out between the update and the end of its delay, so the check inside the timer is what
    // counts.
    common.user_data = null;
    vi.advanceTimersByTime(500);
    expect(request).not.toHaveBeenCalled();
  });
});

describe('PushTaps', () => {
  const [first, second] = ['1', '2'].map((chat_id) => pushTarget({ push_type: 'chat', chat_id }));

  it('opens the page at once when nothing is open', async () => {
    common.current_page_name = 'InboxListPage';
    await TestBed.inject(PushTaps).pushCallback(first);
    expect(opener.open).toHaveBeenCalledWith(first);
    expect(overlays.ask).not.toHaveBeenCalled();
  });

  it('asks once over open work, about the notification tapped last', async () => {
    common.holdsWork = () => true;
    let answer!: (yes: boolean) => void;
    // Keeps the question open until the test answers it. The function given to the promise runs at
    // once, so answer is set before the first tap.
    overlays.ask.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const taps = TestBed.inject(PushTaps);
    // Not awaited, as it hangs on the open question. The second tap finds that question, puts its
    // own target in place of the first and returns, so the yes opens the second.
    const opened = taps.pushCallback(first);
    await taps.pushCallback(second);
    answer(true);
    await opened;
    expect(overlays.ask).toHaveBeenCalledTimes(1);
    expect(opener.open.mock.calls).toEqual([[second]]);
  });

  it('stays when the user says no, or is somebody else by now', async () => {
    // One open modal is enough to make the user busy.
    common.openModelArray = [{} as HTMLIonModalElement];
    overlays.ask.mockResolvedValueOnce(false);
    await TestBed.inject(PushTaps).pushCallback(first);
    overlays.ask.mockImplementationOnce(async () => {
      // Somebody else signs in while the question is open, so even a yes must neither close the
      // modal nor open the page.
      TestBed.inject(Api).session++;
      return true;
    });
    await TestBed.inject(PushTaps).pushCallback(first);
    expect(opener.open).not.toHaveBeenCalled();
    expect(modals.hide_open_model).not.toHaveBeenCalled();
  });
});

describe('PushSetting', () => {
  // The switch ends up on only if the server says '1' and the device has a push token: '1' with
  // null gives false, and so does '0' with 'p1'.
  it.each([
    ['on with a push token', '1', 'p1', true],
    ['off without one', '1', null, false],
    ['off as the server says', '0', 'p1', false],
  ])('is %s', async (_, push_value, token, on) => {
    storage.save('PUSHWOOSH_TOKEN_KEY', token);
    common.isPushEnabled = true;
    request.mockResolvedValue({ user_data: { firstname: 'Denise', lastname: 'K' }, token: 't2', push_value });
    await TestBed.inject(PushSetting).save('');
    expect(common.isPushEnabled).toBe(on);
    expect(await storage.get('TOKEN_KEY')).toBe('t2');
    expect([overlays.ask.mock.calls.length, overlays.show_toast_success_error_msg.mock.calls.length]).toEqual(
      on ? [1, 0] : [0, 1],
    );
  });

  it('is as before when the server does not answer', async () => {
    // The switch already shows the user's new choice when save runs, so a null reply turns true
    // back into false.
    common.isPushEnabled = true;
    request.mockResolvedValue(null);
    await TestBed.inject(PushSetting).save('');
    expect(common.isPushEnabled).toBe(false);
  });
});
