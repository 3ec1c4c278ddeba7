import { isOn, listOf, type Flag, type Listed, type Reply } from '../../core/api/records';

/** Somebody who was found, with one of his numbers or with the shop's app. */
export interface Recipient {
  name: string;
  phone: string;
  /** Only who can get a text has one. */
  phone_type?: string;
  phone_type_text?: string;
  phone_carrier_display_name?: string;
  /** "valid" takes texts, "invalid" doesn't; of others nothing is known. */
  phone_status?: string;
  most_recent_date_display?: string;
  /** The texts that exist with this number. */
  chat_id?: string;
  customer_id?: string;
  subscriber_id?: string;
  total_push_on_count?: number | string;
  total_push_off_count?: number | string;
  /** Stands over the first of its kind. */
  heading?: string;
}

interface RecipientsReply extends Reply {
  cust_subs_phone_data_list?: Listed<Recipient>;
  cust_subs_push_data_list?: Listed<Recipient>;
  /** A number that was searched for and is nobody's. */
  stand_alone_phone_data?: Recipient | '' | null;
  is_search_keyword_chat_created?: Flag;
}

/** What was found, page by page; a number that is nobody's only if that is all. */
export function recipientsOf(reply: RecipientsReply): Recipient[] {
  const { stand_alone_phone_data: number, is_search_keyword_chat_created } = reply;
  const found = [...listOf(reply.cust_subs_phone_data_list), ...listOf(reply.cust_subs_push_data_list)];
  const isNew = !found.length && number && Object.keys(number).length;
  return isNew ? [{ ...number, heading: isOn(is_search_keyword_chat_created) ? '' : 'No Matches Found.' }] : found;
}

const under = (heading: string, [first, ...others]: Recipient[]): Recipient[] => (first ? [{ heading, ...first }, ...others] : []);

/** Those that can be texted come first, from whichever page they are. */
export const byKind = (found: Recipient[]): Recipient[] => [
  ...under('FOR TEXT MESSAGE', found.filter(({ phone_type }) => phone_type)),
  ...under('FOR PUSH MESSAGE', found.filter(({ phone_type }) => !phone_type)),
];
