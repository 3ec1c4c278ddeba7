/*
 * Carries out what can be done with an appointment from its page: notes, reminders, removal and
 * messages. The service keeps no appointment of its own; each public method is given the page,
 * works on its record and calls back to reload the appointment or just its history. Removal and
 * reminders go through Actions with a question first, while messages lead to a page of their own.
 */
import { inject, Injectable } from '@angular/core';
import { listOf, type Reply } from '../../core/api/records';
import { Notes } from '../../core/modals/notes/notes';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import type { ApptRecord } from '../appointment';
import { actionEndpoint, actionIds, isUnfinished } from '../appt-action';

/** The page that has the appointment on screen. */
export interface ApptPage {
  appt: ApptRecord;
  /** The appointment has changed. */
  reload: () => void;
  /** Only its history has. */
  reloadHistory: () => void;
}

/**
 * The manual id wins where both are set; an empty one gives way, so "" and "57" give "57".
 */
const rowOf = ({ manual_schedule_id, schedule_id }: ApptRecord) => manual_schedule_id || schedule_id;

/** Everything that can be done with an appointment from its page. */
@Injectable({ providedIn: 'root' })
export class ApptDeeds {
  private readonly actions = inject(Actions);
  private readonly nav = inject(Navigation);
  private readonly notes = inject(Notes);
  private readonly overlays = inject(Overlays);

  async open_new_internal_note({ appt, reloadHistory }: ApptPage): Promise<void> {
    const { callme_request_id, appt_request_id, contact_request_id, vehicleowner_act_alert_id, review_id } = appt;
    const { customer_id, subscriber_id, schedule_id, manual_schedule_id } = appt;
    await this.notes.add('appointment', {
      callme_request_id,
      appt_request_id,
      contact_request_id,
      vehicleowner_act_alert_id,
      review_id,
      customer_id,
      subscriber_id,
      schedule_id,
      manual_schedule_id,
    });
    // Reached once notes.add() has settled. A note leaves the appointment itself alone, so only
    // the history is loaded again. If adding throws, nothing is reloaded.
    reloadHistory();
  }

  change_appt_reminder_status({ appt, reload }: ApptPage): void {
    // Only "1" counts as on. A missing status is taken as off, so the question offers to turn
    // reminders on and "1" is sent.
    const on = appt.appt_reminder_status === '1';
    const appt_reminder_status = on ? '0' : '1';
    void this.actions.do({
      ask: { message: `Are you sure you want to turn ${on ? 'off' : 'on'} reminders for this appointment record?` },
      endpoint: 'change_appt_reminder_status',
      row: rowOf(appt),
      data: {
        appt_reminder_status,
        schedule_id: appt.schedule_id,
        manual_schedule_id: appt.manual_schedule_id,
      },
      toast: false,
      // Uses the value that was sent, not a second look at the record, so both agree.
      saved: () => accept(appt, { appt_reminder_status }),
      done: reload,
    });
  }

  open_appt_delete_action_options(page: ApptPage): void {
    // Decides only the wording here. Drafts and appointments go through the same remove(), where
    // actionEndpoint() picks the endpoint from the record.
    const isDraft = isUnfinished(page.appt);
    void this.overlays.choose([
      {
        text: isDraft ? 'Discard Draft' : 'Remove Appointment',
        does: () => this.remove(page, isDraft ? 'draft' : 'scheduled appointment'),
      },
      {
        text: 'Remove Appointment and Send Message',
        when: !!page.appt.is_show_action,
        does: () => this.sendMessage(page.appt, 'appt_removed_with_msg', 'Remove Appointment'),
      },
    ]);
  }

  open_appt_action_options({ appt }: ApptPage): void {
    // The options come with the record, so a new kind of action needs no change here: its type and
    // page title are passed on to the message page.
    const options = listOf(appt.appt_action_options).map(({ text, type, page_title }) => ({
      text,
      does: () => this.sendMessage(appt, type, page_title),
    }));
    void this.overlays.choose(options);
  }

  private sendMessage({ appt_phone, appt_email, manual_schedule_id, schedule_id }: ApptRecord, type: string, title: string): void {
    // One of the two is enough. With both empty the user gets an error and stays on the page,
    // since the message would have nowhere to go.
    if (!appt_phone && !appt_email) {
      this.overlays.show_toast_success_error_msg({
        message: 'Sorry, an email or phone is not available preventing this action.',
        status: 'error',
      });
      return;
    }
    const hand = { appt_action_type: type, appt_action_page_title: title };
    void this.nav.go('appt-action-with-send-msg', { manual_schedule_id, schedule_id }, { hand });
  }

  private remove({ appt, reload }: ApptPage, what: string): void {
    // Shared by success and by one kind of refusal. A deleted draft has nothing left to reload, so
    // the page gives way to the last appointments; otherwise the appointment is loaded again and
    // stays on screen.
    const refresh = ({ is_draft_deleted }: Reply & { is_draft_deleted?: boolean }) => {
      if (is_draft_deleted) {
        this.nav.instead(() => this.nav.goToLastAppts());
      } else {
        reload();
      }
    };
    void this.actions.do({
      ask: { message: `Are you sure you want to delete this ${what}?` },
      endpoint: actionEndpoint(appt),
      row: rowOf(appt),
      data: {
        ...actionIds(appt),
        action_type: 'appt_removed',
        appt_contact_method: '',
        commu_email_type: appt.selected_communication_email_value,
        commu_phone_type: appt.selected_communication_phone_value,
      },
      done: refresh,
      // With "appt_invalid" the record on screen is out of step with the server, so the page is
      // refreshed as after a removal. Any other status gives false and refreshes nothing.
      refused: (reply) => reply.status === 'appt_invalid' && refresh(reply),
    });
  }
}
