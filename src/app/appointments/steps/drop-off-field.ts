/*
 * Offers a choice of drop-off locations, and shows nothing unless the shop has them switched on
 * and the list has at least one. The value shown comes from the shared draft, and a choice goes to
 * `Slots` instead of being written to the draft here.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../core/common/common';
import { parts } from '../../core/ui/parts';
import { Slots } from '../draft/slots';

/** Where the vehicle is left, in a shop that offers several places. */
@Component({
  selector: 'drop-off-field',
  imports: [parts],
  template: `
    @if (scope.is_drop_off_locations_available && scope.drop_off_location_list.length) {
      <ion-list inset>
        <ion-item>
          <ion-select
            label="Drop-off Location"
            placeholder="-Drop-off Location"
            [interfaceOptions]="{ header: 'Select Drop Off Location' }"
            [value]="draft.drop_off_location_id"
            (ionChange)="slots.chooseDropOff($event.detail.value)"
          >
            @for (place of scope.drop_off_location_list; track place.drop_off_location_id) {
              <ion-select-option [value]="place.drop_off_location_id">{{ place.location_name_for_dropdown }}</ion-select-option>
            }
          </ion-select>
        </ion-item>
      </ion-list>
    }
  `,
})
export class DropOffField {
  private readonly common = inject(Common);
  /**
   * Fields are set from top to bottom, so `common` has to stay above this one and `scope`.
   */
  protected readonly draft = this.common.ApptScheduleData;
  protected readonly scope = this.common.main_scope_data;
  protected readonly slots = inject(Slots);
}
