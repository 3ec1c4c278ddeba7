/*
 * Leads through a new Tekmetric appointment in a modal and writes its title and description from
 * what was chosen on the way. The component starts the flow, which keeps everything in the shared
 * draft and moves from step to step along its own list. The texts are made when the date step is
 * left, just before the step that shows them, and are renewed when a later change from the review
 * makes them outdated. The last step hands the draft to the saver.
 */
import { Component, inject, Injectable } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../../core/common/common';
import { parts } from '../../../core/ui/parts';
import { ContactFields } from '../../../core/wizard/contact-fields';
import { CustomerPick } from '../../../core/wizard/customer-pick';
import type { ApptStop } from '../appt-flow';
import { pick } from '../draft-request';
import { settleDraft } from '../settle-draft';
import type { Step } from '../steps';
import { services, symptoms } from '../tag-kinds';
import { descriptionOf, titleOf } from './appt-texts';
import { EntryModal } from './entry-modal';
import { TekmetricCustomer } from './tekmetric-customer';
import { TekmetricFlow } from './tekmetric-flow';
import { TekmetricSteps } from './tekmetric-steps';

@Injectable()
export class NewTekmetricEntry extends TekmetricFlow {
  override readonly isNew = true;
  override readonly titles = {
    create_appt_symptoms: symptoms.heading,
    create_appt_services: services.heading,
    appt_title_description_step: 'Appointment title & description',
  };
  /**
   * The order here is the order of the steps. The communication step has a condition:
   * cust_subs_data must be set, so it doesn't come up for somebody who is only typed in.
   */
  protected override readonly way: ApptStop[] = [
    { step: 'create_appt_basic_detail' },
    { step: 'create_appt_commu_preference', when: ({ cust_subs_data }) => !!cust_subs_data },
    { step: 'create_appt_vehicle_options' },
    { step: 'create_appt_symptoms' },
    { step: 'create_appt_services' },
    { step: 'create_appt_datetime' },
    { step: 'appt_title_description_step' },
    { step: 'create_appt_last_review' },
  ];

  override start(): void {
    // This field isn't among those that EntryFlow compares to see whether the user has begun, so
    // the default alone doesn't count as work.
    this.draft.contact_method = 'text';
    super.start();
  }

  override next(step: Step): void {
    const isWork = step === 'create_appt_symptoms' || step === 'create_appt_services';
    // On the ordinary way only leaving the date step makes the texts, once everything they are
    // built from was asked. In a step opened from the review, leaving symptoms, services or the
    // vehicle does, while a changed date leaves them alone because neither text contains it.
    const namesAnew = this.isJump(step) ? isWork || step === 'create_appt_vehicle_options' : step === 'create_appt_datetime';
    if (namesAnew) {
      // Has to precede both texts, as they are built from the draft.
      settleDraft(this.draft);
      this.makeTitle();
      // The description doesn't mention the vehicle. After a change of vehicle only the title is
      // renewed, and a description worded by hand survives.
      if (step !== 'create_appt_vehicle_options') {
        this.draft.tolvane_appt_description = descriptionOf(this.draft, this.common.user_data?.tekmetric_appt_2way_portal_leadsource);
      }
    }
    // Comes last, so that the texts are in the draft before the flow moves on.
    super.next(step);
  }

  /** Whom it is for and his vehicle may have changed on a way that makes no title: it must not name the former ones. */
  override review(): void {
    // Compares with the title last made, not with the one in the field, so a title worded by hand
    // stays as long as customer and vehicle do. If the year goes from 2015 to 2016, the two differ
    // and the title is replaced, even one worded by hand.
    if (this.draft.title_made !== titleOf(this.draft)) {
      this.makeTitle();
    }
    super.review();
  }

  override back(step: Step): void {
    // Title and description are on the review as well.
    if (step === 'create_appt_last_review') {
      // Passes over the title step, which would only show the same two fields again.
      this.show('create_appt_datetime');
    } else {
      super.back(step);
    }
  }

  private makeTitle(): void {
    const title = titleOf(this.draft);
    // title_made remembers the generated wording. Only appt_title is sent with the appointment
    // below, and it may differ from title_made after an edit.
    Object.assign(this.draft, { appt_title: title, title_made: title });
  }

  override save(): void {
    this.saver.add({
      flow: this,
      endpoint: 'create_new_tekmetric_appointment',
      // A function, so the values are read from the draft when the saver calls it and not when
      // save() runs.
      more: () => pick(this.draft, ['rideOption', 'tolvane_appt_description', 'appt_title']),
    });
  }
}

/** Makes an appointment in the shop's Tekmetric system, and the customer's record there if he has none. */
@Component({
  selector: 'app-create-new-tekmetric-appointment',
  imports: [parts, ContactFields, CustomerPick, FormsModule, TekmetricSteps],
  providers: [NewTekmetricEntry, TekmetricCustomer],
  template: `
    <tekmetric-steps [flow]="flow">
      @if (flow.page_step() === 'create_appt_basic_detail') {
        @let customer = flow.customer;
        <customer-pick [customer]="customer" (searched)="flow.search()" />
        @if (draft.cust_subs_data ? !draft.cust_subs_data.customer_id : customer.isNew && customer.typing) {
          <ion-list inset>
            <ion-item>
              <ion-select
                label="Customer Type"
                placeholder="Select"
                [interfaceOptions]="{ header: 'Customer Type' }"
                [(ngModel)]="draft.tolvane_customerTypeId"
              >
                @for (type of common.user_data?.tolvane_customer_type_array; track type.value) {
                  <ion-select-option [value]="type.value">{{ type.name }}</ion-select-option>
                }
              </ion-select>
            </ion-item>
          </ion-list>
        }
        @if (customer.isNew && customer.typing) {
          <contact-fields checksName nameLabel="First Name" namePlaceholder="First Name" [customer]="customer">
            <ion-item>
              <ion-input
                label="Last Name"
                labelPlacement="stacked"
                placeholder="Last Name"
                autocorrect="on"
                autocapitalize="words"
                [(ngModel)]="draft.b_last_name"
              />
            </ion-item>
          </contact-fields>
        }
      }
    </tekmetric-steps>
  `,
})
export default class CreateNewTekmetricAppointmentModal extends EntryModal {
  protected override readonly flow = inject(NewTekmetricEntry);
  protected readonly common = inject(Common);
  protected readonly draft = this.common.ApptScheduleData;
}
