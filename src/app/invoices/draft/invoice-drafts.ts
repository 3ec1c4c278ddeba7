import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { equals } from '../../core/common/equals';
import { Events } from '../../core/common/events';
import { merge } from '../../core/common/merge';
import type { InvoiceDraft, InvoiceOnFile } from '../../core/common/state/drafts.state';
import { RecordLoader } from '../../core/page/record-loader';
import { asTyped } from '../../core/text/formats';
import { parseDay } from '../../core/text/days';
import { person } from '../../core/wizard/contact-rules';
import { reachOf } from '../composer/invoice-composer';
import type { Invoice } from '../invoice';
import { invoiceSource } from '../invoice-source';
import { invoiceFields } from './invoice-request';

/** What the draft of an invoice on file begins with. */
function draftOf(work: InvoiceOnFile['work'], record: Invoice) {
  const { b_name = '' } = record;
  const reach = reachOf(record);
  return {
    invoice: {
      invoice_id: record.invoice_id,
      work,
      invoice_status: record.invoice_status ?? '',
      is_invoice_can_change_customer: isOn(record.is_invoice_can_change_customer ?? true),
      invoice_actual_payment: record.invoice_actual_payment ?? '',
      invoice_actual_payment_display: record.invoice_actual_payment_display ?? '',
      invoice_all_refund_amount: record.invoice_all_refund_amount ?? '',
      invoice_remain_amount_display: record.invoice_remain_amount_display ?? '',
    },
    subscriber_id: record.subscriber_id ?? '',
    customer_id: record.customer_id ?? '',
    cust_subs_data: record.cust_subs_data || '',
    b_name,
    ...reach,
    contact_method: reach.contact_method || 'none',
    show_customer_communication_method: !!(b_name || reach.b_email || reach.b_cell_phone),
    invoice_number: record.invoice_number ?? '',
    due_date: (parseDay(record.invoice_due_date) && record.invoice_due_date) || '',
    // The whole sum: saved as it is, a bill that was paid in part still comes to the same.
    amount: asTyped(record.invoice_total_plain_value),
    invoice_title: record.invoice_title ?? '',
    description: record.invoice_description ?? '',
  } satisfies Partial<InvoiceDraft>;
}

/** Takes an invoice that is on file into the draft, and knows whether the user has written anything. */
@Injectable({ providedIn: 'root' })
export class InvoiceDrafts {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly draft = this.common.CreateInvoiceData;
  /** What the user has seen of one on file, before he changed anything. */
  private seen = this.draft;
  /** The one on file, to be brought up to date before it is saved: somebody may have paid it meanwhile, or changed it, too. */
  readonly onFile = new RecordLoader<Invoice>(inject(Api), {
    ...invoiceSource(this.common, () => this.draft.invoice!.invoice_id),
    taken: (record) => this.take(this.draft.invoice!.work, record),
  });

  /** The user has changed what was loaded, or typed something into a new one, which may wait without its page. */
  get holdsWork(): boolean {
    if (this.draft.invoice) {
      return !equals(invoiceFields(this.draft), invoiceFields(this.seen));
    }
    // Whom it is for and how he hears of it is given again in no time.
    const { subscriber_id, customer_id, contact_method, commu_email_type, commu_phone_type, ...typed } = invoiceFields(this.draft);
    return Object.values(typed).some(Boolean);
  }

  /** This invoice is being changed, or sent again. */
  isOpen(work: InvoiceOnFile['work'], invoice_id = ''): boolean {
    return this.draft.invoice?.work === work && this.draft.invoice.invoice_id === invoice_id;
  }

  open(work: InvoiceOnFile['work'], record: Invoice): void {
    this.end();
    this.seen = { ...this.draft };
    this.take(work, record);
  }

  /** Takes over the latest of it; what the user has changed stays. */
  private take(work: InvoiceOnFile['work'], record: Invoice): void {
    const latest = { ...this.seen, ...draftOf(work, record) };
    Object.assign(this.draft, merge(this.seen, this.draft, latest, [person]));
    this.seen = latest;
  }

  /**
   * Its pages are left. What is changed or sent again starts afresh the next time, as somebody may pay it meanwhile. What is
   * on its way may still be refused, and waits until somebody is at it again.
   */
  leave(): void {
    const { entry, invoice } = this.draft;
    if (!entry.isSending) {
      entry.isBack = false;
      if (invoice) {
        this.end();
      }
    }
  }

  /** The user looks at the invoices: a new one that was left is given up. */
  look(): void {
    const { isSending, isBack } = this.draft.entry;
    if (!isSending && !isBack) {
      this.end();
    }
  }

  /** It is saved, or given up. */
  end(): void {
    this.events.publish('clear_create_invoice_data');
  }
}
