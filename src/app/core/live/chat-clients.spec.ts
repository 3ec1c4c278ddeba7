/*
 * Drives both chat connections with a hand-made client and a fake clock. Each test starts a
 * connection, picks its client out of `created` in the order of starting, emits service events on
 * it by hand, and then checks what was published, which client is held and whether the old one was
 * shut down. New tokens come in through `renew`, as they would with a session refresh.
 */
import { TestBed } from '@angular/core/testing';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { memoryStorage } from '../common/application-storage.fake';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Overlays } from '../overlays/overlays';
import type { PersonRecord } from '../person/records';
import { Session } from '../session/session';
import { Adapters } from './adapters.token';
import { ChatClients } from './chat-clients';
import { Upkeep } from './upkeep';

/**
 * Holds one handler per event name, so a second `on` for the same event would replace the first.
 * That is enough here, since `follow` registers each event once. It starts as "connecting", the
 * state that `follow` copies.
 */
class FakeClient {
  connectionState = 'connecting';
  private handlers: Record<string, (value: unknown) => void> = {};
  readonly updateToken = vi.fn(async () => undefined);
  readonly shutdown = vi.fn(async () => undefined);
  readonly getConversationBySid = vi.fn(async (sid: string) => ({ sid }));

  constructor(readonly token: string) {}

  on(event: string, handler: (value: never) => void): void {
    this.handlers[event] = handler as (value: unknown) => void;
  }

  /**
   * After this, `emit` finds no handler and does nothing, which lets a test show that a replaced
   * client is no longer heard.
   */
  removeAllListeners(): void {
    this.handlers = {};
  }

  emit(event: string, value?: unknown): void {
    this.handlers[event]?.(value);
  }
}

