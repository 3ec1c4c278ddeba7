import { Injectable } from '@angular/core';
import { ApptCustomer } from '../appt-customer';

/** The customer of an appointment that is written in a modal. */
@Injectable()
export class EntryCustomer extends ApptCustomer {
  protected override readonly picksDefaults = true;
}
