/*
 * Connects a customer's own vehicle profiles with vehicles on file and disconnects them. The flow
 * for connecting starts from either side: choose fetches the candidates, lets the user pick one,
 * and the pick goes to change, which sends the pair. Disconnecting uses change as well, but with a
 * question first. Both helpers demand a customer_id before they do anything. After a successful
 * change the shared vehicle lists are emptied and the caller's callback reloads or navigates.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../core/api/api';
import { listOf, type Listed, type Reply } from '../core/api/records';
import { Common, share } from '../core/common/common';
import { Navigation } from '../core/navigation/navigation';
import { Overlays, type Question } from '../core/overlays/overlays';
import { Actions } from '../core/page/actions';
import { ConnectSearch } from '../core/person/connect-search';
import type { PersonIds } from '../core/person/open-person';
import type { VehicleDetails, VehicleIds, VehicleProfile } from './records';

/**
 * One candidate for a connection, from either of the two lists. The user sees ymm; which id is
 * sent depends on the side the list comes from.
 */
interface Free {
  id: string;
  ymm: string;
  /** A vehicle on file is linked by this id. */
  lVehicleExtID?: string;
}

/**
 * Each endpoint fills its own field, and the `free` function of a Choice picks the right one. The
 * names must match the server's replies letter for letter, unusual spelling included.
 */
interface FreeReply extends Reply {
  subs_notconnected_vehicle_profile_list?: Listed<Free>;
  customer_notconnceted_vehicle_list?: Listed<Free>;
}

