/*
 * Sets the order and pages for changing an invoice. The work starts and ends on "last", while the
 * customer and contact steps are side trips from it.
 */
import { Injectable } from '@angular/core';
import type { TargetName } from '../../core/navigation/targets';
import type { Step } from '../draft/invoice-flow';
import { OnFileFlow } from '../draft/on-file-flow';

/** Changes an invoice: begins with the whole of it, from which the other steps are opened. */
@Injectable({ providedIn: 'root' })
export class EditInvoice extends OnFileFlow {
  override readonly title = 'Edit Invoice';
  override readonly work = 'edit';
  override readonly first = 'last';
  /**
   * One stop only, in place of the three of InvoiceFlow.
   */
  protected override readonly way = [{ step: 'last' as const }];
  /**
   * These addresses also decide isShown: leaving them all makes InvoicePage call drafts.leave().
   */
  protected override readonly pages: { [step in Step]?: TargetName } = {
    customer: 'edit-invoice-step1',
    search: 'create-invoice-search-customer',
    choice: 'edit-invoice-commu-pref',
    last: 'edit-invoice-step2',
  };

  /**
   * Makes lacks() treat the contact method "none" as not chosen on the customer's step.
   */
  protected override get mayBeUntold(): boolean {
    return false;
  }

  override backText(step: Step): string {
    return step === 'customer' ? 'Back' : super.backText(step);
  }
}
