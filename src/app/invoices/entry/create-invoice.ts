/*
 * Sets up the wizard flow for a new invoice: which page shows each step, which step lies before
 * another, and that leaving it shows the list.
 */
import { Injectable } from '@angular/core';
import type { TargetName } from '../../core/navigation/targets';
import { InvoiceFlow, type Step } from '../draft/invoice-flow';

/** Writes a new invoice. */
@Injectable({ providedIn: 'root' })
export class CreateInvoice extends InvoiceFlow {
  override readonly title = 'New Invoice';
  /**
   * Search and last both have the customer step as parent; customer and choice have none here.
   */
  protected override readonly parentOf: { [side in Step]?: Step } = { search: 'customer', last: 'customer' };
  protected override readonly pages: { [step in Step]?: TargetName } = {
    customer: 'create-invoice-basic-detail',
    search: 'create-invoice-search-customer',
    choice: 'create-invoice-commu-preference',
    last: 'create-invoice-step2',
  };

  protected override get mayBeUntold(): boolean {
    return !!this.draft.cust_subs_data;
  }

  protected override exit(): void {
    this.showList();
  }
}
