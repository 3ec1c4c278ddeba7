/*
 * Shows a single payment or refund and lets it be refunded in a popup. Two records load side by
 * side: the payment itself, found by invoice and log id, and the invoice it belongs to, which the
 * popup needs as well. When InvoiceChanges tells of a change to this invoice, both are renewed.
 * Every way out goes through InvoiceWays, which knows the list one came from.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import type { Hearing } from '../../core/common/events';
import { LogEntry } from '../../core/log-history/log-entry';
import { PageFrame } from '../../core/page/page-frame';
import { RecordState } from '../../core/page/record-state';
import { SignedInPage } from '../../core/page/signed-in-page';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { parts } from '../../core/ui/parts';
import type { Invoice, InvoicePayment } from '../invoice';
import { invoiceSource, leaveFor } from '../invoice-source';
import { InvoiceWays } from '../invoice-ways';
import { Payments } from '../payments';

/** One payment or refund of an invoice, which can be given back from here. */
@Component({
  selector: 'app-invoice-history-detail',
  imports: [parts, LogEntry, PageCustSubsMenu, PageFrame, RecordState],
  styles: `
    img { height: 1.5em; vertical-align: middle; }
    .lines b { overflow-wrap: anywhere; }
    .narrow > ion-button { margin-inline: 12px; }
  `,
  templateUrl: './invoice-history-detail.page.html',
})
export class InvoiceHistoryDetailPage extends SignedInPage {
  protected override readonly tab = 'invoice';
  private readonly payments = inject(Payments);
  private readonly ways = inject(InvoiceWays);
  protected readonly isOn = isOn;

  /**
   * Missing parts become empty strings, which load() relies on to stop before asking the server.
   */
  private readonly ids = () => ({ invoice_id: this.query['invoice_id'] ?? '', log_id: this.query['log_id'] ?? '' });
  private readonly source = invoiceSource(this.common, () => this.ids().invoice_id);

  protected readonly payment = this.record<InvoicePayment>({
    endpoint: 'get_invoice_payment_details',
    ids: this.ids,
    field: 'invoice_payment_data',
    refused: () => this.ways.go_to_InvoiceListPage(),
  });

  /** Says whom a message about a refund reaches. */
  private readonly invoice = this.record<Invoice>({
    ...this.source,
    // Calls the source's own taken first, because this one takes its place in the spread and
    // common.single_invoice_data must still be set.
    taken: (invoice) => {
      this.source.taken!(invoice);
      this.ways.accompany(invoice);
    },
    refused: leaveFor(this.nav, () => this.ways.go_to_InvoiceListPage()),
  });

  protected override readonly hears: Hearing = {
    'INVOICE:refresh-detail-page': ({ invoice_id }) => {
      if (invoice_id === this.ids().invoice_id) {
        void this.invoice.renew();
        // Only the payment is covered while it is renewed, since it is what this page shows; the
        // invoice is loaded in the background for the popup.
        void this.payment.renew({ cover: true });
      }
    },
  };

  protected get title(): string {
    return this.scope.invoice_back_list_page === 'search_page' ? 'Search Invoice' : this.common.invoice_list_page_name || 'Invoice List';
  }

  /**
   * One id alone is not enough: with an invoice_id but no log_id it leaves for the list, and
   * neither record is loaded.
   */
  protected override load(): void {
    const { invoice_id, log_id } = this.ids();
    if (!invoice_id || !log_id) {
      this.ways.go_to_InvoiceListPage();
      return;
    }
    void this.invoice.enter();
    void this.payment.enter();
  }

  protected async open_refund_popup(payment: InvoicePayment): Promise<void> {
    // The popup opens only if a payment may begin, and gets the invoice's loader, not its value. A
    // popup closed without a result leaves the user on this page.
    if (this.payments.mayBegin(payment.invoice_id) && (await this.modals.open(() => import('../refund.modal'), { payment, invoice: this.invoice }))) {
      this.back();
    }
  }

  protected override back(): void {
    this.ways.returnTo(this.ids().invoice_id);
  }
}
