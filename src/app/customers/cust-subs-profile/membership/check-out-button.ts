/*
 * Opens the vehicle checkout and acts on how it ended: on to a new invoice, on to the rebates, or
 * back to a refreshed profile. The person's ids are read from the shared state after the modal has
 * closed, and the two ways onward skip the refresh.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../../core/common/common';
import { Events } from '../../../core/common/events';
import { samePage } from '../../../core/common/same-page';
import { Modals } from '../../../core/modals/modals';
import { Navigation } from '../../../core/navigation/navigation';
import { parts } from '../../../core/ui/parts';
import { ProfileRefresh } from '../../../core/person/card/profile-refresh';
import { checkOutVehicle } from '../../../loyalty/open';

/** Checks the person's vehicle out, which earns rewards and may lead on to the invoice. */
@Component({
  selector: 'check-out-button',
  imports: [parts],
  styles: `:host { display: block; padding: 4px 12px; }`,
  template: `
    <ion-button color="danger" (click)="open_vehicle_checkout_popup()">
      <i slot="start" class="fas fa-barcode" aria-hidden="true"></i>Checkout scan &amp; Rewards
    </ion-button>
  `,
})
export class CheckOutButton {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly profile = inject(ProfileRefresh);

  protected async open_vehicle_checkout_popup(): Promise<void> {
    // Taken before the modal opens, so that it can tell afterwards whether the user is still on
    // the page he started from.
    const stillHere = samePage(this.common);
    const result = await this.modals.open(checkOutVehicle, { needtoLoadList: true });
    const { customer_id, subscriber_id } = this.common;
    if (result?.type === 'go_to_create_invoice') {
      // The order counts: the old invoice data is cleared first and the ids are written after, or
      // the clearing could take them away again.
      this.events.publish('clear_create_invoice_data');
      Object.assign(this.common.CreateInvoiceData, { customer_id, subscriber_id });
      void this.nav.go('create-invoice-basic-detail', {}, { backHere: true });
    } else if (result?.type === 'go_to_rebate_page') {
      // Here the ids travel with the navigation, while the invoice finds them in its shared data.
      void this.nav.go('cust-subs-rebate', { customer_id, subscriber_id });
    } else if (stillHere()) {
      // Covers a modal closed without a result too. If the user has moved on, there is no profile
      // here to refresh.
      void this.profile.refresh_cust_subs_profile_page();
    }
  }
}
