/*
 * Lists the facts of a vehicle for reading, as one step of the flow for imported appointments.
 * Nothing can be typed here, and the step offers no way on to a next one. Frame and flow come from
 * `WizardStep` and `EditPage`; this class adds the rows.
 */
import { Component, inject } from '@angular/core';
import { parts } from '../../core/ui/parts';
import { WizardStep } from '../../core/wizard/wizard-step';
import { ImportedEdit, type EditFlow } from '../draft/edit/edit-flow';
import { EditPage } from '../draft/edit/edit-page';

/** The vehicle of an imported appointment, which is changed in the shop's own software only. */
@Component({
  selector: 'app-tolvane-schedule-vehicle',
  imports: [parts, WizardStep],
  template: `
    <wizard-step title="Vehicle Information" [flow]="flow" [step]="step" [offersNext]="false">
      <ion-item-divider><ion-label class="caption">SOFTWARE VEHICLE INFORMATION</ion-label></ion-item-divider>
      <ion-list inset>
        @for (fact of facts; track fact[0]) {
          <ion-item><ion-label>{{ fact[0] }}</ion-label><b slot="end">{{ fact[1] || 'No Data' }}</b></ion-item>
        }
      </ion-list>
    </wizard-step>
  `,
})
export class TolvaneScheduleVehiclePage extends EditPage {
  protected override readonly step = 'create_appt_vehicle_options';
  protected override readonly flow: EditFlow = inject(ImportedEdit);

  /**
   * Year, make and model come from the draft, but the trim level from the flow's appointment,
   * which may not be there yet. An empty value shows as "No Data". The names serve as keys of the
   * loop, so no two rows may share one.
   */
  protected get facts(): [string, string | undefined][] {
    const { vehicle_year, vehicle_make, vehicle_model } = this.draft;
    return [
      ['VIN#', ''],
      ['Year', vehicle_year],
      ['Make', vehicle_make],
      ['Model', vehicle_model],
      ['Trim Level', this.flow.appointment?.trim_level],
    ];
  }
}
