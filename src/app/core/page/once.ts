import { inject, Injectable } from '@angular/core';
import type { RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { equals } from '../common/equals';
import { ShopCache } from '../common/shop-cache';
import { Overlays, type Question } from '../overlays/overlays';

export interface Sent {
  endpoint: string;
  data?: object;
}

type How = Pick<RequestOptions<Reply>, 'overlay' | 'lasting' | 'wanted'>;

/** Looks for what was sent, with requests in the given way, and answers as its reply would. */
export type Look<R extends Reply> = (how: How) => Promise<R | null>;

/** What would be there twice if it was done twice. Where that does no harm, nothing stands for it, and a look is enough. */
export interface OnceOnly<R extends Reply> {
  /** Stands for it as long as somebody may do it again: what is written, or words that say what it is done to. */
  once?: object | string | false;
  /** What this doesn't see may be there all the same: it only saves a question. */
  look?: Look<R>;
  /** Saves what has changed since over what is there. Where this answers nothing the user is asked. */
  over?: (seen: R) => Sent | undefined;
  /** A customer hears of it each time. */
  tells?: boolean;
}

interface Doubt {
  name?: string;
  sent?: Sent;
  look?: Look<Reply>;
  tells?: boolean;
}

/** Asked before something is sent that may be there already, or what has been made of it since. */
export const askAgain = (name = 'This', isOther = false): Question => ({
  message: `${name} had no answer, and may have got through. Do you want to send ${isOther ? 'this one, too' : 'it again'}?`,
});

const askForMore = (name = 'This'): Question => ({
  message: `${name} got through as it was first. Do you want to send it again as it is now?`,
});

const named = new ShopCache<object>();

/** What had no answer stays in doubt until it is seen on the server, or the user decides. */
@Injectable({ providedIn: 'root' })
export class Once {
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  private readonly doubts = new WeakMap<object, Doubt>();

  /** Asks what there is to ask, and sends. Answers the reply, also one that got lost. */
  async send<R extends Reply>(
    { endpoint, data, name, ask, once, look, over, tells }: Sent & OnceOnly<R> & { name?: string; ask?: Question },
    isShown: () => boolean,
    request: (sent: Sent, unsure: () => void) => Promise<R | null>,
  ): Promise<R | null> {
    const lookFor = async (look?: Look<Reply>) => {
      const seen = await look?.({ overlay: isShown(), lasting: true, wanted: () => false });
      return seen ? ({ ...seen, message: 'It got through all the same.' } as R) : null;
    };
    const sent = { endpoint, data };
    const about = typeof once === 'string' ? (named.of(this.common)[once] ??= {}) : once || {};
    const doubt = this.doubts.get(about);
    const isSame = equals(doubt?.sent, sent);
    const seen = doubt ? await lookFor(doubt.look) : null;
    if (seen && isSame) {
      this.doubts.delete(about);
      return seen;
    }
    const change = seen ? over?.(seen) : undefined;
    const isSavedOver = change && !(tells && doubt?.tells);
    const again = seen ? askForMore : askAgain;
    const question = !doubt ? ask : isSavedOver ? undefined : again(doubt.name, !isSame);
    // Whoever has left while it was looked for is asked when he comes back to it.
    if (question && !(isShown() && (await this.overlays.ask(question)))) {
      return null;
    }
    let isUnsure = false;
    let reply = await request(change ?? sent, () => (isUnsure = true));
    if (isUnsure) {
      // Of two that may both be on their way nobody can tell which one is there.
      const clear = !doubt || isSame ? look : undefined;
      this.doubts.set(about, { name, tells: tells || doubt?.tells, ...(seen ? { look: async () => seen } : { sent, look: clear }) });
      reply = await lookFor(clear);
    } else if (reply && isSavedOver) {
      reply = { ...reply, message: 'It got through all the same, and is up to date now.' };
    }
    if (reply) {
      this.doubts.delete(about);
    }
    return reply;
  }
}
