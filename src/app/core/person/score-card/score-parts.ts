/*
 * Turns one score card into titled tables of items, each with its achieved and possible points,
 * and the card's total below. A computed list of groups feeds the template and is worked out again
 * when the card input changes. For each item the template then decides on the icon and on graying
 * the row. The totals are printed as the card gives them, not summed from the items.
 */
import { Component, computed, input } from '@angular/core';
import { isOn, listOf } from '../../api/records';
import { parts } from '../../ui/parts';
import type { ScoreCard, ScoreCardItem } from './score-card';

/** What a customer's loyalty score is made up of, point by point. */
@Component({
  selector: 'score-parts',
  imports: [parts],
  styles: `
    h3 { margin: 14px 0 4px; font-size: 0.9375rem; font-weight: 700; }
    .prices th { padding-inline-start: 1.75em; text-indent: -1.75em; }
    i { text-indent: 0; }
    .gray { opacity: 0.5; }
    .total { margin-top: 8px; font-size: 1.25rem; font-weight: 800; text-align: end; }
  `,
  template: `
    <ion-card>
      <small>* items require a subscriber signed up</small>
      @for (group of groups(); track group.title) {
        <h3>{{ group.title }}</h3>
        <table class="prices">
          <tbody>
            @for (item of group.items; track $index) {
              <tr [class.gray]="group.asks && isOn(card().is_stand_alone_customer) && isOn(item.based_on_subscriber)">
                <th scope="row">
                  @if (item.achieved_score !== undefined && item.achieved_score !== null) {
                    @let reached = isReached(item);
                    <ion-text [color]="reached ? 'success' : 'danger'">
                      <i
                        class="fas"
                        [class]="reached ? 'fa-check-circle' : 'fa-exclamation-circle'"
                        role="img"
                        [attr.aria-label]="reached ? 'Reached' : 'Not reached'"
                      ></i>
                    </ion-text>
                  }
                  {{ item.name }}
                </th>
                <td><b>{{ item.achieved_score }}/{{ item.total_score }}</b></td>
              </tr>
            }
          </tbody>
        </table>
      }
      <p class="total">{{ card().achieved_score_card_point }}/{{ card().total_score_card_point }}</p>
    </ion-card>
  `,
})
export class ScoreParts {
  readonly card = input.required<ScoreCard>();
  protected readonly isOn = isOn;

  protected readonly groups = computed(() => {
    const card = this.card();
    // The titles serve as track keys in the template, so they must differ. With asks, a row based
    // on a subscriber turns gray for a stand-alone customer. Without always, a group shows only
    // when it has items: a card whose offers list is empty gives three groups, not four.
    return [
      { title: 'Customer Record', items: listOf(card.customer_record_section), asks: false, always: true },
      { title: 'Subscriber Account', items: listOf(card.subscriber_account_section), asks: true, always: true },
      { title: 'Vehicles', items: listOf(card.vehicles_section), asks: true, always: true },
      { title: 'Offers', items: listOf(card.offers_section), asks: true, always: false },
    ].filter(({ items, always }) => always || items.length);
  });

  protected isReached({ achieved_score }: ScoreCardItem): boolean {
    // The score may be a number or a string, and the string '0' is truthy, hence the second test:
    // 0 and '0' are not reached, 5 and '5' are. The template asks only when a score is there, so a
    // missing one gets no icon rather than a red one.
    return !!achieved_score && String(achieved_score) !== '0';
  }
}
