import { Component, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { isOn } from '../../core/api/records';
import { LoadFailed } from '../../core/page/load-failed';
import { PageFrame } from '../../core/page/page-frame';
import { PersonPage } from '../../core/person/person-page';
import { isOnFile } from '../../core/person/records';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { CountPipe } from '../../core/ui/count.pipe';
import { CallBar } from './call-bar';
import { CustomerBlock } from './contact-blocks/customer-block';
import { QuickContact } from './contact-blocks/quick-contact';
import { SubscriberBlock } from './contact-blocks/subscriber-block';
import { VisitStatus } from './contact-blocks/visit-status';
import { openers } from './openers';
import { ProfileRefresh } from './profile-refresh';
import { CustomerStatus } from './settings/customer-status';
import { FollowupPreferenceBlock } from './settings/followup-preference';
import { PersonSettings } from './settings/person-settings';
import { VisitAlerts } from './visits/visit-alerts';
import { VisitPanel } from './visits/visit-panel';
import { parts } from '../../core/ui/parts';

interface ScoreCardResult {
  response_type?: string;
  customer_id?: string;
  subscriber_id?: string;
  vehicle_filter?: string;
  service_history_mode?: string;
  action_back?: string;
}

/** Who a person is, how to reach them, and what the shop should know. */
@Component({
  selector: 'app-cust-subs-profile',
  imports: [parts, CallBar, CountPipe, CustomerBlock, CustomerStatus, FollowupPreferenceBlock, LoadFailed, PageCustSubsMenu, PageFrame, QuickContact, SubscriberBlock, VisitPanel, VisitStatus],
  providers: [PersonSettings, ProfileRefresh, VisitAlerts],
  templateUrl: './cust-subs-profile.page.html',
  styleUrl: './cust-subs-profile.page.scss',
})
export class CustSubsProfilePage extends PersonPage {
  private readonly profile = inject(ProfileRefresh);
  private readonly visits = inject(VisitAlerts);
  protected readonly openers = openers;
  protected readonly isOn = isOn;
  protected readonly isOnFile = isOnFile;

  protected get covered(): boolean {
    return this.openPerson.covered || this.visits.awaited;
  }

  protected get isSubscribed(): boolean {
    return !['pending', 'unsubscribed'].includes(this.person?.subs_account_status ?? '');
  }

  /** A customer without an account is edited in the shop's own software. */
  protected get editor(): 'edit-tolvane-customer' | 'edit-subscriber-profile' {
    return isOn(this.person?.is_standalone_cust) ? 'edit-tolvane-customer' : 'edit-subscriber-profile';
  }

  protected override readonly hears = {
    'CUSTOMER:refresh-customer-profile-page': () => void this.reload(),
    subscriber_join_club: () => {
      const message = 'Good News! subscriber successfully joined your text club.';
      this.overlays.show_toast_success_error_msg({ message, status: 'success' });
      void this.reload();
    },
  };

  protected override async reload(): Promise<void> {
    const person = await this.profile.refresh_cust_subs_profile_page();
    if (person && this.scope.from_reminder_feed && this.scope.show_followup_details) {
      void this.open_CustomerFollowupDetailsPage();
    }
  }

  protected pulled({ target }: RefresherCustomEvent): void {
    void target.complete();
    void this.reload();
  }

  protected edit(): void {
    this.scope.edit_tolvane_customer_open_from_page = 'cust_subs_profile';
    this.goTo(this.editor);
  }

  protected goTo(page: 'customer-record' | 'cust-subs-marketing-setting' | typeof this.editor): void {
    const { customer_id, subscriber_id } = this.common;
    void this.nav.go(page, { customer_id, subscriber_id });
  }

  protected go_to_search_customer_invoice_list_page(name = ''): void {
    const { customer_id: invoice_customer_id, subscriber_id: invoice_subscriber_id } = this.common;
    this.common.is_invoice_case_from_customer = true;
    this.scope.invoice_back_list_page = '';
    void this.nav.go(
      'invoice-list',
      { invoice_customer_id, invoice_subscriber_id },
      { backHere: true, title: name && `Invoices for ${name}` },
    );
  }

  protected async open_CustomerFollowupDetailsPage(): Promise<void> {
    if (openers.followup_details) {
      await this.modals.open(openers.followup_details, { from_pages: 'customer_profile' }, { kind: 'sheet' });
      // What was tapped in it may have led to another page.
      if (this.query === this.common.current_page_params) {
        void this.reload();
      }
    }
  }

  protected async open_customer_score_card(customer_id: string): Promise<void> {
    if (!openers.score_card) {
      return;
    }
    this.scope.customer_score_card_data = { show_loyalty_score_details: false };
    const inputs = { customer_id, from_pages: 'customer_profile' };
    const result = await this.modals.open<ScoreCardResult>(openers.score_card, inputs, { kind: 'sheet' });
    if (result?.response_type === 'cust_subs_vehicle_service_history_list') {
      const { response_type: _, action_back, ...values } = result;
      void this.nav.go('cust-subs-vehicle-service-history-list', values, { backHere: action_back === '1' });
    }
  }

  protected override back(): void {
    void this.nav.go('customers');
  }
}
