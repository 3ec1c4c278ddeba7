import { inject, Injectable } from '@angular/core';
import type { Reply } from '../core/api/records';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { beginLoad } from '../core/page/accepted';
import { Actions, type Deed } from '../core/page/actions';
import { recordKey } from '../core/page/record-loader';
import { invoiceSource } from './invoice-source';

/** Does something to an invoice, or tells that it has been done. */
@Injectable({ providedIn: 'root' })
export class InvoiceChanges {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly events = inject(Events);

  /** However it ends, the invoice comes anew: without an answer it may be done, and who is refused may have come second. */
  do(invoice_id: string, { data, saved, unsure, ...deed }: Deed<Reply>): Promise<boolean> {
    const forget = () => this.forget(invoice_id);
    return this.actions.do({
      ...deed,
      data: { invoice_id, ...data },
      saved: (reply) => {
        forget();
        saved?.(reply);
      },
      unsure: () => {
        forget();
        unsure?.();
      },
      refused: forget,
    });
  }

  /** Its page loads it anew, now or when it is opened: no sum from before may come back. */
  forget(invoice_id: string): void {
    const { endpoint, ids } = invoiceSource(this.common, () => invoice_id);
    const { invoice_folder_main_list: cache } = this.common;
    const key = recordKey(endpoint, ids!());
    delete cache[key];
    // What is on its way is from before, too.
    beginLoad(cache, key);
    this.events.publish('INVOICE:refresh-detail-page', { invoice_id });
  }
}
