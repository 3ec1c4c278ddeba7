import { Component, input } from '@angular/core';
import { isOn } from '../../../api/records';
import type { PersonRecord } from '../../records';
import { parts } from '../../../ui/parts';

/** How recently the customer was here. */
@Component({
  selector: 'visit-status',
  imports: [parts],
  template: `
    @if (person().customer_id && person().customer_visit_status_data; as visits) {
      @if (visits.customer_visit_status_text) {
        @let lately = isOn(visits.is_customer_last_visited);
        @let inactive = isOn(visits.is_customer_inactive);
        <ion-text [color]="lately ? 'success' : inactive ? undefined : 'danger'">
          <small>
            @if (lately) {
              <i class="fas fa-check-circle" aria-hidden="true"></i>
            }
            @if (inactive) {
              <i class="fas fa-info-circle" aria-hidden="true"></i>
            }
            @if (!lately && !inactive) {
              <i class="fas fa-exclamation-circle" aria-hidden="true"></i>
            }&nbsp;{{ visits.customer_visit_status_text }}
          </small>
        </ion-text>
      }
    }
  `,
})
export class VisitStatus {
  readonly person = input.required<PersonRecord>();
  protected readonly isOn = isOn;
}
