import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Events } from '../core/common/events';
import { Navigation } from '../core/navigation/navigation';
import { changeRows } from '../core/page/paged-list';
import { OpenPerson } from '../core/person/open-person';
import type { Invoice, InvoiceListItem } from './invoice';

/** The ways between the lists of invoices, an invoice, and a new one. */
@Injectable({ providedIn: 'root' })
export class InvoiceWays {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly nav = inject(Navigation);
  private readonly person = inject(OpenPerson);

  /** Leads from an invoice to the list that it was opened from. */
  go_to_InvoiceListPage(): void {
    const { invoice_list_status, invoice_customer_id, invoice_subscriber_id, main_scope_data } = this.common;
    if (main_scope_data.invoice_back_list_page === 'search_page') {
      void this.nav.go('search-invoice-list', {}, { returns: true });
    } else {
      void this.nav.go('invoice-list', { invoice_list_status, invoice_customer_id, invoice_subscriber_id }, { returns: true });
    }
  }

  go_to_InvoiceDetailPage({ invoice_id }: InvoiceListItem, invoice_back_list_page: 'invoice_list_page' | 'search_page'): void {
    const { is_invoice_case_from_customer } = this.common;
    void this.nav.go('invoice-detail', { invoice_id }, { hand: { invoice_back_list_page, is_invoice_case_from_customer } });
  }

  /** Shows in all lists how an invoice stands. */
  show({ invoice_id, invoice_status }: Invoice): void {
    changeRows<InvoiceListItem>(this.common.invoice_folder_main_list, (row) =>
      row.invoice_id === invoice_id && row.status !== invoice_status ? { ...row, status: invoice_status } : row,
    );
  }

  /** Begins a new invoice, for the person that the list is about. */
  go_to_create_invoice_basic_detail(): void {
    const { invoice_customer_id: customer_id, invoice_subscriber_id: subscriber_id } = this.common;
    this.events.publish('clear_create_invoice_data');
    Object.assign(this.common.CreateInvoiceData, { customer_id, subscriber_id });
    void this.nav.go('create-invoice-basic-detail');
  }

  /** Lets the sections over the page be those of the person whose invoices one came for. */
  accompany(whose: Parameters<OpenPerson['accompany']>[0]): void {
    if (this.common.is_invoice_case_from_customer) {
      this.person.accompany(whose, 'invoice_page');
    }
  }
}
