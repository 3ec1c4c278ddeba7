/*
 * Explains the star program with the numbers in the open person's reward data, passed to the
 * shared how-it-works view as steps and offer. Without that data there are no steps, so no
 * sentence appears with a gap in it.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../core/common/common';
import { HowItWorks } from '../../core/modals/how-it-works';
import { Modal, sheet } from '../../core/modals/modal';

/** Tells staff how the shop's reward program works for the open person. */
@Component({
  selector: 'app-how-reward-work',
  imports: [HowItWorks],
  template: `
    <how-it-works
      title="How Rewards Works?"
      icon="fas fa-star"
      name="Reward Program"
      purpose="Reward your fiercely loyal clients!"
      [steps]="steps"
      [offer]="reward"
    />
  `,
})
export default class HowRewardWorkModal extends Modal {
  static override readonly look = sheet;

  /**
   * Has to stay above `steps`, because fields are initialized in order and `steps` reads this one.
   */
  protected readonly reward = inject(Common).single_cust_subs_data?.reward_coupon_data;
  /**
   * With an enrollment of 5, an invoice of 2 and stars of 10, the texts promise a 5 star bonus, 2
   * stars a visit and a reward at 10.
   */
  protected readonly steps = this.reward
    ? [
        {
          name: 'Enroll Your Customer Today',
          text: `The moment you enroll them, they'll earn a welcome ${this.reward.enrollment} star bonus.`,
        },
        { name: 'Track Visits', text: `They'll automatically earn ${this.reward.invoice} stars with every visit.` },
        { name: 'Automatically Rewarded', text: `When they earn ${this.reward.stars} stars we'll send their reward on your behalf.` },
      ]
    : [];
}
