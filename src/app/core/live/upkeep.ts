import { inject, Injectable, NgZone } from '@angular/core';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Session } from '../session/session';
import { report } from './report';

export const minute = 60_000;
/** Milliseconds between two looks at the links. */
const beat = 5000;
/** How soon the first new token that was of no use is followed by another one. */
const firstPause = 10_000;
/** What was said during a shorter loss comes with the connection. */
const longLoss = 20_000;

/** A connection to a live service. The services' clients give up in more ways than they tell of, so `Upkeep` looks after it. */
export abstract class Link<Client> {
  private readonly upkeep = inject(Upkeep);
  /** The session's token that it takes. */
  abstract readonly token: Extract<keyof SessionReply, `twilio_${string}`>;
  /** How many milliseconds may lie between two tries to mend it, which come ever more rarely. */
  abstract readonly rest: number;

  protected abstract client: Client | null;
  /** Changes with each client that is asked for: one may come too late. */
  private turn = {};
  /** Its token runs out. */
  isEnding = false;

  /** It does what it is there for. */
  abstract get isUp(): boolean;
  /** It won't be up again by itself, after so many milliseconds without. */
  abstract isLost(waited: number): boolean;
  /** What the user has to know when it has been down for so many milliseconds. */
  abstract complaint(down: number): string;
  /** Nothing is done to it for now. */
  get isInUse(): boolean {
    return false;
  }
  /** Runs now and then while it is down, and when it is up again. */
  catchUp(): void {}

  /** Goes on with a new token, or opens it anew. */
  abstract renew(token: string): Promise<void>;
  protected abstract create(token: string): Promise<Client>;
  protected abstract follow(client: Client): void;
  protected abstract end(client: Client): void;

  /** Keeps it up from now on, in place of what there was. */
  start(): Promise<void> {
    this.close();
    return this.upkeep.start(this);
  }

  stop(): void {
    this.upkeep.stop(this);
    this.close();
  }

  protected async open(token: string): Promise<void> {
    this.close();
    const { turn } = this;
    const client = await this.create(token).catch((error) => report('There is no connection', error));
    if (client && turn === this.turn) {
      this.client = client;
      this.follow(client);
    } else if (client) {
      this.end(client);
    }
  }

  protected close(): void {
    const { client } = this;
    this.turn = {};
    this.client = null;
    if (client) {
      this.end(client);
    }
  }

  protected expire(): void {
    this.isEnding = true;
    this.changed();
  }

  /** Has it looked at without delay. */
  protected changed(): void {
    this.upkeep.look();
  }
}

/** What is known of a link that should be up. */
interface Care {
  /** What it was given last. Nothing as long as there was none: the shop may not have the service. */
  token?: string;
  /** When it was last up, or given a token. */
  seen: number;
  /** For how many milliseconds it has been down. */
  down: number;
  /** When it was last tried to mend it, and how long to wait after that. */
  tried: number;
  pause: number;
}

/**
 * Keeps the links of a session up: what should be connected is compared with what is, all the time. What differs gets
 * new tokens until it does no longer, and the user hears of it when that takes long.
 */
@Injectable({ providedIn: 'root' })
export class Upkeep {
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);
  private readonly storage = inject(ApplicationStorage);
  private readonly zone = inject(NgZone);
  private readonly links = new Map<Link<unknown>, Care>();
  private readonly notices = new Map<string, Promise<HTMLIonToastElement>>();
  private watch: ReturnType<typeof setInterval> | undefined;
  private looked = 0;
  private asking: Promise<unknown> | null = null;
  private latest: { reply: Partial<SessionReply>; came: number } = { reply: {}, came: 0 };

  async start(link: Link<unknown>): Promise<void> {
    const care: Care = { seen: 0, down: 0, tried: 0, pause: 0 };
    this.links.set(link, care);
    // It may have been for another shop.
    this.latest = { reply: {}, came: 0 };
    if (!this.watch) {
      this.looked = Date.now();
      this.watch = this.zone.runOutsideAngular(() => setInterval(() => this.look(), beat));
    }
    const token = await this.storage.get(`${link.token}_key`);
    // Meanwhile a reply may have brought one.
    if (this.links.get(link) === care && !care.token) {
      await this.give(link, care, { [link.token]: token });
    }
  }

  stop(link: Link<unknown>): void {
    this.links.delete(link);
    if (!this.links.size) {
      clearInterval(this.watch);
      this.watch = undefined;
      this.say([]);
    }
  }

  /** Every refresh of the session brings new tokens. One that is missing is asked for again. */
  renewTokens(reply: SessionReply): void {
    this.latest = { reply, came: Date.now() };
    for (const [link, care] of this.links) {
      if (!care.token || needsToken(link, care)) {
        void this.give(link, care, reply);
      }
    }
  }

  look(): void {
    const now = Date.now();
    const isOnline = this.common.is_internet_available;
    const passed = now - this.looked;
    // Offline or asleep, no link could try, and none has heard anything.
    const wasAway = !isOnline || passed > 2 * minute;
    this.looked = now;
    const known = [...this.links].filter(([, { token }]) => token);
    for (const [link, care] of known) {
      const { down } = care;
      const isFine = link.isUp || link.isInUse;
      care.down = wasAway ? Math.max(down, longLoss) : isFine ? 0 : down ? down + passed : 1;
      if (wasAway || link.isUp) {
        care.seen = now;
      }
      if (link.isUp && now - care.tried > link.rest) {
        care.pause = 0;
      }
      if (care.down ? Math.floor(care.down / minute) > Math.floor(down / minute) : down >= longLoss) {
        this.zone.run(() => link.catchUp());
      }
    }
    if (isOnline) {
      this.mend(known, now);
    }
    this.say(known.map(([link, { down }]) => link.complaint(down)).filter(Boolean));
  }

  private mend(known: [Link<unknown>, Care][], now: number): void {
    const { reply, came } = this.latest;
    // All tokens run out together: what came a moment ago need not be asked for again.
    const isFresh = ([link, { token }]: [Link<unknown>, Care]) => now - came < minute && reply[link.token] !== token;
    const needy = known.filter((one) => needsToken(...one) && !(isFresh(one) && this.give(...one, reply)));
    if (!this.asking && needy.some(([, { tried, pause }]) => now - tried >= pause)) {
      for (const [{ rest }, care] of needy) {
        care.tried = now;
        care.pause = Math.min(2 * care.pause || firstPause, rest);
      }
      this.asking = this.zone.run(() => this.session.get_logged_in_user_data()).finally(() => (this.asking = null));
    }
  }

  /** Answers nothing when there is no token to give. */
  private give(link: Link<unknown>, care: Care, tokens: Partial<SessionReply>): Promise<void> | null {
    const token = tokens[link.token];
    if (!token) {
      return null;
    }
    Object.assign(care, { token, seen: Date.now() });
    link.isEnding = false;
    return link.renew(token);
  }

  /** Says what is wrong, and takes back what no longer is. */
  private say(wrongs: string[]): void {
    for (const [wrong, notice] of this.notices) {
      if (!wrongs.includes(wrong)) {
        this.notices.delete(wrong);
        void notice.then((toast) => toast.dismiss());
      }
    }
    for (const wrong of wrongs) {
      if (!this.notices.has(wrong)) {
        this.notices.set(wrong, this.zone.run(() => this.overlays.toast(wrong, 'error')));
      }
    }
  }
}

const needsToken = (link: Link<unknown>, { seen }: Care): boolean =>
  !link.isInUse && (link.isEnding || (!link.isUp && link.isLost(Date.now() - seen)));
