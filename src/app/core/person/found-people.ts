import { Component, input, output } from '@angular/core';
import { ListFrame } from '../page/list-frame';
import { LongList } from '../page/long-list';
import type { ListSource, PagedList } from '../page/paged-list';
import { parts } from '../ui/parts';
import { PersonRow, type FoundPerson } from './person-row';

/** Looks for a word among all people on record. */
export const peopleSearch = (word: () => string): ListSource<FoundPerson> => ({
  endpoint: 'get_subs_cust_search_list',
  body: () => ({ searchby: word() }),
  rows: 'subsc_cust_list_data',
  more: 'is_more_subsc_cust_list',
  allRows: '',
  id: ({ subscriber_id, customer_id }) => `${subscriber_id}::${customer_id}`,
});

/** The people that a search has found, one of whom is chosen. Stands below a `search-bar`; its content heads the rows. */
@Component({
  selector: 'found-people',
  imports: [parts, ListFrame, LongList, PersonRow],
  styles: `:host { display: contents; }`,
  template: `
    <list-frame icon="fas fa-search" empty="No Record Found." idle="Search by name, e-mail or phone number." [list]="list()">
      <ng-template>
        <ng-content />
        <ion-list inset [longList]="list()">
          @for (person of list().near; track list().idOf(person)) {
            <person-row [person]="person" (click)="chosen.emit(person)" />
          }
        </ion-list>
      </ng-template>
    </list-frame>
  `,
})
export class FoundPeople {
  readonly list = input.required<PagedList<FoundPerson>>();
  readonly chosen = output<FoundPerson>();
}