describe('ChatClients', () => {
  let created: FakeClient[];
  let connect: (token: string) => Promise<FakeClient>;
  let chats: ChatClients;
  let common: Common;
  let storage: ApplicationStorage;
  const updates = vi.fn();
  const joined = vi.fn();
  const refresh = vi.fn(async () => null);
  // Carries a token for the staff chat only.
  const renew = () => TestBed.inject(Upkeep).renewTokens({ twilio_user_token: 'staff 2' } as SessionReply);

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    vi.spyOn(console, 'warn').mockReturnValue();
    created = [];
    // Tests may assign another `connect` later: the adapter below looks the variable up at each
    // call, so the new one takes effect even after injection.
    connect = async (token) => {
      created.push(new FakeClient(token));
      return created.at(-1)!;
    };
    TestBed.configureTestingModule({
      providers: [
        memoryStorage(),
        { provide: Adapters, useValue: { connectChat: (token: string) => connect(token) } },
        { provide: Overlays, useValue: { toast: async () => ({ dismiss: () => undefined }) } },
        { provide: Session, useValue: { get_logged_in_user_data: refresh } },
      ],
    });
    chats = TestBed.inject(ChatClients);
    common = TestBed.inject(Common);
    storage = TestBed.inject(ApplicationStorage);
    // Each key is the connection's token name with "_key" added.
    storage.save('twilio_user_token_key', 'staff');
    storage.save('twilio_public_token_key', 'web');
    TestBed.inject(Events).subscribe('channelUpdates', updates);
    TestBed.inject(Events).subscribe('subscriber_join_club', joined);
  });
  afterEach(() => {
    chats.stop();
    vi.useRealTimers();
  });

  it('makes one update of a burst, half a second after its first event', async () => {
    await chats.initializeTwilioChat();
    const first = { attributes: {} };
    created[0].emit('messageAdded', first);
    vi.advanceTimersByTime(200);
    // Falls into the wait that began at 0 ms and neither extends it nor replaces its channel. At
    // 200 + 299 = 499 ms nothing is out yet; at 500 ms the first message is published alone.
    created[0].emit('participantJoined', {});
    vi.advanceTimersByTime(299);
    expect(updates).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(updates.mock.calls).toEqual([[{ channel: first }]]);
    created[0].emit('messageAdded', first);
    vi.advanceTimersByTime(500);
    expect(updates).toHaveBeenCalledTimes(2);
  });

  it('has one client however quickly it is started again, and hears no more of one that was replaced', async () => {
    await Promise.all([chats.initializeTwilioChat(), chats.initializeTwilioChat()]);
    expect(created).toHaveLength(1);
    await chats.initializeTwilioChat();
    expect(created[0].shutdown).toHaveBeenCalled();
    expect(chats.staff.client).toBe(created[1]);
    // The old client's handlers are gone, so the state remains the one copied from its successor.
    created[0].emit('connectionStateChanged', 'disconnected');
    expect(chats.staff['state']).toBe('connecting');
  });

  it('gives a refused client the new token of the session', async () => {
    await chats.initializeTwilioChat();
    created[0].emit('connectionStateChanged', 'denied');
    // The refresh answers null here, so no new token arrives until `renew` is called. A denied
    // client can go on, therefore it gets the token and no second one is created.
    expect([chats.staff['state'], refresh.mock.calls.length]).toEqual(['denied', 1]);
    renew();
    expect([created.length, created[0].updateToken.mock.calls]).toEqual([1, [['staff 2']]]);
  });

  it.each([
    ['has ended', 'disconnected'],
    ['is connected but never answers', 'connected'],
  ])('replaces a client that %s, but none that still connects', async (_, state) => {
    await chats.initializeTwilioChat();
    // Ten minutes of connecting do not make a client lost.
    await vi.advanceTimersByTimeAsync(600_000);
    renew();
    expect(created[0].shutdown).not.toHaveBeenCalled();
    created[0].emit('connectionStateChanged', state);
    // "disconnected" is lost at once, while "connected" without an answer is lost only after 30
    // seconds, which this minute exceeds.
    await vi.advanceTimersByTimeAsync(60_000);
    renew();
    await vi.advanceTimersByTimeAsync(0);
    expect(created[0].shutdown).toHaveBeenCalled();
    expect(chats.staff.client).toBe(created[1]);
    created[1].emit('connectionStateChanged', 'connected');
    // Being connected is not enough; `isUp` also needs "initialized".
    expect(chats.staff.isUp).toBe(false);
    created[1].emit('initialized');
    expect(chats.staff.isUp).toBe(true);
  });

  it('connects with the next refresh when it could not at first', async () => {
    const works = connect;
    // Nothing is pushed to `created` by this one, so the client made after the renewal is the
    // first.
    connect = () => Promise.reject(new Error('No connection'));
    await chats.initializeTwilioChat();
    await expect(chats.staff.conversation('c1')).rejects.toThrow();
    connect = works;
    renew();
    await vi.advanceTimersByTimeAsync(0);
    expect(chats.staff.client).toBe(created[0]);
  });

  it('ends with the session, also a client that comes after it', async () => {
    await chats.initializeTwilioChat();
    let arrive!: (client: FakeClient) => void;
    connect = () => new Promise((resolve) => (arrive = resolve));
    const late = chats.public_initializeTwilioChat();
    // Lets the start get as far as calling `connect`, which sets `arrive`; only then does the stop
    // come in between.
    await vi.advanceTimersByTimeAsync(0);
    chats.stop();
    const client = new FakeClient('web');
    arrive(client);
    await late;
    expect(client.shutdown).toHaveBeenCalled();
    expect([chats.staff.client, chats.web.client]).toEqual([null, null]);
  });

  it('tells when the person on screen joins the text club', async () => {
    await chats.initializeTwilioChat();
    await chats.public_initializeTwilioChat();
    common.single_cust_subs_data = { subscriber_id: '7', subs_phone: '614-555-0142' } as PersonRecord;
    const news = (phone: string) => ({ attributes: { is_subscriber_join_club: '1', subscriber_id: '7', phone } });
    created[0].emit('messageAdded', news('614-555-0119'));
    // The phone is right this time, but the web connection has no listener for club news. The
    // message before it failed on the phone alone.
    created[1].emit('messageAdded', news('614-555-0142'));
    expect(joined).not.toHaveBeenCalled();
    created[0].emit('messageAdded', news('614-555-0142'));
    expect(joined).toHaveBeenCalledTimes(1);
  });
});
