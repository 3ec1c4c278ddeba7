/*
 * Serves and stores the alert settings of the signed-in user. Reading sorts the alerts into one
 * field for each list, and saving takes them back as flat rows. The choices are kept in memory by
 * user object, so they are gone after a restart.
 */
import type { UserData } from '../../src/app/core/api/records';
import { area } from '../http/area';
import type { User } from '../shop/shop';

type Alert = Record<string, unknown>;

/** Titles of the alerts, by the list that holds them. */
const titles: Record<string, string[]> = {
  marketing: ['New App Members', 'Text Club Joins & Opt-outs', 'Birthday Club', 'Coupon Redemptions', 'Monthly Engagement Report'],
  form: ['Appointment Requests', 'Quote Requests', 'Questions Asked Through the Website Contact Form or the Mobile App'],
  payment: ['Payments Received', 'Failed Payments'],
  app: ['New Web Chats', 'Missed Calls', 'New Reviews'],
  task_app: ['Tasks Due Today'],
};

/** What each user has chosen; who never did gets everything by e-mail and push. */
const chosen = new WeakMap<User, Alert[]>();

/**
 * Builds fresh starting rows, with switches set by the place in the list. The second title (index
 * 1) starts unchecked: marketing-1 also has push disabled, while app-1 is unchecked but can still
 * be switched to push.
 */
const start = (): Alert[] =>
  Object.entries(titles).flatMap(([list, titles]) =>
    titles.map((title, index) => ({
      alert_id: `${list}-${index}`,
      list,
      title,
      is_email_checked: index !== 1,
      is_text_checked: false,
      is_text_enable: index !== 1,
      is_push_checked: index !== 1,
      is_push_enable: index !== 1 || !['marketing', 'form', 'payment'].includes(list),
      is_push_toggle_shown: index !== 4,
      is_sms_toggle_shown: index === 0,
    })),
  );

export const alertSettings = area({
  get_user_alert_settings: ({ session }) => {
    const alerts = chosen.get(session.user) ?? start();
    // The key marketing becomes marketing_alert_setting_data. A row whose list is not a key of
    // titles lands in no group.
    const lists = Object.keys(titles).map((list) => [
      `${list}_alert_setting_data`,
      alerts.filter((alert) => alert['list'] === list),
    ]);
    return { ...Object.fromEntries(lists), is_show_push_column: true };
  },

  save_user_alert_settings: ({ data, session: { user } }) => {
    // The satisfies check makes a misspelt field a compile error and keeps the names narrow enough
    // to index the profile.
    for (const field of ['system_information', 'tips_and_news', 'location_settings'] satisfies (keyof UserData)[]) {
      user.profile[field] = data.text(field);
    }
    // Replaces the whole set without merging, so an alert missing from the rows is also missing
    // from the next read.
    chosen.set(user, data.records('marketing_n_form_alert_data'));
    return { message: 'Your alert settings were saved.' };
  },
});
