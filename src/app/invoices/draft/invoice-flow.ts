import { inject } from '@angular/core';
import { Common } from '../../core/common/common';
import type { InvoiceDraft } from '../../core/common/state/drafts.state';
import { Navigation } from '../../core/navigation/navigation';
import { OpenWork } from '../../core/navigation/open-work';
import type { TargetName } from '../../core/navigation/targets';
import { contactLack } from '../../core/wizard/contact-rules';
import { choiceLack, customerTest, firstLack } from '../../core/wizard/contact-tests';
import { Flow, type Stop, type Test } from '../../core/wizard/flow';
import { InvoiceWays } from '../invoice-ways';
import { moneyTests } from './invoice-tests';

/** The customer, the search for him, his addresses and numbers, and what the work ends with: the invoice or its message. */
export type Step = 'customer' | 'search' | 'choice' | 'last';

/** Tells the steps apart. */
export const headings: Record<Step, string> = { customer: 'Customer', search: '', choice: 'Send To', last: 'Details' };

/** Leads through the pages on which an invoice is written, changed or sent again. */
export abstract class InvoiceFlow extends Flow<Step, InvoiceDraft> {
  protected readonly common = inject(Common);
  protected readonly nav = inject(Navigation);
  protected readonly ways = inject(InvoiceWays);
  private readonly openWork = inject(OpenWork);
  protected abstract readonly pages: { [step in Step]?: TargetName };
  protected override readonly way: Stop<Step, InvoiceDraft>[] = [
    { step: 'customer' },
    // Messages go to somebody on record.
    { step: 'choice', when: ({ cust_subs_data, contact_method }) => !!cust_subs_data && contact_method !== 'none' },
    { step: 'last' },
  ];
  protected override readonly parentOf: { [side in Step]?: Step } = { search: 'customer' };
  protected override readonly contactSteps = { customer: 'customer', choice: 'choice' } as const;

  constructor() {
    super(inject(Common).CreateInvoiceData);
  }

  protected override get needs(): Test<Step, InvoiceDraft>[] {
    return [customerTest<Step>('customer')];
  }

  override get isOfPerson(): boolean {
    return this.common.is_invoice_case_from_customer;
  }

  override get isShown(): boolean {
    return Object.values(this.pages).some((page) => this.common.current_page_url === `/${page}`);
  }

  /** The user has written more than the draft holds. */
  get hasLetter(): boolean {
    return false;
  }

  /** What is changed or sent again; the address tells it as long as nothing is loaded. */
  get invoice_id(): string {
    return this.draft.invoice?.invoice_id ?? this.common.current_page_params['invoice_id'] ?? '';
  }

  override show(step: Step): void {
    const page = this.pages[step];
    if (page) {
      void this.nav.go(page, { invoice_id: this.invoice_id }, { hand: this.ways.behind });
    }
  }

  override lacks(step: Step): string {
    const { draft } = this;
    if (step === 'customer') {
      const isUntold = draft.contact_method === 'none' && !this.mayBeUntold;
      return contactLack(isUntold ? { ...draft, contact_method: '' } : draft);
    }
    return step === 'choice' ? choiceLack(draft) : contactLack(draft) || firstLack(moneyTests, draft);
  }

  /** Whether the customer's step may be left without a way to tell him. */
  protected get mayBeUntold(): boolean {
    return true;
  }

  /** Out of the work, which is asked about if something would be lost. */
  override leave(): void {
    void this.openWork.mayLeave().then((may) => may && this.exit());
  }

  protected abstract exit(): void;

  /** The invoices, as they were listed or found last. */
  showList(): void {
    this.ways.go_to_InvoiceListPage();
  }
}
