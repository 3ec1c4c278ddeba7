/*
 * Shows a vehicle as the shop's software has it: its data, visits, status and notes. The parent
 * passes the vehicle in, and the card loads nothing itself. Visits and status appear only if the
 * vehicle carries service status data, while the notes card is there in any case, with a text of
 * its own when there are none.
 */
import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { Common } from '../core/common/common';
import { parts } from '../core/ui/parts';
import { VehicleVisitLines } from '../core/vehicle/vehicle-visits';
import type { VehicleDetails } from './records';
import { VehicleState } from './vehicle-state';

/**
 * The listed field names are all optional texts of VehicleDetails. A plain keyof would also admit
 * the nested status data, which cannot be printed as a line. Empty fields are skipped in the
 * template.
 */
const lines: [label: string, field: 'strEngine' | 'strVehicleVIN' | 'strVehicleLicense' | 'color' | 'bodyType' | 'transmission' | 'driveType'][] = [
  ['Trim', 'strEngine'],
  ['VIN', 'strVehicleVIN'],
  ['License', 'strVehicleLicense'],
  ['Color', 'color'],
  ['Body Type', 'bodyType'],
  ['Transmission', 'transmission'],
  ['Drive Type', 'driveType'],
];

export const syncNote =
  'This vehicle record information can only be updated directly in our shop management software.It may take up to 24-48 hours for changes to appear.';

/** What the shop's own software knows of a vehicle, and whether the customer still drives it. */
@Component({
  selector: 'vehicle-on-file',
  imports: [parts, VehicleState, VehicleVisitLines],
  styles: `
    :host { display: block; }
    .caption { margin: 12px 0 8px; }
    .notes { background: var(--note); white-space: pre-line; }
  `,
  template: `
    @let it = vehicle();
    <ion-card>
      <div class="lines">
        <h2>{{ it.ymm }}</h2>
        @if (it.last_odometer || inFull()) {
          <p>
            <i class="fas fa-tachometer-alt" aria-hidden="true"></i> Last Odometer Reading On File: <b>{{ it.last_odometer || 'No data entered' }}</b>
          </p>
        }
        @for (line of lines; track line[1]) {
          @if (it[line[1]]; as value) {
            <p>{{ line[0] }}: <b>{{ value }}</b></p>
          }
        }
        @if (it.vehicle_service_status_data; as state) {
          <vehicle-visits [of]="state" />
        }
      </div>
      @if (it.vehicle_service_status_data) {
        <h3 class="caption">VEHICLE STATUS</h3>
        <vehicle-state [vehicle]="it" (changed)="changed.emit()" />
      }
    </ion-card>
    <ion-card class="lines notes">
      <h2>{{ common.user_data?.tolvane_software_name_display }} Notes</h2>
      <p>{{ it.notes || 'No notes.' }}</p>
    </ion-card>
  `,
})
export class VehicleOnFile {
  /**
   * Required, so the template can read its fields without checking whether there is a vehicle.
   */
  readonly vehicle = input.required<VehicleDetails>();
  /** Also says that there is no reading. */
  readonly inFull = input(false, { transform: booleanAttribute });
  /**
   * Passes on the signal of the status part, without a value. The card does not alter its vehicle,
   * so a parent that wants to show fresh data has to fetch it and pass it in.
   */
  readonly changed = output();
  /**
   * Needed for the software's name above the notes; the template allows for user data that is not
   * there.
   */
  protected readonly common = inject(Common);
  protected readonly lines = lines;
}
