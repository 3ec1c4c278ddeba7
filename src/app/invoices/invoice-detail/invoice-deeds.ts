/*
 * Offers the actions for one invoice and carries them out: editing, resending, cancelling, undoing
 * that, sharing the payment link and adding a payment. Cancelling and undoing, with or without a
 * message, both end in send(), which hands the request to InvoiceChanges, and that has the invoice
 * loaded anew. What was written for a message is kept in a single visit record, so send() can pick
 * it up and a later try can use it.
 */
import { inject, Injectable } from '@angular/core';
import { noTexts } from '../../core/messages/customer-message';
import { Modals } from '../../core/modals/modals';
import { Navigation } from '../../core/navigation/navigation';
import { Device } from '../../core/device/device';
import { Overlays, type Question } from '../../core/overlays/overlays';
import type { RecordLoader } from '../../core/page/record-loader';
import { centsOf } from '../../core/text/formats';
import { InvoiceDrafts } from '../draft/invoice-drafts';
import type { Invoice } from '../invoice';
import { InvoiceChanges } from '../invoice-changes';
import { InvoiceComposer } from '../open';
import { NewInvoice } from '../new-invoice';
import { Payments } from '../payments';

/**
 * The keys double as endpoint names. The action_type here goes out only with a message; a plain
 * request sends save_only instead.
 */
const cancelling = {
  cancel_invoice: { question: 'Are you sure you want to cancel this invoice?', action_type: 'cancel_n_send', template: 'invoice_cancel' },
  undo_cancel_invoice: { question: 'Are you sure you want to undo cancel this invoice?', action_type: 'undo_n_send', template: 'resend_invoice' },
} as const;

const firstStep = { edit: 'edit-invoice-step2', resend: 'invoice-resend-step1' } as const;

type Cancelling = keyof typeof cancelling;

/** What was written on a visit to an invoice. Should that be refused, the next try begins with it, and a plain one tells of it. */
const visitTo = (invoice_id: string) => ({
  invoice_id,
  texts: noTexts,
  about: { cancel_invoice: {}, undo_cancel_invoice: {} } as Record<Cancelling, object>,
});

/** What can be done with an invoice. Provide it with the page. */
@Injectable()
export class InvoiceDeeds {
  private readonly changes = inject(InvoiceChanges);
  private readonly composer = inject(InvoiceComposer);
  private readonly device = inject(Device);
  private readonly drafts = inject(InvoiceDrafts);
  private readonly modals = inject(Modals);
  private readonly nav = inject(Navigation);
  private readonly newInvoice = inject(NewInvoice);
  private readonly overlays = inject(Overlays);
  private readonly payments = inject(Payments);
  /**
   * The empty id is a placeholder, replaced once visitOf() is asked about a real invoice.
   */
  private visit = visitTo('');

  open_invoice_action_list(invoice: Invoice): void {
    const { invoice_id, invoice_status, invoice_remain_amount } = invoice;
    if (!this.payments.mayBegin(invoice_id)) {
      return;
    }
    const isOpen = invoice_status === 'open';
    const isCancelled = invoice_status === 'cancel';
    // Leaves out the entries with an alert when nothing is left to pay. A paid invoice with 0
    // remaining can thus still be cancelled, but only by the plain entry.
    const owes = centsOf(invoice_remain_amount) > 0;
    const simply = (endpoint: Cancelling) => () => this.cancel(invoice, endpoint);
    const withMessage = (endpoint: Cancelling) => () => void this.cancelWithMessage(invoice, endpoint);
    void this.overlays.choose([
      { text: 'Edit Invoice', when: isOpen, does: () => void this.begin('edit', invoice_id) },
      { text: 'Resend Invoice', when: isOpen, does: () => void this.begin('resend', invoice_id) },
      { text: 'Cancel Invoice', when: !isCancelled, does: simply('cancel_invoice') },
      { text: 'Cancel Invoice And Send Alert', when: !isCancelled && owes, does: withMessage('cancel_invoice') },
      { text: 'Undo Cancel', when: isCancelled, does: simply('undo_cancel_invoice') },
      { text: 'Undo Cancel And Send Alert', when: isCancelled && owes, does: withMessage('undo_cancel_invoice') },
    ]);
  }

  private async begin(work: keyof typeof firstStep, invoice_id: string): Promise<void> {
    // The order matters: work of the same kind already open for this invoice is resumed at once,
    // and mayBegin() is asked only when there is none.
    if (this.drafts.isOpen(work, invoice_id) || (await this.newInvoice.mayBegin())) {
      await this.nav.go(firstStep[work], { invoice_id });
    }
  }

  open_invoice_pay_url_option({ invoice_pay_url: url = '' }: Invoice): void {
    void this.overlays.choose(
      [
        { text: 'Copy', does: () => void this.device.copy_content(url) },
        { text: 'Open In New Tab', does: () => this.device.openLink(url) },
      ],
      'Choose action for PAYMENT URL',
    );
  }

  /**
   * Needs a loaded invoice, since value is read without a check. The popup gets the loader itself,
   * not a copy of the invoice, so it can follow the reload that is still running when it opens.
   */
  open_add_payment_popup(invoice: RecordLoader<Invoice>): void {
    if (this.payments.mayBegin(invoice.value!.invoice_id)) {
      // Others may have been paid since it was loaded.
      void invoice.reload();
      void this.modals.open(() => import('../add-payment.modal'), { invoice });
    }
  }

  private cancel({ invoice_id }: Invoice, endpoint: Cancelling): void {
    this.send(endpoint, invoice_id, 'save_only', { message: cancelling[endpoint].question });
  }

  /**
   * Closing the composer without texts sends nothing. There is no further question here, unlike in
   * cancel(), as the composer has already given the chance to turn back.
   */
  private async cancelWithMessage(invoice: Invoice, endpoint: Cancelling): Promise<void> {
    const { invoice_id } = invoice;
    const { action_type, template } = cancelling[endpoint];
    const visit = this.visitOf(invoice_id);
    const texts = await this.composer.openInvoiceComposer(template, { invoice_id }, invoice, visit.about[endpoint]);
    if (texts) {
      // Must come before send(), which takes the texts from the visit and not from an argument.
      visit.texts = texts;
      this.send(endpoint, invoice_id, action_type);
    }
  }

  private send(endpoint: Cancelling, invoice_id: string, action_type: string, ask?: Question): void {
    const visit = this.visitOf(invoice_id);
    // The texts are compared by identity with noTexts, so as long as nothing was written this is
    // false. Otherwise it is a key such as "cancel_invoice 57", which differs by deed and by
    // invoice.
    void this.changes.do(invoice_id, {
      once: visit.texts !== noTexts && `${endpoint} ${invoice_id}`,
      name: 'The message about this invoice',
      endpoint,
      ask,
      data: { action_type, ...visit.texts },
      toast: false,
      // Only a saved reply empties this. After a refusal or a missing answer the composer gets the
      // same object again, and the other endpoint's object stays untouched in either case.
      saved: () => (visit.about[endpoint] = {}),
    });
  }

  /**
   * Holds one visit at a time: going from invoice 12 to invoice 15 drops what was written for 12,
   * so it can't end up in a message about 15.
   */
  private visitOf(invoice_id: string) {
    return (this.visit = this.visit.invoice_id === invoice_id ? this.visit : visitTo(invoice_id));
  }
}
