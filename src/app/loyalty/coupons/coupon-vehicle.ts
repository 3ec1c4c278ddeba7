import { Component, input } from '@angular/core';
import type { Coupon } from './coupon';

/** The one vehicle that a coupon is good for, if it is not for all. */
@Component({
  selector: 'coupon-vehicle',
  styles: `
    :host { display: flex; gap: 8px; align-items: center; }
    :host(:empty) { display: none; }
    img { max-width: 32px; max-height: 32px; }
  `,
  template: `
    @let it = coupon();
    @if (it.is_vehicle_voucher_activated_case) {
      @let mark = logo() ?? it.vehicle_make_logo;
      @if (mark) {
        <img [src]="mark" alt="" height="32" />
      }
      <span>
        <b>{{ it.vehicle_year }}/{{ it.vehicle_make }}/{{ it.vehicle_model }}</b>
        @if (it.vehicle_trim) {
          <br />{{ it.vehicle_trim }}
        }
      </span>
    }
  `,
})
export class CouponVehicle {
  readonly coupon = input.required<Coupon>();
  /** Where it comes in another form. */
  readonly logo = input<string>();
}
