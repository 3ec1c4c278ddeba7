/*
 * Lets the user search for a person on record and connect him to the draft. The search bar and the
 * list share one `words` object: the bar is given it, and the list's query reads the keyword from
 * it. Results go to `customer-results`, and both a successful connection and Cancel end in `left`,
 * on which the parent has to close the page.
 */
import { booleanAttribute, Component, inject, input, output, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../api/api';
import { Common } from '../common/common';
import { searchScope, type SearchType } from '../common/state/lists.state';
import { PageFrame } from '../page/page-frame';
import { PagedList } from '../page/paged-list';
import { SearchBar } from '../page/search-bar';
import { peopleSearch } from '../person/found-people';
import { PageCustSubsMenu } from '../person/section-menu';
import { parts } from '../ui/parts';
import { CustomerResults } from './customer-results';
import type { DraftCustomer } from './draft-customer';

/** The page that finds the person on record whom a draft is for. Begins with the word that `customer-pick` leaves. */
@Component({
  selector: 'customer-search',
  imports: [parts, CustomerResults, PageCustSubsMenu, PageFrame, SearchBar],
  styles: `:host { display: contents; }`,
  template: `
    <page-frame title="Connect to Customer">
      @if (isOfPerson()) {
        <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      }
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="left.emit()"><i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>Cancel</ion-button>
        </ion-buttons>
      </ion-toolbar>
      <ion-toolbar>
        <search-bar
          key="customer_search_keyword"
          [own]="words"
          [searched]="!!list.asked?.['searchby']"
          (started)="list.search()"
          (cleared)="list.clear()"
        />
      </ion-toolbar>
      <customer-results [list]="list" [customer]="customer()" (connected)="left.emit()" />
    </page-frame>
  `,
})
export class CustomerSearch implements OnInit, OnDestroy {
  readonly customer = input.required<DraftCustomer>();
  /** The work was started from a person's pages, whose menu stays on screen. */
  readonly isOfPerson = input(false, { transform: booleanAttribute });
  /** Somebody is connected, or nobody is to be. */
  readonly left = output();

  private readonly common = inject(Common);
  protected readonly words = searchScope('customer_search_keyword');
  /**
   * The keyword is passed as a function, so it can be read when a search needs it and not once at
   * construction, before `ngOnInit` has filled it in.
   */
  protected readonly list = new PagedList(inject(Api), peopleSearch(() => this.words.customer_search_keyword));

  /**
   * Copies the prefilled word and type into `words` before searching, because the query takes its
   * keyword from there. With an empty word no search starts, and the user begins with an empty
   * bar.
   */
  ngOnInit(): void {
    const { prefilled_search_by_keyword: word, prefilled_searchby_type: type } = this.common.main_scope_data;
    Object.assign(this.words, { customer_search_keyword: word, customer_search_keyword_type: type as SearchType });
    if (word) {
      void this.list.search();
    }
  }

  /**
   * The list is made with `new`, so Angular calls no lifecycle hook on it; the page has to tell it
   * that it is being left.
   */
  ngOnDestroy(): void {
    this.list.leave();
  }
}
