import { inject, Injectable } from '@angular/core';
import type { RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { equals } from '../common/equals';
import { Overlays, type Question } from '../overlays/overlays';

export interface Sent {
  endpoint: string;
  data?: object;
}

type How = Pick<RequestOptions<Reply>, 'overlay' | 'lasting' | 'wanted'>;

/** Looks for what was sent, with requests in the given way, and answers as its reply would. */
export type Look<R extends Reply> = (how: How) => Promise<R | null>;

/** What would be there twice if it was done twice. */
export interface OnceOnly<R extends Reply> {
  /** Stands for it. */
  once?: object;
  /** What this doesn't see may be there all the same: it only saves a question. */
  look?: Look<R>;
  /** Brings what is there up to date with what has changed since. Without this the user is asked. */
  over?: (seen: R) => Sent;
}

interface Doubt {
  name?: string;
  sent?: Sent;
  look?: Look<Reply>;
}

/** Asked before something is sent that may be there already. */
export const askAgain = (name = 'This', isSeen = false): Question => ({
  message: isSeen
    ? `${name} got through as it was first. Do you want to send this one, too?`
    : `${name} had no answer, and may have got through. Do you want to send it again?`,
});

/** What had no answer stays in doubt until it is seen on the server, or the user decides. */
@Injectable({ providedIn: 'root' })
export class Once {
  private readonly overlays = inject(Overlays);
  private readonly doubts = new WeakMap<object, Doubt>();

  /** Asks what there is to ask, and sends. Answers the reply, also one that got lost. */
  async send<R extends Reply>(
    { endpoint, data, name, ask, once = {}, look, over }: Sent & OnceOnly<R> & { name?: string; ask?: Question },
    isShown: () => boolean,
    request: (sent: Sent, unsure: () => void) => Promise<R | null>,
  ): Promise<R | null> {
    const lookFor = async (look?: Look<Reply>) => {
      const seen = await look?.({ overlay: isShown(), lasting: true, wanted: () => false });
      return seen ? ({ ...seen, message: 'It got through all the same.' } as R) : null;
    };
    const sent = { endpoint, data };
    const last = this.doubts.get(once);
    // Another note on the same record has another name.
    const doubt = last?.name === name ? last : undefined;
    const isSame = equals(doubt?.sent, sent);
    let reply = doubt ? await lookFor(doubt.look) : null;
    if (!reply || !isSame) {
      const seen = reply;
      const question = !doubt ? ask : seen && over ? undefined : askAgain(name, !!seen);
      if (question && !(await this.overlays.ask(question))) {
        return null;
      }
      let isUnsure = false;
      reply = await request(seen && over ? over(seen) : sent, () => (isUnsure = true));
      if (isUnsure) {
        // Of two that may both be on their way nobody can tell which one is there.
        const clear = !doubt || isSame ? look : undefined;
        this.doubts.set(once, seen ? { name, look: async () => seen } : { name, sent, look: clear });
        reply = await lookFor(clear);
      }
    }
    if (reply) {
      this.doubts.delete(once);
    }
    return reply;
  }
}
