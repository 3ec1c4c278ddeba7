/*
 * Answers common questions about a person, who may have a customer record, a subscriber account or
 * both. With both, the subscriber's name, numbers and addresses go first. At least one must be
 * there, since nameOf and vehicleKey rely on it.
 */
import type { Person, PersonIds, Phone, Vehicle } from './model';

export const idsOf = ({ customer, subscriber }: Person): PersonIds => ({
  customer_id: customer?.id ?? '',
  subscriber_id: subscriber?.id ?? '',
});

export const nameOf = ({ customer, subscriber }: Person): string =>
  subscriber ? `${subscriber.first} ${subscriber.last}`.trim() : customer!.name;

/** Names a vehicle among all of the shop: whose it is, its id and its owner's. */
export const vehicleKey = ({ customer, subscriber }: Person, { id }: Vehicle): string =>
  customer ? `cust_${id}_${customer.id}` : `subs_${id}_${subscriber!.id}`;

export const phonesOf = ({ customer, subscriber }: Person): Phone[] => {
  const all = [...(subscriber?.phones ?? []), ...(customer?.phones ?? [])];
  // The first of two equal numbers stays, so the subscriber's label and status win. Numbers are
  // compared as written, not by their digits.
  return all.filter(({ phone }, index) => all.findIndex((other) => other.phone === phone) === index);
};

/** Addresses by the label under which they are offered. */
export const emailsOf = ({ customer, subscriber }: Person): Record<string, string> => ({
  ...(subscriber?.email && { [`Subscriber: ${subscriber.email}`]: subscriber.email }),
  ...(customer?.email && customer.email !== subscriber?.email && { [`Customer: ${customer.email}`]: customer.email }),
});

export const digits = (text: string): string => text.replace(/\D/g, '');

export const phoneEntry = ({ phone, label, type, primary, status, carrier }: Phone): object => ({
  phone,
  label,
  type,
  is_primary: primary ? '1' : '',
  cell_phone_status: status ?? '',
  phone_carrier_display_name: carrier ?? '',
});
