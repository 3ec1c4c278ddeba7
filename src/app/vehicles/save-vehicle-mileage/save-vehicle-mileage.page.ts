/*
 * Takes a new odometer reading and a daily average for the vehicle profile that ProfilePage loads.
 * The mileage field starts empty, while the daily figure starts from the record. Saving goes
 * through the inherited save, which sends both values, updates the loaded record, drops the
 * person's cached vehicle lists and leads back to the vehicle's page.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FormFault } from '../../core/page/form-fields';
import { PersonEditFrame } from '../../core/person/person-edit-frame';
import { numberFormat } from '../../core/text/formats';
import { NumberFormatterDirective } from '../../core/ui/mask.directive';
import { parts } from '../../core/ui/parts';
import { ProfilePage } from '../profile-page';

/** What a customer's own vehicle has run so far, and runs a day. */
@Component({
  selector: 'app-save-vehicle-mileage',
  imports: [parts, FormFault, FormsModule, NumberFormatterDirective, PersonEditFrame],
  styles: `ion-input { margin-bottom: 8px; }`,
  template: `
    <person-edit-frame heading="Odometer Update" save="Update" [record]="profile" [form]="form" (left)="leave()" (again)="reload()" (saved)="save_vehicle_profile_mileage()">
      <ion-list inset>
        <ion-item>
          <ion-input
            number-formatter
            type="tel"
            labelPlacement="stacked"
            label="Current Odometer Mileage"
            name="mileage"
            placeholder="Current Odometer Mileage"
            helperText="PLEASE PROVIDE CURRENT ODOMETER READING FOR YOUR VEHICLE."
            [(ngModel)]="form.values.mileage"
          />
        </ion-item>
        @if (profile.value?.mileage; as mileage) {
          <ion-item>
            <i slot="start" class="fas fa-tachometer-alt" aria-hidden="true"></i>
            <ion-label><p>Last Entry {{ profile.value!.mileage_updated_date && 'On ' + profile.value!.mileage_updated_date }}</p><b>{{ mileage }}</b></ion-label>
          </ion-item>
        }
        <ion-item>
          <ion-input
            number-formatter
            type="tel"
            labelPlacement="stacked"
            label="Estimated Daily Mileage"
            name="daily_miles"
            placeholder="Average Daily Mileage"
            helperText="PLEASE PROVIDE YOUR AVERAGE DAILY MILES DRIVEN."
            [(ngModel)]="form.values.daily_miles"
          />
        </ion-item>
      </ion-list>
      <form-fault [form]="form" [of]="['mileage', 'daily_miles']" />
    </person-edit-frame>
  `,
})
export class SaveVehicleMileagePage extends ProfilePage {
  /**
   * The functions read the profile when they are called, so they work with the record as it is
   * then and not as it was when the page was built.
   */
  protected readonly form = this.formOf(() => ({ mileage: '', daily_miles: numberFormat(this.profile.value?.daily_miles ?? '') }), {
    // The last reading holds until there is a newer one.
    mileage: ({ mileage }) => !mileage && !numberFormat(this.profile.value?.mileage ?? '') && 'Enter what the odometer shows.',
    // Unlike the odometer, this has no earlier value to fall back on: clearing the prefilled
    // figure is a fault.
    daily_miles: ({ daily_miles }) => !daily_miles && 'Enter the average daily miles.',
  });

  protected save_vehicle_profile_mileage(): void {
    // An empty mileage makes the reading below an empty string, and spreading that adds no fields.
    // The record then keeps its old mileage, date and estimate.
    const { mileage, daily_miles } = this.form.values;
    // When it was read and where it stands today is up to the server.
    const reading = mileage && { mileage, mileage_updated_date: '', est_miles: mileage };
    // With 52000 and 40 entered, the request carries just these two, while the record also gets
    // 52000 as its estimate and an empty date. With only 40 entered, the record changes in its
    // daily miles alone.
    this.save('save_vehicle_profile_mileage', { mileage, daily_miles }, { shown: { daily_miles, ...reading } });
  }
}
