import { inbox } from '../shop/inbox/inbox';
import { kinds, newMessage, type Kind } from '../shop/inbox/model';
import { nameOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import type { World } from '../world';

export interface Asking {
  /** Part of the person's name; whoever has none like that is a stranger to the first shop. */
  from?: string;
  kind?: Kind;
  text?: string;
}

/** Lets a request come in by the shop's website. Answers what the notification says. */
export function ask({ from = '', kind = 'contact_question_req', text = 'Are you open on Saturday?' }: Asking, { shops, live }: World) {
  const named = (shop: Shop) => shop.people.find((person) => nameOf(person).includes(from));
  const shop = shops.find(named) ?? shops[0];
  const person = named(shop);
  const facts = { contact_inquiry_service: text };
  const message = newMessage(shop, kind, { facts, person, unread: true, ...(!person && { name: from }) });
  inbox(shop).unshift(message);
  // The lists of the app hear of it by the chat service, as of all that customers send.
  void live.deliver('chat', { kind: 'message', sid: `inbox-${shop.location_id}`, attributes: {} }, (session) => session.shop === shop);
  return { title: kinds[kind].replace(/s$/, ''), message: `${message.name}: ${text}`, data: { inbox_id: message.id } };
}
