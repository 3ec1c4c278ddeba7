import { Component, inject } from '@angular/core';
import { CreationPage } from '../draft/create/creation-page';
import { entryTests } from '../draft/review-tests';
import { Slots } from '../draft/slots';
import { ApptStep } from '../draft/steps/appt-step';
import { MyLocationField } from '../draft/steps/my-location-field';
import { SlotFields } from '../draft/steps/slot-fields';

/** When a new appointment is, and where the customer waits. */
@Component({
  selector: 'app-create-appt-datetime',
  imports: [ApptStep, MyLocationField, SlotFields],
  template: `
    <appt-step [flow]="flow" [step]="step">
      <slot-fields heading="Choose Appointment Date & Time"><my-location-field /></slot-fields>
    </appt-step>
  `,
})
export class CreateApptDatetimePage extends CreationPage {
  protected override readonly step = 'create_appt_datetime';
  protected readonly slots = inject(Slots);

  protected override load(): void {
    if (this.flow.firstGap([entryTests[0]])) {
      this.flow.show('create_appt_basic_detail');
      return;
    }
    void this.slots.enter();
  }
}
