import { Component, inject, input } from '@angular/core';
import type { SelectCustomEvent } from '@ionic/angular';
import type { PersonRecord } from '../../records';
import { PersonSettings } from './person-settings';
import { parts } from '../../../ui/parts';

/** The kind of customer in the shop's own software. */
@Component({
  selector: 'customer-type',
  imports: [parts],
  template: `
    <ion-select
      class="field"
      label="Customer Type"
      labelPlacement="stacked"
      placeholder="Select"
      interface="action-sheet"
      [value]="person().tolvane_customerTypeId"
      (ionChange)="change($event)"
    >
      @for (type of person().tolvane_customer_type_array; track type.value) {
        <ion-select-option [value]="type.value">{{ type.name }}</ion-select-option>
      }
    </ion-select>
  `,
})
export class CustomerType {
  readonly person = input.required<PersonRecord>();
  private readonly settings = inject(PersonSettings);

  protected async change({ target, detail }: SelectCustomEvent<string>): Promise<void> {
    if (!(await this.settings.change_tolvane_customerTypeId(this.person(), detail.value))) {
      target.value = this.person().tolvane_customerTypeId;
    }
  }
}
