/*
 * Searches the shop's people page by page and opens the one that is picked. The search words live
 * in the scope, the list sends them along with its requests, and the found rows are tied to a
 * cache in Common. Entering the page starts the list through load, and leaving it keeps the user's
 * place.
 */
import { Component } from '@angular/core';
import { ListFrame } from '../../core/page/list-frame';
import { LongList } from '../../core/page/long-list';
import { PageFrame } from '../../core/page/page-frame';
import { SearchBar } from '../../core/page/search-bar';
import { SignedInPage } from '../../core/page/signed-in-page';
import { PersonRow, type FoundPerson } from '../../core/person/person-row';
import { parts } from '../../core/ui/parts';

/** Finds the shop's people by name, e-mail address or phone number. */
@Component({
  selector: 'app-customers',
  imports: [parts, ListFrame, LongList, PageFrame, PersonRow, SearchBar],
  templateUrl: './customers.page.html',
})
export class CustomersPage extends SignedInPage {
  protected override readonly tab = 'customers';
  protected readonly hint = 'Search by name, e-mail or phone number.';

  protected readonly list = this.pagedList<FoundPerson & { id: string }>({
    endpoint: 'get_all_customer_list',
    // A function and not a plain object, so the search words are read from the scope when a
    // request is put together, not when the page is created.
    body: () => ({
      searchby: this.scope.customer_search_keyword,
      search_type: this.scope.customer_search_keyword_type,
    }),
    rows: 'subsc_cust_list_data',
    more: 'is_more_subsc_cust_list',
    cache: () => this.common.cust_subs_list_data,
    key: () => 'cust_subs_list_data',
  });

  protected get searched(): boolean {
    // Goes by what the list was last asked for and not by the scope, so words that are typed but
    // not yet searched for don't count.
    return !!this.list.asked?.['searchby'];
  }

  override ionViewWillLeave(): void {
    this.list.keepPlace();
    super.ionViewWillLeave();
  }

  protected override load(): void {
    void this.list.enter();
  }

  protected open({ customer_id, subscriber_id }: FoundPerson): void {
    void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true });
  }

  protected searchChats(): void {
    // The chat search keeps its words under names of its own, so the keyword and its type are
    // renamed on the way and the search carries over.
    const { customer_search_keyword: search_chats_customer_name, customer_search_keyword_type: search_chats_customer_name_type } = this.scope;
    void this.nav.go('search-chats', {}, { hand: { search_chats_customer_name, search_chats_customer_name_type } });
  }
}
