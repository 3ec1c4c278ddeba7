import type { Person, PersonIds, Visit } from '../people/model';
import { emailsOf, idsOf, nameOf, phonesOf } from '../people/people';
import type { Shop } from '../shop';

/** What a message says, in the server's names. */
export type Facts = Record<string, unknown>;

/** What reaches the shop, with the folder it lies in. */
export const kinds = {
  appt_req: 'Appointment Requests',
  contact_question_req: 'Questions',
  contact_quote_req: 'Quote Requests',
  call_back_req: 'Call Me',
  text_back_req: 'Text Me',
  checkout: 'Vehicle Checkouts',
  membership_enroll_alert: 'Memberships',
  new_subscriber_alert: 'New Subscribers',
  review_alert: 'Reviews',
};

export type Kind = keyof typeof kinds;

export interface InboxMessage extends PersonIds {
  id: string;
  kind: Kind;
  at: Date;
  unread: boolean;
  trash: boolean;
  answered: boolean;
  /** The sender as he gave himself, who may be nobody the shop knows. */
  name: string;
  email: string;
  phone: string;
  contact: 'email' | 'text' | 'email_text' | 'phone' | '';
  vehicle: { year: string; make: string; model: string };
  /** What such a message says besides, in the server's names. */
  facts: Facts;
  /** The appointment that it led to. */
  appointment: string;
}

const checkout = ({ ro }: Visit): Facts => ({
  vehicle_checkout_invoice_number: ro,
  vehicle_checkout_invoice_text_line: `Invoice # ${ro}`,
});

/** A message as it comes in; a stranger says himself who he is. */
export function newMessage(
  shop: Shop,
  kind: Kind,
  { at = new Date(), facts = {}, person, ...more }: Partial<InboxMessage> & { person?: Person },
): InboxMessage {
  const id = shop.newId();
  const email = person ? (Object.values(emailsOf(person))[0] ?? '') : '';
  const phone = person ? (phonesOf(person)[0]?.phone ?? '') : '';
  const { year, make, model } = person?.vehicles[0] ?? { year: '', make: '', model: '' };
  return {
    id,
    kind,
    at,
    unread: false,
    trash: false,
    answered: false,
    name: person ? nameOf(person) : '',
    ...(person ? idsOf(person) : { customer_id: '', subscriber_id: '' }),
    email,
    phone,
    contact: email && phone ? 'email_text' : email ? 'email' : phone ? 'text' : '',
    vehicle: ['appt_req', 'contact_quote_req', 'checkout'].includes(kind) ? { year, make, model } : { year: '', make: '', model: '' },
    facts: {
      ...(kind === 'checkout' && person?.visits[0] && checkout(person.visits[0])),
      leadsource: 'Website',
      visitor_ip: `203.0.113.${Number(id) % 250}`,
      sender_country: 'United States',
      to_email: shop.users[0].profile.email,
      email_status: 'delivered',
      opens: '1',
      clicks: '',
      sms_phone: '',
      sms_status: '',
      is_safe_ip_address: true,
      is_safe_domain: true,
      ...facts,
    },
    appointment: '',
    ...more,
  };
}
