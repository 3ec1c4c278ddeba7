import { inject, Injectable } from '@angular/core';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { ShopCache } from '../common/shop-cache';
import type { Cache } from '../common/state/lists.state';
import { Overlays } from '../overlays/overlays';
import { Actions, type Deed } from '../page/actions';

interface Letter {
  written?: object;
  isSending?: boolean;
}

const kept = new ShopCache<Letter>();

/**
 * What somebody has written and sent, by what it answers, until the server has taken it. Its composer may be left at
 * once: the same isn't written a second time meanwhile, and what does not go out is there when it opens again.
 * Whoever opens it asks `mayWrite` first; the composer begins with `takeBack`.
 */
@Injectable({ providedIn: 'root' })
export class Letters {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);

  /** A change of shop would lose them, or how they end. */
  get holdsWork(): boolean {
    return Object.values(this.all).some(({ written, isSending }) => !!written || isSending);
  }

  isSending(key: string): boolean {
    return !!this.all[key]?.isSending;
  }

  /** Whether the last one has gone out; else says that it is on its way. */
  mayWrite(key: string, name: string): boolean {
    if (this.isSending(key)) {
      this.overlays.sayUnderWay(`${name} is still being sent.`);
      return false;
    }
    return true;
  }

  /** What was written before and did not go out, for its composer, which takes care of it from now on. */
  takeBack(key: string): object {
    const letter = this.all[key];
    if (!letter?.written || letter.isSending) {
      return {};
    }
    const { written } = letter;
    letter.written = undefined;
    return written;
  }

  /**
   * Answers whether it was sent. `wanted` says whether its composer is still open, where that can be closed alone; what
   * waits elsewhere needs no `written`.
   */
  async send(key: string, deed: Deed<Reply> & { name: string }, written?: object): Promise<boolean> {
    if (!this.mayWrite(key, deed.name)) {
      return false;
    }
    const { all } = this;
    const letter = (all[key] ??= {});
    Object.assign(letter, { written, isSending: true });
    const samePlace = samePage(this.common);
    const stillHere = () => samePlace() && (deed.wanted?.() ?? true);
    this.common.half_written.add(this);
    const isSent = await this.actions.do({
      ...deed,
      once: deed.once ?? letter,
      otherwise: () => (stillHere() || all !== this.all ? '' : 'What you wrote is kept for when you write again.'),
    });
    letter.isSending = false;
    if (isSent) {
      delete all[key];
    } else if (stillHere()) {
      letter.written = undefined;
    }
    return isSent;
  }

  private get all(): Cache<Letter> {
    return kept.of(this.common);
  }
}
