import { apptIds, whoseName } from '../shop/appointments/appointment-record';
import { area, Refusal, type Request } from '../http/area';
import { day, daysUntil, longDay } from '../shop/days';
import { idsOf, nameOf } from '../shop/people/people';
import { pageOf } from '../http/paging';
import { perShop } from '../shop/per-shop';
import { tasks } from '../shop/tasks/tasks';
import type { Shop } from '../world';

interface Reminder {
  id: string;
  day: string;
  time: string;
  icon: string;
  /** Who, what, and what was noted. */
  lines: [string, string, string];
  unread: boolean;
  dismissed: boolean;
  /** Where it leads: the page and the ids it needs. Nothing, when what it was about is gone. */
  page?: { redirect_page_type: string } & Record<string, unknown>;
}

const noted =
  'Wants the winter tires that we keep for him: they are in the rack by the wall, behind the blue van.\nPlease check https://www.example.org/tires?size=225-45&sort=price first, as he saw them there.';

export const reminders = perShop((shop): Reminder[] => {
  const [first] = shop.appointments;
  const [person, other] = shop.people;
  const task = tasks(shop)[0];
  const about: [number, string, string, Reminder['lines'], Reminder['page']?][] = [
    [0, '8:30 AM', 'fa-calendar', [whoseName(first, shop), 'Appointment reminder', ''], { redirect_page_type: 'schedule_detail_page', ...apptIds(first) }],
    [0, '9:15 AM', 'fa-user', [nameOf(person), 'Follow-up note', noted], {
      redirect_page_type: 'cust_subs_profile', ...idsOf(person), followup_shows_user_type: 'customer', show_followup_details: true,
    }],
    [0, '10:00 AM', 'fa-trash', [nameOf(other), 'Call back about the estimate', '']],
    [-1, '4:00 PM', 'fa-list-ul', [nameOf(person), 'Task due', ''], { redirect_page_type: 'task_detail_page', task_id: task?.id }],
    [-5, '11:00 AM', 'fa-user', [nameOf(other), 'Follow-up note', 'Ask about the noise.'], { redirect_page_type: 'cust_subs_profile', ...idsOf(other) }],
  ];
  return about.map(([offset, time, icon, lines, page], index) => ({
    id: shop.newId(),
    day: day(offset),
    time,
    icon,
    lines,
    unread: index < 3,
    dismissed: false,
    page,
  }));
});

const spans: Record<string, number> = { today: 0, week: 7, month: 30 };

const inFolder = (shop: Shop, mode: string, type: string): Reminder[] =>
  reminders(shop).filter(
    (reminder) => reminder.dismissed === (mode === 'dismiss') && (!(type in spans) || -daysUntil(reminder.day) <= spans[type]),
  );

const change =
  (fields: Partial<Reminder>) =>
  ({ data }: Request, shop: Shop) => {
    const ids = [data.text('reminder_id'), ...data.texts('reminder_id')];
    reminders(shop)
      .filter(({ id }) => ids.includes(id))
      .forEach((reminder) => Object.assign(reminder, fields));
    return shop.unread();
  };

const unread = (list: Reminder[]): number => list.filter((reminder) => reminder.unread && !reminder.dismissed).length;

export const reminderAlerts = area(
  {
    get_reminder_folder_data: (_, shop) => ({
      reminder_folder_data: {
        unread_reminder_count: unread(inFolder(shop, 'live', 'all')),
        ...Object.fromEntries(
          Object.keys(spans).flatMap((type) => [
            [`is_show_${type}_folder`, true],
            [`${type}_unread_reminder_alert_count`, unread(inFolder(shop, 'live', type))],
          ]),
        ),
      },
    }),

    get_reminder_alert_list: ({ data }, shop) => {
      const list = inFolder(shop, data.text('reminder_mode'), data.text('reminder_type'));
      const days = [...new Set(list.map((reminder) => reminder.day))].sort().reverse();
      const { rows, more, next } = pageOf(days, data, (date) => ({
        id: date,
        reminder_date_display: date === day() ? `Today, ${longDay(date)}` : longDay(date),
        is_today: date === day(),
        reminder_list: list
          .filter((reminder) => reminder.day === date)
          .map((reminder) => ({
            id: reminder.id,
            is_reminder_unread: reminder.unread,
            is_reminder_dismissed: reminder.dismissed,
            fa_icon: reminder.icon,
            first_row_data: reminder.lines[0],
            second_row_data: reminder.lines[1],
            third_row_data: reminder.lines[2],
            reminder_time: reminder.time,
          })),
      }));
      return {
        reminder_alert_list_data: rows,
        is_more_reminder_alert_list: more,
        next_page: next,
        is_dismiss_reminder_list: data.text('reminder_mode') === 'dismiss',
        ...shop.unread(),
      };
    },

    get_reminder_redirect_data: ({ data }, shop) => {
      const reminder = reminders(shop).find(({ id }) => id === data.text('reminder_id'));
      if (!reminder) {
        throw new Refusal('Sorry! This reminder could not be found.');
      }
      return {
        reminder_redirect_page_data: reminder.page
          ? { redirect_page_state: reminder.page.redirect_page_type, ...reminder.page }
          : { redirect_page_state: '', error_msg: 'Sorry! This record is no longer available.' },
      };
    },

    reminder_mark_as_read: change({ unread: false }),
    reminder_mark_as_unread: change({ unread: true }),
    dismiss_reminder_alert: change({ dismissed: true }),
    undo_dismiss_reminder_alert: change({ dismissed: false }),
    dismiss_all_reminder_list: ({ data }, shop) => {
      inFolder(shop, 'live', data.text('reminder_type')).forEach((reminder) => (reminder.dismissed = true));
      return { message: 'All reminders were dismissed.', ...shop.unread() };
    },
  },
  { unread_reminder_count: (shop) => unread(reminders(shop)) },
);
