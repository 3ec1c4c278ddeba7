import { Component, inject } from '@angular/core';
import { CustomerResults, searchWords } from '../../core/wizard/customer-results';
import { SidePage } from '../draft/create/side-page';
import { ApptCustomer } from '../draft/appt-customer';
import { PageFrame } from '../../core/page/page-frame';
import { SearchBar } from '../../core/page/search-bar';
import { peopleSearch } from '../../core/person/found-people';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { parts } from '../../core/ui/parts';

/** Finds the person on record whom an appointment is for. */
@Component({
  selector: 'app-get-subs-cust-list',
  imports: [parts, CustomerResults, PageCustSubsMenu, PageFrame, SearchBar],
  template: `
    <page-frame title="Connect to Customer">
      @if (common.is_appt_case_from_customer) {
        <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      }
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="back()"><i slot="start" class="fas fa-chevron-left" aria-hidden="true"></i>Cancel</ion-button>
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
      <customer-results [list]="list" [customer]="customer" (connected)="back()" />
    </page-frame>
  `,
})
export class GetSubsCustListPage extends SidePage {
  protected override readonly step = 'get_subs_cust_list';
  protected readonly customer = inject(ApptCustomer);
  protected readonly words = searchWords(this.common);
  protected readonly list = this.pagedList(peopleSearch(this.common, () => this.words.customer_search_keyword));

  protected override load(): void {
    if (this.words.customer_search_keyword) {
      void this.list.search();
    }
  }
}
