/*
 * Keeps each shop's invoices, seeds them, and holds the rules for their money and history. A
 * payment or refund goes through pay, which writes the history entry by way of tell and then adds
 * the payment to the invoice. Nothing stores a balance or a status: sumsOf adds up the payments
 * each time, and statusOf and openInvoices build on it. The amounts are whole cents throughout.
 */
import { at, day, happened } from '../days';
import { addEntry } from '../history';
import { keepFile } from '../files';
import type { Person } from '../people/model';
import { idsOf, nameOf } from '../people/people';
import { reachRecord } from '../people/reach';
import { perShop } from '../per-shop';
import { Random } from '../random';
import type { Shop, User } from '../shop';
import type { Invoice, Payment } from './model';
import { dollars } from './money';

/**
 * The values come last and win over the defaults, even a key given as undefined. Each call makes
 * its own payments array, which matters because pay pushes into it.
 */
export const newInvoice = (shop: Shop, values: Partial<Invoice>): Invoice => ({
  id: shop.newId(),
  customer_id: '',
  subscriber_id: '',
  name: '',
  email: '',
  phone: '',
  contact: 'none',
  to_email: '',
  to_phone: '',
  number: '',
  title: '',
  description: '',
  due: '',
  total: 0,
  cancelled: false,
  added: new Date(),
  created_by: '',
  payments: [],
  ...values,
});

const titles = [
  'Front brakes',
  'Oil change and tire rotation',
  'Timing belt, water pump, thermostat, coolant flush, both drive belts and everything that had to come off to get there',
  '',
  'Four tires',
  'Diagnosis',
];

const cards = [
  { method: 'card', brand: 'Visa', last4: '4242', transaction: 'ch_3PqL8uK2vWc' },
  { method: 'google_pay', brand: 'Mastercard', last4: '5100', transaction: 'ch_3PrD1xK2vWd' },
  { method: 'klarna', brand: '', last4: '', transaction: 'ch_3PsN7aK2vWe' },
];

export const invoices = perShop((shop): Invoice[] => {
  const random = new Random(Number(shop.location_id) + 7);
  const staff = shop.users[0];
  // The remainders of n spread the special cases evenly and the same way each time: every tenth
  // invoice is cancelled, every ninth lacks a number, every eleventh a due date.
  const seeded = Array.from({ length: 130 }, (_, n) => {
    const person = shop.people[(n * 7 + 3) % shop.people.length];
    const { default_selected_email_value: to_email, default_selected_phone_value: to_phone } = reachRecord(person);
    // Two invoices share a day, so the last of the 130 is 64 days old. The due date is ten days
    // after that day: invoice 0 is due in 10 days, invoice 20 today, and later ones are past due.
    const age = Math.floor(n / 2);
    const invoice = newInvoice(shop, {
      ...idsOf(person),
      contact: to_email && to_phone ? 'email_text' : to_email ? 'email' : to_phone ? 'text' : 'none',
      to_email,
      to_phone,
      number: n % 9 === 4 ? '' : String(20480 - n),
      title: titles[n % titles.length],
      description: n % 3 ? '' : 'Parts and labor as agreed on the phone.',
      due: n % 11 === 5 ? '' : day(10 - age),
      total: 4995 + random.below(90_000),
      added: happened(-age, 1 + random.below(8)),
      created_by: n % 8 === 6 ? '' : staff.profile.uid,
      cancelled: n % 10 === 9,
    });
    // Takes the invoice's own date, so that the history and the invoice agree on when it was
    // added.
    tell(shop, invoice, 'added', { at: invoice.added, user: staff });
    if (n % 10 < 5 && n > 1) {
      // One in five has paid a part only.
      const paid = n % 5 === 2 ? Math.floor(invoice.total / 3) : invoice.total;
      // Cancelled invoices end in 9 and paid ones in 0 to 4, so none is both. Number 12 pays a
      // third, rounded down to whole cents, and stays open. Card payments come in online without a
      // user; cash is taken by staff. The shop's list is still being built here, which works
      // because pay uses only the invoice it is given.
      pay(shop, invoice, paid, n % 3 ? { mode: 'card', online: cards[n % cards.length] } : { mode: 'cash' }, {
        at: happened(-age, 0, 30),
        user: n % 3 ? undefined : staff,
      });
    }
    if (invoice.cancelled) {
      tell(shop, invoice, 'cancel', { at: happened(-age, 0, 10), user: staff });
    }
    return invoice;
  });
  const [first] = seeded;
  first.file = { url: keepFile(`data:application/pdf;base64,${btoa('%PDF-1.4\n%%EOF')}`, 'pdf'), ext: 'pdf' };
  // Gives one invoice a very long history: eight calls a day, from 9 to 16 o'clock, over 30 days.
  for (let call = 0; call < 240; call++) {
    const fields = { is_called: true, log_history_name: `Logged Call: no answer, try ${call + 1}` };
    addEntry(shop, seeded[3].id, { at: at(-2 - Math.floor(call / 8), 9 + (call % 8)), user: staff, fields });
  }
  return seeded;
});

