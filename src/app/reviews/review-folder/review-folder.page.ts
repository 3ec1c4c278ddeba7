/*
 * Lists the review folders with their counts: all active reviews, five bands of stars, and the
 * archive. One request brings the counts, and `foldersOf` turns them into entries whose `values`
 * carry the star point, publish status and archive status to filter by. Hearing
 * UpdateReviewFolderData reloads the counts.
 */
import { Component } from '@angular/core';
import type { Folder } from '../../core/page/folder-list';
import { FolderFrame, FolderPage } from '../../core/page/folder-page';
import { bands } from '../review';

type Counted =
  | 'total_review_count'
  | 'five_star_count'
  | 'four_half_star_count'
  | 'three_half_star_count'
  | 'two_half_star_count'
  | 'one_half_star_count'
  | 'archive_testimonial_count';

type ReviewFolderData = { [count in Counted]?: number | string };

/**
 * The order here is the order of the folders. Each star point also looks up its label in `bands`,
 * so a new one needs an entry there too: '4' pairs 'four_half_star_count' with the label '4 - 4.5
 * Stars'.
 */
const counts: [star_point: string, count: Counted][] = [
  ['5', 'five_star_count'],
  ['4', 'four_half_star_count'],
  ['3', 'three_half_star_count'],
  ['2', 'two_half_star_count'],
  ['1', 'one_half_star_count'],
];

/** The reviews by their stars, and the archive. */
@Component({
  selector: 'app-review-folder',
  imports: [FolderFrame],
  template: `<folder-frame [page]="this" title="Review Folders" pullText="Refresh Review Folders" list="review-list" search="search-review" />`,
})
export class ReviewFolderPage extends FolderPage<ReviewFolderData> {
  protected override readonly tab = 'reviews';
  protected override readonly hears = { UpdateReviewFolderData: () => void this.counts.reload() };

  /**
   * This is the loaded record; the bare `counts` inside `foldersOf` is the table above.
   */
  override readonly counts = this.record<ReviewFolderData>({
    endpoint: 'get_review_folder_data',
    field: 'review_folder_data',
    cache: () => this.common.review_folder_main_list,
  });

  override foldersOf(data: ReviewFolderData): Folder[] {
    // Shared by the folders outside the archive, so each of them opens on its unpublished reviews.
    const active = { review_publish_status: '0', review_archive_status: '0' };
    return [
      { label: 'Reviews', icon: 'fas fa-star', count: data.total_review_count, values: { star_point: 'all', ...active } },
      ...counts.map(([star_point, count]) => ({
        label: bands[star_point],
        icon: 'far fa-star',
        inside: true,
        count: data[count],
        values: { star_point, ...active },
      })),
      {
        label: 'Archived Reviews',
        icon: 'fas fa-archive',
        count: data.archive_testimonial_count,
        kept: true,
        values: { star_point: 'all', review_publish_status: '0', review_archive_status: '1' },
      },
    ];
  }
}
