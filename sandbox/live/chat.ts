import { nameOf, phonesOf } from '../shop/people/people';
import type { Shop, User } from '../shop/shop';
import type { Thread } from '../shop/threads/model';
import { channelOf, chatWith, threads, threadWith } from '../shop/threads/threads';
import type { World } from '../world';
import type { Live } from './live';
import type { Service } from './live-messages';
import { say } from './say';
import type { Session } from './session';

export interface Writing {
  /** Part of the person's name, or the number of a stranger; the first of the first shop by default. */
  from?: string;
  /** Without a text the person is typing. */
  text?: string;
  /** In the chat of the shop's website, instead of by text. Visitors may have any name. */
  web?: boolean;
  /** The visitor leaves the website. */
  leaves?: boolean;
}

/** Plays both chats: conversations are found by their ids, and who types is seen by the colleagues. */
export function playChat({ live }: World): void {
  live.on('find_conversation', ({ sid }, { session, send }) => {
    const shop = session()?.shop;
    const found = shop && threads(shop).some((thread) => channelOf(thread) === sid);
    send({ kind: 'conversation', sid, ...(!found && { error: 'Forbidden' }) });
  });
  live.on('typing', ({ sid }, { service, session }) => {
    const typist = session()!;
    type(live, service, sid, typist.user.profile.uid, (other) => other.shop === typist.shop && other !== typist);
  });
}

/** Who has paused for some seconds is no longer typing. */
const pauses = new Map<string, NodeJS.Timeout>();

function type(live: Live, service: Service, sid: string, identity: string, to: (session: Session) => boolean): void {
  const tell = (on: boolean) => void live.deliver(service, { kind: 'typing', sid, identity, on }, to);
  const who = sid + identity;
  clearTimeout(pauses.get(who));
  pauses.set(who, setTimeout(() => tell(false), 5000).unref());
  tell(true);
}

/** Lets a person write to the shop, type, or leave its website. A closed conversation opens again. */
export function write({ from = '', text, web = false, leaves }: Writing, world: World): void {
  const named = (shop: Shop) => shop.people.find((person) => phonesOf(person).length && nameOf(person).includes(from));
  const shop = world.shops.find(named) ?? world.shops[0];
  const person = named(shop);
  if (!person && !web && !/\d{3}/.test(from)) {
    throw Object.assign(new Error(`Nobody is called "${from}".`), { status: 400 });
  }
  const thread = web ? chatWith(shop, from, person) : threadWith(shop, person ? phonesOf(person)[0].phone : from);
  if (leaves) {
    removeGuest(world, shop, thread, `${thread.guest?.name} has left the chat`);
    return;
  }
  if (!text) {
    type(world.live, thread.service, channelOf(thread), thread.person?.id ?? thread.id, (session) => session.shop === shop);
    return;
  }
  const word = web ? 'Chat' : 'Message';
  if (!thread.open || thread.guest?.hasGone) {
    thread.open = true;
    Object.assign(thread.guest ?? {}, { hasGone: false });
    say(world, shop, thread, { fields: { is_special_log: true, is_chat_reopen: true, log_history_name: `${word} Reopened` } });
  }
  thread.unread++;
  const fields = { is_customer_reply: true, is_chat_thread: true, note: text, ...(!web && { is_sms_records: true, is_incoming_sms: true }) };
  say(world, shop, thread, { fields });
}

/** From now on nobody reads what is written to the visitor. */
export function removeGuest(world: World, shop: Shop, thread: Thread, log_history_name: string, user?: User): void {
  if (thread.guest && !thread.guest.hasGone) {
    thread.guest.hasGone = true;
    const flag = user ? 'is_guest_removed_by_staff' : 'is_guest_removed_case';
    say(world, shop, thread, { user, fields: { is_special_log: true, log_history_name, staff_name: '', [flag]: true } });
  }
}
