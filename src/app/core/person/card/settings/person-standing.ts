/*
 * Chooses which blocks apply to a person and passes the same record to each. The status needs a
 * customer id, with the last visit placed inside it. The two preference blocks depend on separate
 * conditions, so a person can get both, one or neither.
 */
import { Component, input } from '@angular/core';
import { isOn } from '../../../api/records';
import { isOnFile, type PersonRecord } from '../../records';
import { VisitStatus } from '../contact-blocks/visit-status';
import { CustomerStatus } from './customer-status';
import { FollowupPreferenceBlock } from './followup-preference';

/** How the shop stands with a person: his status, his last visit and how he wants to be reached. */
@Component({
  selector: 'person-standing',
  imports: [CustomerStatus, FollowupPreferenceBlock, VisitStatus],
  styles: `:host { display: contents; }`,
  template: `
    @let who = person();
    @if (who.customer_id) {
      <customer-status [person]="who"><visit-status [person]="who" /></customer-status>
    }
    @if (isOnFile(who)) {
      <followup-preference side="customer" [person]="who" />
    }
    @if (isOn(who.is_standalone_subs)) {
      <followup-preference side="subscriber" [person]="who" />
    }
  `,
})
export class PersonStanding {
  readonly person = input.required<PersonRecord>();
  /**
   * A template reaches only what its class holds, so the imported function needs a field.
   */
  protected readonly isOn = isOn;
  protected readonly isOnFile = isOnFile;
}
