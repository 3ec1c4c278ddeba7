import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { beginLoad } from '../core/page/accepted';
import { recordKey } from '../core/page/record-loader';
import { invoiceSource } from './invoice-source';

/** Tells that something has been done to an invoice, or may have been. */
@Injectable({ providedIn: 'root' })
export class InvoiceChanges {
  private readonly common = inject(Common);
  private readonly events = inject(Events);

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
