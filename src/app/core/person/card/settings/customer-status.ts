/*
 * Shows the customer's status as a row of four choices and hands a new one to PersonSettings to be
 * saved. The status is read from the person's record each time and not kept here, so the record
 * stays its one source. For a deleted customer a badge takes the place of the row, so his status
 * can't be changed here.
 */
import { Component, inject, input } from '@angular/core';
import { isOn, type Choice } from '../../../api/records';
import type { PersonRecord, VisitStatus } from '../../records';
import { ChoiceRow } from '../../../ui/choice-row';
import { parts } from '../../../ui/parts';
import { PersonSettings } from './person-settings';

/** Whether a customer still comes; a customer who is deleted in the shop's own software keeps the last status. */
@Component({
  selector: 'customer-status',
  imports: [parts, ChoiceRow],
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
    ion-badge {
      justify-self: start;
    }
  `,
  template: `
    <div class="spread">
      <h3 class="caption">CUSTOMER STATUS</h3>
      <ng-content />
    </div>
    @if (isOn(person().is_deleted_cust)) {
      <ion-badge color="danger">Deleted</ion-badge>
    } @else {
      <choice-row label="Customer status" [choices]="choices" [value]="status" [save]="save" />
    }
  `,
})
export class CustomerStatus {
  readonly person = input.required<PersonRecord>();
  private readonly settings = inject(PersonSettings);
  protected readonly isOn = isOn;

  protected readonly choices: Choice<VisitStatus['customer_status']>[] = [
    { name: 'Active', value: 'active' },
    { name: 'Inactive', value: 'inactive' },
    { name: 'Lost', value: 'lost' },
    { name: 'Moved', value: 'moved' },
  ];

  protected get status(): VisitStatus['customer_status'] {
    // Without visit data this is '', which matches none of the choices, so no status is claimed
    // for him.
    return this.person().customer_visit_status_data?.customer_status ?? '';
  }

  /**
   * Returns what the settings return, so that the row can follow the saving. As an arrow function
   * it keeps 'this' when the row calls it.
   */
  protected readonly save = (status: VisitStatus['customer_status']) => this.settings.save_customer_status(this.person(), status);
}
