/*
 * Fits the general `Flow` to appointments: the order of the steps, when the contact step is among
 * them and what each step must have. Subclasses say how a step is shown and how the flow is left.
 * Progress is stored in the draft itself: `keep` marks steps as passed, `mend` reads the mark of
 * the date step, and `returns` uses the result to lead back to the review after a single repair.
 */
import { inject } from '@angular/core';
import { Common } from '../../core/common/common';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { Flow, type Stop } from '../../core/wizard/flow';
import { entryTests, type ApptTest } from './review-tests';
import { settleDraft } from './settle-draft';
import { lackOf } from './step-rules';
import { parentOf, type Step } from './steps';
import { enterVehicle } from './vehicle';

export type ApptStop = Stop<Step, ApptDraft>;

/** Whether messages about the appointment go to somebody on record. */
export const isWrittenTo = ({ cust_subs_data, contact_method }: ApptDraft): boolean =>
  !!cust_subs_data && contact_method !== 'none';

/**
 * Steps without an entry leave no mark when they are done.
 */
const passed: { [step in Step]?: keyof ApptDraft } = {
  create_appt_vehicle_options: 'is_create_appt_vehicle_options_passed',
  create_appt_symptoms: 'is_create_appt_symptoms_passed',
  create_appt_services: 'is_create_appt_services_passed',
  create_appt_datetime: 'is_create_appt_datetime_passed',
};

/** Leads through an appointment; a new one unless the way is another. */
export abstract class ApptFlow extends Flow<Step, ApptDraft> {
  protected readonly common = inject(Common);
  override readonly title: string = 'Create Appointment';
  /** Above a vehicle that was entered, and above the ways to enter another. */
  readonly vehicleHeadings = { entered: 'Add other vehicle for appointment', other: 'Add other vehicle for appointment' };
  protected override readonly parentOf = parentOf;
  protected override readonly contactSteps = {
    customer: 'create_appt_basic_detail',
    choice: 'create_appt_commu_preference',
  } as const;

  protected override readonly way: ApptStop[] = [
    { step: 'create_appt_basic_detail' },
    { step: 'create_appt_commu_preference', when: isWrittenTo },
    { step: 'create_appt_vehicle_options' },
    { step: 'create_appt_symptoms' },
    { step: 'create_appt_services' },
    { step: 'create_appt_datetime' },
    { step: 'create_appt_last_review' },
  ];

  constructor() {
    // Injected separately, because `this.common` cannot be read before `super` has returned.
    super(inject(Common).ApptScheduleData);
  }

  /**
   * A `way` without some step is not held to the tests of that step, which the user would have no
   * chance to meet.
   */
  protected override get needs(): ApptTest[] {
    return entryTests.filter(({ step }) => this.way.some((stop) => stop.step === step));
  }

  override get isOfPerson(): boolean {
    return this.common.is_appt_case_from_customer;
  }

  override lacks(step: Step): string {
    return lackOf(step, this.draft);
  }

  override settle(): void {
    settleDraft(this.draft);
  }

  override review(): void {
    // Cleared here, or `returns` would go on treating each later step as a repair.
    this.draft.error_from_last_step = false;
    super.review();
  }

  /** Who has been through all of it once is not led through the rest again. */
  override mend(step: Step): void {
    // Who has passed the date step and lacks a vehicle goes to the vehicle step and from there
    // straight to the review. Who has not passed it goes on to the symptoms as usual.
    this.draft.error_from_last_step = this.draft.is_create_appt_datetime_passed;
    super.mend(step);
  }

  protected override returns(step: Step): boolean {
    return super.returns(step) || this.draft.error_from_last_step;
  }

  protected override keep(step: Step): void {
    super.keep(step);
    // The two steps for choosing or typing a vehicle write it into the draft and set no mark; the
    // mark belongs to `create_appt_vehicle_options`.
    if (step === 'appt_choose_vehicle') {
      enterVehicle(this.draft, 'select_vehicle');
    } else if (step === 'appt_custom_vehicle') {
      enterVehicle(this.draft, 'custom_vehicle');
    } else if (passed[step]) {
      Object.assign(this.draft, { [passed[step]]: true });
    }
  }
}
