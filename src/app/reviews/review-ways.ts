import { inject, Injectable } from '@angular/core';
import type { Reply } from '../core/api/records';
import { Common } from '../core/common/common';
import { Navigation } from '../core/navigation/navigation';
import { Overlays } from '../core/overlays/overlays';
import { Actions, nameOf, type Deed } from '../core/page/actions';
import type { RowAction } from '../core/page/list-row';
import { changeOf, changeRows, idsOf } from '../core/page/paged-list';
import { sorted, titleOf, type ReviewListItem } from './review';

type Sorting = keyof typeof sorted;
type NamedReview = Pick<ReviewListItem, 'id' | 'name'>;

/** The ways between the lists of reviews and a review, and how reviews are sorted and published. */
@Injectable({ providedIn: 'root' })
export class ReviewWays {
  private readonly common = inject(Common);
  private readonly deeds = inject(Actions);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);

  /** Leads from a review to the list that it was opened from. */
  go_to_review_list_page(): void {
    const { star_point, review_publish_status, review_archive_status, main_scope_data } = this.common;
    if (main_scope_data.review_back_list_page === 'search_page') {
      void this.nav.go('search-review', {}, { untimed: true, returns: true });
    } else {
      void this.nav.go('review-list', { star_point, review_publish_status, review_archive_status });
    }
  }

  /** Whoever takes a published review off the website should know. */
  async confirm_archive_review(publish: string | undefined): Promise<boolean> {
    return (
      publish !== '1' ||
      this.overlays.ask({
        message:
          'Are you sure you want to Archive this review ? Once you Archive it will automatically unpublished from your website if published this review.',
      })
    );
  }

  /** What a row of a list offers. */
  rowActions(sort: (endpoint: Sorting, review: ReviewListItem) => void): RowAction<ReviewListItem>[] {
    return [
      {
        text: 'Archive',
        icon: 'fas fa-archive',
        color: 'danger',
        when: ({ archive }) => archive === '0',
        does: (review) => void this.confirm_archive_review(review.publish).then((yes) => yes && sort('archive_review', review)),
      },
      {
        text: 'Undo Archive',
        icon: 'fas fa-undo',
        when: ({ archive }) => archive === '1',
        does: (review) => sort('undo_archive_review', review),
      },
    ];
  }

  /** Sorts one review or many, in all lists; answers whether it was done. */
  sort(endpoint: Sorting, reviews: NamedReview | NamedReview[], how: Partial<Deed<Reply>> = {}): Promise<boolean> {
    return this.change(endpoint, reviews, {}, sorted[endpoint], how);
  }

  /** Shows one review or many on the shop's website, or takes them off. */
  save_review_publish_status(reviews: NamedReview | NamedReview[], on: boolean, how: Partial<Deed<Reply>> = {}): Promise<boolean> {
    const publish = on ? '1' : '0';
    return this.change('save_review_publish_status', reviews, { publish_status: publish }, { publish }, how);
  }

  /** Shows in all lists what has become of some reviews. */
  show(ids: string | string[], values: Partial<ReviewListItem>): void {
    changeRows<ReviewListItem>(this.common.review_folder_main_list, changeOf(ids, values));
  }

  private change(
    endpoint: string,
    reviews: NamedReview | NamedReview[],
    data: object,
    values: Partial<ReviewListItem>,
    { saved, ...how }: Partial<Deed<Reply>>,
  ): Promise<boolean> {
    const review_id = idsOf(reviews);
    return this.deeds.do({
      endpoint,
      name: nameOf(reviews, titleOf, 'reviews'),
      row: String(review_id),
      data: { review_id, ...data },
      saved: (reply) => {
        this.show(review_id, values);
        saved?.(reply);
      },
      ...how,
    });
  }
}
