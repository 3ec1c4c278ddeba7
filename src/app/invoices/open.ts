/** What other areas and the shell open of this one over their pages. */
export { InvoiceComposer } from './composer/invoice-composer';
export { NewInvoice } from './new-invoice';
