import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { isOn, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Events, type Channels } from '../../core/common/events';
import { newApptDraft, newInboxReply, newInvoiceDraft, type ApptDraft } from '../../core/common/state/drafts.state';
import { Device } from '../../core/device/device';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { equals } from '../../core/text/text';
import { check_create_appt_basic_detail_step_data } from './draft-checks';
import { draftQuestion, type SaveAction } from './draft-question';

interface Saved extends Reply {
  manual_schedule_id?: string;
  is_draft_appt?: boolean;
}

/** Stands between an unsaved appointment and every way out of it, and empties the drafts when asked to. */
@Injectable({ providedIn: 'root' })
export class DraftGuard {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly draft = this.common.ApptScheduleData;
  private readonly events = inject(Events);
  private readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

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
    this.preferTypedContact();
    const { header, answers } = draftQuestion(this.draft, this.scope.is_draft_action_external_url);
    void this.overlays.choose(
      header,
      [
        ...answers.map(({ text, action }) => ({ text, does: () => this.save_draft_appt_data(action) })),
        { text: 'No', does: () => this.goOn({ saved: false }) },
        { text: 'Cancel', role: 'cancel' as const },
      ],
      undefined,
    );
  }

  private async save_draft_appt_data(action_type: SaveAction): Promise<void> {
    const reply = await this.api.request<Saved>(
      this.draft.schedule_id ? 'save_tolvane_draft_appointment' : 'save_manual_draft_appointment',
      draftRequest(this.draft, action_type, this.common.user_data?.location_id),
    );
    if (!reply) {
      return;
    }
    this.overlays.show_toast_success_error_msg({ message: reply.message, status: 'success' });
    if (this.scope.is_draft_action_external_url) {
      this.common.manual_schedule_id = reply.manual_schedule_id ?? '';
      if (!reply.is_draft_appt) {
        await this.nav.go('single-appt-details', { manual_schedule_id: reply.manual_schedule_id });
      }
    }
    this.goOn({ saved: true });
  }

  /** Finishes the way that was held. Within the app that ends the draft, saved or not. */
  private goOn({ saved }: { saved: boolean }): void {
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

function draftRequest(draft: ApptDraft, action_type: SaveAction, location_id: string | undefined) {
  const { subscriber_id, customer_id, appt_request_id, b_name, b_email, b_cell_phone } = draft;
  const { search_vehicle, vehicle_option, vehicle_year, vehicle_make, vehicle_model } = draft;
  const { optional_symptom_notes, optional_service_notes, appt_date, appt_time, my_location, contact_method } = draft;
  const { manual_schedule_id, schedule_id, drop_off_location_id, is_appt_form_case } = draft;
  return {
    action_type,
    location_id,
    subscriber_id,
    customer_id,
    appt_request_id,
    b_name,
    b_email,
    b_cell_phone,
    email_spam_ignore: isOn(draft.email_spam_ignore) ? '1' : '0',
    cell_spam_ignore: isOn(draft.cell_spam_ignore) ? '1' : '0',
    search_vehicle,
    vehicle_option,
    vehicle_year,
    vehicle_make,
    vehicle_model,
    symptom_item_name: draft.final_selected_symptom_tag.map((tag) => tag.name),
    optional_symptom_notes,
    service_item_name: draft.final_selected_service_tag.map((tag) => tag.tag_name),
    optional_service_notes,
    appt_date,
    appt_time,
    my_location,
    contact_method,
    commu_email_type: draft.selected_communication_email_value,
    commu_phone_type: draft.selected_communication_phone_value,
    manual_schedule_id,
    is_appt_form_case,
    is_create_appt_datetime_passed: draft.is_create_appt_datetime_passed,
    is_create_appt_services_passed: draft.is_create_appt_services_passed,
    is_create_appt_symptoms_passed: draft.is_create_appt_symptoms_passed,
    is_create_appt_vehicle_options_passed: draft.is_create_appt_vehicle_options_passed,
    schedule_id,
    drop_off_location_id,
  };
}
