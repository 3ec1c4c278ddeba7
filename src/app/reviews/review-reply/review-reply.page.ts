/*
 * Lets the shop write an e-mail reply to a review and hands it to `Letters` for sending. `load`
 * asks first whether a reply may be written, then puts back text that was kept, and then enters
 * the review. The form takes its address and reply status from that review. Permission, kept text
 * and sending all go by the same key, which ties them to one review.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { Leaving } from '../../core/common/state/shell.state';
import { Letters } from '../../core/messages/letters';
import { accept } from '../../core/page/accepted';
import { EditFrame } from '../../core/page/edit-frame';
import { LoadFailed } from '../../core/page/load-failed';
import { SignedInPage } from '../../core/page/signed-in-page';
import { parts } from '../../core/ui/parts';
import { HistoryTrace } from '../../core/wizard/history-trace';
import { isRated, type Review } from '../review';
import { reviewHistory, reviewSource } from '../review-source';
import { ReviewWays } from '../review-ways';

/** The shop's answer to a review, sent to whoever wrote it. */
@Component({
  selector: 'app-review-reply',
  imports: [parts, EditFrame, FormsModule, LoadFailed],
  template: `
    @let r = review.covered ? null : review.value;
    <edit-frame title="Review Reply" back="Cancel" icon="fas fa-paper-plane" [save]="r ? 'Send' : ''" [form]="form" [over]="review" [lack]="lack" (left)="back()" (saved)="update_review_reply()">
      @if (review.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (review.failed) {
        <load-failed (again)="review.reload()" />
      }
      @if (r) {
        <ion-list inset>
          <ion-item>
            <ion-input type="email" labelPlacement="stacked" label="Email Address" name="email" placeholder="Email Address" [(ngModel)]="form.values.email" />
          </ion-item>
          <ion-item>
            <ion-textarea
              autoGrow
              labelPlacement="stacked"
              label="Reply"
              name="review_reply_content"
              placeholder="Enter Email Reply To Customer"
              autocapitalize="sentences"
              autocorrect="on"
              [rows]="6"
              [(ngModel)]="form.values.review_reply_content"
            />
          </ion-item>
          @if (r.is_authorize_to_publish === '1' && isRated(r)) {
            <ion-item>
              <ion-toggle
                name="review_reply_status"
                [ngModel]="form.values.review_reply_status === '1'"
                (ngModelChange)="form.values.review_reply_status = $event ? '1' : '0'"
              >
                PUBLISH YOUR REPLY
              </ion-toggle>
            </ion-item>
          }
        </ion-list>
      }
    </edit-frame>
  `,
})
export class ReviewReplyPage extends SignedInPage {
  protected override readonly tab = 'reviews';
  private readonly letters = inject(Letters);
  private readonly trace = inject(HistoryTrace);
  private readonly ways = inject(ReviewWays);
  protected readonly isRated = isRated;

  private readonly id = () => this.query['review_id'] ?? '';
  protected readonly review = this.record<Review>(reviewSource(this.common, this.id));

  /**
   * The starting values come from a function that also copes with a review that is not there yet:
   * address and status are then ''. The reply text starts empty in either case, even if the review
   * has been answered before.
   */
  protected readonly form = this.formOf(
    () => {
      const { email = '', review_reply_status = '' } = this.review.value ?? {};
      return { email, review_reply_status, review_reply_content: '' };
    },
    {
      email: ({ email }) => !email && 'Missing',
      review_reply_content: ({ review_reply_content }) => !review_reply_content.trim() && 'Missing',
    },
  );

  /**
   * Puts the form's two checks into words, the address first; '' means that nothing is lacking. A
   * reply of nothing but spaces counts as unwritten in both places, so change them together.
   */
  protected get lack(): string {
    const { email, review_reply_content } = this.form.values;
    return !email ? 'It needs an e-mail address to go to.' : !review_reply_content.trim() ? 'Write what you want to say.' : '';
  }

  /**
   * For review 12 this is 'review 12'. Asking, taking back, sending and the check for a running
   * send must all use it, or a kept text would not be found again.
   */
  private get key(): string {
    return `review ${this.id()}`;
  }

  protected override load(): void {
    // Returns before the kept text is taken back and before the review is entered, so a refused
    // visit leaves both alone.
    if (!this.letters.mayWrite(this.key, 'Your reply')) {
      void this.nav.go('review-detail', { review_id: this.id() });
      return;
    }
    // Overwrites just the fields that were kept; if nothing comes back, `Object.assign` changes
    // nothing.
    Object.assign(this.form.values, this.letters.takeBack(this.key));
    void this.review.enter();
  }

  /**
   * Once the reply under this key is being sent, the written text no longer holds the user on the
   * page.
   */
  protected override holdsWork(to: Leaving): boolean {
    return super.holdsWork(to) && !this.letters.isSending(this.key);
  }

  /**
   * Needs a loaded review, which is why the template labels the save button 'Send' only when there
   * is one.
   */
  protected update_review_reply(): void {
    const review = this.review.value!;
    // A copy, so that typing after this point does not change what is sent. It keeps the text as
    // typed for `Letters`, while the request carries the trimmed text.
    const written = { ...this.form.values };
    const { email, review_reply_status } = written;
    const review_reply_content = written.review_reply_content.trim();
    const deed = {
      name: `Your reply to ${review.name || email}`,
      endpoint: 'update_review_reply',
      data: { review_id: review.id, review_reply_content, review_reply_status, email },
      // Two places need the news: the open review gets the address and reply status, and the rows
      // in the lists get the reply text, because that text switches on their answered mark.
      saved: () => {
        accept(review, { email, review_reply_status });
        this.ways.show(review.id, { review_reply_content });
      },
      done: () => this.back(),
      look: this.trace.look(reviewHistory(this.common, this.id), ['is_review_reply'], { status: 'success' }),
    };
    void this.letters.send(this.key, deed, written);
  }

  /**
   * If the review never loaded, its detail page is skipped and the way leads straight to the list.
   */
  protected override back(): void {
    if (this.review.value) {
      // From there the way leads to the reviews, also when this one was searched for.
      void this.nav.go('review-detail', { review_id: this.id() }, { returns: true, hand: { review_back_list_page: '' } });
    } else {
      this.ways.go_to_review_list_page();
    }
  }
}
