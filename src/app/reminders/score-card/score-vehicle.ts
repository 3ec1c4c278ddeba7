/*
 * Shows one vehicle as a card with its service state and next appointment, and lets the user set
 * its status. The vehicle is an input that this component doesn't alter: a chosen status goes to
 * the server, and `changed` then tells the parent, which owns the data. A click on the vehicle's
 * name only emits `opened`, so the parent also decides how the history is shown.
 */
import { Component, inject, input, output } from '@angular/core';
import type { Choice } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Navigation } from '../../core/navigation/navigation';
import { Actions } from '../../core/page/actions';
import { ChoiceRow } from '../../core/ui/choice-row';
import { parts } from '../../core/ui/parts';
import { StateLine } from '../../core/ui/state-line';
import type { ScoreCardVehicle, VehicleStatus } from './score-card';

/** A customer's vehicle: when it was here, when it comes again, and whether he still drives it. */
@Component({
  selector: 'score-vehicle',
  imports: [parts, ChoiceRow, StateLine],
  styles: `
    ion-card { display: grid; grid-template-columns: 40px minmax(0, 1fr); gap: 8px 12px; }
    img { width: 40px; max-height: 40px; object-fit: contain; }
    ion-card > i { width: 40px; color: var(--muted); font-size: 1.5rem; }
    .whole { display: grid; grid-column: 1 / -1; gap: 8px; }
  `,
  template: `
    @let it = vehicle();
    <ion-card>
      @if (it.vehicle_make_logo_img) {
        <img [src]="it.vehicle_make_logo_img" alt="" />
      } @else {
        <i class="fas fa-car" aria-hidden="true"></i>
      }
      <div class="lines">
        @if (it.ymm) {
          <h2>
            @if (hasHistory) {
              <button class="link" (click)="opened.emit()">{{ it.ymm }}</button>
            } @else {
              {{ it.ymm }}
            }
          </h2>
        }
        @if (it.vehicle_trim) {
          <p>Trim: {{ it.vehicle_trim }}</p>
        }
        @if (it.vin) {
          <p>VIN: {{ it.vin }}</p>
        }
        <state-line [text]="it.vehicle_service_status_text" [isGood]="it.is_vehicle_last_serviced" [atRest]="it.is_vehicle_inactive" />
        <state-line [text]="it.upcoming_appt_text" [isGood]="it.is_upcoming_appt" />
      </div>
      <div class="whole">
        <h3 class="caption">VEHICLE STATUS</h3>
        <choice-row label="Vehicle status" [choices]="choices" [value]="it.vehicle_status" [save]="save_vehicle_status" />
      </div>
    </ion-card>
  `,
})
export class ScoreVehicle {
  readonly vehicle = input.required<ScoreCardVehicle>();
  /** Its service history is wanted. */
  readonly opened = output();
  /**
   * Carries no value; the parent has to know from its own binding which vehicle was meant.
   */
  readonly changed = output();

  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  /**
   * Looked up once, at creation. Without that page the name is plain text and `opened` is not
   * emitted.
   */
  protected readonly hasHistory = inject(Navigation).exists('cust-subs-vehicle-service-history-list');

  /**
   * `value` is what is sent as `vehicle_status` and compared with the current one; `name` is the
   * label.
   */
  protected readonly choices: Choice<VehicleStatus>[] = [
    { name: 'Active', value: 'active' },
    { name: 'Inactive', value: 'inactive' },
    { name: 'Sold', value: 'sold' },
  ];

  /**
   * An arrow function in a field, because the template hands the function itself to `choice-row`,
   * and a method passed that way would lose its `this`. The promise is returned so that the row
   * can learn how the saving went.
   */
  protected readonly save_vehicle_status = (vehicle_status: VehicleStatus): Promise<boolean> => {
    // Read at the time of saving, so the id belongs to the vehicle now bound to the card.
    const { vehicle_id } = this.vehicle();
    return this.actions.do({
      endpoint: 'save_vehicle_status',
      row: vehicle_id,
      data: { vehicle_id, vehicle_status },
      done: () => this.changed.emit(),
    });
  };
}
