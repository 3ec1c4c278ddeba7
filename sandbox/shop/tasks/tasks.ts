/*
 * Holds the tasks of each shop and turns them into the records that lists and pages get. The list
 * is seeded at the first call of `tasks`, and every later call returns that same array, so a
 * change to a task is seen by all who read it. `tabOf` derives the tab from a task's state each
 * time instead of storing it. `taskRecord` builds on `taskListItem`, so a field added to the list
 * item reaches the page as well.
 */
import { nextOf, vehicleText } from '../appointments/appointment-record';
import { day, shortDay } from '../days';
import { nameOfUser } from '../history';
import type { Person, PersonIds } from '../people/model';
import { emailsOf, idsOf, nameOf, phoneEntry, phonesOf } from '../people/people';
import { perShop } from '../per-shop';
import type { Shop } from '../shop';
import { templates, type Task, type Template } from './model';
import { seedTasks } from './seed';

export const tasks = perShop(seedTasks);

export type Tab = 'current' | 'upcoming' | 'completed' | 'archived';

/**
 * The order of the tests decides: archived wins over completed, and both win over the date. A task
 * due today is current already, since only a later day is upcoming. The days are compared as text,
 * so `day` has to give a form that sorts by date.
 */
export const tabOf = ({ archived, completed, due }: Task): Tab =>
  archived ? 'archived' : completed ? 'completed' : due > day() ? 'upcoming' : 'current';

/**
 * One matching id is enough. The person's id must not be empty, or else two records that both lack
 * a customer id would pass for the same person.
 */
export const isOf = ({ customer_id, subscriber_id }: Task, person: PersonIds): boolean =>
  (!!person.customer_id && customer_id === person.customer_id) || (!!person.subscriber_id && subscriber_id === person.subscriber_id);

/**
 * A task whose person is not found still gives a record, with an empty name. The states go out as
 * '1' and '0', not as booleans. The `vin` is made up from the vehicle's id, filled with zeros to
 * eight places: id 42 gives 1HGCM826300000042, which has the usual 17 characters.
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
  // Unread tasks that are completed or archived land in neither count, because only two tabs are
  // asked for. Each count goes through the shop's whole list.
  const count = (tab: Tab) =>
    tasks(shop).filter((task) => task.unread && isOf(task, idsOf(person)) && tabOf(task) === tab).length;
  return { cust_subs_unread_pending_task_count: count('current'), cust_subs_unread_upcoming_task_count: count('upcoming') };
}

/**
 * The value is derived from the name: 'Left a message' becomes 'left_a_message'. Renaming a status
 * therefore changes its value, too.
 */
export const customStatuses = ['Left a message', 'Calls back', 'Not interested'].map((name) => ({
  name,
  value: name.toLowerCase().replaceAll(' ', '_'),
}));

/**
 * `staff_id` is the same `uid` that a seeded task has as its `owner`, so the two can be matched.
 */
export const owners = (shop: Shop) => shop.users.map((user) => ({ staff_id: user.profile.uid, staff_name: nameOfUser(user) }));

const scripts: Partial<Record<Template, [phone: string, text: string]>> = {
  confirm_prebook_appt: [
    'Good morning, this is Trellisor Auto.\nYou are booked with us soon: does the time still suit you?\n\nIf not: offer the next free morning.',
    'Hi! Does your appointment with us still suit you? Just answer YES or NO.',
  ],
  declined_service: ['Last time you wanted to wait with some of the work. Shall we look at it now?', 'Shall we take care of the rest of the work now?'],
};

/** The task as its page shows it. */
export function taskRecord(task: Task, shop: Shop): object {
  // May be undefined, and the fields below allow for it. A person with both records counts as
  // connected, one without a subscriber as standalone, and a mere subscriber as neither.
  const person = shop.findPerson(task);
  // Looked up by the vehicle, not by the person. Whether it was imported decides which of the two
  // schedule ids below is filled; the other stays empty.
  const appointment = nextOf(task.vehicle, shop);
  // A template without a script gets two empty texts, and the empty text then leaves the email
  // subject empty as well.
  const [phone = '', text = ''] = scripts[task.template] ?? [];
  // The list item has to come first: it sets `membership_enrolled_with_title` to an empty text,
  // which the line further down replaces when there is a membership.
  return {
    ...taskListItem(task, shop),
    customer_id: task.customer_id,
    subscriber_id: task.subscriber_id,
    is_connected_cust: !!person?.customer && !!person.subscriber,
    is_standalone_cust: !!person && !person.subscriber,
    user_phone_array_new: person ? phonesOf(person).map(phoneEntry) : [],
    email_list_array: person ? emailsOf(person) : {},
    cust_marketing_permission: person?.customer?.marketing,
    customer_followup_preference: person?.customer?.followup,
    is_subc_cust_case: !!person,
    is_show_score_card: !!person?.customer,
    task_type: task.template,
    task_template_id: task.template,
    fa_icon: templates[task.template].icon,
    task_custom_status: task.status,
    task_custom_status_list: customStatuses,
    task_owner_id: task.owner,
    staff_list: owners(shop),
    task_custom_date: task.due,
    is_show_add_internal_note: true,
    phone_script_content: phone,
    text_script_content: text,
    text_script_image_data: '',
    email_message_subject: text && templates[task.template].title,
    custom_email_message_content: text,
    is_vehicle_info: !!task.vehicle,
    vehicle_trim: task.vehicle?.trim ?? '',
    vehicle_make_logo_img: '',
    vehicle_service_status_text: person?.customer?.last_visit ? `Last serviced ${shortDay(person.customer.last_visit)}` : '',
    is_vehicle_last_serviced: !!person?.customer?.last_visit,
    is_vehicle_inactive: false,
    upcoming_appt_text: appointment ? `Booked for ${shortDay(appointment.date)}` : 'No upcoming appointment',
    is_upcoming_appt: !!appointment,
    is_membership_info: !!task.membership,
    membership_image: '',
    membership_enrolled_with_title: task.membership && 'Enrolled at the counter',
    vehicle_filter_for_service: task.vehicle?.id ?? '',
    ronumber: task.ro,
    tolvane_vehicle_id: task.vehicle?.id ?? '',
    manual_schedule_id: appointment && !appointment.imported ? appointment.id : '',
    tolvane_schedule_id: appointment?.imported ? appointment.id : '',
    tekmetric_RO_url: '',
    tekmetric_appointment_url: '',
    current_ro_fTransactionTotal_display: '',
    current_ro_service_date: '',
    is_call_progress: false,
    customer_call_progress_text: '',
  };
}
