import { inject, Injectable } from '@angular/core';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { Navigation } from '../../core/navigation/navigation';
import { isStep } from '../../core/navigation/targets';
import { Saver, type SaveJob } from '../../core/wizard/saver';
import { forgetAppt } from '../appt-action';
import { ApptTrace, idOf, type SavedAppt } from './appt-trace';
import { apptFields, pick } from './draft-request';
import { addChoices, resettable, type ApptChoice, type SaveAction } from './save-choices';
import { Slots } from './slots';
import type { Step } from './steps';

type Job = SaveJob<Step, ApptDraft, SavedAppt, SaveAction>;

/** What one kind of review saves, and where. */
export interface ApptJob extends Pick<Job, 'flow' | 'endpoint' | 'data' | 'refused' | 'over'> {
  /** What the message tells beside the usual. */
  told?: () => object;
}

/** Saves a new one that is on file already, as its draft or as it was first. */
const finish = ({ manual_schedule_id, schedule_id }: SavedAppt, data: { action_type?: string }) => ({
  endpoint: manual_schedule_id ? 'edit_manual_schedule_details' : 'edit_tekmetric_appointment',
  data: { ...data, manual_schedule_id, schedule_id, action_type: data.action_type?.replace('add', 'update') },
});

/** Saves an appointment from its review, and leads to its page. */
@Injectable({ providedIn: 'root' })
export class ApptSaver {
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly nav = inject(Navigation);
  private readonly saver = inject(Saver);
  private readonly slots = inject(Slots);
  private readonly trace = inject(ApptTrace);
  private readonly draft = this.common.ApptScheduleData;

  /** Its time may have been taken meanwhile. */
  readonly askTimes = () => void this.slots.loadTimes();

  /** Adds a new appointment to the schedule. `more` is what its kind tells beside the usual. */
  add({ flow, endpoint = 'save_appointment', more }: Pick<Job, 'flow'> & { endpoint?: string; more?: () => object }): void {
    this.offer(addChoices, {
      flow,
      endpoint,
      data: () => ({ ...apptFields(this.draft), appt_request_id: this.draft.appt_request_id, ...more?.() }),
      refused: this.askTimes,
      over: finish,
    });
  }

  offer(choices: ApptChoice[], { told, ...job }: ApptJob): void {
    this.saver.offer<Step, ApptDraft, SavedAppt, SaveAction>(resettable(choices, this.draft), {
      name: 'This appointment',
      id: idOf(this.draft),
      template: (action) => ({
        endpoint: 'get_appt_template_data',
        data: {
          ...apptFields(this.draft),
          ...pick(this.draft, this.draft.is_edit_appt_case ? ['manual_schedule_id', 'schedule_id'] : ['appt_request_id']),
          ...told?.(),
          template_type: action === 'add_n_send' ? 'appt_added' : action,
        },
      }),
      saved: ({ manual_schedule_id = '', schedule_id = '' }) => forgetAppt(this.common, { manual_schedule_id, schedule_id }),
      done: ({ manual_schedule_id, schedule_id }) =>
        void this.nav.go('single-appt-details', manual_schedule_id ? { manual_schedule_id } : { schedule_id }, {
          returns: this.draft.is_edit_appt_case,
          // Whoever has made it over a page wants to go on there.
          backHere: !this.draft.is_edit_appt_case && !isStep(this.common.current_page_url),
        }),
      look: () => this.trace.look(this.draft, 'appt'),
      forget: () => this.events.publish('clear_schedule_data'),
      ...job,
    });
  }
}
