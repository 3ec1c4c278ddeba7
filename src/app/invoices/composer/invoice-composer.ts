import { inject, Injectable } from '@angular/core';
import { listOf } from '../../core/api/records';
import type { MessageTexts } from '../../core/messages/customer-message';
import { Messages } from '../../core/messages/messages';
import { Overlays } from '../../core/overlays/overlays';
import { chosenContact, isWritten, settleContact, type Reach } from '../../core/wizard/contact-rules';
import type { Invoice } from '../invoice';

/** Which message the server proposes. */
export type InvoiceTemplate = 'invoice_added' | 'resend_invoice' | 'invoice_cancel' | 'invoice_refund';

/** Asks for the message that belongs to what is done to an invoice. */
export const invoiceMessage = (invoice_template_type: InvoiceTemplate, post_data: object) => ({
  endpoint: 'get_invoice_template_data',
  data: { ...post_data, invoice_template_type },
});

/** How the customer of an invoice is reached, under the names that drafts have for it. */
export function reachOf(invoice: Invoice): Reach {
  const reach: Reach = {
    contact_method: invoice.invoice_contact_method ?? '',
    b_email: invoice.b_email ?? '',
    b_cell_phone: invoice.b_cell_phone ?? '',
    selected_communication_email_value: invoice.selected_communication_email_value ?? '',
    selected_communication_phone_value: invoice.selected_communication_phone_value ?? '',
    // What was typed stands beside the person's own.
    email_list_array: listOf(invoice.invoice_cs_email_list_array).filter(({ email_type }) => email_type !== 'custom'),
    phone_list_array: listOf(invoice.invoice_cs_phone_list_array).filter(({ phone_type }) => phone_type !== 'custom'),
  };
  settleContact(reach);
  return reach;
}

/** Lets the user write the message that goes out with something done to an invoice. */
@Injectable({ providedIn: 'root' })
export class InvoiceComposer {
  private readonly messages = inject(Messages);
  private readonly overlays = inject(Overlays);

  /**
   * Begins with the server's text for `post_data`. Answers the texts to send along with the deed, or nothing when the
   * user has left it, or nobody would get them: then nothing is to be done at all. When the deed is refused, the next try
   * `about` the same begins with what he has written.
   */
  async openInvoiceComposer(
    invoice_template_type: InvoiceTemplate,
    post_data: object,
    invoice: Invoice,
    about: object,
  ): Promise<MessageTexts | undefined> {
    const reach = reachOf(invoice);
    const contact_method = reach.contact_method || 'email';
    if (!isWritten(contact_method)) {
      this.overlays.show_toast_success_error_msg({ message: 'The customer gets no messages about this invoice.', status: 'error' });
      return undefined;
    }
    return this.messages.preview({
      contact_method,
      to: chosenContact(reach),
      template: invoiceMessage(invoice_template_type, post_data),
      about,
    });
  }
}
