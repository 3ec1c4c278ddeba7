import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { equals } from '../core/common/equals';
import { Navigation } from '../core/navigation/navigation';
import { changeRows } from '../core/page/paged-list';
import { OpenPerson, type PersonIds } from '../core/person/open-person';
import { formatDay, parseDay } from '../core/text/days';
import type { Invoice, InvoiceListItem } from './invoice';
import { NewInvoice } from './new-invoice';

/** A line of a row that ends with a sum, with that of now. */
const withSum = (line = '', sum = '') => line.replace(/\S*\d\S*$/, () => sum);

/** When it is due, as a row says it. What hasn't changed stays as the server words it. */
function dueOf({ invoice_due_date, invoice_status }: Invoice, row: InvoiceListItem): Partial<InvoiceListItem> {
  const due = parseDay(invoice_due_date);
  const was = new Date(`${row.invoice_due_date_month} ${row.invoice_due_date_day}, ${row.invoice_due_date_year}`);
  const isSame = (due?.getTime() || 0) === (was.getTime() || 0);
  const [month, day, year] = due?.toLocaleDateString('en-US', { month: 'short', day: '2-digit', year: 'numeric' }).split(/\W+/) ?? ['', '', ''];
  return {
    ...(!isSame && { invoice_due_date_month: month, invoice_due_date_day: day, invoice_due_date_year: year }),
    ...((!isSame || row.status !== invoice_status) && {
      is_invoice_overdue: invoice_status === 'open' && !!due && formatDay(due) < formatDay(new Date()),
    }),
  };
}

/** What a row says of an invoice that was loaded since. */
const rowOf = (invoice: Invoice, row: InvoiceListItem): InvoiceListItem => ({
  ...row,
  ...dueOf(invoice, row),
  status: invoice.invoice_status,
  name: invoice.invoice_cs_name,
  invoice_number: invoice.invoice_number,
  invoice_list_amount_display: withSum(row.invoice_list_amount_display, invoice.invoice_total_display),
  invoice_due_amount_display_line: withSum(row.invoice_due_amount_display_line, invoice.invoice_remain_amount_display),
});

/** The ways between the lists of invoices, an invoice, and a new one. */
@Injectable({ providedIn: 'root' })
export class InvoiceWays {
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private readonly newInvoice = inject(NewInvoice);
  private readonly person = inject(OpenPerson);

  /** The list that one came from, which the pages of its invoices hand on. */
  get behind() {
    const { invoice_list_page_name, is_invoice_case_from_customer, main_scope_data } = this.common;
    const { invoice_back_list_page } = main_scope_data;
    return { ...this.filters, invoice_list_page_name, is_invoice_case_from_customer, invoice_back_list_page };
  }

  /** What the list is asked for. */
  get filters() {
    const { invoice_list_status, invoice_customer_id, invoice_subscriber_id } = this.common;
    return { invoice_list_status, invoice_customer_id, invoice_subscriber_id };
  }

  /** Whom the list is about, if it is about one person. */
  get listed(): PersonIds {
    const { invoice_customer_id: customer_id, invoice_subscriber_id: subscriber_id } = this.common;
    return { customer_id, subscriber_id };
  }

  /** Leads from an invoice to the list that it was opened from. */
  go_to_InvoiceListPage(): void {
    const { behind } = this;
    const options = { returns: true, hand: { ...behind, invoice_back_list_page: '' } };
    if (behind.invoice_back_list_page === 'search_page') {
      void this.nav.go('search-invoice-list', {}, options);
    } else {
      void this.nav.go('invoice-list', this.filters, options);
    }
  }

  /** Opens an invoice from a list. */
  go_to_InvoiceDetailPage({ invoice_id }: InvoiceListItem, invoice_back_list_page: 'invoice_list_page' | 'search_page'): void {
    void this.nav.go('invoice-detail', { invoice_id }, { hand: { ...this.behind, invoice_back_list_page } });
  }

  /** Leads back to an invoice from what was done to it. */
  returnTo(invoice_id = ''): void {
    if (invoice_id) {
      void this.nav.go('invoice-detail', { invoice_id }, { returns: true, hand: this.behind });
    } else {
      this.go_to_InvoiceListPage();
    }
  }

  /** Shows in all lists how an invoice stands. */
  show(invoice: Invoice): void {
    changeRows<InvoiceListItem>(this.common.invoice_folder_main_list, (row) => {
      const now = row.invoice_id === invoice.invoice_id ? rowOf(invoice, row) : row;
      return equals(now, row) ? row : now;
    });
  }

  /** Begins a new invoice, for the person that the list is about. */
  go_to_create_invoice_basic_detail(): void {
    void this.newInvoice.begin(this.listed, { hand: this.behind });
  }

  /** Lets the sections over the page be those of the person whose invoices one came for. */
  accompany(whose: Partial<PersonIds> = this.listed): void {
    if (this.common.is_invoice_case_from_customer) {
      this.person.accompany(whose, 'invoice_page');
    }
  }
}
