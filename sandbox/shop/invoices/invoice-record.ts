/*
 * Turns an invoice into the objects that go out for it: invoiceRecord with everything about one,
 * invoiceListItem with the short form for a list. Neither stores or changes anything. Status and
 * sums are worked out from the payments on each call by statusOf and sumsOf, and the person is
 * looked up afresh. Amounts stay in cents until dollars or plain writes them out as text.
 */
import { iso, longDay, moment, shortDay } from '../days';
import { nameOfUser } from '../history';
import { emailsOf, phoneEntry, phonesOf } from '../people/people';
import { reachRecord } from '../people/reach';
import type { Shop } from '../shop';
import { statusOf, sumsOf, whoseInvoice } from './invoices';
import type { Invoice } from './model';
import { dollars, plain } from './money';

/**
 * The keys are the three results of statusOf, so a new status there needs a label here.
 */
const statuses = { open: 'Open', paid: 'Paid', cancel: 'Cancelled' };

export function invoiceRecord(invoice: Invoice, shop: Shop): object {
  const person = shop.findPerson(invoice);
  // Undefined for an invoice that belongs to nobody the shop knows; the lists below then hold only
  // what was typed into the invoice.
  const reach = person && reachRecord(person);
  const status = statusOf(invoice);
  const { total, received, refunded, paid, due } = sumsOf(invoice);
  const creator = shop.users.find(({ profile }) => profile.uid === invoice.created_by);
  const { name, email, phone, to_email, to_phone } = invoice;
  // The typed address joins the person's own under the key "custom", which to_email can name like
  // any other key. It stands last, so when to_email matches nothing, the person's first address is
  // shown, and the typed one only if he has none. The phones work alike.
  const emails = [
    ...(reach?.email_list_array ?? []),
    ...(email ? [{ email, email_type: 'custom', email_value: 'custom', email_status: '' }] : []),
  ];
  const phones = [
    ...(reach?.phone_list_array ?? []),
    ...(phone ? [{ phone, phone_type: 'custom', phone_value: 'custom', phone_status: '' }] : []),
  ];
  // A cancelled invoice has no pay link and takes no new payment, even though its remaining amount
  // is still shown.
  return {
    invoice_id: invoice.id,
    invoice_number: invoice.number,
    invoice_title: invoice.title,
    invoice_description: invoice.description,
    invoice_due_date: invoice.due,
    invoice_due_display: invoice.due && longDay(invoice.due),
    invoice_added_date_display: moment(invoice.added),
    created_staff_name: creator ? nameOfUser(creator) : '',
    invoice_status: status,
    invoice_status_display: statuses[status],

    invoice_total_display: dollars(total),
    invoice_total_plain_value: plain(total),
    invoice_all_payment_amount_display: dollars(received),
    invoice_all_refund_amount: plain(refunded),
    invoice_all_refund_amount_display: dollars(refunded),
    invoice_actual_payment: plain(paid),
    invoice_actual_payment_display: dollars(paid),
    invoice_remain_amount: plain(due),
    invoice_remain_amount_display: dollars(due),
    able_to_make_new_payment: status === 'open',
    invoice_pay_url: status === 'open' ? `https://pay.trellisor.example/${invoice.id}` : '',

    invoice_file: invoice.file ? `invoice-${invoice.id}.${invoice.file.ext}` : '',
    invoice_file_url: invoice.file?.url ?? '',
    invoice_file_ext: invoice.file?.ext ?? '',
    is_invoice_file_image: ['jpg', 'jpeg', 'png'].includes(invoice.file?.ext ?? ''),

    customer_id: invoice.customer_id,
    subscriber_id: invoice.subscriber_id,
    cust_subs_data: reach ?? '',
    b_name: name,
    b_email: email,
    b_cell_phone: phone,
    invoice_cs_name: whoseInvoice(invoice, shop),
    invoice_cs_email: emails.find(({ email_value }) => email_value === to_email)?.email ?? emails[0]?.email ?? '',
    invoice_cs_phone: phones.find(({ phone_value }) => phone_value === to_phone)?.phone ?? phones[0]?.phone ?? '',
    user_phone_array_new: person ? phonesOf(person).map(phoneEntry) : [],
    user_email_array: person ? emailsOf(person) : {},
    invoice_cs_email_list_array: emails,
    invoice_cs_phone_list_array: phones,
    selected_communication_email_value: to_email,
    selected_communication_phone_value: to_phone,
    invoice_contact_method: invoice.contact,
    // Once somebody has paid, it is his.
    is_invoice_can_change_customer: !invoice.payments.length,
  };
}

export function invoiceListItem(invoice: Invoice, shop: Shop): object {
  const { id, due, number } = invoice;
  const status = statusOf(invoice);
  const sums = sumsOf(invoice);
  const person = shop.findPerson(invoice);
  // Relies on shortDay giving month, day and year with slashes between them. Without a due date
  // all three are empty, and the empty month also keeps the Date below from being made.
  const [month, date, year] = due ? shortDay(due).split('/') : ['', '', ''];
  // Only the month's name is taken from the date built here, so its year 2000 doesn't matter.
  // Overdue compares two day texts, which works because year, month and day stand in that order;
  // an invoice due today is not overdue yet. The amount due needs the status as well, since a
  // cancelled invoice can still have a sum open.
  return {
    id,
    invoice_id: id,
    status,
    invoice_due_date_month: month && new Date(2000, Number(month) - 1).toLocaleDateString('en-US', { month: 'short' }),
    invoice_due_date_day: date,
    invoice_due_date_year: year,
    is_invoice_overdue: status === 'open' && !!due && due < iso(new Date()),
    subs_cust_avtar: person?.subscriber?.photo || person?.customer?.photo || '',
    name: whoseInvoice(invoice, shop),
    invoice_list_amount_display: `Invoice Amount: ${dollars(sums.total)}`,
    invoice_due_amount_display_line: sums.due && status === 'open' ? `Amount Due: ${dollars(sums.due)}` : '',
    invoice_number: number,
  };
}
