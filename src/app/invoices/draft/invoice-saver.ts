import { inject, Injectable } from '@angular/core';
import type { Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import type { InvoiceDraft } from '../../core/common/state/drafts.state';
import { Navigation } from '../../core/navigation/navigation';
import { Saver, type SaveJob } from '../../core/wizard/saver';
import { invoiceMessage, type InvoiceTemplate } from '../composer/invoice-composer';
import { forgetInvoice } from '../invoice-source';
import { InvoiceDrafts } from './invoice-drafts';
import type { Step } from './invoice-flow';
import { saveTests } from './invoice-tests';

export interface SavedInvoice extends Reply {
  invoice_id?: string;
}

type Action = 'add_only' | 'add_n_send';

interface InvoiceJob extends Pick<SaveJob<Step, InvoiceDraft, SavedInvoice, Action>, 'flow' | 'endpoint' | 'data' | 'refused'> {
  choices: Record<Action, string>;
  message: InvoiceTemplate;
  /** What the message tells. */
  told: () => object;
}

/** Saves an invoice, with a message or without, and leads to its page. */
@Injectable({ providedIn: 'root' })
export class InvoiceSaver {
  private readonly common = inject(Common);
  private readonly drafts = inject(InvoiceDrafts);
  private readonly nav = inject(Navigation);
  private readonly saver = inject(Saver);

  offer({ choices, message, told, ...job }: InvoiceJob): void {
    this.saver.offer<Step, InvoiceDraft, SavedInvoice, Action>(
      [
        { text: choices.add_only, action: 'add_only' },
        { text: choices.add_n_send, action: 'add_n_send' },
      ],
      {
        ...job,
        tests: saveTests,
        template: () => invoiceMessage(message, told()),
        saved: (reply) => this.forget(reply),
        done: (reply) => this.lead(reply),
        forget: () => this.drafts.end(),
      },
    );
  }

  /** What was known of it no longer holds. */
  forget({ invoice_id = '' }: SavedInvoice): void {
    forgetInvoice(this.common, invoice_id);
  }

  /** To the invoice as it is now. Its draft is over: it can't be saved a second time. */
  lead({ invoice_id }: SavedInvoice): void {
    this.drafts.end();
    void (invoice_id ? this.nav.go('invoice-detail', { invoice_id }, { returns: true }) : this.nav.go('invoice-list', {}, { returns: true }));
  }
}
