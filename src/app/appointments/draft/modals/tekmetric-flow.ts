import { Directive, inject } from '@angular/core';
import { parseDay } from '../../../core/text/days';
import { check_create_appt_basic_detail_step_data } from '../draft-checks';
import type { Step } from '../steps';
import { EntryFlow } from './entry-flow';
import { TekmetricCustomer } from './tekmetric-customer';

/** Leads through an appointment that stands in Tekmetric. */
@Directive()
export abstract class TekmetricFlow extends EntryFlow {
  override readonly customer = inject(TekmetricCustomer);
  protected override readonly choosesDay = true;
  abstract readonly isNew: boolean;

  /** Where the vehicle is can't be changed any more. */
  get placeIsFixed(): boolean {
    return false;
  }

  override isReady(step: Step): boolean {
    const { contact_method, appt_title, tolvane_appt_description, my_location, rideOption, ymm } = this.draft;
    const isDescribed = !!appt_title && !!tolvane_appt_description && !!my_location;
    const hasTime = !!parseDay(this.draft.appt_date) && !!this.draft.appt_time && !!contact_method;
    switch (step) {
      case 'create_appt_basic_detail':
        return !this.customer.missing;
      case 'create_appt_commu_preference':
        return !!contact_method && super.isReady(step);
      case 'create_appt_datetime':
        return hasTime;
      case 'appt_title_description_step':
        return isDescribed && (my_location !== 'drop_off_vehicle' || !!rideOption);
      case 'create_appt_last_review':
        return isDescribed && hasTime && !!ymm && !check_create_appt_basic_detail_step_data(this.draft);
      default:
        return super.isReady(step);
    }
  }

  override next(step: Step): void {
    const person = this.draft.cust_subs_data;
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
