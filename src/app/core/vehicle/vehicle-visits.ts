/*
 * Shows two status lines for a vehicle, one for its past service and one for its next appointment;
 * a line whose text is missing is left out.
 */
import { Component, input } from '@angular/core';
import type { Flag } from '../api/records';
import { StateLine } from '../ui/state-line';

/** When a vehicle was here last, and whether it comes again. */
export interface VehicleVisits {
  vehicle_service_status_text?: string;
  is_vehicle_last_serviced?: Flag;
  is_vehicle_inactive?: Flag;
  upcoming_appt_text?: string;
  /**
   * The appointment line has no state of rest: text without this flag shows in the danger colour.
   */
  is_upcoming_appt?: Flag;
}

@Component({
  selector: 'vehicle-visits',
  imports: [StateLine],
  styles: `:host { display: block; }`,
  template: `
    @let it = of();
    <state-line [text]="it.vehicle_service_status_text" [isGood]="it.is_vehicle_last_serviced" [atRest]="it.is_vehicle_inactive" />
    <state-line [text]="it.upcoming_appt_text" [isGood]="it.is_upcoming_appt" />
  `,
})
export class VehicleVisitLines {
  readonly of = input.required<VehicleVisits>();
}
