/*
 * Leads through the changing of an appointment that is on file, with the review as the centre from
 * which the other pages are opened. The shared base finds the page of a step, passes the ids along
 * and returns to the appointment's details at the end. Its two kinds differ in the pages they have
 * and in what must be filled in: one made here is tested in full, an imported one for its contact
 * and waiting place.
 */
import { inject, Injectable } from '@angular/core';
import { Navigation } from '../../../core/navigation/navigation';
import type { TargetName } from '../../../core/navigation/targets';
import { contactLack } from '../../../core/wizard/contact-rules';
import { choiceLack, choiceTests, firstLack } from '../../../core/wizard/contact-tests';
import type { ApptRecord } from '../../appointment';
import { ApptDrafts } from '../appt-drafts';
import { ApptFlow, type ApptStop } from '../appt-flow';
import { entryTests, noCustomer, noPlace, type ApptTest } from '../review-tests';
import { parentOf, type Step } from '../steps';

/**
 * The least that is tested for either kind: a customer, and the choice of address or number, whose
 * lack is tied to the preference step.
 */
const whom: ApptTest[] = [noCustomer, ...choiceTests<Step>('create_appt_commu_preference')];
/** The day is changed on the review itself. */
const work = entryTests.filter(({ step }) => step !== noCustomer.step && step !== 'create_appt_datetime');

/** Changes an appointment on a page for each step, all of which are opened from the review. */
export abstract class EditFlow extends ApptFlow {
  protected readonly nav = inject(Navigation);
  override readonly title = 'Edit Appointment';
  /**
   * The review is the one stop of the way; the other steps are reached from it and not one after
   * another.
   */
  protected override readonly way: ApptStop[] = [{ step: 'create_appt_last_review' }];
  protected abstract readonly pages: { [step in Step]?: TargetName };
  private readonly drafts = inject(ApptDrafts);

  /**
   * The record as it is on file, without the draft's changes; null as long as there is none.
   */
  get appointment(): ApptRecord | null {
    return this.drafts.onFile.value;
  }

  protected override get needs(): ApptTest[] {
    return whom;
  }

  override get isShown(): boolean {
    return Object.values(this.pages).some((page) => this.common.current_page_url === `/${page}`);
  }

  /** An appointment is being edited; else a page of it has nothing to show, and leads away. */
  get isOpen(): boolean {
    // Reading this has an effect: with neither id set it also navigates away, to the appointment
    // last held in single_appt_data. Callers should stop when it is false, as the pages do in
    // load().
    const { manual_schedule_id, schedule_id, single_appt_data } = this.common;
    const isOpen = !!(manual_schedule_id || schedule_id);
    if (!isOpen) {
      const { manual_schedule_id, schedule_id } = single_appt_data ?? {};
      void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { returns: true });
    }
    return isOpen;
  }

  override show(step: Step): void {
    // A step without a page is passed over silently. An imported appointment has none for
    // symptoms, for example, so show('create_appt_symptoms') does nothing there.
    const page = this.pages[step];
    const { manual_schedule_id, schedule_id } = this.common;
    if (page) {
      // The ids are handed over apart from the page's parameters, which stay empty. Without them
      // isOpen would find no appointment on the next page.
      void this.nav.go(page, {}, { hand: { manual_schedule_id, schedule_id } });
    }
  }

  protected override leave(): void {
    const { manual_schedule_id, schedule_id } = this.common;
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { guarded: true, returns: true });
  }
}

/** Of an appointment that was made here. */
@Injectable({ providedIn: 'root' })
export class ManualEdit extends EditFlow {
  override readonly vehicleHeadings = { entered: 'USE THIS VEHICLE CURRENTLY ENTERED', other: 'ADD OTHER VEHICLE FOR APPOINTMENT' };
  protected override readonly pages: { [step in Step]?: TargetName } = {
    create_appt_basic_detail: 'edit-manual-schedule-basic-detail',
    get_subs_cust_list: 'get-subs-cust-list',
    create_appt_commu_preference: 'edit-manual-schedule-commu-preference',
    create_appt_vehicle_options: 'edit-manual-schedule-vehicle-options',
    appt_choose_vehicle: 'appt-choose-vehicle',
    appt_custom_vehicle: 'appt-custom-vehicle',
    create_appt_symptoms: 'edit-manual-schedule-symptoms',
    create_appt_services: 'edit-manual-schedule-services',
    create_appt_last_review: 'edit-manual-schedule-review',
  };

  protected override get needs(): ApptTest[] {
    // No test comes twice, since the customer's step was filtered out of the work tests.
    return [...whom, ...work];
  }
}

/** Of an imported appointment: only whom it reaches can be changed, and where he waits. */
@Injectable({ providedIn: 'root' })
export class ImportedEdit extends EditFlow {
  protected override readonly pages: { [step in Step]?: TargetName } = {
    create_appt_basic_detail: 'edit-tolvane-schedule-basic-detail',
    create_appt_commu_preference: 'edit-tolvane-schedule-commu-preference',
    create_appt_vehicle_options: 'tolvane-schedule-vehicle',
    create_appt_last_review: 'edit-tolvane-schedule-review',
  };

  /** The vehicle is only shown. */
  protected override readonly parentOf = { ...parentOf, create_appt_vehicle_options: 'create_appt_last_review' as const };

  override lacks(step: Step): string {
    const { draft } = this;
    // The first lack found is the one that is told: contact details, then the chosen address or
    // number, then the waiting place. An empty string means that nothing is lacking. Vehicle,
    // symptoms and services are left out, as they cannot be changed here.
    return step === 'create_appt_last_review'
      ? contactLack(draft) || choiceLack(draft) || firstLack([noPlace], draft)
      : super.lacks(step);
  }
}
