import { Directive, inject } from '@angular/core';
import type { ApptRecord } from '../../appointment';
import { apptSource, isUnfinished } from '../../appt-action';
import { ApptDrafts } from '../appt-drafts';
import { ApptSaver, type ApptJob } from '../appt-saver';
import { editChoices } from '../save-choices';
import { EditPage } from './edit-page';

/** An appointment with its changes, before they are saved. */
@Directive()
export abstract class EditReviewPage extends EditPage {
  protected override readonly step = 'create_appt_last_review';
  protected readonly drafts = inject(ApptDrafts);
  protected readonly saver = inject(ApptSaver);

  protected readonly appointment = this.record<ApptRecord>({
    ...apptSource(() => this.common),
    taken: (record) => {
      this.common.refresh_edit_appt_detail = false;
      this.drafts.edit(record);
    },
    refused: () => void this.nav.goToLastAppts(),
  });

  /** Names the button that saves, as soon as there is something to save. */
  protected get saveText(): string {
    const { appointment } = this.flow;
    if (!this.draft.is_edit_appt_case || !appointment?.appt_deleted) {
      return '';
    }
    return appointment.appt_deleted === '1' ? 'Re-Add' : isUnfinished(appointment) ? 'Add' : 'Update';
  }

  protected override load(): void {
    if (!this.flow.isOpen) {
      return;
    }
    const { common, draft } = this;
    const isSame = (['manual_schedule_id', 'schedule_id'] as const).every((id) => (common[id] || '') === draft[id]);
    // What was on its way when its pages were left, and was refused, is still to be saved.
    const isBack = isSame && draft.appt_api_case === 'normal' && this.isBegun;
    if (isBack || (draft.is_edit_appt_case && !common.refresh_edit_appt_detail)) {
      common.refresh_edit_appt_detail = false;
      this.flow.arrive();
    } else {
      this.events.publish('clear_schedule_data');
      void this.appointment.enter();
    }
  }

  protected offer(job: Omit<ApptJob, 'flow'>): void {
    this.saver.offer(editChoices(this.flow.appointment!), { flow: this.flow, ...job });
  }
}
