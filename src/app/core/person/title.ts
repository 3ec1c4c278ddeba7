import { subscriberName, type PersonRecord } from './records';

/** By which a person goes in the shop's lists. */
export const nameOf = (person: PersonRecord): string => subscriberName(person) || person.cust_name || '';

/** The person's name over each of the person's pages, cut to what a phone's head holds. */
export function get_cust_subs_sub_page_title(person: PersonRecord | null): string {
  // Letter by letter: half an emoji is none.
  const name = [...(person ? nameOf(person) : '')];
  return name.length > 15 ? `${name.slice(0, 15).join('')}...` : name.join('');
}
