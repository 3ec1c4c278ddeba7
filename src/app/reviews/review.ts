import type { Flag } from '../core/api/records';

type Texts<Name extends string> = { [name in Name]?: string };

/** A review in a list. */
export interface ReviewListItem extends Texts<'name' | 'review_date' | 'review_title' | 'category' | 'refer_friend' | 'review_site_name'> {
  id: string;
  /** "0.5" to "5"; "" or "0" is no rating. */
  rating_point?: string;
  unread?: string;
  publish?: string;
  archive?: string;
  /** Empty until the shop has answered. */
  review_reply_content?: string;
  /** "1": the customer lets the shop show it. */
  is_authorize_to_publish?: string;
}

/** The same, whole. */
export interface Review
  extends Texts<'name' | 'email' | 'customer_id' | 'subscriber_id' | 'city' | 'state' | 'date' | 'category' | 'post_as'>,
    Texts<'review_title' | 'review_massege' | 'refer_friend' | 'third_party_name' | 'third_party_link' | 'ronumber' | 'vehicle_filter'> {
  id: string;
  rating_point?: string;
  publish?: string;
  archive?: string;
  review_reply_status?: string;
  is_authorize_to_publish?: string;
  is_able_to_post_on_facebook?: Flag;
  is_able_to_post_on_twitter?: Flag;
}

export const isRated = ({ rating_point }: Pick<Review, 'rating_point'>): boolean => Number(rating_point) > 0;

/** What a review is called. */
export const titleOf = (review?: { name?: string } | null): string => `Review by ${review?.name || 'a customer'}`;

/** What becomes of reviews when they are sorted. */
export const sorted = {
  archive_review: { archive: '1', publish: '0' },
  undo_archive_review: { archive: '0' },
} satisfies Record<string, Partial<ReviewListItem>>;

/** The folders by their lowest number of stars. */
export const bands: Record<string, string> = {
  '5': '5 Stars',
  '4': '4 - 4.5 Stars',
  '3': '3 - 3.5 Stars',
  '2': '2 - 2.5 Stars',
  '1': '0 - 1.5 Stars',
};

/** Heads a list of reviews. */
export const listTitle = (star_point: string, isArchive: boolean): string =>
  bands[star_point] ?? (isArchive ? 'Archived Reviews' : 'Reviews');
