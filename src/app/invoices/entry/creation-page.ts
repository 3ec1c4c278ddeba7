import { Directive, inject } from '@angular/core';
import { InvoicePage } from '../draft/invoice-page';
import type { InvoiceFlow } from '../draft/invoice-flow';
import { CreateInvoice } from './create-invoice';

/** A step on the way to a new invoice. */
@Directive()
export abstract class CreationPage extends InvoicePage {
  protected override readonly flow: InvoiceFlow = inject(CreateInvoice);

  protected override readonly howToGoOn = 'This invoice is not saved, and is lost once you open another one or the list of invoices';

  protected override enter(): Promise<void> {
    // The browser's own buttons lead here from one that is changed, too: it must not be made a second time.
    if (this.draft.invoice) {
      this.drafts.end();
    }
    return super.enter();
  }

  /** "Send Payment Request" goes on with what was left, unless another invoice has been begun. */
  protected override dropWork(): void {}
}
