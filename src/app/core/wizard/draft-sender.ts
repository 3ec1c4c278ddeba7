import { inject, Injectable } from '@angular/core';
import { teller, type RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { equals } from '../common/equals';
import { samePage } from '../common/same-page';
import { nothingSaved } from '../constant';
import { Overlays } from '../overlays/overlays';
import { Actions, type Deed } from '../page/actions';
import type { ContactDraft } from './contact-draft';

/** What the server knows of a draft that was sent: the reply that got lost, or none if it isn't there. */
export interface Trace<R extends Reply> {
  reply?: R;
  /** It was there before, and was changed: that can be done once more. */
  isOnFile?: boolean;
}

/** Looks for it, with requests sent in the given way. Null when no answer comes. */
export type Look<R extends Reply> = (how: Pick<RequestOptions<Reply>, 'overlay' | 'lasting'>) => Promise<Trace<R> | null>;

/**
 * Saves a draft only once. Where no answer comes it looks whether the draft is there, and does so again before that is
 * sent anew.
 */
@Injectable({ providedIn: 'root' })
export class DraftSender {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  /** By the draft's entry: looks for what may be saved. Answers whether what is written now can be sent. */
  private readonly doubts = new WeakMap<object, (overlay: boolean, written?: object) => Promise<boolean>>();

  /**
   * Whether it can be sent. If it turns out to be there already, that leads on like its answer, unless what is `written`
   * now is something else.
   */
  async maySend({ entry }: ContactDraft, written?: object): Promise<boolean> {
    if (entry.isSending) {
      this.say('This is still being saved.', 'error');
      return false;
    }
    return (await this.doubts.get(entry)?.(true, written)) ?? true;
  }

  async send<R extends Reply>({ entry }: ContactDraft, { look, written: sent, ...deed }: Deed<R> & { look?: Look<R>; written?: object }): Promise<void> {
    const stillHere = samePage(this.common);
    const told = teller(this.common, deed.name);
    let isUnsure = false;
    let isSaved = false;
    const find = async (overlay: boolean, written = sent) => {
      const trace = await look!({ overlay, lasting: true });
      const reply = trace?.reply;
      const isChanged = !equals(written, sent);
      if (isChanged && trace?.isOnFile) {
        this.doubts.delete(entry);
        return true;
      }
      if (reply && this.doubts.delete(entry)) {
        isSaved = true;
        this.overlays.unsay();
        const since = isChanged ? ' What you have changed since is not in it.' : '';
        const message = told((reply.message ?? 'It was saved all the same.') + since);
        deed.saved?.(reply);
        this.say(message, 'success');
        if (stillHere()) {
          deed.done?.(reply);
        }
      }
      return !!trace && !reply;
    };
    entry.isSending = true;
    try {
      isSaved = await this.actions.do<R>({
        ...deed,
        unsure: () => {
          isUnsure = true;
          deed.unsure?.();
        },
      });
      if (isUnsure && look) {
        this.doubts.set(entry, find);
        if (await find(stillHere())) {
          this.overlays.unsay();
          this.say(told(nothingSaved), 'error');
        }
      }
    } finally {
      entry.isSending = false;
      entry.isBack = !isSaved && !stillHere();
    }
  }

  private say(message: string, status: 'success' | 'error'): void {
    this.overlays.show_toast_success_error_msg({ message, status });
  }
}
