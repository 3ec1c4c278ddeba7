import { Component, inject } from '@angular/core';
import { RecordState } from '../../../core/page/record-state';
import { PersonFrame } from '../../../core/person/person-frame';
import { parts } from '../../../core/ui/parts';
import { isMarkedByHand, isRewardDue, isUnused, isUsed, type Coupon } from '../coupon';
import { CouponCard } from '../coupon-card';
import { CouponPage } from '../coupon-page';
import { CouponUse } from '../coupon-use';

/** One coupon of a person: to use up, to take back and to print, and who gets something for having sent him. */
@Component({
  selector: 'app-cust-subs-coupon-detail',
  imports: [parts, CouponCard, PersonFrame, RecordState],
  templateUrl: './cust-subs-coupon-detail.page.html',
  styles: `.buttons { display: flex; flex-wrap: wrap; gap: 8px; margin: 12px; }`,
})
export class CustSubsCouponDetailPage extends CouponPage {
  protected readonly use = inject(CouponUse);
  protected readonly isMarkedByHand = isMarkedByHand;
  protected readonly isRewardDue = isRewardDue;
  protected readonly isUnused = isUnused;
  protected readonly isUsed = isUsed;

  /** Nothing of before shows until it is fresh. */
  protected readonly refresh_coupon_details = () => void this.coupon.reload({ cover: true });
  protected readonly marked = { done: this.refresh_coupon_details };

  /** Who is on file meanwhile has his coupons there. */
  protected override async reload(): Promise<void> {
    await Promise.all([this.openPerson.reload(), super.reload()]);
  }

  protected go_to_cust_subs_print_coupon_pge({ id: coupon_id }: Coupon): void {
    void this.nav.go('cust-subs-print-coupon', { ...this.ids, coupon_id });
  }

  protected override back(): void {
    this.go_to_cust_subs_coupon_list_page(this.common.coupon_list_mode);
  }
}
