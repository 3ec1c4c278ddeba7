/*
 * Explains the reward program with the numbers of the person who is open, and shows the reward
 * itself below. Both parts hang on the one record read at creation: without it just the heading
 * and purpose remain, and the card with the reward also needs its status to be on. Nothing here
 * enters itself in Modals.work, so the cross closes it without a question.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../api/records';
import { Common } from '../common/common';
import { ModalHead } from './modal-head';
import { parts } from '../ui/parts';

/** Tells staff how the shop's reward program works for the open person. */
@Component({
  selector: 'app-how-reward-work',
  imports: [parts, ModalHead],
  styles: `
    ol {
      display: grid;
      gap: 16px;
      padding-inline-start: 24px;
    }
    .amount {
      font-size: 2rem;
      font-weight: 700;
    }
  `,
  template: `
    <modal-head title="How Rewards Works?" />
    <ion-content>
      <div class="narrow">
        <ion-card class="lines">
          <h2><i class="fas fa-star" aria-hidden="true"></i> Reward Program</h2>
          <p>Reward your fiercely loyal clients!</p>
          @if (reward; as reward) {
            <ol>
              <li>
                <b>Enroll Your Customer Today</b>
                <p>The moment you enroll them, they'll earn a welcome {{ reward.enrollment }} star bonus.</p>
              </li>
              <li>
                <b>Track Visits</b>
                <p>They'll automatically earn {{ reward.invoice }} stars with every visit.</p>
              </li>
              <li>
                <b>Automatically Rewarded</b>
                <p>When they earn {{ reward.stars }} stars we'll send their reward on your behalf.</p>
              </li>
            </ol>
          }
        </ion-card>
        @if (reward && isOn(reward.status)) {
          <ion-card class="lines">
            <h2>{{ reward.header }} <i class="fas fa-star" aria-hidden="true"></i></h2>
            @if (reward.module_image) {
              <img [src]="reward.module_image" alt="" />
            }
            <p class="amount">{{ reward.coupon_amt }}</p>
            <b>{{ reward.title }}</b>
            <p>{{ reward.description }}</p>
            <small>*Subject to change. Terms Apply</small>
          </ion-card>
        }
      </div>
    </ion-content>
  `,
})
export class HowRewardWorkModal {
  /**
   * Undefined with nobody open or without reward data, which the template checks before it reads a
   * field. With enrollment 5, the first step promises a 5 star bonus.
   */
  protected readonly reward = inject(Common).single_cust_subs_data?.reward_coupon_data;
  /**
   * A template reaches only the members of its class, so the imported function needs a field here.
   */
  protected readonly isOn = isOn;
}
