/*
 * Offers the shop's drop-off places in a select and reports the id of the chosen one. Nothing is
 * rendered unless the shop has the feature on and its list holds at least one place.
 */
import { Component, inject, input, output } from '@angular/core';
import { Common } from '../common/common';
import { parts } from '../ui/parts';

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
            [value]="value()"
            (ionChange)="chosen.emit($event.detail.value)"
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
  readonly value = input.required<string>();
  /**
   * The choice is only reported; the parent has to store it and hand it back as the value.
   */
  readonly chosen = output<string>();
  /**
   * Read once, when the field is created; the template goes on reading this same object.
   */
  protected readonly scope = inject(Common).main_scope_data;
}
