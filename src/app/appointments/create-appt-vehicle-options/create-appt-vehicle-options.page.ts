import { Component } from '@angular/core';
import { CreationPage } from '../draft/create/creation-page';
import { ApptStep } from '../draft/steps/appt-step';
import { VehicleOptions } from '../draft/steps/vehicle-options';

/** Which vehicle a new appointment is about. */
@Component({
  selector: 'app-create-appt-vehicle-options',
  imports: [ApptStep, VehicleOptions],
  template: `
    <appt-step [flow]="flow" [step]="step" heading="Confirm vehicle for appointment">
      <vehicle-options [flow]="flow" [headings]="{ entered: heading, other: heading }" />
    </appt-step>
  `,
})
export class CreateApptVehicleOptionsPage extends CreationPage {
  protected override readonly step = 'create_appt_vehicle_options';
  protected readonly heading = 'Add other vehicle for appointment';
}
