/*
 * Shows a paged list of reviews, filtered by the star point, publish status and archive status
 * that `common` holds. `load` names the list and then enters it. Row and bulk actions end in
 * `sort` or `publish`, which give the list the new values together with the promise of the
 * request. The tabs do not alter the list in place but navigate to it again with other filters.
 */
import { Component, inject } from '@angular/core';
import type { MenuEntry } from '../../core/overlays/overlays';
import { ListTabs } from '../../core/page/list-tabs';
import { LongList } from '../../core/page/long-list';
import { Selection, type BulkDeed } from '../../core/page/selection';
import { changeOf, idsOf } from '../../core/page/paged-list';
import { SignedInPage } from '../../core/page/signed-in-page';
import { SortingFrame } from '../../core/page/sorting-frame';
import { parts } from '../../core/ui/parts';
import { listTitle, sorted, type ReviewListItem } from '../review';
import { ReviewRow } from '../review-row';
import { ReviewWays } from '../review-ways';

/** The reviews of one folder: to read, to publish and to archive, one by one or many at once. */
@Component({
  selector: 'app-review-list',
  imports: [parts, ListTabs, LongList, ReviewRow, SortingFrame],
  templateUrl: './review-list.page.html',
})
export class ReviewListPage extends SignedInPage {
  protected override readonly tab = 'reviews';
  protected override readonly hears = { UpdateReviewFolderData: () => void this.list.update() };
  private readonly ways = inject(ReviewWays);

  protected readonly tabs = [
    { name: 'Unpublished', value: '0' },
    { name: 'Published', value: '1' },
  ];

  protected readonly list = this.pagedList<ReviewListItem>({
    endpoint: 'get_review_list',
    // Reads the filters at the time of the call and sends them under shorter names:
    // `review_publish_status` goes out as `publish_status`. `belongs` uses the shorter names too,
    // so rename them in both places.
    body: () => {
      const { star_point, review_publish_status: publish_status, review_archive_status: archive_status } = this.common;
      return { star_point, publish_status, archive_status };
    },
    rows: 'reviewlist_data',
    more: 'is_more_review',
    cache: () => this.common.review_folder_main_list,
    // In the archive the publish status does not count: a row with archive '1' belongs there
    // whether it is published or not. Elsewhere both must match, so under publish_status '1' a row
    // that turns to publish '0' no longer belongs.
    belongs: ({ archive, publish }, { publish_status, archive_status }) =>
      archive === archive_status && (archive === '1' || publish === publish_status),
    // A reply with an empty or missing name keeps the name that is already there.
    took: ({ review_list_page_name: name }) => (this.common.review_list_page_name = String(name || this.common.review_list_page_name)),
  });

  /** Only what the customers let the shop show can be published. */
  protected readonly selection = new Selection(this.list, () => this.list.rows?.filter((review) => review.is_authorize_to_publish === '1') ?? []);

  /**
   * By the time this callback runs, `rowActions` has already asked about archiving a published
   * review, so `sort` need not ask again.
   */
  protected readonly rowActions = this.ways.rowActions((endpoint, review) => void this.sort(endpoint, review));

  /**
   * The `when` tests look at the folder's filters, not at the chosen rows. The archive offers only
   * Undo Archive; elsewhere Archive stands beside Unpublish for published reviews, or beside
   * Publish for the others.
   */
  protected readonly bulkDeeds: BulkDeed<ReviewListItem>[] = [
    {
      text: 'Publish',
      icon: 'fas fa-check',
      when: () => !this.isArchive && !this.isPublished,
      does: (reviews) => void this.publish(reviews, true),
    },
    {
      text: 'Unpublish',
      icon: 'fas fa-ban',
      when: () => !this.isArchive && this.isPublished,
      does: (reviews) => void this.publish(reviews, false),
    },
    { text: 'Archive', icon: 'fas fa-archive', when: () => !this.isArchive, does: (reviews) => void this.sort('archive_review', reviews) },
    { text: 'Undo Archive', icon: 'fas fa-undo', when: () => this.isArchive, does: (reviews) => void this.sort('undo_archive_review', reviews) },
  ];

  protected readonly actions: MenuEntry[] = [
    {
      text: 'Search Reviews',
      does: () => void this.nav.go('search-review', {}, { untimed: true, hand: { review_search_back_page: 'review_list' } }),
    },
  ];

  protected get title(): string {
    return this.common.review_list_page_name || 'Reviews';
  }

  protected get isArchive(): boolean {
    return this.common.review_archive_status === '1';
  }

  protected get none(): string {
    return this.isArchive ? 'No Archived Reviews' : this.isPublished ? 'No Published Reviews' : 'No Unpublished Reviews.';
  }

  private get isPublished(): boolean {
    return this.common.review_publish_status === '1';
  }

  /**
   * The name is set before the list is entered, because `took` falls back on it. Star point '4'
   * gives '4 - 4.5 Stars'; 'all' has no band and becomes 'Reviews' or 'Archived Reviews'.
   */
  protected override load(): void {
    this.common.review_list_page_name = listTitle(this.common.star_point, this.isArchive);
    void this.list.enter();
  }

  /**
   * Keeps the star point but sets the archive status to '0', so a tab leads to reviews outside the
   * archive.
   */
  protected turn(review_publish_status: string): void {
    const { star_point } = this.common;
    void this.nav.go('review-list', { star_point, review_publish_status, review_archive_status: '0' });
  }

  /**
   * The place in the list is kept before the page is left. Of the marks for the way back, only
   * 'search_page' leads to the search; this one leads to the list.
   */
  protected open({ id: review_id }: ReviewListItem): void {
    this.list.keepPlace();
    void this.nav.go('review-detail', { review_id }, { hand: { review_back_list_page: 'review_list_page' } });
  }

  protected override back(): void {
    void this.nav.go('review-folder');
  }

  /** Shows at once what becomes of one review or many, and tells the server. */
  private async sort(endpoint: keyof typeof sorted, reviews: ReviewListItem | ReviewListItem[]): Promise<void> {
    // Arguments are evaluated first, so the request is under way when the list gets the change,
    // and the promise tells the list how it ended. After 'archive_review' the rows carry archive
    // '1' and fail `belongs` in an active folder.
    await this.list.change(changeOf<ReviewListItem>(idsOf(reviews), sorted[endpoint]), this.ways.sort(endpoint, reviews, { overlay: false, toast: false }));
  }

  /**
   * On the Unpublished tab a row that gets publish '1' no longer passes `belongs`; on the
   * Published tab the same holds for '0'.
   */
  private async publish(reviews: ReviewListItem[], on: boolean): Promise<void> {
    const saved = this.ways.save_review_publish_status(reviews, on, { overlay: false });
    await this.list.change(changeOf<ReviewListItem>(idsOf(reviews), { publish: on ? '1' : '0' }), saved);
  }
}
