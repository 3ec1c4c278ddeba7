import { inject, Injectable } from '@angular/core';
import { Overlays } from '../core/overlays/overlays';
import { InvoiceChanges } from './invoice-changes';

interface MoneyDeed {
  endpoint: 'add_invoice_payment' | 'refund_invoice_payment';
  invoice_id: string;
  data: object;
  /** The money has moved, or may have. */
  moved: () => void;
}

const lastOne = 'The last payment or refund';

/**
 * Takes payments and gives them back, one at a time for each invoice: as long as one is under way nobody knows what is
 * due, and whoever comes back to enter the same again would pay twice.
 */
@Injectable({ providedIn: 'root' })
export class Payments {
  private readonly changes = inject(InvoiceChanges);
  private readonly overlays = inject(Overlays);
  private readonly underWay = new Set<string>();

  /** Whether anything else can begin that goes by what is due; if not, it has said why. */
  mayBegin(invoice_id: string): boolean {
    const isFree = !this.underWay.has(invoice_id);
    if (!isFree) {
      this.overlays.sayUnderWay(`${lastOne} is still being saved.`);
    }
    return isFree;
  }

  async send({ endpoint, invoice_id, data, moved }: MoneyDeed): Promise<void> {
    if (!this.mayBegin(invoice_id)) {
      return;
    }
    this.underWay.add(invoice_id);
    await this.changes.do(invoice_id, {
      once: `money ${invoice_id}`,
      name: lastOne,
      endpoint,
      data,
      saved: moved,
      // Whoever saved it again without a look at the balance might take it twice.
      unsure: moved,
    });
    this.underWay.delete(invoice_id);
  }
}
