/*
 * Loads a review by its id, lets the user edit four of its fields and saves them. The form takes
 * its starting texts from the loaded review, and the save button needs both a review and a form
 * without missing texts. Saving first awaits `latest`, then sends the trimmed values, carries them
 * over to the local record and to `ReviewWays`, and closes the modal.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../core/common/common';
import { Modal } from '../core/modals/modal';
import { ModalHead } from '../core/modals/modal-head';
import { accept } from '../core/page/accepted';
import { Actions } from '../core/page/actions';
import { Form, textsOf } from '../core/page/form';
import { LoadFailed } from '../core/page/load-failed';
import { ownRecord } from '../core/page/own-record';
import { parts } from '../core/ui/parts';
import { titleOf, type Review } from './review';
import { reviewSource } from './review-source';
import { ReviewWays } from './review-ways';

/**
 * Strings, since the form holds texts and a select finds its option by equal value: the number 4.5
 * would not match "4.5".
 */
const stars = ['0.5', '1', '1.5', '2', '2.5', '3', '3.5', '4', '4.5', '5'];
/**
 * Gives false for a text that will do and "Missing" for one that is empty or only blanks.
 */
const filled = (text: string) => !text.trim() && 'Missing';

/** Corrects what a review says; closes with "refresh_page" once that is saved. */
@Component({
  selector: 'app-edit-review',
  imports: [parts, FormsModule, LoadFailed, ModalHead],
  template: `
    <modal-head title="Edit Review" save="Update" icon="fas fa-pen" [ready]="!!review.value && form.isReady" (saved)="update_review()" />
    <ion-content>
      @if (review.covered) {
        <ion-spinner aria-label="Loading" />
      } @else if (review.failed) {
        <load-failed (again)="review.reload()" />
      } @else {
        <div class="narrow">
          <ion-list inset>
            <ion-item>
              <ion-select label="Review Star" placeholder="Select" [interfaceOptions]="{ header: 'Select Review Star' }" [(ngModel)]="form.values.rating_point">
                @for (star of stars; track star) {
                  <ion-select-option [value]="star">{{ star }}</ion-select-option>
                }
              </ion-select>
            </ion-item>
            <ion-item>
              <ion-select label="Refer Friend" placeholder="Select" [interfaceOptions]="{ header: 'Refer Friend' }" [(ngModel)]="form.values.refer_friend">
                <ion-select-option value="Yes">Yes</ion-select-option>
                <ion-select-option value="No">No</ion-select-option>
              </ion-select>
            </ion-item>
            <ion-item>
              <ion-input labelPlacement="stacked" label="Title" placeholder="Review Title" autocapitalize="sentences" [(ngModel)]="form.values.review_title" />
            </ion-item>
            <ion-item>
              <ion-textarea
                autoGrow
                labelPlacement="stacked"
                label="Review"
                placeholder="...Write your brief review here"
                autocapitalize="sentences"
                autocorrect="on"
                [(ngModel)]="form.values.review_massege"
              />
            </ion-item>
          </ion-list>
          @if (!form.isReady) {
            <p class="hint">A review needs its stars, a title and a text.</p>
          }
        </div>
      }
    </ion-content>
  `,
})
export default class EditReview extends Modal<'refresh_page'> implements OnInit {
  readonly review_id = input.required<string>();

  private readonly actions = inject(Actions);
  private readonly ways = inject(ReviewWays);
  protected readonly stars = stars;
  /**
   * The id is passed as a function because a required input can't be read yet while the fields are
   * initialized.
   */
  protected readonly review = ownRecord<Review>(reviewSource(inject(Common), () => this.review_id()));

  /**
   * The starting texts also come from a function, as the review is not loaded at this point.
   * `refer_friend` has no check, so the form can be ready without an answer to it.
   */
  protected readonly form = new Form(() => textsOf(this.review.value, 'rating_point', 'refer_friend', 'review_title', 'review_massege'), {
    rating_point: ({ rating_point }) => filled(rating_point),
    review_title: ({ review_title }) => filled(review_title),
    review_massege: ({ review_massege }) => filled(review_massege),
  });

  ngOnInit(): void {
    // The first hook in which `review_id` is set, so loading can't start in the constructor.
    void this.review.enter();
  }

  protected override holdsWork(): boolean {
    return this.form.isChanged;
  }

  protected async update_review(): Promise<void> {
    // A falsy answer ends the update before anything is sent, and the modal stays open with what
    // was typed. The `!` on the next value relies on this check.
    if (!(await this.review.latest())) {
      return;
    }
    const review = this.review.value!;
    // The friend answer is a choice and not typed text, so it is kept out of the trimming and put
    // back unchanged. A title of " Great " is sent as "Great".
    const { refer_friend, ...texts } = this.form.values;
    const trimmed = Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, text.trim()]));
    const values = { ...trimmed, refer_friend };
    void this.actions.do({
      endpoint: 'update_review',
      name: titleOf(review),
      data: { review_id: review.id, ...values },
      // Both calls get the very values that were sent, so the record and the other views hold the
      // trimmed texts too.
      saved: () => {
        accept(review, values);
        this.ways.show(review.id, values);
      },
      done: () => void this.close('refresh_page'),
    });
  }
}
