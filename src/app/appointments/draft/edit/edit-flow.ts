import { inject, Injectable } from '@angular/core';
import { Common } from '../../../core/common/common';
import { settleDraft } from '../../../core/wizard/settle-draft';
import { Navigation } from '../../../core/navigation/navigation';
import type { TargetName } from '../../../core/navigation/targets';
import type { ApptRecord } from '../../appointment';
import { ApptFlow } from '../appt-flow';
import { contactTests, entryTests, type Test } from '../review-tests';
import { parentOf, type Step } from '../steps';

/** The day is changed on the review itself. */
const [noCustomer, ...noWork] = entryTests.filter(({ step }) => step !== 'create_appt_datetime');
const noContact = contactTests.filter(({ step }) => step);

/** Changes an appointment on a page for each step. The review is the hub: every step is opened from it and leads back. */
export abstract class EditFlow extends ApptFlow {
  protected readonly common = inject(Common);
  protected readonly nav = inject(Navigation);
  /** What a step's "Done" looks for in the whole appointment. */
  protected readonly doneTests: Test[] = [noCustomer, ...noContact];
  protected abstract readonly pages: { [step in Step]?: TargetName };
  /** As it was loaded, also while the draft guard holds a way out of here. */
  appointment: ApptRecord | null = null;
  /** The contact step was opened from the customer's, which its changes belong to. */
  private fromCustomer = false;

  /** An appointment is being edited; else a page of it has nothing to show, and leads away. */
  get isOpen(): boolean {
    const { manual_schedule_id, schedule_id, single_appt_data } = this.common;
    const isOpen = !!(manual_schedule_id || schedule_id);
    if (!isOpen) {
      const { manual_schedule_id, schedule_id } = single_appt_data ?? {};
      void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { returns: true });
    }
    return isOpen;
  }

  override show(step: Step): void {
    const page = this.pages[step];
    if (page) {
      void this.nav.go(page);
    }
  }

  override isJump(step: Step): boolean {
    return !parentOf[step] && step !== 'create_appt_last_review';
  }

  override next(step: Step): void {
    if (parentOf[step]) {
      super.next(step);
      return;
    }
    this.staysOverCustomer(step);
    this.jump.end();
    settleDraft(this.draft);
    const gap = !this.fromCustomer && this.firstGap(this.doneTests);
    if (gap) {
      this.edit(gap.step!);
    } else {
      this.finish();
    }
  }

  override back(step: Step): void {
    if (step === 'create_appt_last_review') {
      this.leave();
    } else if (parentOf[step]) {
      this.show(parentOf[step]);
    } else {
      this.staysOverCustomer(step);
      this.jump.cancel();
      this.finish();
    }
  }

  /** The review is on screen, whatever is missing: it says so by its button. */
  override arrive(): void {
    this.fromCustomer = false;
    this.jump.cancel();
  }

  override mendContact(): void {
    this.edit('create_appt_basic_detail');
  }

  /** Opens the contact step over the customer's. */
  editContacts(): void {
    this.fromCustomer = true;
    this.edit('create_appt_commu_preference');
  }

  protected override leave(): void {
    const { manual_schedule_id, schedule_id } = this.common;
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { guarded: true, returns: true });
  }

  /** The browser's own back button leaves the contact step without a word. */
  private staysOverCustomer(step: Step): void {
    this.fromCustomer &&= step === 'create_appt_commu_preference';
  }

  /** Back to where the step was opened. */
  private finish(): void {
    if (this.fromCustomer) {
      this.fromCustomer = false;
      this.edit('create_appt_basic_detail');
    } else {
      this.show('create_appt_last_review');
    }
  }
}

/** Of an appointment that was made here. */
@Injectable({ providedIn: 'root' })
export class ManualEdit extends EditFlow {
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

  protected override readonly doneTests: Test[] = [noCustomer, ...noContact, ...noWork];
}

/** Of an appointment that came from the shop's own software: only whom it reaches can be changed, and where he waits. */
@Injectable({ providedIn: 'root' })
export class SyncedEdit extends EditFlow {
  protected override readonly pages: { [step in Step]?: TargetName } = {
    create_appt_basic_detail: 'edit-tolvane-schedule-basic-detail',
    create_appt_commu_preference: 'edit-tolvane-schedule-commu-preference',
    create_appt_vehicle_options: 'tolvane-schedule-vehicle',
    create_appt_last_review: 'edit-tolvane-schedule-review',
  };

  /** The vehicle is only shown. */
  override isJump(step: Step): boolean {
    return step !== 'create_appt_vehicle_options' && super.isJump(step);
  }
}
