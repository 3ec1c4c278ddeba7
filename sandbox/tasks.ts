/*
 * Keeps a shop's list of reasons to get in touch with people, and shapes single tasks as list
 * items. A task's tab isn't stored but worked out by tabOf from its flags and its day, so it moves
 * from upcoming to current by itself. isOf ties tasks to people by id, and taskCounts puts both
 * together to count the unread ones.
 */
import { vehicleText } from './appointment-record';
import { day, shortDay } from './days';
import type { Person, PersonIds, Vehicle } from './model';
import { idsOf, nameOf } from './people';
import { perShop } from './per-shop';
import { seedTasks } from './seed/tasks';
import type { Shop } from './world';

/** Why somebody is to be reached. */
export const templates = {
  confirm_prebook_appt: { title: 'Confirm Booked Appointment', icon: 'fa-calendar-check', name: 'Ask whether the time still suits' },
  declined_service: { title: 'Declined Work', icon: 'fa-wrench', name: 'Offer the work that was declined at the last visit' },
  thank_you_call: { title: 'Thank You Call', icon: 'fa-heart', name: 'Ask how the car runs since the visit' },
  lost_customer: { title: 'Lost Customer', icon: 'fa-user-slash', name: 'Not seen for a long time' },
  membership_renewal: { title: 'Membership Renewal', icon: 'fa-percent', name: 'The membership ends soon' },
  custom_task: { title: 'Other Tasks', icon: 'fa-list-ul', name: 'Added by hand' },
};
export type Template = keyof typeof templates;

export interface Task extends PersonIds {
  id: string;
  template: Template;
  /** Its own line, if the template's doesn't say enough. */
  name: string;
  added: string;
  /** The day to do it; from then on it is current. */
  due: string;
  unread: boolean;
  completed: boolean;
  archived: boolean;
  owner: string;
  status: string;
  vehicle?: Vehicle;
  ro: string;
  appointment: string;
  membership: string;
}

export const tasks = perShop(seedTasks);

export type Tab = 'current' | 'upcoming' | 'completed' | 'archived';

/**
 * Archived beats completed, and both beat the date. `due` is compared as text, which needs the
 * year first, as in 2025-03-02; a task due today is current.
 */
export const tabOf = ({ archived, completed, due }: Task): Tab =>
  archived ? 'archived' : completed ? 'completed' : due > day() ? 'upcoming' : 'current';

/**
 * One matching id is enough. The check for an empty id keeps two people without one from being
 * taken for the same.
 */
export const isOf = ({ customer_id, subscriber_id }: Task, person: PersonIds): boolean =>
  (!!person.customer_id && customer_id === person.customer_id) || (!!person.subscriber_id && subscriber_id === person.subscriber_id);

/**
 * The task itself serves findPerson as the ids to look for. When nobody is found the name is
 * empty, and the flags go out as '1' or '0'.
 */
export function taskListItem(task: Task, shop: Shop): object {
  const person = shop.findPerson(task);
  return {
    id: task.id,
    unread_status: task.unread ? '1' : '0',
    completed_status: task.completed ? '1' : '0',
    archive_status: task.archived ? '1' : '0',
    customer_name: person ? nameOf(person) : '',
    task_added_date: shortDay(task.added),
    task_template_name: templates[task.template].title,
    membership_title: task.membership,
    membership_enrolled_with_title: '',
    task_name: task.name || templates[task.template].name,
    ymm: task.vehicle ? vehicleText(task.vehicle) : '',
    vin: task.vehicle ? `1HGCM8263${task.vehicle.id.padStart(8, '0')}` : '',
    trim_level: task.vehicle?.trim ?? '',
  };
}

/** How many of a person's tasks nobody has looked at. */
export function taskCounts(person: Person, shop: Shop): object {
  const count = (tab: Tab) =>
    tasks(shop).filter((task) => task.unread && isOf(task, idsOf(person)) && tabOf(task) === tab).length;
  // Completed and archived tasks are left out even when they are unread.
  return { cust_subs_unread_pending_task_count: count('current'), cust_subs_unread_upcoming_task_count: count('upcoming') };
}
