/*
 * Fits the shared `DraftCustomer` to an appointment: which draft it works on, which ways of
 * contact it offers, when the customer is locked and what else goes when the person changes.
 */
import { Injectable } from '@angular/core';
import { DraftCustomer, writtenMethods } from '../../core/wizard/draft-customer';
import { dropForeignVehicle } from './vehicle';

/** The customer of the appointment that is being written. */
@Injectable({ providedIn: 'root' })
export class ApptCustomer extends DraftCustomer {
  override readonly draft = this.common.ApptScheduleData;
  override readonly subject = 'appointment';
  override readonly methods = [...writtenMethods, { name: 'Call', value: 'phone' as const }, { name: 'None', value: 'none' as const }];

  /**
   * An empty text means that the customer may be changed; any other is the reason why not.
   */
  protected override get lock(): string {
    return this.draft.is_appt_can_change_customer
      ? ''
      : 'Sorry, the customer record connected cannot be changed because this appointment is already in progress.';
  }

  override get isOnFile(): boolean {
    return this.draft.is_edit_appt_case;
  }

  protected override personChanged(): void {
    dropForeignVehicle(this.draft);
  }
}

/** Of one that is written in a modal. */
@Injectable()
export class EntryCustomer extends ApptCustomer {
  /**
   * Unlike its parent, this class is not provided in root, so whoever uses it has to provide it.
   */
  protected override readonly picksDefaults = true;
}
