/*
 * Makes the five web chats that a shop starts with. Each row of `chats` becomes a thread with its
 * guest and unread count, while its lines go to the history, under `public_chat-` and the thread's
 * id. Whoever reads the conversation has to build that same key. Each call makes new ids and
 * entries, so a second one for the same shop would add the chats again.
 */
import { happened } from '../days';
import { recording } from '../files';
import { addEntry } from '../history';
import type { Shop } from '../shop';
import type { Guest, Thread } from './model';

/** What a visitor wrote, or else whatever an entry may say; `by` is one of the users. */
type Line = string | { by?: number; [field: string]: unknown };

/**
 * Two beginnings for lines: `event` for what happens to a chat, `said` for what the shop writes in
 * it. A line spreads one of them first and adds its own fields.
 */
const event = { is_special_log: true, staff_name: '' };
const said = { is_staff_reply: true, is_chat_thread: true };

/** The chat that shows everything that can happen in one. */
const clintonville: Line[] = [
  { ...event, is_chat_created: true, log_history_name: 'Chat Created' },
  {
    ...{ is_customer_reply: true, is_form_request: true, is_contact_request: true, is_form_request_redirectable: true },
    ...{ customer_response_method: 'web', log_history_name: 'Contact Request', note: 'Tire pressure & a slow leak\n614-555-0163' },
  },
  {
    ...{ ...said, is_auto_reply: true, auto_reply_type: 'phone', is_phone_reply_case: true },
    note: 'Thanks for writing! Which number can we reach you at?',
    phone_reply_msg_content: '614-555-0163, but <b>not</b> before nine',
  },
  {
    ...{ is_called: true, is_staff_reply: true, by: 1, log_history_name: 'Logged Call: 614-555-0163' },
    ...{ is_able_show_recording: true, call_recording_url: recording(8), call_to_text: 'Guest from Clintonville' },
  },
  { ...event, by: 0, is_staff_tagged: true, log_history_name: 'Marcus Bell tagged', avatar_image: '/sandbox/portraits/marcus.svg' },
  {
    ...{ ...said, by: 1, note: 'This is how the valve should look.' },
    sms_files_data: [
      { file_type: 'image', url: 'assets/imgs/dash.svg', dheight: 120, dwidth: 180 },
      { file_type: 'vcf', url: 'assets/imgs/dash.svg' },
      { file_type: 'pdf', url: 'assets/imgs/dash.svg' },
    ],
  },
  { is_internal_note: true, is_staff_reply: true, by: 0, note: 'Has been here before, with the gray Tacoma.' },
  'Hi! Do you have time for a flat tire today?',
];

/**
 * Stands last in the chats whose `hasGone` is true. The flag and this line are set separately and
 * have to agree.
 */
const gone: Line = { ...event, is_guest_removed_case: true, log_history_name: 'Guest has left the chat' };

/**
 * `unread` is set by hand, not counted from the lines. `days` is 0 for today and negative for
 * earlier days.
 */
type Chat = [name: string, from: Guest['from'], hasGone: boolean, unread: number, days: number, lines: Line[]];

const chats: Chat[] = [
  ['Guest from Clintonville', 'web_chat', false, 1, 0, clintonville],
  ['Priya Raman', 'facebook_chat', false, 2, 0, ['What do you charge for an oil change?', 'It is a 2019 CR-V.']],
  ['Guest 4471', 'web_chat', true, 1, -1, ['Are you open on Sunday? My brother-in-law says that you are, and he lives two streets away from you, but your page says nothing of it.', gone]],
  ['Tomás Ferreira', 'google_chat', false, 0, -1, ['Thanks, see you Friday.']],
  ['Guest 4468', 'web_chat', true, 0, -2, ['ok', gone]],
];

/** Visitors who have written on the shop's website and pages. Who is still there has just done so. */
export const seedWebChats = (shop: Shop): Thread[] =>
  chats.map(([name, from, hasGone, unread, days, lines], turn) => {
    // Needed before the lines are written, as it is part of their key.
    const id = shop.newId();
    // The time of the last line. Zero days count as false, so today's chats pass their place in
    // the list, 0 and 1, and the older ones pass their day.
    const end = (days ? happened(days, 8, 10) : happened(0, 0, turn)).getTime();
    for (const [index, line] of lines.entries()) {
      // A plain text is short for a message from the visitor. `by` is taken out here so that it
      // does not end up among the entry's fields.
      const { by, ...fields } = typeof line === 'string' ? { is_customer_reply: true, is_chat_thread: true, note: line } : line;
      // Tested by type, because 0 is a valid index and stands for the first user.
      const user = typeof by === 'number' ? shop.users[by] : undefined;
      // Lines are a minute apart, counted back from the end: the first of eight comes seven
      // minutes before the last.
      addEntry(shop, `public_chat-${id}`, { at: new Date(end - (lines.length - 1 - index) * 60_000), user, fields });
    }
    return { id, service: 'public_chat', phone: '', open: true, tagged: [], unread, guest: { name, from, hasGone } };
  });
