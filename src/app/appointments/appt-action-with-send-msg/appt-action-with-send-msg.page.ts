/*
 * Sends a message to an appointment's customer along with the action that it tells of. load()
 * takes the appointment and the action from Common and copies the contact data into a draft, which
 * the form then edits. Sending tests the draft, asks first where the action calls for it, has the
 * texts previewed, and hands them to DraftSender, whose callbacks drop the cached record and leave
 * the page. The action is cleared from Common as soon as the preview gives texts, so a later
 * arrival by the browser's buttons ends on the appointment's page instead.
 */
import { Component, inject } from '@angular/core';
import { listOf, type Choice } from '../../core/api/records';
import { ShopCache } from '../../core/common/shop-cache';
import { Messages } from '../../core/messages/messages';
import { Overlays } from '../../core/overlays/overlays';
import { EditFrame } from '../../core/page/edit-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { AppsOn } from '../../core/person/apps-on';
import { PreferredWay } from '../../core/person/preferred-way';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { ChoiceRow } from '../../core/ui/choice-row';
import { parts } from '../../core/ui/parts';
import { ContactChoice } from '../../core/wizard/contact-choice';
import { newContactDraft, type ContactDraft, type ContactMethod } from '../../core/wizard/contact-draft';
import { chosenContact, isWritten, noReach, unreached } from '../../core/wizard/contact-rules';
import { choiceLack } from '../../core/wizard/contact-tests';
import { DraftSender } from '../../core/wizard/draft-sender';
import { HistoryTrace } from '../../core/wizard/history-trace';
import type { ApptRecord } from '../appointment';
import { actionEndpoint, actionIds, forgetAppt, historySource } from '../appt-action';

const remove = 'Are you sure you want to delete this scheduled appointment?';
/**
 * Shared by the two undo actions that send something. An action without an entry in the table,
 * such as "undo_only", goes ahead unasked.
 */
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

/** What the messages go out with. As long as that is not done, the user finds again what he has written. */
const pending = new ShopCache<object>();

/** After these there is nothing more to do on the appointment's page. */
const endings = ['appt_removed', 'undo_only', 'undo_n_reset_status'];

/** What the history says of the message: without one the same may have been done by somebody else. */
const marks = ['is_action_sent_by_email', 'is_action_sent_by_sms'] as const;

/** Does something with an appointment and writes to its customer about it: both, or neither. */
@Component({
  selector: 'app-appt-action-with-send-msg',
  imports: [parts, AppsOn, ChoiceRow, ContactChoice, EditFrame, PageCustSubsMenu, PreferredWay],
  styles: `
    choice-row { margin: 0 12px 16px; }
    apps-on { display: block; margin-block: 0 4px; }
  `,
  template: `
    <edit-frame
      [title]="common.appt_action_page_title"
      back="Cancel"
      save="Send"
      icon="fas fa-paper-plane"
      [lack]="lack"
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
        <contact-choice [customer]="{ draft: reach, loading: false }" />

        <ion-item-divider><ion-label class="caption">CHOOSE REPLY TYPE*</ion-label></ion-item-divider>
        <choice-row label="Reply type" [choices]="methods" [value]="reach.contact_method" [save]="set_customer_response_method" />
        @if (appt.appt_contact_method) {
          <p class="hint"><preferred-way reply [method]="appt.appt_contact_method" /></p>
        }
      }
    </edit-frame>
  `,
})
export class ApptActionWithSendMsgPage extends SignedInPage {
  protected override readonly tab = 'schedule';
  private readonly messages = inject(Messages);
  private readonly overlays = inject(Overlays);
  private readonly sender = inject(DraftSender);
  private readonly trace = inject(HistoryTrace);

  /**
   * All five are offered, but as long as isWritten() is false for the chosen one, lack tells the
   * user to take another.
   */
  protected readonly methods: Choice<ContactMethod>[] = [
    { name: 'Email', value: 'email' },
    { name: 'Text', value: 'text' },
    { name: 'Both', value: 'email_text' },
    { name: 'Call', value: 'phone' },
    { name: 'None', value: 'none' },
  ];

  /**
   * Stays null when load() turns away; the template then shows no form, and sending returns at
   * once.
   */
  protected appt: ApptRecord | null = null;
  /** What is done to it; kept here until it has been sent once. */
  private action = '';
  /** How the customer can be told, and how he is to be. */
  protected reach: ContactDraft = newContactDraft();

  /**
   * The reply type is tested first: choiceLack() is asked only once the type is one that carries a
   * message.
   */
  protected get lack(): string {
    return isWritten(this.reach.contact_method) ? choiceLack(this.reach) : 'Please choose a reply type that can carry a message.';
  }

