/*
 * Fills the shared how-it-works view with three fixed steps for joining by text and with the
 * shop's own coupon offer. It has no actions of its own: the data goes one way, from the shared
 * state into the template.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../core/common/common';
import { HowItWorks } from '../../core/modals/how-it-works';
import { Modal, sheet } from '../../core/modals/modal';

/** Tells staff how the shop's text club works. */
@Component({
  selector: 'app-how-text-club-work',
  imports: [HowItWorks],
  template: `
    <how-it-works
      title="How Text Club Works?"
      icon="fas fa-comments"
      name="Text Club."
      purpose="Keep your customers up on your latest offers!"
      [steps]="steps"
      [offer]="offer"
    />
  `,
})
export default class HowTextClubWorkModal extends Modal {
  static override readonly look = sheet;

  /**
   * Read once, when the modal is created, so a later replacement of the shared data doesn't show.
   * Without subscription data the offer is undefined.
   */
  protected readonly offer = inject(Common).single_cust_subs_data?.smstext_coupon_data;
  protected readonly steps = [
    { name: "Enter Customer's Cell Phone Number", text: 'We limit this to 1-2 texts per month.' },
    { name: 'Instruct customers to reply JOIN', text: 'We require them to opt-in as a security measure.' },
    { name: "Now They'll Enjoy Your Latest Offers", text: 'Customer can opt-out anytime, simply reply STOP' },
  ];
}
