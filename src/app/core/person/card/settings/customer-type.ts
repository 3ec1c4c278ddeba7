/*
 * Offers the types that the person's own record lists and hands the picked one to PersonSettings,
 * whose promise tells the select whether the change was done.
 */
import { Component, inject, input } from '@angular/core';
import type { PersonRecord } from '../../records';
import { parts } from '../../../ui/parts';
import { SavedSelect } from '../../../ui/saved-select';
import { PersonSettings } from './person-settings';

/** The kind of customer in the shop's own software. */
@Component({
  selector: 'customer-type',
  imports: [parts, SavedSelect],
  template: `
    <saved-select label="Customer Type" [value]="person().tolvane_customerTypeId" [save]="save">
      @for (type of person().tolvane_customer_type_array; track type.value) {
        <ion-select-option [value]="type.value">{{ type.name }}</ion-select-option>
      }
    </saved-select>
  `,
})
export class CustomerType {
  readonly person = input.required<PersonRecord>();
  private readonly settings = inject(PersonSettings);

  /**
   * An arrow field keeps its `this` when the template passes it on uncalled. A call without a
   * value saves an empty type id.
   */
  protected readonly save = (type = '') => this.settings.change_tolvane_customerTypeId(this.person(), type);
}
