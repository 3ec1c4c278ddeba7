/*
 * Lists what keeps an invoice from being saved, each test with the message for the user.
 * InvoiceFlow runs them through firstLack on its last step, once the contact details lack nothing.
 */
import type { InvoiceDraft } from '../../core/common/state/drafts.state';
import { parseDay } from '../../core/text/days';
import { centsOf } from '../../core/text/formats';
import type { Test } from '../../core/wizard/flow';

/** What the server has to know of the invoice itself. */
export const moneyTests: Omit<Test<never, InvoiceDraft>, 'step'>[] = [
  // Saved now, it would be due again.
  { missing: ({ invoice }) => invoice?.invoice_status === 'cancel', message: 'This invoice is cancelled.' },
  { missing: ({ invoice_number }) => !invoice_number.trim(), message: 'Please Enter Invoice Number.' },
  {
    // Set by InvoiceNumber when the server answers, and cleared on each change of the number.
    missing: (draft) => draft.is_invoice_number_already_added,
    message: 'Invoice Number is already added. Please Enter Another Invoice Number.',
  },
  { missing: ({ due_date }) => !parseDay(due_date), message: 'Please Select Due Date.' },
  { missing: ({ amount }) => !(centsOf(amount) > 0), message: 'Please Enter Amount Due.' },
  {
    // With 50.00 already paid, 40.00 is refused while 50.00 passes, which leaves the invoice fully
    // paid.
    missing: ({ amount, invoice }) => centsOf(amount) < centsOf(invoice?.invoice_actual_payment),
    message: 'Amount must be equal or more than all payments',
  },
];
