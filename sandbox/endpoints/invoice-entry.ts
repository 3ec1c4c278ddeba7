/*
 * Turns the invoice form's requests into stored invoices and customer messages. `written` checks
 * and converts the form, with `whom` supplying the contact part; both just return fields, so a
 * refusal leaves the stored invoice as it was. Creating, editing and resending all end in `sent`,
 * which hands the invoice and the typed message to `tell`. The template request runs beside that
 * path: `messageFor` drafts the wording from the form first and the invoice on file second.
 */
import { area, Refusal, type Request } from '../http/area';
import type { Data } from '../http/data';
import { longDay } from '../shop/days';
import { invoices, messageFields, newInvoice, statusOf, sumsOf, tell, whoseInvoice } from '../shop/invoices/invoices';
import type { Invoice } from '../shop/invoices/model';
import { centsOf, dollars } from '../shop/invoices/money';
import type { Shop } from '../shop/shop';
import { askedInvoice } from './invoices';
import { refuseLandline } from './shared/save-appointment';
import { requestedIds } from './shared/search';

/** Writes invoices, changes them and sends them again. */
export const invoiceEntry = area({
  // Puts the trouble into the answer instead of refusing; `written` runs the same test on saving
  // and throws.
  check_invoice_number_related: ({ data }, shop) => {
    const message = numberTrouble(data, shop);
    return { is_invoice_number_already_added: !!message, message };
  },
  get_invoice_template_data: ({ data }, shop) => ({ template_data: messageFor(data, shop) }),

  create_invoice: (request, shop) => {
    const created_by = request.session.user.profile.uid;
    // The creator comes from the session, not the form. `written` returns no such field, so a
    // later edit leaves it alone.
    const invoice = newInvoice(shop, { ...written(request.data, shop), created_by });
    invoices(shop).push(invoice);
    return sent(request, shop, invoice, 'added', 'Invoice added successfully.');
  },
  edit_invoice: (request, shop) => {
    const invoice = askedInvoice(request.data, shop);
    const changed = written(request.data, shop);
    // Must come before the assignment: with 5000 cents paid, a total of 4999 is refused and 5000
    // passes.
    if (changed.total < sumsOf(invoice).paid) {
      throw new Refusal('The customer has paid more than that already.');
    }
    Object.assign(invoice, changed);
    return sent(request, shop, invoice, 'edited', 'Invoice updated successfully.');
  },
  resend_invoice: (request, shop) => {
    const invoice = askedInvoice(request.data, shop);
    if (statusOf(invoice) !== 'open') {
      throw new Refusal('Only open invoices can be sent.');
    }
    // Replaces only the recipient and contact fields; amount, number, texts and due date stay as
    // they are.
    Object.assign(invoice, whom(request.data));
    return sent(request, shop, invoice, 'reset', 'Invoice sent successfully.');
  },
});

function numberTrouble(data: Data, shop: Shop): string {
  const number = data.text('invoice_number').trim();
  // The invoice's own id is left out, so that an edit can keep its number without clashing with
  // itself.
  const isTaken = invoices(shop).some((other) => other.number === number && other.id !== data.text('invoice_id'));
  return number && isTaken ? `Invoice number ${number} is already used.` : '';
}

/** Whom it is for, and how he hears of it. */
function whom(data: Data) {
  const contact = data.text('contact_method') as Invoice['contact'];
  const [phone, to_phone] = [data.text('b_cell_phone'), data.text('commu_phone_type')];
  // Only a number of type 'custom' that is to get texts is checked; for email alone the phone
  // doesn't matter.
  if (contact.includes('text') && to_phone === 'custom') {
    refuseLandline(phone);
  }
  return {
    ...requestedIds(data),
    name: data.text('b_name'),
    email: data.text('b_email'),
    phone,
    contact,
    to_email: data.text('commu_email_type'),
    to_phone,
  };
}

function written(data: Data, shop: Shop) {
  const total = centsOf(data.text('amount'));
  // A taken number is reported before a bad amount. `total > 0` is also false for NaN, so that is
  // refused just like zero.
  const trouble = numberTrouble(data, shop) || (total > 0 ? '' : 'Please enter an amount.');
  if (trouble) {
    throw new Refusal(trouble);
  }
  return {
    ...whom(data),
    total,
    number: data.text('invoice_number'),
    title: data.text('invoice_title'),
    description: data.text('description'),
    due: data.text('due_date'),
  };
}

function sent({ data, session }: Request, shop: Shop, invoice: Invoice, what: 'added' | 'edited' | 'reset', message: string) {
  // With 'add_only' the note stays empty, though `tell` is still called. Otherwise the text
  // message wins over the email content if both are filled.
  const note = data.text('action_type') === 'add_only' ? '' : data.text('sms_content') || data.text('email_message_content');
  tell(shop, invoice, what, { user: session.user }, messageFields(invoice, note));
  return { message, invoice_id: invoice.id };
}

/** What the customer is told; what is being written goes before what is on file. */
function messageFor(data: Data, shop: Shop): object {
  // May find nothing, which is no error here: a template can be asked for before the invoice
  // exists.
  const known = invoices(shop).find(({ id }) => id === data.text('invoice_id'));
  const person = shop.findPerson(requestedIds(data));
  // A draft that is never pushed to the shop's list; it lets `whoseInvoice` work out the name from
  // the form. The ids go in only if they lead to a person.
  const asked = newInvoice(shop, { ...(person && requestedIds(data)), name: data.text('b_name') });
  // Greets by the first word: "Ann Smith" becomes "Ann", and without any name the text says "Hi
  // there".
  const name = (whoseInvoice(asked, shop) || (known && whoseInvoice(known, shop)) || 'there').split(' ')[0];
  const number = data.text('invoice_number') || known?.number;
  const due = data.text('due_date') || known?.due;
  // Asks whether the field was sent, not whether it is filled, so a sent amount always wins over
  // what is due on file.
  const amount = data.has('amount') ? centsOf(data.text('amount')) : known ? sumsOf(known).due : 0;
  const invoice = `invoice${number ? ` #${number}` : ''}`;
  const pay = `Please pay ${dollars(amount)}${due ? ` by ${longDay(due)}` : ''}: https://pay.trellisor.example/${known?.id ?? 'new'}`;
  const texts: Record<string, [string, string]> = {
    invoice_cancel: ['Cancelled invoice', `your ${invoice} has been cancelled. There is nothing to pay.`],
    invoice_refund: ['Your refund', `we have refunded ${dollars(amount)} of your ${invoice}.`],
  };
  // An unknown or missing template type falls back to the ready-to-pay text. The texts start in
  // lower case because they follow "Hi Ann," in the text message; the email capitalizes the first
  // letter.
  const [subject, text] = texts[data.text('invoice_template_type')] ?? ['Your invoice', `your ${invoice} is ready. ${pay}`];
  return {
    subject: `${subject} from ${shop.name}`,
    default_econtent: `Hi ${name},\n\n${text[0].toUpperCase()}${text.slice(1)}\n\n${shop.name}`,
    text_alerts_content: `${shop.name}: Hi ${name}, ${text}`,
  };
}
