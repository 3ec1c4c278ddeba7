import { Directive, inject } from '@angular/core';
import { StepPage } from '../../core/wizard/step-page';
import { InvoiceCustomer } from './invoice-customer';
import { InvoiceDrafts } from './invoice-drafts';
import { headings, type InvoiceFlow, type Step } from './invoice-flow';

/** A step of writing an invoice, changing it or sending it again. */
@Directive()
export abstract class InvoicePage extends StepPage<Step> {
  protected abstract override readonly flow: InvoiceFlow;
  protected override readonly tab = 'invoice';
  protected override readonly draftName = 'CreateInvoiceData';
  protected readonly draft = this.common.CreateInvoiceData;
  protected readonly drafts = inject(InvoiceDrafts);
  protected readonly customer = inject(InvoiceCustomer);

  protected get heading(): string {
    return headings[this.step];
  }

  protected override get isBegun(): boolean {
    return this.drafts.holdsWork || this.flow.hasLetter;
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    if (!this.flow.isShown) {
      this.drafts.leave();
    }
    this.common.half_written.add(this.drafts);
  }

  /** One of the customer's addresses and numbers is chosen here, if he is on record. */
  protected beginChoice(): void {
    if (this.draft.cust_subs_data) {
      void this.customer.refresh();
    } else {
      this.flow.say('Please First Connect with Customer.');
      this.flow.mend('customer');
    }
  }
}
