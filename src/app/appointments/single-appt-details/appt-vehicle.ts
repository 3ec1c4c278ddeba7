/*
 * Shows the vehicle of one appointment as a row that can be tapped, with logo and trim left out
 * when the record has none. The appointment comes in as an input and is read again at the tap, so
 * the component keeps no copy that could fall behind. The tap hands three values of the record to
 * the navigation, which goes on to the service history.
 */
import { Component, inject, input } from '@angular/core';
import { Navigation } from '../../core/navigation/navigation';
import { parts } from '../../core/ui/parts';
import { StateLine } from '../../core/ui/state-line';
import type { ApptRecord } from '../appointment';

/** The vehicle as the shop's own software knows it. Leads to what was done to it. */
@Component({
  selector: 'appt-vehicle',
  imports: [parts, StateLine],
  template: `
    @let it = appt();
    <ion-list inset>
      <ion-item button (click)="openServiceHistory()">
        @if (it.vehicle_make_logo_img) {
          <img slot="start" height="32" [src]="it.vehicle_make_logo_img" alt="" />
        }
        <ion-label>
          <div class="spread">
            <div>
              <h2>{{ it.ymm }}</h2>
              @if (it.trim_level) {
                <p>Trim: {{ it.trim_level }}</p>
              }
            </div>
            <div class="lines">
              <state-line
                [text]="it.vehicle_service_status_text"
                [isGood]="it.is_vehicle_last_serviced"
                [atRest]="it.is_vehicle_inactive"
              />
              <state-line [text]="it.upcoming_appt_text" [isGood]="it.is_vehicle_upcoming_appt" />
            </div>
          </div>
        </ion-label>
      </ion-item>
    </ion-list>
  `,
})
export class ApptVehicle {
  readonly appt = input.required<ApptRecord>();
  private readonly nav = inject(Navigation);

  protected openServiceHistory(): void {
    // The record's `vehicle_filter_for_service` goes out under the name `vehicle_filter`. The
    // record has a `vehicle_filter` of its own, which the repair order uses; the two must not be
    // swapped here.
    const { customer_id, subscriber_id, vehicle_filter_for_service: vehicle_filter } = this.appt();
    void this.nav.go('cust-subs-vehicle-service-history-list', { customer_id, subscriber_id, vehicle_filter });
  }
}
