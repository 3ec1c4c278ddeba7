import { Directive, inject } from '@angular/core';
import { accept } from '../core/page/accepted';
import { Actions } from '../core/page/actions';
import { PersonPage } from '../core/person/person-page';
import type { VehicleProfile } from './records';
import { forgetLists } from './vehicle-lists';

/** A page about a vehicle that somebody has entered in the shop's app. */
@Directive()
export abstract class ProfilePage extends PersonPage {
  protected override readonly section = 'vehicle_page';
  private readonly actions = inject(Actions);

  protected readonly profile = this.record<VehicleProfile>({
    endpoint: 'get_subscriber_single_vehicle_details',
    ids: () => this.profileIds,
    field: 'subscriber_vehicle_details',
    cache: () => this.common.subscriber_vehicle_main_list,
    taken: (record) => (this.common.subscriber_vehicle_details = record),
    refused: () => this.back(),
  });

  protected get profileIds() {
    return { ...this.ids, vehicle_profile_id: this.query['vehicle_profile_id'] ?? '' };
  }

  protected override enter(): Promise<void> {
    // Nothing of the vehicle before is saved for this one.
    this.profile.covered = true;
    return super.enter();
  }

  protected override load(): void {
    this.common.subscriber_vehicle_details = null;
    super.load();
  }

  protected override reload(): Promise<void> {
    return this.profile.enter();
  }

  /** Leads from what was filled in back to the vehicle. */
  protected readonly leave = (): void => void this.nav.go('subscriber-vehicle-details', this.profileIds, { returns: true });

  /** `shown` is what the record becomes, where that is not just what is sent. */
  protected save(endpoint: string, values: Partial<VehicleProfile>, { unplaced = false, shown = values } = {}): void {
    const profile = this.profile.value!;
    const { key } = this.openPerson;
    void this.actions.do({
      endpoint,
      unplaced,
      data: { ...this.profileIds, ...values },
      saved: () => {
        accept(profile, shown);
        forgetLists(this.common, key);
      },
      done: this.leave,
    });
  }

  protected override back(): void {
    void this.nav.go('subscriber-vehicle-list', this.ids);
  }
}
