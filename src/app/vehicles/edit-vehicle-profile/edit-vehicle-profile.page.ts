/*
 * Edits three texts of a vehicle profile, filled from the loaded `profile`. A VIN on record is
 * shown as plain text, and the input for it appears only while there is none. The form's rules
 * follow the same distinction, and saving prefers the VIN on record to the typed one.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { textsOf } from '../../core/page/form';
import { FormFault } from '../../core/page/form-fields';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { TypedAsDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';
import { ProfilePage } from '../profile-page';
import { typedVin } from '../records';

/** Plate, fleet number and, as long as there is none, the VIN of a customer's own vehicle. */
@Component({
  selector: 'app-edit-vehicle-profile',
  imports: [parts, FormFault, FormsModule, PersonEditFrame, TypedAsDirective],
  template: `
    <person-edit-frame heading="Edit Vehicle Profile" save="Update" [record]="profile" [form]="form" (left)="leave()" (again)="reload()" (saved)="update_vehicle_profile()">
      <ion-list inset>
        <ion-item>
          <ion-input labelPlacement="stacked" label="Plate Number" name="license" placeholder="License Plate Number" autocapitalize="characters" [(ngModel)]="form.values.license" />
        </ion-item>
        @if (profile.value?.vehicle_vin; as vin) {
          <ion-item><ion-label><p>VIN</p>{{ vin }}</ion-label></ion-item>
        } @else {
          <ion-item>
            <ion-input
              labelPlacement="stacked"
              label="VIN"
              name="vehicle_vin"
              [typedAs]="typedVin"
              placeholder="Vehicle Identification Number(VIN)"
              autocapitalize="characters"
              [(ngModel)]="form.values.vehicle_vin"
            />
          </ion-item>
        }
        <ion-item>
          <ion-input labelPlacement="stacked" label="Fleet Number" name="fleet_number" placeholder="Fleet Number" [(ngModel)]="form.values.fleet_number" />
        </ion-item>
      </ion-list>
      <form-fault [form]="form" [of]="['vehicle_vin', 'license']" />
    </person-edit-frame>
  `,
})
export class EditVehicleProfilePage extends ProfilePage {
  protected readonly typedVin = typedVin;

  /**
   * The second argument holds a rule for each field that needs one: a text is the fault to show,
   * false means the field passes. The fleet number has no rule and may stay empty.
   */
  protected readonly form = this.formOf(() => textsOf(this.profile.value, 'license', 'vehicle_vin', 'fleet_number'), {
    vehicle_vin: ({ vehicle_vin }) => {
      // An empty VIN passes here, as the plate may do instead. One of 1 to 10 characters is
      // refused, so 10 fail and 11 pass.
      const { length } = vehicle_vin;
      // One that is on record can't be changed here, and must not keep the plate from being corrected.
      return !this.profile.value?.vehicle_vin && length > 0 && length < 11 && 'Sorry, please update your VIN# entry as it does not appear to be accurate.';
    },
    // Either of the two is enough. Spaces alone don't count, and a VIN on record is among the
    // form's texts, so the plate may then be left empty.
    license: ({ license, vehicle_vin }) => !license.trim() && !vehicle_vin.trim() && 'Enter the plate number or the VIN.',
  });

  protected update_vehicle_profile(): void {
    const { license, vehicle_vin, fleet_number } = this.form.values;
    // Somebody may have entered it meanwhile.
    const vin = this.profile.value!.vehicle_vin || vehicle_vin.trim();
    // The VIN is sent along even if it wasn't editable, in which case it is the one on record.
    // This needs a loaded profile, which the assertion above relies on.
    this.save('update_vehicle_profile', { license, vehicle_vin: vin, fleet_number }, { unplaced: true });
  }
}
