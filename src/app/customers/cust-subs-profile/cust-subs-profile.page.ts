/*
 * Runs the profile page: loads the person, keeps the search list in step, and leads to editing,
 * photos, invoices and follow-up notes. Nearly everything comes back to reload(), be it a pull, an
 * event or a closed modal, and it does nothing once another page is current. A changed photo
 * renews the open person instead. The services provided here belong to this page, and
 * ProfileRefresh is filled by VisitsRefresh, so blocks that ask for the one get the other.
 */
import { Component, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { isOn } from '../../core/api/records';
import { LoadFailed } from '../../core/page/load-failed';
import { PageFrame } from '../../core/page/page-frame';
import { changeRows } from '../../core/page/paged-list';
import { PersonPage } from '../../core/person/person-page';
import type { FoundPerson } from '../../core/person/person-row';
import { nameOf } from '../../core/person/title';
import { personUpload, Photos } from '../../core/photo/photos';
import { PhotoButton } from '../../core/photo/photo-button';
import type { PersonRecord } from '../../core/person/records';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { CountPipe } from '../../core/ui/count.pipe';
import { CallBar } from '../../core/person/card/call-bar';
import { QuickContact } from '../../core/person/card/contact-blocks/quick-contact';
import { ProfileRefresh } from '../../core/person/card/profile-refresh';
import { ScoreTile } from '../../core/person/card/score-tile';
import { PersonSides } from '../../core/person/card/person-sides';
import { PersonSettings } from '../../core/person/card/settings/person-settings';
import { PersonStanding } from '../../core/person/card/settings/person-standing';
import { CheckOutButton } from '../../loyalty/open';
import { Clubs } from '../clubs/clubs';
import { ClubLists } from '../clubs/club-lists';
import { VisitAlerts } from '../../core/person/visits/visit-alerts';
import { VisitPanel } from '../../core/person/visits/visit-panel';
import { VisitsRefresh } from '../../core/person/visits/visits-refresh';
import { parts } from '../../core/ui/parts';

/** Who a person is, how to reach them, and what the shop should know. */
@Component({
  selector: 'app-cust-subs-profile',
  imports: [parts, CallBar, CheckOutButton, CountPipe, LoadFailed, ClubLists, PageCustSubsMenu, PageFrame, PersonSides, PersonStanding, PhotoButton, QuickContact, ScoreTile, VisitPanel],
  providers: [Clubs, PersonSettings, { provide: ProfileRefresh, useClass: VisitsRefresh }, VisitAlerts],
  templateUrl: './cust-subs-profile.page.html',
  styleUrls: ['../../core/person/card/hub.scss', './cust-subs-profile.page.scss'],
})
export class CustSubsProfilePage extends PersonPage {
  private readonly photos = inject(Photos);
  private readonly profile = inject(ProfileRefresh);
  protected readonly isOn = isOn;

  protected override readonly hears = {
    'CUSTOMER:refresh-customer-profile-page': () => void this.reload(),
    // Joining may happen outside this page, so the event brings both the message and the fresh
    // record.
    subscriber_join_club: () => {
      const message = 'Good News! subscriber successfully joined your text club.';
      this.overlays.show_toast_success_error_msg({ message, status: 'success' });
      void this.reload();
    },
  };

  protected override async reload(): Promise<void> {
    // A modal that closes together with the page still tells that it has ended.
    if (this.query !== this.common.current_page_params) {
      // Compares the very objects, not their contents: the page is current only while its own
      // parameters are the ones in the shared state.
      return;
    }
    // Gives null when there is no person to show, and then neither the search list nor the notes
    // are touched.
    const person = await this.profile.refresh_cust_subs_profile_page();
    if (person) {
      this.nameInSearch(person);
    }
    // Both flags are needed: the visit has to come from a reminder and ask for the details. The
    // modal isn't waited for, so the reload ends without it.
    if (person && this.scope.from_reminder_feed && this.scope.show_followup_details) {
      void this.open_CustomerFollowupDetailsPage();
    }
  }

  /** The search that the user comes back to shows at once how somebody is called now. */
  private nameInSearch(person: PersonRecord): void {
    const { customer_id, subscriber_id } = person;
    const name = nameOf(person);
    // Both ids have to agree, as one alone may not tell two rows apart: customer 5 without a
    // subscriber is not the row of customer 5 with subscriber 9.
    const isHis = (row: FoundPerson) => row.customer_id === customer_id && row.subscriber_id === subscriber_id;
    // Rows that are somebody else's or already bear the name are returned as the same objects;
    // only a renamed one is replaced by a copy.
    changeRows<FoundPerson>(
      this.common.cust_subs_list_data,
      (row) => (isHis(row) && row.name !== name ? { ...row, name } : row),
      'cust_subs_list_data',
    );
  }

  override ionViewWillLeave(): void {
    // The base class does its own leaving first. With the flag down, a later reload of this page
    // doesn't open the notes again.
    super.ionViewWillLeave();
    // The notes that a reminder leads to are this person's only.
    this.scope.from_reminder_feed = false;
  }

  protected pulled({ target }: RefresherCustomEvent): void {
    // The spinner is ended at once and doesn't wait for the load, so a slow or failed one can't
    // leave it turning.
    void target.complete();
    void this.reload();
  }

  /** A customer without an account is edited in the shop's own software. */
  protected edit(): void {
    // The page to come is also told where it was opened from, whichever of the two editors it is.
    const editor = isOn(this.person?.is_standalone_cust) ? 'edit-tolvane-customer' : 'edit-subscriber-profile';
    void this.nav.go(editor, this.ids, { hand: { edit_tolvane_customer_open_from_page: 'cust_subs_profile' } });
  }

  protected open_image_choose_options(person: PersonRecord): void {
    const { customer_id, subscriber_id, profile_img } = person;
    // Without a user loaded both are undefined, and opening the options still works.
    const { uid, owner_id } = this.common.user_data ?? {};
    this.photos.open_image_choose_options({
      image: profile_img,
      upload: personUpload(person),
      removal: {
        question: 'Are you sure you want to remove customer profile photo?',
        endpoint: 'remove_subscriber_profile_photo',
        data: { uid, owner_id, customer_id, subscriber_id },
        unplaced: true,
      },
      // Loads the person anew, so the picture changes wherever the record is shown.
      saved: () => this.openPerson.renew(person),
    });
  }

  protected go_to_search_customer_invoice_list_page(name = ''): void {
    // The invoice list knows the same ids under names of its own, so they are renamed here.
    const { customer_id: invoice_customer_id, subscriber_id: invoice_subscriber_id } = this.ids;
    void this.nav.go(
      'invoice-list',
      { invoice_customer_id, invoice_subscriber_id },
      { backHere: true, title: name && `Invoices for ${name}`, hand: { is_invoice_case_from_customer: true } },
    );
  }

  /**
   * Serves the reminder as well as a tap. The person is taken before the modal opens.
   */
  protected async open_CustomerFollowupDetailsPage(): Promise<void> {
    const { person } = this;
    await this.modals.open(() => import('../../core/person/followup-details/followup-details.modal'), { person, from_pages: 'customer_profile' });
    // Runs however the modal was closed, since notes may have changed; reload() itself turns back
    // if the page has been left.
    void this.reload();
  }

  protected override back(): void {
    // Leads to the list of customers, wherever the user came from.
    void this.nav.go('customers');
  }
}
