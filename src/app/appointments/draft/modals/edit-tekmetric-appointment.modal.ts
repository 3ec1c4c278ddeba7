/*
 * Loads an existing Tekmetric appointment into the shared draft, leads through its steps in a
 * modal and sends the changes. The component passes the schedule_id to its flow before starting
 * it, and starting loads the record. Until that has arrived the first step shows a spinner, or a
 * way to try again if loading failed. Saving refreshes the record on file first and offers choices
 * that depend on it.
 */
import { Component, inject, Injectable, input } from '@angular/core';
import { Api } from '../../../core/api/api';
import { Common } from '../../../core/common/common';
import { isChanged } from '../../../core/common/state/drafts.state';
import { Navigation } from '../../../core/navigation/navigation';
import { LoadFailed } from '../../../core/page/load-failed';
import { RecordLoader } from '../../../core/page/record-loader';
import { parts } from '../../../core/ui/parts';
import type { ApptRecord } from '../../appointment';
import { apptSource } from '../../appt-action';
import { ApptDrafts } from '../appt-drafts';
import type { ApptStop } from '../appt-flow';
import { contactFields, pick, vehicleFields } from '../draft-request';
import { editChoices } from '../save-choices';
import { EntryModal } from './entry-modal';
import { TekmetricCustomer } from './tekmetric-customer';
import { TekmetricFlow } from './tekmetric-flow';
import { TekmetricSteps } from './tekmetric-steps';

@Injectable()
class TekmetricEdit extends TekmetricFlow {
  override readonly isNew = false;
  override readonly titles = { create_appt_basic_detail: 'Edit Appointment', appt_title_description_step: 'Edit title & description' };
  override readonly saves = 'Update';
  private readonly drafts = inject(ApptDrafts);
  private readonly nav = inject(Navigation);
  /**
   * Unlike a new appointment, this way has no steps for symptoms and services. Their wording can
   * be changed in the description only.
   */
  protected override readonly way: ApptStop[] = [
    { step: 'create_appt_basic_detail' },
    { step: 'create_appt_commu_preference', when: ({ cust_subs_data }) => !!cust_subs_data },
    { step: 'create_appt_vehicle_options' },
    { step: 'create_appt_datetime' },
    { step: 'appt_title_description_step' },
    { step: 'create_appt_last_review' },
  ];

  /**
   * Empty until the component sets it, which has to happen before start().
   */
  schedule_id = '';
  /**
   * A function, because the loader below is built together with the flow, when schedule_id is
   * still empty. The id is read when it is needed.
   */
  private readonly ids = () => ({ manual_schedule_id: '', schedule_id: this.schedule_id });

  /**
   * A record that arrives is put into the draft by ApptDrafts; a refused one leads back to the
   * appointments.
   */
  readonly appointment = new RecordLoader<ApptRecord>(inject(Api), {
    ...apptSource(this.ids),
    taken: (record) => this.drafts.edit(record, 'tekmetric'),
    refused: () => void this.nav.goToLastAppts(),
  });

  /**
   * Before the record has arrived there is nothing of the user's to lose. After that only a real
   * difference counts, not the step he has reached.
   */
  override get holdsWork(): boolean {
    return !!this.appointment.value && isChanged(this.common);
  }

  /** Where the vehicle is was agreed when the appointment was made. */
  override get placeIsFixed(): boolean {
    return !!this.appointment.value?.my_location;
  }

  override start(): void {
    // Set before loading begins, so the draft is already marked when the record arrives.
    this.draft.appt_api_case = 'tekmetric';
    void this.appointment.enter();
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // The loader belongs to this flow and is left with it, in addition to what the base class
    // cleans up.
    this.appointment.leave();
  }

  override async save(): Promise<void> {
    // Without a refreshed record nothing is offered. The choices below rely on this order, as they
    // read onFile.value without checking it for null.
    if (!(await this.drafts.onFile.latest())) {
      return;
    }
    // Used twice below, as part of the request and for what is told, so both name the same three
    // fields.
    const texts = () => pick(this.draft, ['rideOption', 'tolvane_appt_description', 'appt_title']);
    this.saver.offer(editChoices(this.drafts.onFile.value!), {
      flow: this,
      endpoint: 'edit_tekmetric_appointment',
      // Collected when the saver asks for it, from the draft as it is then.
      data: () => ({
        ...this.ids(),
        ...contactFields(this.draft),
        ...vehicleFields(this.draft),
        ...pick(this.draft, ['appt_date', 'appt_time']),
        ...texts(),
      }),
      told: texts,
      refused: this.saver.askTimes,
    });
  }
}

/** Changes an appointment of the shop's Tekmetric system. */
@Component({
  selector: 'app-edit-tekmetric-appointment',
  imports: [parts, LoadFailed, TekmetricSteps],
  providers: [TekmetricEdit, TekmetricCustomer],
  template: `
    <tekmetric-steps [flow]="flow">
      @if (flow.page_step() === 'create_appt_basic_detail') {
        @let person = draft.cust_subs_data;
        @if (flow.appointment.covered) {
          <ion-spinner aria-label="Loading" />
        } @else if (flow.appointment.failed) {
          <load-failed (again)="flow.appointment.reload()" />
        } @else {
          <ion-list inset>
            <ion-item>
              <ion-label>
                <p>Customer</p>
                <h2>{{ (person && person.cust_name) || draft.b_name || 'No Data' }}</h2>
              </ion-label>
            </ion-item>
          </ion-list>
        }
      }
    </tekmetric-steps>
  `,
})
export default class EditTekmetricAppointmentModal extends EntryModal {
  readonly schedule_id = input.required<string>();
  protected override readonly flow = inject(TekmetricEdit);
  protected readonly draft = inject(Common).ApptScheduleData;

  override ngOnInit(): void {
    // Required inputs can't be read yet while the fields are initialised, so the id is passed on
    // here. It must come before the base method, which starts the flow and with it the loading.
    this.flow.schedule_id = this.schedule_id();
    super.ngOnInit();
  }
}
