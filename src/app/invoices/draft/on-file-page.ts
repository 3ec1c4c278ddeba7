import { Directive } from '@angular/core';
import type { Invoice } from '../invoice';
import { invoiceSource, leaveFor } from '../invoice-source';
import { InvoicePage } from './invoice-page';
import type { OnFileFlow } from './on-file-flow';

/** A step of changing an invoice, or of sending it again. */
@Directive()
export abstract class OnFilePage extends InvoicePage {
  protected abstract override readonly flow: OnFileFlow;

  protected readonly loader = this.record<Invoice>({
    ...invoiceSource(this.common, () => this.query['invoice_id'] ?? ''),
    // Nobody changes what was due a while ago.
    cache: undefined,
    taken: (record) => {
      this.drafts.open(this.flow.work, record);
      this.begin();
    },
    refused: leaveFor(this.nav, () => this.flow.showList()),
  });

  /** The invoice is there. */
  protected abstract begin(): void;

  protected override load(): void {
    const { invoice_id } = this.query;
    if (!invoice_id) {
      this.flow.showList();
    } else if (this.drafts.isOpen(this.flow.work, invoice_id)) {
      this.begin();
    } else if (this.step === this.flow.first) {
      this.drafts.end();
      void this.loader.enter();
    } else {
      // By a link, or after a reload.
      this.flow.show(this.flow.first);
    }
  }

  /** The phone's back button leads to the customer, and only from there out of the work: then it asks. */
  protected override async pressBack(): Promise<void> {
    if (this.step === 'customer') {
      this.flow.leave();
    } else {
      this.flow.mend('customer');
    }
  }
}
