/*
 * Shows one folder of appointments as a paged list. load() takes the folder from the query and
 * writes it to the shared Common state before it enters the list, because the request body reads
 * it back from there. The refresh event updates the list, and opening a row keeps the place in it
 * first.
 */
import { Component, inject } from '@angular/core';
import { share } from '../../core/common/common';
import type { MenuEntry } from '../../core/overlays/overlays';
import { FloatingActions } from '../../core/page/floating-actions';
import { ListFrame } from '../../core/page/list-frame';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { endDraft } from '../appt-action';
import type { ApptListItem } from '../appt-row';
import { ApptRows, type ApptListed } from '../appt-rows';
import { NewAppointment, NewApptButton } from '../new-appointment';

/** The shop's appointments of one folder: by day, or the drafts one after another. */
@Component({
  selector: 'app-schedule-list',
  imports: [parts, ApptRows, FloatingActions, ListFrame, NewApptButton, PageFrame],
  template: `
    <page-frame [title]="title" pullText="Refresh Schedule List" (pulled)="list.reload($event)">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="back()"><i class="fas fa-chevron-left" slot="start" aria-hidden="true"></i>Schedule</ion-button>
        </ion-buttons>
        <ion-buttons slot="end"><new-appt-button /></ion-buttons>
      </ion-toolbar>

      <list-frame [list]="list" icon="far fa-calendar" empty="No Schedules.">
        <ng-template><appt-rows inFolder [list]="list" (opened)="open($event)" /></ng-template>
      </list-frame>
      <floating-actions slot="fixed" [actions]="actions" />
    </page-frame>
  `,
})
export class ScheduleListPage extends SignedInPage {
  protected override readonly tab = 'schedule';
  private readonly entry = inject(NewAppointment);

  protected override readonly hears = { Refresh_Schedule_Data: () => void this.list.update() };

  protected readonly list = this.pagedList<ApptListed>({
    endpoint: 'get_schedule_list',
    // Built from the shared state when called, so a change of folder needs no new list, only new
    // values in Common.
    body: () => ({
      appt_mode: this.common.appt_mode,
      upcoming_type: this.common.upcoming_type,
    }),
    rows: 'schedule_list_data',
    more: 'is_more_schedule',
    cache: () => this.common.appt_folder_main_list,
    // The title arrives with the rows. A reply without one stores an empty text, and the title
    // getter falls back to "Schedule".
    took: (reply) => (this.common.schedule_list_page_name = String(reply['schedule_list_page_name'] ?? '')),
  });

  protected readonly actions: MenuEntry[] = [
    { text: 'New Appointment', does: () => this.entry.go_to_create_appt_basic_detail({}) },
    { text: 'Search Schedule', does: () => this.search() },
  ];

  protected get title(): string {
    return this.common.schedule_list_page_name || 'Schedule';
  }

  protected override load(): void {
    // Opened without a query, the page shows all upcoming appointments: "upcoming" with no span.
    const appt_mode = this.query['appt_mode'] || 'upcoming';
    const upcoming_type = this.query['upcoming_type'] || '';
    // Has to run before share() overwrites the folder shown last. From "upcoming" and "today" to
    // "upcoming" and "week" the name is cleared and "Schedule" stands until the reply; back on the
    // same folder, the name stays.
    if (appt_mode !== this.common.appt_mode || upcoming_type !== this.common.upcoming_type) {
      // The title is still another list's.
      this.common.schedule_list_page_name = '';
    }
    share(this.common, { appt_mode, upcoming_type });
    endDraft(this.common, this.events);
    void this.list.enter();
  }

  protected open({ manual_schedule_id, schedule_id }: ApptListItem): void {
    // Done before the navigation, while this list is still the one on screen.
    this.list.keepPlace();
    const hand = { schedule_back_list_page: 'schedule_list_page' };
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { backHere: true, hand });
  }

  protected override back(): void {
    void this.nav.go('schedule-folders');
  }

  private search(): void {
    // The search page's back() tests this value: "schedule_list" leads back here, anything else to
    // the folders.
    void this.nav.go('search-schedule-list', {}, { untimed: true, hand: { schedule_search_back_page: 'schedule_list' } });
  }
}
