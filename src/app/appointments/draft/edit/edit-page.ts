import { Directive, inject } from '@angular/core';
import { isChanged } from '../../../core/common/state/drafts.state';
import { SignedInPage } from '../../../core/page/signed-in-page';
import type { Step } from '../steps';
import { ManualEdit, type EditFlow } from './edit-flow';

/** A step of changing an appointment. */
@Directive()
export abstract class EditPage extends SignedInPage {
  protected override readonly tab = 'schedule';
  protected readonly draft = this.common.ApptScheduleData;
  protected abstract readonly step: Step;
  protected readonly flow: EditFlow = inject(ManualEdit);

  protected override holdsWork(): boolean {
    return isChanged(this.common);
  }

  protected override load(): void {
    if (!this.flow.isOpen) {
      return;
    }
    if (this.draft.is_edit_appt_case) {
      this.begin();
    } else {
      // By a link, or after a reload: what is to be changed has yet to be loaded.
      this.common.refresh_edit_appt_detail = true;
      this.flow.show('create_appt_last_review');
    }
  }

  /** The appointment is there. */
  protected begin(): void {}

  protected override back(): void {
    this.flow.back(this.step);
  }
}
