/*
 * Draws one coupon inside the shared list row: its picture, or an icon that tells used from
 * unused, then its text, its vehicle and a badge once it is used. It changes nothing by itself:
 * the page that lists it hands in the actions and decides what opening the row does.
 */
import { Component, input, output } from '@angular/core';
import { ListRow, type RowAction } from '../../core/page/list-row';
import { parts } from '../../core/ui/parts';
import { isUsed, type Coupon } from './coupon';
import { CouponVehicle } from './coupon-vehicle';

/** A coupon in a list: what it is worth, for what and until when. */
@Component({
  selector: 'coupon-row',
  imports: [parts, CouponVehicle, ListRow],
  styles: `
    :host { display: block; }
    coupon-vehicle { margin-top: 4px; font-size: 0.875rem; }
  `,
  template: `
    @let it = coupon();
    <list-row [row]="it" [name]="it.Qty" [actions]="actions()" (opened)="opened.emit()">
      <ion-avatar slot="start">
        @if (it.coupon_image_src) {
          <img [src]="it.coupon_image_src" alt="" />
        } @else {
          <i [class]="isUsed(it) ? 'fas fa-check' : 'fas fa-gift'" aria-hidden="true"></i>
        }
      </ion-avatar>
      <ion-label>
        <h2>{{ it.Qty }}</h2>
        <p>{{ it.coupon_title }}</p>
        <p>Expires: {{ it.expire_date }}</p>
        <p>{{ it.coupon_name }}</p>
        <coupon-vehicle [coupon]="it" />
      </ion-label>
      @if (isUsed(it)) {
        <ion-badge slot="end">Used</ion-badge>
      }
    </list-row>
  `,
})
export class CouponRow {
  readonly coupon = input.required<Coupon>();
  readonly actions = input.required<RowAction<Coupon>[]>();
  readonly opened = output();
  /**
   * A template reaches only members of its class, so the imported function is handed on here.
   */
  protected readonly isUsed = isUsed;
}
