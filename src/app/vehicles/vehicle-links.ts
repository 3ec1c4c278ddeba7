import { inject, Injectable } from '@angular/core';
import { Api } from '../core/api/api';
import { listOf, type Listed, type Reply } from '../core/api/records';
import { Common, share } from '../core/common/common';
import { Navigation } from '../core/navigation/navigation';
import { Overlays, type Question } from '../core/overlays/overlays';
import { Actions } from '../core/page/actions';
import { ConnectSearch } from '../core/person/connect-search';
import type { VehicleDetails, VehicleProfile } from './records';

interface Free {
  id: string;
  ymm: string;
  /** A vehicle on file is linked by this id. */
  lVehicleExtID?: string;
}

interface FreeReply extends Reply {
  subs_notconnected_vehicle_profile_list?: Listed<Free>;
  customer_notconnceted_vehicle_list?: Listed<Free>;
}

interface Choice {
  endpoint: string;
  free: (reply: FreeReply) => Listed<Free>;
  none: string;
  header: string;
  link: (free: Free) => void;
}

const removal: Question = { message: 'Are you sure you want to remove this connection?', no: 'Cancel', yes: "Yes, I'm Sure" };

/** Ties the vehicles that a customer describes himself to those that the shop has on file, and parts them again. */
@Injectable({ providedIn: 'root' })
export class VehicleLinks {
  private readonly actions = inject(Actions);
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly nav = inject(Navigation);
  private readonly overlays = inject(Overlays);
  private readonly search = inject(ConnectSearch);

  /** What can be done with a vehicle on its page. */
  check_vehicle_conncetion_on_vehicle_details_page(vehicle: VehicleDetails, reload: () => void): void {
    const { customer_id, subscriber_id, vehicle_filter } = this.common;
    const { vehicle_type, vehicle_id = '', vehicle_profile_id = '', is_connected_to_vehicle_profile: link } = vehicle;
    const isFree = vehicle_type === 'cust' && link === '0';
    const isLinked = vehicle_type === 'cust' && link === '1';
    void this.overlays.choose([
      { text: 'Connect Record To Vehicle Profile', when: isFree, does: () => void this.open_subs_notconnected_vehicle_list(vehicle_id, reload) },
      {
        text: 'View Vehicle Profile',
        when: !isFree,
        does: () => void this.nav.go('subscriber-vehicle-details', { customer_id, subscriber_id, vehicle_profile_id }, { backHere: true }),
      },
      {
        text: 'Disconnect Profile',
        when: isLinked,
        does: () =>
          void this.disconnect_vehicle_profile(vehicle_profile_id, removal, () =>
            this.nav.go('cust-subs-vehicle-service-history-list', { customer_id, subscriber_id, vehicle_filter }),
          ),
      },
      {
        text: customer_id ? 'Connect To Vehicle On File' : 'Connect To Record On File',
        when: !isFree && !isLinked,
        does: () =>
          customer_id
            ? void this.open_customer_notconnected_vehicle_list({ vehicle_profile_id }, reload)
            : void this.nav.go('connect-to-customer-record', { customer_id, subscriber_id }),
      },
      {
        text: 'Edit Vehicle Record',
        does: () => void this.nav.go('edit-tolvane-vehicle', { customer_id, subscriber_id, vehicle_filter, from_page: 'service' }),
      },
    ]);
  }

  /** Offers the customer's own profiles for a vehicle on file. */
  open_subs_notconnected_vehicle_list(vehicle_id: string, reload: () => void): Promise<void> {
    return this.choose({
      endpoint: 'get_subs_notconnected_vehicle_profile_list',
      free: ({ subs_notconnected_vehicle_profile_list }) => subs_notconnected_vehicle_profile_list,
      none: 'There are no vehicle profiles available for connection.',
      header: 'Choose one of these existing vehicle profile to connect',
      link: ({ id }) => void this.connect_vehicle_profile(vehicle_id, id, reload),
    });
  }

  /** Offers the vehicles on file for a profile; whoever has no record on file is connected to one first. */
  async open_customer_notconnected_vehicle_list(
    { vehicle_profile_id, ...subscriber }: Pick<VehicleProfile, 'vehicle_profile_id'> & Partial<VehicleProfile>,
    reload: () => void,
  ): Promise<void> {
    if (this.common.customer_id) {
      return this.choose({
        endpoint: 'get_customer_notconnected_vehicle_list',
        free: ({ customer_notconnceted_vehicle_list }) => customer_notconnceted_vehicle_list,
        none: 'There are no vehicle service records on file available for connection to a vehicle profile.',
        header: 'Choose one of these existing record on file to connect',
        link: ({ lVehicleExtID = '' }) => void this.connect_vehicle_profile(lVehicleExtID, vehicle_profile_id, reload),
      });
    }
    const message = 'You must connect to a customer record on file before connect to record on file.';
    if (await this.overlays.ask({ message, no: 'Cancel', yes: 'Connect Account' })) {
      this.search.open_customer_connect_search_options(subscriber);
    }
  }

  /** Parts them, once the user agrees. */
  disconnect_vehicle_profile(vehicle_profile_id: string, ask: Question = removal, done: () => unknown): Promise<boolean> {
    return this.change('disconnect_vehicle_profile', { vehicle_profile_id }, done, ask);
  }

  private connect_vehicle_profile(vehicle_id: string, vehicle_profile_id: string, reload: () => void): Promise<boolean> {
    return this.change('connect_vehicleprofile', { vehicle_id, vehicle_profile_id }, reload);
  }

  private async choose({ endpoint, free, none, header, link }: Choice): Promise<void> {
    if (!this.hasRecord()) {
      return;
    }
    const { customer_id, subscriber_id } = this.common;
    const refused = () => void this.nav.go('customers');
    const reply = await this.api.request<FreeReply>(endpoint, { subscriber_id, customer_id }, { refused });
    if (!reply) {
      return;
    }
    const list = listOf(free(reply));
    if (list.length) {
      void this.overlays.choose(list.map((one) => ({ text: one.ymm, does: () => link(one) })), header);
    } else {
      this.overlays.show_toast_success_error_msg({ message: none, status: 'error' });
    }
  }

  private async change(endpoint: string, vehicle: object, done: () => unknown, ask?: Question): Promise<boolean> {
    const { customer_id, subscriber_id } = this.common;
    return (
      this.hasRecord() &&
      this.actions.do({
        endpoint,
        ask,
        data: { subscriber_id, customer_id, ...vehicle },
        saved: () => this.forget(),
        done: () => void done(),
        refused: () => void this.nav.go('customers'),
      })
    );
  }

  /** Both sides said whether they were tied, and so do the lists of them. */
  private forget(): void {
    share(this.common, {
      subscriber_vehicle_main_list: {},
      cust_subs_service_history_vehicle_list_data: {},
      cust_subs_vehicle_service_history_main_list: {},
    });
  }

  /** Only a customer on file has vehicles there. */
  private hasRecord(): boolean {
    if (!this.common.customer_id) {
      this.overlays.show_toast_success_error_msg({ message: 'Sorry! We have some technical issue.', status: 'error' });
      void this.nav.go('customers');
    }
    return !!this.common.customer_id;
  }
}
