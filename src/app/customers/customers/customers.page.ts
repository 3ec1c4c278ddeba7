import { Component, inject } from '@angular/core';
import type { ViewWillLeave } from '@ionic/angular';
import { IonAvatar } from '@ionic/angular/ion-avatar';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemDivider } from '@ionic/angular/ion-item-divider';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonNote } from '@ionic/angular/ion-note';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Api } from '../../core/api/api';
import { isOn, type Flag } from '../../core/api/records';
import { PrivateBottomBar, PrivateHeaderTopBar } from '../../core/page/bars';
import { LoadFailed } from '../../core/page/load-failed';
import { LongList } from '../../core/page/long-list';
import { PagedList } from '../../core/page/paged-list';
import { SearchBar } from '../../core/page/search-bar';
import { SignedInPage } from '../../core/page/signed-in-page';

/** A subscriber, a customer record, or both in one when they are connected. */
interface CustSubsListItem {
  id: string;
  name: string;
  customer_id: string;
  subscriber_id: string;
  is_connceted_subs: Flag;
  is_standalone_subs: Flag;
  is_standalone_cust: Flag;
  connected_cust_name: string;
  last_visit_display_line: string;
  is_deleted_cust: Flag;
}

/** Finds the shop's people by name, e-mail address or phone number. */
@Component({
  selector: 'app-customers',
  imports: [
    IonAvatar, IonButton, IonContent, IonFooter, IonHeader, IonInfiniteScroll, IonInfiniteScrollContent, IonItem,
    IonItemDivider, IonLabel, IonList, IonNote, IonSpinner, IonToolbar, LoadFailed, LongList, PrivateBottomBar,
    PrivateHeaderTopBar, SearchBar,
  ],
  templateUrl: './customers.page.html',
})
export class CustomersPage extends SignedInPage implements ViewWillLeave {
  protected override readonly tab = 'customers';
  protected readonly isOn = isOn;
  protected readonly hasChatSearch = this.nav.exists('search-chats');

  protected readonly list = new PagedList<CustSubsListItem>(inject(Api), {
    endpoint: 'get_all_customer_list',
    body: () => ({
      location_id: this.common.user_data?.location_id,
      searchby: this.scope.customer_search_keyword,
      search_type: this.scope.customer_search_keyword_type,
    }),
    rows: 'subsc_cust_list_data',
    more: 'is_more_subsc_cust_list',
    cache: () => [this.common.cust_subs_list_data, 'cust_subs_list_data'],
  });

  protected get searched(): boolean {
    return !!this.list.asked?.['searchby'];
  }

  ionViewWillLeave(): void {
    this.list.keepPlace();
    this.list.leave();
  }

  protected override load(): void {
    void this.list.enter();
  }

  protected open({ customer_id, subscriber_id }: CustSubsListItem): void {
    void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true });
  }

  protected searchChats(): void {
    this.scope.search_chats_customer_name = this.scope.customer_search_keyword;
    this.scope.search_chats_customer_name_type = this.scope.customer_search_keyword_type;
    void this.nav.go('search-chats');
  }
}
