import type { ContactDraft } from './contact-draft';

/** A step that was opened from the review, and the draft as it was before. Ends with the draft's reset by itself. */
export class ReviewJump<Step extends string> {
  private jump?: { step: Step; over?: Step; entry: object; before: ContactDraft };

  constructor(private readonly draft: ContactDraft) {}

  /** The step that leads back. */
  get step(): Step | undefined {
    return this.jump?.entry === this.draft.entry ? this.jump.step : undefined;
  }

  /** Ends every other jump. One that begins `over` a step leads back to that, and not yet to the review. */
  begin(step: Step, over?: Step): void {
    const { entry, ...values } = this.draft;
    this.jump = { step, over, entry, before: { entry, ...structuredClone(values) } };
  }

  /** Keeps what the step has changed. Answers which step it lay over. */
  end(step: Step): Step | undefined {
    const over = this.step === step ? this.jump?.over : undefined;
    this.jump = undefined;
    return over;
  }

  /** Takes back what the step has changed. */
  cancel(): void {
    if (this.step) {
      Object.assign(this.draft, this.jump!.before);
    }
  }
}
