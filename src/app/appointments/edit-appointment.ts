import { inject, Injectable } from '@angular/core';
import { isOn } from '../core/api/records';
import { Common, share } from '../core/common/common';
import { Modals } from '../core/modals/modals';
import { Navigation } from '../core/navigation/navigation';
import type { ApptRecord } from './appointment';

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

  open({ manual_schedule_id, schedule_id }: ApptRecord): void {
    share(this.common, { manual_schedule_id, schedule_id, refresh_edit_appt_detail: true });
    if (manual_schedule_id) {
      void this.nav.go('edit-manual-schedule-review');
    } else if (this.inTekmetric) {
      void this.modals.open(() => import('./draft/modals/edit-tekmetric-appointment.modal'));
    } else {
      void this.nav.go('edit-tolvane-schedule-review');
    }
  }
}
