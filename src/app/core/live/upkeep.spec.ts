import { TestBed } from '@angular/core/testing';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { memoryStorage } from '../common/application-storage.fake';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { Overlays } from '../overlays/overlays';
import { Session } from '../session/session';
import { Adapters } from './adapters.token';
import { Calls } from './calls';
import { ChatClients } from './chat-clients';
import { Emitter } from './sandbox/emitter';
import { Upkeep } from './upkeep';

const second = 1000;
const minute = 60 * second;
const hour = 60 * minute;

/**
 * The order matters: the tests below take these apart by position.
 */
const names = ['twilio_user_token', 'twilio_public_token', 'twilio_outgoing_call_token', 'twilio_incoming_call_token'] as const;
type Name = (typeof names)[number];

/** The services as their clients meet them. A token names what it is for and when it ends. */
const world = {
  unreachable: [] as Name[],
  refuses: [] as Name[],
  /** No longer takes what was issued until then. */
  revoked: 0,
  /** The server's replies come without these. */
  lacks: [] as Name[],
  asked: 0,
  clients: [] as StandIn[],
};

/**
 * Each token lasts an hour from now, and its end is written into it after a space.
 */
const issue = (name: Name) => `${name} ${Date.now() + hour}`;
const nameOf = (token: string) => token.split(' ')[0] as Name;
const endOf = (token: string) => Number(token.split(' ')[1]);
/**
 * The end less an hour is the time of issue. A token issued at 0 fails once `revoked` is 3000; one
 * issued at 3000 or later passes.
 */
const isGood = (token: string) => Date.now() < endOf(token) && endOf(token) - hour >= world.revoked && !world.refuses.includes(nameOf(token));

/** Tries by itself while the service can't be reached, and gives up when it is refused. */
abstract class StandIn extends Emitter {
  protected isConnected = false;
  private hasGivenUp = false;
  private warned = '';
  isEnded = false;

  constructor(
    public token: string,
    private readonly warning: number,
  ) {
    super();
    // Ended ones stay in the list, so its length tells how many were ever opened.
    world.clients.push(this);
  }

  abstract change(state: 'connected' | 'connecting' | 'refused'): void;

  /** What happens within a second. */
  pass(): void {
    if (this.isEnded || this.hasGivenUp) {
      return;
    }
    if (world.unreachable.includes(nameOf(this.token))) {
      if (this.isConnected) {
        this.isConnected = false;
        this.change('connecting');
      }
    } else if (!isGood(this.token)) {
      // From here on, `pass` does nothing until `take` brings a different token.
      this.hasGivenUp = true;
      this.isConnected = false;
      this.change('refused');
    } else if (!this.isConnected) {
      this.isConnected = true;
      this.change('connected');
    } else if (this.warned !== this.token && Date.now() > endOf(this.token) - this.warning) {
      // Remembers the token and not just a flag, so that the next token gets a warning of its own.
      this.warned = this.token;
      this.emit(this.warning > minute ? 'tokenAboutToExpire' : 'tokenWillExpire');
    }
  }

  take(token: string): void {
    // Has to come before the assignment, which would make both tokens equal. The same token again
    // leaves a refused client as it was.
    this.hasGivenUp &&= this.token === token;
    this.token = token;
  }
}

class Chat extends StandIn {
  connectionState = 'connecting';

  constructor(token: string) {
    super(token, 3 * minute);
  }

  change(state: 'connected' | 'connecting' | 'refused'): void {
    this.connectionState = state === 'refused' ? 'denied' : state;
    this.emit('connectionStateChanged', this.connectionState);
    if (state === 'connected') {
      this.emit('initialized');
    }
  }

  async updateToken(token: string): Promise<void> {
    this.take(token);
  }

  /** Waits until it has reached the service. */
  async shutdown(): Promise<void> {
    this.isEnded = this.connectionState !== 'connecting';
  }
}

