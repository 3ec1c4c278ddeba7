import { inject, Injectable } from '@angular/core';
import { Common, share } from '../core/common/common';
import { Navigation } from '../core/navigation/navigation';
import type { Query } from '../core/navigation/query';
import { Overlays } from '../core/overlays/overlays';
import { Actions, nameOf, type Deed } from '../core/page/actions';
import { changeOf, changeRows, idsOf } from '../core/page/paged-list';
import type { RowAction } from '../core/page/list-row';
import type { Reply } from '../core/api/records';
import { statuses, tabOf, taskTabs, type StatusType, type TaskListItem, type TaskTab } from './task';

type NamedTask = Pick<TaskListItem, 'id' | 'customer_name'>;

/** What the lists of tasks have in common: their filters, the way to a task, and what becomes of one. */
@Injectable({ providedIn: 'root' })
export class TaskWays {
  private readonly common = inject(Common);
  private readonly scope = this.common.main_scope_data;
  private readonly nav = inject(Navigation);
  private readonly deeds = inject(Actions);
  private readonly overlays = inject(Overlays);

  /** Takes the filters of an address over; answers the tab that they mean. */
  read(query: Query): TaskTab {
    const tab = tabOf(query);
    const { task_template_id, task_completed_status, task_archive_status, task_filter_type } = query;
    share(this.common, {
      task_template_id: task_template_id || 'all',
      task_completed_status: task_completed_status || '0',
      task_archive_status: task_archive_status || '0',
      // Who names none means what is to be done now.
      task_filter_type: tab === 'current' ? 'current' : (task_filter_type ?? ''),
      task_filter_owner_id: this.common.task_filter_owner_id || 'all',
    });
    return tab;
  }

  /** Opens one tab of a template's tasks; whose they are is chosen there. */
  openTab(tab: TaskTab, task_template_id = this.common.task_template_id): Promise<boolean> {
    const { values, title } = taskTabs[tab];
    return this.nav.go('task-list', { ...values, task_template_id, task_filter_owner_id: 'all' }, { title });
  }

  /** The filters as they are. */
  get filters(): Query {
    const { task_template_id, task_completed_status, task_archive_status, task_filter_type, task_filter_owner_id } = this.common;
    return { task_template_id, task_completed_status, task_archive_status, task_filter_type, task_filter_owner_id };
  }

  /** Opens a task; its way back is the list that it was opened from. */
  go_to_task_detail_page(task_id: string, task_back_list_page: string, backHere = false): Promise<boolean> {
    return this.nav.go('task-details', { task_id }, { backHere, hand: { task_back_list_page } });
  }

  /** Leaves a task for the list that it was opened from. */
  leaveTask(): void {
    const { task_customer_id, task_subscriber_id } = this.common;
    const { task_filter_type, ...filters } = this.filters;
    switch (this.scope.task_back_list_page) {
      case 'search_page':
        return void this.nav.go('search-task');
      case 'search_customer_page':
        return this.openPersonTasks(task_customer_id, task_subscriber_id);
      case 'task_list_page':
        return void this.nav.go('task-list', { ...filters, task_filter_type });
      default:
        // Whoever came another way begins with what is to be done now.
        void this.nav.go('task-list', filters);
    }
  }

  openPersonTasks(task_customer_id: string, task_subscriber_id: string): void {
    // Only the archive shows what is completed beside what isn't.
    const task_completed_status = this.common.task_completed_status === '1' ? '1' : '0';
    const person = { task_customer_id, task_subscriber_id, task_filter_vehicle_id: 'all' };
    void this.nav.go('search-customer-task', { ...taskTabs.current.values, task_completed_status, ...person });
  }

  /** What a row offers when it slides aside. */
  rowActions(save: (task: TaskListItem, status: StatusType) => void): RowAction<TaskListItem>[] {
    const isLive = ({ archive_status }: TaskListItem) => archive_status === '0';
    return [
      {
        text: 'Mark As\nComplete',
        icon: 'fas fa-check',
        color: 'success',
        when: (task) => isLive(task) && task.completed_status === '0',
        does: (task) => save(task, 'completed'),
      },
      {
        text: 'Undo\nComplete',
        icon: 'fas fa-undo',
        when: (task) => isLive(task) && task.completed_status === '1',
        does: (task) => save(task, 'undo_completed'),
      },
      {
        text: 'Mark As\nUnread',
        icon: 'far fa-envelope',
        when: (task) => isLive(task) && task.unread_status === '0' && task.completed_status === '0',
        does: (task) => save(task, 'unread'),
      },
      {
        text: 'Archive\nTask',
        icon: 'fas fa-archive',
        color: 'danger',
        when: isLive,
        does: (task) => void this.confirm_archive_task(task).then((yes) => yes && save(task, 'archive')),
      },
      {
        text: 'Undo \nArchive',
        icon: 'fas fa-undo',
        when: ({ archive_status }) => archive_status === '1',
        does: (task) => save(task, 'undo_archive'),
      },
    ];
  }

  confirm_archive_task({ completed_status }: Pick<TaskListItem, 'completed_status'>): Promise<boolean> {
    return this.overlays.ask({
      message:
        completed_status === '0'
          ? 'Are you sure you want to archive this task without completing it?'
          : 'Are you sure you want to archive this completed task?',
    });
  }

  /** Changes one task or many, in all lists; answers whether it was done. */
  save_task_status(tasks: NamedTask | NamedTask[], status_type: StatusType, { saved, ...how }: Partial<Deed<Reply>> = {}): Promise<boolean> {
    const task_id = idsOf(tasks);
    return this.deeds.do({
      endpoint: 'save_task_status',
      name: nameOf(tasks, ({ customer_name }) => `Task for ${customer_name}`, 'tasks'),
      row: `${task_id} ${status_type}`,
      data: { task_id, status_type },
      saved: (reply) => {
        changeRows(this.common.task_folder_main_list, changeOf<TaskListItem>(task_id, statuses[status_type]));
        saved?.(reply);
      },
      ...how,
    });
  }
}
