import { inject } from '@angular/core';
import { Common } from '../../core/common/common';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { settleDraft } from '../../core/wizard/settle-draft';
import { Overlays } from '../../core/overlays/overlays';
import { entryTests, type Test } from './review-tests';
import { ReviewJump } from './review-jump';
import { parentOf, type Step } from './steps';
import { enterVehicle } from './vehicle';

/** A step of the way, unless it has nothing to ask. */
export interface Stop {
  step: Step;
  when?: (draft: ApptDraft) => boolean;
}

/** Whether messages about the appointment go to somebody on record. */
export const isWrittenTo = ({ cust_subs_data, contact_method }: ApptDraft): boolean =>
  !!cust_subs_data && contact_method !== 'none';

/** The way to a new appointment. The last step is the review. */
export const creationWay: Stop[] = [
  { step: 'create_appt_basic_detail' },
  { step: 'create_appt_commu_preference', when: isWrittenTo },
  { step: 'create_appt_vehicle_options' },
  { step: 'create_appt_symptoms' },
  { step: 'create_appt_services' },
  { step: 'create_appt_datetime' },
  { step: 'create_appt_last_review' },
];

const passed: { [step in Step]?: keyof ApptDraft } = {
  create_appt_vehicle_options: 'is_create_appt_vehicle_options_passed',
  create_appt_symptoms: 'is_create_appt_symptoms_passed',
  create_appt_services: 'is_create_appt_services_passed',
  create_appt_datetime: 'is_create_appt_datetime_passed',
};

/**
 * Leads from step to step, and from the review into a step and back. How a step is shown, and where one gets by going
 * back from the first, is up to the pages or the modal that inherit it.
 */
export abstract class ApptFlow {
  protected readonly draft = inject(Common).ApptScheduleData;
  protected readonly jump = inject(ReviewJump);
  private readonly overlays = inject(Overlays);
  protected readonly way: Stop[] = creationWay;

  abstract show(step: Step): void;
  protected abstract leave(): void;

  /** The step was opened from the review: it is done or cancelled, and leads back there. */
  isJump(step: Step): boolean {
    return this.jump.step === step;
  }

  /** What leads out of a step without keeping it. */
  backText(step: Step): string {
    return this.isJump(step) ? 'Cancel' : 'Back';
  }

  /** A step's "Next" or "Done". */
  next(step: Step): void {
    const parent = parentOf[step];
    if (parent) {
      enterVehicle(this.draft, step === 'appt_choose_vehicle' ? 'select_vehicle' : 'custom_vehicle');
      this.show(parent);
      return;
    }
    settleDraft(this.draft);
    if (passed[step]) {
      Object.assign(this.draft, { [passed[step]]: true });
    }
    if (step === 'create_appt_basic_detail') {
      this.draft.step1_choose_option_type = this.draft.cust_subs_data ? 'customer_connect' : 'custom';
    }
    if (this.isJump(step) || this.draft.error_from_last_step) {
      this.jump.end();
      this.draft.error_from_last_step = false;
      this.review();
      return;
    }
    const [next] = this.stops(this.placeOf(step) + 1);
    if (next === this.way.at(-1)?.step) {
      this.review();
    } else {
      this.show(next);
    }
  }

  /** A step's "Back" or "Cancel", and the hardware back button. */
  back(step: Step): void {
    const before = parentOf[step] ?? this.stops(0, this.placeOf(step)).at(-1);
    if (this.isJump(step)) {
      this.jump.cancel();
      this.review();
    } else if (before) {
      this.show(before);
    } else {
      this.leave();
    }
  }

  /** Opens a step from the review, to come back from it. */
  edit(step: Step): void {
    this.jump.begin(step);
    this.show(step);
  }

  /** Shows the review, or first the step that something is missing from. */
  review(): void {
    settleDraft(this.draft);
    if (this.isWhole()) {
      this.show(this.way.at(-1)!.step);
    }
  }

  /** The review is on screen, also by the browser's own way back out of a step. */
  arrive(): void {
    this.jump.cancel();
    this.isWhole();
  }

  /** Whether there is something to review. If not, it says what is missing and leads there. */
  isWhole(): boolean {
    const gap = this.firstGap(entryTests.filter(({ step }) => this.way.some((stop) => stop.step === step)));
    if (gap?.step) {
      // Who has been through all of it once is not led through the rest again.
      this.draft.error_from_last_step = this.draft.is_create_appt_datetime_passed;
      this.show(gap.step);
    }
    return !gap;
  }

  /** The first test that fails, once the user has been told. */
  firstGap(tests: Test[]): Test | undefined {
    const gap = tests.find(({ missing }) => missing(this.draft));
    this.say(gap?.message);
    return gap;
  }

  /** Tells what stands in the way. */
  say(message?: string): void {
    this.overlays.show_toast_success_error_msg({ message, status: 'error' });
  }

  /** The server refuses the typed contact: once it is mended, the way leads straight back to the review. */
  mendContact(): void {
    this.draft.error_from_last_step = true;
    this.show('create_appt_basic_detail');
  }

  private placeOf(step: Step): number {
    return this.way.findIndex((stop) => stop.step === step);
  }

  private stops(from: number, to?: number): Step[] {
    return this.way.slice(from, to).flatMap(({ step, when }) => (!when || when(this.draft) ? [step] : []));
  }
}
