import { subscriberName, type PersonRecord } from './records';

/** The person's name over each of the person's pages, cut to what a phone's head holds. */
export function get_cust_subs_sub_page_title(person: PersonRecord | null): string {
  const name = (person && (subscriberName(person) || person.cust_name)) ?? '';
  return name.length > 15 ? `${name.slice(0, 15)}...` : name;
}
