/*
 * Page around one person's membership: it pairs the person record, reloaded through openPerson,
 * with a paged list of past memberships fetched for the same ids. A full reload and a pull to
 * refresh both renew these two together, but treat the list differently. Everything else leads
 * away from the page: to modals about terms and codes, to an email invite or to an invoice.
 */
import { Component, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { isOn } from '../../../core/api/records';
import { ListFrame } from '../../../core/page/list-frame';
import { LoadFailed } from '../../../core/page/load-failed';
import { LongList } from '../../../core/page/long-list';
import { PersonFrame } from '../../../core/person/person-frame';
import { PersonPage } from '../../../core/person/person-page';
import { isDormant, type PersonRecord } from '../../../core/person/records';
import { parts } from '../../../core/ui/parts';
import { StateLine } from '../../../core/ui/state-line';
import { Invites } from '../../../customers/open';
import { CheckOutButton } from '../../check-out/check-out-button';
import type { ProgramTab } from '../membership-terms.modal';
import { MembershipOfferCard } from './membership-offer-card';

interface PastMembership {
  membership_id: string;
  annual_fee?: string;
  expire_in_title?: string;
  membership_title?: string;
  enrolled_with_title?: string;
  membership_expire_text?: string;
  promo_paid_amount_line_text?: string;
}

/** Whether somebody is a member, what that brings him, and what he was before. */
@Component({
  selector: 'app-cust-subs-membership',
  imports: [parts, CheckOutButton, ListFrame, LoadFailed, LongList, MembershipOfferCard, PersonFrame, StateLine],
  templateUrl: './cust-subs-membership.page.html',
  styles: `.caption { margin: 20px 26px 0; }`,
})
export class CustSubsMembershipPage extends PersonPage {
  protected override readonly section = 'membership_page';
  private readonly invites = inject(Invites);
  protected readonly isOn = isOn;

  protected readonly past = this.pagedList<PastMembership>({
    endpoint: 'get_subscriber_past_membership',
    // A function, so the ids are read when the list asks for them and not while this field is
    // being set up.
    body: () => this.ids,
    rows: 'subscriber_past_membership_list_data',
    more: 'is_more_data',
    allRows: '',
    // The same program may come again.
    id: (row) => row,
    refused: () => void this.nav.go('customers'),
  });

  /**
   * Both must hold: a dormant person who isn't a standalone subscriber doesn't count as pending.
   */
  protected isPending(person: PersonRecord): boolean {
    return isOn(person.is_standalone_subs) && isDormant(person);
  }

  protected override async reload(): Promise<void> {
    // Starts the list over with a search, whereas the pull to refresh below reloads it.
    await Promise.all([this.openPerson.reload(), this.past.search()]);
  }

  protected async refresh_customer_membership_page({ target }: RefresherCustomEvent): Promise<void> {
    await Promise.all([this.openPerson.reload(), this.past.reload()]);
    // Comes after both loads, so the spinner doesn't vanish while old data still shows.
    await target.complete();
  }

  /**
   * Without an id nothing opens, as the modal requires one; the type decides which tab it shows
   * first.
   */
  protected open_membership_terms(membership_id: string | undefined, type: ProgramTab): void {
    if (membership_id) {
      void this.modals.open(() => import('../membership-terms.modal'), { whom: this.ids, membership_id, type });
    }
  }

  protected open_cust_subs_membership_assigned_voucher_code_data(): void {
    void this.modals.open(() => import('../../codes/membership-codes.modal'), { whom: this.ids });
  }

  protected open_send_email_invite_modal(person: PersonRecord): void {
    void this.invites.byEmail(person);
  }

  protected go_to_InvoiceDetailPage(invoice_id: string): void {
    void this.nav.go('invoice-detail', { invoice_id }, { backHere: true });
  }
}
