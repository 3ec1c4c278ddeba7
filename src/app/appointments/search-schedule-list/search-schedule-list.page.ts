/*
 * Searches appointments, drafts or deleted ones and lists what is found in the shared search
 * frame. The searching itself is inherited from SearchPage; this class supplies the key, the modes
 * and the request. load() ends an open draft before the inherited load runs, and back() depends on
 * where the search was opened from.
 */
import { Component } from '@angular/core';
import { SearchFrame, type SearchModes } from '../../core/page/search-frame';
import { SearchPage } from '../../core/page/search-page';
import { endDraft } from '../appt-action';
import type { ApptListItem } from '../appt-row';
import { ApptRows, type ApptListed } from '../appt-rows';

/** Finds appointments, also unfinished and removed ones, by their customer. */
@Component({
  selector: 'app-search-schedule-list',
  imports: [ApptRows, SearchFrame],
  template: `
    <search-frame
      title="Search Schedule"
      [key]="key"
      empty="No Schedules."
      [list]="list"
      [modes]="modes"
      (left)="back()"
    >
      <ng-template><appt-rows [list]="list" (opened)="open($event)" /></ng-template>
    </search-frame>
  `,
})
export class SearchScheduleListPage extends SearchPage<ApptListed> {
  protected override readonly tab = 'schedule';

  protected override readonly key = 'search_schedule_name';

  protected override readonly modes: SearchModes = {
    question: 'Choose action for schedule searching',
    choices: { appt: 'Search Appointments', draft: 'Search Drafts', deleted: 'Search Deleted' },
    kept: 'schedule_search_mode',
  };

  protected override readonly list = this.found({
    endpoint: 'get_schedule_search_list',
    rows: 'search_schedule_list_data',
    more: 'is_more_search_schedule',
    cache: () => this.common.appt_folder_main_list,
  });

  protected override load(): void {
    // A save that does not say which appointment it was leads here, too. Kept, that would be saved a second time.
    endDraft(this.common, this.events);
    // Comes after endDraft, so the draft is ended before the search is set up.
    super.load();
  }

  protected open({ manual_schedule_id, schedule_id }: ApptListItem): void {
    this.list.keepPlace();
    // Hands over "search_page" where the schedule list hands over "schedule_list_page".
    void this.nav.go('single-appt-details', { manual_schedule_id, schedule_id }, { hand: { schedule_back_list_page: 'search_page' } });
  }

  protected override back(): void {
    // Still the folder of the list that was left, as this class does not change them. The list's
    // load() then finds the same folder in its query and keeps its title.
    const { appt_mode, upcoming_type } = this.common;
    void (this.scope.schedule_search_back_page === 'schedule_list' ? this.nav.go('schedule-list', { appt_mode, upcoming_type }) : this.nav.go('schedule-folders'));
  }
}
