/*
 * Sets up the generic search page for reviews. The template hands the list, the modes and the
 * storage key to the search frame and draws a row for each review near the visible part of the
 * list. Tapping a row opens its detail, and a row action refreshes the list once it is done.
 */
import { Component, inject } from '@angular/core';
import { LongList } from '../../core/page/long-list';
import { SearchFrame, type SearchModes } from '../../core/page/search-frame';
import { SearchPage } from '../../core/page/search-page';
import { parts } from '../../core/ui/parts';
import type { ReviewListItem } from '../review';
import { ReviewRow } from '../review-row';
import { ReviewWays } from '../review-ways';

/** Finds reviews by who wrote them, among the current ones or in the archive. */
@Component({
  selector: 'app-search-review',
  imports: [parts, LongList, ReviewRow, SearchFrame],
  template: `
    <search-frame title="Search Review" [key]="key" empty="No Reviews" [list]="list" [modes]="modes" (left)="back()">
      <ng-template>
        <ion-list inset [longList]="list">
          @for (review of list.near; track review.id) {
            <review-row [review]="review" [actions]="rowActions" (opened)="open(review)" />
          }
        </ion-list>
      </ng-template>
    </search-frame>
  `,
})
export class SearchReviewPage extends SearchPage<ReviewListItem> {
  protected override readonly tab = 'reviews';
  private readonly ways = inject(ReviewWays);

  protected override readonly key = 'search_review_name';

  protected override readonly modes: SearchModes = {
    question: 'Choose action for search review',
    choices: { review: 'Search Reviews', archive: 'Search Archive' },
    kept: 'review_search_mode',
  };

  protected override readonly list = this.found({
    endpoint: 'get_review_search_list',
    rows: 'reviewlist_data',
    more: 'is_more_review',
    // A function, so the cached list is looked up when it is needed and not while the page is
    // built.
    cache: () => this.common.review_folder_main_list,
    isAway: ({ archive }) => archive === '1',
  });

  /**
   * Runs while the fields are being set, so `ways` must stay declared above it.
   */
  protected readonly rowActions = this.ways.rowActions((endpoint, review) => {
    void this.ways.sort(endpoint, review, { done: () => void this.list.update() });
  });

  protected open({ id: review_id }: ReviewListItem): void {
    // Comes before the navigation, while the list still stands where the user left it.
    this.list.keepPlace();
    void this.nav.go('review-detail', { review_id }, { hand: { review_back_list_page: 'search_page' } });
  }

  protected override back(): void {
    // Any value other than 'review_list', an unset one included, leads to the folders.
    if (this.scope.review_search_back_page === 'review_list') {
      this.ways.go_to_review_list_page();
    } else {
      void this.nav.go('review-folder');
    }
  }
}
