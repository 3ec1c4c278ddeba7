import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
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
    delete this.common.invoice_folder_main_list[recordKey(endpoint, ids!())];
    this.events.publish('INVOICE:refresh-detail-page', { invoice_id });
  }
}
