/*
 * Searches the scheduled appointments that have no request yet and connects the chosen one to the
 * message given as input. The search word lives in shared state, where the search bar and the
 * request body both find it. Choosing a row asks for confirmation and sends both ids; on success
 * they are carried over to the message and the modal closes with true. The list is made here by
 * hand, so the modal starts it and leaves it through its own lifecycle hooks.
 */
import { Component, inject, input, type OnDestroy, type OnInit } from '@angular/core';
import { Api } from '../../core/api/api';
import { Common } from '../../core/common/common';
import { Modal, sheet } from '../../core/modals/modal';
import { ModalHead } from '../../core/modals/modal-head';
import { accept } from '../../core/page/accepted';
import { Actions } from '../../core/page/actions';
import { ListFrame } from '../../core/page/list-frame';
import { LongList } from '../../core/page/long-list';
import { PagedList } from '../../core/page/paged-list';
import { SearchBar } from '../../core/page/search-bar';
import { parts } from '../../core/ui/parts';
import type { InboxMessage } from '../inbox-message';
import { InboxWays } from '../inbox-ways';

interface ScheduledAppt {
  name: string;
  appt_date_time: string;
  ymm: string;
  /** Set when it was made here; otherwise it was imported. */
  manual_schedule_id: string;
  /**
   * Goes along with the other id in the request, whichever of the two is set.
   */
  schedule_id: string;
}

/** Finds a scheduled appointment and ties the open request to it. Closes with true when that is done. */
@Component({
  selector: 'app-connect-appt-req-to-schedule',
  imports: [parts, ListFrame, LongList, ModalHead, SearchBar],
  template: `
    <modal-head title="Search Scheduled Appointments" />
    <ion-toolbar>
      <search-bar
        key="search_by_appt"
        [own]="common.appt_connect_modal"
        [searched]="!!list.asked"
        (started)="list.search()"
        (cleared)="list.clear()"
      />
    </ion-toolbar>
    <ion-content>
      <list-frame [list]="list" icon="fas fa-search" empty="No Record Found." idle="Search by name, e-mail or phone number.">
        <ng-template>
          <ion-item-divider><ion-label class="caption">Scheduled Appointments</ion-label></ion-item-divider>
          <ion-list inset [longList]="list">
            @for (appt of list.near; track appt) {
              <ion-item button [detail]="false" (click)="confirm_connect_appt_request_with_schedule_appt(appt)">
                <div slot="start">
                  @if (appt.schedule_id) {
                    <i class="fas fa-cloud-download-alt" role="img" aria-label="From the shop's software"></i>
                  }
                  @if (appt.manual_schedule_id) {
                    <i class="far fa-plus-square" role="img" aria-label="Added here"></i>
                  }
                </div>
                <ion-label>
                  <h2>{{ appt.name }}</h2>
                  <p>{{ appt.appt_date_time }}</p>
                  <p>{{ appt.ymm }}</p>
                </ion-label>
              </ion-item>
            }
          </ion-list>
        </ng-template>
      </list-frame>
    </ion-content>
  `,
})
export default class ConnectAppointmentModal extends Modal<boolean> implements OnInit, OnDestroy {
  static override readonly look = sheet;
  /**
   * A required input can't be read while the class is being constructed, so it is read in the
   * handler.
   */
  readonly message = input.required<InboxMessage>();

  protected readonly common = inject(Common);
  private readonly actions = inject(Actions);
  private readonly ways = inject(InboxWays);

  protected readonly list = new PagedList<ScheduledAppt>(inject(Api), {
    endpoint: 'get_not_connected_appt_list',
    // A function, so each search uses the word that stands in the shared state at that time.
    body: () => ({
      search_by_appt: this.common.appt_connect_modal.search_by_appt,
    }),
    rows: 'appt_connect_list_data',
    more: 'is_more_not_connected_appt_list',
    allRows: '',
    // Neither id is enough, as one of them may be empty. The space keeps the two kinds apart: a
    // manual id 12 gives '12 ' and an imported id 12 gives ' 12'.
    id: ({ manual_schedule_id, schedule_id }) => `${manual_schedule_id} ${schedule_id}`,
  });

  /** Whoever opens it has put a word in. */
  ngOnInit(): void {
    // The first search runs without a tap, on the word already in the shared state.
    void this.list.search();
  }

  ngOnDestroy(): void {
    // Angular calls no hooks on an object made with new, so the list has to be told that the modal
    // is gone.
    this.list.leave();
  }

  protected confirm_connect_appt_request_with_schedule_appt({ manual_schedule_id, schedule_id }: ScheduledAppt): void {
    // Read once, so that the request and its callbacks all concern the same message.
    const message = this.message();
    void this.actions.do({
      ask: { message: 'Are you sure you want to connect this appt request form with this Scheduled Appointment?' },
      endpoint: 'connect_appt_request_with_schedule_appt',
      name: `Appointment request of ${message.message_sender_name}`,
      data: {
        appt_request_id: message.appt_request_id,
        manual_schedule_id,
        schedule_id,
      },
      saved: () => {
        // With the ids in it the message on screen knows of its appointment without being loaded
        // again. The calendar icon is passed on separately, by the message's id.
        accept(message, { manual_schedule_id, schedule_id });
        this.ways.show(message.id, { is_show_calendar_icon: true });
      },
      // The value true tells the opener that a connection was made, as opposed to a modal that was
      // merely dismissed.
      done: () => void this.close(true),
    });
  }
}
