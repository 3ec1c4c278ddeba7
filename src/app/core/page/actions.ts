import { inject, Injectable } from '@angular/core';
import { Api, type RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Overlays, type Question } from '../overlays/overlays';

export interface Deed<R extends Reply> extends Pick<RequestOptions<R>, 'on' | 'wanted' | 'files' | 'overlay' | 'refused'> {
  endpoint: string;
  data: object | (() => object);
  /** Asked first. */
  ask?: Question;
  /** The reply's message is shown unless this is off. */
  toast?: boolean;
  done?: (reply: R) => void;
  /** Puts the control back: the user said no, the server refused, or no answer came. */
  undo?: () => void;
}

/** Does one thing on the server for the user: asks, sends, tells, and puts things back when it did not happen. */
@Injectable({ providedIn: 'root' })
export class Actions {
  private readonly api = inject(Api);
  private readonly overlays = inject(Overlays);
  private readonly underWay = new Set<string>();

  /** Answers whether it was done. A second call while the same deed is under way does nothing. */
  async do<R extends Reply>({ endpoint, data, ask, toast = true, done, undo, ...options }: Deed<R>): Promise<boolean> {
    if (this.underWay.has(endpoint)) {
      return false;
    }
    this.underWay.add(endpoint);
    try {
      const agreed = !ask || (await this.overlays.ask(ask));
      const reply = agreed && (await this.api.request<R>(endpoint, typeof data === 'function' ? data() : data, options));
      if (!reply) {
        undo?.();
        return false;
      }
      if (options.wanted && !options.wanted()) {
        return true;
      }
      if (toast) {
        this.overlays.show_toast_success_error_msg({ message: reply.message, status: 'success' });
      }
      done?.(reply);
      return true;
    } finally {
      this.underWay.delete(endpoint);
    }
  }
}
