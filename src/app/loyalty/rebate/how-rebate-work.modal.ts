/*
 * Fills the shared how-it-works view with fixed rebate steps and with the offer of the customer
 * whose data `Common` holds at that moment.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../core/common/common';
import { HowItWorks } from '../../core/modals/how-it-works';
import { Modal, sheet } from '../../core/modals/modal';
import { offerOf } from '../../core/ui/program-card';

/** Tells staff how the shop's rebate program works. */
@Component({
  selector: 'app-how-rebate-work',
  imports: [HowItWorks],
  template: `
    <how-it-works
      title="How Rebate Works?"
      icon="fas fa-undo"
      name="Rebate Program"
      purpose="Reward your fiercely loyal clients!"
      [steps]="steps"
      [offer]="offer"
    />
  `,
})
export default class HowRebateWorkModal extends Modal {
  static override readonly look = sheet;

  /**
   * Read once while the modal is created, which is also when `inject` is allowed. With no customer
   * data the optional chain passes undefined to `offerOf`, and a record put in place later is not
   * picked up.
   */
  protected readonly offer = offerOf(inject(Common).single_cust_subs_data?.rebate_module_data);
  protected readonly steps = [
    { name: 'Tap to enroll.' },
    { name: 'Connect to customer record' },
    { name: "When you visit you'll earn rebate $" },
    { name: 'After your visit unlock your rebate $' },
    { name: 'On your next visit spend your rebate $' },
  ];
}
