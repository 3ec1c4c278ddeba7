/*
 * Lists customer records by last name for the subscriber who is open, and sends the chosen pair to
 * be linked. The last name comes from the page's scope: reload() searches with it or empties the
 * list, then loads the person. Once linked, the person is renewed under both ids and the page
 * gives way to the profile.
 */
import { Component, inject } from '@angular/core';
import { Actions } from '../../core/page/actions';
import { ListFrame } from '../../core/page/list-frame';
import { LongList } from '../../core/page/long-list';
import { PageFrame } from '../../core/page/page-frame';
import { SearchBar } from '../../core/page/search-bar';
import { PersonPage } from '../../core/person/person-page';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { parts } from '../../core/ui/parts';
import { SyncNotice } from '../../core/ui/sync-notice';

interface CustomerConnectItem {
  customer_id: string;
  cust_name: string;
  last_visited?: string;
}

/** Finds the customer record that belongs to a subscriber, and links the two. */
@Component({
  selector: 'app-connect-to-customer-record',
  imports: [parts, ListFrame, LongList, PageCustSubsMenu, PageFrame, SearchBar, SyncNotice],
  templateUrl: './connect-to-customer-record.page.html',
})
export class ConnectToCustomerRecordPage extends PersonPage {
  private readonly actions = inject(Actions);

  protected readonly list = this.pagedList<CustomerConnectItem>({
    endpoint: 'get_customer_connect_list',
    // A function, so the last name is read when a request is built and not when the page is
    // created.
    body: () => ({ cust_last_name: this.scope.cust_last_name }),
    rows: 'customer_connect_list',
    id: ({ customer_id }) => customer_id,
  });

  protected override async reload(): Promise<void> {
    // Without a last name there is nothing to search by, and rows from an earlier search must not
    // stay.
    if (this.scope.cust_last_name) {
      void this.list.search();
    } else {
      this.list.clear();
    }
    // Only the person is waited for; the search runs beside it and fills the list in its own time.
    await this.openPerson.reload();
  }

  protected confirm_connect_to_customer_record({ customer_id, cust_name }: CustomerConnectItem): void {
    // The subscriber is the page's own and the customer is the tapped row's.
    const { subscriber_id } = this.ids;
    void this.actions.do({
      ask: {
        header: cust_name,
        message: 'Are you sure you want to connect this subscriber to this customer record on file?',
        no: 'Cancel',
        yes: "Yes, I'm Sure",
      },
      endpoint: 'connect_subscriber_to_customer_record',
      data: { subscriber_id, customer_id },
      // Both ids are given, since the person is now known by the pair.
      saved: () => this.openPerson.renew({ subscriber_id, customer_id }),
      // The subscriber's own page, which may stand behind this one, leads on to the customer's.
      done: () => this.nav.instead(() => this.nav.go('cust-subs-profile', { subscriber_id })),
    });
  }
}
