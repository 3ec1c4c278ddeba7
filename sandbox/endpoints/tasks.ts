/*
 * Lists, searches, adds and changes a shop's follow-up tasks. Handlers take tasks from tasks(shop)
 * and change those objects in place, so later lists and counts see the result. Lists and unread
 * counts both rely on tabOf to place a task in a tab, which keeps them in agreement. Changes by
 * staff to a task's status, date or activity also go into the history under the task's id.
 */
import { area, Refusal, type Request } from '../http/area';
import type { Data } from '../http/data';
import type { Session } from '../live/session';
import { vehicleText } from '../shop/appointments/appointment-record';
import { day, longDay, shortDay } from '../shop/days';
import { addEntry, historyOf } from '../shop/history';
import type { Shop } from '../shop/shop';
import { templates, type Task, type Template } from '../shop/tasks/model';
import { customStatuses, isOf, owners, tabOf, taskListItem, taskRecord, tasks, type Tab } from '../shop/tasks/tasks';
import { pageOf } from './shared/paging';
import { isSearched } from './shared/search';

/**
 * Without a template, the tasks of all folders are counted.
 */
const unread = (shop: Shop, tab: Tab, template?: string): number =>
  tasks(shop).filter((task) => task.unread && tabOf(task) === tab && (!template || task.template === template)).length;

/**
 * The order decides when several are set: archived wins over completed, and completed over
 * upcoming.
 */
const askedTab = (data: Data): Tab =>
  data.on('task_archive_status')
    ? 'archived'
    : data.on('task_completed_status')
      ? 'completed'
      : data.text('task_filter_type') === 'upcoming'
        ? 'upcoming'
        : 'current';

/**
 * The fields to lay over a task and the message to answer with, by status_type. Archiving doesn't
 * touch completed, so a task taken out of the archive is as done or as open as it was before.
 */
const changes: Record<string, [Partial<Task>, string]> = {
  completed: [{ completed: true }, 'Task completed.'],
  undo_completed: [{ completed: false }, 'Task is open again.'],
  archive: [{ archived: true }, 'Task archived.'],
  undo_archive: [{ archived: false }, 'Task taken out of the archive.'],
  read: [{ unread: false }, 'Marked as read.'],
  unread: [{ unread: true }, 'Marked as unread.'],
};

/**
 * Refuses an unknown id, so callers can use the result without a check.
 */
function askedTask(data: Data, shop: Shop): Task {
  const task = tasks(shop).find(({ id }) => id === data.text('task_id'));
  if (!task) {
    throw new Refusal('Sorry! This task could not be found.');
  }
  return task;
}

