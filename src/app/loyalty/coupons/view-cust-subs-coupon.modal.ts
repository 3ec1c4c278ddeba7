import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { Common } from '../../core/common/common';
import { Modal } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { LoadFailed } from '../../core/page/load-failed';
import { RecordLoader } from '../../core/page/record-loader';
import { parts } from '../../core/ui/parts';
import { isUnused, type Coupon } from './coupon';
import { CouponUse } from './coupon-use';
import { PromoCode } from './promo-code';

/** One coupon with all that it says. Whoever has opened it uses it up when it closes so. */
@Component({
  selector: 'app-view-cust-subs-coupon',
  imports: [parts, LoadFailed, ModalHead, PromoCode],
  styles: `
    img { max-height: 160px; margin-inline: auto; border-radius: var(--radius-control); }
    .amount { font-size: 2rem; font-weight: 800; line-height: 1.15; overflow-wrap: anywhere; }
    small { white-space: pre-line; }
    .caption { margin-top: 12px; }
    .narrow > ion-button { margin: 0 12px; }
  `,
  template: `
    <modal-head title="Coupon Detail" />
    <ion-content>
      @if (coupon.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (coupon.failed) {
        <load-failed (again)="coupon.load()" />
      } @else if (coupon.value; as it) {
        <div class="narrow">
          <ion-card class="lines">
            @if (it.coupon_image_src) {
              <img [src]="it.coupon_image_src" alt="" />
            }
            <p class="amount">{{ it.Qty }}</p>
            <h2>{{ it.coupon_title }}</h2>
            <p>{{ it.sub_title }}</p>
            <p>Expires: <b>{{ it.expire_date }}</b></p>
            <small>{{ it.additional_terms }}</small>
            @if (it.promo_code) {
              <p class="caption">OFFICE USE ONLY:</p>
              <promo-code [code]="it.promo_code">Click to copy</promo-code>
            }
          </ion-card>
          @if (isUnused(it)) {
            <ion-button expand="block" color="primary" (click)="confirm_coupon_mark_as_used(it)">
              <i slot="start" class="fas fa-check" aria-hidden="true"></i>MARK AS USED
            </ion-button>
          }
        </div>
      }
    </ion-content>
  `,
})
export default class ViewCoupon extends Modal<{ response_type: 'coupon_mark_used'; coupon_id: string }> implements OnDestroy, OnInit {
  static override readonly look = { stops: [0.92], dimsFrom: 0.08 };

  readonly customer_id = input.required<string>();
  readonly subscriber_id = input.required<string>();
  readonly coupon_id = input.required<string>();

  private readonly common = inject(Common);
  private readonly use = inject(CouponUse);
  protected readonly isUnused = isUnused;

  protected readonly coupon = new RecordLoader<Coupon>(inject(Api), {
    endpoint: 'get_cust_subs_single_coupon_detail',
    ids: () => ({
      customer_id: this.customer_id(),
      subscriber_id: this.subscriber_id(),
      coupon_id: this.coupon_id(),
    }),
    field: 'single_coupon_details',
    cache: () => this.common.cust_subs_coupons_details_data,
    refused: () => void this.close(),
  });

  ngOnInit(): void {
    void this.coupon.enter();
  }

  ngOnDestroy(): void {
    this.coupon.leave();
  }

  protected async confirm_coupon_mark_as_used(coupon: Coupon): Promise<void> {
    if (await this.use.confirm_coupon_mark_as_used(coupon)) {
      void this.close({ response_type: 'coupon_mark_used', coupon_id: coupon.id });
    }
  }
}
