/*
 * Lists the tasks that match the shared filters and lets one or many of them change status. On
 * load the address is written into those filters through TaskWays, and the list builds its request
 * from them. Each reply also brings the owners, the waiting counts and the kind of list, which
 * decide what the page offers. Row actions, bulk deeds and opening a task all end in
 * save_task_status, which changes the rows here and sends the change to the server.
 */
import { Component, inject } from '@angular/core';
import { isOn, listOf, type Flag, type Listed } from '../../core/api/records';
import { share } from '../../core/common/common';
import type { MenuEntry } from '../../core/overlays/overlays';
import { ListTabs, type ListTab } from '../../core/page/list-tabs';
import { LongList } from '../../core/page/long-list';
import { Selection, type BulkDeed } from '../../core/page/selection';
import { changeOf, idsOf } from '../../core/page/paged-list';
import { SignedInPage } from '../../core/page/signed-in-page';
import { SortingFrame } from '../../core/page/sorting-frame';
import { parts } from '../../core/ui/parts';
import { belongsToTab, statuses, tabsWith, type StatusType, type TaskListItem, type TaskTab } from '../task';
import { TaskRow } from '../task-row';
import { TaskWays } from '../task-ways';

interface TaskOwner {
  staff_id: string;
  staff_name: string;
}

const isRead = ({ unread_status }: TaskListItem) => unread_status === '0';
const isCompleted = ({ completed_status }: TaskListItem) => completed_status === '1';

/** The shop's work queue: whom to reach next, worked through from top to bottom. */
@Component({
  selector: 'app-task-list',
  imports: [parts, ListTabs, LongList, SortingFrame, TaskRow],
  templateUrl: './task-list.page.html',
})
export class TaskListPage extends SignedInPage {
  protected override readonly tab = 'tasks';
  protected readonly ways = inject(TaskWays);

  protected task_tab_type: TaskTab = 'current';
  protected owners: TaskOwner[] = [];
  protected empty_task_list_msg = '';
  /**
   * Set from the tab on load and again from each reply, so the bulk deeds fit the list even before
   * the server has answered.
   */
  private isArchive = false;
  private isCompletedList = false;
  private waiting: Partial<Record<TaskTab, number>> = {};

  protected readonly list = this.pagedList<TaskListItem>({
    endpoint: 'get_task_list',
    // A function, so that a request takes the filters as they are at that moment, not as they were
    // when the page was built.
    body: () => ({ task_customer_id: '', ...this.ways.filters }),
    rows: 'task_list_data',
    more: 'is_more_task_list',
    cache: () => this.common.task_folder_main_list,
    belongs: belongsToTab,
    took: (reply) => {
      this.common.task_list_page_name = String(reply['task_list_page_name'] || this.common.task_list_page_name);
      this.owners = listOf(reply['task_owner_list'] as Listed<TaskOwner>);
      this.empty_task_list_msg = String(reply['empty_task_list_msg'] ?? '');
      this.isArchive = isOn(reply['is_archive_task_list'] as Flag);
      this.isCompletedList = isOn(reply['is_completed_task_list'] as Flag);
      this.waiting = {
        current: Number(reply['total_unread_pending_task_count']),
        upcoming: Number(reply['total_unread_upcoming_task_count']),
      };
    },
  });

  /**
   * Fields are set in the order they stand, so the list must come before this. Its rows may not be
   * there yet, which counts as an empty list.
   */
  protected readonly selection = new Selection(this.list, () => this.list.rows ?? []);
  /**
   * The archive action asks for confirmation inside TaskWays before it calls back here; the others
   * call back at once.
   */
  protected readonly rowActions = this.ways.rowActions((task, status) => void this.save_task_status(task, status));

