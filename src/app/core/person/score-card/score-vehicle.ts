/*
 * Lays out one vehicle with its logo, its details, its visits and a status choice. It changes no
 * data itself: the vehicle comes in through an input, and the page around it learns through two
 * outputs that the name was pressed or that the status control reported a change. Trim and VIN
 * lines are left out when empty.
 */
import { Component, input, output } from '@angular/core';
import { parts } from '../../ui/parts';
import { MakeLogo } from '../../vehicle/make-logo';
import { VehicleStatusChoice } from '../../vehicle/vehicle-status';
import { VehicleVisitLines } from '../../vehicle/vehicle-visits';
import type { ScoreCardVehicle } from './score-card';

/** A customer's vehicle: when it was here, when it comes again, and whether he still drives it. */
@Component({
  selector: 'score-vehicle',
  imports: [parts, MakeLogo, VehicleStatusChoice, VehicleVisitLines],
  styles: `
    ion-card { display: grid; grid-template-columns: 40px minmax(0, 1fr); gap: 8px 12px; }
    make-logo { align-self: start; }
    .whole { display: grid; grid-column: 1 / -1; gap: 8px; }
  `,
  template: `
    @let it = vehicle();
    <ion-card>
      <make-logo [src]="it.vehicle_make_logo_img" />
      <div class="lines">
        @if (it.ymm) {
          <h2>
            <button class="link" (click)="opened.emit()">{{ it.ymm }}</button>
          </h2>
        }
        @if (it.vehicle_trim) {
          <p>Trim: {{ it.vehicle_trim }}</p>
        }
        @if (it.vin) {
          <p>VIN: {{ it.vin }}</p>
        }
        <vehicle-visits [of]="it" />
      </div>
      <div class="whole">
        <h3 class="caption">VEHICLE STATUS</h3>
        <vehicle-status [vehicle_id]="it.vehicle_id" [status]="it.vehicle_status" (changed)="changed.emit()" />
      </div>
    </ion-card>
  `,
})
export class ScoreVehicle {
  readonly vehicle = input.required<ScoreCardVehicle>();
  /** Its service history is wanted. */
  readonly opened = output();
  /**
   * Passes on the event of vehicle-status without a value; the listener has to know which vehicle
   * it bound here.
   */
  readonly changed = output();
}
