/*
 * Writes and changes the entries of the shop's history: internal notes, logged calls and emails,
 * and their reminders. New entries are filed under the id that `subjectOf` picks from the request;
 * existing ones are fetched by `log_id` through `entryOf` and changed in place. `reminderOf` reads
 * the reminder in the same way for a new and for a changed note. The staff list and the canned
 * texts only supply choices and change nothing.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { addEntry, findEntry, nameOfUser, type Entry } from '../shop/history';
import type { Shop } from '../shop/shop';
import { changeTask } from './tasks';

/** The ids by which a request names the record that an entry is about; the first that is set counts. */
const subjects = [
  'task_id',
  'manual_schedule_id',
  'schedule_id',
  'invoice_id',
  'review_id',
  'inbox_msg_id',
  'chat_id',
  'customer_id',
  'subscriber_id',
];

/**
 * The ids given out are positions in this list, so inserting or reordering texts changes the ids
 * of those that follow.
 */
const canned = [
  { title: 'Ready for pickup', content: 'Your vehicle is ready. We are open until 6:00 PM.', type: 'msg' },
  { title: 'Waiting for parts', content: 'The part is on its way. We will call you once it is here.', type: 'msg' },
  { title: 'Called, no answer', content: 'Called, no answer. Left a message.', type: 'note' },
  { title: 'Wants an estimate first', content: 'Asks for an estimate before any work.', type: 'note' },
  { title: 'Thank you', subject: 'Your visit', content: 'Thank you for trusting us with your vehicle.', type: 'email' },
];

export const logHistory = area({
  global_save_internal_note: ({ data, session }, shop) => {
    // Trimmed first, so a note of blanks alone is refused as empty.
    const note = data.text('internal_note').trim();
    if (!note) {
      throw new Refusal('Please enter a note.');
    }
    const fields = { is_internal_note: true, note };
    addEntry(shop, subjectOf(data), { user: session.user, fields, reminder: reminderOf(data) });
    return { message: 'Note added.', chat_id: data.text('chat_id') };
  },

  global_update_internal_note: ({ data }, shop) => {
    const entry = entryOf(data, shop);
    // Merges into the existing fields, so the mark that makes the entry an internal note survives.
    Object.assign(entry.fields, { note: data.text('internal_note'), is_edited_note: true });
    // Replaces the reminder outright: if the box is no longer ticked or the date is empty, the old
    // reminder is dropped.
    entry.reminder = reminderOf(data);
    return { message: 'Note updated.' };
  },

  save_inbox_note_and_log_entry: ({ data, session }, shop) => {
    // Such types concern a task: `changeTask` handles them and gives the answer, and no entry is
    // added here.
    if (data.text('log_type').startsWith('task_custom')) {
      return changeTask(data, session, shop);
    }
    // Whatever isn't 'phone' is logged as an email.
    const call = data.text('log_type') === 'phone';
    const headline = call ? `Logged Call: ${data.text('phone')}` : `Logged Email: ${data.text('email')}`;
    const kind = call ? { is_called: true } : { is_emailed: true };
    addEntry(shop, subjectOf(data), { user: session.user, fields: { ...kind, log_history_name: headline } });
    return { message: call ? 'Call logged.' : 'Email logged.' };
  },

  save_log_history_action: ({ data }, shop) => {
    // Only 'undo' restores; a missing or different action removes.
    const removed = data.text('action_type') !== 'undo';
    // Just a mark: the entry stays in the history, which is what makes restoring possible.
    entryOf(data, shop).fields['is_deleted'] = removed;
    return { message: removed ? 'Entry removed.' : 'Entry restored.' };
  },

  get_note_reminder_tagged_staff_list: ({ data }, shop) => {
    // An unknown entry means that nobody is tagged, not an error, so the list can also be asked
    // for without a `log_id`.
    const tagged = findEntry(shop, data.text('log_id'))?.reminder?.staff ?? [];
    return {
      staff_list: staffList(shop).map((row) => ({
        ...row,
        is_tagged_with_note_reminder: tagged.includes(row.staff_id) ? '1' : '0',
      })),
    };
  },

  get_canned_note_data: ({ data }) => {
    // Takes several types, such as "msg,email", and means notes if none is given. The texts are
    // numbered before they are filtered, so ids don't depend on the types asked for: notes alone
    // come back as "3" and "4".
    const types = (data.text('type') || 'note').split(',');
    return {
      canned_message_data_list: canned
        .map((message, index) => ({ id: String(index + 1), subject: '', ...message }))
        .filter(({ type }) => types.includes(type)),
    };
  },
});

/**
 * The order of `subjects` decides: a request with both an invoice and a customer id is filed under
 * the invoice. Without any id the result is an empty string.
 */
export const subjectOf = (data: Data): string => subjects.map((name) => data.text(name)).find(Boolean) ?? '';

/** Whom the shop can tag, and where notifications reach them. */
export const staffList = (shop: Shop) =>
  shop.users
    .filter(({ corporate }) => !corporate)
    .map((user, index) => ({
      staff_id: user.profile.uid,
      staff_name: nameOfUser(user),
      is_owner: user.profile.user_type === 'owner',
      is_logged_in_chrome: index % 2 === 0,
      chrome_push_on_count: index % 2 === 0 ? 1 : 0,
      is_android_installed: index === 1,
      android_push_on_count: index === 1 ? 1 : 0,
      is_ios_installed: index === 2,
      ios_push_on_count: index === 2 ? 1 : 0,
    }));

/**
 * For changes that need an existing entry; it returns the stored object, so callers edit the
 * history directly.
 */
export function entryOf(data: Data, shop: Shop): Entry {
  const entry = findEntry(shop, data.text('log_id'));
  if (!entry) {
    throw new Refusal('Sorry! This entry could not be found.');
  }
  return entry;
}

export function reminderOf(data: Data): Entry['reminder'] {
  const date = data.text('reminder_date');
  // Needs both the ticked box and a date; a date left in the form with the box unticked gives no
  // reminder.
  return data.on('is_note_reminder') && date
    ? { date, time: data.text('reminder_time'), staff: data.texts('note_reminder_tagged_staff_id') }
    : undefined;
}
