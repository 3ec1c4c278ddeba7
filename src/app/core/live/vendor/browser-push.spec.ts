/*
 * Checks with a fake client that `openBrowserPush` tries again after a silent failure and reports
 * no events from the client's own start. The client answers an "init" only while `isReachable` is
 * set.
 */
import { Emitter } from '../sandbox/emitter';
import { openBrowserPush, type PushClient } from './browser-push';

/** Starts as the service's client does in a new browser, once its service can be reached. */
class FakeClient extends Emitter {
  readonly driver = { getPermission: () => 'default' };
  isReachable = false;

  readonly isAvailableNotifications = () => true;
  readonly getHWID = async () => 'b1';

  addEventHandler(event: string, handler: () => void): void {
    this.on(event, handler);
  }

  push(command: (() => void) | unknown[]): void {
    if (typeof command === 'function') {
      this.on('ready', command);
    } else if (this.isReachable) {
      // "ready" comes last: the handlers that report are added after it, so they miss the two
      // before.
      ['unsubscribe', 'permission-denied', 'ready'].forEach((event) => this.emit(event));
    }
  }
}

describe('openBrowserPush', () => {
  const events = { opened: vi.fn(), arrived: vi.fn(), subscribed: vi.fn() };
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('starts again when the service could not be reached, and reports only what the user decides', async () => {
    const client = new FakeClient();
    const opened = openBrowserPush(events, client as unknown as PushClient);
    await vi.advanceTimersByTimeAsync(1000);
    client.isReachable = true;
    // The first "init" at 0 went unanswered. The next is due after 60 seconds, and 61 have passed
    // by now.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(await (await opened)?.id()).toBe('b1');
    client.emit('unsubscribe');
    expect(events.subscribed).not.toHaveBeenCalled();
    client.emit('permission-denied');
    expect(events.subscribed.mock.calls).toEqual([[false]]);
    // "ready" has to clear the timer of the next attempt.
    expect(vi.getTimerCount()).toBe(0);
  });
});
