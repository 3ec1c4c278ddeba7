import type { Common } from '../core/common/common';
import { historyOf } from '../core/log-history/history-of';
import type { Navigation } from '../core/navigation/navigation';
import type { RecordSource } from '../core/page/record-loader';
import type { Invoice } from './invoice';

/** One invoice, which its page, its payments and its messages show. */
export const invoiceSource = (common: Common, invoice_id: () => string): RecordSource<Invoice> => ({
  endpoint: 'get_single_invoice_details',
  ids: () => ({ invoice_id: invoice_id() }),
  field: 'single_invoice_data',
  cache: () => common.invoice_folder_main_list,
  taken: (invoice) => (common.single_invoice_data = invoice),
});

/** What has happened to it. */
export const historySource = (common: Common, invoice_id: () => string) =>
  historyOf({
    endpoint: 'get_single_invoice_log_history',
    ids: () => ({ invoice_id: invoice_id() }),
    cache: () => common.invoice_folder_main_list,
  });

/** Where to go from an invoice that can't be shown. A shop without online payments has none at all. */
export const leaveFor = (nav: Navigation, lists: () => void) => (reply: { status: string }) =>
  reply.status === 'payment_integration_off' ? void nav.go('member-home') : lists();
