/*
 * Searches invoices by email or name, phone or invoice number, among all of them or those of one
 * status. The base class brings the search itself; this one supplies the endpoint, the kinds and
 * modes to choose from, and the rule for which rows fit a mode. Opening a row leads to the invoice
 * and leaving leads to the invoice list, both through InvoiceWays.
 */
import { Component, inject } from '@angular/core';
import type { Choice } from '../../core/api/records';
import type { SearchType } from '../../core/common/state/lists.state';
import { LongList } from '../../core/page/long-list';
import { SearchFrame, type SearchModes } from '../../core/page/search-frame';
import { SearchPage } from '../../core/page/search-page';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { parts } from '../../core/ui/parts';
import type { InvoiceListItem } from '../invoice';
import { InvoiceRow } from '../invoice-row';
import { InvoiceWays } from '../invoice-ways';

/** Finds invoices by whose they are, or by their number. */
@Component({
  selector: 'app-search-invoice-list',
  imports: [parts, InvoiceRow, LongList, PageCustSubsMenu, SearchFrame],
  template: `
    <search-frame title="Search Invoices" [key]="key" [kinds]="kinds" empty="No Invoices." [list]="list" [modes]="modes" (left)="back()">
      <ng-template>
        <ion-list inset [longList]="list">
          @for (invoice of list.near; track invoice.invoice_id) {
            <invoice-row [invoice]="invoice" (opened)="open(invoice)" />
          }
        </ion-list>
      </ng-template>
      @if (common.is_invoice_case_from_customer) {
        <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      }
    </search-frame>
  `,
})
export class SearchInvoiceListPage extends SearchPage<InvoiceListItem> {
  protected override readonly tab = 'invoice';
  private readonly ways = inject(InvoiceWays);

  protected override readonly key = 'search_invoice_name';

  protected readonly kinds: Choice<SearchType>[] = [
    { name: 'Email / Name', value: 'email_name' },
    { name: 'Phone', value: 'phone' },
    { name: 'Invoice Number', value: 'invoice_number' },
  ];

  /**
   * Apart from "all", the keys of `choices` must be the values of InvoiceStatus, since the list
   * compares them with each row's status directly.
   */
  protected override readonly modes: SearchModes = {
    question: 'Choose action for Invoice searching',
    choices: { all: 'Search All', open: 'Search Open', paid: 'Search Paid', cancel: 'Search Cancelled' },
    kept: 'invoice_search_mode',
  };

  protected override readonly list = this.found({
    endpoint: 'get_invoice_search_list',
    rows: 'invoice_list_data',
    more: 'is_more_invoice',
    // A function, so the list in Common is looked up when it is needed and not once as the page is
    // built.
    cache: () => this.common.invoice_folder_main_list,
    // With the mode "open" a row that has become "paid" no longer belongs, nor does one without a
    // status. With "all", or no mode, each row does.
    belongs: ({ status }, { search_mode: wanted }) => !wanted || wanted === 'all' || status === wanted,
  });

  protected override load(): void {
    this.ways.accompany();
    super.load();
  }

  protected open(invoice: InvoiceListItem): void {
    // Comes before the navigation, while the list is still the page in view.
    this.list.keepPlace();
    // The second argument tells InvoiceWays that the invoice was opened from the search.
    this.ways.go_to_InvoiceDetailPage(invoice, 'search_page');
  }

  protected override back(): void {
    this.ways.go_to_InvoiceListPage();
  }
}
