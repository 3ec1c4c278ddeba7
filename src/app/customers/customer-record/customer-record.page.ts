/*
 * Shows one customer record and lets staff go on to edit it or cut its tie to the subscriber. The
 * open person and his ids come from PersonPage, while PersonSettings and ProfileRefresh are
 * provided here, so the blocks in the template share one instance that lives as long as the page.
 * Disconnecting runs through Actions, which gets the question, the request and the steps after it
 * in one object.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { warning } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { LoadFailed } from '../../core/page/load-failed';
import { PersonFrame } from '../../core/person/person-frame';
import { PersonPage } from '../../core/person/person-page';
import { isOnFile, subscriberName, type PersonRecord } from '../../core/person/records';
import { parts } from '../../core/ui/parts';
import { QuickContact } from '../../core/person/card/contact-blocks/quick-contact';
import { VisitStatus } from '../../core/person/card/contact-blocks/visit-status';
import { ProfileRefresh } from '../../core/person/card/profile-refresh';
import { ScoreTile } from '../../core/person/card/score-tile';
import { CustomerStatus } from '../../core/person/card/settings/customer-status';
import { FollowupPreferenceBlock } from '../../core/person/card/settings/followup-preference';
import { PersonSettings } from '../../core/person/card/settings/person-settings';
import { SyncNotice } from '../../core/ui/sync-notice';
import { RecordBlock } from './record-block';

/** The customer as the shop's own software has him on file. */
@Component({
  selector: 'app-customer-record',
  imports: [parts, CustomerStatus, FollowupPreferenceBlock, LoadFailed, PersonFrame, QuickContact, RecordBlock, ScoreTile, SyncNotice, VisitStatus],
  providers: [PersonSettings, ProfileRefresh],
  templateUrl: './customer-record.page.html',
  styleUrl: '../../core/person/card/hub.scss',
})
export class CustomerRecordPage extends PersonPage {
  private readonly actions = inject(Actions);
  protected readonly isOn = isOn;
  protected readonly isOnFile = isOnFile;

  protected edit(): void {
    // The edit page reads this value to decide where leaving it leads: 'cust_subs_profile' would
    // lead to the profile, and 'customer_record' brings the user back here.
    void this.nav.go('edit-tolvane-customer', this.ids, { hand: { edit_tolvane_customer_open_from_page: 'customer_record' } });
  }

  protected confirm_disconnect_customer_record(record: PersonRecord): void {
    // Both ids are read before the request, so the request and the navigation after it speak of
    // the same person even once the open record has been renewed.
    const { customer_id, subscriber_id } = record;
    void this.actions.do({
      ask: warning(
        subscriberName(record),
        'You want to disconnect this subscriber from their customer account on file? This will remove their access to customer coupons, rewards, reminders and service history for this account.',
      ),
      endpoint: 'disconnect_customer_record',
      data: { customer_id, subscriber_id },
      saved: () => this.openPerson.renew(record),
      // Leaves the record page for the subscriber's profile, with the subscriber's id alone, since
      // the tie to the customer account has just been cut.
      done: () => void this.nav.go('cust-subs-profile', { subscriber_id }),
    });
  }
}
