/*
 * Shows one vehicle on file beside the log history of its record. The vehicle is loaded by
 * VehiclePage, the history by a second record asked for with the same ids. A change on the vehicle
 * and a pull both go through reload, which asks for the two together, while a new link covers the
 * old vehicle first. Actions and details are there only while an uncovered record is.
 */
import { Component, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { LogHistory } from '../../core/log-history/log-history';
import { historyOf } from '../../core/log-history/history-of';
import { RecordState } from '../../core/page/record-state';
import { PersonFrame } from '../../core/person/person-frame';
import { parts } from '../../core/ui/parts';
import { SyncNotice } from '../../core/ui/sync-notice';
import { VehicleLinks } from '../vehicle-links';
import { syncNote, VehicleOnFile } from '../vehicle-on-file';
import { VehiclePage } from '../vehicle-page';

/** A vehicle on file with its notes and what happened to its record, on the way to its visits. */
@Component({
  selector: 'app-view-vehicle-on-file-service',
  imports: [parts, LogHistory, PersonFrame, RecordState, SyncNotice, VehicleOnFile],
  template: `
    @let it = vehicle.covered ? null : vehicle.value;
    <person-frame heading="Vehicle On File" pullText="Refresh Vehicle Details On File" (pulled)="refresh($event)" (left)="back()">
      @if (it) {
        <ion-buttons slot="end">
          <ion-button fill="solid" color="light" (click)="links.check_vehicle_conncetion_on_vehicle_details_page(vehicleIds, it, linked)">
            <i slot="start" class="fas fa-ellipsis-h" aria-hidden="true"></i>Actions
          </ion-button>
        </ion-buttons>
      }

      <record-state [of]="vehicle" (again)="reload()" />
      @if (it) {
        <!-- Beside an empty history, half of the screen would be. -->
        <div [class]="history.value?.length === 0 ? 'narrow' : 'beside'">
          <vehicle-on-file [vehicle]="it" (changed)="reload()" />
          <div>
            <log-history [of]="history" />
          </div>
        </div>
      }
      <sync-notice foot>{{ syncNote }}</sync-notice>
    </person-frame>
  `,
})
export class ViewVehicleOnFileServicePage extends VehiclePage {
  /**
   * With this set, an address that has a customer or subscriber but no vehicle_filter leads to
   * this list and loads nothing.
   */
  protected override readonly vehicles = 'cust-subs-service-history-vehicle-list';
  protected readonly links = inject(VehicleLinks);
  protected readonly syncNote = syncNote;

  protected readonly history = this.record(historyOf({
    endpoint: 'get_vehicle_log_history',
    // A function, as vehicleIds changes while the page is open: it starts with the address's
    // vehicle_filter and takes the server's once the record is there.
    ids: () => this.vehicleIds,
    cache: () => this.common.cust_subs_vehicle_service_history_main_list,
  }));

  /** Hides what no longer holds until the fresh record is there. */
  protected readonly linked = () => {
    // While covered, the template's "it" is null, so the Actions button and the details go
    // together.
    void this.vehicle.renew({ cover: true });
    void this.history.reload();
  };

  protected override async reload(): Promise<void> {
    // Not awaited, so a slow history holds up neither the vehicle nor the end of a pull.
    void this.history.enter();
    await super.reload();
  }

  protected async refresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.reload();
    // The refresher stays open until it is told, so this comes after the vehicle's reload.
    await target.complete();
  }

  protected override back(): void {
    const { service_history_mode } = this.common;
    void this.nav.go('cust-subs-vehicle-service-history-list', { ...this.vehicleIds, service_history_mode });
  }
}
