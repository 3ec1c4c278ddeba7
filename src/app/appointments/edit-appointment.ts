import { inject, Injectable } from '@angular/core';
import { isOn } from '../core/api/records';
import { Common } from '../core/common/common';
import { Navigation } from '../core/navigation/navigation';
import type { ApptRecord } from '../core/records/appointment';

/** Opens the editor that fits an appointment. */
@Injectable({ providedIn: 'root' })
export class EditAppointment {
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);

  /** Whether there is one: a live shop system doesn't take removed appointments back. */
  can({ appt_deleted, manual_schedule_id }: ApptRecord): boolean {
    const isLive = isOn(this.common.user_data?.is_tekmetric_live_api);
    return !(isLive && (appt_deleted === '1' || !manual_schedule_id));
  }

  open({ manual_schedule_id, schedule_id }: ApptRecord): void {
    Object.assign(this.common, { manual_schedule_id, schedule_id, refresh_edit_appt_detail: true });
    void this.nav.go(this.editor(manual_schedule_id));
  }

  private editor(manual_schedule_id: string) {
    return manual_schedule_id ? 'edit-manual-schedule-review' : 'edit-tolvane-schedule-review';
  }
}
