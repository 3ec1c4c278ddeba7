import { vehicleText } from '../appointments/appointment-record';
import { Refusal } from '../../http/area';
import type { Data } from '../../http/data';
import { day, shortDay } from '../days';
import { addEntry, nameOfUser } from '../history';
import type { Person, PersonIds, Vehicle } from '../people/model';
import { idsOf, nameOf } from '../people/people';
import { perShop } from '../per-shop';
import { seedTasks } from './seed';
import type { Session, Shop } from '../../world';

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

export const tabOf = ({ archived, completed, due }: Task): Tab =>
  archived ? 'archived' : completed ? 'completed' : due > day() ? 'upcoming' : 'current';

export const isOf = ({ customer_id, subscriber_id }: Task, person: PersonIds): boolean =>
  (!!person.customer_id && customer_id === person.customer_id) || (!!person.subscriber_id && subscriber_id === person.subscriber_id);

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
  return { cust_subs_unread_pending_task_count: count('current'), cust_subs_unread_upcoming_task_count: count('upcoming') };
}

export const customStatuses = ['Left a message', 'Calls back', 'Not interested'].map((name) => ({
  name,
  value: name.toLowerCase().replaceAll(' ', '_'),
}));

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
  const person = shop.findPerson(task);
  const appointment = shop.appointments.find(({ id }) => id === task.appointment);
  const [phone = '', text = ''] = scripts[task.template] ?? [];
  return {
    ...taskListItem(task, shop),
    customer_id: task.customer_id,
    subscriber_id: task.subscriber_id,
    is_connected_cust: !!person?.customer && !!person.subscriber,
    is_standalone_cust: !!person && !person.subscriber,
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
    manual_schedule_id: appointment && !appointment.synced ? appointment.id : '',
    tolvane_schedule_id: appointment?.synced ? appointment.id : '',
    tekmetric_RO_url: '',
    tekmetric_appointment_url: '',
    current_ro_fTransactionTotal_display: '',
    current_ro_service_date: '',
    is_call_progress: false,
    customer_call_progress_text: '',
  };
}

/** The shop's own status of a task, or the day to do it. */
export function changeTask(data: Data, { user }: Session, shop: Shop): object {
  const task = tasks(shop).find(({ id }) => id === data.text('task_id'));
  if (!task) {
    throw new Refusal('Sorry! This task could not be found.');
  }
  const isDay = data.text('log_type') === 'task_custom_date';
  task.due = isDay ? data.text('task_custom_date') : task.due;
  task.status = isDay ? task.status : data.text('task_custom_status');
  const status = customStatuses.find(({ value }) => value === task.status)?.name ?? '';
  const log_history_name = isDay ? `Followup date: ${shortDay(task.due)}` : `Status: ${status}`;
  addEntry(shop, task.id, { user, fields: { is_task_custom_status_case: true, log_history_name } });
  return { message: isDay ? 'Followup date saved.' : 'Status saved.' };
}
