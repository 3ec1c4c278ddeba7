import { TestBed } from '@angular/core/testing';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { memoryStorage } from '../common/application-storage.fake';
import { Common } from '../common/common';
import { Events } from '../common/events';
import type { PersonRecord } from '../person/records';
import { Session } from '../session/session';
import { Adapters } from './adapters.token';
import { ChatClients } from './chat-clients';

class FakeClient {
  connectionState = 'connecting';
  private readonly handlers: Record<string, (value: unknown) => void> = {};
  readonly updateToken = vi.fn(async () => undefined);
  readonly shutdown = vi.fn(async () => undefined);
  readonly getConversationBySid = vi.fn(async (sid: string) => ({ sid }));

  constructor(readonly token: string) {}

  on(event: string, handler: (value: never) => void): void {
    this.handlers[event] = handler as (value: unknown) => void;
  }

  emit(event: string, value?: unknown): void {
    this.handlers[event](value);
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

  beforeEach(() => {
    vi.useFakeTimers();
    updates.mockReset();
    joined.mockReset();
    refresh.mockClear();
    created = [];
    connect = async (token) => {
      created.push(new FakeClient(token));
      return created.at(-1)!;
    };
    TestBed.configureTestingModule({
      providers: [
        memoryStorage(),
        { provide: Adapters, useValue: { connectChat: (token: string) => connect(token) } },
        { provide: Session, useValue: { get_logged_in_user_data: refresh } },
      ],
    });
    chats = TestBed.inject(ChatClients);
    common = TestBed.inject(Common);
    storage = TestBed.inject(ApplicationStorage);
    storage.save('twilio_user_token_key', 'staff');
    storage.save('twilio_public_token_key', 'web');
    TestBed.inject(Events).subscribe('channelUpdates', updates);
    TestBed.inject(Events).subscribe('subscriber_join_club', joined);
  });
  afterEach(() => vi.useRealTimers());

  it('makes one update of a burst, half a second after its first event', async () => {
    await chats.initializeTwilioChat();
    const first = { attributes: {} };
    created[0].emit('messageAdded', first);
    vi.advanceTimersByTime(200);
    created[0].emit('participantJoined', {});
    vi.advanceTimersByTime(299);
    expect(updates).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(updates.mock.calls).toEqual([[{ channel: first }]]);
    created[0].emit('messageAdded', first);
    vi.advanceTimersByTime(500);
    expect(updates).toHaveBeenCalledTimes(2);
  });

  it('creates one client at a time, and another only when forced', async () => {
    await Promise.all([chats.initializeTwilioChat(), chats.initializeTwilioChat(), chats.staff.conversation('c1')]);
    await chats.initializeTwilioChat();
    expect(created).toHaveLength(1);
    await chats.initializeTwilioChat(true);
    expect(created[0].shutdown).toHaveBeenCalled();
    expect(common.chatClient).toBe(created[1]);
    created[0].emit('connectionStateChanged', 'disconnected');
    expect(common.normal_chat_connection_state).toBe('connecting');
  });

  it('gives a refused client the new token of the session, and tries the old one no more', async () => {
    await chats.initializeTwilioChat();
    await chats.public_initializeTwilioChat();
    created[0].emit('connectionError', { terminal: false });
    expect(common.normal_chat_connection_state).toBe('connecting');
    created[0].emit('connectionError', { terminal: true, httpStatusCode: 401 });
    created[1].emit('initFailed', { error: { terminal: true } });
    created[1].emit('connectionError', { terminal: true, httpStatusCode: 401 });
    await Promise.all([chats.initializeTwilioChat(true), chats.public_initializeTwilioChat(true)]);
    expect(created).toHaveLength(2);
    expect(common.normal_chat_connection_state).toBe('denied');
    chats.renewTokens({ twilio_user_token: 'staff 2', twilio_public_token: 'web 2' } as SessionReply);
    expect(created[0].updateToken).toHaveBeenCalledWith('staff 2');
    expect(created[1].updateToken).not.toHaveBeenCalled();
  });

  it('asks for new tokens before they end, and again while a client has given up', async () => {
    await chats.initializeTwilioChat();
    await chats.public_initializeTwilioChat();
    created.forEach((client) => client.emit('connectionStateChanged', 'connected'));
    created.forEach((client) => client.emit('tokenAboutToExpire'));
    expect(refresh).toHaveBeenCalledTimes(1);
    chats.renewTokens({ twilio_user_token: 'staff 2', twilio_public_token: 'web 2' } as SessionReply);
    expect(created.map(({ updateToken }) => updateToken.mock.calls)).toEqual([[['staff 2']], [['web 2']]]);

    await vi.advanceTimersByTimeAsync(0);
    created[0].emit('connectionStateChanged', 'disconnected');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(refresh).toHaveBeenCalledTimes(4);
    created[0].emit('connectionStateChanged', 'connected');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(refresh).toHaveBeenCalledTimes(4);
  });

  it('replaces a client that is connected but could not start, and waits for one that starts late', async () => {
    await chats.initializeTwilioChat();
    created[0].emit('connectionStateChanged', 'connected');
    created[0].emit('initFailed', { error: { terminal: true } });
    expect(chats.staff.isConnected).toBe(false);
    chats.renewTokens({ twilio_user_token: 'staff' } as SessionReply);
    await vi.advanceTimersByTimeAsync(0);
    expect(common.chatClient).toBe(created[1]);

    created[1].emit('initFailed', { error: { terminal: false } });
    created[1].emit('connectionStateChanged', 'connected');
    expect(chats.staff.isConnected).toBe(false);
    created[1].connectionState = 'connected';
    created[1].emit('initialized');
    expect(chats.staff.isConnected).toBe(true);
  });

  it('connects with the next refresh when it could not at first', async () => {
    const works = connect;
    connect = () => Promise.reject(new Error('No connection'));
    await chats.initializeTwilioChat(true);
    connect = works;
    chats.renewTokens({ twilio_user_token: 'staff' } as SessionReply);
    await vi.advanceTimersByTimeAsync(0);
    expect(common.chatClient).toBe(created[0]);
  });

  it('ends with the session, also a client that comes after it', async () => {
    await chats.initializeTwilioChat();
    created[0].emit('messageAdded', { attributes: {} });
    let arrive!: (client: FakeClient) => void;
    connect = () => new Promise((resolve) => (arrive = resolve));
    const late = chats.public_initializeTwilioChat();
    await vi.advanceTimersByTimeAsync(0);
    chats.stop();
    const client = new FakeClient('web');
    arrive(client);
    await late;
    vi.advanceTimersByTime(1000);
    expect(updates).not.toHaveBeenCalled();
    expect(client.shutdown).toHaveBeenCalled();
    expect([common.chatClient, common.public_chatClient, common.public_processingChat]).toEqual([false, false, false]);
  });

  it('fails to open a conversation when there is no client, and has the page try again', async () => {
    connect = () => Promise.reject(new Error('No connection'));
    await expect(chats.staff.conversation('c1')).rejects.toThrow();
    expect(common.normal_chat_connection_state).toBe('denied');
    storage.save('twilio_public_token_key', null);
    await expect(chats.web.conversation('c1')).rejects.toThrow();
  });

  it('tells when the person on screen joins the text club', async () => {
    await chats.initializeTwilioChat();
    await chats.public_initializeTwilioChat();
    common.single_cust_subs_data = { subscriber_id: '7', subs_phone: '614-555-0142' } as PersonRecord;
    const news = (phone: string) => ({ attributes: { is_subscriber_join_club: '1', subscriber_id: '7', phone } });
    created[0].emit('messageAdded', news('614-555-0119'));
    created[1].emit('messageAdded', news('614-555-0142'));
    expect(joined).not.toHaveBeenCalled();
    created[0].emit('messageAdded', news('614-555-0142'));
    expect(joined).toHaveBeenCalledTimes(1);
  });
});
