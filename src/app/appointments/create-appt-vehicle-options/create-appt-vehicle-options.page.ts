/*
 * Puts the choice of a vehicle into a wizard step. The options get the same flow as the step
 * around them, so both act on one creation.
 */
import { Component } from '@angular/core';
import { WizardStep } from '../../core/wizard/wizard-step';
import { CreationPage } from '../draft/create/creation-page';
import { VehicleOptions } from '../draft/steps/vehicle-options';

/** Which vehicle a new appointment is about. */
@Component({
  selector: 'app-create-appt-vehicle-options',
  imports: [WizardStep, VehicleOptions],
  template: `
    <wizard-step [flow]="flow" [step]="step" heading="Confirm vehicle for appointment">
      <vehicle-options onPage [flow]="flow" />
    </wizard-step>
  `,
})
export class CreateApptVehicleOptionsPage extends CreationPage {
  protected override readonly step = 'create_appt_vehicle_options';
}
