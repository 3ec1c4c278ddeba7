/*
 * Draws one review as a row of a list: marks for unread, published and answered, then the name,
 * date, stars and particulars. It keeps no state of its own. The review, its actions and the
 * selection come in from the parent and pass on to the inner row, and `opened` reports back when
 * that row is opened.
 */
import { Component, input, output } from '@angular/core';
import { ListRow, type RowAction } from '../core/page/list-row';
import type { Selection } from '../core/page/selection';
import { parts } from '../core/ui/parts';
import { StarRating } from '../core/ui/star-rating';
import { isRated, type ReviewListItem } from './review';

/** A review in a list: whose it is, how many stars, and whether it is published and answered. */
@Component({
  selector: 'review-row',
  imports: [parts, ListRow, StarRating],
  styles: `
    :host { display: block; }
    .published { color: var(--ion-color-success); }
  `,
  template: `
    @let r = review();
    <list-row [row]="r" [name]="r.name || r.review_title || ''" [actions]="actions()" [selection]="selection()" (opened)="opened.emit()">
      <div slot="start" class="flags">
        <i class="fas fa-circle unread" [class.off]="r.unread !== '1'" role="img" aria-label="Unread"></i>
        <i class="fas fa-check published" [class.off]="r.publish !== '1'" role="img" aria-label="Published"></i>
        <i class="fas fa-reply" [class.off]="!r.review_reply_content" role="img" aria-label="Answered"></i>
      </div>
      <ion-label>
        <div class="spread"><h2>{{ r.name }}</h2><ion-note>{{ r.review_date }}</ion-note></div>
        @if (r.review_title) {
          <p><b>{{ r.review_title }}</b></p>
        }
        <p><star-rating [points]="isRated(r) ? r.rating_point : ''" /></p>
        @if (r.category) {
          <p>{{ r.category }}</p>
        }
        @if (r.refer_friend) {
          <p>Refer A Friend: {{ r.refer_friend }}</p>
        }
        @if (r.review_site_name && r.review_site_name !== 'verified_customer') {
          <p>Review Site: {{ r.review_site_name }}</p>
        }
      </ion-label>
    </list-row>
  `,
})
export class ReviewRow {
  /**
   * Unread and published must be exactly '1', so a missing value turns the mark off. The answered
   * mark goes by whether there is reply text, not by whether the reply is public.
   */
  readonly review = input.required<ReviewListItem>();
  readonly actions = input.required<RowAction<ReviewListItem>[]>();
  /**
   * Optional, unlike the two inputs above; without it the inner row gets undefined.
   */
  readonly selection = input<Selection<ReviewListItem>>();
  readonly opened = output();
  /**
   * Templates reach only members of their class, hence this field. A rating of '0' is handed to
   * the stars as ''.
   */
  protected readonly isRated = isRated;
}
