/*
 * Lists, shows, cancels, pays and refunds the shop's invoices. Apart from the two lists, the
 * handlers start with `askedInvoice`, which refuses if payments are off or the id is unknown, and
 * then work on the stored invoice itself, so their changes need no separate saving step here.
 * Money moves through `pay`, and a refund is a payment entry of its own that the refunded payment
 * points to by `log_id`. Both lists filter first, then sort, then cut out the page.
 */
import { area, Refusal, type Handler } from '../http/area';
import type { Data } from '../http/data';
import { keepFile } from '../shop/files';
import { findEntry, historyOf, shownEntry } from '../shop/history';
import { moment } from '../shop/days';
import { invoiceListItem, invoiceRecord } from '../shop/invoices/invoice-record';
import { invoices, messageFields, modes, pay, statusOf, sumsOf, tell, whoseInvoice } from '../shop/invoices/invoices';
import type { Invoice, Payment } from '../shop/invoices/model';
import { centsOf, dollars, plain } from '../shop/invoices/money';
import { emailsOf, nameOf, phonesOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { pageOf } from './shared/paging';
import { isFound } from './shared/search';

/** A shop that takes no payments online has no invoices either. */
const refuseWithout = (shop: Shop): void => {
  if (!shop.settings.is_payment_integration_done) {
    throw new Refusal('Online payments are not switched on for your shop.', 'payment_integration_off');
  }
};

/**
 * Also used by the endpoints that edit and resend. The shop's setting is checked first, so a shop
 * without online payments gets that reason and its code rather than "not found".
 */
export function askedInvoice(data: Data, shop: Shop): Invoice {
  refuseWithout(shop);
  const invoice = invoices(shop).find(({ id }) => id === data.text('invoice_id'));
  if (!invoice) {
    throw new Refusal('Sorry! This invoice could not be found.');
  }
  return invoice;
}

/**
 * The empty string stands for "no message typed or wanted"; the text message takes precedence over
 * the email content.
 */
const sentText = (data: Data): string =>
  data.text('action_type') === 'save_only' ? '' : data.text('sms_content') || data.text('email_message_content');

/**
 * Builds the handlers for both directions. It has to stand above `invoiceArea`, because it is
 * called while that object is being built.
 */
const cancelling =
  (cancelled: boolean): Handler =>
  ({ data, session }, shop) => {
    const invoice = askedInvoice(data, shop);
    // Refuses a repeated request, so that the same change isn't told twice.
    if (invoice.cancelled === cancelled) {
      throw new Refusal(cancelled ? 'This invoice is cancelled already.' : 'This invoice is not cancelled.');
    }
    // Set before `tell` and `messageFields` are called, so both get the invoice in its new state.
    invoice.cancelled = cancelled;
    tell(shop, invoice, cancelled ? 'cancel' : 'undo_cancel', { user: session.user }, messageFields(invoice, sentText(data)));
    return { message: cancelled ? 'Invoice cancelled.' : 'Cancellation undone.' };
  };

/**
 * Searches this invoice's payments only; a `log_id` that belongs to another invoice is not found.
 * Refunds are in the same list and can be found too.
 */
function askedPayment(data: Data, invoice: Invoice): Payment {
  const payment = invoice.payments.find(({ log_id }) => log_id === data.text('log_id'));
  if (!payment) {
    throw new Refusal('Sorry! This payment could not be found.');
  }
  return payment;
}

export const invoiceArea = area({
  get_invoice_list: ({ data }, shop) => {
    const status = data.text('invoice_list_status');
    const [customer, subscriber] = [data.text('invoice_customer_id'), data.text('invoice_subscriber_id')];
    const person = shop.findPerson({ customer_id: customer, subscriber_id: subscriber });
    // If an id was sent but leads to nobody, the list is empty rather than showing everyone's
    // invoices. People are compared as objects, so an invoice matches whichever of the two ids it
    // was found by.
    const all = invoices(shop)
      .filter((invoice) => status === 'all' || statusOf(invoice) === status)
      .filter((invoice) => !(customer || subscriber) || (person && shop.findPerson(invoice) === person));
    const { rows, more, next } = pageOf(newestFirst(all), data, (invoice) => invoiceListItem(invoice, shop));
    return {
      invoice_list_page_name: person ? `Invoices for ${nameOf(person)}` : 'Invoicing',
      invoice_list_data: rows,
      is_more_invoice: more,
      next_page: next,
    };
  },
  get_invoice_search_list: ({ data }, shop) => {
    const mode = data.text('search_mode') || 'all';
    const word = data.text('searchby').trim();
    // By number, any part counts: "42" finds "1042", and an empty word finds all. Otherwise the
    // name and email on the invoice are searched together with the person's own emails and phones,
    // so an invoice is found by details that it doesn't carry itself.
    const isIt = (invoice: Invoice): boolean => {
      const person = shop.findPerson(invoice);
      return data.text('search_type') === 'invoice_number'
        ? invoice.number.includes(word)
        : isFound(
            data,
            [whoseInvoice(invoice, shop), invoice.email, ...(person ? Object.values(emailsOf(person)) : [])],
            [invoice.phone, ...(person ? phonesOf(person).map(({ phone }) => phone) : [])],
          );
    };
    // The cheap status test comes first, so people are looked up only for invoices that can still
    // match.
    const all = invoices(shop).filter((invoice) => (mode === 'all' || statusOf(invoice) === mode) && isIt(invoice));
    const { rows, more, next } = pageOf(newestFirst(all), data, (invoice) => invoiceListItem(invoice, shop));
    return { invoice_list_data: rows, is_more_invoice: more, next_page: next };
  },

  get_single_invoice_details: ({ data }, shop) => ({ single_invoice_data: invoiceRecord(askedInvoice(data, shop), shop) }),
  get_single_invoice_log_history: ({ data }, shop) => ({ log_history_list_data: historyOf(shop, askedInvoice(data, shop).id) }),

  cancel_invoice: cancelling(true),
  undo_cancel_invoice: cancelling(false),

  upload_invoice_file: async ({ data, files: [file] }, shop) => {
    // Found before the file is read, so an unknown invoice is refused without storing anything.
    const invoice = askedInvoice(data, shop);
    // The part after the last dot, in lower case: "scan.final.PDF" gives "pdf". A name without a
    // dot gives the whole name.
    const ext = file.name.split('.').pop()!.toLowerCase();
    const content = Buffer.from(await file.arrayBuffer()).toString('base64');
    // An invoice holds one file; a second upload replaces the reference to the first.
    invoice.file = { url: keepFile(`data:${file.type};base64,${content}`, ext), ext };
    return { message: 'File uploaded successfully.' };
  },
  remove_invoice_file: ({ data }, shop) => {
    delete askedInvoice(data, shop).file;
    return { message: 'File removed.' };
  },

  add_invoice_payment: ({ data, session }, shop) => {
    const invoice = askedInvoice(data, shop);
    const amount = centsOf(data.text('amount'));
    // Written as `!(amount > 0)` because NaN would slip through `amount <= 0`. With 5000 cents
    // due, 5000 passes and 5001 is refused.
    if (!(amount > 0) || amount > sumsOf(invoice).due) {
      throw new Refusal('This is more than is due.');
    }
    pay(shop, invoice, amount, { mode: data.text('payment_mode') as Payment['mode'] }, { user: session.user });
    return { message: 'Payment applied successfully.' };
  },
  get_invoice_payment_details: ({ data }, shop) => {
    const invoice = askedInvoice(data, shop);
    const { log_id, type, at, amount, mode, online, refunded } = askedPayment(data, invoice);
    // `refunded` holds the `log_id` of the refund, which leads to its history entry. The status,
    // the refund button and the refund details below all depend on whether that entry is found.
    const refund = refunded && findEntry(shop, refunded);
    return {
      invoice_payment_data: {
        id: log_id,
        invoice_id: invoice.id,
        invoice_number: invoice.number,
        type,
        status_display: type === 'refund' ? 'Refund' : refund ? 'Refunded' : 'Paid',
        amount_display: dollars(amount),
        amount_plain: plain(amount),
        payment_mode: mode,
        payment_mode_display: modes[mode],
        payment_method: online?.method ?? '',
        payment_method_image: '',
        card_type_logo: '',
        card_brand_display: online?.brand ?? '',
        card_last4_digit: online?.last4 ?? '',
        payment_date_display: moment(at),
        transcation_id: online?.transaction ?? '',
        show_refund_btn: type === 'payment' && !refund,
        is_refunded: refund ? '1' : '0',
        refund_log_history_data: refund ? shownEntry(shop, refund) : {},
      },
    };
  },
  refund_invoice_payment: ({ data, session }, shop) => {
    const invoice = askedInvoice(data, shop);
    const payment = askedPayment(data, invoice);
    // Neither a refund nor a payment that was refunded before can be refunded.
    if (payment.type === 'refund' || payment.refunded) {
      throw new Refusal('This payment has been refunded already.');
    }
    const mode = data.text('payment_mode') as Payment['mode'];
    // `as const` keeps the type as the literal 'refund' instead of any string. The online details
    // are carried over from the payment, while the mode comes from the request.
    const how = { type: 'refund', mode, online: payment.online } as const;
    // Always gives back the whole payment; the amount is passed as a positive number and only the
    // type marks it as a refund.
    const refund = pay(shop, invoice, payment.amount, how, { user: session.user }, messageFields(invoice, sentText(data)));
    // The id exists only once `pay` has returned. Setting it is what blocks a second refund and
    // turns the payment's status to "Refunded".
    payment.refunded = refund.log_id;
    return { message: 'Payment refunded successfully.', refund_log_id: refund.log_id };
  },
});

/**
 * `toSorted` returns a new array, so the order of the given one is untouched. As a constant it may
 * stand below the area, since it is used only when a handler runs.
 */
const newestFirst = (all: Invoice[]): Invoice[] => all.toSorted((a, b) => b.added.getTime() - a.added.getTime());
