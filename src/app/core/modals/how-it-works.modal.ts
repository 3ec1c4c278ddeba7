/*
 * Shows how one of four clubs or programs works, worded for the person who is open. The opener
 * passes a key of texts as about; told looks up the function under that key and calls it with the
 * person's record, and the template draws the title, steps and offer from what comes back. Steps
 * are lists whose second entry may be missing, as with rebates. Reward steps quote numbers from
 * the offer, so without an offer that list is empty. Explained takes its keys from texts, so a new
 * entry there widens it too.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Common } from '../common/common';
import type { PersonRecord } from '../person/records';
import { parts } from '../ui/parts';
import { offerOf, ProgramOffer } from '../ui/program-card';
import { Modal, sheet } from './modal';
import { ModalHead } from './modal-head';

/** What there is to tell, with what the open person gets. */
const texts = {
  'app-how-text-club-work': ({ smstext_coupon_data: offer }: Partial<PersonRecord>) => ({
    title: 'How Text Club Works?',
    icon: 'fas fa-comments',
    name: 'Text Club.',
    purpose: 'Keep your customers up on your latest offers!',
    offer,
    steps: [
      ["Enter Customer's Cell Phone Number", 'We limit this to 1-2 texts per month.'],
      ['Instruct customers to reply JOIN', 'We require them to opt-in as a security measure.'],
      ["Now They'll Enjoy Your Latest Offers", 'Customer can opt-out anytime, simply reply STOP'],
    ],
  }),
  'app-how-birthday-club-work': ({ birthday_coupon_data: offer }: Partial<PersonRecord>) => ({
    title: 'How Birthday Club Works?',
    icon: 'fas fa-gift',
    name: 'Birthday Club.',
    purpose: 'Treat your customers on their special day!',
    offer,
    steps: [
      ["Enter Customer's Birthdate", 'On their birthday your gift will be sent to them.'],
      ["They'll Get Your Gift", 'On their birthday your gift will be sent to them.'],
      ['Customers Always Enjoy This Gift', "They'll appreciate getting a gift on their special day."],
    ],
  }),
  'app-how-reward-work': ({ reward_coupon_data: offer }: Partial<PersonRecord>) => ({
    title: 'How Rewards Works?',
    icon: 'fas fa-star',
    name: 'Reward Program',
    purpose: 'Reward your fiercely loyal clients!',
    offer,
    steps: offer
      ? [
          ['Enroll Your Customer Today', `The moment you enroll them, they'll earn a welcome ${offer.enrollment} star bonus.`],
          ['Track Visits', `They'll automatically earn ${offer.invoice} stars with every visit.`],
          ['Automatically Rewarded', `When they earn ${offer.stars} stars we'll send their reward on your behalf.`],
        ]
      : [],
  }),
  'app-how-rebate-work': ({ rebate_module_data }: Partial<PersonRecord>) => ({
    title: 'How Rebate Works?',
    icon: 'fas fa-undo',
    name: 'Rebate Program',
    purpose: 'Reward your fiercely loyal clients!',
    offer: offerOf(rebate_module_data),
    steps: [
      ['Tap to enroll.'],
      ['Connect to customer record'],
      ["When you visit you'll earn rebate $"],
      ['After your visit unlock your rebate $'],
      ['On your next visit spend your rebate $'],
    ],
  }),
};

/** A club or program of the shop. */
export type Explained = keyof typeof texts;

/** Tells staff in a few steps how a club or program of the shop works. */
@Component({
  selector: 'app-how-it-works',
  imports: [parts, ModalHead, ProgramOffer],
  styles: `ol { display: grid; gap: 16px; padding-inline-start: 24px; }`,
  template: `
    @let it = told();
    <modal-head [title]="it.title" />
    <ion-content>
      <div class="narrow">
        <ion-card class="lines">
          <h2><i [class]="it.icon" aria-hidden="true"></i> {{ it.name }}</h2>
          <p>{{ it.purpose }}</p>
          <ol>
            @for (step of it.steps; track $index) {
              <li>
                <b>{{ step[0] }}</b>
                @if (step[1]) {
                  <p>{{ step[1] }}</p>
                }
              </li>
            }
          </ol>
        </ion-card>
        <program-card [program]="it.offer" [icon]="it.icon" />
      </div>
    </ion-content>
  `,
})
export default class HowItWorksModal extends Modal {
  /**
   * Modals.open reads this before it creates the modal. The stop 0.96 gives the breakpoints 0 and
   * 0.96, and the sheet opens at 0.96 of the height.
   */
  static override readonly look = sheet;
  readonly about = input.required<Explained>();
  /**
   * Read once, when the modal is created: a person opened later does not change what is shown.
   * With nobody open, the empty object lets the functions in texts take their fields apart without
   * an error.
   */
  private readonly person = inject(Common).single_cust_subs_data ?? {};
  /**
   * Computed, since a required input can't be read yet while the fields are set up. For rewards
   * with enrollment 5, invoice 2 and stars 10, the steps promise a 5 star bonus, 2 stars with
   * every visit and a reward at 10 stars.
   */
  protected readonly told = computed(() => texts[this.about()](this.person));
}
