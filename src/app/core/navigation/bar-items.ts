import type { UnreadCounters } from '../api/records';
import type { Common, Scope } from '../common/common';
import type { Query } from './query';
import type { TargetName } from './targets';

/** A list that the bars lead to, always from its beginning. */
export interface BarItem {
  /** What a page calls itself to have this item marked. */
  name: string;
  label: string;
  icon?: string;
  counter?: keyof UnreadCounters;
  target: TargetName;
  values?: Query;
  /** Fields that say where in the area the user begins. */
  set?: Partial<Common>;
  scope?: Partial<Scope>;
  untimed?: boolean;
  /** Stays unmarked until its page is there. */
  markedByPage?: boolean;
}

export const barTabs: BarItem[] = [
  { name: 'customers', label: 'Customers', icon: 'fas fa-user', target: 'customers' },
  {
    name: 'schedule',
    label: 'Schedule',
    icon: 'fas fa-calendar',
    target: 'schedule-list',
    set: { is_appt_case_from_customer: false, schedule_list_page_name: 'Appointments' },
    scope: { schedule_back_list_page: '' },
  },
  {
    name: 'tasks',
    label: 'Tasks',
    icon: 'fas fa-list-ul',
    counter: 'unread_pending_task_count',
    target: 'task-list',
    values: { task_filter_type: 'current' },
    set: { is_task_case_from_customer: false, task_list_page_name: 'Current Tasks' },
    scope: { task_back_list_page: '' },
  },
  {
    name: 'inbox',
    label: 'Inbox',
    icon: 'fas fa-envelope',
    counter: 'unread_msg_count',
    target: 'inbox-list',
    set: { inbox_message_list_page_name: 'Inbox' },
    scope: { inbox_back_list_page: '' },
  },
  {
    name: 'chats',
    label: 'Messages',
    icon: 'fas fa-comment',
    counter: 'unread_chat_count',
    target: 'chat-list',
    set: { chat_list_page_name: 'Open Messages' },
  },
  {
    name: 'reviews',
    label: 'Reviews',
    icon: 'fas fa-star',
    counter: 'unread_review_count',
    target: 'review-list',
    set: { review_list_page_name: 'Reviews' },
    scope: { review_back_list_page: '' },
  },
];

export const headerItems: BarItem[] = [
  {
    name: 'live_chats',
    label: 'Chats',
    icon: 'fas fa-comments',
    counter: 'public_unread_chat_count',
    target: 'public-chat-list',
    set: { public_chat_list_page_name: 'Open Chats' },
    untimed: true,
  },
  {
    name: 'reminders',
    label: 'Reminders',
    icon: 'fas fa-bell',
    counter: 'unread_reminder_count',
    target: 'reminder-alert-list',
    set: { reminder_list_page_name: 'Reminders' },
    untimed: true,
    markedByPage: true,
  },
];

/** Stands where the way back would be. */
export const profileItem: BarItem = { name: 'usermenu', label: 'User Account', target: 'user-account' };
