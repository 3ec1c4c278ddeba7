/*
 * Shows the customer's name and the addresses or numbers that the chosen contact method uses. The
 * name falls back from the one in the draft to the one on record, then to "No Data".
 */
import { Component, inject } from '@angular/core';
import { Common } from '../../core/common/common';
import { parts } from '../../core/ui/parts';
import { chosenContact, needs } from '../../core/wizard/contact-rules';

/** Who is billed, and where his messages go. Stands in an item. */
@Component({
  selector: 'invoice-whom',
  imports: [parts],
  styles: `
    :host { display: contents; }
    ion-label { margin-block: 10px; overflow-wrap: anywhere; }
  `,
  template: `
    <ion-label>
      <p>Customer</p>
      <h2>{{ draft.b_name || (draft.cust_subs_data && draft.cust_subs_data.cust_name) || 'No Data' }}</h2>
      @for (place of places; track place) {
        <p>{{ place }}</p>
      }
    </ion-label>
  `,
})
export class InvoiceWhom {
  protected readonly draft = inject(Common).CreateInvoiceData;

  protected get places(): string[] {
    const to = chosenContact(this.draft);
    // A place is listed only if the method needs it and it is filled in: if both are needed but
    // only a phone number is there, one line shows. Email comes before phone.
    return (['email', 'phone'] as const).filter((of) => needs(this.draft.contact_method, of) && to[of]).map((of) => to[of]);
  }
}
