import { Component, inject, input, output } from '@angular/core';
import { Common } from '../../core/common/common';
import { Device } from '../../core/device/device';
import { parts } from '../../core/ui/parts';
import { isSynced, odometerOf, showsDollars, tagsOf, visitDate, type ServiceDetails } from '../records';

/** A visit at a glance: what it came to, when, and who looked after the vehicle. */
@Component({
  selector: 'service-summary',
  imports: [parts],
  styles: `img { height: 24px; }`,
  template: `
    @let it = service();
    <ion-card class="lines">
      <h2 class="spread">
        {{ showsDollars(it) ? it.price_total || it.fTransactionTotal : '' }}
        @if (it.tolvane_ro_status) {
          <ion-badge [class]="it.tolvane_ro_status_class">{{ it.tolvane_ro_status }}</ion-badge>
        }
      </h2>
      <div class="spread">
        <p>Service Date: <b>{{ visitDate(it) }}</b></p>
        <ion-button fill="outline" (click)="tagged.emit()"><i slot="start" class="fas fa-tags" aria-hidden="true"></i>Tag</ion-button>
      </div>
      @if (tagsOf(it); as tags) {
        <p><button class="link" (click)="tagged.emit()">Tag: {{ tags }}</button></p>
      }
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
        @if (it.tekmetric_RO_url) {
          <p>
            <button class="link" (click)="device.open_link_in_new_tab(it.tekmetric_RO_url)">
              <img [src]="common.basic_info.tekmetric_image_url" alt="tekmetric" /> <i class="fas fa-external-link-alt" aria-hidden="true"></i>
            </button>
          </p>
        }
      } @else {
        <p>Manual Entry: {{ it.serviced_by_text }}</p>
      }
    </ion-card>
  `,
})
export class ServiceSummary {
  readonly service = input.required<ServiceDetails>();
  readonly tagged = output();
  protected readonly common = inject(Common);
  protected readonly device = inject(Device);
  protected readonly isSynced = isSynced;
  protected readonly odometerOf = odometerOf;
  protected readonly tagsOf = tagsOf;
  protected readonly showsDollars = showsDollars;
  protected readonly visitDate = visitDate;
}
