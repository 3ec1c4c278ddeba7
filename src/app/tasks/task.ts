import type { ListTab } from '../core/page/list-tabs';
import { countText } from '../core/ui/count.pipe';

/** A task as the lists show it. */
export interface TaskListItem {
  id: string;
  unread_status: '0' | '1';
  completed_status: '0' | '1';
  archive_status: '0' | '1';
  customer_name: string;
  task_added_date: string;
  task_template_name: string;
  membership_title: string;
  membership_enrolled_with_title: string;
  task_name: string;
  ymm: string;
  vin: string;
  trim_level: string;
}

/** What each change of status makes of a task. */
export const statuses = {
  completed: { completed_status: '1' },
  undo_completed: { completed_status: '0' },
  archive: { archive_status: '1' },
  undo_archive: { archive_status: '0' },
  read: { unread_status: '0' },
  unread: { unread_status: '1' },
} satisfies Record<string, Partial<TaskListItem>>;

export type StatusType = keyof typeof statuses;

/** Which tasks of a list are shown. */
export type TaskTab = 'current' | 'upcoming' | 'completed' | 'archived';

interface TaskFilter {
  name: string;
  title: string;
  values: Record<'task_completed_status' | 'task_archive_status' | 'task_filter_type', string>;
}

const filter = (name: string, task_completed_status: string, task_archive_status: string, task_filter_type = ''): TaskFilter => ({
  name,
  title: `${name} Tasks`,
  values: { task_completed_status, task_archive_status, task_filter_type },
});

export const taskTabs: Record<TaskTab, TaskFilter> = {
  current: filter('Current', '0', '0', 'current'),
  upcoming: filter('Upcoming', '0', '0', 'upcoming'),
  completed: filter('Completed', '1', '0'),
  archived: filter('Archived', 'all', '1'),
};

/** Of what is done nobody has to know how much there is. */
export const isCounted = (tab: string) => tab === 'current' || tab === 'upcoming';

/** The tabs, and how much there is to do on each. */
export const tabsWith = (counts: Partial<Record<TaskTab, number | string>>): ListTab[] =>
  Object.entries(taskTabs).map(([value, { name }]) => ({
    value,
    name,
    count: isCounted(value) ? countText(counts[value as TaskTab]) : undefined,
  }));

/** The tab that an address means. */
export const tabOf = ({ task_archive_status, task_completed_status, task_filter_type }: Partial<TaskFilter['values']>): TaskTab =>
  task_archive_status === '1'
    ? 'archived'
    : task_completed_status === '1'
      ? 'completed'
      : task_filter_type === 'upcoming'
        ? 'upcoming'
        : 'current';

/** Whether a task is one of those that were asked for. */
export const belongsToTab = (
  { completed_status, archive_status }: TaskListItem,
  { task_completed_status, task_archive_status }: Record<string, unknown>,
): boolean => archive_status === task_archive_status && (archive_status === '1' || [completed_status, 'all'].includes(String(task_completed_status)));

/** A vehicle whose tasks are shown, or that a task is about. */
export interface PersonVehicle {
  vehicle_id: string;
  vehicle_display: string;
}
