/*
 * Lists where a message to a person can go, and which address and number are selected at first.
 * Both lists put the subscriber's entries before the customer's, and the defaults are simply the
 * first of each, or empty text.
 */
import type { Person, Phone } from './model';
import { digits, idsOf, nameOf, phonesOf } from './people';

const statuses = { verified: 'VERIFIED', pending: 'PENDING', stop: 'STOPPED' };

/** A person as a draft is connected to: with every address and number that a message can go to. */
export function reachRecord(person: Person) {
  const { customer, subscriber } = person;
  // Empty addresses drop out, and of two equal ones the subscriber's stays.
  const emails = [
    { email: subscriber?.email, email_type: 'subscriber', email_value: 'subs_email', email_status: subscriber?.email_status },
    { email: customer?.email, email_type: 'customer', email_value: 'cust_email', email_status: customer?.email_status },
  ].filter(({ email }, i, all) => email && all.findIndex((other) => other.email === email) === i);
  const phones = phonesOf(person);
  // 614-555-0142 gives the value cell_6145550142. The default is made here too, so it matches a
  // listed number.
  const numberOf = (one: Phone) => ({ phone: one.phone, phone_type: kindOf(person, one), phone_value: `cell_${digits(one.phone)}` });
  return {
    cust_name: nameOf(person),
    ...idsOf(person),
    response_customer_id: customer?.id ?? '',
    response_subscriber_id: subscriber?.id ?? '',
    email_list_array: emails,
    phone_list_array: phones.map((one) => ({ ...numberOf(one), phone_status: one.status ? statuses[one.status] : '' })),
    new_phone_list_array: phones.map((one) => ({
      ...numberOf(one),
      is_primary: one.primary ? '1' : '',
      cell_phone_status: one.status ?? '',
      phone_carrier_display_name: one.carrier ?? '',
      label: one.label,
    })),
    default_selected_email_value: emails[0]?.email_value ?? '',
    default_selected_phone_value: phones[0] ? numberOf(phones[0]).phone_value : '',
  };
}

function kindOf({ subscriber }: Person, { phone, type }: Phone): string {
  // Tested first because the club number may also be among the subscriber's own phones, which the
  // next test would call a profile number.
  if (phone === subscriber?.club_phone) {
    return 'subsc_text_club';
  }
  return subscriber?.phones.some((own) => own.phone === phone) ? 'subsc_profile' : type;
}
