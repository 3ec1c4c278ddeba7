import { Component, inject } from '@angular/core';
import { equals } from '../../core/common/equals';
import { samePage } from '../../core/common/same-page';
import type { CustomerMessage } from '../../core/messages/customer-message';
import { MessageEditor } from '../../core/messages/message-editor';
import { Actions } from '../../core/page/actions';
import { WizardStep } from '../../core/wizard/wizard-step';
import { InvoiceSaver, type SavedInvoice } from '../draft/invoice-saver';
import { OnFilePage } from '../draft/on-file-page';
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
      (saved)="send_email_message()"
    >
      @if (message) {
        <message-editor [message]="message" />
      }
    </wizard-step>
  `,
})
export class InvoiceResendStep3Page extends OnFilePage {
  private readonly actions = inject(Actions);
  private readonly saver = inject(InvoiceSaver);
  protected override readonly flow = inject(ResendInvoice);
  protected override readonly step = 'last';
  protected message?: CustomerMessage;

  protected override get isBegun(): boolean {
    return super.isBegun || !!this.message?.isEdited;
  }

  protected override begin(): void {
    this.message = this.flow.write();
  }

  /** The phone's back button leads to whom it goes to, past his addresses. */
  protected override async pressBack(): Promise<void> {
    this.flow.show('customer');
  }

  protected send_email_message(): void {
    const stillHere = samePage(this.common);
    const sent = this.flow.request;
    void this.actions.do<SavedInvoice>({
      endpoint: 'resend_invoice',
      data: { ...sent, ...this.message?.texts },
      saved: (reply) => {
        this.saver.forget(reply);
        if (!stillHere() && equals(this.flow.request, sent)) {
          this.saver.end(this.flow, reply);
        }
      },
      done: (reply) => this.saver.lead(reply),
    });
  }
}