/**
 * Each row holds the flag that marks the entry and its headline. The keys payment and refund must
 * match the types of Payment, since pay hands its type straight to tell.
 */
const happenings = {
  added: ['is_invoice_added_log', 'Invoice was added'],
  edited: ['is_invoice_edited_log', 'Invoice was edited'],
  sent: ['is_invoice_sent_log', 'Invoice was sent'],
  reset: ['is_invoice_reset_log', 'Invoice was sent again'],
  cancel: ['is_invoice_cancel_log', 'Invoice was cancelled'],
  undo_cancel: ['is_invoice_undo_cancel_log', 'Cancellation was undone'],
  payment: ['is_invoice_payment_log', 'Payment'],
  refund: ['is_invoice_refund_log', 'Refund'],
} as const;

interface When {
  at?: Date;
  user?: User;
}

/** Writes into the invoice's history what has happened to it. */
export function tell(shop: Shop, { id }: Invoice, what: keyof typeof happenings, { at, user }: When, fields: object = {}) {
  // The flag's name becomes a key of the entry. The caller's fields come last, which is how pay
  // replaces the plain headline with one that names the amount. Without a time, addEntry takes the
  // present moment.
  const [flag, log_history_name] = happenings[what];
  const isSpecial = ['added', 'edited', 'cancel', 'undo_cancel'].includes(what);
  return addEntry(shop, id, {
    at,
    user,
    fields: { invoice_id: id, [flag]: true, is_invoice_special_log: isSpecial, is_staff_reply: !!user, log_history_name, ...fields },
  });
}

/** A message about the invoice, as its history shows it; nothing when none went out. */
export const messageFields = ({ contact }: Invoice, note: string): object => ({
  ...(note && { note, is_invoice_communication_log: true }),
  ...(note && contact.includes('email') && { is_action_sent_by_email: true, email_status: 'pending' }),
  ...(note && contact.includes('text') && { is_action_sent_by_sms: true, sms_status: 'delivered' }),
});

/** Records a payment or refund. */
export function pay(
  shop: Shop,
  invoice: Invoice,
  amount: number,
  { mode, online, type = 'payment' }: Pick<Payment, 'mode' | 'online'> & { type?: Payment['type'] },
  when: When,
  more: object = {},
): Payment {
  // The entry has to be written first, because the payment keeps its id as log_id. The time is
  // also taken back from the entry, as addEntry may have moved a future one to now.
  const { id: log_id, at } = tell(shop, invoice, type, when, {
    history_type: 'invoice_payment',
    payment_mode: mode,
    log_history_name: `${type === 'refund' ? 'Refund' : 'Payment'} of ${dollars(amount)} (${modes[mode]})`,
    ...(online && { payment_method_image: '', card_type_logo: '', card_brand_display: online.brand, card_last4_digit: online.last4 }),
    ...more,
  });
  const payment: Payment = { log_id, type, at, amount, mode, online };
  invoice.payments.push(payment);
  return payment;
}

export const modes: Record<Payment['mode'], string> = { cash: 'Cash', check: 'Check', card: 'Card', card_manual: 'Card, taken by staff' };

/**
 * Refunds are stored as positive amounts and told apart by type. Of 30000 with 10000 paid and 4000
 * refunded, paid is 6000 and due 24000. Paying too much leaves due at 0, never below.
 */
export function sumsOf({ total, payments }: Invoice) {
  const sum = (type: Payment['type']) => payments.filter((one) => one.type === type).reduce((all, { amount }) => all + amount, 0);
  const [received, refunded] = [sum('payment'), sum('refund')];
  return { total, received, refunded, paid: received - refunded, due: Math.max(0, total - received + refunded) };
}

/**
 * Cancelled goes before everything else, whatever was paid. An invoice with a total of 0 has
 * nothing due and so counts as paid, and a refund can open a paid one again.
 */
export const statusOf = (invoice: Invoice): 'open' | 'paid' | 'cancel' =>
  invoice.cancelled ? 'cancel' : sumsOf(invoice).due ? 'open' : 'paid';

export function whoseInvoice(invoice: Invoice, shop: Shop): string {
  const person = shop.findPerson(invoice);
  return invoice.name || (person ? nameOf(person) : '');
}

/** How many invoices the person has yet to pay. */
export const openInvoices = (person: Person, shop: Shop): number =>
  invoices(shop).filter((invoice) => statusOf(invoice) === 'open' && shop.findPerson(invoice) === person).length;
