/*
 * Draws the keys it is given as a grid of buttons and reports each tap to its parent. It tracks
 * keys by position, because an empty key may occur more than once.
 */
import { Component, input, output } from '@angular/core';
import { parts } from '../../core/ui/parts';

@Component({
  selector: 'call-keypad',
  imports: [parts],
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
    }

    ion-button {
      font-size: 1.375rem;
    }
  `,
  template: `
    @for (key of keys(); track $index) {
      @if (key) {
        <ion-button fill="clear" (click)="pressed.emit(key)">{{ key }}</ion-button>
      } @else {
        <span></span>
      }
    }
  `,
})
export class CallKeypad {
  /** Three to a row; an empty one leaves its place free. */
  readonly keys = input.required<string[]>();
  /**
   * Carries the key's own text; empty places have no button and emit nothing.
   */
  readonly pressed = output<string>();
}
