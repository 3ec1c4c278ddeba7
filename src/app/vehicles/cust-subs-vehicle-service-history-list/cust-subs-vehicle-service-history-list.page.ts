/*
 * Lists the visits of one vehicle under tabs for all, on file and manual entries. The vehicle is
 * loaded first, because its ids decide which tabs exist and `mode` checks the address against
 * them. That mode then goes into each list request. Turning a tab changes the address instead of a
 * field, so the address remains the one source of the mode. A row opens the visit or tags it, and
 * buttons above lead to the vehicle or add a task.
 */
import { Component, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { ListFrame } from '../../core/page/list-frame';
import type { RowAction } from '../../core/page/list-row';
import { ListTabs, type ListTab } from '../../core/page/list-tabs';
import { LoadFailed } from '../../core/page/load-failed';
import { LongList } from '../../core/page/long-list';
import { PersonFrame } from '../../core/person/person-frame';
import { parts } from '../../core/ui/parts';
import { addManualTask } from '../../tasks/open';
import type { VehicleDetails, Visit } from '../records';
import type { ServiceIds } from '../service-source';
import { ServiceTags } from '../service-tags';
import { VehiclePage } from '../vehicle-page';
import { VehicleState } from '../vehicle-state';
import { VisitRow } from '../visit-row';

/** What was done to one vehicle, visit by visit. */
@Component({
  selector: 'app-cust-subs-vehicle-service-history-list',
  imports: [parts, ListFrame, ListTabs, LoadFailed, LongList, PersonFrame, VehicleState, VisitRow],
  template: `
    @let it = vehicle.value;
    <person-frame pullText="Refresh Service History List" (pulled)="refresh($event)" (left)="back()">
      @if (it) {
        <ion-buttons slot="end">
          <ion-button fill="solid" color="light" (click)="open_vehicle_name_action_button(it)">
            {{ it.ymm }}<i slot="end" class="fas fa-plus-circle" aria-hidden="true"></i>
          </ion-button>
        </ion-buttons>
      }
      <ion-toolbar>
        @if (it) {
          <list-tabs [tabs]="tabsOf(it)" [value]="mode" (turned)="turn($event)" />
        }
        @if (it?.vehicle_id) {
          <ion-buttons slot="end">
            <ion-button fill="solid" color="light" (click)="open_add_manual_task_popup(it!)">
              <i slot="start" class="fas fa-plus" aria-hidden="true"></i>Add Task
            </ion-button>
          </ion-buttons>
        }
      </ion-toolbar>

      @if (it?.vehicle_id && it?.vehicle_service_status_data) {
        <ion-card><vehicle-state [vehicle]="it!" (changed)="vehicle.reload()" /></ion-card>
      }
      @if (vehicle.failed) {
        <load-failed (again)="reload()" />
      } @else {
        <list-frame [list]="list" icon="fas fa-wrench" empty="No Service History found.">
          <ng-template>
            <ion-list inset [longList]="list">
              @for (visit of list.near; track list.idOf(visit)) {
                <visit-row [visit]="visit" [actions]="actions" (opened)="open(visit)" />
              }
            </ion-list>
          </ng-template>
        </list-frame>
      }
    </person-frame>
  `,
})
export class CustSubsVehicleServiceHistoryListPage extends VehiclePage {
  private readonly tags = inject(ServiceTags);

  protected readonly list = this.pagedList<Visit>({
    endpoint: 'get_cust_subs_service_history_list',
    // Evaluated per call, so a request carries the mode as checked at that moment. Before the
    // vehicle is there, that would be 'all'.
    body: () => ({ ...this.vehicleIds, service_history_mode: this.mode }),
    rows: 'service_history_data_list',
    more: 'is_more_service_history',
    allRows: 'is_background_load',
    // An order number goes first, and a manual entry, which has none, falls back on its own id.
    id: ({ RONumber, manual_service_id }) => RONumber || manual_service_id,
    cache: () => this.common.cust_subs_vehicle_service_history_main_list,
    refused: () => void this.nav.go('customers'),
  });

  protected readonly actions: RowAction<Visit>[] = [
    {
      text: 'Tag Entry',
      icon: 'fas fa-tags',
      color: 'warning',
      // The list is updated only when the tagging reports that something was saved; closing it
      // without saving leaves the rows alone.
      does: (visit) => void this.tags.go_to_save_service_tag_page(this.idsOf(visit)).then((isSaved) => (isSaved ? this.list.update() : undefined)),
    },
  ];

  /** Only what the vehicle can have: visits on file need a record there, entries by hand the customer's own profile. */
  protected tabsOf({ vehicle_id, vehicle_profile_id }: VehicleDetails): ListTab[] {
    // A vehicle with both ids gets three tabs. One with a vehicle_id alone gets "All" and "On
    // File".
    return [
      { name: 'All', value: 'all' },
      ...(vehicle_id ? [{ name: 'On File', value: 'on_file' }] : []),
      ...(vehicle_profile_id ? [{ name: 'Manual Entry', value: 'manual' }] : []),
    ];
  }

  /** A mode that the vehicle doesn't offer, as one chosen for another, is "all". */
  protected get mode(): string {
    const { value: vehicle } = this.vehicle;
    const { service_history_mode: mode = '' } = this.query;
    // With 'manual' in the address and a vehicle without a profile id, no tab matches and the
    // result is 'all'. The same holds while no vehicle is loaded.
    return vehicle && this.tabsOf(vehicle).some(({ value }) => value === mode) ? mode : 'all';
  }

  /** The visits wait for the vehicle, whose controls stand above them. */
  protected override async reload(): Promise<void> {
    // Kept to tell after the wait whether the address is still the one this run began with.
    const { query } = this;
    // Nothing of another vehicle stands below this one.
    this.list.clear();
    void this.openPerson.reload({ stays: true });
    // Started in any case, but awaited only if there is no vehicle yet. With one at hand the
    // visits needn't wait for its fresh copy.
    const vehicle = super.reload();
    if (!this.vehicle.value) {
      await vehicle;
    }
    // Without a vehicle there is nothing to list visits for. If the query was replaced during the
    // wait, the page has moved on, and this run must not fill the list for it.
    if (this.vehicle.value && query === this.query) {
      await this.list.enter();
    }
  }

  protected async refresh(pull: RefresherCustomEvent): Promise<void> {
    // A pull renews just the visits once the vehicle is there. After a failed load it has to start
    // over with the vehicle.
    await (this.vehicle.value ? this.list.reload() : this.reload());
    await pull.target.complete();
  }

  /** The address says it, too, for whoever comes back from a visit by the browser's button. */
  protected turn(service_history_mode: string): void {
    // Nothing is stored here, since `mode` reads the tab back from the address.
    this.nav.instead(() => this.nav.go('cust-subs-vehicle-service-history-list', { ...this.vehicleIds, service_history_mode }));
  }

  protected open(visit: Visit): void {
    this.list.keepPlace();
    // The mode is passed as `hand`, apart from the ids that name the visit.
    void this.nav.go('cust-subs-single-service-details', this.idsOf(visit), { hand: { service_history_mode: this.mode } });
  }

  /**
   * Both ids are filled in, the one that doesn't apply as an empty string. The page of the visit
   * and the tagging take the same shape.
   */
  private idsOf({ manual_service_id = '', RONumber: ronumber = '' }: Visit): ServiceIds {
    return { ...this.vehicleIds, manual_service_id, ronumber };
  }

  /**
   * The two choices exclude each other by vehicle_type: 'subs' leads to the profile, 'cust' to the
   * record on file.
   */
  protected open_vehicle_name_action_button({ vehicle_type, vehicle_profile_id }: VehicleDetails): void {
    void this.overlays.choose([
      {
        text: 'View Vehicle Profile',
        when: vehicle_type === 'subs',
        does: () => void this.nav.go('subscriber-vehicle-details', { ...this.ids, vehicle_profile_id }, { backHere: true }),
      },
      {
        text: 'View Vehicle On File',
        when: vehicle_type === 'cust',
        does: () => void this.nav.go('view-vehicle-on-file-service', this.vehicleIds, { hand: { service_history_mode: this.mode } }),
      },
    ]);
  }

  protected async open_add_manual_task_popup({ vehicle_id }: VehicleDetails): Promise<void> {
    // Renamed because the task form takes the person under its own names. No order number goes
    // along, as the task concerns the vehicle and not one visit.
    const { customer_id: task_customer_id, subscriber_id: task_subscriber_id } = this.ids;
    if (await this.modals.open(addManualTask, { task_customer_id, task_subscriber_id, vehicle_id })) {
      // His tasks are counted in the section menu.
      await this.openPerson.reload({ aside: true });
    }
  }

  /**
   * Leads to the person's vehicles, so the ids of this vehicle are left out.
   */
  protected override back(): void {
    void this.nav.go('cust-subs-service-history-vehicle-list', this.ids);
  }
}
