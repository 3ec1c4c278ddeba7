import { inject, Injectable } from '@angular/core';
import type { Reply } from '../../core/api/records';
import type { InvoiceDraft } from '../../core/common/state/drafts.state';
import { Saver, type SaveJob } from '../../core/wizard/saver';
import { invoiceMessage, type InvoiceTemplate } from '../composer/invoice-composer';
import { InvoiceChanges } from '../invoice-changes';
import { InvoiceWays } from '../invoice-ways';
import { InvoiceDrafts } from './invoice-drafts';
import type { InvoiceFlow, Step } from './invoice-flow';

export interface SavedInvoice extends Reply {
  invoice_id?: string;
}

type Action = 'add_only' | 'add_n_send';

interface InvoiceJob extends Pick<SaveJob<Step, InvoiceDraft, SavedInvoice, Action>, 'id' | 'endpoint' | 'data' | 'look' | 'over' | 'refused'> {
  flow: InvoiceFlow;
  choices: Record<Action, string>;
  message: InvoiceTemplate;
  /** What the message tells. */
  told: () => object;
}

/** Saves an invoice, with a message or without, and leads to its page. */
@Injectable({ providedIn: 'root' })
export class InvoiceSaver {
  private readonly changes = inject(InvoiceChanges);
  private readonly drafts = inject(InvoiceDrafts);
  private readonly saver = inject(Saver);
  private readonly ways = inject(InvoiceWays);

  /** What follows when it is saved or sent again: it shows as it is now, and its draft ends, which would be saved twice. */
  readonly after = {
    saved: ({ invoice_id = '' }: SavedInvoice) => this.changes.forget(invoice_id),
    done: ({ invoice_id }: SavedInvoice) => {
      this.drafts.end();
      this.ways.returnTo(invoice_id);
    },
    forget: () => this.drafts.end(),
  };

  offer({ choices, message, told, ...job }: InvoiceJob): void {
    this.saver.offer<Step, InvoiceDraft, SavedInvoice, Action>(
      [
        { text: choices.add_only, action: 'add_only' },
        { text: choices.add_n_send, action: 'add_n_send' },
      ],
      {
        ...job,
        name: 'This invoice',
        template: () => invoiceMessage(message, told()),
        ...this.after,
      },
    );
  }
}
