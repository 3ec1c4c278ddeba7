import { Component, computed, input, viewChild } from '@angular/core';
import { BarCode } from './barcode';
import type { Coupon } from './coupon';
import { CouponVehicle } from './coupon-vehicle';
import { PromoCode } from './promo-code';

/** What a coupon offers, until when and on which terms. Made of plain elements, as it is also printed. */
@Component({
  selector: 'coupon-card',
  imports: [BarCode, CouponVehicle, PromoCode],
  host: { class: 'card-print', '[class.image-on]': 'coupon().coupon_image_src' },
  styles: `
    :host { display: grid; gap: 12px; }
    .offer { display: grid; gap: 12px; align-items: start; }
    :host(.image-on) .offer { grid-template-columns: 96px minmax(0, 1fr); }
    .image img { width: 100%; border-radius: var(--radius-control); }
    h2 { margin: 0; font-size: 2rem; font-weight: 800; line-height: 1.15; }
    .offer p { margin: 2px 0 0; }
    .terms { margin: 0; white-space: pre-line; }
    .terms:empty { display: none; }
    .office p { margin: 0; }
  `,
  template: `
    @let it = coupon();
    <div class="offer">
      @if (it.coupon_image_src) {
        <div class="image"><img [src]="it.coupon_image_src" alt="" width="96" /></div>
      }
      <div class="lines">
        <h2>{{ it.Qty }}</h2>
        <p><b>{{ it.coupon_title }}</b></p>
        @if (it.sub_title) {
          <p>{{ it.sub_title }}</p>
        }
        <p>Expires: <b>{{ it.expire_date }}</b></p>
      </div>
    </div>
    <small class="terms">{{ it.additional_terms }}</small>
    @if (it.promo_code; as code) {
      <div class="office">
        <p class="caption">OFFICE USE ONLY: </p>
        @if (use() === 'counter') {
          <promo-code [code]="code">Click to copy</promo-code>
        } @else {
          <code>{{ code }}</code>
        }
        @if (use() === 'print') {
          <bar-code [code]="code" />
        }
      </div>
    }
    @if (use() !== 'sample') {
      <coupon-vehicle [coupon]="it" [logo]="use() === 'print' ? (it.vehicle_make_logo_src ?? '') : undefined" />
    }
  `,
})
export class CouponCard {
  readonly coupon = input.required<Coupon>();
  /** At the counter its code can be copied; on paper the till scans it. A sample has no owner yet. */
  readonly use = input<'counter' | 'print' | 'sample'>('counter');

  private readonly barcode = viewChild(BarCode);
  /** The code that the till scans is still being drawn. */
  readonly isComing = computed(() => !!this.barcode()?.picture.isLoading());
}
