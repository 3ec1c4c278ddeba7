import type { ToApp } from './live-messages';
import { idsOf, nameOf, phonesOf } from './people';
import { perShop } from './per-shop';
import type { Person } from './model';
import type { Shop, World } from './world';

type ChatService = 'chat' | 'public_chat';

export interface Writing {
  /** Part of the person's name; the first of the first shop by default. */
  from?: string;
  /** Without a text the person is typing. */
  text?: string;
  /** In the chat of the shop's website, instead of by text. */
  web?: boolean;
}

/** The conversation of every message that came since the start. */
export const written = perShop((): Record<ChatService, string[]> => ({ chat: [], public_chat: [] }));

const conversation = (service: ChatService, { id }: Person) => `${service}-${id}`;

/** Plays both chats: conversations are found by their ids, and who types is seen by the colleagues. */
export function playChat({ live }: World): void {
  live.on('find_conversation', ({ sid }, { service, session, send }) => {
    const found = session()?.shop.people.some((person) => conversation(service as ChatService, person) === sid);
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

/** Lets a person write to the shop, or type. */
export function write({ from = '', text, web = false }: Writing, { shops, live }: World): void {
  const service = web ? 'public_chat' : 'chat';
  const named = (shop: Shop) => shop.people.find((person) => nameOf(person).includes(from));
  const shop = shops.find(named);
  if (!shop) {
    throw Object.assign(new Error(`Nobody is called "${from}".`), { status: 400 });
  }
  const person = named(shop)!;
  const sid = conversation(service, person);
  let message: ToApp = { kind: 'typing', sid, identity: person.id, on: true };
  if (text) {
    written(shop)[service].push(sid);
    const attributes = { note: text, is_customer_reply: true, ...idsOf(person), phone: phonesOf(person)[0]?.phone ?? '' };
    message = { kind: 'message', sid, attributes };
  }
  void live.deliver(service, message, (session) => session.shop === shop);
}
