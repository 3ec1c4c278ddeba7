/*
 * Lists what followed from a visit, each row opening the page that tells more, and below them how
 * the customer rated it. `rows` builds the candidates with a condition each and keeps those that
 * hold, and `rating` looks up an icon and text. With neither, nothing is drawn.
 */
import { Component, inject, input } from '@angular/core';
import { Navigation } from '../../core/navigation/navigation';
import type { PersonIds } from '../../core/person/open-person';
import { experience } from '../../core/ui/experience';
import { parts } from '../../core/ui/parts';
import { isSynced, type ServiceDetails } from '../records';

/** What a visit has led to: a review, stars and rebate dollars, a rating. */
@Component({
  selector: 'service-loyalty',
  imports: [parts],
  template: `
    @if (rows.length || rating) {
      <ion-list inset>
        @for (row of rows; track row.text) {
          <ion-item button (click)="row.opens()">
            <i slot="start" [class]="row.icon" aria-hidden="true"></i>
            <ion-label>
              {{ row.text }}
              @if (row.more) {
                <p>{{ row.more }}</p>
              }
            </ion-label>
          </ion-item>
        }
        @if (rating; as rating) {
          <ion-item>
            <i slot="start" [class]="rating.icon" aria-hidden="true"></i>
            <ion-label>Rating of Experience: {{ rating.text }}</ion-label>
          </ion-item>
        }
      </ion-list>
    }
  `,
})
export class ServiceLoyalty {
  readonly service = input.required<ServiceDetails>();
  /** Whose it was. */
  readonly of = input.required<PersonIds>();
  private readonly nav = inject(Navigation);

  /**
   * A rating without an entry in the table gives undefined, and the template leaves the line out.
   */
  protected get rating() {
    return experience[this.service().vehicle_checkout_rating ?? ''];
  }

  /**
   * Built anew at each reading, so the template tracks rows by their text, which has to differ
   * from row to row.
   */
  protected get rows() {
    const it = this.service();
    // The order number can arrive as the text 'null', which is truthy and has to be ruled out by
    // name. Such a visit, like a manual entry, gets no rows, though its rating still shows.
    const hasOrder = isSynced(it) && !!it.RONumber && it.RONumber !== 'null';
    const ofOrder = [
      {
        icon: 'fas fa-comments',
        text: `Customer Reviewed This Visit On ${it.review_date}`,
        more: '',
        when: it.review_date && it.review_id && it.review_type === '1',
        // A review is found by its own id, whereas the rows below open a page of the person.
        opens: () => void this.nav.go('review-detail', { review_id: it.review_id }, { backHere: true }),
      },
      {
        icon: 'fas fa-star',
        text: `Customer Earned ${it.added_reward_star} Stars On ${it.reward_added_date}`,
        more: '',
        when: it.reward_added_date,
        opens: () => this.open('cust-subs-rewards'),
      },
      {
        icon: 'fas fa-star',
        text: `For checking out Customer earned ${it.checkout_reward_star_count} stars for this visit`,
        more: '',
        when: it.checkout_reward_star_count,
        opens: () => this.open('cust-subs-rewards'),
      },
      {
        icon: 'fas fa-unlock',
        text: `(${it.unlocked_rebate_percentage}%) Rebate $${it.unlocked_rebate_balance}`,
        more: `Unlocked ${it.unlocked_rebate_date_display}`,
        when: it.unlocked_rebate_balance,
        opens: () => this.open('cust-subs-rebate'),
      },
    ];
    // The texts are put together even for missing values, and filtering by `when` keeps those from
    // showing. An unlocked balance of '12.50' leaves its row in; an empty one drops it.
    return hasOrder ? ofOrder.filter(({ when }) => when) : [];
  }

  /**
   * The person comes in through `of`, as the visit's record isn't used to name him. `backHere` is
   * passed so that the way back leads to this visit.
   */
  private open(page: 'cust-subs-rewards' | 'cust-subs-rebate'): void {
    void this.nav.go(page, this.of(), { backHere: true });
  }
}
