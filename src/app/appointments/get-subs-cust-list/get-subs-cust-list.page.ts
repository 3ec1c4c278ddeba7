/*
 * Hosts the customer search as a side page of the flow. The search works on the draft's customer
 * and asks the flow whether it is of a person; leaving it runs the inherited back().
 */
import { Component, inject } from '@angular/core';
import { CustomerSearch } from '../../core/wizard/customer-search';
import { ApptCustomer } from '../draft/appt-customer';
import { SidePage } from '../draft/create/side-page';

/** Finds the person on record whom an appointment is for. */
@Component({
  selector: 'app-get-subs-cust-list',
  imports: [CustomerSearch],
  template: `<customer-search [customer]="customer" [isOfPerson]="flow.isOfPerson" (left)="back()" />`,
})
export class GetSubsCustListPage extends SidePage {
  protected override readonly step = 'get_subs_cust_list';
  protected readonly customer = inject(ApptCustomer);
}
