/*
 * Offers the checkout when the open person's record says so, and follows the way on with which its
 * modal closes. The person's ids are read once, before the modal opens, and serve both the modal
 * and the page after it. The parent hears of the closing first and only then does the navigation
 * begin; if the user is no longer on the same page, neither happens.
 */
import { Component, inject, output } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { samePage } from '../../core/common/same-page';
import { Modals } from '../../core/modals/modals';
import { Navigation } from '../../core/navigation/navigation';
import { parts } from '../../core/ui/parts';
import { NewInvoice } from '../../invoices/open';
import type { CheckOutWay } from './check-out-vehicle.modal';

/** Checks the open person's vehicle out, if he has one here, and leads on to what the user wants next. */
@Component({
  selector: 'check-out-button',
  imports: [parts],
  styles: `
    :host { display: block; }
    ion-button { margin: 4px 12px; }
  `,
  template: `
    @if (isOn(common.single_cust_subs_data?.show_scan_checkout_button)) {
      <ion-button color="danger" (click)="open_vehicle_checkout_popup()">
        <i slot="start" class="fas fa-barcode" aria-hidden="true"></i>Checkout scan &amp; Rewards
      </ion-button>
    }
  `,
})
export class CheckOutButton {
  /** What was used up may have changed the page; it also hears which way leads on from it, if any. */
  readonly closed = output<CheckOutWay | undefined>();

  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly newInvoice = inject(NewInvoice);
  protected readonly common = inject(Common);
  protected readonly isOn = isOn;

  protected async open_vehicle_checkout_popup(): Promise<void> {
    // Has to be taken before the wait, as it remembers the page to compare with.
    const stillHere = samePage(this.common);
    // Copied now because Common is shared and may hold somebody else by the time the modal closes.
    const { customer_id, subscriber_id } = this.common;
    const whom = { customer_id, subscriber_id };
    // The modal's code is loaded at the first press. Closing it without a way on gives undefined.
    const way = (await this.modals.open(() => import('./check-out-vehicle.modal'), { whom, needtoLoadList: true }))?.type;
    if (!stillHere()) {
      return;
    }
    this.closed.emit(way);
    if (way === 'go_to_create_invoice') {
      // May still end here: begin() asks first if an earlier invoice is being sent or has come
      // back.
      void this.newInvoice.begin({ customer_id, subscriber_id }, { backHere: true });
    } else if (way === 'go_to_rebate_page') {
      void this.nav.go('cust-subs-rebate', { customer_id, subscriber_id });
    } else if (way === 'go_to_membership_page') {
      void this.nav.go('cust-subs-membership', { customer_id, subscriber_id });
    }
  }
}
