import type { ContactDraft } from './contact-draft';

interface Jump<Step> {
  step: Step;
  /** The one that it was opened over, and leads back to. */
  over?: Jump<Step>;
  entry: object;
  before: ContactDraft;
}

/** A step that was opened from the review, and the draft as it was before. Ends with the draft's reset by itself. */
export class ReviewJump<Step extends string> {
  private jump?: Jump<Step>;

  constructor(private readonly draft: ContactDraft) {}

  /** The step that leads back. */
  get step(): Step | undefined {
    return this.current?.step;
  }

  /** The step that it lies over. */
  get over(): Step | undefined {
    return this.current?.over?.step;
  }

  private get current(): Jump<Step> | undefined {
    return this.jump?.entry === this.draft.entry ? this.jump : undefined;
  }

  /** Ends every other jump, but that into the step which it lies `over`. */
  begin(step: Step, over?: Step): void {
    const { entry, ...values } = this.draft;
    this.jump = { step, over: over === this.step ? this.current : undefined, entry, before: { entry, ...structuredClone(values) } };
  }

  /** Keeps what the step has changed, as part of the changes of the one it lay over. Answers which that is. */
  end(step: Step): Step | undefined {
    this.jump = this.step === step ? this.jump?.over : undefined;
    return this.step;
  }

  /** Takes back what the step has changed. */
  cancel(): void {
    Object.assign(this.draft, this.current?.before);
  }
}
