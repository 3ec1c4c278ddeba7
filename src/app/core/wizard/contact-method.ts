/*
 * Offers the confirmation methods that the customer allows and writes the chosen one into the
 * draft. In strict mode a method that cannot reach him is turned down with an error toast, by the
 * rules shared with the other contact steps.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { Overlays } from '../overlays/overlays';
import { ChoiceRow } from '../ui/choice-row';
import { parts } from '../ui/parts';
import type { ContactMethod } from './contact-draft';
import { noNumber, noReach, unreached } from './contact-rules';
import type { DraftCustomer } from './draft-customer';

/** How the customer wants it confirmed. */
@Component({
  selector: 'contact-method',
  imports: [parts, ChoiceRow],
  styles: `
    :host {
      display: block;
    }
    choice-row {
      margin: 0 12px 12px;
    }
  `,
  template: `
    <ion-item-divider><ion-label class="caption">PREFERRED CONFIRMATION METHOD</ion-label></ion-item-divider>
    <choice-row
      label="Preferred confirmation method"
      [choices]="customer().methods"
      [value]="customer().draft.contact_method"
      [save]="choose"
    />
  `,
})
export class ContactMethodChoice {
  readonly customer = input.required<DraftCustomer>();
  /** Refuses at once what can't reach the customer, where the address or number is not typed beside it. */
  readonly strict = input(false, { transform: booleanAttribute });
  private readonly overlays = inject(Overlays);

  /**
   * The message is false when not strict and empty when nothing is lacking; either way the method
   * is taken. A refusal stores "none", so the method held before is not kept.
   */
  protected readonly choose = async (method: ContactMethod): Promise<void> => {
    const { draft } = this.customer();
    const message = this.strict() && this.refusal(method);
    draft.contact_method = message ? 'none' : method;
    if (message) {
      this.overlays.show_toast_success_error_msg({ message, status: 'error' });
    }
  };

  private refusal(method: ContactMethod): string {
    // Anything typed is enough here. For "text" with no number on file, "614" passes, while an
    // empty field gives "phone" and its message. When "email_text" lacks both, the email is named
    // first.
    const lacks = unreached(this.customer().draft, method, { anything: true });
    return lacks ? { email: noReach.email, phone: noNumber(method) }[lacks] : '';
  }
}
