/*
 * Shows the text and particulars of one review in a modal and leaves out the lines that have no
 * value. From here the user can open the page where the review was submitted, the customer's
 * profile or the service behind the invoice. Everything is read from the `review` input; the modal
 * itself loads and saves nothing.
 */
import { Component, inject, input } from '@angular/core';
import { Device } from '../core/device/device';
import { Modal, type ModalLook } from '../core/modals/modal';
import { ModalHead } from '../core/modals/modal-head';
import { Navigation } from '../core/navigation/navigation';
import { Overlays } from '../core/overlays/overlays';
import { parts } from '../core/ui/parts';
import type { Review } from './review';

/** What a review says, and what it is about. */
@Component({
  selector: 'app-review-more-details',
  imports: [parts, ModalHead],
  styles: `.text { font-size: 1.125rem; font-weight: 700; white-space: pre-line; }`,
  template: `
    @let r = review();
    <modal-head title="Review Details" />
    <ion-content>
      <ion-card class="lines">
        @if (r.review_massege) {
          <p class="text">{{ r.review_massege }}</p>
        }
        @if (r.refer_friend) {
          <p>Refer A Friend: <b>{{ r.refer_friend }}</b></p>
        }
        @if (r.category) {
          <p>Service: <b>{{ r.category }}</b></p>
        }
        @if (r.post_as) {
          <p>Post As: <b>{{ r.post_as }}</b></p>
        }
        @if (location) {
          <p>Location: <b>{{ location }}</b></p>
        }
      </ion-card>
      @if (r.third_party_name || r.ronumber) {
        <ion-list inset>
          @if (r.third_party_name) {
            <ion-item button [detail]="false" (click)="device.openLink(r.third_party_link)">
              <ion-label>Review Submitted On: {{ r.third_party_name }}</ion-label>
              <i slot="end" class="fas fa-external-link-alt" aria-hidden="true"></i>
            </ion-item>
          }
          @if (r.ronumber) {
            @if (r.customer_id; as customer_id) {
              <ion-item button (click)="nav.go('cust-subs-profile', { customer_id }, { backHere: true })">
                <ion-label>Review Submitted By Verified Customer</ion-label>
              </ion-item>
            } @else {
              <ion-item><ion-label>Review Submitted By Verified Customer</ion-label></ion-item>
            }
            <ion-item button (click)="go_to_single_ronumber_detail_page()">
              <ion-label>Review Submitted For: Invoice# {{ r.ronumber }}</ion-label>
            </ion-item>
          }
        </ion-list>
      }
    </ion-content>
  `,
})
export default class ReviewMoreDetails extends Modal {
  static override readonly look: ModalLook = { stops: [0.7, 0.96] };
  /**
   * Angular throws if a required input is read before it is set, so it is read in the template,
   * the getter and the method, and not in a field initialiser.
   */
  readonly review = input.required<Review>();

  protected readonly device = inject(Device);
  protected readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

  /**
   * Empty parts are dropped before joining, so no stray comma is left: city 'Austin' and state
   * 'TX' give 'Austin, TX', and a state alone gives 'TX'. With neither the result is '', which
   * hides the line.
   */
  protected get location(): string {
    const { city, state } = this.review();
    return [city, state].filter(Boolean).join(', ');
  }

  /**
   * The item that calls this is shown only if there is a `ronumber`, so only the other two values
   * are checked here.
   */
  protected go_to_single_ronumber_detail_page(): void {
    const { customer_id, vehicle_filter, ronumber } = this.review();
    if (customer_id && vehicle_filter) {
      void this.nav.go('cust-subs-single-service-details', { customer_id, vehicle_filter, ronumber }, { backHere: true });
    } else {
      // Without a customer or a vehicle filter the service page cannot be addressed, so the user
      // gets a message and stays in the modal.
      this.overlays.show_toast_success_error_msg({ message: 'Sorry! We have some technical issue.', status: 'error' });
    }
  }
}
