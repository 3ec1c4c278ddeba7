import { booleanAttribute, Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { parts } from '../ui/parts';
import { ContactFields } from './contact-fields';
import { ContactMethodChoice } from './contact-method';
import type { DraftCustomer } from './draft-customer';

/** How a customer is reached: by what is on file or, typed in here, otherwise. */
@Component({
  selector: 'reach-form',
  imports: [parts, ContactFields, ContactMethodChoice, FormsModule],
  template: `
    @let it = customer();
    @let draft = it.draft;
    @if (draft.cust_subs_data) {
      <contact-method [customer]="it" [strict]="fixed()" />
      <ion-list inset>
        <ion-item>
          <ion-toggle [(ngModel)]="draft.show_customer_communication_method">Enter Other Contact Information</ion-toggle>
        </ion-item>
      </ion-list>
      @if (draft.show_customer_communication_method) {
        <contact-fields [customer]="it" [namePlaceholder]="namePlaceholder()" />
      }
    } @else {
      <ion-item-divider><ion-label class="caption">{{ it.subject.toUpperCase() }} CONTACT INFORMATION</ion-label></ion-item-divider>
      <contact-fields [customer]="it" [namePlaceholder]="namePlaceholder()" [checksName]="!fixed()" [folded]="fixed()">
        <contact-method [customer]="it" [strict]="fixed()" />
      </contact-fields>
    }
  `,
})
export class ReachForm {
  readonly customer = input.required<DraftCustomer>();
  /** Who he is can't be changed here: nobody on record is looked for, and a method has to fit him. */
  readonly fixed = input(false, { transform: booleanAttribute });
  readonly namePlaceholder = input('');
}
