import { nameOf } from '../shop/people/people';
import { newReview, reviews } from '../shop/reviews/reviews';
import type { World } from '../world';

export interface Reviewing {
  /** Part of the person's name; whoever has none like that is a stranger to the first shop. */
  from?: string;
  rating?: string;
  title?: string;
  text?: string;
}

/** Lets somebody review his visit. Answers what the notification says. */
export function review({ from = '', rating = '5', title = 'Great service', text = 'See you next time.' }: Reviewing, { shops, live }: World) {
  const shop = shops.find(({ people }) => people.some((person) => nameOf(person).includes(from))) ?? shops[0];
  const person = from ? shop.people.find((person) => nameOf(person).includes(from)) : undefined;
  const made = newReview(shop, { person, rating, title, text, ...(!person && from && { name: from }) });
  reviews(shop).unshift(made);
  void live.deliver('chat', { kind: 'message', sid: `review-${shop.location_id}`, attributes: {} }, (session) => session.shop === shop);
  return { title: 'New Review', message: `${made.name}: ${title}`, data: { push_type: 'review' } };
}
