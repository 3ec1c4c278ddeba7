/*
 * Shows the score card held in the shared main_scope_data by handing it to score-parts inside a
 * modal. Nothing here fetches the card.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../common/common';
import { Modal } from '../../modals/modal';
import { ModalHead } from '../../modals/modal-head';
import { parts } from '../../ui/parts';
import type { ScoreCard } from './score-card';
import { ScoreParts } from './score-parts';

/** Tells what the loyalty score on the card below is made up of. */
@Component({
  selector: 'app-customer-score-details',
  imports: [parts, ModalHead, ScoreParts],
  template: `
    <modal-head title="Loyalty Score Details" />
    <ion-content>
      <div class="narrow"><score-parts [card]="card" /></div>
    </ion-content>
  `,
})
export default class ScoreDetailsModal extends Modal {
  static override readonly look = { stops: [0.92] };

  /**
   * Read once, when the modal is created, so the card must be there before it opens. The cast
   * checks nothing at run time.
   */
  protected readonly card = inject(Common).main_scope_data.customer_score_card_data as ScoreCard;
}
