/*
 * Shows how a payment is made, above whatever rows the parent projects into the second list. The
 * mode "card" appears as a fixed line with the parent's text; the other modes can be picked, and a
 * pick goes back to the parent through the two-way model.
 */
import { Component, input, model } from '@angular/core';
import type { Choice } from '../core/api/records';
import { parts } from '../core/ui/parts';
import { ChoiceRow } from '../core/ui/choice-row';
import type { PaymentMode } from './invoice';

/**
 * "card" is a PaymentMode too, but it is missing here because the user can't pick it.
 */
const modes: Choice<PaymentMode>[] = [
  { name: 'Cash', value: 'cash' },
  { name: 'Check', value: 'check' },
  { name: 'Card', value: 'card_manual' },
];

/** A payment: how it is made, and whatever its modal says of the sum. */
@Component({
  selector: 'payment-form',
  imports: [parts, ChoiceRow],
  styles: `
    :host { display: block; }
    .caption { margin: 16px 26px 6px; }
    choice-row { margin: 0 12px; }
  `,
  template: `
    <h2 class="caption">METHOD</h2>
    @if (mode() === 'card') {
      <ion-list inset><ion-item><ion-label>{{ card() }}</ion-label></ion-item></ion-list>
    } @else {
      <choice-row label="Method" [choices]="modes" [value]="mode()" [save]="choose" />
    }
    <ion-list inset><ng-content /></ion-list>
  `,
})
export class PaymentForm {
  readonly mode = model.required<PaymentMode>();
  /** Where money goes back that came online. */
  readonly card = input('');
  protected readonly modes = modes;
  /**
   * An arrow function, so `this` is still the form when the row calls it.
   */
  protected readonly choose = async (mode: PaymentMode): Promise<void> => this.mode.set(mode);
}