/**
 * What differs between the two directions of connecting, so that choose can hold the steps they
 * share.
 */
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
  check_vehicle_conncetion_on_vehicle_details_page(ids: VehicleIds, vehicle: VehicleDetails, reload: () => void): void {
    // Splits off the vehicle filter, so that `whose` holds only what names the person. The whole
    // `ids` are still needed for the pages that show this vehicle.
    const { vehicle_filter, ...whose } = ids;
    const { vehicle_type, vehicle_id = '', vehicle_profile_id = '', is_connected_to_vehicle_profile: link } = vehicle;
    // Two flags give three cases. For "cust" with "0" the menu offers connecting and editing; for
    // "cust" with "1" viewing, disconnecting and editing; for the rest, such as "subs", viewing,
    // connecting to a record on file and editing.
    const isFree = vehicle_type === 'cust' && link === '0';
    const isLinked = vehicle_type === 'cust' && link === '1';
    void this.overlays.choose([
      { text: 'Connect Record To Vehicle Profile', when: isFree, does: () => void this.open_subs_notconnected_vehicle_list(whose, vehicle_id, reload) },
      {
        text: 'View Vehicle Profile',
        when: !isFree,
        does: () => void this.nav.go('subscriber-vehicle-details', { ...whose, vehicle_profile_id }, { backHere: true }),
      },
      {
        text: 'Disconnect Profile',
        when: isLinked,
        // Goes to the vehicle's history instead of calling reload, passing the full ids so that
        // the same vehicle is found there.
        does: () => void this.disconnect_vehicle_profile({ ...whose, vehicle_profile_id }, () => this.nav.go('cust-subs-vehicle-service-history-list', ids)),
      },
      {
        text: whose.customer_id ? 'Connect To Vehicle On File' : 'Connect To Record On File',
        when: !isFree && !isLinked,
        // Without a customer_id there is no customer whose vehicles could be listed, so the person
        // has to be connected to a record first.
        does: () =>
          whose.customer_id
            ? void this.open_customer_notconnected_vehicle_list(whose, { vehicle_profile_id }, reload)
            : void this.nav.go('connect-to-customer-record', whose),
      },
      {
        text: 'Edit Vehicle Record',
        does: () => void this.nav.go('edit-tolvane-vehicle', { ...ids, from_page: 'service' }),
      },
    ]);
  }

  /** Offers the customer's own profiles for a vehicle on file. */
  open_subs_notconnected_vehicle_list(whose: PersonIds, vehicle_id: string, reload: () => void): Promise<void> {
    return this.choose(whose, {
      endpoint: 'get_subs_notconnected_vehicle_profile_list',
      free: ({ subs_notconnected_vehicle_profile_list }) => subs_notconnected_vehicle_profile_list,
      none: 'There are no vehicle profiles available for connection.',
      header: 'Choose one of these existing vehicle profile to connect',
      // Here the candidates are profiles, so the picked id is the vehicle_profile_id and the
      // vehicle on file is the one given by the caller.
      link: ({ id }) => void this.connect_vehicle_profile({ ...whose, vehicle_id, vehicle_profile_id: id }, reload),
    });
  }

  /** Offers the vehicles on file for a profile; whoever has no record on file is connected to one first. */
  async open_customer_notconnected_vehicle_list(
    whose: PersonIds,
    { vehicle_profile_id, ...subscriber }: Pick<VehicleProfile, 'vehicle_profile_id'> & Partial<VehicleProfile>,
    reload: () => void,
  ): Promise<void> {
    // This check comes before choose, whose own check would show an error and leave the page. A
    // missing customer record is an expected case here and gets an offer to connect instead.
    if (whose.customer_id) {
      return this.choose(whose, {
        endpoint: 'get_customer_notconnected_vehicle_list',
        free: ({ customer_notconnceted_vehicle_list }) => customer_notconnceted_vehicle_list,
        none: 'There are no vehicle service records on file available for connection to a vehicle profile.',
        header: 'Choose one of these existing record on file to connect',
        // The other way round: the profile is fixed and the pick supplies the vehicle on file,
        // through lVehicleExtID and not through id.
        link: ({ lVehicleExtID: vehicle_id = '' }) => void this.connect_vehicle_profile({ ...whose, vehicle_id, vehicle_profile_id }, reload),
      });
    }
    const message = 'You must connect to a customer record on file before connect to record on file.';
    if (await this.overlays.ask({ message, no: 'Cancel', yes: 'Connect Account' })) {
      // The person's ids are spread last, so they win over fields of the same name in the profile.
      // The callback is not used on this path, as no vehicles have been connected yet.
      this.search.open_customer_connect_search_options({ ...subscriber, ...whose });
    }
  }

  /** Parts them, once the user agrees. */
  disconnect_vehicle_profile(profile: PersonIds & { vehicle_profile_id: string }, done: () => unknown, ask = removal): Promise<boolean> {
    return this.change('disconnect_vehicle_profile', profile, done, ask);
  }

  private connect_vehicle_profile(pair: PersonIds & { vehicle_id: string; vehicle_profile_id: string }, reload: () => void): Promise<boolean> {
    // No question is passed, because picking a vehicle from the list is already the user's
    // decision.
    return this.change('connect_vehicleprofile', pair, reload);
  }

  private async choose(whose: PersonIds, { endpoint, free, none, header, link }: Choice): Promise<void> {
    // Stops before the request; hasRecord has by then told the user and started the navigation.
    if (!this.hasRecord(whose)) {
      return;
    }
    const refused = () => void this.nav.go('customers');
    const reply = await this.api.request<FreeReply>(endpoint, whose, { refused });
    // No reply means no list, which differs from a reply with an empty list: only the latter shows
    // the "none" text.
    if (!reply) {
      return;
    }
    const list = listOf(free(reply));
    if (list.length) {
      // Each entry keeps its own candidate in its closure, so a tap links exactly the vehicle
      // shown in that line.
      void this.overlays.choose(list.map((one) => ({ text: one.ymm, does: () => link(one) })), header);
    } else {
      this.overlays.show_toast_success_error_msg({ message: none, status: 'error' });
    }
  }

  private async change(endpoint: string, data: PersonIds, done: () => unknown, ask?: Question): Promise<boolean> {
    // Without a customer_id this gives false at once, before any question is asked or anything is
    // sent. Otherwise the answer is that of the action.
    return (
      this.hasRecord(data) &&
      this.actions.do({
        endpoint,
        ask,
        data,
        saved: () => this.forget(),
        done: () => void done(),
        refused: () => void this.nav.go('customers'),
      })
    );
  }

  /** Both sides said whether they were tied, and so do the lists of them. */
  private forget(): void {
    // Replaces the lists for everybody, whereas forgetLists deletes the entries of a single
    // person.
    share(this.common, {
      subscriber_vehicle_main_list: {},
      cust_subs_service_history_vehicle_list_data: {},
      cust_subs_vehicle_service_history_main_list: {},
    });
  }

  /** Only a customer on file has vehicles there. */
  private hasRecord({ customer_id }: PersonIds): boolean {
    // More than a test: a missing id also shows an error and leads to the customers page, so
    // callers only have to stop.
    if (!customer_id) {
      this.overlays.show_toast_success_error_msg({ message: 'Sorry! We have some technical issue.', status: 'error' });
      void this.nav.go('customers');
    }
    return !!customer_id;
  }
}
