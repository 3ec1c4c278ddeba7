/*
 * Shows the people on record that a search has found and lets one of them be connected to the
 * draft. `searchWords` fills the search from the customer form, `foundPeople` describes the
 * request that reads those words, and `CustomerResults` draws the paged list, which its parent
 * hands in. A tap on a person asks for confirmation first; only then is the person connected, and
 * `connected` is emitted if that succeeded.
 */
import { Component, inject, input, output } from '@angular/core';
import type { Common } from '../../core/common/common';
import { searchScope, type SearchType } from '../../core/common/state/lists.state';
import { Overlays } from '../../core/overlays/overlays';
import { ListFrame } from '../../core/page/list-frame';
import { LongList } from '../../core/page/long-list';
import type { ListSource, PagedList } from '../../core/page/paged-list';
import { PersonRow, type FoundPerson } from '../../core/person/person-row';
import { parts } from '../../core/ui/parts';
import type { DraftCustomer } from './draft-customer';

/** The words of one search, from where the customer form left them. They go into a `search-bar` as its `own`. */
export function searchWords({ main_scope_data: scope }: Common) {
  const words = searchScope('customer_search_keyword');
  words.customer_search_keyword = scope.prefilled_search_by_keyword;
  words.customer_search_keyword_type = scope.prefilled_searchby_type as SearchType;
  return words;
}

/** What the list of results asks for. */
export const foundPeople = (common: Common, words: ReturnType<typeof searchWords>): ListSource<FoundPerson> => ({
  endpoint: 'get_subs_cust_search_list',
  // Read when a request is made, so `words` has to be the same object that the search bar writes
  // to; a copy would go on sending the first words.
  body: () => ({ location_id: common.user_data?.location_id, searchby: words.customer_search_keyword }),
  rows: 'subsc_cust_list_data',
  more: 'is_more_subsc_cust_list',
  // Neither id alone would do, as one of them can be empty. With an empty subscriber_id and
  // customer_id 7 the key is `::7`.
  id: ({ subscriber_id, customer_id }) => `${subscriber_id}::${customer_id}`,
});

/** The people that a search has found; one of them can be connected. Stands below a `search-bar`. */
@Component({
  selector: 'customer-results',
  imports: [parts, ListFrame, LongList, PersonRow],
  template: `
    <list-frame
      icon="fas fa-search"
      empty="No Record Found."
      idle="Search by name, e-mail or phone number."
      [list]="list()"
    >
      <ng-template>
        <ion-item-divider><ion-label class="caption">TOP NAME MATCHES</ion-label></ion-item-divider>
        <ion-list inset [longList]="list()">
          @for (person of list().near; track list().idOf(person)) {
            <person-row [person]="person" (click)="ask(person)" />
          }
        </ion-list>
      </ng-template>
    </list-frame>
  `,
})
export class CustomerResults {
  readonly list = input.required<PagedList<FoundPerson>>();
  readonly customer = input.required<DraftCustomer>();
  /**
   * Carries no person; the listener finds out through `customer` who is connected now.
   */
  readonly connected = output();
  private readonly overlays = inject(Overlays);

  protected ask(person: FoundPerson): void {
    void this.overlays.choose(
      [{ text: 'Ok, connect!', does: () => void this.connect(person) }],
      `You're about to connect this ${this.customer().subject} to ${person.name}`,
    );
  }

  /**
   * The draft's customer answers false when the person could not be connected. The parent then
   * hears nothing and must not take the tap for a success.
   */
  private async connect(person: FoundPerson): Promise<void> {
    if (await this.customer().connect(person)) {
      this.connected.emit();
    }
  }
}
