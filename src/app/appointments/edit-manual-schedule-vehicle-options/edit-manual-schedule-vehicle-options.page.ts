/*
 * Sets the vehicle choice into the edit wizard, adding only a step name and a fixed heading. Frame
 * and choice get the same flow, so both work on one wizard.
 */
import { Component } from '@angular/core';
import { WizardStep } from '../../core/wizard/wizard-step';
import { EditPage } from '../draft/edit/edit-page';
import { VehicleOptions } from '../draft/steps/vehicle-options';

/** Which vehicle an appointment is about, to be changed. */
@Component({
  selector: 'app-edit-manual-schedule-vehicle-options',
  imports: [WizardStep, VehicleOptions],
  template: `
    <wizard-step [flow]="flow" [step]="step" heading="Confirm vehicle for appointment">
      <vehicle-options [flow]="flow" />
    </wizard-step>
  `,
})
export class EditManualScheduleVehicleOptionsPage extends EditPage {
  protected override readonly step = 'create_appt_vehicle_options';
}
