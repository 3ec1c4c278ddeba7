import { inject, Injectable } from '@angular/core';
import { Common } from '../../common/common';
import { Overlays } from '../../overlays/overlays';

/** Asks for the place whose address a canned text gives. */
@Injectable({ providedIn: 'root' })
export class ShopPlaces {
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);

  /** Answers false for a text that needs no place; else goes on with the one that is chosen. */
  ask(type: string | undefined, does: (drop_off_location_id: string) => void): boolean {
    const { is_drop_off_locations_available, drop_off_location_list: places } = this.common.main_scope_data;
    if (type !== 'shop_info_invite' || !is_drop_off_locations_available || !places.length) {
      return false;
    }
    const entries = places.map(({ drop_off_location_id, location_name_for_dropdown: text }) => ({
      text,
      does: () => does(drop_off_location_id),
    }));
    void this.overlays.choose(entries, 'Choose Drop off Location');
    return true;
  }
}
