/*
 * Decides what a step of a Tekmetric appointment still lacks, and when the user gets on from it. A
 * lack is the first message that applies, or an empty string if nothing is missing; steps without
 * a rule of their own fall back on EntryFlow. Going on from the customer may first have to wait
 * until he is on record.
 */
import { Directive, inject } from '@angular/core';
import { contactLack } from '../../../core/wizard/contact-rules';
import { firstLack } from '../../../core/wizard/contact-tests';
import { entryTests, noPlace } from '../review-tests';
import type { Step } from '../steps';
import { EntryFlow } from './entry-flow';
import { TekmetricCustomer } from './tekmetric-customer';

/** Leads through an appointment that stands in Tekmetric. */
@Directive()
export abstract class TekmetricFlow extends EntryFlow {
  override readonly customer = inject(TekmetricCustomer);
  protected override readonly choosesDay = true;
  override readonly vehicleHeadings = { entered: '', other: '' };
  abstract readonly isNew: boolean;

  /** Where the vehicle is can't be changed any more. */
  get placeIsFixed(): boolean {
    return false;
  }

  override lacks(step: Step): string {
    const { contact_method, appt_title, tolvane_appt_description, my_location, rideOption } = this.draft;
    const toDescribe = !appt_title
      ? 'Please enter a title.'
      : !tolvane_appt_description
        ? 'Please enter a description.'
        : my_location
          ? ''
          : 'Please select whether the vehicle stays.';
    switch (step) {
      case 'create_appt_basic_detail':
        return this.customer.missing;
      case 'create_appt_commu_preference':
        return contact_method ? super.lacks(step) : 'Please Select Contact Method.';
      // The contact method is tested with this step too, so its lack is named here once day and
      // time are there.
      case 'create_appt_datetime':
        // Where the vehicle is comes on the next step.
        return firstLack(entryTests.filter((test) => test.step === step && test !== noPlace), this.draft);
      case 'appt_title_description_step':
        // The ride matters for a drop-off only; who stays with his vehicle passes without one.
        return toDescribe || (my_location === 'drop_off_vehicle' && !rideOption ? 'Please select a ride option.' : '');
      case 'create_appt_last_review':
        return contactLack(this.draft) || firstLack(this.needs, this.draft) || toDescribe;
      default:
        return super.lacks(step);
    }
  }

  override next(step: Step): void {
    const person = this.draft.cust_subs_data;
    // A jump from the review, or a draft with an error from the last step, goes on without
    // creating a customer.
    const leadsOn = step === 'create_appt_basic_detail' && !this.isJump(step) && !this.draft.error_from_last_step;
    if (leadsOn && !(person && person.customer_id)) {
      void this.customer.create_new_tekmetric_customer().then((isConnected) => {
        // Who was typed in is seen first as he is on record now.
        if (isConnected && person) {
          super.next(step);
        }
      });
    } else {
      super.next(step);
    }
  }
}
