import { inject, Injectable } from '@angular/core';
import { Api, type RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import { Overlays, type Question } from '../overlays/overlays';

export interface Deed<R extends Reply> extends Omit<RequestOptions<R>, 'changes'> {
  endpoint: string;
  /** The row it is done to; the same can be done to another one meanwhile. */
  row?: string;
  data?: object;
  /** Asked first. */
  ask?: Question;
  /** The reply's message is shown unless this is off. */
  toast?: boolean;
  done?: (reply: R) => void;
  /** The user learns how it ended wherever he is by then; else only on the page where he did it. */
  outlives?: boolean;
}

/** Does one thing on the server for the user: asks, sends and tells. */
@Injectable({ providedIn: 'root' })
export class Actions {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  /** What is being done, and whether its page is still there to wait for it. */
  private readonly underWay = new Map<string, () => boolean>();

  /** Answers whether it was done; if not, the caller puts its control back. A second call while the same deed is under way does nothing. */
  async do<R extends Reply>({ endpoint, row = '', data, ask, toast = true, done, outlives, ...options }: Deed<R>): Promise<boolean> {
    const deed = `${endpoint} ${row}`;
    if (this.underWay.get(deed)?.()) {
      return false;
    }
    const stillHere = samePage(this.common);
    const wanted = () => (outlives || stillHere()) && (options.wanted?.() ?? true);
    this.underWay.set(deed, wanted);
    try {
      const agreed = !ask || (await this.overlays.ask(ask));
      const reply = agreed && (await this.api.request<R>(endpoint, data, { ...options, wanted, changes: true }));
      if (!reply) {
        return false;
      }
      if (!wanted()) {
        return true;
      }
      if (toast) {
        this.overlays.show_toast_success_error_msg({ message: reply.message, status: 'success' });
      }
      done?.(reply);
      return true;
    } finally {
      if (this.underWay.get(deed) === wanted) {
        this.underWay.delete(deed);
      }
    }
  }
}
