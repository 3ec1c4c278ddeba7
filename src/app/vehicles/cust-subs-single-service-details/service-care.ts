/*
 * Draws the card with the odometer reading and the people behind a visit. A synced order names
 * shop, advisor, technician and lead source, each of the last three left out when empty, while a
 * manual entry has one line of its own.
 */
import { Component, input } from '@angular/core';
import { parts } from '../../core/ui/parts';
import { isSynced, odometerOf, type ServiceDetails } from '../records';

/** What a vehicle had run at a visit, and who looked after it. */
@Component({
  selector: 'service-care',
  imports: [parts],
  template: `
    @let it = service();
    <ion-card class="lines">
      <p><b>Odometer:</b> {{ odometerOf(it) }}</p>
      @if (isSynced(it)) {
        <p>On File: {{ it.shop_name }}</p>
        @if (it.service_advisor_employee_name) {
          <p>{{ it.service_advisor_employee_role }}: <b>{{ it.service_advisor_employee_name }}</b></p>
        }
        @if (it.technician_employee_role) {
          <p>{{ it.technician_employee_role }}: <b>{{ it.technician_employee_name }}</b></p>
        }
        @if (it.tolvane_leadsource) {
          <p>Lead Source: <b>{{ it.tolvane_leadsource }}</b></p>
        }
      } @else {
        <p>Manual Entry: {{ it.serviced_by_text }}</p>
      }
    </ion-card>
  `,
})
export class ServiceCare {
  readonly service = input.required<ServiceDetails>();
  /**
   * Templates reach only members of the component, so the imported functions are held as fields.
   */
  protected readonly isSynced = isSynced;
  protected readonly odometerOf = odometerOf;
}
