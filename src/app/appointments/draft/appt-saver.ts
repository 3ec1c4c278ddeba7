import { inject, Injectable } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { equals } from '../../core/common/equals';
import { Events } from '../../core/common/events';
import { samePage } from '../../core/common/same-page';
import { apptFields } from './draft-request';
import { possible, sendsMessage, type SaveAction, type SaveChoice } from './save-actions';
import { settleDraft } from '../../core/wizard/settle-draft';
import type { MessageTexts } from '../../core/messages/customer-message';
import { Messages } from '../../core/messages/messages';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import type { ApptRecord } from '../appointment';
import { forgetAppt } from '../appt-action';
import { chosenContact } from '../../core/wizard/contact-choices';
import type { ApptFlow } from './appt-flow';
import { saveTests, type Test } from './review-tests';

interface SavedAppt extends Reply {
  manual_schedule_id?: string;
  schedule_id?: string;
}

/** What one kind of review saves, and where. */
export interface SaveJob {
  flow: ApptFlow;
  endpoint: string;
  /** Made before anything is sent. */
  tests: Test[];
  data: () => object;
  /** What the message tells beside the usual. */
  template?: () => object;
  saved: (reply: SavedAppt) => void;
}

const noMessage: MessageTexts = { email_message_subject: '', email_message_content: '', sms_content: '' };

const addChoices: SaveChoice[] = [
  { text: 'Add Appointment', action: 'add_only' },
  { text: 'Add Appointment and Send Message', action: 'add_n_send' },
];

const finishChoices: SaveChoice[] = [
  { text: 'Add Appointment', action: 'update_only' },
  { text: 'Add Appointment and Send Message', action: 'update_n_send' },
];

const updateChoices: SaveChoice[] = [
  { text: 'Update Only', action: 'update_only' },
  { text: 'Update & Send Message', action: 'update_n_send' },
  { text: 'Update & Reset Status', action: 'update_n_reset_status' },
  { text: 'Update, Reset Status & Send Message', action: 'update_n_reset_status_n_send' },
];

const reAddChoices: SaveChoice[] = [
  { text: 'Re-Add Only', action: 'undo_only' },
  { text: 'Re-Add & Send Message', action: 'undo_n_send' },
  { text: 'Re-Add & Reset Status', action: 'undo_n_reset_status' },
  { text: 'Re-Add, Reset Status & Send Message', action: 'undo_n_reset_status_n_send' },
];

/** How an appointment that was opened for editing can be saved. */
export function editChoices({ manual_schedule_step_tracking, appt_deleted }: ApptRecord): SaveChoice[] {
  if (['step1', 'step2'].includes(manual_schedule_step_tracking ?? '')) {
    return finishChoices;
  }
  return appt_deleted === '0' ? updateChoices : appt_deleted === '1' ? reAddChoices : [];
}

/** Asks how an appointment is to be saved, and saves it, with the message that goes out with it. */
@Injectable({ providedIn: 'root' })
export class ApptSaver {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly events = inject(Events);
  private readonly messages = inject(Messages);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly draft = this.common.ApptScheduleData;

  /** Adds a new appointment to the schedule. `more` is what its kind tells beside the usual. */
  add({ flow, endpoint = 'save_appointment', more }: Pick<SaveJob, 'flow'> & { endpoint?: string; more?: () => object }): void {
    this.offer(addChoices, {
      flow,
      endpoint,
      tests: saveTests,
      data: () => ({ ...apptFields(this.draft), appt_request_id: this.draft.appt_request_id, ...more?.() }),
      saved: ({ manual_schedule_id, schedule_id }) =>
        void this.nav.go('single-appt-details', manual_schedule_id ? { manual_schedule_id } : { schedule_id }),
    });
  }

  offer(choices: SaveChoice[], job: SaveJob): void {
    void this.overlays.choose(
      possible(choices, this.draft).map(({ text, action }) => ({ text, does: () => void this.save(job, action) })),
    );
  }

  private async save({ flow, endpoint, tests, data, template, saved }: SaveJob, action_type: SaveAction): Promise<void> {
    settleDraft(this.draft);
    const gap = flow.firstGap(tests);
    if (gap) {
      if (gap.step) {
        flow.edit(gap.step);
      }
      return;
    }
    const texts = sendsMessage(action_type) ? await this.write(action_type, template?.()) : noMessage;
    if (!texts) {
      return;
    }
    const refused = (mend: () => void) => (reply: SavedAppt) => {
      flow.say(reply.message);
      mend();
    };
    const mendContact = refused(() => flow.mendContact());
    const stillHere = samePage(this.common);
    const sent = data();
    const isSaved = await this.actions.do<SavedAppt>({
      endpoint,
      data: { ...sent, action_type, ...texts },
      toast: false,
      done: (reply) => {
        // Without an id nothing was saved.
        const { manual_schedule_id = '', schedule_id = '' } = reply;
        if (manual_schedule_id || schedule_id) {
          forgetAppt(this.common, { manual_schedule_id, schedule_id });
          this.overlays.show_toast_success_error_msg({ message: reply.message, status: 'success' });
          saved(reply);
        }
      },
      on: {
        email_unsubscribed: mendContact,
        option_b_already_verified: mendContact,
        cellphone_stopped: mendContact,
        cellphone_invalid: refused(() => {
          this.draft.selected_communication_phone_value = '';
          flow.edit(this.draft.phone_list_array.length ? 'create_appt_commu_preference' : 'create_appt_basic_detail');
        }),
      },
    });
    // Who has gone elsewhere meanwhile would save it a second time.
    if (isSaved && !stillHere() && equals(data(), sent)) {
      this.events.publish('clear_schedule_data');
    }
  }

  /** Lets the user see and change the message; nothing is saved when he leaves it. */
  private write(action_type: SaveAction, more?: object): Promise<MessageTexts | undefined> {
    const { contact_method, manual_schedule_id, schedule_id } = this.draft;
    return this.messages.preview({
      contact_method,
      to: chosenContact(this.draft),
      template: {
        endpoint: 'get_appt_template_data',
        data: {
          ...apptFields(this.draft),
          manual_schedule_id,
          schedule_id,
          ...more,
          template_type: action_type === 'add_n_send' ? 'appt_added' : action_type,
        },
      },
    });
  }
}
