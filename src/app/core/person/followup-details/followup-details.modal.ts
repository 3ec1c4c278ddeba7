/*
 * Shows one person's followup notes and activity in a sheet, and lets the user narrow them to the
 * customer's or the subscriber's side, add a note, or edit and remove entries. The chosen audience
 * is the state that everything turns on: it decides which ids the history sends and whom a new
 * note is filed under. It must be settled before the history is first entered, which `ngOnInit`
 * takes care of. After an edit or a new note, the page named by `from_pages` is told to refresh.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import type { SegmentCustomEvent } from '@ionic/angular';
import { isOn, type Choice, type Flag } from '../../api/records';
import { Common } from '../../common/common';
import { LogHistory, statusRemoval, type HistoryExtras } from '../../log-history/log-history';
import { historyOf } from '../../log-history/history-of';
import { Modal, sheet } from '../../modals/modal';
import { ModalHead } from '../../modals/modal-head';
import { Notes } from '../../modals/notes/notes';
import { ownRecord } from '../../page/own-record';
import { parts } from '../../ui/parts';
import { PageBehind, type PageName } from '../page-behind';

/** Whose notes: those of the customer on file, of the subscriber, or of both in one. */
type Audience = 'all' | 'customer' | 'subscriber';

/** What is read of the person, who stands in the task or is open himself. */
interface Person {
  customer_id: string;
  subscriber_id: string;
  is_connected_cust?: Flag;
  is_standalone_cust?: Flag;
}

/** The notes and activity feed of one person. */
@Component({
  selector: 'app-customer-followup-details',
  imports: [parts, LogHistory, ModalHead],
  styles: `ion-segment { width: auto; margin: 12px 12px 4px; }`,
  template: `
    <modal-head title="Followup Details" save="Add Note" icon="fas fa-plus" (saved)="open_new_internal_note()" />
    <ion-content>
      <div class="talk">
        @if (isOn(person()?.is_connected_cust)) {
          <ion-segment aria-label="Whose notes" [value]="audience" (ionChange)="view_followup_details_based_on_user($event)">
            @for (choice of audiences; track choice.value) {
              <ion-segment-button [value]="choice.value"><ion-label>{{ choice.name }}</ion-label></ion-segment-button>
            }
          </ion-segment>
        }
        <log-history [of]="history" [extras]="extras" />
      </div>
    </ion-content>
  `,
})
export default class FollowupDetailsModal extends Modal implements OnInit {
  static override readonly look = sheet;

  /** As the page had him when this opened. */
  readonly person = input.required<Person | null>();
  readonly from_pages = input.required<PageName>();

  private readonly common = inject(Common);
  private readonly notes = inject(Notes);
  private readonly page = inject(PageBehind);
  protected readonly isOn = isOn;
  protected readonly audiences: Choice<Audience>[] = [
    { name: 'All Notes', value: 'all' },
    { name: 'Customer', value: 'customer' },
    { name: 'Subscriber', value: 'subscriber' },
  ];
  protected audience: Audience = 'all';

  protected readonly history = ownRecord(historyOf({
    endpoint: 'get_cust_subs_followup_log_history',
    // A function, so that each call reads the audience as it is then. With customer '1' and
    // subscriber '3', 'all' sends both ids, 'customer' sends '1' and an empty subscriber, and
    // 'subscriber' sends '3' and an empty customer.
    ids: () => ({
      subscriber_id: (this.audience !== 'customer' && this.person()?.subscriber_id) || '',
      customer_id: (this.audience !== 'subscriber' && this.person()?.customer_id) || '',
      followup_shows_user_type: this.audience,
    }),
    cache: () => this.common.cust_subs_followup_data,
  }));

  protected readonly extras: HistoryExtras = {
    // Only an internal note that records neither a call nor an e-mail gets this question; the
    // other entries are left to `statusRemoval`.
    removal: (entry) =>
      entry.is_internal_note && !entry.is_called && !entry.is_emailed
        ? { text: 'Remove', question: 'Are you sure you want to remove this followup note?', action_type: 'remove' }
        : statusRemoval(entry),
    edit: async (entry, latest) => {
      // Awaited so that the page behind refreshes after the editing has ended, not while it is
      // still going on.
      await this.notes.editFollowup(entry, latest);
      this.page.refresh(this.from_pages());
    },
  };

  ngOnInit(): void {
    const { main_scope_data: scope } = this.common;
    const person = this.person();
    // The order matters: a connected person starts with both sides, even if the standalone flag is
    // on too. Without either flag, or without a person, the audience is 'subscriber'.
    this.audience = isOn(person?.is_connected_cust) ? 'all' : isOn(person?.is_standalone_cust) ? 'customer' : 'subscriber';
    if (scope.from_reminder_feed && scope.show_followup_details) {
      // A reminder has led here, and says whose notes it is about.
      this.audience = (scope.followup_shows_user_type as Audience | '') || this.audience;
      // The scope is shared and outlives this modal, so the reminder's wish is used once and
      // cleared. Left in place, it would override the audience at the next opening too.
      Object.assign(scope, { from_reminder_feed: false, show_followup_details: '', followup_shows_user_type: '' });
    }
    // Comes last because entering the history asks for the ids, which depend on the audience
    // settled above.
    void this.history.enter();
  }

  protected view_followup_details_based_on_user({ detail }: SegmentCustomEvent): void {
    // Set before the history is entered again, or the ids would still be those of the former
    // choice.
    this.audience = detail.value as Audience;
    void this.history.enter();
  }

  /** What is noted for both belongs to the customer on file. */
  protected async open_new_internal_note(): Promise<void> {
    // Without a person both ids fall back to empty strings, so the note's fields are still
    // strings.
    const { customer_id = '', subscriber_id = '' } = this.person() ?? {};
    await this.notes.add('followup', {
      ...(this.audience === 'subscriber' ? { subscriber_id } : { customer_id }),
      ...{ callme_request_id: '', appt_request_id: '', contact_request_id: '', vehicleowner_act_alert_id: '' },
      ...{ schedule_id: '', manual_schedule_id: '', review_id: '' },
    });
    // Neither step waits for the other: the feed here loads anew while the page behind is told to
    // follow.
    void this.history.reload();
    this.page.refresh(this.from_pages());
  }
}
