/*
 * Makes the reviews a shop starts with, and fills in new ones. `newReview` supplies defaults for
 * whatever a review leaves out; the seeding runs once for each shop under `perShop` and puts one
 * review by hand, if its person is found, before 210 drawn ones. A reply is kept on the review
 * and, for the drawn ones, also written to the history under the review's id. The people have to
 * be in the shop before the first call.
 */
import { at } from '../days';
import { addEntry } from '../history';
import type { Person } from '../people/model';
import { emailsOf, nameOf } from '../people/people';
import { perShop } from '../per-shop';
import { Random } from '../random';
import type { Shop } from '../shop';

export interface Review {
  id: string;
  /** Strangers review, too. */
  person?: Person;
  name: string;
  email: string;
  at: Date;
  /** "4.5"; empty without a rating. */
  rating: string;
  title: string;
  text: string;
  category: string;
  refers: 'Yes' | 'No' | '';
  site: string;
  unread: boolean;
  published: boolean;
  archived: boolean;
  /** The customer lets the shop show it. */
  allowed: boolean;
  reply: string;
  replyPublished: boolean;
}

/**
 * Repeated four times in one of the texts, so that one review is far longer than the others.
 */
const long =
  'I have brought every car I ever had to this shop, and my mother did before me. They called before they did anything, ' +
  'showed me the old parts, and the price was the one that we had agreed on. The waiting room could use another chair. ';

const written: [rating: string, title: string, text: string][] = [
  ['5', 'Fast and friendly', 'In and out in an hour, and they found a nail in my tire.'],
  ['4.5', 'Honest people', long.repeat(4)],
  ['4', 'Good work', 'Good work. Parking is tight.'],
  ['3.5', 'Fine', ''],
  ['3', 'Waited longer than promised', 'Two hours became four. The brakes are good now.'],
  ['2', 'Expensive', 'I paid less elsewhere for the same.'],
  ['1', 'They did not call back', 'Nobody called me back for two days.'],
  ['', 'No stars, only thanks', 'Thank you for staying open for me.'],
];

/**
 * What is given is spread last and wins over the defaults, even a key that is given as undefined.
 * Without a name or email of its own, a review takes them from its person; the email is the first
 * that `emailsOf` lists, or empty. `newId` runs even when an id is given, so each call uses up a
 * number.
 */
export const newReview = (shop: Shop, review: Partial<Review> & Pick<Review, 'title' | 'text'>): Review => ({
  id: shop.newId(),
  name: review.person ? nameOf(review.person) : 'A visitor',
  email: review.person ? (Object.values(emailsOf(review.person))[0] ?? '') : '',
  at: new Date(),
  rating: '5',
  category: 'Brakes',
  refers: 'Yes',
  site: 'verified_customer',
  unread: true,
  published: false,
  archived: false,
  allowed: true,
  reply: '',
  replyPublished: false,
  ...review,
});

/** The visit that was reviewed, when the review came through the shop itself. */
export const visitOf = ({ person, site }: Review) => (site === 'verified_customer' ? person?.visits.find(({ ro }) => ro) : undefined);

export const reviews = perShop((shop): Review[] => {
  // Location 3140 starts from 3145. The draws depend on their order: one more or one fewer changes
  // all that follow.
  const random = new Random(Number(shop.location_id) + 5);
  const ray = shop.people.find((person) => nameOf(person) === 'Ray Kowalski');
  const known = ray
    ? [
        newReview(shop, {
          id: 'review-1',
          person: ray,
          at: at(-3, 10),
          title: 'Ray and his dog say thanks',
          text: 'They even had water for the dog.',
          site: 'Google',
          unread: false,
          published: true,
          reply: 'Thank you, Ray! Give the dog a treat from us.',
          replyPublished: true,
        }),
      ]
    : [];
  const others = Array.from({ length: 210 }, (_, n) => {
    // The eight texts take turns, so n = 8 has the first one again.
    const [rating, title, text] = written[n % written.length];
    // About four in five get a person, in steps of 13 through the list: with 40 people, n = 0
    // takes number 5 and n = 3 takes 44 % 40 = 4.
    const person = random.chance(80) ? shop.people[(n * 13 + 5) % shop.people.length] : undefined;
    // By n there are three runs: 0 to 127 are unread, 128 to 189 published, 190 to 209 archived
    // and no longer published.
    const archived = n >= 190;
    const review = newReview(shop, {
      person,
      at: at(-1 - n, 9 + random.below(9)),
      rating,
      title,
      text,
      category: random.one(['Brakes', 'Oil Change', 'Tires', '']),
      refers: random.one(['Yes', 'Yes', 'No', '']),
      site: random.one(['verified_customer', 'Google', 'Facebook', '']),
      unread: n < 128,
      published: n >= 128 && !archived,
      archived,
      allowed: random.chance(85),
      ...(!person && { name: random.one(['Jo', 'Wolfeschlegelsteinhausenbergerdorff-Ångström, Bartholomew']) }),
    });
    // No draw is made for the unread ones, as `&&` stops before it. The entry is dated -n, against
    // -1 - n for the review, so the reply comes after it.
    if (n >= 128 && random.chance(40)) {
      review.reply = 'Thank you for your kind words. See you next time!';
      addEntry(shop, review.id, {
        at: at(-n, 12),
        user: shop.users[0],
        fields: { is_staff_reply: true, is_review_reply: true, email_status: 'delivered', log_history_name: 'Review Reply', note: review.reply },
      });
    }
    return review;
  });
  return [...known, ...others];
});
