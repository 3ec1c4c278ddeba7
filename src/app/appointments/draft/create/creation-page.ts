import { Directive, inject } from '@angular/core';
import { equals } from '../../../core/common/equals';
import { newApptDraft } from '../../../core/common/state/drafts.state';
import { StepPage } from '../../../core/wizard/step-page';
import type { ApptFlow } from '../appt-flow';
import { apptFields } from '../draft-request';
import type { Step } from '../steps';
import { CreationPages } from './creation-pages';

/** A step on the way to a new appointment. */
@Directive()
export abstract class CreationPage extends StepPage<Step> {
  protected override readonly tab = 'schedule';
  protected override readonly draftName = 'ApptScheduleData';
  protected readonly draft = this.common.ApptScheduleData;
  protected readonly flow: ApptFlow = inject(CreationPages);

  protected override enter(): Promise<void> {
    // The browser's own buttons lead here from one that is edited, too: it must not be made a second time.
    if (this.draft.is_edit_appt_case && this.flow instanceof CreationPages) {
      this.events.publish('clear_schedule_data');
    }
    return super.enter();
  }

  protected override get isBegun(): boolean {
    return !equals(apptFields(this.draft), apptFields(newApptDraft()));
  }
}
