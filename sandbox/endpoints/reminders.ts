/*
 * Serves the reminder folders of a shop: their counts, the list grouped by day, the page behind a
 * reminder, and the marks for read and dismissed. The folder reads and the dismissal of a whole
 * folder go through one filter, so they agree on what a folder holds. The changes write into the
 * reminder objects that the shop hands out, and the counts in an answer are taken after the
 * change.
 */
import { area, Refusal, type Request } from '../http/area';
import { day, daysUntil, longDay } from '../shop/days';
import { reminders, type Reminder } from '../shop/reminders/reminders';
import type { Shop } from '../shop/shop';
import { pageOf } from './shared/paging';

const spans: Record<string, number> = { today: 0, week: 7, month: 30 };

/**
 * A type named in spans limits the age in days: "week" takes a reminder from 7 days ago (7 <= 7)
 * but not one from 8 days ago. A coming day gives a negative age and passes. Another type, such as
 * "all", sets no limit, and a mode other than "dismiss" means the live ones.
 */
const inFolder = (shop: Shop, mode: string, type: string): Reminder[] =>
  reminders(shop).filter(
    (reminder) => reminder.dismissed === (mode === 'dismiss') && (!(type in spans) || -daysUntil(reminder.day) <= spans[type]),
  );

/**
 * Builds a handler that sets the same fields on one reminder or several. Ids that match nothing
 * are passed over without a refusal.
 */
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
    // The folders nest: an unread reminder of today counts in today, week and month alike.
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
      // Paging counts days, not reminders, so a day is never split between two pages. The latest
      // day comes first.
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
      // A reminder without a page is no refusal: the call succeeds and carries its own error text.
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
      // Only the chosen folder is emptied: with "week", older reminders stay live.
      inFolder(shop, 'live', data.text('reminder_type')).forEach((reminder) => (reminder.dismissed = true));
      return { message: 'All reminders were dismissed.', ...shop.unread() };
    },
  },
  { unread_reminder_count: (shop) => unread(reminders(shop)) },
);
