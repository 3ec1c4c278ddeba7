/*
 * Asks for the day and time of the appointment, with the location field placed inside the slot
 * fields. The page itself only guards the entry; Slots does the work behind the fields.
 */
import { Component, inject } from '@angular/core';
import { WizardStep } from '../../core/wizard/wizard-step';
import { CreationPage } from '../draft/create/creation-page';
import { noCustomer } from '../draft/review-tests';
import { Slots } from '../draft/slots';
import { MyLocationField } from '../draft/steps/my-location-field';
import { SlotFields } from '../draft/steps/slot-fields';

/** When a new appointment is, and where the customer waits. */
@Component({
  selector: 'app-create-appt-datetime',
  imports: [WizardStep, MyLocationField, SlotFields],
  template: `
    <wizard-step heading="Date & Time" [flow]="flow" [step]="step">
      <slot-fields heading="Choose Appointment Date & Time"><my-location-field /></slot-fields>
    </wizard-step>
  `,
})
export class CreateApptDatetimePage extends CreationPage {
  protected override readonly step = 'create_appt_datetime';
  protected readonly slots = inject(Slots);

  protected override load(): void {
    // The slots are entered only if the flow passes the test for a customer, so a draft without
    // one doesn't get that far.
    if (this.flow.passes([noCustomer])) {
      void this.slots.enter();
    }
  }
}
