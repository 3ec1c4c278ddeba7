/*
 * Passes the visit data of the record to a state line. Both a customer_id and visit data are
 * needed, so a person who is a subscriber only gets no line.
 */
import { Component, input } from '@angular/core';
import type { PersonRecord } from '../../records';
import { StateLine } from '../../../ui/state-line';

/** How recently the customer was here. */
@Component({
  selector: 'visit-status',
  imports: [StateLine],
  template: `
    @if (person().customer_id && person().customer_visit_status_data; as visits) {
      <state-line
        [text]="visits.customer_visit_status_text"
        [isGood]="visits.is_customer_last_visited"
        [atRest]="visits.is_customer_inactive"
      />
    }
  `,
})
export class VisitStatus {
  readonly person = input.required<PersonRecord>();
}
