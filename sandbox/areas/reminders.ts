/*
 * Keeps a few sample reminders for each shop, and tells the app where each one leads and how many
 * are unread. Following a reminder and marking it as read are separate requests.
 */
import { apptIds } from '../appointment-record';
import { area, Refusal } from '../area';
import { idsOf } from '../people';
import { perShop } from '../per-shop';

interface Reminder {
  id: string;
  unread: boolean;
  /** Where it leads: the page and the ids it needs. Nothing, when what it was about is gone. */
  page?: { redirect_page_type: string } & Record<string, unknown>;
}

/**
 * Needs a shop with at least one appointment and one person. The third reminder has no page on
 * purpose of the list, so the app also meets a record that is gone.
 */
export const reminders = perShop((shop): Reminder[] => {
  const [first] = shop.appointments;
  const pages = [
    { redirect_page_type: 'schedule_detail_page', ...apptIds(first) },
    { redirect_page_type: 'cust_subs_profile', ...idsOf(shop.people[0]), followup_shows_user_type: 'customer' },
    undefined,
  ];
  return pages.map((page) => ({ id: shop.newId(), unread: true, page }));
});

export const reminderAlerts = area(
  {
    get_reminder_redirect_data: ({ data }, shop) => {
      const reminder = reminders(shop).find(({ id }) => id === data.text('reminder_id'));
      if (!reminder) {
        throw new Refusal('Sorry! This reminder could not be found.');
      }
      // A missing page is no refusal: the answer has an empty state and a message to show.
      return {
        reminder_redirect_page_data: reminder.page
          ? { redirect_page_state: reminder.page.redirect_page_type, ...reminder.page }
          : { redirect_page_state: '', error_msg: 'Sorry! This record is no longer available.' },
      };
    },

    reminder_mark_as_read: ({ data }, shop) => {
      for (const reminder of reminders(shop)) {
        // Turns false for the reminder asked for; the others keep their value, and one already
        // read stays read.
        reminder.unread &&= reminder.id !== data.text('reminder_id');
      }
      return shop.unread();
    },
  },
  { unread_reminder_count: (shop) => reminders(shop).filter(({ unread }) => unread).length },
);
