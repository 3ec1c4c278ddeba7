/*
 * Serves the reviews of a shop: folder counts, lists, search, a single review with its history,
 * and the changes staff make to it. Reads turn a review into the app's field names through one row
 * function, so list, search and details show the same base fields. Changes are written straight
 * into the review objects. Replies and shares also add an entry to the history under the review's
 * id, which is where the log endpoint looks for it.
 */
import { area, Refusal, type Request } from '../http/area';
import type { Data } from '../http/data';
import { iso, shortDay } from '../shop/days';
import { addEntry, historyOf } from '../shop/history';
import { inbox } from '../shop/inbox/inbox';
import { idsOf, phonesOf } from '../shop/people/people';
import { reviews, visitOf, type Review } from '../shop/reviews/reviews';
import type { Shop } from '../shop/shop';
import { pageOf } from './shared/paging';
import { isFound } from './shared/search';

/**
 * The app gets these switches as the texts "1" and "0", not as booleans.
 */
const flag = (on: boolean) => (on ? '1' : '0');

/** The band that a folder is named after by its lower end; "1" holds all below two stars. */
const isInBand = ({ rating }: Review, band: string): boolean =>
  band === 'all' || (band === '1' ? Number(rating) < 2 : Math.floor(Number(rating)) === Number(band));

const row = ({ id, name, at, title, rating, category, refers, site, unread, published, archived, reply, allowed }: Review) => ({
  id,
  name,
  review_date: shortDay(iso(at)),
  review_title: title,
  rating_point: rating,
  category,
  refer_friend: refers,
  review_site_name: site,
  unread: flag(unread),
  publish: flag(published),
  archive: flag(archived),
  review_reply_content: reply,
  is_authorize_to_publish: flag(allowed),
});

/**
 * Handlers for a single review call this before they write, so an unknown id is refused with
 * nothing changed.
 */
function asked(data: Data, shop: Shop): Review {
  const review = reviews(shop).find(({ id }) => id === data.text('review_id'));
  if (!review) {
    throw new Refusal('Sorry! This review could not be found.');
  }
  return review;
}

/** Changes one review or many. */
const change =
  (fields: (data: Data) => Partial<Review>, message: string) =>
  ({ data }: Request, shop: Shop) => {
    // Takes a single id and a list of ids together. Ids that match nothing are passed over,
    // whereas asked() refuses them. Archiving through here also takes a review off the website,
    // and undoing it resets only the archive mark, so the review comes back unpublished.
    const ids = [data.text('review_id'), ...data.texts('review_id')];
    for (const review of reviews(shop).filter(({ id }) => ids.includes(id))) {
      Object.assign(review, fields(data));
    }
    return { message, ...shop.unread() };
  };

