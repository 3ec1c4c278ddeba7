import { Component, input, output } from '@angular/core';
import { CustomerPick } from './customer-pick';
import type { DraftCustomer } from './draft-customer';
import { ReachForm } from './reach-form';

/** Whom a draft is for, and how to confirm it. Rows that stand in it come under the name of a connected person. */
@Component({
  selector: 'customer-form',
  imports: [CustomerPick, ReachForm],
  template: `
    @let it = customer();
    @let draft = it.draft;
    <customer-pick [customer]="it" (searched)="searched.emit()">
      <ng-content />
    </customer-pick>
    @if (draft.cust_subs_data || (it.isNew && (it.typing || it.isOnFile))) {
      <reach-form [customer]="it" />
    }
  `,
})
export class CustomerForm {
  readonly customer = input.required<DraftCustomer>();
  /** The search is to be shown, for what `prefilled_search_by_keyword` says. */
  readonly searched = output();
}
