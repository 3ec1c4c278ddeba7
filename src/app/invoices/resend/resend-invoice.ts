import { inject, Injectable } from '@angular/core';
import type { TargetName } from '../../core/navigation/targets';
import type { CustomerMessage } from '../../core/messages/customer-message';
import { Messages } from '../../core/messages/messages';
import { chosenContact, contactRequest, isWritten, noMethod } from '../../core/wizard/contact-rules';
import { invoiceMessage } from '../composer/invoice-composer';
import type { Step } from '../draft/invoice-flow';
import { OnFileFlow } from '../draft/on-file-flow';

/** Sends an invoice again: to whom, to which of his addresses, and with what message. */
@Injectable({ providedIn: 'root' })
export class ResendInvoice extends OnFileFlow {
  private readonly messages = inject(Messages);
  override readonly title = 'Resend Invoice';
  override readonly work = 'resend';
  override readonly first = 'customer';
  protected override readonly pages: { [step in Step]?: TargetName } = {
    customer: 'invoice-resend-step1',
    choice: 'invoice-resend-commu-pref',
    last: 'invoice-resend-step3',
  };
  private letter?: { entry: object; message: CustomerMessage };

  /** There is nothing to do but to write to somebody. */
  override lacks(step: Step): string {
    if (!isWritten(this.draft.contact_method)) {
      return noMethod;
    }
    const message = step === 'last' && this.letter?.message;
    return message ? message.lack : super.lacks(step);
  }

  override get hasLetter(): boolean {
    return this.letter?.entry === this.draft.entry && this.letter.message.isEdited;
  }

  /** Whom it goes to, as the server wants to know for its text and for sending it. */
  get request() {
    return { ...contactRequest(this.draft), invoice_id: this.invoice_id };
  }

  /** Begins the message anew for whom it goes to now. What the user has written for this invoice stays. */
  write(): CustomerMessage {
    const { draft } = this;
    const message = this.messages.write({
      contact_method: draft.contact_method,
      to: chosenContact(draft),
      template: invoiceMessage('resend_invoice', this.request),
    });
    message.resume(this.letter?.entry === draft.entry ? this.letter.message : undefined);
    this.letter = { entry: draft.entry, message };
    return message;
  }
}
