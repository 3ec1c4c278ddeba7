import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { Modals } from '../core/modals/modals';
import { Navigation, type GoOptions } from '../core/navigation/navigation';
import type { PersonIds } from '../core/person/open-person';

/** Begins new invoices. */
@Injectable({ providedIn: 'root' })
export class NewInvoice {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);

  /** Whether another one may take the place of what is on its way, and may be refused, or was once its pages were left. */
  async mayBegin(): Promise<boolean> {
    const { isSending, isBack } = this.common.CreateInvoiceData.entry;
    return !(isSending || isBack) || this.modals.mayDrop();
  }

  /** For somebody, or without ids for whoever is named then. */
  async begin(person: PersonIds, options?: GoOptions<'create-invoice-basic-detail'>): Promise<void> {
    if (!(await this.mayBegin())) {
      return;
    }
    this.events.publish('clear_create_invoice_data');
    Object.assign(this.common.CreateInvoiceData, person);
    void this.nav.go('create-invoice-basic-detail', {}, options);
  }

  /** Goes on with an unfinished one; else one begins for whom the invoices were listed last. */
  async resume(): Promise<void> {
    const { invoice_subscriber_id: subscriber_id, invoice_customer_id: customer_id, CreateInvoiceData: draft } = this.common;
    if (draft.invoice) {
      // One on file, of which something was refused.
      if (!(await this.mayBegin())) {
        return;
      }
      this.events.publish('clear_create_invoice_data');
    }
    const isForNobody = [draft.subscriber_id, draft.customer_id, draft.b_name, draft.b_email, draft.b_cell_phone].every((text) => !text);
    if (isForNobody) {
      Object.assign(draft, { subscriber_id, customer_id });
    }
    void this.nav.go('create-invoice-basic-detail');
  }
}
