/*
 * Lists the appointments of the person whom the page's query names, narrowed to one kind by
 * `cal_type`. The kind is kept in the query alone: choosing a tab navigates with the same ids and
 * another `cal_type`, `mode` reads it back, and both the tab bar and the request body take it from
 * there. Opening a row keeps the place in the list before the page is left.
 */
import { Component } from '@angular/core';
import { ListFrame } from '../../core/page/list-frame';
import { ListTabs } from '../../core/page/list-tabs';
import { LongList } from '../../core/page/long-list';
import { PageFrame } from '../../core/page/page-frame';
import { PersonPage } from '../../core/person/person-page';
import { PageCustSubsMenu } from '../../core/person/section-menu';
import { parts } from '../../core/ui/parts';
import { ApptRow, type ApptListItem } from '../appt-row';
import { NewApptButton } from '../new-appointment';

/** One person's appointments, of one kind at a time. */
@Component({
  selector: 'app-cust-subs-schedule-list',
  imports: [parts, ApptRow, ListFrame, ListTabs, LongList, NewApptButton, PageCustSubsMenu, PageFrame],
  template: `
    <page-frame [title]="title" pullText="Refresh Schedule List" (pulled)="list.reload($event)">
      <ion-toolbar class="sections-bar"><page-cust-subs-menu /></ion-toolbar>
      <ion-toolbar>
        <list-tabs [tabs]="tabs" [value]="mode" (turned)="turn($event)" />
        <ion-buttons slot="end"><new-appt-button [person]="query" /></ion-buttons>
      </ion-toolbar>
      <list-frame [list]="list" icon="far fa-calendar" empty="No Appointments Scheduled.">
        <ng-template>
          <ion-list inset [longList]="list">
            @for (appt of list.near; track list.idOf(appt)) {
              <appt-row withDay [appt]="appt" (click)="open(appt)" />
            }
          </ion-list>
        </ng-template>
      </list-frame>
    </page-frame>
  `,
})
export class CustSubsScheduleListPage extends PersonPage {
  protected override readonly section = 'calendar_page';

  /**
   * A query without `cal_type`, or with an empty one, counts as upcoming.
   */
  protected get mode(): string {
    return this.query['cal_type'] || 'upcoming';
  }

  /**
   * Each `value` goes to the server as `cal_type`, so it has to be a word the endpoint knows; only
   * `name` is shown.
   */
  protected readonly tabs = [
    { name: 'Upcoming', value: 'upcoming' },
    { name: 'Past', value: 'history' },
    { name: 'Deleted', value: 'deleted' },
    { name: 'Drafts', value: 'draft' },
  ];

  /**
   * A row with manual_schedule_id 12 and an empty schedule_id gets the id `12::`, one with the two
   * the other way round `::12`, so equal numbers of the two kinds do not collide. A row with
   * neither has no id.
   */
  protected readonly list = this.pagedList<ApptListItem>({
    endpoint: 'get_subs_cust_schedule_list',
    // A function, so that each request takes the ids and the kind that hold when it is made.
    body: () => ({ ...this.ids, cal_type: this.mode }),
    rows: 'subs_cust_schedule_list_data',
    more: 'is_more_subs_cust_schedule',
    allRows: 'is_background_load',
    // Those that were made here and the imported ones are counted apart.
    id: ({ manual_schedule_id, schedule_id }) => manual_schedule_id || schedule_id ? `${manual_schedule_id}::${schedule_id}` : undefined,
    cache: () => this.common.cust_subs_schedule_list_data,
    refused: () => void this.nav.go('customers'),
  });

  protected override reload(): Promise<void> {
    return this.list.enter();
  }

  protected turn(cal_type: string): void {
    void this.nav.go('cust-subs-schedule-list', { ...this.ids, cal_type });
  }

  protected open({ manual_schedule_id, schedule_id }: ApptListItem): void {
    this.list.keepPlace();
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { hand: { is_appt_case_from_customer: true } });
  }

  protected override back(): void {
    void this.nav.go('cust-subs-calendar-folders', this.ids);
  }
}
