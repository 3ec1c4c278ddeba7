import { booleanAttribute, Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { parts } from '../ui/parts';
import { ContactFields } from './contact-fields';
import { ContactMethodChoice } from './contact-method';
import { CustomerPick } from './customer-pick';
import type { DraftCustomer } from './draft-customer';

/** Whom a draft is for, and how to confirm it. Rows that stand in it come under the name of a connected person. */
@Component({
  selector: 'customer-form',
  imports: [parts, ContactFields, ContactMethodChoice, CustomerPick, FormsModule],
  template: `
    @let it = customer();
    @let draft = it.draft;
    <customer-pick [customer]="it" [connect]="connect()" [alwaysTyped]="alwaysTyped()" (searched)="searched.emit()">
      <ng-content />
    </customer-pick>
    @if (draft.cust_subs_data) {
      <contact-method [customer]="it" />
      <ion-list inset>
        <ion-item>
          <ion-toggle [(ngModel)]="draft.show_customer_communication_method">Enter Other Contact Information</ion-toggle>
        </ion-item>
      </ion-list>
      @if (draft.show_customer_communication_method) {
        <contact-fields [customer]="it" />
      }
    } @else if (it.isNew && (it.typing || alwaysTyped())) {
      <ion-item-divider><ion-label class="caption">{{ it.subject.toUpperCase() }} CONTACT INFORMATION</ion-label></ion-item-divider>
      <contact-fields [customer]="it" checksName><contact-method [customer]="it" /></contact-fields>
    }
  `,
})
export class CustomerForm {
  readonly customer = input.required<DraftCustomer>();
  readonly connect = input('Connect to Existing Customer');
  /** Has the fields for somebody new open as long as nobody is connected. */
  readonly alwaysTyped = input(false, { transform: booleanAttribute });
  /** The search is to be shown, for what `prefilled_search_by_keyword` says. */
  readonly searched = output();
}
