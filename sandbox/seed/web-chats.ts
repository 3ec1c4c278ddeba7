/*
 * Gives a shop its first website chats. Each row of the table becomes history entries for the
 * visitor's lines and an open thread, tied together by one new id.
 */
import { at } from '../days';
import { addEntry } from '../history';
import type { Thread } from '../threads';
import type { Shop } from '../world';

type Chat = [name: string, from: NonNullable<Thread['guest']>['from'], hasGone: boolean, unread: number, days: number, lines: string[]];

/**
 * The unread count is taken as it stands, not derived from the lines, so keep the two in step by
 * hand.
 */
const chats: Chat[] = [
  ['Guest from Clintonville', 'web_chat', false, 1, 0, ['Hi! Do you have time for a flat tire today?']],
  ['Priya Raman', 'facebook_chat', false, 2, 0, ['What do you charge for an oil change?', 'It is a 2019 CR-V.']],
  ['Guest 4471', 'web_chat', true, 1, -1, ['Are you open on Sunday? My brother-in-law says that you are, and he lives two streets away from you, but your page says nothing of it.']],
  ['Tomás Ferreira', 'google_chat', false, 0, -1, ['Thanks, see you Friday.']],
  ['Guest 4468', 'web_chat', true, 0, -2, ['ok']],
];

/** Visitors who have written on the shop's website and pages. */
export const seedWebChats = (shop: Shop): Thread[] =>
  chats.map(([name, from, hasGone, unread, days, lines]) => {
    // Drawn once, before the lines are written, because their history is filed under it.
    const id = shop.newId();
    // The index moves the minute on, so a second line comes at 8:11, after the first at 8:10.
    for (const [index, note] of lines.entries()) {
      const fields = { is_customer_reply: true, is_chat_thread: true, note };
      addEntry(shop, `public_chat-${id}`, { at: at(days, 8, 10 + index), fields });
    }
    return { id, service: 'public_chat', phone: '', open: true, tagged: [], unread, guest: { name, from, hasGone } };
  });
