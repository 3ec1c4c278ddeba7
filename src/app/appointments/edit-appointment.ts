/*
 * Sends an appointment to one of three editors: a modal, or one of two review pages. If the draft
 * holds a different appointment, mayBegin has to agree first, and a refusal leaves things as they
 * are.
 */
import { inject, Injectable } from '@angular/core';
import { isOn } from '../core/api/records';
import { Common } from '../core/common/common';
import { Modals } from '../core/modals/modals';
import { Navigation } from '../core/navigation/navigation';
import type { ApptRecord } from './appointment';
import { mayBegin } from './appt-action';

/** Opens the editor that fits an appointment. */
@Injectable({ providedIn: 'root' })
export class EditAppointment {
  private readonly common = inject(Common);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);

  /** The shop's appointments are changed in Tekmetric. */
  get inTekmetric(): boolean {
    return isOn(this.common.user_data?.is_tekmetric_live_api);
  }

  /** Whether there is one: a live shop system doesn't take removed appointments back. */
  can({ appt_deleted }: ApptRecord): boolean {
    return !(this.inTekmetric && appt_deleted === '1');
  }

  async open({ manual_schedule_id, schedule_id }: ApptRecord): Promise<void> {
    const draft = this.common.ApptScheduleData;
    // Missing, null and empty ids count as the same. A draft with '' and '7' matches a record with
    // no manual_schedule_id and schedule_id '7', so its editor opens without asking.
    const isIt = (draft.manual_schedule_id || '') === (manual_schedule_id || '') && (draft.schedule_id || '') === (schedule_id || '');
    if (!isIt && !(await mayBegin(this.common, this.nav, this.modals))) {
      return;
    }
    // An appointment with a manual_schedule_id goes to its own page even when the live shop system
    // is on.
    if (!manual_schedule_id && this.inTekmetric) {
      void this.modals.open(() => import('./draft/modals/edit-tekmetric-appointment.modal'), { schedule_id });
    } else {
      const hand = { manual_schedule_id, schedule_id, refresh_edit_appt_detail: true };
      void this.nav.go(manual_schedule_id ? 'edit-manual-schedule-review' : 'edit-tolvane-schedule-review', {}, { hand });
    }
  }
}
