import { Directive, inject } from '@angular/core';
import { isChanged } from '../../../core/common/state/drafts.state';
import { StepPage } from '../../../core/wizard/step-page';
import type { Step } from '../steps';
import { ManualEdit, type EditFlow } from './edit-flow';

/** A step of changing an appointment. */
@Directive()
export abstract class EditPage extends StepPage<Step> {
  protected override readonly tab = 'schedule';
  protected override readonly draftName = 'ApptScheduleData';
  protected readonly draft = this.common.ApptScheduleData;
  protected readonly flow: EditFlow = inject(ManualEdit);

  /** While the appointment is on its way nothing can have been changed. */
  protected override get isBegun(): boolean {
    return this.draft.is_edit_appt_case && isChanged(this.common);
  }

  protected override load(): void {
    if (!this.flow.isOpen) {
      return;
    }
    if (this.draft.is_edit_appt_case) {
      this.flow.enter(this.step);
      this.begin();
    } else {
      // By a link, or after a reload: what is to be changed has yet to be loaded.
      this.flow.show('create_appt_last_review');
    }
  }

  /** The appointment is there. */
  protected begin(): void {}
}
