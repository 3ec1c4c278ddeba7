/*
 * Shows one invoice with its history and connects the page to the services that act on it. Two
 * records are loaded by the id in the query, the invoice and its log, and both share a cache with
 * the lists. A change made through InvoiceChanges comes back as an event, on which the page loads
 * both again. Each invoice taken in also sets the sections above the page, and one that came with
 * a reply updates the rows of the lists.
 */
import { Component, inject } from '@angular/core';
import { isOn, listOf } from '../../core/api/records';
import type { Hearing } from '../../core/common/events';
import { Device } from '../../core/device/device';
import { LogHistory, type HistoryExtras } from '../../core/log-history/log-history';
import type { LogHistoryEntry } from '../../core/log-history/log-history-entry';
import { Notes } from '../../core/modals/notes/notes';
import { Pictures } from '../../core/modals/pictures/pictures';
import { RecordFrame } from '../../core/page/record-frame';
import { RecordPage } from '../../core/page/record-page';
import type { Contact } from '../../core/person/contact';
import { ContactSheets } from '../../core/person/contact-sheets';
import { PreferredWay } from '../../core/person/preferred-way';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { EmailText } from '../../core/ui/email-text';
import { fileIcon } from '../../core/ui/file-icon';
import { parts } from '../../core/ui/parts';
import { ReadMore } from '../../core/ui/read-more';
import { InvoiceDrafts } from '../draft/invoice-drafts';
import { states, type Invoice } from '../invoice';
import { historySource, invoiceSource, leaveFor } from '../invoice-source';
import { InvoiceWays } from '../invoice-ways';
import { InvoiceDeeds } from './invoice-deeds';
import { InvoiceFiles } from './invoice-files';

/** One invoice: what is owed and by whom, what has happened, and what to do next. */
@Component({
  selector: 'app-invoice-detail',
  imports: [parts, EmailText, LogHistory, PageCustSubsMenu, PreferredWay, ReadMore, RecordFrame],
  providers: [InvoiceDeeds, InvoiceFiles],
  templateUrl: './invoice-detail.page.html',
  styleUrl: './invoice-detail.page.scss',
})
export class InvoiceDetailPage extends RecordPage<Invoice> {
  protected override readonly tab = 'invoice';
  protected readonly sheets = inject(ContactSheets);
  private readonly drafts = inject(InvoiceDrafts);
  protected readonly deeds = inject(InvoiceDeeds);
  protected readonly device = inject(Device);
  protected readonly files = inject(InvoiceFiles);
  private readonly notes = inject(Notes);
  protected readonly pictures = inject(Pictures);
  private readonly ways = inject(InvoiceWays);
  protected readonly fileIcon = fileIcon;
  protected readonly isOn = isOn;
  protected readonly states = states;

  /**
   * Read from the query at each call, so the records follow the address of the page. Without an id
   * it gives an empty string.
   */
  private readonly id = () => this.query['invoice_id'] ?? '';
  /**
   * Must stand above shown, which spreads it while the fields are being set up.
   */
  private readonly source = invoiceSource(this.common, this.id);

  override readonly shown = this.record<Invoice>({
    ...this.source,
    // Replaces the taken of the spread source, so that one has to be called by hand; without it
    // common.single_invoice_data would keep an earlier invoice. Rows in the lists are touched only
    // if there is a reply.
    taken: (invoice, reply) => {
      this.source.taken!(invoice);
      this.ways.accompany(invoice);
      if (reply) {
        this.ways.show(invoice);
      }
    },
    refused: leaveFor(this.nav, () => this.back()),
  });

  override readonly history = this.record<LogHistoryEntry[]>({
    ...historySource(this.common, this.id),
    // The invoice itself says why, and leads home.
    on: { payment_integration_off: () => void this.shown.reload() },
  });

  protected readonly extras: HistoryExtras = {
    opens: {
      text: 'Details',
      // Only payment entries get the button, as the page it opens needs the log_id of a payment.
      when: ({ history_type }) => history_type === 'invoice_payment',
      // Hands on the list one came from, so that the payment page can still find the way back to
      // it.
      does: ({ log_id }) => void this.nav.go('invoice-history-detail', { invoice_id: this.id(), log_id }, { hand: this.ways.behind }),
    },
  };

  /**
   * Empty until the invoice has come.
   */
  override get heading(): string {
    return this.shown.value?.invoice_cs_name ?? '';
  }

  override get title(): string {
    return this.scope.invoice_back_list_page === 'search_page' ? 'Search Invoices' : this.common.invoice_list_page_name || 'Invoice List';
  }

  protected override readonly hears: Hearing = {
    'INVOICE:refresh-detail-page': ({ invoice_id }) => {
      // The event goes to whoever listens, whichever invoice it is about; one for another invoice
      // must not cause a load here.
      if (invoice_id === this.id()) {
        // What the server makes of a change is seen only once it has come: no sum on screen may be the one before.
        void this.shown.renew({ cover: true });
        this.reloadHistory();
      }
    },
  };

  /**
   * Replaces the base method, so super.load() has to stay: the page's own loading hangs on it.
   */
  protected override load(): void {
    this.drafts.look();
    super.load();
  }

  protected open_invoice_cs_name_options(invoice: Invoice): void {
    this.sheets.open_name_options(this.contactOf(invoice), invoice.invoice_cs_name ?? '');
  }

  /**
   * Reloads the history once the notes are done with, without asking whether one was really
   * written.
   */
  protected async open_new_internal_note({ invoice_id, customer_id, subscriber_id }: Invoice): Promise<void> {
    await this.notes.add('invoice', { invoice_id, customer_id, subscriber_id });
    this.reloadHistory();
  }

  /**
   * Either source is enough: the list of numbers or the single number on the invoice. An empty
   * list alone does not hide the way to call.
   */
  protected hasPhone({ user_phone_array_new, invoice_cs_phone }: Invoice): boolean {
    return listOf(user_phone_array_new).length > 0 || !!invoice_cs_phone;
  }

  /**
   * The addresses come as an object, not a list, so its keys are counted; a missing one counts as
   * empty.
   */
  protected hasEmail({ user_email_array, invoice_cs_email }: Invoice): boolean {
    return Object.keys(user_email_array ?? {}).length > 0 || !!invoice_cs_email;
  }

  /**
   * Also the way out when the invoice is refused for a reason other than switched-off payments, as
   * leaveFor() is given this method.
   */
  protected override back(): void {
    this.ways.go_to_InvoiceListPage();
  }

  /**
   * Adds the invoice to the person, so that a message started from the contact sheets is filed
   * under invoice_notes with this invoice_id.
   */
  protected contactOf(invoice: Invoice): Contact {
    const { invoice_id, customer_id, subscriber_id, invoice_cs_name: name } = invoice;
    const ways = { phones: listOf(invoice.user_phone_array_new), emails: invoice.user_email_array ?? {} };
    return this.contactWith({ customer_id, subscriber_id, name, ...ways }, { message_type: 'invoice_notes', invoice_id });
  }
}
