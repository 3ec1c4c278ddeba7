/*
 * Lists invoices by status, for the whole shop or for one customer, and leads to a single invoice,
 * a new one or the search. The status, the person and the name of the list live in Common, not in
 * this class, and InvoiceWays gathers them into the filters for the request and into what is
 * handed to the next page. Rows are cached in the same place as the single invoices, so a change
 * shown there reaches the lists too.
 */
import { Component, inject } from '@angular/core';
import type { MenuEntry } from '../../core/overlays/overlays';
import { FloatingActions } from '../../core/page/floating-actions';
import { ListFrame } from '../../core/page/list-frame';
import { ListTabs } from '../../core/page/list-tabs';
import { LongList } from '../../core/page/long-list';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { parts } from '../../core/ui/parts';
import { InvoiceDrafts } from '../draft/invoice-drafts';
import type { InvoiceListItem } from '../invoice';
import { InvoiceRow } from '../invoice-row';
import { InvoiceWays } from '../invoice-ways';

/** The invoices of the shop, or of one person, by how they stand. */
@Component({
  selector: 'app-invoice-list',
  imports: [parts, FloatingActions, InvoiceRow, ListFrame, ListTabs, LongList, PageCustSubsMenu, PageFrame],
  template: `
    <page-frame [title]="common.invoice_list_page_name || 'Invoicing'" pullText="Refresh Invoice List" (pulled)="list.reload($event)">
      @if (common.is_invoice_case_from_customer) {
        <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      }
      <ion-toolbar>
        <list-tabs [tabs]="tabs" [value]="common.invoice_list_status" (turned)="turn($event)" />
        <ion-buttons slot="end">
          <ion-button fill="solid" color="light" (click)="ways.go_to_create_invoice_basic_detail()">
            <i slot="start" class="fas fa-plus" aria-hidden="true"></i>New
          </ion-button>
        </ion-buttons>
      </ion-toolbar>

      <list-frame [list]="list" icon="fas fa-credit-card" empty="No Invoices.">
        <ng-template>
          <ion-list inset [longList]="list">
            @for (invoice of list.near; track invoice.invoice_id) {
              <invoice-row [invoice]="invoice" (opened)="open(invoice)" />
            }
          </ion-list>
        </ng-template>
      </list-frame>
      <floating-actions slot="fixed" [actions]="actions" />
    </page-frame>
  `,
})
export class InvoiceListPage extends SignedInPage {
  protected override readonly tab = 'invoice';
  private readonly drafts = inject(InvoiceDrafts);
  protected readonly ways = inject(InvoiceWays);

  /**
   * The values are compared with the status of each row in belongs below, and all is treated apart
   * there.
   */
  protected readonly tabs = [
    { name: 'Open', value: 'open' },
    { name: 'Paid', value: 'paid' },
    { name: 'Cancelled', value: 'cancel' },
    { name: 'All', value: 'all' },
  ];

  protected readonly list = this.pagedList<InvoiceListItem>({
    endpoint: 'get_invoice_list',
    // A function, so each request takes the filters as they are at that moment.
    body: () => this.ways.filters,
    rows: 'invoice_list_data',
    more: 'is_more_invoice',
    // InvoiceWays.show() goes through this same cache to update rows after an invoice was loaded.
    cache: () => this.common.invoice_folder_main_list,
    // Under open, a row whose status has turned to paid no longer belongs; under all, any row
    // does.
    belongs: ({ status }, { invoice_list_status: wanted }) => wanted === 'all' || status === wanted,
    // A missing name is stored as an empty string, not as the word undefined, so that the title
    // can fall back to Invoicing.
    took: ({ invoice_list_page_name: name }) => (this.common.invoice_list_page_name = String(name ?? '')),
  });

  protected readonly actions: MenuEntry[] = [
    { text: 'New Invoice', does: () => this.ways.go_to_create_invoice_basic_detail() },
    { text: 'Search Invoices', does: () => this.search() },
  ];

  protected override load(): void {
    // Has an effect only if the list was opened from a customer; it then sets the sections above
    // the page to that person.
    this.ways.accompany();
    this.drafts.look();
    void this.list.enter();
  }

  /**
   * Changes the tab by navigating, not by filtering the rows at hand. The new status stands after
   * the spread filters and so wins over the old one, while the person stays the same. The name and
   * the customer flag aren't part of the filters and have to be handed over separately.
   */
  protected turn(invoice_list_status: string): void {
    const { invoice_list_page_name, is_invoice_case_from_customer } = this.common;
    const hand = { invoice_list_page_name, is_invoice_case_from_customer };
    void this.nav.go('invoice-list', { ...this.ways.filters, invoice_list_status }, { hand });
  }

  protected open(invoice: InvoiceListItem): void {
    // Comes before leaving, while the place in the list is still there to be kept.
    this.list.keepPlace();
    this.ways.go_to_InvoiceDetailPage(invoice, 'invoice_list_page');
  }

  /** Somebody's own invoices lead back to him. */
  protected override back(): void {
    // The flag decides, not the ids: without it, the usual way back is taken.
    if (this.common.is_invoice_case_from_customer) {
      void this.nav.go('cust-subs-profile', this.ways.listed);
    } else {
      super.back();
    }
  }

  /**
   * Hands over the present list, so that status and person are not lost on the way through the
   * search.
   */
  private search(): void {
    void this.nav.go('search-invoice-list', {}, { hand: this.ways.behind });
  }
}
