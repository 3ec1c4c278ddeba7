import type { Data } from '../../http/data';
import type { Person, PersonIds, Phone, Vehicle } from './model';

export const idsOf = ({ customer, subscriber }: Person): PersonIds => ({
  customer_id: customer?.id ?? '',
  subscriber_id: subscriber?.id ?? '',
});

export const requestedIds = (data: Data): PersonIds => ({
  customer_id: data.text('customer_id'),
  subscriber_id: data.text('subscriber_id'),
});

export const nameOf = ({ customer, subscriber }: Person): string =>
  subscriber ? `${subscriber.first} ${subscriber.last}`.trim() : customer!.name;

/** Names a vehicle among all of the shop: whose it is, its id and its owner's. */
export const vehicleKey = ({ customer, subscriber }: Person, { id }: Vehicle): string =>
  customer ? `cust_${id}_${customer.id}` : `subs_${id}_${subscriber!.id}`;

export const phonesOf = ({ customer, subscriber }: Person): Phone[] => {
  const all = [...(subscriber?.phones ?? []), ...(customer?.phones ?? [])];
  return all.filter(({ phone }, index) => all.findIndex((other) => other.phone === phone) === index);
};

/** Addresses by the label under which they are offered. */
export const emailsOf = ({ customer, subscriber }: Person): Record<string, string> => ({
  ...(subscriber?.email && { [`Subscriber: ${subscriber.email}`]: subscriber.email }),
  ...(customer?.email && customer.email !== subscriber?.email && { [`Customer: ${customer.email}`]: customer.email }),
});

const plain = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/’/g, "'")
    .toLowerCase()
    .trim();

export const digits = (text: string): string => text.replace(/\D/g, '');

/** Whether a search for a phone number, or else for a name or e-mail address, finds one of these. */
export function isFound(data: Data, names: string[], phones: string[]): boolean {
  const word = data.text('searchby');
  if (!word.trim()) {
    return true;
  }
  return data.text('search_type') === 'phone'
    ? phones.some((phone) => digits(phone).includes(digits(word)))
    : names.some((name) => plain(name).includes(plain(word)));
}

export const isSearched = (person: Person, data: Data): boolean =>
  isFound(
    data,
    [nameOf(person), person.customer?.name ?? '', ...Object.values(emailsOf(person))],
    phonesOf(person).map(({ phone }) => phone),
  );