export const reviewArea = area(
  {
    get_review_folder_data: (_request, shop) => {
      // The band counts and the total cover unread reviews outside the archive, whereas the
      // archive count includes those already read.
      const active = reviews(shop).filter(({ archived, unread }) => !archived && unread);
      // Bands are whole stars by their lower end: a rating of 4.5 is floored to 4 and counts under
      // four_half_star_count, while 1.5 falls into band "1".
      const count = (band: string) => active.filter((review) => isInBand(review, band)).length;
      return {
        review_folder_data: {
          total_review_count: active.length,
          five_star_count: count('5'),
          four_half_star_count: count('4'),
          three_half_star_count: count('3'),
          two_half_star_count: count('2'),
          one_half_star_count: count('1'),
          archive_testimonial_count: reviews(shop).filter(({ archived }) => archived).length,
        },
      };
    },

    get_review_list: ({ data }, shop) => {
      // In the archive the publish switch is ignored. Outside it the list holds either the
      // published or the unpublished reviews, never both.
      const [band, isPublished, isArchive] = [data.text('star_point'), data.on('publish_status'), data.on('archive_status')];
      const all = reviews(shop).filter(
        (review) => isInBand(review, band) && review.archived === isArchive && (isArchive || review.published === isPublished),
      );
      const { rows, more, next } = pageOf(all, data, row);
      return { reviewlist_data: rows, is_more_review: more, next_page: next, review_list_page_name: '', ...shop.unread() };
    },
    get_review_search_list: ({ data }, shop) => {
      const isArchive = data.text('search_mode') === 'archive';
      // Search stays within the archive or outside it, but ignores band and publish state. Phone
      // numbers come from the person linked to the review, so a review without one can be found
      // only by its name and email.
      const all = reviews(shop).filter(
        ({ name, email, person, archived }) =>
          archived === isArchive && isFound(data, [name, email], person ? phonesOf(person).map(({ phone }) => phone) : []),
      );
      const { rows, more, next } = pageOf(all, data, row);
      return { reviewlist_data: rows, is_more_review: more, next_page: next, ...shop.unread() };
    },

    get_single_review_details: ({ data }, shop) => {
      const review = asked(data, shop);
      // Opening a review marks it as read. This happens before the answer is built, so the counts
      // from shop.unread() are taken after the change.
      review.unread = false;
      const { person, text, site, replyPublished, at } = review;
      // A review may have no visit, and no person either. The fields that depend on them are then
      // sent as empty texts instead of being left out.
      const visit = visitOf(review);
      return {
        single_review_details: {
          ...row(review),
          email: review.email,
          ...(person ? idsOf(person) : { customer_id: '', subscriber_id: '' }),
          city: person?.customer?.city ?? '',
          state: person?.customer?.state ?? '',
          date: shortDay(iso(at)),
          review_massege: text,
          post_as: review.name.split(' ')[0],
          review_reply_status: flag(replyPublished),
          is_able_to_post_on_facebook: true,
          is_able_to_post_on_twitter: false,
          third_party_name: site === 'verified_customer' ? '' : site,
          third_party_link: `https://www.${site.toLowerCase()}.example/reviews/${review.id}`,
          ronumber: visit?.ro ?? '',
          vehicle_filter: visit?.vehicle.id ?? '',
        },
        ...shop.unread(),
      };
    },
    get_single_reivew_log_history: ({ data }, shop) => ({ log_history_list_data: historyOf(shop, asked(data, shop).id) }),

    archive_review: change(() => ({ archived: true, published: false }), 'Review archived.'),
    undo_archive_review: change(() => ({ archived: false }), 'Review is active again.'),
    save_review_publish_status: change((data) => ({ published: data.on('publish_status') }), 'Website updated.'),

    update_review: ({ data }, shop) => {
      // The values are matched to the variables by position, so both lists must keep the same
      // order. The rating stays a text here; isInBand turns it into a number when it compares.
      const [text, title, rating, refers] = ['review_massege', 'review_title', 'rating_point', 'refer_friend'].map((name) => data.text(name));
      Object.assign(asked(data, shop), { text, title, rating, refers });
      return { message: 'Review updated successfully.' };
    },
    update_review_reply: ({ data, session }, shop) => {
      const review = asked(data, shop);
      const note = data.text('review_reply_content');
      // The reply, its publish switch and the review's email are all overwritten by the request.
      // The older reply text is not kept on the review.
      Object.assign(review, { reply: note, replyPublished: data.on('review_reply_status'), email: data.text('email') });
      const fields = { is_staff_reply: true, is_review_reply: true, email_status: 'pending', log_history_name: 'Review Reply', note };
      // The entry goes under the review's id, so get_single_reivew_log_history finds it.
      addEntry(shop, review.id, { user: session.user, fields });
      return { message: 'Your reply was sent.' };
    },
    save_review_reply_status: ({ data }, shop) => {
      const isOn = data.on('review_reply_status');
      // An unknown review is refused here, before an inbox item is touched.
      asked(data, shop).replyPublished = isOn;
      // The inbox shows the same reply.
      for (const { facts } of inbox(shop).filter(({ facts }) => facts['review_id'] === data.text('review_id'))) {
        // The review keeps a boolean but the inbox facts keep "1" or "0", hence the conversion.
        facts['review_reply_status'] = flag(isOn);
      }
      return { message: `Your reply is ${isOn ? 'published' : 'no longer published'}.` };
    },
    post_review_on_fanpage: ({ data, session }, shop) => {
      const { id } = asked(data, shop);
      // At most one of the two marks is true. A different post_on value leaves both false, and the
      // share is still logged.
      const fields = {
        is_posted_on_facebook: data.text('post_on') === 'facebook',
        is_posted_on_twitter: data.text('post_on') === 'twitter',
        log_history_name: 'Review was shared',
        post_url: 'https://www.facebook.example/kowalczykauto/posts/1',
      };
      addEntry(shop, id, { user: session.user, fields });
      return { message: 'Review was shared.' };
    },
  },
  { unread_review_count: (shop) => reviews(shop).filter(({ unread, archived }) => unread && !archived).length },
);
