/*
 * Shows the logo at the given address, or a car icon when that is empty or not given. Both are
 * decoration, hidden from screen readers.
 */
import { Component, input } from '@angular/core';

/** The badge of a vehicle's make, or a car. */
@Component({
  selector: 'make-logo',
  styles: `
    :host { display: grid; flex: none; place-items: center; width: 40px; color: var(--muted); font-size: 1.5rem; }
    img { width: 40px; max-height: 40px; object-fit: contain; }
  `,
  template: `
    @if (src(); as src) {
      <img [src]="src" alt="" />
    } @else {
      <i class="fas fa-car" aria-hidden="true"></i>
    }
  `,
})
export class MakeLogo {
  readonly src = input<string>();
}
