/*
 * Turns the shared draft in Common into a question, sends the chosen save to the server, and
 * afterwards either lets the held navigation go on or opens an outside link. The question is
 * worked out anew at each reading, so an answer can be checked again after the record on file was
 * refreshed. A chosen answer runs through save and save_draft_appt_data to saved, while 'No' skips
 * these and goes straight to the finishing step. Flags in main_scope_data decide how that step
 * ends, and it announces the clearing through Events.
 */
import { inject, Injectable } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { Device } from '../../core/device/device';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { DraftSender } from '../../core/wizard/draft-sender';
import { sendsMessage } from '../../core/wizard/saver';
import { ApptDrafts } from './appt-drafts';
import { ApptTrace, idOf, type SavedAppt } from './appt-trace';
import { CreationPages } from './create/creation-pages';
import { draftQuestion } from './draft-question';
import { apptFields, pick } from './draft-request';
import { ImportedEdit, ManualEdit } from './edit/edit-flow';
import type { SaveAction } from './save-choices';
import { settleDraft } from './settle-draft';

/** Asks what becomes of an unsaved appointment, does it, and finishes the way that the guard holds. */
@Injectable({ providedIn: 'root' })
export class LeaveDraft {
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly draft = this.common.ApptScheduleData;
  private readonly events = inject(Events);
  private readonly device = inject(Device);
  private readonly drafts = inject(ApptDrafts);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly sender = inject(DraftSender);
  /**
   * Asked only for isShown, to tell whether one of the appointment's own flows is on screen while
   * a save is under way.
   */
  private readonly flows = [inject(CreationPages), inject(ManualEdit), inject(ImportedEdit)];
  private readonly trace = inject(ApptTrace);

  ask(): Promise<void> {
    // Comes first, as both the question and the kept time are read from the draft.
    settleDraft(this.draft);
    const { header, answers } = this.question;
    // Undefined when no old time has to be kept, and then the question carries no extra message.
    const kept = this.keptTime;
    return this.overlays.choose(
      [
        ...answers.map(({ text, action }) => ({ text, does: () => this.save(action) })),
        { text: 'No', does: () => void this.go_to_next_page_after_confirm_draft_data_action({ saved: false }) },
      ],
      header,
      kept && `No other time is chosen, so it stays at ${kept.appt_time} on ${this.drafts.onFile.value?.appt_date_display}.`,
    );
  }

  private async save(action: SaveAction): Promise<void> {
    // An edit needs the record on file refreshed first. Without it nothing is sent and the draft
    // stays as it is.
    if (this.draft.is_edit_appt_case && !(await this.drafts.onFile.latest())) {
      return;
    }
    // Somebody may have removed it meanwhile, or put it on the schedule: then it is another question.
    const isOffered = this.question.answers.some((answer) => answer.action === action);
    // The question is rebuilt here from the current state. An action that is no longer among its
    // answers isn't carried out, and the user is asked again.
    await (isOffered ? this.save_draft_appt_data(action) : this.ask());
  }

  private get question() {
    return draftQuestion(this.draft, this.scope.is_draft_action_external_url);
  }

  /** Only a draft may do without a time. What had one stays when and where it was, until there is one on its new day. */
  private get keptTime() {
    const { is_edit_appt_case, is_draft_appt, appt_time } = this.draft;
    const before = this.scope.before_edited_appt_data as ApptDraft;
    // An edited appointment that was at 9:00 and now has no time gets its former date, time and
    // location back. A new appointment, a draft, or one with a time chosen gets undefined.
    const isLost = is_edit_appt_case && !is_draft_appt && !appt_time && before.appt_time;
    return isLost ? pick(before, ['appt_date', 'appt_time', 'drop_off_location_id']) : undefined;
  }

  private async save_draft_appt_data(action_type: SaveAction): Promise<void> {
    const { draft } = this;
    if (!this.sender.maySend(draft)) {
      return;
    }
    // A schedule_id in the draft selects the endpoint; a draft without one goes to the manual one.
    const endpoint = draft.schedule_id ? 'save_tolvane_draft_appointment' : 'save_manual_draft_appointment';
    // The kept time is spread after the draft's fields, so the former date, time and location win
    // over the draft's. Spreading undefined adds nothing.
    const data = {
      action_type,
      ...apptFields(draft),
      ...this.keptTime,
      ...pick(draft, [
        'appt_request_id',
        'manual_schedule_id',
        'schedule_id',
        'is_appt_form_case',
        'is_create_appt_vehicle_options_passed',
        'is_create_appt_symptoms_passed',
        'is_create_appt_services_passed',
        'is_create_appt_datetime_passed',
      ]),
    };
    // An action that starts with 'add' is looked for as 'appt', every other one as 'draft'.
    await this.sender.send<SavedAppt>(draft, {
      name: 'This appointment',
      id: idOf(draft),
      endpoint,
      data,
      tells: sendsMessage(action_type),
      // Repeats the same request, but the id that is handed in replaces the draft's own, as the
      // later key wins.
      over: ({ manual_schedule_id }) => ({ endpoint, data: { ...data, manual_schedule_id } }),
      look: this.trace.look(draft, action_type.startsWith('add') ? 'appt' : 'draft'),
      isShown: () => this.flows.some(({ isShown }) => isShown),
      done: (reply) => this.saved(reply),
      // A push message or a link led elsewhere meanwhile.
      forget: () => this.events.publish('clear_schedule_data'),
    });
  }

  /**
   * A request from outside that ended in a real appointment also opens its details. The finishing
   * step follows in both cases.
   */
  private saved({ manual_schedule_id = '', is_draft_appt }: SavedAppt): void {
    if (this.scope.is_draft_action_external_url && !isOn(is_draft_appt)) {
      void this.nav.go('single-appt-details', { manual_schedule_id });
    }
    void this.go_to_next_page_after_confirm_draft_data_action({ saved: true });
  }

  /** Within the app that ends the draft, saved or not. */
  private async go_to_next_page_after_confirm_draft_data_action({ saved }: { saved: boolean }): Promise<void> {
    const outside = this.scope.is_draft_action_external_url;
    // Data is kept in one case only: nothing was saved and the request came from outside.
    const end = () =>
      this.events.publish('reset_any_draft_data_with_action_urls', {
        need_to_clear_data: saved || !outside,
        need_to_clear_top_back_action_data: this.scope.is_show_action_back,
      });
    if (outside) {
      // The address is read from the scope before end() announces the reset.
      this.device.openLink(this.scope.draft_action_next_page_external_url);
      end();
    } else if (!(await this.nav.goOn(end)) && saved && !this.common.leaving) {
      // The next page can't come, and the next appointment is another one.
      end();
      // Reached only after a save whose navigation did not go on while the app isn't being left.
      // After a 'No' that gets no further, the draft isn't ended here.
      void this.nav.open(this.common.current_page_url, this.common.current_page_params);
    }
  }
}
