/*
 * Turns the inbox counts from the server into the rows of a folder list: the whole inbox first,
 * then one row for each kind of message, and the trash last. Each row carries the filter values
 * that stand for its folder.
 */
import { Component } from '@angular/core';
import { listOf, type Listed } from '../../core/api/records';
import type { Folder } from '../../core/page/folder-list';
import { FolderFrame, FolderPage } from '../../core/page/folder-page';

interface InboxFolderData {
  total_inbox_count: number | string;
  /** One for each kind of message. */
  folder_list?: Listed<{ id: string; title: string; unread_inbox_count: number | string }>;
  trash_inbox_count: number | string;
}

/** The inbox by kind of message, and its trash. */
@Component({
  selector: 'app-inbox-folder',
  imports: [FolderFrame],
  template: `<folder-frame [page]="this" title="Inbox Folders" pullText="Refresh Inbox Folders" list="inbox-list" search="search-inbox" />`,
})
export class InboxFolderPage extends FolderPage<InboxFolderData> {
  protected override readonly tab = 'inbox';

  /**
   * The counts are declared further down, which works because the arrow function reads them when
   * the event comes.
   */
  protected override readonly hears = { UpdateInboxFolderData: () => void this.counts.reload() };

  override readonly counts = this.record<InboxFolderData>({
    endpoint: 'get_inbox_folder_data',
    field: 'inbox_folder_data',
    // The inbox list and the message detail name this same store as their cache.
    cache: () => this.common.inbox_folder_main_list,
  });

  /**
   * Inbox and Trash both ask for template 'all', so trash_status alone tells them apart. The kinds
   * of message carry '0' and thus leave out what is in the trash.
   */
  override foldersOf({ total_inbox_count, folder_list, trash_inbox_count }: InboxFolderData): Folder[] {
    return [
      { label: 'Inbox', icon: 'fas fa-inbox', count: total_inbox_count, values: { template_id: 'all', trash_status: '0' } },
      ...listOf(folder_list).map(({ id, title, unread_inbox_count }) => ({
        label: title,
        icon: 'far fa-folder',
        inside: true,
        count: unread_inbox_count,
        values: { template_id: id, trash_status: '0' },
      })),
      {
        label: 'Trash',
        icon: 'far fa-trash-alt',
        count: trash_inbox_count,
        kept: true,
        values: { template_id: 'all', trash_status: '1' },
      },
    ];
  }
}