  /**
   * Needs single_appt_data and appt_action_type in Common before the page opens. Both ids must
   * match the address, since one alone proves nothing: any two imported appointments have the same
   * empty manual_schedule_id, and only schedule_id tells them apart.
   */
  protected override load(): void {
    const { single_appt_data: appt, appt_action_type } = this.common;
    const { manual_schedule_id, schedule_id } = this.query;
    if (!appt_action_type || appt?.manual_schedule_id !== manual_schedule_id || appt.schedule_id !== schedule_id) {
      // The browser's own buttons led here; what was to be done is done, or no longer known.
      void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { returns: true });
      return;
    }
    this.appt = appt;
    this.action = appt_action_type;
    // Begins with an empty draft and takes over what the record has; a missing text becomes ''
    // rather than undefined. The customer's preferred method is not put through isReached() here,
    // so arriving brings up no toast; sending tests it.
    this.reach = {
      ...newContactDraft(),
      contact_method: appt.appt_contact_method ?? '',
      b_email: appt.b_email ?? '',
      b_cell_phone: appt.b_cell_phone ?? '',
      email_list_array: listOf(appt.appt_email_list_array),
      phone_list_array: listOf(appt.appt_phone_list_array),
      selected_communication_email_value: appt.selected_communication_email_value ?? '',
      selected_communication_phone_value: appt.selected_communication_phone_value ?? '',
    };
  }

  /**
   * An arrow function, because the choice row gets it as a plain value and would call a method
   * without its page. The method is stored before the test, as isReached() reads it from the draft
   * and may empty it again.
   */
  protected readonly set_customer_response_method = async (method: ContactMethod): Promise<void> => {
    this.reach.contact_method = method;
    this.isReached();
  };

  /** Whether the reply type leads to somebody; if not, it says so and is none any more. */
  private isReached(): boolean {
    // Either falsy, when the type carries no message or leads to somebody, or the key of the
    // fitting text in noReach.
    const lacks = isWritten(this.reach.contact_method) && unreached(this.reach);
    if (lacks) {
      this.reach.contact_method = '';
      this.overlays.show_toast_success_error_msg({ message: noReach[lacks], status: 'error' });
    }
    return !lacks;
  }

  /**
   * The action and the appointment are taken into constants, so that the awaits and the late
   * callbacks work with the same two from start to end.
   */
  protected async send_appt_action_with_send_msg(): Promise<void> {
    const { appt, action: action_type } = this;
    const question = questions[action_type];
    // Tested from left to right, with the question last: nobody is asked to confirm a message that
    // can't go out. isReached() does more than test, as it may empty the reply type and show a
    // toast.
    if (!appt || !this.sender.maySend(this.reach) || !this.isReached() || (question && !(await this.overlays.ask({ message: question })))) {
      return;
    }
    const { contact_method, selected_communication_email_value, selected_communication_phone_value } = this.reach;
    // Goes with the request for the template as well as with the sending, so the text shown and
    // the action done concern the same ids and the same address and number.
    const about = {
      ...actionIds(appt),
      action_type,
      commu_email_type: selected_communication_email_value,
      commu_phone_type: selected_communication_phone_value,
    };
    const waiting = pending.of(this.common);
    // Keeps different actions on one appointment apart, and is the id of the sending too. For
    // "appt_updated" on a manual appointment "12" it is "appt_updated,12,", with nothing after the
    // last comma because schedule_id is empty.
    const key = [action_type, appt.manual_schedule_id, appt.schedule_id].join();
    // The object under the key is made once and handed over again at the next try, until the
    // message is saved. No texts means that nothing is sent, and the action stays in Common for
    // another try.
    const texts = await this.messages.preview({
      contact_method,
      to: chosenContact(this.reach),
      about: (waiting[key] ??= {}),
      template: {
        endpoint: 'get_appt_template_data',
        data: { ...about, contact_method, drop_off_location_id: appt.drop_off_location_id ?? '', template_type: action_type },
      },
    });
    if (texts) {
      // Whoever comes back to this page must not do it again.
      this.common.appt_action_type = '';
      const leave = () => this.leave(appt, action_type);
      // Not awaited: what follows is left to the callbacks, which may run when the user is already
      // elsewhere.
      void this.sender.send(this.reach, {
        name: `Your message to ${appt.appt_name}`,
        id: key,
        tells: true,
        endpoint: actionEndpoint(appt),
        data: { ...about, appt_contact_method: contact_method, ...texts },
        // Only a saved message gives up its entry; after a refusal it is still there for the next
        // try.
        saved: () => delete waiting[key],
        done: leave,
        // With "appt_invalid" the cached record is of no more use, so the page is left as after a
        // success. For other statuses this does nothing.
        refused: ({ status }) => status === 'appt_invalid' && leave(),
        look: this.trace.look(historySource(this.common, () => appt), marks, { status: 'success' }),
      });
    }
  }

  protected override back(): void {
    const { manual_schedule_id, schedule_id } = this.query;
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { returns: true });
  }

  /**
   * The record is forgotten before the navigation, or the appointment's page could open with the
   * old one. After "appt_removed" the way leads to the last list of appointments; after
   * "appt_updated" it leads back to the appointment.
   */
  private leave(appt: ApptRecord, action_type: string): void {
    forgetAppt(this.common, appt);
    if (endings.includes(action_type)) {
      void this.nav.goToLastAppts();
    } else {
      this.back();
    }
  }
}
