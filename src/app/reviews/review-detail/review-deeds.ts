/*
 * Offers a menu for posting a review to Facebook or Twitter and sends the chosen post as an
 * action. The flags on the review decide which entries apply, and the caller's `done` travels
 * along with the action.
 */
import { inject, Injectable } from '@angular/core';
import { isOn } from '../../core/api/records';
import { Overlays } from '../../core/overlays/overlays';
import { Actions } from '../../core/page/actions';
import { titleOf, type Review } from '../review';

/** Shows a review on the shop's pages elsewhere. */
@Injectable({ providedIn: 'root' })
export class ReviewDeeds {
  private readonly actions = inject(Actions);
  private readonly overlays = inject(Overlays);

  share(review: Review, done: () => void): void {
    const { id: review_id, is_able_to_post_on_facebook, is_able_to_post_on_twitter } = review;
    // Calling post('facebook') only builds the handler; the request starts when that handler runs.
    // For review 12 the `once` keys are 'facebook 12' and 'twitter 12', so the two networks do not
    // share one.
    const post = (post_on: string) => () =>
      void this.actions.do({
        once: `${post_on} ${review_id}`,
        endpoint: 'post_review_on_fanpage',
        name: titleOf(review),
        row: post_on,
        data: { review_id, post_on },
        done,
      });
    void this.overlays.choose(
      [
        { text: 'Post To Facebook', when: isOn(is_able_to_post_on_facebook), does: post('facebook') },
        { text: 'Post To Twitter', when: isOn(is_able_to_post_on_twitter), does: post('twitter') },
      ],
      'Choose action for sharing your review',
    );
  }
}
