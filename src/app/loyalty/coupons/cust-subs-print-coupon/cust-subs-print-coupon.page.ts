/*
 * Shows a coupon and its shop as they will be printed, and sends them to the printer. CouponPage
 * loads the coupon; once it is visible, card and shop stand in one element, whose HTML
 * printDocument wraps with the styles from common.basic_info. Printing takes what that element
 * holds at the moment of the click, so the button waits while the card is still drawing its
 * barcode.
 */
import { Component, inject, viewChild, type ElementRef } from '@angular/core';
import { Printer } from '../../../core/device/printer';
import { RecordState } from '../../../core/page/record-state';
import { PersonFrame } from '../../../core/person/person-frame';
import { parts } from '../../../core/ui/parts';
import { CouponCard } from '../coupon-card';
import { CouponPage } from '../coupon-page';
import { printDocument } from './print-document';

/** A coupon and the shop that gives it, to take home on paper. */
@Component({
  selector: 'app-cust-subs-print-coupon',
  imports: [parts, CouponCard, PersonFrame, RecordState],
  styles: `
    #print > * { margin: 12px; padding: 14px; border-radius: var(--radius); background: var(--surface); }
    .card-info { display: flex; gap: 14px; align-items: start; }
    .card-info img { max-width: 96px; max-height: 96px; }
    .card-info p { margin: 0 0 2px; }
  `,
  template: `
    @let it = coupon.visible;
    <person-frame heading="PRINT COUPON" back="Cancel" (left)="back()">
      @if (it) {
        <ion-buttons slot="end">
          <ion-button fill="solid" color="primary" [disabled]="card()?.isComing()" (click)="print_coupon()">Print<i slot="end" class="fas fa-print" aria-hidden="true"></i></ion-button>
        </ion-buttons>
      }

      <div class="narrow"><record-state [of]="coupon" (again)="coupon.reload()" /></div>
      @if (it) {
        <div #print id="print" class="narrow">
          <coupon-card use="print" [coupon]="it" />
          @if (it.shop_info; as shop) {
            <div class="card-info">
              @if (shop.shop_logo) {
                <img [src]="shop.shop_logo" [alt]="shop.shop_name" width="96" />
              }
              <div>
                <p><a href="tel:{{ shop.shop_phone }}"><b>{{ shop.shop_phone }}</b></a></p>
                <p><b>{{ shop.shop_name }}</b></p>
                <p>{{ shop.shop_address }}<br />{{ shop.shop_city }}, {{ shop.shop_state }} {{ shop.shop_zip }}</p>
              </div>
            </div>
          }
        </div>
      }
    </person-frame>
  `,
})
export class CustSubsPrintCouponPage extends CouponPage {
  private readonly printer = inject(Printer);
  private readonly cards = viewChild<ElementRef<HTMLElement>>('print');
  /**
   * Asked by the button for isComing. A coupon without a promo code has no barcode, so isComing is
   * false and printing need not wait.
   */
  protected readonly card = viewChild(CouponCard);

  protected print_coupon(): void {
    // The element is there, because the button that calls this stands under the same condition.
    // innerHTML takes only what is inside, so the element with the id "print" does not itself
    // reach the paper.
    const { innerHTML } = this.cards()!.nativeElement;
    void this.printer.print('Print Coupon', printDocument(innerHTML, this.common.basic_info.print_css));
  }

  protected override back(): void {
    this.go_to_cust_subs_coupon_detail_page(this.common.coupon_id);
  }
}
