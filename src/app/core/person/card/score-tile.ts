/*
 * Shows the loyalty score as a button that opens the score card, with a badge for tasks not
 * completed. What the card answers on closing decides whether the service history opens next. A
 * person without a customer_id gets no tile.
 */
import { Component, inject, input } from '@angular/core';
import { Common } from '../../common/common';
import { Modals } from '../../modals/modals';
import { Navigation } from '../../navigation/navigation';
import type { PersonRecord } from '../records';
import { CountPipe } from '../../ui/count.pipe';
import { parts } from '../../ui/parts';
import { ProfileRefresh } from './profile-refresh';
import { ScoreFace } from './score-face';

/** How loyal a customer is, and the way to what that is made of. */
@Component({
  selector: 'score-tile',
  imports: [parts, CountPipe, ScoreFace],
  styles: `
    button { position: relative; display: block; width: 100%; padding: 0; border: 0; background: none; font: inherit; }
    ion-badge { position: absolute; top: -6px; right: -6px; }
  `,
  template: `
    @if (person().customer_id; as id) {
      @let score = person().customer_score_card_data;
      <button (click)="open_customer_score_card(id)">
        <score-face [score]="score" />
        @if (score?.not_completed_task_count | count; as waiting) {
          <ion-badge class="count">{{ waiting }}</ion-badge>
        }
      </button>
    }
  `,
})
export class ScoreTile {
  readonly person = input.required<PersonRecord>();
  private readonly common = inject(Common);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly page = inject(ProfileRefresh);

  protected async open_customer_score_card(customer_id: string): Promise<void> {
    // The whole object is replaced before the card opens, so details unfolded in an earlier card
    // don't carry over.
    this.common.main_scope_data.customer_score_card_data = { show_loyalty_score_details: false };
    const result = await this.modals.open(() => import('../score-card/score-card.modal'), { customer_id, from_pages: this.page.name });
    // Closing without a result, or with another response_type, leaves the user on this page.
    if (result?.response_type === 'cust_subs_vehicle_service_history_list') {
      // The two fields taken out serve this method only; the rest, such as vehicle_filter, goes to
      // the page as its values. An action_back of '1' makes backHere true, and anything else, even
      // none, makes it false.
      const { response_type: _, action_back, ...values } = result;
      void this.nav.go('cust-subs-vehicle-service-history-list', values, { backHere: action_back === '1' });
    }
  }
}
