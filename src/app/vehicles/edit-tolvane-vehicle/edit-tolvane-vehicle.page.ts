/*
 * Edits the record on file of one vehicle. The `fields` table drives both the inputs and the form,
 * whose texts are filled from the loaded vehicle. Saving sends the trimmed values, accepts them
 * into that vehicle, forgets the person's vehicle lists and returns to the page the edit was
 * opened from.
 */
import { Component, inject } from '@angular/core';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { textsOf } from '../../core/page/form';
import { TextFields, trimmed } from '../../core/page/text-fields';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { typedVin } from '../records';
import { forgetLists } from '../vehicle-lists';
import { VehiclePage } from '../vehicle-page';

/**
 * The names are at once the keys read from the vehicle and those sent back, so they have to match
 * the record. `as const` keeps them as literal types instead of plain strings.
 */
const fields = [
  { name: 'nVehicleYear', label: 'Vehicle Year', kind: 'digits' },
  { name: 'strVehicleMake', label: 'Vehicle Make', kind: 'words' },
  { name: 'strVehicleModel', label: 'Vehicle Model', kind: 'words' },
  { name: 'strVehicleVIN', label: 'VIN', placeholder: 'Vehicle Identification Number(VIN)', kind: 'code', typedAs: typedVin },
  { name: 'strVehicleLicense', label: 'License', kind: 'code' },
  { name: 'strEngine', label: 'Trim', kind: 'words' },
] as const;

/** Corrects a vehicle in the shop's own software, which alone says what it takes. */
@Component({
  selector: 'app-edit-tolvane-vehicle',
  imports: [PersonEditFrame, TextFields],
  template: `
    <person-edit-frame heading="Edit Vehicle On File" save="Update" [record]="vehicle" [form]="form" (left)="leave()" (again)="reload()" (saved)="update_tolvane_vehicle()">
      <text-fields [form]="form" [fields]="fields" />
    </person-edit-frame>
  `,
})
export class EditTolvaneVehiclePage extends VehiclePage {
  protected override readonly section = 'vehicle_page';
  protected override readonly vehicles = 'subscriber-vehicle-list';
  private readonly actions = inject(Actions);
  protected readonly fields = fields;

  /**
   * Given as a function because no vehicle is loaded yet when the field is set up.
   */
  protected readonly form = this.formOf(() => textsOf(this.vehicle.value, ...fields.map(({ name }) => name)));

  protected update_tolvane_vehicle(): void {
    // Key and vehicle are taken before the request, so that its outcome is applied to the person
    // and vehicle it was sent for.
    const { key } = this.openPerson;
    const vehicle = this.vehicle.value!;
    const { vehicle_id } = vehicle;
    // Trimmed once and used twice, so what is accepted locally equals what was sent.
    const values = trimmed(this.form.values);
    void this.actions.do({
      endpoint: 'update_tolvane_vehicle',
      unplaced: true,
      data: { ...this.ids, vehicle_id, ...values },
      // The lists may still hold the old make or plate, so they are forgotten along with the
      // change to the vehicle.
      saved: () => {
        accept(vehicle, values);
        forgetLists(this.common, key);
      },
      done: () => this.leave(),
    });
  }

  protected leave(): void {
    // Two views of the vehicle lead here. With from_page 'vehicle' it goes back to the vehicle
    // view, with anything else, or nothing, to the service view.
    const isFromProfile = this.query['from_page'] === 'vehicle';
    void this.nav.go(isFromProfile ? 'view-vehicle-on-file-vehicle' : 'view-vehicle-on-file-service', this.vehicleIds, { returns: true });
  }

  /**
   * Unlike `leave`, this goes up to the person's list and names no vehicle.
   */
  protected override back(): void {
    void this.nav.go('subscriber-vehicle-list', this.ids);
  }
}
