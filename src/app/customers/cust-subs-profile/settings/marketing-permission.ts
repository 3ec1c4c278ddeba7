/*
 * Shows whether a person may get marketing as a toggle and hands each change to PersonSettings,
 * undoing it on screen when that comes back without success.
 */
import { Component, inject, input } from '@angular/core';
import type { ToggleCustomEvent } from '@ionic/angular';
import { isOn } from '../../../core/api/records';
import type { PersonRecord } from '../../../core/person/records';
import { PersonSettings } from './person-settings';
import { parts } from '../../../core/ui/parts';

/** Allows all automated marketing, and a subscriber to connect to this record. */
@Component({
  selector: 'marketing-permission',
  imports: [parts],
  styles: `
    ion-toggle {
      width: 100%;
    }
  `,
  template: `
    <ion-toggle justify="space-between" [checked]="isOn(person().cust_marketing_permission)" (ionChange)="change($event)">
      Marketing Permission
    </ion-toggle>
  `,
})
export class MarketingPermission {
  readonly person = input.required<PersonRecord>();
  private readonly settings = inject(PersonSettings);
  protected readonly isOn = isOn;

  protected async change({ target, detail: { checked } }: ToggleCustomEvent): Promise<void> {
    // The switch has already moved when ionChange fires, so a failed change must be turned back by
    // hand: after a refused move to on, checked is true and the toggle is set to false again.
    if (!(await this.settings.change_customer_marketing_permission(this.person(), checked))) {
      target.checked = !checked;
    }
  }
}
