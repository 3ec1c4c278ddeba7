import { inject, Injectable } from '@angular/core';
import { listOf, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { Notes } from '../../core/modals/notes/notes';
import { Navigation } from '../../core/navigation/navigation';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import type { Contact, Detail } from '../../core/person/contact';
import { ContactActions } from '../../core/person/contact-actions';
import { RelatedSearch } from '../../core/person/related-search';
import type { ApptRecord } from '../../core/records/appointment';

/** The page that has the appointment on screen. */
export interface ApptPage {
  appt: ApptRecord;
  /** The appointment has changed. */
  reload: () => void;
  /** Only its history has. */
  reloadHistory: () => void;
}

const rowOf = ({ manual_schedule_id, schedule_id }: ApptRecord) => manual_schedule_id || schedule_id;

/** Everything that can be done with an appointment and its customer from the appointment's page. */
@Injectable({ providedIn: 'root' })
export class ApptDeeds {
  private readonly actions = inject(Actions);
  private readonly common = inject(Common);
  private readonly contacts = inject(ContactActions);
  private readonly device = inject(Device);
  private readonly nav = inject(Navigation);
  private readonly notes = inject(Notes);
  private readonly overlays = inject(Overlays);
  private readonly related = inject(RelatedSearch);

  open_appt_name_options({ appt: { appt_name = '', customer_id, subscriber_id } }: ApptPage): void {
    const openProfile = () => this.nav.go('cust-subs-profile', { customer_id, subscriber_id }, { backHere: true });
    void this.overlays.choose(
      [
        { text: `View ${appt_name}'s Profile`, when: !!(customer_id || subscriber_id), does: () => void openProfile() },
        { text: 'Search Related Items', does: () => this.related.open_search_related_items(appt_name, 'email_name') },
        { text: 'Copy', does: () => void this.device.copy_content(appt_name) },
      ],
      `Choose action for ${appt_name}`,
    );
  }

  open_call_options(page: ApptPage): void {
    const contact = this.contactOf(page);
    if (contact.phones.length) {
      this.contacts.pickPhone(contact, (detail) => this.confirm_call_action(page, detail));
    } else {
      this.confirm_call_action(page);
    }
  }

  confirm_call_action(page: ApptPage, detail = this.phoneOf(page)): void {
    const { call, history, text, callAndLog, logCall, search, copy } = this.contacts;
    this.contacts.offer(detail, [call, history, text, callAndLog, logCall, search, copy]);
  }

  open_email_options(page: ApptPage): void {
    const contact = this.contactOf(page);
    if (Object.keys(contact.emails).length) {
      this.contacts.pickEmail(contact, (detail) => this.confirm_email_action(page, detail));
    } else {
      this.confirm_email_action(page);
    }
  }

  confirm_email_action(page: ApptPage, detail = this.emailOf(page)): void {
    const { email, draft, draftAndLog, logEmail, search, copy } = this.contacts;
    this.contacts.offer(detail, [email, draft, draftAndLog, logEmail, search, copy]);
  }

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
    reloadHistory();
  }

  change_appt_reminder_status({ appt, reload }: ApptPage): void {
    const on = appt.appt_reminder_status === '1';
    void this.actions.do({
      ask: { message: `Are you sure you want to turn ${on ? 'off' : 'on'} reminders for this appointment record?` },
      endpoint: 'change_appt_reminder_status',
      row: rowOf(appt),
      data: {
        location_id: this.common.user_data?.location_id,
        appt_reminder_status: on ? '0' : '1',
        schedule_id: appt.schedule_id,
        manual_schedule_id: appt.manual_schedule_id,
      },
      toast: false,
      done: reload,
    });
  }

  open_appt_delete_action_options(page: ApptPage): void {
    const isDraft = ['step1', 'step2'].includes(page.appt.manual_schedule_step_tracking ?? '');
    void this.overlays.choose([
      {
        text: isDraft ? 'Discard Draft' : 'Remove Appointment',
        does: () => this.remove(page, isDraft ? 'draft' : 'scheduled appointment'),
      },
      {
        text: 'Remove Appointment and Send Message',
        when: !!page.appt.is_show_action && this.canSendMessage,
        does: () => this.sendMessage(page.appt, 'appt_removed_with_msg', 'Remove Appointment'),
      },
    ]);
  }

  open_appt_action_options({ appt }: ApptPage): void {
    const options = listOf(appt.appt_action_options).map(({ text, type, page_title }) => ({
      text,
      does: () => this.sendMessage(appt, type, page_title),
    }));
    void this.overlays.choose(options);
  }

  /** The page that writes the message exists. */
  get canSendMessage(): boolean {
    return this.nav.exists('appt-action-with-send-msg');
  }

  private sendMessage({ appt_phone, appt_email, manual_schedule_id, schedule_id }: ApptRecord, type: string, title: string): void {
    if (!appt_phone && !appt_email) {
      this.overlays.show_toast_success_error_msg({
        message: 'Sorry, an email or phone is not available preventing this action.',
        status: 'error',
      });
      return;
    }
    Object.assign(this.common, { appt_action_type: type, appt_action_page_title: title });
    void this.nav.go('appt-action-with-send-msg', { manual_schedule_id, schedule_id });
  }

  private remove({ appt, reload }: ApptPage, what: string): void {
    const { manual_schedule_id, schedule_id, subscriber_id = '', customer_id = '' } = appt;
    const refresh = ({ is_draft_deleted }: Reply & { is_draft_deleted?: boolean }) => {
      if (is_draft_deleted) {
        void this.nav.goToLastAppts();
      } else {
        reload();
      }
    };
    void this.actions.do({
      ask: { message: `Are you sure you want to delete this ${what}?` },
      endpoint: manual_schedule_id ? 'send_manual_appt_action' : 'send_tolvane_appt_action',
      row: rowOf(appt),
      data: {
        location_id: this.common.user_data?.location_id,
        manual_schedule_id,
        schedule_id,
        subscriber_id,
        // A manual appointment belongs to the subscriber's account where there is one.
        customer_id: manual_schedule_id && subscriber_id ? '' : customer_id,
        action_type: 'appt_removed',
        appt_contact_method: '',
        commu_email_type: appt.selected_communication_email_value,
        commu_phone_type: appt.selected_communication_phone_value,
      },
      done: refresh,
      refused: (reply) => reply.status === 'appt_invalid' && refresh(reply),
    });
  }

  private emailOf(page: ApptPage): Detail {
    return { value: page.appt.appt_email || page.appt.email || '', contact: this.contactOf(page) };
  }

  private phoneOf(page: ApptPage): Detail {
    const phone = page.appt.appt_phone ?? '';
    return { value: phone, phone: { phone }, contact: this.contactOf(page) };
  }

  private contactOf({ appt, reload, reloadHistory }: ApptPage): Contact {
    const { customer_id = '', subscriber_id = '', appt_name = '', manual_schedule_id, schedule_id } = appt;
    return {
      customer_id,
      subscriber_id,
      name: appt_name,
      phones: listOf(appt.user_phone_array_new),
      emails: appt.user_email_array ?? {},
      mail: {
        message_type: 'appt_notes',
        manual_schedule_id,
        schedule_id,
        customer_id,
        subscriber_id,
        member_first_name: appt_name,
      },
      log: { about: { message_type: 'appt_notes', manual_schedule_id, schedule_id }, done: reloadHistory },
      changed: reload,
    };
  }
}
