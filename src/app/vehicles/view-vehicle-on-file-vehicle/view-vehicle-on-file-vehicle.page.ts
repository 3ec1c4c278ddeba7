/*
 * Shows a vehicle on file in full, with ways to edit it, to see its visits and to cut its tie to a
 * profile. VehiclePage loads the record and supplies the ids; the template offers the visits only
 * when the record says it is connected, and Disconnect only when it names a profile. Going back
 * and a finished disconnect both end in openProfile, which chooses between that profile and the
 * list.
 */
import { Component, inject } from '@angular/core';
import { warning } from '../../core/overlays/overlays';
import { RecordState } from '../../core/page/record-state';
import { PersonFrame } from '../../core/person/person-frame';
import { parts } from '../../core/ui/parts';
import { SyncNotice } from '../../core/ui/sync-notice';
import type { VehicleDetails } from '../records';
import { VehicleLinks } from '../vehicle-links';
import { syncNote, VehicleOnFile } from '../vehicle-on-file';
import { VehiclePage } from '../vehicle-page';

/** The vehicle on file that a customer's own profile is tied to. */
@Component({
  selector: 'app-view-vehicle-on-file-vehicle',
  imports: [parts, PersonFrame, RecordState, SyncNotice, VehicleOnFile],
  template: `
    @let it = vehicle.covered ? null : vehicle.value;
    <person-frame heading="Vehicle On File" pullText="Refresh Vehicle Details On File" (pulled)="vehicle.pull($event)" back="Vehicle" (left)="back()">
      @if (it) {
        <ion-buttons slot="end">
          <ion-button fill="solid" color="light" (click)="edit()"><i slot="start" class="fas fa-pen" aria-hidden="true"></i>Edit</ion-button>
        </ion-buttons>
      }

      <record-state [of]="vehicle" (again)="vehicle.reload()" />
      @if (it) {
        <div class="narrow">
          <vehicle-on-file inFull [vehicle]="it" (changed)="vehicle.reload()" />
          @if (it.is_connected_to_vehicle_profile === '1') {
            <ion-list inset>
              <ion-item button (click)="openHistory(it)">
                <i slot="start" class="fas fa-wrench" aria-hidden="true"></i>
                <ion-label>
                  <h2>Service History Records</h2>
                  @if (it.dtTransactionDate) {
                    <p>Last visit on {{ it.dtTransactionDate }}</p>
                  }
                </ion-label>
              </ion-item>
            </ion-list>
          }
          @if (it.vehicle_profile_id) {
            <ion-button class="alone" fill="clear" color="danger" (click)="confirm_disconnect_vehicle_profile(it.vehicle_profile_id)">
              <i slot="start" class="fas fa-unlink" aria-hidden="true"></i>Disconnect
            </ion-button>
          }
        </div>
      }
      <sync-notice foot>{{ syncNote }}</sync-notice>
    </person-frame>
  `,
})
export class ViewVehicleOnFileVehiclePage extends VehiclePage {
  /**
   * The base class declares this as a plain string, which lets another literal take the place of
   * its 'history_page'.
   */
  protected override readonly section = 'vehicle_page';
  protected override readonly vehicles = 'cust-subs-service-history-vehicle-list';
  private readonly links = inject(VehicleLinks);
  protected readonly syncNote = syncNote;

  /**
   * Edit is offered only with a record on screen, so vehicleIds carries the key that the server
   * gave for it.
   */
  protected edit(): void {
    void this.nav.go('edit-tolvane-vehicle', { ...this.vehicleIds, from_page: 'vehicle' });
  }

  /**
   * The record calls its key return_vehicle_filter, the address calls it vehicle_filter, so it is
   * renamed on the way in.
   */
  protected openHistory({ return_vehicle_filter: vehicle_filter }: VehicleDetails): void {
    void this.nav.go('cust-subs-vehicle-service-history-list', { ...this.ids, vehicle_filter }, { backHere: true });
  }

  /**
   * The id is fixed when the button is tapped, so the same profile is opened afterwards even if
   * the record has been loaded anew by then. Question and follow-up are both handed over; nothing
   * here waits for the answer.
   */
  protected confirm_disconnect_vehicle_profile(vehicle_profile_id: string): void {
    const ask = warning('', 'You want to remove this connection?');
    void this.links.disconnect_vehicle_profile({ ...this.ids, vehicle_profile_id }, () => this.openProfile(vehicle_profile_id), ask);
  }

  /**
   * There may be no record yet, or none at all after a failed load. The id is then undefined and
   * the way back leads to the list.
   */
  protected override back(): void {
    this.openProfile(this.vehicle.value?.vehicle_profile_id);
  }

  /**
   * The default covers undefined, and an empty id counts as none too. So '57' opens the details of
   * profile 57, while '' or undefined opens the list.
   */
  private openProfile(vehicle_profile_id = ''): void {
    void (vehicle_profile_id
      ? this.nav.go('subscriber-vehicle-details', { ...this.ids, vehicle_profile_id })
      : this.nav.go('subscriber-vehicle-list', this.ids));
  }
}
