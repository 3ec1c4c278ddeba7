/*
 * Loads one coupon, or a sample of one, into a modal and shows it as a card. The loader is built
 * from the inputs when the modal starts and told to leave when it goes. The button only asks,
 * through CouponUse; on a yes the modal closes with the coupon's id as its result, and no mark is
 * sent from here.
 */
import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { Common } from '../../core/common/common';
import { Modal } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { Overlays } from '../../core/overlays/overlays';
import { RecordLoader } from '../../core/page/record-loader';
import { RecordState } from '../../core/page/record-state';
import { parts } from '../../core/ui/parts';
import { couponSource, isUnused, type Coupon } from './coupon';
import { CouponCard } from './coupon-card';
import { CouponUse } from './coupon-use';

/**
 * One coupon with all that it says. Whoever has opened it marks it as used when it closes so. As "preview_membership" it
 * is a sample of what comes with a membership.
 */
@Component({
  selector: 'app-view-cust-subs-coupon',
  imports: [parts, CouponCard, ModalHead, RecordState],
  styles: `.narrow > ion-button { margin: 0 12px; }`,
  template: `
    <modal-head [title]="isSample ? 'Sample Only' : 'Coupon Detail'" />
    <ion-content>
      <div class="narrow">
        <record-state [of]="coupon" (again)="coupon.reload()" />
        @if (coupon.visible; as it) {
          @if (isSample) {
            <ion-list inset>
              <ion-item>
                <i slot="start" class="fas fa-info-circle" aria-hidden="true"></i>
                <ion-label>Upon membership enrollment, <b>{{ it.coupon_count }}</b> of these coupons will be added to your account.</ion-label>
              </ion-item>
            </ion-list>
          }
          <ion-card><coupon-card [coupon]="it" [use]="isSample ? 'sample' : 'counter'" /></ion-card>
          @if (!isSample && isUnused(it)) {
            <ion-button expand="block" color="primary" (click)="confirm_coupon_mark_as_used(it)">
              <i slot="start" class="fas fa-check" aria-hidden="true"></i>MARK AS USED
            </ion-button>
          }
        }
      </div>
    </ion-content>
  `,
})
export default class ViewCoupon extends Modal<{ response_type: 'coupon_mark_used'; coupon_id: string }> implements OnDestroy, OnInit {
  static override readonly look = { stops: [0.92] };

  readonly customer_id = input.required<string>();
  readonly subscriber_id = input.required<string>();
  readonly coupon_id = input.required<string>();
  readonly case_type = input<'preview_membership'>();

  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  private readonly use = inject(CouponUse);
  protected readonly isUnused = isUnused;
  /**
   * Set in ngOnInit and not here, as required inputs can't be read yet while the fields are being
   * set up.
   */
  protected coupon!: RecordLoader<Coupon>;

  protected get isSample(): boolean {
    return this.case_type() === 'preview_membership';
  }

  ngOnInit(): void {
    const ids = { customer_id: this.customer_id(), subscriber_id: this.subscriber_id(), coupon_id: this.coupon_id() };
    // Spread after couponSource, so that this endpoint wins and the undefined cache replaces the
    // one in common, which holds the person's own coupons. The ids, the field and what is done
    // with the taken coupon stay the same. For a real coupon false is spread, which adds nothing.
    const sample = { endpoint: 'get_membership_single_coupon_details', cache: undefined };
    // Filled again by couponSource when the coupon is taken; until then no earlier one stands
    // there.
    this.common.single_coupon_details = null;
    this.coupon = new RecordLoader<Coupon>(this.api, {
      ...couponSource(this.common, () => ids),
      ...(this.isSample && sample),
      // Closes without a result, so whoever opened it is not told to mark anything.
      refused: () => void this.close(),
    });
    // One of the two ids is enough; with both empty nothing is requested. The loader is made
    // before this check, because ngOnDestroy calls it even when the modal closes right away.
    if (ids.customer_id || ids.subscriber_id) {
      void this.coupon.enter();
    } else {
      this.overlays.show_toast_success_error_msg({ message: 'Customer OR Subscriber not found.', status: 'error' });
      void this.close();
    }
  }

  ngOnDestroy(): void {
    this.coupon.leave();
  }

  protected async confirm_coupon_mark_as_used(coupon: Coupon): Promise<void> {
    // A no leaves the modal open with the coupon as it was.
    if (await this.use.mayUse(coupon)) {
      void this.close({ response_type: 'coupon_mark_used', coupon_id: coupon.id });
    }
  }
}
