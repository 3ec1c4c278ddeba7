import { inject, Injectable } from '@angular/core';
import { Overlays } from '../core/overlays/overlays';
import { Actions } from '../core/page/actions';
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
  private readonly actions = inject(Actions);
  private readonly changes = inject(InvoiceChanges);
  private readonly overlays = inject(Overlays);
  private readonly underWay = new Set<string>();

  isUnderWay(invoice_id = ''): boolean {
    return this.underWay.has(invoice_id);
  }

  /** Whether anything else can begin that goes by what is due; if not, it has said why. */
  mayBegin(invoice_id: string): boolean {
    const isFree = !this.isUnderWay(invoice_id);
    if (!isFree) {
      this.overlays.sayUnderWay(`${lastOne} is still being saved.`);
    }
    return isFree;
  }

  async send({ endpoint, invoice_id, data, moved }: MoneyDeed): Promise<void> {
    if (!this.mayBegin(invoice_id)) {
      return;
    }
    const forget = () => this.changes.forget(invoice_id);
    // Whoever gets no answer, and saved it again without a look at the balance, might take it twice.
    const end = () => {
      forget();
      moved();
    };
    this.underWay.add(invoice_id);
    // A refusal often means that somebody else has been here.
    await this.actions.do({
      once: `money ${invoice_id}`,
      name: lastOne,
      endpoint,
      data: { invoice_id, ...data },
      saved: end,
      unsure: end,
      refused: forget,
    });
    this.underWay.delete(invoice_id);
  }
}
