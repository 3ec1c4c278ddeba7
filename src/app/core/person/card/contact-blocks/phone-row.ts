import { Component, input } from '@angular/core';
import type { PhoneEntry } from '../../records';
import { ContactBlock } from './contact-block';
import { parts } from '../../../ui/parts';

let rows = 0;

/** A number with all that is known of it. */
@Component({
  selector: 'phone-row',
  imports: [parts],
  styles: `
    span {
      display: contents;
    }
    .fa-star {
      color: var(--amber);
    }
  `,
  template: `
    @let entry = phone();
    <button type="button" class="link" [attr.aria-describedby]="id" (click)="reach.open_customer_phone_options(entry, contact)">{{ entry.phone }}</button>
    <span [id]="id">
      @if (isOn(entry.is_primary)) {
        <i class="fas fa-star" role="img" aria-label="Primary"></i>
      }
      @switch (entry.cell_phone_status) {
        @case ('stop') {
          <ion-badge class="failed">Stopped</ion-badge>
        }
        @case ('verified') {
          <ion-badge class="verified">Verified</ion-badge>
        }
        @case ('pending') {
          <ion-badge class="pending">Pending</ion-badge>
        }
      }
      @if (entry.phone_carrier_display_name) {
        <ion-badge>{{ entry.phone_carrier_display_name }}</ion-badge>
      }
      @if (entry.label) {
        <ion-badge>{{ entry.label }}</ion-badge>
      }
    </span>
  `,
})
export class PhoneRow extends ContactBlock {
  readonly phone = input.required<PhoneEntry>();
  /** What is known of the number is read out with it. */
  protected readonly id = `phone-${++rows}`;
}
