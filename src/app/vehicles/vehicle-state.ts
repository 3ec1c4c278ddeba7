/*
 * Hands the id, status and deletion mark of a vehicle's record to the status choice and passes its
 * change event on. The choice also gets a function through which a new status reaches the record,
 * so nothing is stored here.
 */
import { Component, computed, input, output } from '@angular/core';
import { accept } from '../core/page/accepted';
import { VehicleStatusChoice, type VehicleStatus } from '../core/vehicle/vehicle-status';
import type { VehicleDetails } from './records';

/** Whether the customer still drives a vehicle, as its record says. */
@Component({
  selector: 'vehicle-state',
  imports: [VehicleStatusChoice],
  styles: `:host { display: block; }`,
  template: `
    @let it = vehicle();
    <vehicle-status
      [vehicle_id]="it.vehicle_service_status_data?.tolvane_vehicle_id ?? ''"
      [status]="it.vehicle_service_status_data?.vehicle_status ?? ''"
      [deleted]="it.is_deleted"
      [saved]="saved()"
      (changed)="changed.emit()"
    />
  `,
})
export class VehicleState {
  readonly vehicle = input.required<VehicleDetails>();
  readonly changed = output();

  /**
   * A new record brings a new function with it. The old status data is spread first, so the
   * vehicle's id stays beside the new status.
   */
  protected readonly saved = computed(() => {
    const vehicle = this.vehicle();
    return (vehicle_status: VehicleStatus) =>
      accept(vehicle, { vehicle_service_status_data: { ...vehicle.vehicle_service_status_data, vehicle_status } });
  });
}
