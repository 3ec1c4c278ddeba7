import type { InvoiceOnFile } from '../../core/common/state/drafts.state';
import { InvoiceFlow, type Step } from './invoice-flow';

/** Works on an invoice that is on file, and leads back to it. */
export abstract class OnFileFlow extends InvoiceFlow {
  abstract readonly work: InvoiceOnFile['work'];
  /** With which the work begins. */
  abstract readonly first: Step;

  /** "Back" drops what was changed, as it says. */
  override back(step: Step): void {
    if (step === this.first) {
      this.exit();
    } else {
      super.back(step);
    }
  }

  protected override exit(): void {
    this.ways.returnTo(this.invoice_id);
  }
}
