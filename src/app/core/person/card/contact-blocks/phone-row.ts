/*
 * Draws a phone number as a button that opens the options for it, followed by a star for the
 * primary number and the badges of its line.
 */
import { Component, input } from '@angular/core';
import { lineBadges } from '../../badges';
import type { PhoneEntry } from '../../records';
import { ContactBlock } from './contact-block';
import { parts } from '../../../ui/parts';

/**
 * Shared by all rows and only ever counted up, so each row has an id of its own: phone-1, phone-2.
 * Were an id used twice, aria-describedby could read out another number's badges.
 */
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
      @for (badge of badges(entry); track $index) {
        <ion-badge [class]="badge.look">{{ badge.text }}</ion-badge>
      }
    </span>
  `,
})
export class PhoneRow extends ContactBlock {
  readonly phone = input.required<PhoneEntry>();
  /**
   * An entry with the status 'stop' and neither carrier nor label gives one badge, 'Stopped'.
   */
  protected readonly badges = lineBadges;
  /** What is known of the number is read out with it. */
  protected readonly id = `phone-${++rows}`;
}
