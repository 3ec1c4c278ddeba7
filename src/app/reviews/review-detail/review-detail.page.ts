/*
 * Shows one review, found by the `review_id` of the query, with its log history as a second
 * record. Publishing, answering and archiving go through shared services, which get two callbacks:
 * `saved` hands the new values to `accept`, and `done` reloads the page or leaves it. Notes and
 * corrections open from here as well and refresh the history afterwards.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { EntryLines, LogHistory } from '../../core/log-history/log-history';
import type { LogHistoryEntry } from '../../core/log-history/log-history-entry';
import { Notes } from '../../core/modals/notes/notes';
import { accept } from '../../core/page/accepted';
import { RecordFrame } from '../../core/page/record-frame';
import { RecordPage } from '../../core/page/record-page';
import type { Contact } from '../../core/person/contact';
import { ContactSheets } from '../../core/person/contact-sheets';
import { EmailText } from '../../core/ui/email-text';
import { parts } from '../../core/ui/parts';
import { SavedToggle } from '../../core/ui/saved-toggle';
import { StarRating } from '../../core/ui/star-rating';
import { ReviewReplyStatus } from '../reply-status';
import { isRated, sorted, titleOf, type Review } from '../review';
import { reviewHistory, reviewSource } from '../review-source';
import { ReviewWays } from '../review-ways';
import { ReviewDeeds } from './review-deeds';

/** One review: whose it is, whether it is on the website, and what the shop has said to it. */
@Component({
  selector: 'app-review-detail',
  imports: [parts, EmailText, EntryLines, LogHistory, RecordFrame, SavedToggle, StarRating],
  templateUrl: './review-detail.page.html',
})
export class ReviewDetailPage extends RecordPage<Review> {
  protected override readonly tab = 'reviews';
  protected override readonly coversHistory = false;
  private readonly deeds = inject(ReviewDeeds);
  private readonly notes = inject(Notes);
  private readonly replies = inject(ReviewReplyStatus);
  private readonly ways = inject(ReviewWays);
  protected readonly sheets = inject(ContactSheets);
  protected readonly isRated = isRated;

  /**
   * Has to stand above `shown` and `history`: field initialisers run in order, and both take this
   * function while the page is being built. A query without an id gives ''.
   */
  private readonly id = () => this.query['review_id'] ?? '';

  /**
   * Adds two reactions to the shared source. When `taken` gets a reply, the rows of this review in
   * the lists are set to unread '0'; without a reply they stay as they are.
   */
  override readonly shown = this.record<Review>({
    ...reviewSource(this.common, this.id),
    // The server marks what it shows.
    taken: ({ id }, reply) => reply && this.ways.show(id, { unread: '0' }),
    refused: () => this.back(),
  });

  override readonly history = this.record<LogHistoryEntry[]>(reviewHistory(this.common, this.id));

  override get heading(): string {
    return titleOf(this.shown.value);
  }

  /**
   * Names the place that `back` leads to. An empty list name falls through to 'Reviews' as well,
   * because of the `||`.
   */
  override get title(): string {
    return this.scope.review_back_list_page === 'search_page' ? 'Search Reviews' : this.common.review_list_page_name || 'Reviews';
  }

  /**
   * Three things must hold at once: `archive` is exactly '0', the rating is above zero, and at
   * least one of the two networks is on. A review that lacks an `archive` value is therefore not
   * shareable.
   */
  protected canShare(review: Review): boolean {
    const hasPage = isOn(review.is_able_to_post_on_facebook) || isOn(review.is_able_to_post_on_twitter);
    return review.archive === '0' && isRated(review) && hasPage;
  }

  protected open_review_name_options(review: Review): void {
    this.sheets.open_name_options(this.contactOf(review), review.name ?? '');
  }

  /**
   * The history is reloaded once `add` resolves, whatever it resolves to.
   */
  protected async open_new_internal_note({ id: review_id, customer_id, subscriber_id }: Review): Promise<void> {
    await this.notes.add('review', { review_id, customer_id, subscriber_id });
    this.reloadHistory();
  }

  protected showMoreDetails(review: Review): void {
    void this.modals.open(() => import('../review-more-details.modal'), { review });
  }

  /**
   * A falsy answer from the modal leaves both records alone.
   */
  protected async edit({ id: review_id }: Review): Promise<void> {
    if (await this.modals.open(() => import('../edit-review.modal'), { review_id })) {
      // What was corrected shows at once.
      void this.shown.enter();
      this.reloadHistory();
    }
  }

  protected share(review: Review): void {
    this.deeds.share(review, this.reload);
  }

  /**
   * An arrow field keeps `this` bound when the function is passed on as a value. The review is
   * held in a constant before the request, so `saved` works on that same object even if `shown`
   * has another value by then. It must be loaded before this is called.
   */
  protected readonly save_review_publish_status = (on: boolean): Promise<boolean> => {
    const review = this.shown.value!;
    return this.ways.save_review_publish_status(review, on, {
      saved: () => accept(review, { publish: on ? '1' : '0' }),
      done: this.reload,
    });
  };

  /**
   * Passes the review's current `publish` along, since a reply cannot be switched on while that is
   * '0'. A false answer means that nothing was saved.
   */
  protected readonly save_review_reply_status = (on: boolean): Promise<boolean> => {
    const review = this.shown.value!;
    return this.replies.confirm_save_review_reply_status({ review_id: review.id, publish: review.publish }, on, {
      saved: () => accept(review, { review_reply_status: on ? '1' : '0' }),
      done: this.reload,
    });
  };

  /**
   * Undoing asks nothing, and archiving asks only if the review is published. The values come from
   * `sorted`: archiving sets archive '1' and publish '0', while undoing sets archive '0' alone, so
   * a review that comes back from the archive stays unpublished.
   */
  protected async archive(review: Review, endpoint: keyof typeof sorted): Promise<void> {
    if (endpoint === 'undo_archive_review' || (await this.ways.confirm_archive_review(review.publish))) {
      await this.ways.sort(endpoint, review, { saved: () => accept(review, sorted[endpoint]), done: () => this.back() });
    }
  }

  protected reply({ id: review_id }: Review): void {
    void this.nav.go('review-reply', { review_id });
  }

  protected override back(): void {
    this.ways.go_to_review_list_page();
  }

  protected contactOf({ id: review_id, name, customer_id, subscriber_id }: Review): Contact {
    return this.contactWith({ customer_id, subscriber_id, name }, { message_type: 'review_alert', review_id });
  }
}