  /**
   * The deeds come in opposite pairs, and at most one of a pair is offered. One read task among
   * three is enough for Mark Unread, and Mark Read needs all three unread. In the archive only
   * Undo Archive is left.
   */
  protected readonly bulkDeeds: BulkDeed<TaskListItem>[] = [
    this.bulk('Mark Unread', 'far fa-envelope', 'unread', (tasks) => !this.isSettled && tasks.some(isRead)),
    this.bulk('Mark Read', 'far fa-envelope-open', 'read', (tasks) => !this.isSettled && !tasks.some(isRead)),
    this.bulk('Undo Complete', 'fas fa-undo', 'undo_completed', (tasks) => !this.isArchive && tasks.some(isCompleted)),
    this.bulk('Complete', 'fas fa-check', 'completed', (tasks) => !this.isArchive && !tasks.some(isCompleted)),
    this.bulk('Undo Archive', 'fas fa-undo', 'undo_archive', () => this.isArchive),
    this.bulk('Archive', 'fas fa-archive', 'archive', () => !this.isArchive),
  ];

  protected readonly actions: MenuEntry[] = [
    { text: 'Search Tasks ', does: () => this.search() },
  ];

  protected get title(): string {
    return this.common.task_list_page_name || 'Tasks';
  }

  protected get tabs(): ListTab[] {
    return tabsWith(this.waiting);
  }

  /**
   * Read and unread no longer matter for tasks that are completed or archived.
   */
  private get isSettled(): boolean {
    return this.isArchive || this.isCompletedList;
  }

  protected override load(): void {
    // Has to run before the list is entered, because the request body is built from the filters
    // that this writes.
    this.task_tab_type = this.ways.read(this.query);
    this.isArchive = this.task_tab_type === 'archived';
    this.isCompletedList = this.task_tab_type === 'completed';
    share(this.common, { task_customer_id: '', task_subscriber_id: '' });
    void this.list.enter();
  }

  /**
   * Choosing the owner already in force does nothing. Otherwise the new owner is spread last, so
   * it replaces the one among the current filters.
   */
  protected on_change_task_owner(task_filter_owner_id: string): void {
    if (task_filter_owner_id !== this.common.task_filter_owner_id) {
      void this.nav.go('task-list', { ...this.ways.filters, task_filter_owner_id });
    }
  }

  protected async open(task: TaskListItem): Promise<void> {
    // Read before navigating, since the filter is shared state and may have changed once the wait
    // is over.
    const isLater = this.common.task_filter_type === 'upcoming';
    this.list.keepPlace();
    // The name "task_list_page" is what leaveTask looks for to come back to this list with its
    // filter type.
    await this.ways.go_to_task_detail_page(task.id, 'task_list_page', true);
    // What comes later is still to be done when its day has come.
    if (!isLater) {
      // Nobody waits for this, nor misses it.
      await this.save_task_status(task, 'read', { other: 'ignore' });
    }
  }

  /**
   * Hands the filters on, so the folders page opens on the tab that this list was showing.
   */
  protected override back(): void {
    void this.nav.go('task-folders', this.ways.filters);
  }

  private bulk(text: string, icon: string, status: StatusType, when: (tasks: TaskListItem[]) => boolean): BulkDeed<TaskListItem> {
    return { text, icon, when, does: (tasks) => void this.save_task_status(tasks, status) };
  }

  /** Shows at once what becomes of one task or many, and tells the server. */
  private async save_task_status(tasks: TaskListItem | TaskListItem[], status: StatusType, how?: { other: 'ignore' }): Promise<void> {
    // The request is already under way when the list gets the change. Completing a task on the
    // current tab sets completed_status to "1" against a filter of "0", so belongsToTab no longer
    // accepts it; in the archive the filter "all" still does. Only completing and its undoing ask
    // for a toast, and what the caller passes in how wins over these defaults.
    await this.list.change(
      changeOf<TaskListItem>(idsOf(tasks), statuses[status]),
      this.ways.save_task_status(tasks, status, { overlay: false, toast: status === 'completed' || status === 'undo_completed', ...how }),
    );
  }

  private search(): void {
    void this.nav.go('search-task', {}, { hand: { task_search_back_page: 'task_list' } });
  }
}
