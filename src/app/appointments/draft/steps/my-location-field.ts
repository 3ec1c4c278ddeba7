import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Common } from '../../../core/common/common';
import { parts } from '../../../core/ui/parts';

/** Where the customer is meanwhile. A row of a list. */
@Component({
  selector: 'my-location-field',
  imports: [parts, FormsModule],
  template: `
    <ion-item>
      <ion-select
        label="My Location"
        placeholder="Select"
        required
        [interfaceOptions]="{ header: 'Select My Location' }"
        [(ngModel)]="draft.my_location"
      >
        @for (place of places; track place) {
          <ion-select-option [value]="place">{{ place }}</ion-select-option>
        }
      </ion-select>
    </ion-item>
  `,
})
export class MyLocationField {
  private readonly common = inject(Common);
  protected readonly draft = this.common.ApptScheduleData;

  /** Also the one that is held, should it no longer be offered. */
  protected get places(): string[] {
    const { my_location } = this.draft;
    return [...new Set([...this.common.my_locations_list.map(({ name }) => name), ...(my_location ? [my_location] : [])])];
  }
}