export const taskArea = area(
  {
    get_task_folder_data: (_, shop) => ({
      task_folder_data: {
        total_unread_pending_task_count_current: unread(shop, 'current'),
        total_unread_pending_task_count_upcoming: unread(shop, 'upcoming'),
        folder_list: Object.entries(templates).map(([id, { title }]) => ({
          id,
          title,
          unread_pending_task_count_current: unread(shop, 'current', id),
          unread_pending_task_count_upcoming: unread(shop, 'upcoming', id),
        })),
      },
    }),

    get_task_list: ({ data }, shop) => {
      const tab = askedTab(data);
      // An empty filter means the same as 'all'.
      const template = data.text('task_template_id') || 'all';
      const owner = data.text('task_filter_owner_id') || 'all';
      const vehicle = data.text('task_filter_vehicle_id') || 'all';
      const person = { customer_id: data.text('task_customer_id'), subscriber_id: data.text('task_subscriber_id') };
      // Either id narrows the list to one person, and also decides under which name the title is
      // returned below.
      const isOne = !!person.customer_id || !!person.subscriber_id;
      // filter makes a new array, so sorting it leaves the shop's own list in its order. Upcoming
      // tasks run from the earliest due date to the latest, the other tabs the other way: of the
      // 1st and the 3rd, upcoming shows the 1st on top, completed the 3rd.
      const found = tasks(shop)
        .filter(
          (task) =>
            tabOf(task) === tab &&
            (template === 'all' || task.template === template) &&
            (owner === 'all' || task.owner === owner) &&
            (vehicle === 'all' || task.vehicle?.id === vehicle) &&
            (!isOne || isOf(task, person)),
        )
        .sort((a, b) => (tab === 'upcoming' ? 1 : -1) * a.due.localeCompare(b.due));
      // Takes the list already filtered and sorted, since a page cut earlier would miss tasks or
      // show them out of order.
      const { rows, more, next } = pageOf(found, data, (task) => taskListItem(task, shop));
      const title = `${tab[0].toUpperCase()}${tab.slice(1)} Tasks`;
      // 'all' is no folder, so its lookup in templates falls back on the tab's title, such as
      // 'Upcoming Tasks'. shop.unread() is spread last, so its values win over fields of the same
      // name.
      return {
        task_list_data: rows,
        is_more_task_list: more,
        next_page: next,
        is_archive_task_list: tab === 'archived',
        is_completed_task_list: tab === 'completed',
        empty_task_list_msg: `No ${title}.`,
        ...(isOne ? { search_customer_task_page_name: title } : { task_list_page_name: templates[template as Template]?.title ?? title }),
        task_owner_list: owners(shop),
        total_unread_pending_task_count: unread(shop, 'current'),
        total_unread_upcoming_task_count: unread(shop, 'upcoming'),
        ...shop.unread(),
      };
    },

    get_single_task_details: ({ data }, shop) => ({ single_task_data: taskRecord(askedTask(data, shop), shop), ...shop.unread() }),
    get_single_task_log_history: ({ data }, shop) => ({ log_history_list_data: historyOf(shop, askedTask(data, shop).id) }),

    save_task_owner: ({ data }, shop) => {
      const task = askedTask(data, shop);
      // The id has to be on the list of owners, which also supplies the name for the message.
      const owner = owners(shop).find(({ staff_id }) => staff_id === data.text('task_owner_id'));
      if (!owner) {
        throw new Refusal('Nobody of that name works here.');
      }
      task.owner = owner.staff_id;
      return { message: `${owner.staff_name} takes care of this task.` };
    },

    get_task_activity_list: () => ({
      task_activity_list: ['Called', 'Visited the customer', 'Ordered parts', 'Sent a card'].map((name) => ({ name, value: name })),
    }),
    save_task_activity_log: ({ data, session }, shop) => {
      // Shares its flag with the entries changeTask writes. The activity exists just as this
      // entry; the task's own fields stay as they are.
      const fields = { is_task_custom_status_case: true, log_history_name: `Activity: ${data.text('task_activity_id')}` };
      addEntry(shop, askedTask(data, shop).id, { user: session.user, fields });
      return { message: 'Activity added.' };
    },

    get_task_search_list: ({ data }, shop) => {
      const mode = data.text('search_mode');
      // Without a mode, archived and other tasks are both searched; 'archive' keeps the archived
      // ones, and a different mode those that aren't. A task carries customer_id and subscriber_id
      // itself, so it can be handed to findPerson. One whose person isn't found is left out.
      const found = tasks(shop).filter((task) => {
        const person = shop.findPerson(task);
        return (!mode || task.archived === (mode === 'archive')) && !!person && isSearched(person, data);
      });
      const { rows, more, next } = pageOf(found, data, (task) => taskListItem(task, shop));
      return { search_task_list_data: rows, is_more_task_list: more, next_page: next };
    },

    save_task_status: ({ data }, shop) => {
      // Takes a single id and a list of them alike, so one task and a whole selection go through
      // the same steps.
      const ids = [data.text('task_id'), ...data.texts('task_id')];
      // An unknown type lays no fields over the tasks and says that nothing changed.
      const [fields, message] = changes[data.text('status_type')] ?? [{}, 'Nothing changed.'];
      tasks(shop)
        .filter(({ id }) => ids.includes(id))
        .forEach((task) => Object.assign(task, fields));
      // Counted after the change, so the answer carries the new unread numbers.
      return { message, ...shop.unread() };
    },

    // The flags say which further lists a type needs: a declined_service asks for a vehicle and a
    // repair order. An id offered here must be a key of templates, or create_manual_task refuses
    // it.
    get_manual_allow_task_type_list: (_, shop) => ({
      task_type_list: [
        { id: 'custom_task', title: 'Call Back' },
        { id: 'thank_you_call', title: 'Thank You Call', is_vehicle_list_require: true },
        { id: 'declined_service', title: 'Declined Work', is_vehicle_list_require: true, is_ro_list_require: true },
      ],
      task_custom_status_list: customStatuses,
      task_owner_list: owners(shop),
    }),

    // An unknown person gives an empty list rather than a refusal.
    get_customer_vehicle_list: ({ data }, shop) => ({
      vehicle_list_data: (shop.findPerson(personOf(data))?.vehicles ?? []).map((vehicle) => ({
        vehicle_id: vehicle.id,
        vehicle_display: vehicleText(vehicle),
      })),
    }),

    // Keeps the visits of the chosen vehicle; their numbers come back as ro_number when a task is
    // created.
    get_customer_vehicle_base_ro_list: ({ data }, shop) => ({
      ro_list_data: (shop.findPerson(personOf(data))?.visits ?? [])
        .filter(({ vehicle }) => vehicle.id === data.text('vehicle_id'))
        .map(({ ro, date, total }) => ({ RONumber: ro, display: `# ${ro}, ${shortDay(date)}, ${total}` })),
    }),

    create_manual_task: ({ data, session }: Request, shop) => {
      const ids = { customer_id: data.text('task_customer_id'), subscriber_id: data.text('task_subscriber_id') };
      const person = shop.findPerson(ids);
      const due = data.text('task_custom_date');
      // Checked before anything is added. The last test is also what the cast to Template below
      // rests on.
      if (!person || !due || !(data.text('task_template_id') in templates)) {
        throw new Refusal('Please choose a type and a date.');
      }
      // Both ids are stored on the task, as searches find its person by them. It starts out
      // unread, so it enters the unread counts, and belongs to whoever adds it unless an owner is
      // chosen. Without a matching vehicle the field stays undefined.
      tasks(shop).push({
        id: shop.newId(),
        ...ids,
        template: data.text('task_template_id') as Template,
        name: '',
        added: day(),
        due,
        unread: true,
        completed: false,
        archived: false,
        owner: data.text('task_owner_id') || session.user.profile.uid,
        status: data.text('task_custom_status'),
        vehicle: person.vehicles.find(({ id }) => id === data.text('vehicle_id')),
        ro: data.text('ro_number'),
        membership: '',
      });
      return { message: `Task added for ${longDay(due)}.` };
    },
  },
  { unread_pending_task_count: (shop) => unread(shop, 'current') },
);

/**
 * The vehicle lists send these ids without the task_ prefix that the other handlers read.
 */
const personOf = (data: Data) => ({ customer_id: data.text('customer_id'), subscriber_id: data.text('subscriber_id') });

/** The shop's own status of a task, or the day to do it. */
export function changeTask(data: Data, { user }: Session, shop: Shop): object {
  const task = tasks(shop).find(({ id }) => id === data.text('task_id'));
  if (!task) {
    throw new Refusal('Sorry! This task could not be found.');
  }
  // One request changes either the day or the status; the other keeps its value.
  const isDay = data.text('log_type') === 'task_custom_date';
  task.due = isDay ? data.text('task_custom_date') : task.due;
  task.status = isDay ? task.status : data.text('task_custom_status');
  // Looked up after the assignment, so the history names the new status. One that isn't on the
  // list is logged with an empty name.
  const status = customStatuses.find(({ value }) => value === task.status)?.name ?? '';
  const log_history_name = isDay ? `Followup date: ${shortDay(task.due)}` : `Status: ${status}`;
  addEntry(shop, task.id, { user, fields: { is_task_custom_status_case: true, log_history_name } });
  return { message: isDay ? 'Followup date saved.' : 'Status saved.' };
}
