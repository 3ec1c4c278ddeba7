/*
 * Presentational card for one membership offer: the offer comes in, and a tap on a button goes out
 * as the name of a tab. It renders nothing unless the offer's status is on, and the coupon button
 * also needs coupons to be assigned. It opens no modal itself; whoever listens to the output
 * decides what to do with the tab.
 */
import { Component, input, output } from '@angular/core';
import { isOn } from '../../../core/api/records';
import type { MembershipOffer } from '../../../core/person/records';
import { parts } from '../../../core/ui/parts';
import type { ProgramTab } from '../membership-terms.modal';

/** The program that somebody could join, with what there is to know about it. */
@Component({
  selector: 'membership-offer-card',
  imports: [parts],
  styles: `
    .image { width: 100%; border-radius: var(--radius-control); }
    .ways { display: grid; grid-template-columns: repeat(auto-fit, minmax(120px, 1fr)); gap: 8px; margin-top: 12px; }
  `,
  template: `
    @let o = offer();
    @if (isOn(o.status)) {
      <ion-card class="lines">
        @if (o.tour_step_header) {
          <h2>{{ o.tour_step_header }}</h2>
        }
        @if (o.tour_step_sub_title) {
          <p>
            @if (o.tour_step_title) {
              {{ o.tour_step_title }}<br />
            }
            {{ o.tour_step_sub_title }}
          </p>
        }
        @if (o.module_image) {
          <img class="image" [src]="o.module_image" alt="" />
        }
        <p><b>{{ o.membership_title }}</b></p>
        <p><b>{{ o.membership_annual_fee_title }}</b></p>
        <div class="ways">
          <ion-button fill="outline" (click)="opened.emit('perks')">Perks</ion-button>
          @if (isOn(o.is_coupons_assigned)) {
            <ion-button fill="outline" (click)="opened.emit('coupons')">Coupons</ion-button>
          }
          <ion-button fill="outline" (click)="opened.emit('terms')">Terms</ion-button>
          <ion-button fill="outline" (click)="opened.emit('how_it_works')">Questions</ion-button>
        </div>
      </ion-card>
    }
  `,
})
export class MembershipOfferCard {
  readonly offer = input.required<MembershipOffer>();
  /**
   * Carries the tab's value, not the button's label: a tap on "Questions" emits 'how_it_works'.
   */
  readonly opened = output<ProgramTab>();
  /**
   * Held as a member because a template can reach an imported function only through its component.
   */
  protected readonly isOn = isOn;
}
