import { Component, inject, input } from '@angular/core';
import { Common } from '../../common/common';
import { Modals } from '../../modals/modals';
import { Navigation } from '../../navigation/navigation';
import type { PersonRecord } from '../records';
import { CountPipe } from '../../ui/count.pipe';
import { parts } from '../../ui/parts';
import { openers } from './openers';
import { ProfileRefresh } from './profile-refresh';

/** How loyal a customer is, and the way to what that is made of. */
@Component({
  selector: 'score-tile',
  imports: [parts, CountPipe],
  styles: `
    button {
      position: relative;
      width: 100%;
      padding: 8px 0 10px;
      border: 0;
      border-radius: var(--radius-control);
      background: var(--field);
      color: var(--muted);
      font: inherit;
      font-size: 0.75rem;
      line-height: 1.25;
    }
    b { display: block; font-size: 2rem; font-weight: 800; line-height: 1.1; }
    strong { display: block; margin-bottom: 4px; color: var(--ion-text-color); font-size: 0.875rem; }
    ion-badge { position: absolute; top: -6px; right: -6px; }
    .green b { color: var(--ion-color-success); }
    .blue b { color: var(--ion-color-secondary); }
    .yellow b { color: var(--ion-color-warning); }
    .red b { color: var(--ion-color-danger); }
    .black b { color: var(--ion-text-color); }
  `,
  template: `
    @if (person().customer_id; as id) {
      @let score = person().customer_score_card_data;
      <button [class]="score?.grade_base_color_class" [disabled]="!openers.score_card" (click)="open_customer_score_card(id)">
        @if (score?.achieved_score_card_grade) {
          <b>{{ score?.achieved_score_card_grade }}</b>
        } @else {
          <b><i class="fas fa-ban" role="img" aria-label="Not graded"></i></b>
        }
        @if (score?.not_completed_task_count | count; as waiting) {
          <ion-badge class="count">{{ waiting }}</ion-badge>
        }
        <strong>{{ score?.achieved_score_card_percentage_text }}</strong>
        Loyalty<br />Score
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
  protected readonly openers = openers;

  protected async open_customer_score_card(customer_id: string): Promise<void> {
    if (!openers.score_card) {
      return;
    }
    this.common.main_scope_data.customer_score_card_data = { show_loyalty_score_details: false };
    const result = await this.modals.open(openers.score_card, { customer_id, from_pages: this.page.name });
    if (result?.response_type === 'cust_subs_vehicle_service_history_list') {
      const { response_type: _, action_back, ...values } = result;
      void this.nav.go('cust-subs-vehicle-service-history-list', values, { backHere: action_back === '1' });
    }
  }
}
