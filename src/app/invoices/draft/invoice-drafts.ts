import { inject, Injectable } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { equals } from '../../core/common/equals';
import { Events } from '../../core/common/events';
import type { InvoiceOnFile } from '../../core/common/state/drafts.state';
import { asTyped } from '../../core/text/formats';
import { parseDay } from '../../core/text/days';
import { reachOf } from '../composer/invoice-composer';
import type { Invoice } from '../invoice';
import { invoiceFields } from './invoice-request';

/** Takes an invoice that is on file into the draft, and knows whether the user has written anything. */
@Injectable({ providedIn: 'root' })
export class InvoiceDrafts {
  private readonly events = inject(Events);
  private readonly draft = inject(Common).CreateInvoiceData;
  private loaded = { entry: {}, fields: {} };

  /** The user has changed what was loaded, or typed something into a new one. */
  get isBegun(): boolean {
    const { entry, fields } = this.loaded;
    if (this.draft.entry === entry) {
      return !equals(invoiceFields(this.draft), fields);
    }
    // Whom it is for and how he hears of it is given again in no time.
    const { subscriber_id, customer_id, contact_method, commu_email_type, commu_phone_type, ...typed } = invoiceFields(this.draft);
    return Object.values(typed).some(Boolean);
  }

  /** A new one was begun and may wait. */
  get holdsWork(): boolean {
    return !this.draft.invoice && this.isBegun;
  }

  /** This invoice is being changed, or sent again. */
  isOpen(work: InvoiceOnFile['work'], invoice_id = ''): boolean {
    return this.draft.invoice?.work === work && this.draft.invoice.invoice_id === invoice_id;
  }

  open(work: InvoiceOnFile['work'], record: Invoice): void {
    this.end();
    const person = record.cust_subs_data || undefined;
    const { b_name = '' } = record;
    const reach = reachOf(record);
    Object.assign(this.draft, {
      invoice: {
        invoice_id: record.invoice_id,
        work,
        is_invoice_can_change_customer: isOn(record.is_invoice_can_change_customer ?? true),
        invoice_actual_payment: record.invoice_actual_payment ?? '',
        invoice_actual_payment_display: record.invoice_actual_payment_display ?? '',
        invoice_all_refund_amount: record.invoice_all_refund_amount ?? '',
        invoice_remain_amount_display: record.invoice_remain_amount_display ?? '',
      } satisfies InvoiceOnFile,
      subscriber_id: record.subscriber_id ?? '',
      customer_id: record.customer_id ?? '',
      cust_subs_data: person ?? '',
      b_name,
      ...reach,
      contact_method: reach.contact_method || 'none',
      show_customer_communication_method: !!(b_name || reach.b_email || reach.b_cell_phone),
      invoice_number: record.invoice_number ?? '',
      due_date: parseDay(record.invoice_due_date) ? record.invoice_due_date : '',
      // The whole sum: saved as it is, a bill that was paid in part still comes to the same.
      amount: asTyped(record.invoice_total_plain_value),
      invoice_title: record.invoice_title ?? '',
      description: record.invoice_description ?? '',
    });
    this.loaded = { entry: this.draft.entry, fields: invoiceFields(this.draft) };
  }

  /** It is saved, or given up. */
  end(): void {
    this.events.publish('clear_create_invoice_data');
  }
}
