import { inject, Injectable } from '@angular/core';
import { Api, teller, type RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { equals } from '../common/equals';
import { samePage } from '../common/same-page';
import { isStep } from '../navigation/targets';
import { Overlays, type Question } from '../overlays/overlays';
import { Once, type OnceOnly, type Sent } from './once';
import { PageRecords } from './page-records';

export interface Deed<R extends Reply> extends Omit<RequestOptions<R>, 'changes'>, OnceOnly<R> {
  endpoint: string;
  /** The row it is done to; the same can be done to another one meanwhile. */
  row?: string;
  data?: object;
  /** Asked first. */
  ask?: Question;
  /** The reply's message is shown unless this is off. */
  toast?: boolean;
  /** Takes over what the server has accepted, and ends its draft: wherever the user is by then. */
  saved?: (reply: R) => void;
  /** Goes on from there, on the page where it was done. */
  done?: (reply: R) => void;
}

/** Names a deed by what it is done to: "Task for Conor Walsh", or "3 tasks". */
export function nameOf<T extends object>(rows: T | T[], one: (row: T) => string, several: string): string {
  const all = [rows].flat() as T[];
  return all.length === 1 ? one(all[0]) : `${all.length} ${several}`;
}

interface UnderWay {
  what: string;
  data: object | undefined;
  session: number;
  isSeen: () => boolean;
  /** The user has agreed, if he was asked. */
  isSent?: boolean;
}

/**
 * Does one thing on the server for the user: asks, sends and tells. He may go on meanwhile: he still learns how it ended,
 * but is not led anywhere, nor does anything change on the page that he is on.
 */
@Injectable({ providedIn: 'root' })
export class Actions {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly once = inject(Once);
  private readonly onScreen = inject(PageRecords);
  private readonly overlays = inject(Overlays);
  private readonly underWay = new Set<UnderWay>();
  /** When the user has last changed something, or may have. */
  changedAt = 0;
  /** The deed that has just failed: the message about it may still be there. */
  private failed = '';

  /** Answers whether it was done; if not, the caller puts its control back. While the same deed is under way a second call only says so. */
  async do<R extends Reply>({ endpoint, row = '', data, ask, toast = true, saved, done, once, look, over, tells, ...options }: Deed<R>): Promise<boolean> {
    const stillHere = samePage(this.common);
    const told = { success: teller(this.common, options.name), error: teller(this.common, options.name, options.otherwise) };
    const tell = ({ message }: Partial<Reply>, status: 'success' | 'error') =>
      this.overlays.show_toast_success_error_msg({ message: told[status](message), status });
    // A step loaded anew would begin anew.
    const lookAgain = () => stillHere() && !isStep(this.common.current_page_url) && this.onScreen.lookAgain();
    const isSeen = () => stillHere() && (options.wanted?.() ?? true);
    const deed: UnderWay = { what: `${endpoint} ${row}`, data, session: this.api.session, isSeen };
    const first = [...this.underWay].find((one) => isSame(deed, one));
    if (first) {
      if (first.isSent && options.other !== 'ignore') {
        this.overlays.sayUnderWay(`${options.name ?? 'This'} is still under way.`);
      }
      return false;
    }
    this.underWay.add(deed);
    try {
      const { on, refused, ...more } = options;
      const request = (sent: Sent, unsure: () => void) => {
        deed.isSent = true;
        this.common.deeds_under_way++;
        const reply = this.api.request<R>(sent.endpoint, sent.data, {
          ...more,
          on: on && Object.fromEntries(Object.entries(on).map(([status, does]) => [status, (reply: R) => (isSeen() ? does(reply) : tell(reply, 'error'))])),
          refused: refused && ((reply) => isSeen() && refused(reply)),
          wanted: undefined,
          unsure: () => {
            unsure();
            this.changedAt = performance.now();
            this.failed = deed.what;
            (options.unsure ?? lookAgain)();
          },
          changes: true,
        });
        return reply.finally(() => this.common.deeds_under_way--);
      };
      const reply = await this.once.send({ endpoint, data, name: options.name, ask, once, look, over, tells }, isSeen, request);
      if (!reply && !deed.isSent) {
        if (options.otherwise) {
          tell({}, 'error');
        }
        return false;
      }
      const isMended = !!reply && this.failed === deed.what;
      this.failed = reply ? '' : deed.what;
      if (!reply) {
        return false;
      }
      if (isMended) {
        this.overlays.unsay();
      }
      this.changedAt = performance.now();
      saved?.(reply);
      if (toast) {
        tell(reply, 'success');
      }
      if (isSeen()) {
        done?.(reply);
      }
      return true;
    } finally {
      this.underWay.delete(deed);
    }
  }
}

/** Whoever comes back and does the very same again means what is still under way. */
const isSame = (deed: UnderWay, other: UnderWay): boolean =>
  deed.what === other.what && deed.session === other.session && (other.isSeen() || equals(deed.data, other.data));
