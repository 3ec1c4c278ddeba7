import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import type { Step } from './steps';

/** A step that was opened from the review, and the draft as it was before. Ends with the draft's reset by itself. */
@Injectable({ providedIn: 'root' })
export class ReviewJump {
  private readonly draft = inject(Common).ApptScheduleData;
  private jump?: { step: Step; entry: object; before: ApptDraft };

  /** The step that leads back to the review. */
  get step(): Step | undefined {
    return this.jump?.entry === this.draft.entry ? this.jump.step : undefined;
  }

  begin(step: Step): void {
    const { entry, ...values } = this.draft;
    this.jump = { step, entry, before: { entry, ...structuredClone(values) } };
  }

  /** Keeps what the step has changed. */
  end(): void {
    this.jump = undefined;
  }

  /** Takes back what the step has changed. The way to confirm goes with the customer only. */
  cancel(): void {
    if (this.step) {
      const { contact_method } = this.draft;
      Object.assign(this.draft, this.jump!.before, this.step === 'create_appt_commu_preference' && { contact_method });
    }
    this.end();
  }
}
