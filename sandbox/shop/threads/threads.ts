import { entriesAbout, findEntry, shownEntry, type Entry } from '../history';
import type { Person } from '../people/model';
import { digits, nameOf, phonesOf } from '../people/people';
import { perShop } from '../per-shop';
import type { Shop } from '../shop';
import type { Guest, Thread } from './model';
import { seedThreads } from './seed';
import { seedWebChats } from './seed-web-chats';

export const threads = perShop((shop): Thread[] => [...seedThreads(shop), ...seedWebChats(shop)]);

/** The conversation of a thread on the chat service. */
export const channelOf = ({ service, id }: Thread): string => `${service}-${id}`;

export const findThread = (shop: Shop, id: string, service: Thread['service'] = 'chat'): Thread | undefined =>
  threads(shop).find((thread) => thread.service === service && thread.id === id);

/** The texts with a number, begun now when there are none. */
export function threadWith(shop: Shop, phone: string): Thread {
  const number = digits(phone);
  const existing = findThread(shop, number);
  if (existing) {
    return existing;
  }
  const person = shop.people.find((one) => phonesOf(one).some((known) => digits(known.phone) === number));
  const thread: Thread = { id: number, service: 'chat', phone, person, open: true, tagged: [], unread: 0 };
  threads(shop).push(thread);
  return thread;
}

/** The chat with a visitor of the website who has such a name, begun now when there is none. */
export function chatWith(shop: Shop, name: string, person?: Person): Thread {
  const existing = threads(shop).find(({ guest }) => guest?.name.includes(name));
  if (existing) {
    return existing;
  }
  const guest: Guest = { name: person ? nameOf(person) : name, from: 'web_chat', hasGone: false };
  const thread: Thread = { id: shop.newId(), service: 'public_chat', phone: '', person, open: true, tagged: [], unread: 0, guest };
  threads(shop).push(thread);
  return thread;
}

/** A thread's own entries lie apart from what is written about the customer elsewhere. */
export const aboutOf = ({ service, id }: Pick<Thread, 'service' | 'id'>): string => `${service}-${id}`;

/** Latest first. */
export const threadHistory = (shop: Shop, thread: Thread): Entry[] => entriesAbout(shop, aboutOf(thread));

export function threadEntry(shop: Shop, { person }: Thread, entry: Entry): Record<string, unknown> {
  const fields = shownEntry(shop, entry);
  return {
    unique_id: entry.id,
    date_time: dateTime(entry.at),
    sms_record_id: fields['is_chat_thread'] ? entry.id : '',
    ...fields,
    ...(fields['is_customer_reply'] ? { avatar_image: person?.subscriber?.photo ?? '' } : {}),
  };
}

/** The message to which the user has read leaves nothing unread before it. */
export function readThrough(shop: Shop, log_id: string): void {
  const about = findEntry(shop, log_id)?.about;
  for (const thread of threads(shop).filter((thread) => aboutOf(thread) === about)) {
    thread.unread = 0;
  }
}

/** "2025-12-22 14:05:33" */
export const dateTime = (date: Date): string =>
  new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 19).replace('T', ' ');
