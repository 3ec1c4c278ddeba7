/*
 * Lists the vehicle profiles of one person and opens the one that is tapped. Rows come through a
 * paged list backed by the shared subscriber_vehicle_main_list, the same store that ProfilePage
 * names as the cache for its record. Saving a profile or changing a connection clears entries
 * there, so the list does not go on showing what was true before.
 */
import { Component } from '@angular/core';
import { ListFrame } from '../../core/page/list-frame';
import { PersonFrame } from '../../core/person/person-frame';
import { PersonPage } from '../../core/person/person-page';
import { parts } from '../../core/ui/parts';
import { StateLine } from '../../core/ui/state-line';
import { MakeLogo } from '../../core/vehicle/make-logo';
import type { ProfileItem } from '../records';
import { VehicleText } from '../vehicle-text';

/** The vehicles that somebody has entered in the shop's app. */
@Component({
  selector: 'app-subscriber-vehicle-list',
  imports: [parts, ListFrame, MakeLogo, PersonFrame, StateLine, VehicleText],
  template: `
    <person-frame heading="Vehicles" pullText="Refresh Vehicle List" back="" (pulled)="list.reload($event)">
      <list-frame [list]="list" icon="fas fa-car" [empty]="none">
        <ng-template>
          <ion-list inset>
            @for (vehicle of list.rows; track list.idOf(vehicle)) {
              <ion-item button [detail]="false" (click)="open(vehicle)">
                <make-logo slot="start" [src]="vehicle.make_logo_img" />
                <ion-label>
                  <vehicle-text [vehicle]="vehicle" />
                  @if (vehicle.is_connected_to_vehicle === '1') {
                    <state-line text="Connected To History" isGood="1" />
                  } @else if (vehicle.is_connected_to_vehicle === '0') {
                    <state-line text="Not Connected To History" isGood="" />
                  }
                </ion-label>
              </ion-item>
            }
          </ion-list>
        </ng-template>
      </list-frame>
    </person-frame>
  `,
})
export class SubscriberVehicleListPage extends PersonPage {
  protected override readonly section = 'vehicle_page';
  /**
   * Only the starting text for an empty list; a message from the server can replace it.
   */
  protected none = 'No vehicles found.';

  protected readonly list = this.pagedList<ProfileItem>({
    endpoint: 'get_subscriber_vehicle_list',
    // A function, so that the ids are read when a request is made.
    body: () => this.ids,
    rows: 'vehicle_list_data',
    // The template tracks its rows by this id too, so it has to be unique within the list.
    id: ({ vehicle_profile_id }) => vehicle_profile_id,
    cache: () => this.common.subscriber_vehicle_main_list,
    none: 'stand_alone_cust',
    // An empty or absent message keeps the text shown so far, which may be one from an earlier
    // reply.
    took: ({ message }) => (this.none = message || this.none),
  });

  protected override reload(): Promise<void> {
    return this.list.enter();
  }

  protected open({ vehicle_profile_id }: ProfileItem): void {
    // The added id is what the details page reads from its query to load the right profile.
    void this.nav.go('subscriber-vehicle-details', { ...this.ids, vehicle_profile_id });
  }
}