class Line extends StandIn {
  state = 'unregistered';
  isBusy = false;
  calls = [];
  updateToken = this.take;

  constructor(token: string) {
    super(token, 20 * second);
  }

  get rings(): boolean {
    return !this.isEnded && this.isConnected && isGood(this.token);
  }

  /** Refused, it goes on to say that it is registered. */
  change(state: 'connected' | 'connecting' | 'refused'): void {
    if (state === 'refused') {
      // 20104 begins with 201, which `VoiceLine` takes for a refusal. The state stays as it was,
      // so the error is the only sign.
      this.emit('error', Object.assign(new Error(), { code: 20104 }));
    } else {
      this.state = state === 'connected' ? 'registered' : 'unregistered';
    }
  }

  async register(): Promise<void> {
    this.state = 'registering';
  }

  destroy(): void {
    this.isEnded = true;
  }
}

describe('Upkeep', () => {
  let common: Common;
  let shown: string[];
  let told: string[];
  let refreshed: number;

  const answer = () => Object.fromEntries(names.filter((name) => !world.lacks.includes(name)).map((name) => [name, issue(name)])) as object as SessionReply;
  /** Another page asks, too. */
  const visit = () => TestBed.inject(Upkeep).renewTokens(answer());
  // In each step the app's timers and promises run first, then the clients react to the result.
  const pass = async (time: number) => {
    for (const end = Date.now() + time; Date.now() < end; ) {
      await vi.advanceTimersByTimeAsync(second);
      world.clients.forEach((client) => client.pass());
    }
  };
  // Exactly two chats have to be connected; one left over from a replacement would count as a
  // failure, too.
  const isUp = () => rings() && hears() === 2;
  const rings = () => world.clients.some((client) => client instanceof Line && client.rings && nameOf(client.token) === 'twilio_incoming_call_token');
  const hears = () => world.clients.filter((client) => client instanceof Chat && !client.isEnded && client.connectionState === 'connected').length;
  /** How many seconds pass until it is so. */
  const until = async (holds: () => boolean) => {
    const began = Date.now();
    while (!holds() && Date.now() - began < 2 * hour) {
      await pass(second);
    }
    return (Date.now() - began) / second;
  };

  beforeEach(async () => {
    // Comes first, so that whatever is created below gets the fake clock.
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockReturnValue();
    Object.assign(world, { unreachable: [], refuses: [], revoked: 0, lacks: [], asked: 0, clients: [] });
    // `told` keeps every message, while `shown` loses those that were dismissed.
    [shown, told, refreshed] = [[], [], 0];
    TestBed.configureTestingModule({
      providers: [
        memoryStorage(),
        {
          provide: Adapters,
          useValue: { connectChat: async (token: string) => new Chat(token), openVoiceDevice: async (token: string) => new Line(token) },
        },
        {
          provide: Overlays,
          useValue: {
            toast: async (message: string) => {
              told.push(message);
              shown.push(message);
              return { dismiss: () => (shown = shown.filter((one) => one !== message)) };
            },
          },
        },
        {
          provide: Session,
          useValue: {
            get_logged_in_user_data: async () => {
              world.asked++;
              // The reply reaches `Upkeep` before the request is done, as a refresh of the session
              // would bring it.
              visit();
            },
          },
        },
      ],
    });
    common = TestBed.inject(Common);
    TestBed.inject(Events).subscribe('channelUpdates', () => refreshed++);
  });
  afterEach(() => {
    TestBed.inject(Calls).stop();
    TestBed.inject(ChatClients).stop();
    // Once both are stopped, no interval or retry may be left. This has to be counted while the
    // timers are still fake.
    expect(vi.getTimerCount()).toBe(0);
    vi.useRealTimers();
  });

  const start = async () => {
    const reply = answer();
    // `Upkeep.start` reads the first token of a link under this key.
    names.forEach((name) => TestBed.inject(ApplicationStorage).save(`${name}_key`, reply[name]));
    void TestBed.inject(ChatClients).initializeTwilioChat();
    void TestBed.inject(ChatClients).public_initializeTwilioChat();
    TestBed.inject(Calls).start();
    await pass(3 * second);
  };

  it('keeps everything up all day, with few requests', async () => {
    await start();
    let silent = 0;
    for (let minutes = 0; minutes < 24 * 60; minutes++) {
      await pass(minute);
      silent += isUp() ? 0 : 1;
    }
    // Four clients in all: two chats and two lines live through the day on renewed tokens, and
    // none is opened anew.
    expect([silent, told, refreshed, world.clients.length]).toEqual([0, [], 0, 4]);
    expect(world.asked).toBeLessThan(3 * 24);
  });

  const [staff, web, outgoing, incoming] = names;
  const chats = [staff, web];
  const offline = (is: boolean) => {
    common.is_internet_available = !is;
    world.unreachable = is ? [...names] : [];
  };

  // `asks` is the most requests while it is broken, `back` the most seconds until everything is up
  // again, and `refreshes` the least number of refreshes. With calls refused, the pause between
  // requests grows to the line's `rest` of 120 seconds: 24 hours hold 720 of these, and 750 leaves
  // room for the quicker first ones. The 65 minutes outlast a token's hour, so the one taken at
  // the start runs out.
  it.each<[string, (on: boolean) => void, number, { asks: number; back: number; tells?: string; refreshes?: number }]>([
    ['the tokens are taken back', (on) => on && (world.revoked = Date.now()), second, { asks: 1, back: 1 }],
    ['the replies lack the token for calls', (on) => (world.lacks = on ? [incoming] : []), 65 * minute, { asks: 8, back: 120, tells: 'calls' }],
    ['calls are refused all day', (on) => (world.refuses = on ? [incoming] : []), 24 * hour, { asks: 750, back: 120, tells: 'calls' }],
    ['the voice service is out of reach', (on) => (world.unreachable = on ? [outgoing, incoming] : []), 45 * minute, { asks: 30, back: 20, tells: 'calls' }],
    ['chats are refused all day', (on) => (world.refuses = on ? chats : []), 24 * hour, { asks: 320, back: 300, tells: 'messages', refreshes: 1400 }],
    ['the chat service is out of reach', (on) => (world.unreachable = on ? chats : []), 45 * minute, { asks: 0, back: 1, tells: 'messages', refreshes: 44 }],
    ['the computer is offline', offline, 2 * hour, { asks: 0, back: 2, refreshes: 1 }],
    ['the computer sleeps', (on) => on && vi.setSystemTime(Date.now() + 9 * hour), second, { asks: 1, back: 1, refreshes: 1 }],
  ])('mends what breaks when %s', async (_, happen, lasts, { asks, back, tells, refreshes = 0 }) => {
    await start();
    happen(true);
    await pass(lasts);
    expect(world.asked).toBeLessThanOrEqual(asks);
    expect(shown).toEqual(tells ? [expect.stringContaining(tells)] : []);
    happen(false);
    expect(await until(isUp)).toBeLessThanOrEqual(back);
    // Ten seconds hold two looks of `Upkeep`, enough to take the notice back.
    await pass(10 * second);
    // The notice is gone, and it was given once, however long the trouble lasted.
    expect([shown, told.length]).toEqual([[], tells ? 1 : 0]);
    expect(refreshed).toBeGreaterThanOrEqual(refreshes);
  });

  it('lets calls come as soon as a reply brings the token that was missing at sign-in', async () => {
    world.lacks = [incoming];
    await start();
    await pass(10 * minute);
    // A link that never had a token leads to neither a notice nor a request.
    expect([rings(), told, world.asked]).toEqual([false, [], 0]);
    world.lacks = [];
    visit();
    expect(await until(rings)).toBeLessThanOrEqual(2);
  });
});
