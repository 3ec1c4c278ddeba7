/*
 * Asks for confirmation, then saves whether the reply to a review is public. The boolean answer
 * tells the caller whether the change went through. Two early exits answer false without any
 * request: a declined question, and switching on while the review itself is not published.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '../core/overlays/overlays';
import { Actions, type Deed } from '../core/page/actions';
import type { Reply } from '../core/api/records';

/** Shows the shop's answer to a review on its website, or takes it off. */
@Injectable({ providedIn: 'root' })
export class ReviewReplyStatus {
  private readonly actions = inject(Actions);
  private readonly overlays = inject(Overlays);

  /** Asks first; answers whether it was saved. */
  async confirm_save_review_reply_status(
    { review_id, publish }: { review_id?: string; publish?: string },
    on: boolean,
    how: Pick<Deed<Reply>, 'saved' | 'done'>,
  ): Promise<boolean> {
    if (!(await this.overlays.ask({ message: `Are you sure you want to ${on ? 'publish' : 'unpublish'} your review reply?` }))) {
      return false;
    }
    // Only the exact value '0' blocks here. An undefined `publish` goes through, and switching off
    // is not held back by the review's own status.
    if (on && publish === '0') {
      this.overlays.show_toast_success_error_msg({
        message: 'Your reply will not publish on your website until you first turn ON the review website status too.',
        status: 'error',
      });
      return false;
    }
    const data = { review_id, review_reply_status: on ? '1' : '0' };
    return this.actions.do({ endpoint: 'save_review_reply_status', name: 'Your review reply', data, ...how });
  }
}
