/*
 * Shows the modal in which an appointment is entered step by step and then handed to the saver.
 * EntryModal starts the flow, the flow moves page_step, and the template draws the steps that are
 * particular to this modal inside entry-steps, which holds the rest. The draft is the one shared
 * through Common, so it isn't bound to the modal's life.
 */
import { Component, inject, Injectable } from '@angular/core';
import { Common } from '../../../core/common/common';
import { Navigation } from '../../../core/navigation/navigation';
import { CustomerForm } from '../../../core/wizard/customer-form';
import { EntryCustomer } from '../appt-customer';
import { check_create_appt_basic_detail_step_data } from '../draft-checks';
import { ApptReview } from '../steps/appt-review';
import { MyLocationField } from '../steps/my-location-field';
import { SlotFields } from '../steps/slot-fields';
import { EntryFlow } from './entry-flow';
import { EntryModal } from './entry-modal';
import { EntrySteps } from './entry-steps';

/**
 * Provided by the component, so each opened modal has its own flow, and the flow's ngOnDestroy
 * runs when the modal goes.
 */
@Injectable()
class ManualEntry extends EntryFlow {
  override readonly customer = inject(EntryCustomer);

  override save(): void {
    this.saver.add({ flow: this });
  }
}

/** Adds an appointment to the schedule. */
@Component({
  selector: 'app-create-new-appointment',
  imports: [ApptReview, CustomerForm, EntrySteps, MyLocationField, SlotFields],
  providers: [EntryCustomer, ManualEntry],
  template: `
    <entry-steps [flow]="flow">
      @switch (flow.page_step()) {
        @case ('create_appt_basic_detail') {
          <customer-form [customer]="flow.customer" (searched)="flow.search()" />
        }
        @case ('create_appt_datetime') {
          <slot-fields heading="Choose Appointment Date & Time"><my-location-field /></slot-fields>
        }
        @case ('create_appt_last_review') {
          <p class="strip">REVIEW FOR ACCURACY BEFORE ADDING</p>
          <appt-review [flow]="flow" />
        }
      }
    </entry-steps>
  `,
})
export default class CreateNewAppointmentModal extends EntryModal {
  protected override readonly flow = inject(ManualEntry);
  protected readonly draft = inject(Common).ApptScheduleData;
  private readonly nav = inject(Navigation);

  /** What is half written can be kept among the drafts, as soon as it says whom it is for. */
  protected override mayLeave(): boolean | Promise<boolean> {
    // The check answers with something truthy while the customer's details are lacking, hence the
    // negation. Without work, or without those details, the usual rule of the modal applies.
    const isKept = this.holdsWork() && !check_create_appt_basic_detail_step_data(this.draft);
    return isKept ? this.nav.mayGiveUp() : super.mayLeave();
  }
}
