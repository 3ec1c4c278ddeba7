/*
 * Lets the status of a vehicle be changed among three choices and saves each one through the
 * shared Actions service. A deleted vehicle gets a badge and no control. The choice row calls the
 * save function and gets its promise back, while the parent hears of the result through a callback
 * and an event.
 */
import { Component, inject, input, output } from '@angular/core';
import { isOn, type Choice, type Flag } from '../api/records';
import { Actions } from '../page/actions';
import { ChoiceRow } from '../ui/choice-row';
import { parts } from '../ui/parts';

/**
 * The empty status matches none of the choices offered below.
 */
export type VehicleStatus = 'active' | 'inactive' | 'sold' | '';

const choices: Choice<VehicleStatus>[] = [
  { name: 'Active', value: 'active' },
  { name: 'Inactive', value: 'inactive' },
  { name: 'Sold', value: 'sold' },
];

/** Whether a customer still drives a vehicle on file: saved at a tap, as long as the shop's own software has it. */
@Component({
  selector: 'vehicle-status',
  imports: [parts, ChoiceRow],
  styles: `:host { display: block; }`,
  template: `
    @if (isOn(deleted())) {
      <ion-badge color="danger">Deleted</ion-badge>
    } @else {
      <!-- A control of its own for each vehicle: what is being saved for one is no choice for the next. -->
      @for (id of [vehicle_id()]; track id) {
        <choice-row label="Vehicle status" [choices]="choices" [value]="status()" [save]="save_vehicle_status" />
      }
    }
  `,
})
export class VehicleStatusChoice {
  readonly vehicle_id = input.required<string>();
  readonly status = input.required<VehicleStatus>();
  readonly deleted = input<Flag>();
  /** Takes over what the server has accepted, wherever the user is by then. */
  readonly saved = input<(status: VehicleStatus) => void>();
  readonly changed = output();

  private readonly actions = inject(Actions);
  protected readonly choices = choices;
  protected readonly isOn = isOn;

  /**
   * An arrow function, because it is handed to the choice row as a value and must keep its `this`.
   */
  protected readonly save_vehicle_status = (vehicle_status: VehicleStatus): Promise<boolean> => {
    // Id and callback are read before the request starts. If the component is given another
    // vehicle during the save, the result still goes to the callback of the vehicle it was made
    // for.
    const vehicle_id = this.vehicle_id();
    const saved = this.saved();
    return this.actions.do({
      endpoint: 'save_vehicle_status',
      row: vehicle_id,
      data: { vehicle_id, vehicle_status },
      saved: () => saved?.(vehicle_status),
      done: () => this.changed.emit(),
    });
  };
}
