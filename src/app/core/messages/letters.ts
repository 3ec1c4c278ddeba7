import { inject, Injectable } from '@angular/core';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { equals } from '../common/equals';
import { samePage } from '../common/same-page';
import { ShopCache } from '../common/shop-cache';
import type { Cache } from '../common/state/lists.state';
import { Overlays } from '../overlays/overlays';
import { Actions, type Deed } from '../page/actions';
import type { Look } from '../wizard/draft-sender';

interface Letter {
  written?: object;
  isSending?: boolean;
  /** Names the last one that had no answer: it may have got through. */
  unsure?: string;
  /** What that one said. */
  data?: object;
  /** Finds out whether it has. */
  look?: Look<Reply>;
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
      this.tell(`${name} is still being sent.`);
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
   * waits elsewhere needs no `written`. Without a `look` the user is asked before he sends what may have got through.
   */
  async send(key: string, { look, ...deed }: Deed<Reply> & { name: string; look?: Look<Reply> }, written?: object): Promise<boolean> {
    if (!this.mayWrite(key, deed.name)) {
      return false;
    }
    const { all } = this;
    const letter = (all[key] ??= {});
    Object.assign(letter, { written, isSending: true, look: letter.unsure ? letter.look : look });
    let { ask } = deed;
    const stillHere = samePage(this.common);
    const isOpen = () => stillHere() && (deed.wanted?.() ?? true);
    this.common.half_written.add(this);
    const isThere = async () => {
      const trace = letter.unsure ? await letter.look?.({ overlay: false, lasting: true }) : null;
      if (!trace || all !== this.all) {
        return false;
      }
      letter.unsure = undefined;
      this.overlays.unsay();
      const { reply } = trace;
      if (reply && !equals(letter.data, deed.data)) {
        // That was another one.
        letter.look = look;
        ask = { message: `${deed.name} was sent all the same, as you wrote it first. Do you want to send this one, too?` };
        return false;
      }
      if (reply) {
        deed.saved?.(reply);
        this.tell(`${deed.name} was sent all the same.`, 'success');
        if (isOpen()) {
          deed.done?.(reply);
        }
      } else if (isOpen()) {
        this.tell('There was no answer, and nothing was sent. Please try again.');
      }
      return !!reply;
    };
    const send = () =>
      this.actions.do({
        ...deed,
        ask: letter.unsure ? { message: `${letter.unsure} had no answer, and may have got through. Do you want to go on?` } : ask,
        unsure: () => Object.assign(letter, { unsure: deed.name, data: deed.data }),
      });
    const isSent = (await isThere()) || (await send()) || (await isThere());
    letter.isSending = false;
    if (isSent) {
      delete all[key];
    } else if (isOpen()) {
      letter.written = undefined;
    } else if (all === this.all) {
      this.tell(`${deed.name} is kept for when you write again.`);
    }
    return isSent;
  }

  private tell(message: string, status: 'success' | 'error' = 'error'): void {
    this.overlays.show_toast_success_error_msg({ message, status });
  }

  private get all(): Cache<Letter> {
    return kept.of(this.common);
  }
}
