import type { InvoiceDraft } from '../../core/common/state/drafts.state';
import { contactRequest } from '../../core/wizard/contact-rules';

/** The whole invoice, as it is saved and as its message tells of it. */
export const invoiceFields = (draft: InvoiceDraft) => ({
  ...contactRequest(draft),
  amount: draft.amount,
  due_date: draft.due_date,
  invoice_title: draft.invoice_title,
  invoice_number: draft.invoice_number,
  description: draft.description,
});
