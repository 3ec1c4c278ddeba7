/*
 * Finds whom a new chat can go to. The search matches people by name or number and cuts out one
 * page; each person on it is then spread into one row per phone number and, if there are devices,
 * one row for the app. A full number that nobody has is offered as a recipient of its own.
 */
import { area } from '../http/area';
import type { Data } from '../http/data';
import { shortDay } from '../shop/days';
import type { Person } from '../shop/people/model';
import { digits, idsOf, nameOf, phonesOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { findThread, threadWith } from '../shop/threads/threads';
import { pageOf } from './shared/paging';
import { isSearched } from './shared/search';

/**
 * A type without a label here is shown as "Phone:".
 */
const kinds: Record<string, string> = { home: 'Home:', work: 'Work:', cell: 'Cell:' };

export const recipients = area({
  get_subs_cust_search_list_for_chat: ({ data }, shop) => {
    const people = shop.people.filter((person) => isSearched(person, data) || hasNumber(person, data));
    // Pages count people, not numbers: someone with three phones gives three rows but takes one
    // place on the page.
    const { rows, more, next } = pageOf(people, data, (person) => person);
    // The cast holds because the row function above hands each person back unchanged.
    const found = rows as Person[];
    const number = digits(data.text('searchby'));
    // Looks at all matches, not just this page, so a later empty page doesn't offer a new number.
    // Ten digits make the number complete.
    const isNobodys = !people.length && number.length === 10;
    return {
      cust_subs_phone_data_list: found.flatMap((person) => numbersOf(person, shop)),
      cust_subs_push_data_list: found.flatMap((person) => appOf(person)),
      stand_alone_phone_data: isNobodys ? newNumber(data.text('searchby'), number, shop) : '',
      is_search_keyword_chat_created: !!findThread(shop, number),
      is_more_cust_subs_list: more,
      next_page: next,
    };
  },

  create_blank_chat: ({ data }, shop) => ({
    message: 'Message created.',
    chat_id: threadWith(shop, data.text('phone')).id,
  }),
});

/** The app doesn't say whether it looks for a name or a number. */
const hasNumber = (person: Person, data: Data): boolean => {
  const number = digits(data.text('searchby'));
  // At least three digits are needed. Without that, a search for a name would leave an empty
  // string, which every number includes.
  return number.length > 2 && phonesOf(person).some(({ phone }) => digits(phone).includes(number));
};

/**
 * Each number carries its own chat id, empty if there is no thread yet, while the ids and the last
 * visit are the person's and repeat on each row.
 */
const numbersOf = (person: Person, shop: Shop): object[] =>
  phonesOf(person).map(({ phone, type, carrier = '' }) => ({
    name: nameOf(person),
    phone,
    phone_type: type,
    phone_type_text: kinds[type] ?? 'Phone:',
    phone_carrier_display_name: carrier,
    most_recent_date_display: person.customer?.last_visit ? `Last visit ${shortDay(person.customer.last_visit)}` : '',
    chat_id: findThread(shop, digits(phone))?.id ?? '',
    ...idsOf(person),
  }));

const appOf = (person: Person): object[] => {
  const { ios, android } = person.subscriber ?? {};
  // Adds up both platforms: one iOS device on, one off and one Android device on give 2 on and 1
  // off. With no devices at all the list is empty and the person gets no row.
  const [on, off] = [(ios?.on ?? 0) + (android?.on ?? 0), (ios?.off ?? 0) + (android?.off ?? 0)];
  return on + off ? [{ name: nameOf(person), ...idsOf(person), total_push_on_count: on, total_push_off_count: off }] : [];
};

/**
 * Shows the number as typed but looks for the thread by its digits.
 */
const newNumber = (phone: string, number: string, shop: Shop): object => ({
  name: phone,
  phone,
  phone_type: 'custom',
  phone_type_text: 'New number',
  chat_id: findThread(shop, number)?.id ?? '',
});
