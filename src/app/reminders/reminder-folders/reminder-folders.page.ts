import { Component } from '@angular/core';
import type { Flag } from '../../core/api/records';
import { FolderList, type Folder } from '../../core/page/folder-list';
import { PageFrame } from '../../core/page/page-frame';
import { SignedInPage } from '../../core/page/signed-in-page';

interface ReminderFolderData {
  unread_reminder_count?: number;
  is_show_today_folder?: Flag;
  today_unread_reminder_alert_count?: number;
  is_show_week_folder?: Flag;
  week_unread_reminder_alert_count?: number;
  is_show_month_folder?: Flag;
  month_unread_reminder_alert_count?: number;
}

/** The reminders by when they were due, and those that were dismissed. */
@Component({
  selector: 'app-reminder-folders',
  imports: [FolderList, PageFrame],
  template: `
    <page-frame title="Reminder" pullText="Refresh Reminder Folders" (pulled)="counts.pull($event)">
      <folder-list list="reminder-alert-list" [source]="counts" [folders]="foldersOf" />
    </page-frame>
  `,
})
export class ReminderFoldersPage extends SignedInPage {
  protected override readonly tab = 'reminders';

  protected override readonly hears = { Refresh_Reminder_Data: () => void this.counts.reload() };

  protected readonly counts = this.record<ReminderFolderData>({
    endpoint: 'get_reminder_folder_data',
    field: 'reminder_folder_data',
    cache: () => this.common.reminder_folder_main_list,
  });

  protected foldersOf(data: ReminderFolderData): Folder[] {
    const past = (label: string, reminder_type: string, shown: Flag, count?: number): Folder => ({
      label,
      icon: 'far fa-bell',
      inside: true,
      shown,
      count,
      values: { reminder_mode: 'live', reminder_type },
    });
    const all = { reminder_mode: 'live', reminder_type: 'all' };
    const dismissed = { reminder_mode: 'dismiss', reminder_type: 'all' };
    return [
      { label: 'Reminders', icon: 'fas fa-bell', count: data.unread_reminder_count, values: all },
      past('Today', 'today', data.is_show_today_folder, data.today_unread_reminder_alert_count),
      past('Previous 7 Days', 'week', data.is_show_week_folder, data.week_unread_reminder_alert_count),
      past('Previous 30 Days', 'month', data.is_show_month_folder, data.month_unread_reminder_alert_count),
      { label: 'Dismissed Reminders', icon: 'far fa-times-circle', values: dismissed },
    ];
  }

  protected override load(): void {
    void this.counts.enter();
  }
}
