/*
 * Puts the record's marketing permission on a toggle and passes each change to PersonSettings,
 * which asks the user before it sends anything.
 */
import { Component, inject, input } from '@angular/core';
import { isOn } from '../../../api/records';
import type { PersonRecord } from '../../records';
import { PersonSettings } from './person-settings';
import { SavedToggle } from '../../../ui/saved-toggle';

/** Allows all automated marketing, and a subscriber to connect to this record. */
@Component({
  selector: 'marketing-permission',
  imports: [SavedToggle],
  template: `
    <saved-toggle [on]="isOn(person().cust_marketing_permission)" [save]="save">Marketing Permission</saved-toggle>
  `,
})
export class MarketingPermission {
  readonly person = input.required<PersonRecord>();
  private readonly settings = inject(PersonSettings);
  protected readonly isOn = isOn;

  /**
   * The promise gives false when the user says no, so that the toggle can go back to what the
   * record holds.
   */
  protected readonly save = (on: boolean) => this.settings.change_customer_marketing_permission(this.person(), on);
}
