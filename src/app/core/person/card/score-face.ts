/*
 * Draws the grade and percentage of a loyalty score. The record's grade_base_color_class becomes
 * the class of the host, and the styles colour the grade by it; with a class other than the five
 * listed, the grade keeps the muted colour of the host.
 */
import { Component, input } from '@angular/core';
import type { Score } from '../records';

/** How loyal a customer is. */
@Component({
  selector: 'score-face',
  host: { '[class]': 'score()?.grade_base_color_class' },
  styles: `
    :host {
      display: block;
      padding: 8px 0 10px;
      border-radius: var(--radius-control);
      background: var(--field);
      color: var(--muted);
      font-size: 0.75rem;
      line-height: 1.25;
      text-align: center;
    }
    b { display: block; font-size: 2rem; font-weight: 800; line-height: 1.1; }
    strong { display: block; margin-bottom: 4px; color: var(--ion-text-color); font-size: 0.875rem; }
    :host(.green) b { color: var(--ion-color-success); }
    :host(.blue) b { color: var(--ion-color-secondary); }
    :host(.yellow) b { color: var(--ion-color-warning); }
    :host(.red) b { color: var(--ion-color-danger); }
    :host(.black) b { color: var(--ion-text-color); }
  `,
  template: `
    @if (score()?.achieved_score_card_grade) {
      <b>{{ score()?.achieved_score_card_grade }}</b>
    } @else {
      <b><i class="fas fa-ban" role="img" aria-label="Not graded"></i></b>
    }
    <strong>{{ score()?.achieved_score_card_percentage_text }}</strong>
    Loyalty<br />Score
  `,
})
export class ScoreFace {
  /**
   * Has to be bound, but may be null or undefined: a customer without a score gets the 'Not
   * graded' icon and an empty percentage.
   */
  readonly score = input.required<Score | null | undefined>();
}
