import { addEntry, entriesAbout, findEntry, shownEntry, type Entry } from '../history';
import type { Person } from '../people/model';
import { digits, nameOf, phonesOf } from '../people/people';
import { perShop } from '../per-shop';
import { seedThreads } from './seed';
import { seedWebChats } from './seed-web-chats';
import type { Session, Shop, World } from '../../world';

/** A conversation: by text with a number, or with a visitor of the shop's website. */
export interface Thread {
  id: string;
  service: 'chat' | 'public_chat';
  phone: string;
  /** Whom the shop takes the other side for. */
  person?: Person;
  open: boolean;
  /** Users who look after it. */
  tagged: string[];
  unread: number;
  /** Who writes in a web chat, and whether he is still there. */
  guest?: Guest;
}

export interface Guest {
  name: string;
  from: 'web_chat' | 'facebook_chat' | 'google_chat';
  hasGone: boolean;
  /** What the shop calls the chat. */
  label?: string;
}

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

/** Says what happened in a thread: to its history, and to whoever has it on screen. */
export function say(world: World, shop: Shop, thread: Thread, entry: Pick<Entry, 'fields' | 'user' | 'reminder'>, echo: object = {}): Entry {
  const said = addEntry(shop, aboutOf(thread), entry);
  announce(world, shop, thread, said, echo);
  return said;
}

/** What happens to a thread itself is told as its message. */
const ofThread = ['is_chat_created', 'is_chat_closed', 'is_chat_reopen', 'is_staff_tagged', 'is_staff_untagged'];

/** Tells those who have the thread on screen of an entry that is new or has changed. */
export function announce(world: World, shop: Shop, thread: Thread, entry: Entry, echo: object = {}): void {
  const { note, log_history_name, log_history_date_time, staff_name, avatar_image, ...row } = threadEntry(shop, thread, entry);
  const attributes = {
    ...row,
    ...echo,
    log_history_name,
    message: ofThread.some((flag) => row[flag]) ? log_history_name : note,
    show_date_time: log_history_date_time,
    sender_name: staff_name,
    sender_profile_img: avatar_image,
    owner_id: shop.users.find(({ profile }) => profile.user_type === 'owner')?.profile.uid,
    sender_identity: entry.user?.profile.uid ?? thread.person?.id ?? thread.id,
  };
  const isThere = (session: Session) => session.shop === shop;
  void world.live.deliver(thread.service, { kind: 'message', sid: channelOf(thread), attributes }, isThere);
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
