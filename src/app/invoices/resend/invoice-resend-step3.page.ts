/*
 * Writes the message for an invoice that is sent again, lets the user edit it and sends it. The
 * message is written for the flow's current request, and that request also goes out with it. So
 * `whom` loads the invoice anew and compares the request before and after; if they differ, the
 * message is written again and the answer is no.
 */
import { Component, inject } from '@angular/core';
import { equals } from '../../core/common/equals';
import type { CustomerMessage } from '../../core/messages/customer-message';
import { MessageEditor } from '../../core/messages/message-editor';
import { DraftSender } from '../../core/wizard/draft-sender';
import { HistoryTrace } from '../../core/wizard/history-trace';
import { WizardStep } from '../../core/wizard/wizard-step';
import { InvoiceSaver, type SavedInvoice } from '../draft/invoice-saver';
import { OnFilePage } from '../draft/on-file-page';
import { historySource } from '../invoice-source';
import { ResendInvoice } from './resend-invoice';

/** The message with which an invoice is sent again. */
@Component({
  selector: 'app-invoice-resend-step3',
  imports: [MessageEditor, WizardStep],
  template: `
    <wizard-step
      save="Send"
      icon="fas fa-paper-plane"
      [flow]="flow"
      [step]="step"
      [heading]="message?.title ?? ''"
      [tabs]="false"
      [offersNext]="!!message"
      [over]="whom"
      (saved)="send_email_message()"
    >
      @if (message) {
        <message-editor [message]="message" />
      }
    </wizard-step>
  `,
})
export class InvoiceResendStep3Page extends OnFilePage {
  private readonly saver = inject(InvoiceSaver);
  private readonly sender = inject(DraftSender);
  private readonly trace = inject(HistoryTrace);
  protected override readonly flow = inject(ResendInvoice);
  protected override readonly step = 'last';
  /**
   * Until begin() has set it, the heading is empty and there is neither an editor nor a next step
   * to offer.
   */
  protected message?: CustomerMessage;

  /** A colleague may have changed whom it goes to: then the user sees the message for him first. */
  protected readonly whom = {
    latest: async () => {
      // Must be read before loading: the getter builds the request from the draft each time, so a
      // later read would be compared with its own equal.
      const { request } = this.flow;
      const isHere = await this.drafts.onFile.latest();
      const isSame = equals(request, this.flow.request);
      if (isHere && !isSame) {
        this.flow.say('Whom this invoice goes to was changed meanwhile. Please look at the message again.');
        // What the user has written isn't lost, as write() hands the former message to the new
        // one.
        this.begin();
      }
      // Still no after the message was written anew, so the user has to send once more after
      // looking at it.
      return isHere && isSame;
    },
  };

  protected override begin(): void {
    this.message = this.flow.write();
  }

  protected async send_email_message(): Promise<void> {
    const { draft, flow } = this;
    // Kept apart from the flow, because the look at the history asks for the id later and must
    // still mean this invoice.
    const { invoice_id } = flow;
    if (!this.sender.maySend(draft)) {
      return;
    }
    await this.sender.send<SavedInvoice>(draft, {
      name: 'This message',
      id: invoice_id,
      tells: true,
      endpoint: 'resend_invoice',
      data: { ...flow.request, ...this.message?.texts },
      look: this.trace.look(historySource(this.common, () => invoice_id), ['is_invoice_reset_log'], { status: 'success', invoice_id }),
      // A function, so it tells whether the flow is shown at the time of asking and not at the
      // time of sending.
      isShown: () => flow.isShown,
      ...this.saver.after,
    });
  }
}
