/*
 * Binds the chosen year, make and model both ways to appt_year, appt_make and appt_model of the
 * draft. A choice is thus in the draft at once, and the page has no state of its own to save or to
 * lose.
 */
import { Component } from '@angular/core';
import { parts } from '../../core/ui/parts';
import { ChooseVehicle } from '../../core/vehicle/choose-vehicle';
import { WizardStep } from '../../core/wizard/wizard-step';
import { SidePage } from '../draft/create/side-page';

/** A vehicle for an appointment, by year, make and model. */
@Component({
  selector: 'app-appt-choose-vehicle',
  imports: [parts, WizardStep, ChooseVehicle],
  template: `
    <wizard-step title="Vehicle" [flow]="flow" [step]="step">
      <ion-item-divider><ion-label>Choose vehicle</ion-label></ion-item-divider>
      <choose-vehicle [(year)]="draft.appt_year" [(make)]="draft.appt_make" [(model)]="draft.appt_model" />
    </wizard-step>
  `,
})
export class ApptChooseVehiclePage extends SidePage {
  protected override readonly step = 'appt_choose_vehicle';
}
