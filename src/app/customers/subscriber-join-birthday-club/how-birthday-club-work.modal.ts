/*
 * Fills the general how-it-works sheet with the texts for the birthday club and the shop's own
 * offer.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../core/common/common';
import { HowItWorks } from '../../core/modals/how-it-works';
import { Modal, sheet } from '../../core/modals/modal';

/** Tells staff how the shop's birthday club works. */
@Component({
  selector: 'app-how-birthday-club-work',
  imports: [HowItWorks],
  template: `
    <how-it-works
      title="How Birthday Club Works?"
      icon="fas fa-gift"
      name="Birthday Club."
      purpose="Treat your customers on their special day!"
      [steps]="steps"
      [offer]="offer"
    />
  `,
})
export default class HowBirthdayClubWorkModal extends Modal {
  static override readonly look = sheet;

  /**
   * Read once as the sheet is created, from the customer data held in Common and not from an
   * input; without such data the offer is undefined and the steps are still shown.
   */
  protected readonly offer = inject(Common).single_cust_subs_data?.birthday_coupon_data;
  protected readonly steps = [
    { name: "Enter Customer's Birthdate", text: 'On their birthday your gift will be sent to them.' },
    { name: "They'll Get Your Gift", text: 'On their birthday your gift will be sent to them.' },
    { name: 'Customers Always Enjoy This Gift', text: "They'll appreciate getting a gift on their special day." },
  ];
}
