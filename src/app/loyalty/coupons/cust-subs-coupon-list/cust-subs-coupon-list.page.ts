/*
 * Lists one person's coupons under two tabs and offers on each row the actions that fit its state.
 * The tab is not held here: tabs and list both read common.coupon_list_mode, and turning a tab
 * navigates with the other mode. Marking goes through CouponUse, which gets the list along, so
 * that a row can leave at once and return if the mark fails. Before a row leads to another page,
 * the list is told to keep its place.
 */
import { Component, inject } from '@angular/core';
import type { Choice } from '../../../core/api/records';
import { ListFrame } from '../../../core/page/list-frame';
import type { RowAction } from '../../../core/page/list-row';
import { ListTabs } from '../../../core/page/list-tabs';
import { LongList } from '../../../core/page/long-list';
import { PersonFrame } from '../../../core/person/person-frame';
import { parts } from '../../../core/ui/parts';
import { CheckOutButton } from '../../check-out/check-out-button';
import { couponList, isMarkedByHand, isRewardDue, isUnused, isUsed, type Coupon } from '../coupon';
import { CouponsPage } from '../coupon-page';
import { CouponRow } from '../coupon-row';
import { CouponUse } from '../coupon-use';

/** What the shop offers to one person: what he can still use, and what he no longer can. */
@Component({
  selector: 'app-cust-subs-coupon-list',
  imports: [parts, CheckOutButton, CouponRow, ListFrame, ListTabs, LongList, PersonFrame],
  template: `
    <person-frame heading="Coupons" back="" pullText="Refresh Coupon List" (pulled)="list.reload($event)">
      <ion-toolbar><list-tabs [tabs]="tabs" [value]="common.coupon_list_mode" (turned)="go_to_cust_subs_coupon_list_page($event)" /></ion-toolbar>

      <list-frame [list]="list" icon="fas fa-gift" [empty]="common.coupon_list_mode === 'used' ? 'No used/exp. coupons' : 'No un-used coupons'">
        <ng-template>
          <ion-list inset [longList]="list">
            @for (coupon of list.near; track coupon.id) {
              <coupon-row [coupon]="coupon" [actions]="actions" (opened)="open(coupon)" />
            }
          </ion-list>
        </ng-template>
      </list-frame>
      <check-out-button foot (closed)="checkedOut($event)" />
    </person-frame>
  `,
})
export class CustSubsCouponListPage extends CouponsPage {
  private readonly use = inject(CouponUse);

  protected readonly tabs: Choice[] = [
    { name: 'Un-used', value: 'unused' },
    { name: 'Used/Exp.', value: 'used' },
  ];

  /**
   * The ids and the mode are read inside a function, so they are those of the moment when it is
   * called, not of when the page was made.
   */
  protected readonly list = this.pagedList<Coupon>({
    ...couponList(this.common, () => ({ ...this.ids, coupon_list_mode: this.common.coupon_list_mode })),
    refused: () => void this.nav.go('customers'),
  });

  protected readonly actions: RowAction<Coupon>[] = [
    {
      text: 'Mark As\nUsed',
      icon: 'fas fa-check',
      color: 'success',
      // A coupon of type "member_signup" gets neither this action nor the one that undoes it. Nor
      // does a status other than 0 or 1, as isUnused and isUsed are then both false.
      when: (coupon) => isUnused(coupon) && isMarkedByHand(coupon),
      // With status "1" the coupon no longer belongs under "unused": isUsed gives true where the
      // mode asks for false.
      does: (coupon) => void this.use.confirm_coupon_mark_as_used(coupon, { list: this.list }),
    },
    {
      text: 'Undo Mark As\nUsed',
      icon: 'fas fa-undo',
      when: (coupon) => isUsed(coupon) && isMarkedByHand(coupon),
      does: (coupon) => void this.use.confirm_coupon_mark_as_unused(coupon, { list: this.list }),
    },
    {
      text: 'Referred by:',
      about: (coupon) => coupon.referral_customer_name,
      icon: 'fas fa-user',
      when: (coupon) => !!coupon.is_referrals,
      does: (coupon) => {
        this.list.keepPlace();
        this.openProfile(coupon.referral_customer_id, coupon.referral_subsciber_id);
      },
    },
    {
      text: 'Reward Added',
      about: (coupon) => coupon.reward_added_date,
      icon: 'fas fa-search',
      // Does not show together with the next action: this one needs send_referrals to be off,
      // isRewardDue needs it on. With send_referrals on and a day already set, neither shows.
      when: (coupon) => !coupon.send_referrals && !!coupon.reward_added_date,
      does: (coupon) => this.openReward(coupon),
    },
    {
      text: 'Send Referral\nReward',
      icon: 'fas fa-share',
      color: 'warning',
      when: isRewardDue,
      // No list is handed over, as the status stays and the coupon keeps its tab. CouponUse
      // corrects only the details held in common, so these rows are asked for anew.
      does: (coupon) => this.use.confirm_send_referral_reward_coupon_from_coupon_pages(coupon, () => void this.list.search()),
    },
  ];

  protected override reload(): Promise<void> {
    return this.list.enter();
  }

  protected open({ id }: Coupon): void {
    this.list.keepPlace();
    this.go_to_cust_subs_coupon_detail_page(id);
  }

  /** Coupons that were used up at check-out have gone from here, too; there may be more behind them. */
  protected checkedOut(way: string | undefined): void {
    // Closed without a way, the list is loaded again only when it has run out: with 3 rows left
    // nothing happens, with none, or before any were loaded, it reloads. Other ways leave it
    // alone.
    if (way === 'go_to_create_invoice') {
      this.list.keepPlace();
    } else if (!way && !this.list.rows?.length) {
      void this.list.reload();
    }
  }

  /** What the other one got for it is among his own coupons; its header leads back here. */
  private openReward({ referral_customer_id: customer_id, referral_subsciber_id: subscriber_id, referral_reward_coupon_id: coupon_id }: Coupon): void {
    this.list.keepPlace();
    // The reward belongs to whoever sent this person, so the ids come from the referral.
    // go_to_cust_subs_coupon_detail_page would put in those of the person shown here.
    void this.nav.go('cust-subs-coupon-detail', { customer_id, subscriber_id, coupon_id }, { backHere: true });
  }
}
