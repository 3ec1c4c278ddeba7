import { Component, inject } from '@angular/core';
import { listOf, type Choice } from '../../core/api/records';
import { Messages } from '../../core/messages/messages';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { EditFrame } from '../../core/page/edit-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { AppsOn } from '../../core/person/apps-on';
import { ContactList } from '../../core/person/contact-list';
import { PreferredWay } from '../../core/person/preferred-way';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { ChoiceRow } from '../../core/ui/choice-row';
import { parts } from '../../core/ui/parts';
import type { ContactMethod, DraftEmail, DraftPhone } from '../../core/wizard/contact-draft';
import { emailChoices, phoneChoices } from '../../core/wizard/contact-rules';
import type { ApptRecord } from '../appointment';
import { actionEndpoint, actionIds, forgetAppt } from '../appt-action';

const remove = 'Are you sure you want to delete this scheduled appointment?';
const reAdd = 'Are you sure you want to re-add this appointment to the schedule?';

/** What is asked before the message is shown. */
const questions: Record<string, string | undefined> = {
  appt_removed: remove,
  appt_removed_with_msg: remove,
  appt_updated:
    'Are you sure you want to clear the appointment response status and send an updated appointment confirmation request?',
  undo_n_send: reAdd,
  undo_n_reset_status_n_send: reAdd,
};

/** After these there is nothing more to do on the appointment's page. */
const endings = ['appt_removed', 'undo_only', 'undo_n_reset_status'];

/** Does something with an appointment and writes to its customer about it: both, or neither. */
@Component({
  selector: 'app-appt-action-with-send-msg',
  imports: [parts, AppsOn, ChoiceRow, ContactList, EditFrame, PageCustSubsMenu, PreferredWay],
  styles: `choice-row { margin: 0 12px 16px; }`,
  template: `
    <edit-frame
      [title]="common.appt_action_page_title"
      back="Cancel"
      save="Send"
      icon="fas fa-paper-plane"
      [ready]="isReady"
      (left)="back()"
      (saved)="send_appt_action_with_send_msg()"
    >
      @if (common.is_appt_case_from_customer) {
        <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      }
      @if (appt; as appt) {
        <ion-item-divider><ion-label class="caption">APPOINTMENT COMMUNICATION SETTINGS</ion-label></ion-item-divider>
        <apps-on #apps class="hint" told [installed]="appt" />
        @if (apps.apps().length) {
          <p class="hint">Push alert will be sent if email or both reply type is chosen</p>
        }
        <contact-list [entries]="emails" [(chosen)]="email" />
        <contact-list [entries]="phones" [(chosen)]="phone" />

        <ion-item-divider><ion-label class="caption">CHOOSE REPLY TYPE*</ion-label></ion-item-divider>
        <choice-row label="Reply type" [choices]="methods" [value]="method" [save]="set_customer_response_method" />
        @if (appt.appt_contact_method) {
          <p class="hint"><preferred-way reply [method]="appt.appt_contact_method" /></p>
        }
      }
    </edit-frame>
  `,
})
export class ApptActionWithSendMsgPage extends SignedInPage {
  protected override readonly tab = 'schedule';
  private readonly actions = inject(Actions);
  private readonly messages = inject(Messages);
  private readonly overlays = inject(Overlays);

  protected readonly methods: Choice<ContactMethod>[] = [
    { name: 'Email', value: 'email' },
    { name: 'Text', value: 'text' },
    { name: 'Both', value: 'email_text' },
    { name: 'Call', value: 'phone' },
    { name: 'None', value: 'none' },
  ];

  protected appt: ApptRecord | null = null;
  protected method: ContactMethod = '';
  /** The customer's addresses and numbers, with those that were typed for this appointment. */
  protected emails: DraftEmail[] = [];
  protected phones: DraftPhone[] = [];
  /** Which of them are chosen. */
  protected email = '';
  protected phone = '';

  protected get isReady(): boolean {
    const { byEmail, byText } = this;
    return !!this.appt && (byEmail || byText) && (!byEmail || !!this.email) && (!byText || !!this.phone);
  }

  private get byEmail(): boolean {
    return this.method === 'email' || this.method === 'email_text';
  }

  private get byText(): boolean {
    return this.method === 'text' || this.method === 'email_text';
  }

  protected override load(): void {
    const { single_appt_data: appt, appt_action_type } = this.common;
    const { manual_schedule_id, schedule_id } = this.query;
    if (!appt_action_type || appt?.manual_schedule_id !== manual_schedule_id || appt.schedule_id !== schedule_id) {
      // The browser's own buttons led here; what was to be done is no longer known.
      void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { returns: true });
      return;
    }
    this.appt = appt;
    this.method = appt.appt_contact_method ?? '';
    this.emails = emailChoices({ email_list_array: listOf(appt.appt_email_list_array), b_email: appt.b_email ?? '' });
    this.phones = phoneChoices({ phone_list_array: listOf(appt.appt_phone_list_array), b_cell_phone: appt.b_cell_phone ?? '' });
    this.email = appt.selected_communication_email_value ?? '';
    this.phone = appt.selected_communication_phone_value ?? '';
  }

  protected readonly set_customer_response_method = async (method: ContactMethod): Promise<void> => {
    this.method = method;
    const missing =
      this.byEmail && !this.emails.length
        ? 'Enter an email before choosing this method.'
        : this.byText && !this.phones.length && 'Enter a valid cell before choosing this method.';
    if (missing) {
      this.method = '';
      this.overlays.show_toast_success_error_msg({ message: missing, status: 'error' });
    }
  };

  protected async send_appt_action_with_send_msg(): Promise<void> {
    const { appt, method, email, phone } = this;
    const { appt_action_type: action_type } = this.common;
    const question = questions[action_type];
    if (!appt || (question && !(await this.overlays.ask({ message: question })))) {
      return;
    }
    const about = {
      ...actionIds(appt),
      action_type,
      commu_email_type: email,
      commu_phone_type: phone,
    };
    const texts = await this.messages.preview({
      contact_method: method,
      to: {
        email: this.emails.find(({ email_value }) => email_value === email)?.email,
        phone: this.phones.find(({ phone_value }) => phone_value === phone)?.phone,
      },
      template: {
        endpoint: 'get_appt_template_data',
        data: { ...about, contact_method: method, drop_off_location_id: appt.drop_off_location_id ?? '', template_type: action_type },
      },
    });
    if (texts) {
      const leave = () => this.leave(appt, action_type);
      void this.actions.do({
        endpoint: actionEndpoint(appt),
        data: { ...about, appt_contact_method: method, ...texts },
        done: leave,
        refused: ({ status }) => status === 'appt_invalid' && leave(),
      });
    }
  }

  protected override back(): void {
    const { manual_schedule_id, schedule_id } = this.query;
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { returns: true });
  }

  private leave(appt: ApptRecord, action_type: string): void {
    forgetAppt(this.common, appt);
    if (endings.includes(action_type)) {
      void this.nav.goToLastAppts();
    } else {
      this.back();
    }
  }
}
