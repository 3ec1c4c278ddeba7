/*
 * Shows one vehicle profile and leads on to editing it, updating its mileage, or tying it to a
 * vehicle on file. ProfilePage loads the record by the vehicle_profile_id in the query and returns
 * to the vehicle list if the server refuses it. While the record is covered, the template treats
 * it as absent, so neither the details nor the edit button appear. The connection row depends on
 * the record: "0" offers to connect, "1" opens the vehicle on file, and with other values there is
 * no row.
 */
import { Component, inject } from '@angular/core';
import { RecordState } from '../../core/page/record-state';
import { PersonFrame } from '../../core/person/person-frame';
import { parts } from '../../core/ui/parts';
import { MakeLogo } from '../../core/vehicle/make-logo';
import { ProfilePage } from '../profile-page';
import type { VehicleProfile } from '../records';
import { VehicleLinks } from '../vehicle-links';

/**
 * Pairs a label with the record field it introduces. The order here is the order on the card, and
 * the template skips a pair whose field is empty. The field also serves as the tracking key of the
 * loop, so it must not occur twice. Typing it as a key of VehicleProfile lets the compiler catch a
 * misspelt name.
 */
const lines: [label: string, field: keyof VehicleProfile][] = [
  ['Added:', 'added_date'],
  ['Update:', 'updated_date'],
  ['Trim:', 'vehicle_engine'],
  ['VIN:', 'vehicle_vin'],
  ['License', 'license'],
  ['Fleet Number:', 'fleet_number'],
];

/** A vehicle as its owner has entered it in the shop's app, and whether the shop knows it. */
@Component({
  selector: 'app-subscriber-vehicle-details',
  imports: [parts, MakeLogo, PersonFrame, RecordState],
  styles: `
    .head { display: flex; gap: 14px; align-items: center; }
    .head ion-avatar { width: 72px; height: 72px; font-size: 2rem; }
  `,
  template: `
    @let it = profile.covered ? null : profile.value;
    <person-frame [heading]="it?.ymm ?? ''" pullText="Refresh Vehicle Details" (pulled)="profile.pull($event)" (left)="back()">
      @if (it) {
        <ion-buttons slot="end">
          <ion-button fill="solid" color="light" (click)="fillIn('edit-vehicle-profile')"><i slot="start" class="fas fa-edit" aria-hidden="true"></i>Edit</ion-button>
        </ion-buttons>
      }

      <record-state [of]="profile" (again)="reload()" />
      @if (it) {
        <div class="narrow">
          <ion-card class="head">
            <ion-avatar>
              @if (it.vehicle_profile_img) {
                <img [src]="it.vehicle_profile_img" alt="" />
              } @else {
                <i class="fas fa-car" aria-hidden="true"></i>
              }
            </ion-avatar>
            <div class="lines">
              <h2>{{ it.ymm }}</h2>
              @for (line of lines; track line[1]) {
                @if (it[line[1]]; as value) {
                  <p>{{ line[0] }} <b>{{ value }}</b></p>
                }
              }
            </div>
            @if (it.make_logo_img) {
              <make-logo [src]="it.make_logo_img" />
            }
          </ion-card>
          <ion-list inset>
            @if (it.est_miles) {
              <ion-item button [detail]="false" (click)="fillIn('save-vehicle-mileage')">
                <i slot="start" class="fas fa-tachometer-alt" aria-hidden="true"></i>
                <ion-label><p>Today's Mileage</p><b>{{ it.est_miles }}</b></ion-label>
                <i slot="end" class="fas fa-edit" aria-hidden="true"></i>
              </ion-item>
            }
            @if (it.is_connected_to_vehicle === '0') {
              <ion-item button [detail]="false" (click)="links.open_customer_notconnected_vehicle_list(ids, it, again)">
                <i slot="start" class="fas fa-wrench" aria-hidden="true"></i>
                <ion-label>Record Not Connected</ion-label>
                <i slot="end" class="fas fa-link" aria-hidden="true"></i>
              </ion-item>
            } @else if (it.is_connected_to_vehicle === '1') {
              <ion-item button (click)="openOnFile(it)">
                <i slot="start" class="fas fa-wrench" aria-hidden="true"></i>
                <ion-label>
                  <h2>Service Records Connected</h2>
                  @if (it.dtTransactionDate) {
                    <p>Last visit on {{ it.dtTransactionDate }}</p>
                  }
                </ion-label>
              </ion-item>
            }
          </ion-list>
        </div>
      }
    </person-frame>
  `,
})
export class SubscriberVehicleDetailsPage extends ProfilePage {
  /**
   * Used straight from the template, which hands over `again` as the callback. It runs after a
   * connection has been made, because the loaded record still says that the vehicle is not
   * connected.
   */
  protected readonly links = inject(VehicleLinks);
  /**
   * A template sees the members of its class but not the constants of the module, hence this
   * field.
   */
  protected readonly lines = lines;
  /** Hides what no longer holds until the fresh record is there. */
  protected readonly again = () => void this.profile.renew({ cover: true });

  /**
   * Both forms extend or share the profile's ids: the vehicle_profile_id has to travel along,
   * since a ProfilePage finds its vehicle by that query value.
   */
  protected fillIn(page: 'edit-vehicle-profile' | 'save-vehicle-mileage'): void {
    void this.nav.go(page, this.profileIds);
  }

  /**
   * The page on file knows the vehicle by its filter and not by the profile's id, so the filter
   * stored in the record is sent under the name vehicle_filter, beside the person's ids.
   */
  protected openOnFile({ return_vehicle_filter: vehicle_filter }: VehicleProfile): void {
    void this.nav.go('view-vehicle-on-file-vehicle', { ...this.ids, vehicle_filter });
  }
}
