/*
 * Builds the looks that settle what became of a request without an answer. For a new invoice it
 * searches by number, loads the match and compares customer and sum; for one on file it leaves the
 * search for a mark to HistoryTrace. A success is told as the reply the server would have given,
 * with the invoice_id that the saver needs to lead on.
 */
import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { listOf, type Listed, type Reply } from '../../core/api/records';
import { Common } from '../../core/common/common';
import type { InvoiceDraft } from '../../core/common/state/drafts.state';
import { centsOf } from '../../core/text/formats';
import type { Look } from '../../core/wizard/draft-sender';
import { HistoryTrace } from '../../core/wizard/history-trace';
import type { Invoice, InvoiceListItem } from '../invoice';
import { historySource } from '../invoice-source';

export interface SavedInvoice extends Reply {
  invoice_id?: string;
}

/** Finds out whether an invoice was saved or sent when that had no answer. */
@Injectable({ providedIn: 'root' })
export class InvoiceTrace {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly history = inject(HistoryTrace);

  /** A new one has its number, its sum and its customer: somebody else's may have had the number before. */
  added({ invoice_number, amount, subscriber_id, customer_id, b_name }: InvoiceDraft): Look<SavedInvoice> {
    // Put together when the look is made, not when it runs, so later changes to the draft do not
    // alter what is searched for.
    const asked = { searchby: invoice_number, search_type: 'invoice_number', search_mode: 'all', page: 1, is_back_from_detail_page: false };
    return async (how) => {
      const list = await this.api.request<Reply & { invoice_list_data?: Listed<InvoiceListItem> }>('get_invoice_search_list', asked, how);
      // The number must match exactly; other rows that the search brings are passed over.
      const row = listOf(list?.invoice_list_data).find((one) => one.invoice_number === invoice_number);
      if (!row) {
        // A missing list is handed on as it is, while a list without the number gives an empty
        // object: "no answer" and "not there" stay apart.
        return list && {};
      }
      const { invoice_id } = row;
      // The record is loaded for the customer's ids, his names and the total, which are compared
      // below.
      const record = await this.api.request<Reply & { single_invoice_data?: Invoice }>('get_single_invoice_details', { invoice_id }, how);
      const invoice = record?.single_invoice_data;
      // If the draft has an id, one matching id is enough and names don't count. Without any id,
      // the trimmed b_name has to equal one of the two names on the record.
      const isHis =
        subscriber_id || customer_id
          ? (!!subscriber_id && invoice?.subscriber_id === subscriber_id) || (!!customer_id && invoice?.customer_id === customer_id)
          : [invoice?.b_name?.trim(), invoice?.invoice_cs_name?.trim()].includes(b_name.trim());
      // Compared in cents, so the same sum may be written differently on both sides.
      const isIt = isHis && centsOf(invoice?.invoice_total_plain_value) === centsOf(amount);
      return record && (isIt ? { reply: { status: 'success', invoice_id, message: 'Invoice added.' } } : {});
    };
  }

  /** What is done to one on file stands in its history. */
  done(invoice_id: string, mark: 'is_invoice_edited_log' | 'is_invoice_reset_log', message: string): Look<SavedInvoice> | undefined {
    // The last argument is the reply to give if the mark is found.
    return this.history.look(historySource(this.common, () => invoice_id), [mark], { status: 'success', invoice_id, message });
  }
}
