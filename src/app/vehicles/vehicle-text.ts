/*
 * Draws a vehicle's display name and, below it, those of its trim, license, VIN and fleet number
 * that aren't empty. The host has no box, so the parent lays these lines out.
 */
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
