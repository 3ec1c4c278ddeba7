/*
 * Shows one person's vehicles as a paged list, each row leading to the service history of that
 * vehicle. The predicates below sort a row by its type and by whether a record on file and a
 * profile are joined, and so decide which actions it offers. Actions that join or part the two
 * hand over `again`, which searches the list anew so that rows and their buttons can match the new
 * state. What is sent or opened starts from the person's `ids`.
 */
import { Component, inject } from '@angular/core';
import { isOn } from '../../core/api/records';
import { ListFrame } from '../../core/page/list-frame';
import { ListRow, type RowAction } from '../../core/page/list-row';
import { LongList } from '../../core/page/long-list';
import { PersonFrame } from '../../core/person/person-frame';
import { PersonPage } from '../../core/person/person-page';
import { parts } from '../../core/ui/parts';
import { StateLine } from '../../core/ui/state-line';
import { MakeLogo } from '../../core/vehicle/make-logo';
import { VehicleVisitLines } from '../../core/vehicle/vehicle-visits';
import type { PersonVehicle } from '../records';
import { VehicleLinks } from '../vehicle-links';
import { VehicleText } from '../vehicle-text';

const isOnFile = ({ vehicle_type }: PersonVehicle) => vehicle_type === 'cust';
/**
 * The flags are compared as the strings '0' and '1'. A 'cust' row with '0' can be connected, one
 * with '1' can be viewed or disconnected, and one without the flag gets no action at all.
 */
const isFreeRecord = (vehicle: PersonVehicle) => isOnFile(vehicle) && vehicle.is_connected_to_vehicle_profile === '0';
const isLinkedRecord = (vehicle: PersonVehicle) => isOnFile(vehicle) && vehicle.is_connected_to_vehicle_profile === '1';
/**
 * A profile row tells of its link through the other flag, is_connected_to_vehicle. With '1' there
 * it matches none of these predicates, so a profile that is already joined offers no action here.
 */
const isFreeProfile = ({ vehicle_type, is_connected_to_vehicle }: PersonVehicle) => vehicle_type === 'subs' && is_connected_to_vehicle === '0';

/** All that somebody drives, each the way to what was done to it. */
@Component({
  selector: 'app-cust-subs-service-history-vehicle-list',
  imports: [parts, ListFrame, ListRow, LongList, MakeLogo, PersonFrame, StateLine, VehicleText, VehicleVisitLines],
  template: `
    <person-frame heading="History" pullText="Refresh Service Vehicle List" back="" (pulled)="list.reload($event)">
      <list-frame [list]="list" icon="fas fa-car" [empty]="none">
        <ng-template>
          <ion-list inset [longList]="list">
            @for (vehicle of list.near; track list.idOf(vehicle)) {
              <list-row [row]="vehicle" [name]="vehicle.vehicle_display ?? ''" [actions]="actions" (opened)="open(vehicle)">
                <make-logo slot="start" [src]="vehicle.make_logo_img" />
                <ion-label>
                  <vehicle-text [vehicle]="vehicle" />
                  @if (isOn(vehicle.is_deleted)) {
                    <ion-text color="danger"><b>Deleted</b></ion-text>
                  } @else if (vehicle.vehicle_service_status_data; as state) {
                    @if (isOn(vehicle.is_visit_in_progress)) {
                      <state-line [text]="vehicle.visit_in_progress_text" isGood="1" />
                    }
                    <vehicle-visits [of]="state" />
                  }
                </ion-label>
              </list-row>
            }
          </ion-list>
        </ng-template>
      </list-frame>
    </person-frame>
  `,
})
export class CustSubsServiceHistoryVehicleListPage extends PersonPage {
  protected override readonly section = 'history_page';
  private readonly links = inject(VehicleLinks);
  protected readonly isOn = isOn;
  /**
   * Shown when the list is empty, and replaced by the server's own message once one arrives.
   */
  protected none = 'No vehicles found.';

  protected readonly list = this.pagedList<PersonVehicle>({
    endpoint: 'get_subs_cust_vehicle_list',
    // A function, so that the ids are read when it is called and not once while the field is set
    // up.
    body: () => this.ids,
    rows: 'vehicle_list_data',
    // An empty vehicle_value counts as no id, so that several such rows don't share the same empty
    // one.
    id: ({ vehicle_value }) => vehicle_value || undefined,
    cache: () => this.common.cust_subs_service_history_vehicle_list_data,
    // An answer without a message keeps the text that stood before, which may be that of an
    // earlier answer.
    took: ({ message }) => (this.none = message || this.none),
    refused: () => void this.nav.go('customers'),
  });

  protected readonly actions: RowAction<PersonVehicle>[] = [
    {
      text: 'Connect To\nProfile',
      icon: 'fas fa-link',
      color: 'success',
      when: isFreeRecord,
      // `again` is declared further down. That works because it is read when the button is
      // pressed; read directly in this array it would still be undefined.
      does: ({ vehicle_id = '' }) => void this.links.open_subs_notconnected_vehicle_list(this.ids, vehicle_id, this.again),
    },
    {
      text: 'View\nProfile',
      icon: 'fas fa-car',
      color: 'success',
      // A joined record shows its profile by the same action as a profile that stands alone.
      when: (vehicle) => isLinkedRecord(vehicle) || isFreeProfile(vehicle),
      does: ({ vehicle_profile_id }) => void this.nav.go('subscriber-vehicle-details', { ...this.ids, vehicle_profile_id }, { backHere: true }),
    },
    {
      text: 'Disconnect\nProfile',
      icon: 'fas fa-unlink',
      color: 'danger',
      when: isLinkedRecord,
      does: ({ vehicle_profile_id = '' }) => void this.links.disconnect_vehicle_profile({ ...this.ids, vehicle_profile_id }, this.again),
    },
    {
      text: 'Connect To\nVehicle On File',
      icon: 'fas fa-link',
      color: 'warning',
      // This and the next action exclude each other: with a customer_id there are vehicles on file
      // to choose from, without one a customer record has to be connected first.
      when: (vehicle) => isFreeProfile(vehicle) && !!this.ids.customer_id,
      does: ({ vehicle_profile_id = '' }) => void this.links.open_customer_notconnected_vehicle_list(this.ids, { vehicle_profile_id }, this.again),
    },
    {
      text: 'Connect To\nRecord On File',
      icon: 'fas fa-link',
      color: 'warning',
      when: (vehicle) => isFreeProfile(vehicle) && !this.ids.customer_id,
      does: () => void this.nav.go('connect-to-customer-record', this.ids),
    },
  ];

  /**
   * An arrow function keeps `this` when it is passed on as a bare callback.
   */
  private readonly again = () => void this.list.search();

  protected override reload(): Promise<void> {
    return this.list.enter();
  }

  /**
   * The row's vehicle_value travels on under the name vehicle_filter. The place in the list is
   * kept before the navigation starts.
   */
  protected open({ vehicle_value: vehicle_filter }: PersonVehicle): void {
    this.list.keepPlace();
    void this.nav.go('cust-subs-vehicle-service-history-list', { ...this.ids, vehicle_filter });
  }
}
