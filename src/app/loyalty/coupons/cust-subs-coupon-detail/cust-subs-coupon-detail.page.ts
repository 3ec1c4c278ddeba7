import { Component, inject } from '@angular/core';
import { LoadFailed } from '../../../core/page/load-failed';
import { PageFrame } from '../../../core/page/page-frame';
import { PageCustSubsMenu } from '../../../core/person/section-menu';
import { parts } from '../../../core/ui/parts';
import { isMarkedByHand, isRewardDue, isUnused, isUsed, type Coupon } from '../coupon';
import { CouponCard } from '../coupon-card';
import { CouponPage } from '../coupon-page';
import { CouponSkeleton } from '../coupon-skeleton';
import { CouponUse } from '../coupon-use';

/** One coupon of a person: to use up, to take back and to print, and who gets something for having sent him. */
@Component({
  selector: 'app-cust-subs-coupon-detail',
  imports: [parts, CouponCard, CouponSkeleton, LoadFailed, PageCustSubsMenu, PageFrame],
  templateUrl: './cust-subs-coupon-detail.page.html',
  styles: `.buttons { display: flex; flex-wrap: wrap; gap: 8px; margin: 12px; }`,
})
export class CustSubsCouponDetailPage extends CouponPage {
  private readonly use = inject(CouponUse);
  protected readonly isMarkedByHand = isMarkedByHand;
  protected readonly isRewardDue = isRewardDue;
  protected readonly isUnused = isUnused;
  protected readonly isUsed = isUsed;

  /** Who is on file meanwhile has his coupons there. */
  protected override async reload(): Promise<void> {
    await Promise.all([this.openPerson.load(), super.reload()]);
  }

  protected async confirm_coupon_mark_as_used(coupon: Coupon): Promise<void> {
    if (await this.use.confirm_coupon_mark_as_used(coupon)) {
      await this.use.coupon_mark_as_used(coupon, { done: this.refresh_coupon_details });
    }
  }

  protected async confirm_coupon_mark_as_unused(coupon: Coupon): Promise<void> {
    if (await this.use.confirm_coupon_mark_as_unused(coupon)) {
      await this.use.coupon_mark_as_unused(coupon, { done: this.refresh_coupon_details });
    }
  }

  protected sendReward(coupon: Coupon): void {
    this.use.confirm_send_referral_reward_coupon_from_coupon_pages(coupon, this.refresh_coupon_details);
  }

  protected go_to_cust_subs_print_coupon_pge({ id: coupon_id }: Coupon): void {
    const { customer_id, subscriber_id } = this.common;
    void this.nav.go('cust-subs-print-coupon', { customer_id, subscriber_id, coupon_id });
  }

  protected override back(): void {
    this.openList(this.common.coupon_list_mode);
  }

  private readonly refresh_coupon_details = () => void this.coupon.load({ cover: true });
}
