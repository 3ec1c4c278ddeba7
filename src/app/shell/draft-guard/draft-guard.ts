import { inject, Injectable } from '@angular/core';
import { isOn, type Flag, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Events, type Channels } from '../../core/common/events';
import { newApptDraft, newInboxReply, newInvoiceDraft } from '../../core/common/state/drafts.state';
import { Device } from '../../core/device/device';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { equals } from '../../core/text/text';
import { check_create_appt_basic_detail_step_data } from './draft-checks';
import { draftQuestion, type SaveAction } from './draft-question';
import { draftRequest } from './draft-request';

interface Saved extends Reply {
  manual_schedule_id?: string;
  is_draft_appt?: Flag;
}

/** Stands between an unsaved appointment and every way out of it, and empties the drafts when asked to. */
@Injectable({ providedIn: 'root' })
export class DraftGuard {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly draft = this.common.ApptScheduleData;
  private readonly events = inject(Events);
  private readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  /** The question is on its way to the screen, which a second tap may still reach. */
  private asking = false;

  subscribe(): void {
    this.events.subscribe('check_any_draft_data', () => this.check());
    this.events.subscribe('reset_any_draft_data_with_action_urls', (what) => this.reset(what));
    this.events.subscribe('clear_schedule_data', () => {
      Object.assign(this.draft, newApptDraft());
      this.common.appt_time_data = [];
    });
    this.events.subscribe('clear_create_invoice_data', () => {
      Object.assign(this.common.CreateInvoiceData, newInvoiceDraft());
    });
    this.events.subscribe('clear_message_inbox_reply_data', () => {
      Object.assign(this.common.message_inbox_reply_data, newInboxReply());
    });
  }

  /** Lets the way go on at once, or holds it and asks. Whoever published reads the answer right after. */
  private check(): void {
    this.scope.is_done_check_draft_data =
      this.draft.appt_api_case === 'tekmetric' ||
      check_create_appt_basic_detail_step_data(this.draft) ||
      equals(this.draft, this.scope.before_edited_appt_data);
    if (!this.scope.is_done_check_draft_data) {
      this.ask();
    }
  }

  private ask(): void {
    if (this.asking) {
      return;
    }
    this.preferTypedContact();
    const { header, answers } = draftQuestion(this.draft, this.scope.is_draft_action_external_url);
    this.asking = true;
    void this.overlays
      .choose(
        header,
        [
          ...answers.map(({ text, action }) => ({ text, does: () => this.save_draft_appt_data(action) })),
          { text: 'No', does: () => this.go_to_next_page_after_confirm_draft_data_action({ saved: false }) },
          { text: 'Cancel', role: 'cancel' as const },
        ],
        undefined,
      )
      .finally(() => (this.asking = false));
  }

  private save_draft_appt_data(action_type: SaveAction): void {
    const page = this.common.current_page_params;
    const stillHere = () => page === this.common.current_page_params;
    const request = () => draftRequest(this.draft, action_type, this.common.user_data?.location_id);
    const sent = request();
    void this.actions
      .do<Saved>({
        endpoint: this.draft.schedule_id ? 'save_tolvane_draft_appointment' : 'save_manual_draft_appointment',
        data: sent,
        wanted: stillHere,
        done: (reply) => this.saved(reply),
      })
      .then((isSaved) => {
        // A push message or a link led elsewhere meanwhile. Kept, the draft would be saved a second time.
        if (isSaved && !stillHere() && equals(request(), sent)) {
          this.events.publish('clear_schedule_data');
        }
      });
  }

  private saved({ manual_schedule_id = '', is_draft_appt }: Saved): void {
    if (this.scope.is_draft_action_external_url) {
      this.common.manual_schedule_id = manual_schedule_id;
      if (!isOn(is_draft_appt)) {
        void this.nav.go('single-appt-details', { manual_schedule_id });
      }
    }
    this.go_to_next_page_after_confirm_draft_data_action({ saved: true });
  }

  /** Finishes the way that was held. Within the app that ends the draft, saved or not. */
  private go_to_next_page_after_confirm_draft_data_action({ saved }: { saved: boolean }): void {
    const outside = this.scope.is_draft_action_external_url;
    if (outside) {
      this.device.openLink(this.scope.draft_action_next_page_external_url);
    } else {
      void this.nav.open(this.scope.draft_action_next_page_url, this.scope.draft_action_next_page_params);
    }
    this.reset({
      need_to_clear_data: saved || !outside,
      need_to_clear_top_back_action_data: this.scope.is_show_action_back,
    });
  }

  private reset(what: Channels['reset_any_draft_data_with_action_urls']): void {
    Object.assign(this.scope, {
      draft_action_next_page_params: {},
      draft_action_next_page_state_name: '',
      is_draft_action_external_url: false,
      draft_action_next_page_external_url: '',
      is_done_check_draft_data: true,
    });
    if (what.need_to_clear_data) {
      this.events.publish('clear_schedule_data');
    }
    if (what.need_to_clear_top_back_action_data) {
      Object.assign(this.scope, { is_show_action_back: false, go_back_params: {}, go_back_state_name: '' });
    }
  }

  /** What was typed is meant, unless an entry of the person's list was chosen. */
  private preferTypedContact(): void {
    if (this.draft.b_email) {
      this.draft.selected_communication_email_value ||= 'custom';
    }
    if (this.draft.b_cell_phone) {
      this.draft.selected_communication_phone_value ||= 'custom';
    }
  }
}
