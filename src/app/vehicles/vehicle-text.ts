import { Component, input } from '@angular/core';
import type { ProfileItem } from './records';

/** What tells a vehicle in a list from the others. */
@Component({
  selector: 'vehicle-text',
  styles: `:host { display: contents; }`,
  template: `
    @let it = vehicle();
    <h2>{{ it.vehicle_display }}</h2>
    @if (it.trim) {
      <p>Trim: {{ it.trim }}</p>
    }
    @if (it.license) {
      <p>License: {{ it.license }}</p>
    }
    @if (it.vin) {
      <p>VIN: {{ it.vin }}</p>
    }
    @if (it.fleet_number) {
      <p>Fleet Number: {{ it.fleet_number }}</p>
    }
  `,
})
export class VehicleText {
  readonly vehicle = input.required<Partial<ProfileItem>>();
}

/** The badge of its make, or a car. */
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
