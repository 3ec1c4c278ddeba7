/*
 * Shows task folders for one tab at a time, with the number of unread pending tasks where a tab is
 * counted. One reply holds the figures for both counted tabs, and foldersOf and the tab heads pick
 * theirs from it by the name of the tab. On load the address decides the tab; afterwards the tab
 * bar sets it directly, without navigating. Each folder carries the filter values that its task
 * list is to be opened with.
 */
import { Component, inject } from '@angular/core';
import { listOf, type Listed } from '../../core/api/records';
import type { Folder } from '../../core/page/folder-list';
import { FolderFrame, FolderPage } from '../../core/page/folder-page';
import { ListTabs, type ListTab } from '../../core/page/list-tabs';
import { parts } from '../../core/ui/parts';
import { isCounted, taskTabs, type TaskTab } from '../task';
import { TaskWays } from '../task-ways';

interface TaskFolderData {
  folder_list?: Listed<{ id: string; title: string; unread_pending_task_count_current?: number; unread_pending_task_count_upcoming?: number }>;
  total_unread_pending_task_count_current?: number;
  total_unread_pending_task_count_upcoming?: number;
}

/**
 * Typed by TaskTab, so a new tab won't compile until it has an icon here.
 */
const icons: Record<TaskTab, string> = {
  current: 'fas fa-list-ul',
  upcoming: 'fas fa-list-ul',
  completed: 'fas fa-check',
  archived: 'fas fa-archive',
};

/** The shop's tasks by kind: those to do now or soon, those done, those put away. */
@Component({
  selector: 'app-task-folders',
  imports: [parts, FolderFrame, ListTabs],
  template: `
    <folder-frame [page]="this" title="Task Folders" pullText="Refresh Tasks Folders" list="task-list">
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="go_back_to_task_list()"><i slot="start" class="fas fa-list-ul" aria-hidden="true"></i>List</ion-button>
        </ion-buttons>
      </ion-toolbar>
      <ion-toolbar><list-tabs [tabs]="tabs" [value]="task_tab_type" (turned)="task_tab_type = $any($event)" /></ion-toolbar>
    </folder-frame>
  `,
})
export class TaskFoldersPage extends FolderPage<TaskFolderData> {
  protected override readonly tab = 'tasks';
  private readonly ways = inject(TaskWays);
  protected task_tab_type: TaskTab = 'current';

  override readonly counts = this.record<TaskFolderData>({
    endpoint: 'get_task_folder_data',
    field: 'task_folder_data',
    // The task list page gives its list this same store, and TaskWays changes rows in it once a
    // status is saved.
    cache: () => this.common.task_folder_main_list,
  });

  protected get tabs(): ListTab[] {
    // The tabs stand in the order in which taskTabs declares them.
    return Object.entries(taskTabs).map(([value, { name }]) => ({ value, name, count: this.total(value as TaskTab) }));
  }

  /**
   * The first entry stands for all templates together, the rest for one each. On the completed tab
   * a folder with id 12 gets task_completed_status "1", task_archive_status "0", task_template_id
   * "12" and all owners.
   */
  override foldersOf({ folder_list }: TaskFolderData): Folder[] {
    const tab = this.task_tab_type;
    const { name, title, values } = taskTabs[tab];
    const owner = { task_filter_owner_id: 'all' };
    return [
      { label: name, title, icon: icons[tab], count: this.total(tab), values: { ...values, ...owner, task_template_id: 'all' } },
      ...listOf(folder_list).map((folder) => ({
        label: folder.title,
        icon: 'far fa-folder',
        inside: true,
        count: isCounted(tab) ? folder[`unread_pending_task_count_${tab as 'current'}`] : undefined,
        values: { ...values, ...owner, task_template_id: folder.id },
      })),
    ];
  }

  protected override load(): void {
    // Comes before the load because foldersOf builds its entries from this tab.
    this.task_tab_type = this.ways.read(this.query);
    super.load();
  }

  /**
   * Uses the shared filters, which turning a tab here doesn't touch.
   */
  protected go_back_to_task_list(): void {
    void this.nav.go('task-list', this.ways.filters);
  }

  private total(tab: TaskTab): number | undefined {
    // The cast only satisfies the type; at run time "upcoming" reads
    // total_unread_pending_task_count_upcoming. A counted tab shows 0 until there is a reply,
    // while completed and archived have no count.
    return isCounted(tab) ? (this.counts.value?.[`total_unread_pending_task_count_${tab as 'current'}`] ?? 0) : undefined;
  }
}
