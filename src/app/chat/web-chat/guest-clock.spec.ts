/*
 * Checks when GuestClock warns an idle visitor and when it has him removed. Fake timers move the
 * time, take() and hear() feed the clock server times, and the variable answer decides what it
 * learns when it asks.
 */
import { GuestClock, type ChatTimes } from './guest-clock';

describe('GuestClock', () => {
  const start = new Date(2027, 0, 4, 9, 0, 0).getTime();
  /** As the server writes it. */
  const time = (seconds: number) => {
    // Built from local time on both sides, so time(250) is 2027-01-04 09:04:10 in any time zone.
    // The date is fixed, so offsets must stay within that day.
    const date = new Date(start + seconds * 1000);
    return `2027-01-04 ${date.toTimeString().slice(0, 8)}`;
  };
  // 300 seconds less 60 puts the first warning at 240 idle seconds. One limit is a string and the
  // other a number, so both forms are covered.
  const limits = { session_timeout_time: '300', session_timeout_warning_time: 60 };
  const isOn = vi.fn(() => true);
  const remove = vi.fn();
  let answer: ChatTimes | null;
  let clock: GuestClock;
  const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

  beforeEach(() => {
    vi.clearAllMocks();
    // The device runs two hours ahead of the server. Comparing its time directly with the server's
    // would make the visitor overdue from the start.
    vi.useFakeTimers({ now: start + 7_200_000 });
    answer = {};
    // A null answer skips take(), which stands for a server that does not answer; {} is an answer
    // that brings no new times.
    clock = new GuestClock({ isOn, ask: async () => answer && clock.take(answer), remove });
    clock.take({ ...limits, current_server_datetime: time(0), chat_last_activity_time: time(0) });
  });

  afterEach(() => {
    clock.end();
    vi.useRealTimers();
  });

  it('warns for the last minute, and has the visitor removed once', async () => {
    await pass(239);
    expect(clock.chat_warning_msg()).toBe('');
    await pass(1);
    expect(clock.chat_warning_msg()).toBe('Your chat session will close in next 60 seconds due to inactivity');
    await pass(59);
    expect(clock.chat_warning_msg()).toContain(' 1 seconds ');
    expect(remove).not.toHaveBeenCalled();
    await pass(30);
    expect(clock.chat_warning_msg()).toBe('');
    expect(remove).toHaveBeenCalledOnce();
  });

  it('starts over with every message, but not with an old one that has changed', async () => {
    await pass(250);
    clock.hear(time(250), true);
    // The message from second 250 moves the warning to 490. Had this older one counted, it would
    // come at 260.
    clock.hear(time(20), true);
    await pass(239);
    expect(clock.chat_warning_msg()).toBe('');
    await pass(1);
    expect(clock.chat_warning_msg()).toContain(' 60 ');
  });

  it('lets a visitor stay who wrote while nobody heard it, and while the server does not answer', async () => {
    answer = null;
    await pass(400);
    expect(remove).not.toHaveBeenCalled();
    // 410 less 290 is 120 idle seconds, which leaves 180. So 140 seconds later the warning shows,
    // and after another 60 the time is up.
    answer = { current_server_datetime: time(410), chat_last_activity_time: time(290) };
    await pass(140);
    expect(remove).not.toHaveBeenCalled();
    expect(clock.chat_warning_msg()).toContain('close in next');
    answer = {};
    await pass(60);
    expect(remove).toHaveBeenCalledOnce();
  });

  it.each<[string, ChatTimes, boolean]>([
    ['nobody whose time runs', {}, false],
    ['no limit', { session_timeout_time: '' }, true],
    ['nothing said yet', { chat_last_activity_time: '' }, true],
  ])('says nothing with %s', async (_, times, on) => {
    clock.end();
    clock = new GuestClock({ isOn: () => on, ask: async () => undefined, remove });
    // At 270 idle seconds the warning would be due at once and the removal within the next 100.
    // Each case takes away one condition, and times is spread last to override the defaults.
    clock.take({ ...limits, current_server_datetime: time(270), chat_last_activity_time: time(0), ...times });
    await pass(100);
    expect(clock.chat_warning_msg()).toBe('');
    expect(remove).not.toHaveBeenCalled();
  });
});
