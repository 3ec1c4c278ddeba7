import { Directive } from '@angular/core';
import { PersonPage } from '../../core/person/person-page';
import { couponSource, type Coupon } from './coupon';

/** A page about what the shop offers to a person. */
@Directive()
export abstract class CouponsPage extends PersonPage {
  protected override readonly section: string = 'coupon_page';

  /** Opens somebody that an offer tells of, if the shop knows him. */
  protected openProfile(customer_id = '', subscriber_id = ''): void {
    if (customer_id || subscriber_id) {
      void this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true });
    }
  }

  protected go_to_cust_subs_coupon_list_page(coupon_list_mode: string): void {
    void this.nav.go('cust-subs-coupon-list', { ...this.ids, coupon_list_mode });
  }

  protected go_to_cust_subs_coupon_detail_page(coupon_id = ''): void {
    void this.nav.go('cust-subs-coupon-detail', { ...this.ids, coupon_id });
  }
}

/** A page about one coupon. */
@Directive()
export abstract class CouponPage extends CouponsPage {
  protected readonly coupon = this.record<Coupon>({
    ...couponSource(this.common, () => ({ ...this.ids, coupon_id: this.query['coupon_id'] ?? '' })),
    refused: () => this.go_to_cust_subs_coupon_list_page('unused'),
  });

  protected override load(): void {
    this.common.single_coupon_details = null;
    super.load();
  }

  protected override reload(): Promise<void> {
    return this.coupon.enter();
  }
}
