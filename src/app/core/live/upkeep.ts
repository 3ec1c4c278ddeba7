import { inject, Injectable, NgZone } from '@angular/core';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Session } from '../session/session';
import type { Link } from './link';
import { report } from './report';

const minute = 60_000;
/** Milliseconds between two looks at the links. */
const beat = 5000;
/** How soon new tokens that were of no use are followed by others. */
const firstPause = 10_000;
/** What was said during a shorter loss comes with the connection. After it, each client still has time to connect by itself. */
const longLoss = 10_000;

/**
 * Keeps the links of a session up: looks at them all the time, gets new tokens for those that need some, and says what
 * has been down for long.
 */
@Injectable({ providedIn: 'root' })
export class Upkeep {
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);
  private readonly storage = inject(ApplicationStorage);
  private readonly zone = inject(NgZone);
  private readonly links = new Set<Link>();
  private readonly notices = new Map<string, Promise<HTMLIonToastElement>>();
  private watch: ReturnType<typeof setInterval> | undefined;
  private looked = 0;
  /** What came last and no link has taken yet. */
  private tokens: Partial<SessionReply> = {};
  /** When new ones were last asked for, and how long to wait after that. */
  private asked = 0;
  private pause = 0;

  async start(link: Link): Promise<void> {
    this.links.add(link);
    // They may be for another shop.
    this.tokens = {};
    this.looked = Date.now();
    clearInterval(this.watch);
    this.watch = this.zone.runOutsideAngular(() => setInterval(() => this.look(), beat));
    const token = await this.storage.get(`${link.token}_key`);
    // Meanwhile a reply may have brought one.
    if (token && this.links.has(link) && link.needsToken) {
      await link.take(token);
    }
  }

  stop(link: Link): void {
    this.links.delete(link);
    if (!this.links.size) {
      clearInterval(this.watch);
      this.say([]);
    }
  }

  /** Every refresh of the session brings new tokens. */
  renewTokens(reply: SessionReply): void {
    this.tokens = { ...reply };
    this.look();
  }

  look(): void {
    const isOnline = this.common.is_internet_available;
    const passed = Date.now() - this.looked;
    this.looked += passed;
    for (const link of this.links) {
      const { down } = link;
      // Offline or asleep, no link could try, and none has heard anything.
      link.down = !isOnline || passed > 2 * minute ? longLoss : !link.since || link.isUp ? 0 : down + passed;
      if (link.down ? Math.floor(link.down / minute) > Math.floor(down / minute) : down >= longLoss) {
        this.zone.run(() => link.catchUp());
      }
      if (isOnline && link.needsToken) {
        this.renew(link);
      }
    }
    this.say([...this.links].map((link) => link.complaint(link.down > 3 * minute)).filter(Boolean));
  }

  private renew(link: Link): void {
    const token = this.tokens[link.token];
    delete this.tokens[link.token];
    if (token) {
      this.zone.run(() => link.take(token)).catch((error) => report('A token was of no use', error));
    } else if (link.since) {
      this.ask(link.rest);
    }
  }

  /** Others come ever more rarely, until none was needed for long. */
  private ask(rest: number): void {
    const waited = Date.now() - this.asked;
    const pause = Math.min(this.pause, rest);
    if (waited >= pause) {
      this.asked += waited;
      this.pause = waited > 10 * minute ? firstPause : 2 * pause;
      void this.zone.run(() => this.session.get_logged_in_user_data());
    }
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
        this.notices.set(wrong, this.overlays.toast(wrong, 'error'));
      }
    }
  }
}
