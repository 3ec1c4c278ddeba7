/*
 * Describes the reminder folders to the shared folder frame. `counts` fetches the numbers and
 * flags, and `foldersOf` makes the entries from them, each with the mode and type that stand for
 * it. `ReminderAlertListPage` sends two fields of the same names from `Common` to the server.
 */
import { Component } from '@angular/core';
import type { Flag } from '../../core/api/records';
import type { Folder } from '../../core/page/folder-list';
import { FolderFrame, FolderPage } from '../../core/page/folder-page';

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
  imports: [FolderFrame],
  template: `<folder-frame [page]="this" title="Reminder" pullText="Refresh Reminder Folders" list="reminder-alert-list" />`,
})
export class ReminderFoldersPage extends FolderPage<ReminderFolderData> {
  protected override readonly tab = 'reminders';

  /**
   * Wrapped in a function because `counts` is initialized after this field.
   */
  protected override readonly hears = { Refresh_Reminder_Data: () => void this.counts.reload() };

  override readonly counts = this.record<ReminderFolderData>({
    endpoint: 'get_reminder_folder_data',
    field: 'reminder_folder_data',
    cache: () => this.common.reminder_folder_main_list,
  });

  override foldersOf(data: ReminderFolderData): Folder[] {
    // The three folders by age differ only in label, type, flag and count. Their flag decides on
    // `shown`; the first and last folder leave it out.
    const past = (label: string, reminder_type: string, shown: Flag, count?: number): Folder => ({
      label,
      icon: 'far fa-bell',
      inside: true,
      shown,
      count,
      values: { reminder_mode: 'live', reminder_type },
    });
    const all = { reminder_mode: 'live', reminder_type: 'all' };
    // "dismiss" has to match the word that `isDismissed` compares with in the alert list, or that
    // page would offer to dismiss these alerts instead of restoring them.
    const dismissed = { reminder_mode: 'dismiss', reminder_type: 'all' };
    return [
      { label: 'Reminders', icon: 'fas fa-bell', count: data.unread_reminder_count, values: all },
      past('Today', 'today', data.is_show_today_folder, data.today_unread_reminder_alert_count),
      past('Previous 7 Days', 'week', data.is_show_week_folder, data.week_unread_reminder_alert_count),
      past('Previous 30 Days', 'month', data.is_show_month_folder, data.month_unread_reminder_alert_count),
      { label: 'Dismissed Reminders', icon: 'far fa-times-circle', values: dismissed },
    ];
  }
}
