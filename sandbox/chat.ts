import { nameOf, phonesOf } from './people';
import { channelOf, say, threads, threadWith } from './threads';
import type { Shop, World } from './world';

export interface Writing {
  /** Part of the person's name, or the number of a stranger; the first of the first shop by default. */
  from?: string;
  /** Without a text the person is typing. */
  text?: string;
  /** In the chat of the shop's website, instead of by text. */
  web?: boolean;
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
    live.send(
      service,
      { kind: 'typing', sid, identity: typist.user.profile.uid, on: true },
      (other) => other.shop === typist.shop && other !== typist,
    );
  });
}

/** Lets a person write to the shop, or type. A closed conversation opens again. */
export function write({ from = '', text, web = false }: Writing, world: World): void {
  const named = (shop: Shop) => shop.people.find((person) => phonesOf(person).length && nameOf(person).includes(from));
  const shop = world.shops.find(named) ?? world.shops[0];
  const person = named(shop);
  if (!person && !/\d{3}/.test(from)) {
    throw Object.assign(new Error(`Nobody is called "${from}".`), { status: 400 });
  }
  const thread = threadWith(shop, person ? phonesOf(person)[0].phone : from, web ? 'public_chat' : 'chat');
  if (!text) {
    const identity = thread.person?.id ?? thread.phone;
    const tell = (on: boolean) =>
      world.live.deliver(thread.service, { kind: 'typing', sid: channelOf(thread), identity, on }, (session) => session.shop === shop);
    void tell(true);
    setTimeout(() => void tell(false), 5000).unref();
    return;
  }
  if (!thread.open) {
    thread.open = true;
    say(world, shop, thread, { fields: { is_special_log: true, is_chat_reopen: true, log_history_name: 'Message Reopened' } });
  }
  thread.unread++;
  const fields = { is_customer_reply: true, is_chat_thread: true, is_sms_records: true, is_incoming_sms: true, note: text };
  say(world, shop, thread, { fields });
}
