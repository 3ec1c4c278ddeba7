import { Component, computed, inject, input } from '@angular/core';
import { Navigation } from '../../core/navigation/navigation';
import type { ApptRecord } from '../../core/records/appointment';
import { parts } from '../../core/ui/parts';

const looks = {
  good: { color: 'success', icon: 'fas fa-check-circle' },
  known: { color: 'medium', icon: 'fas fa-info-circle' },
  open: { color: 'warning', icon: 'fas fa-exclamation-circle' },
};

/** The vehicle as the shop's own system knows it. Leads to what was done to it. */
@Component({
  selector: 'appt-vehicle',
  imports: [parts],
  template: `
    @let it = appt();
    <ion-list inset>
      <ion-item [button]="hasHistory" (click)="hasHistory && openServiceHistory()">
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
              @for (state of states(); track $index) {
                <ion-text [color]="state.look.color">
                  <small><i [class]="state.look.icon" aria-hidden="true"></i> {{ state.text }}</small>
                </ion-text>
              }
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
  protected readonly hasHistory = this.nav.exists('cust-subs-vehicle-service-history-list');

  /** When it was last here, and when it comes again. */
  protected readonly states = computed(() => {
    const appt = this.appt();
    const service = appt.is_vehicle_last_serviced ? 'good' : appt.is_vehicle_inactive ? 'known' : 'open';
    return [
      { text: appt.vehicle_service_status_text, look: looks[service] },
      { text: appt.upcoming_appt_text, look: looks[appt.is_vehicle_upcoming_appt ? 'good' : 'open'] },
    ].filter(({ text }) => text);
  });

  protected openServiceHistory(): void {
    const { customer_id, subscriber_id, vehicle_filter_for_service: vehicle_filter } = this.appt();
    void this.nav.go('cust-subs-vehicle-service-history-list', { customer_id, subscriber_id, vehicle_filter });
  }
}
