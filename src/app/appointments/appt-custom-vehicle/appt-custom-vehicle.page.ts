/*
 * Binds what is typed both ways to custom_year, custom_make and custom_model of the draft. These
 * are other fields than those of a vehicle chosen by year, make and model, so typing here doesn't
 * overwrite such a choice.
 */
import { Component } from '@angular/core';
import { parts } from '../../core/ui/parts';
import { TypeVehicle } from '../../core/vehicle/type-vehicle';
import { WizardStep } from '../../core/wizard/wizard-step';
import { SidePage } from '../draft/create/side-page';

/** A vehicle for an appointment, as the customer tells it. */
@Component({
  selector: 'app-appt-custom-vehicle',
  imports: [parts, WizardStep, TypeVehicle],
  template: `
    <wizard-step title="Vehicle" [flow]="flow" [step]="step">
      <ion-item-divider><ion-label>Enter Custom Vehicle</ion-label></ion-item-divider>
      <type-vehicle [(year)]="draft.custom_year" [(make)]="draft.custom_make" [(model)]="draft.custom_model" />
    </wizard-step>
  `,
})
export class ApptCustomVehiclePage extends SidePage {
  protected override readonly step = 'appt_custom_vehicle';
}
