import { inject } from '@angular/core';
import { Overlays } from '../overlays/overlays';
import type { ContactDraft } from './contact-draft';
import { settleContact } from './contact-rules';
import { choiceTests } from './contact-tests';
import { ReviewJump } from './review-jump';

/** A step of the way, unless it has nothing to ask. */
export interface Stop<Step, Draft> {
  step: Step;
  when?: (draft: Draft) => boolean;
}

/** Something that is needed, and the step that mends it. */
export interface Test<Step, Draft> {
  missing: (draft: Draft) => boolean;
  message: string;
  step: Step;
}

/**
 * Leads from step to step over one draft, and from the review into a step and back. Where the review is the only stop of
 * the way, as for what is there already, every step is opened from it. How a step is shown, and where one gets by going
 * back from the first, is up to the pages or the modal.
 */
export abstract class Flow<Step extends string, Draft extends ContactDraft> {
  private readonly overlays = inject(Overlays);
  private readonly jump: ReviewJump<Step>;

  /** Heads the pages. */
  abstract readonly title: string;
  /** The steps in their order; the last one is the review. */
  protected abstract readonly way: Stop<Step, Draft>[];
  /** Where the customer is given, and where one of his addresses and numbers is chosen. */
  protected abstract readonly contactSteps: { customer: Step; choice: Step };
  /** Steps that lead back only to the one they were opened from. */
  protected readonly parentOf: { [side in Step]?: Step } = {};
  /** What there has to be before there is something to review. */
  protected get needs(): Test<Step, Draft>[] {
    return [];
  }

  constructor(readonly draft: Draft) {
    this.jump = new ReviewJump(draft);
  }

  abstract show(step: Step): void;
  protected abstract leave(): void;
  /** What a step still asks for, in words for the user; empty when it can be left. */
  abstract lacks(step: Step): string;

  /** The work was started from a person's pages, whose menu stays on screen. */
  get isOfPerson(): boolean {
    return false;
  }

  /** One of its pages is on screen. */
  get isShown(): boolean {
    return false;
  }

  /** Takes over what was entered or picked, before the draft is judged or saved. */
  settle(): void {
    settleContact(this.draft);
  }

  /** A step is done. */
  protected keep(step: Step): void {
    if (step === this.contactSteps.customer) {
      this.draft.step1_choose_option_type = this.draft.cust_subs_data ? 'customer_connect' : 'custom';
    }
  }

  /** The step was opened from the review: it is done or cancelled, and leads back there. */
  isJump(step: Step): boolean {
    return !this.parentOf[step] && (this.jump.step === step || this.placeOf(step) < 0);
  }

  /** What leads out of a step without keeping it. */
  backText(step: Step): string {
    return this.isJump(step) ? 'Cancel' : 'Back';
  }

  /** A step's "Next" or "Done". */
  next(step: Step): void {
    const returns = this.returns(step);
    this.keep(step);
    this.settle();
    const parent = this.parentOf[step];
    const [next] = this.stops(this.placeOf(step) + 1);
    if (parent) {
      this.show(parent);
    } else if (returns) {
      this.comeBack(step, () => this.review());
    } else if (next === this.last) {
      this.review();
    } else {
      this.show(next);
    }
  }

  /** A step's "Back" or "Cancel", and the hardware back button. */
  back(step: Step): void {
    const before = this.parentOf[step] ?? this.stops(0, this.placeOf(step)).at(-1);
    if (this.isJump(step)) {
      this.cancel();
      this.comeBack(step, () => this.show(this.last));
    } else if (before) {
      this.show(before);
    } else {
      this.leave();
    }
  }

  /** Opens a step from the review, or `over` another step, to come back from it. */
  edit(step: Step, over?: Step): void {
    this.jump.begin(step, over);
    this.show(step);
  }

  /** Shows the review, or first the step that something is missing from. Where that asks for it itself, one is just led on. */
  review(): void {
    this.settle();
    const gap = this.gapIn(this.needs);
    if (gap && this.lacks(gap.step) === gap.message) {
      this.mend(gap.step);
    } else if (this.isWhole()) {
      this.show(this.last);
    }
  }

  /** The review is on screen, also by the browser's own way back out of a step. */
  arrive(): void {
    for (let step = this.jump.step; step; step = this.jump.end(step)) {
      this.cancel();
    }
    if (!this.beginsWithReview) {
      this.isWhole();
    }
  }

  /** A step of what is there already is on screen, maybe by the browser's own buttons: it can be cancelled all the same. */
  enter(step: Step): void {
    if (!this.beginsWithReview || this.parentOf[step] || this.jump.step === step) {
      return;
    }
    if (this.jump.over === step) {
      this.cancel();
      this.jump.end(this.jump.step!);
    } else {
      this.jump.begin(step);
    }
  }

  /** Whether there is something to review. If not, it says what is missing and leads there. */
  isWhole(): boolean {
    return this.passes(this.needs);
  }

  /**
   * Whether it can be saved as it is now: something may have been brought up to date since its button was tapped. If not, it
   * says what is missing, and leads to where it is chosen which way the messages go.
   */
  isReady(): boolean {
    const isAddressed = this.passes(choiceTests(this.contactSteps.choice), (step) => this.edit(step));
    const lack = isAddressed ? this.lacks(this.last) : '';
    this.say(lack);
    return isAddressed && !lack;
  }

  /** Whether nothing is missing. If something is, it says what, and leads to where that is mended. */
  passes(tests: Test<Step, Draft>[], mend = (step: Step) => this.mend(step)): boolean {
    const gap = this.gapIn(tests);
    if (gap) {
      this.say(gap.message);
      mend(gap.step);
    }
    return !gap;
  }

  /** Tells what stands in the way. */
  say(message?: string): void {
    this.overlays.show_toast_success_error_msg({ message, status: 'error' });
  }

  /** Leads to the step where something can be put right. */
  mend(step: Step): void {
    if (this.beginsWithReview) {
      this.edit(step);
    } else {
      this.show(step);
    }
  }

  /** The server refuses the typed address or number. */
  mendCustomer(): void {
    this.mend(this.contactSteps.customer);
  }

  /** The server refuses the number that was chosen. */
  mendPhone(): void {
    this.draft.selected_communication_phone_value = '';
    this.edit(this.draft.phone_list_array.length ? this.contactSteps.choice : this.contactSteps.customer);
  }

  /** Whether a step's "Next" leads back to the review. */
  protected returns(step: Step): boolean {
    return this.isJump(step);
  }

  private gapIn(tests: Test<Step, Draft>[]): Test<Step, Draft> | undefined {
    return tests.find(({ missing }) => missing(this.draft));
  }

  private get last(): Step {
    return this.way.at(-1)!.step;
  }

  private get beginsWithReview(): boolean {
    return this.way.length === 1;
  }

  /** Back to where a step was opened. */
  private comeBack(step: Step, toReview: () => void): void {
    const over = this.jump.end(step);
    if (over) {
      this.show(over);
    } else {
      toReview();
    }
  }

  /** The way to confirm goes with the customer, not with his addresses. */
  private cancel(): void {
    const { contact_method } = this.draft;
    const isChoice = this.jump.step === this.contactSteps.choice;
    this.jump.cancel();
    Object.assign(this.draft, isChoice && { contact_method });
  }

  private placeOf(step: Step): number {
    return this.way.findIndex((stop) => stop.step === step);
  }

  private stops(from: number, to?: number): Step[] {
    return this.way.slice(from, to).flatMap(({ step, when }) => (!when || when(this.draft) ? [step] : []));
  }
}
