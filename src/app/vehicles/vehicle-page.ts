import { Directive } from '@angular/core';
import { recordKey } from '../core/page/record-loader';
import { PersonPage } from '../core/person/person-page';
import type { VehicleDetails, VehicleIds } from './records';

const endpoint = 'get_single_vehicle_details';

/** A page about one vehicle of a person, which the server knows by a key of its own. */
@Directive()
export abstract class VehiclePage extends PersonPage {
  protected override readonly section: string = 'history_page';

  protected readonly vehicle = this.record<VehicleDetails>({
    endpoint,
    ids: () => this.vehicleIds,
    field: 'vehicle_details',
    cache: () => this.common.cust_subs_vehicle_service_history_main_list,
    taken: (record, reply) => {
      this.vehicle_filter = this.common.vehicle_filter = record.return_vehicle_filter;
      // The next page names it by the server's own key, this one's address maybe by another. Both show it at once.
      for (const vehicle_filter of reply ? [record.return_vehicle_filter, this.query['vehicle_filter'] ?? ''] : []) {
        this.common.cust_subs_vehicle_service_history_main_list[recordKey(endpoint, { ...this.vehicleIds, vehicle_filter })] = record;
      }
    },
    refused: () => void this.nav.go('customers'),
  });

  /** By which the address names it, then by which the server does. */
  private vehicle_filter = '';

  protected get vehicleIds(): VehicleIds {
    return { ...this.ids, vehicle_filter: this.vehicle_filter };
  }

  /** The list to choose from when the address names no vehicle, where one is needed. */
  protected readonly vehicles?: 'cust-subs-service-history-vehicle-list' | 'subscriber-vehicle-list';

  protected override enter(): Promise<void> {
    // Nothing of the vehicle before is saved for this one.
    this.vehicle.covered = true;
    return super.enter();
  }

  protected override load(): void {
    const { customer_id, subscriber_id } = this.ids;
    this.vehicle_filter = this.query['vehicle_filter'] ?? '';
    if (this.vehicles && !this.vehicle_filter && (customer_id || subscriber_id)) {
      void this.nav.go(this.vehicles, this.ids);
    } else {
      super.load();
    }
  }

  protected override reload(): Promise<void> {
    return this.vehicle.enter();
  }
}
