/*
 * Fills the history of one person, found by name, with an edit, an e-mail, a note with a reminder
 * and a call. Entries go under the customer's id or the subscriber's, so each id has a history of
 * its own.
 */
import { at, day } from '../days';
import { recording } from '../files';
import { addEntry } from '../history';
import type { Shop } from '../shop';
import { nameOf } from './people';

/** Notes and calls about people, apart from any appointment or task. */
export function seedNotes(shop: Shop): void {
  // Taken by position, so the order of the shop's users decides who wrote what.
  const [denise, marcus, tony] = shop.users;
  const siobhan = shop.people.find((person) => nameOf(person) === "Siobhan O'Brien");
  // Both ids are needed below; without either record nothing is added at all.
  if (!siobhan?.customer || !siobhan.subscriber) {
    return;
  }
  const { customer, subscriber } = siobhan;
  // No user is given for this entry, unlike the three that follow.
  addEntry(shop, customer.id, {
    at: at(-30, 8, 15),
    fields: {
      is_customer_add_edit_update_case: true,
      log_history_name: 'Customer updated',
      log_second_line: 'Address: <b>2210 N High St, Columbus</b>',
    },
  });
  addEntry(shop, subscriber.id, { at: at(-20, 12, 4), user: denise, fields: { is_emailed: true, log_history_name: `Logged Email: ${subscriber.email}` } });
  addEntry(shop, customer.id, {
    at: at(-12, 17, 20),
    user: marcus,
    fields: { is_internal_note: true, note: siobhan.note },
    reminder: { date: day(2), time: '9:00 AM', staff: [tony.profile.uid, marcus.profile.uid] },
  });
  addEntry(shop, customer.id, {
    at: at(-9, 10, 2),
    user: marcus,
    fields: {
      ...{ is_staff_reply: true, is_call_item: true, is_call_tracking_record: true, is_able_show_recording: true },
      ...{ call_note_first_line: 'Outgoing Call', call_note_second_line: 'To 614-555-0142', call_to_text: "To Siobhan O'Brien" },
      ...{ call_recording_url: recording(12), call_is_media_downloaded: '1', recording_type: 'normal' },
    },
  });
}
