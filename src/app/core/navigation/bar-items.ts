/*
 * Describes the entries of the app's bars as plain data, so that one method can open any of them.
 * `Navigation.goToBarItem` marks the entry's `name` as active and passes target, values and title
 * on to `go`, guarded and without a way back.
 */
import type { UnreadCounters } from '../api/records';
import type { Query } from './query';
import type { TargetName } from './targets';

/** A list that the bars lead to, always from its beginning. */
export interface BarItem {
  /** What a page calls itself to have this item marked. */
  name: string;
  label: string;
  icon?: string;
  /**
   * Being a key of `UnreadCounters`, a misspelled counter fails to compile.
   */
  counter?: keyof UnreadCounters;
  target: TargetName;
  /**
   * Laid over the target's own defaults by `go`, so only what differs from them is needed.
   */
  values?: Query;
  /** Heads the list. */
  title?: string;
  /**
   * Leaves the `tstamp` out of the address. `Navigation.open` still adds one when that same
   * address is on screen, as the page would not reload otherwise.
   */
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
    title: 'Appointments',
  },
  {
    name: 'tasks',
    label: 'Tasks',
    icon: 'fas fa-list-ul',
    counter: 'unread_pending_task_count',
    target: 'task-list',
    values: { task_filter_type: 'current' },
    title: 'Current Tasks',
  },
  {
    name: 'inbox',
    label: 'Inbox',
    icon: 'fas fa-envelope',
    counter: 'unread_msg_count',
    target: 'inbox-list',
    title: 'Inbox',
  },
  {
    name: 'chats',
    label: 'Messages',
    icon: 'fas fa-comment',
    counter: 'unread_chat_count',
    target: 'chat-list',
    title: 'Open Messages',
  },
  {
    name: 'reviews',
    label: 'Reviews',
    icon: 'fas fa-star',
    counter: 'unread_review_count',
    target: 'review-list',
    title: 'Reviews',
  },
];

/**
 * The bell has `markedByPage`, so tapping it leaves the former mark in place.
 */
export const headerItems: BarItem[] = [
  {
    name: 'live_chats',
    label: 'Chats',
    icon: 'fas fa-comments',
    counter: 'public_unread_chat_count',
    target: 'public-chat-list',
    title: 'Open Chats',
    untimed: true,
  },
  {
    name: 'reminders',
    label: 'Reminders',
    icon: 'fas fa-bell',
    counter: 'unread_reminder_count',
    target: 'reminder-alert-list',
    title: 'Reminders',
    untimed: true,
    markedByPage: true,
  },
];

/** Stands where the way back would be. */
export const profileItem: BarItem = { name: 'usermenu', label: 'User Account', target: 'user-account' };
