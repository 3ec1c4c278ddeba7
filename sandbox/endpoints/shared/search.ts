/*
 * Reads ids and search words out of a request and tests people against them. isSearched gathers a
 * person's names, e-mail addresses and phone numbers and leaves the comparing to isFound, which
 * takes plain lists.
 */
import type { Data } from '../../http/data';
import type { Person, PersonIds } from '../../shop/people/model';
import { digits, emailsOf, nameOf, phonesOf } from '../../shop/people/people';

export const requestedIds = (data: Data): PersonIds => ({
  customer_id: data.text('customer_id'),
  subscriber_id: data.text('subscriber_id'),
});

/**
 * NFD splits a letter from its accent so that the accent can be dropped: " José" becomes "jose".
 */
const plain = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/’/g, "'")
    .toLowerCase()
    .trim();

/** Whether a search for a phone number, or else for a name or e-mail address, finds one of these. */
export function isFound(data: Data, names: string[], phones: string[]): boolean {
  const word = data.text('searchby');
  // A blank search filters nothing out.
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
