/*
 * Turns a record of flags into the folder rows of the schedule. The counts come from
 * get_schedule_folder_data, and foldersOf gives each row the values that the schedule list reads
 * from its query. The button in the bar gets an empty person, which still counts as one, so a new
 * draft is begun instead of a closed one going on.
 */
import { Component } from '@angular/core';
import type { Flag } from '../../core/api/records';
import type { Folder } from '../../core/page/folder-list';
import { FolderFrame, FolderPage } from '../../core/page/folder-page';
import { parts } from '../../core/ui/parts';
import { NewApptButton } from '../new-appointment';

/** Which spans of the coming days the shop wants to see by themselves. */
interface ScheduleFolderData {
  is_show_today_folder?: Flag;
  is_show_tomorrow_folder?: Flag;
  is_show_week_folder?: Flag;
  is_show_month_folder?: Flag;
}

/** The shop's appointments by folder. */
@Component({
  selector: 'app-schedule-folders',
  imports: [parts, FolderFrame, NewApptButton],
  template: `
    <folder-frame [page]="this" title="Schedule" list="schedule-list" search="search-schedule-list">
      <ion-buttons slot="end"><new-appt-button [person]="{}" /></ion-buttons>
    </folder-frame>
  `,
})
export class ScheduleFoldersPage extends FolderPage<ScheduleFolderData> {
  protected override readonly tab = 'schedule';

  /**
   * Looks up counts only when the event comes. The field is set further down and would still be
   * undefined if it were read here.
   */
  protected override readonly hears = { Refresh_Schedule_Data: () => void this.counts.reload() };

  override readonly counts = this.record<ScheduleFolderData>({
    endpoint: 'get_schedule_folder_data',
    field: 'schedule_folder_data',
    // The schedule list and the search name this same object as their cache.
    cache: () => this.common.appt_folder_main_list,
  });

  override foldersOf(has: ScheduleFolderData): Folder[] {
    const icon = 'fas fa-calendar';
    // Builds a row for one span of the upcoming appointments: "Next 7 Days" gets appt_mode
    // "upcoming" with upcoming_type "week".
    const coming = (label: string, upcoming_type: string, shown: Flag): Folder => ({
      label,
      icon: 'far fa-calendar',
      inside: true,
      shown,
      values: { appt_mode: 'upcoming', upcoming_type },
    });
    // Rows without upcoming_type are not narrowed to a span: the list page reads a missing one as
    // an empty text.
    return [
      { label: 'Appointments', icon, values: { appt_mode: 'upcoming' } },
      coming('Today', 'today', has.is_show_today_folder),
      coming('Tomorrow', 'tomorrow', has.is_show_tomorrow_folder),
      coming('Next 7 Days', 'week', has.is_show_week_folder),
      coming('Next 30 Days', 'month', has.is_show_month_folder),
      { label: 'Past Appts', icon, values: { appt_mode: 'history' } },
      { label: 'Drafts', icon, values: { appt_mode: 'draft' } },
      { label: 'Deleted Appts', icon: 'far fa-trash-alt', values: { appt_mode: 'deleted' } },
    ];
  }
}
