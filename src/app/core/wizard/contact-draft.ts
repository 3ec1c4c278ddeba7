import type { Flag, Listed } from '../api/records';
import type { PhoneEntry } from '../person/records';

export type ContactMethod = 'email' | 'text' | 'email_text' | 'phone' | 'none' | '';

/** An address of the connected person. A choice holds its value; "custom" is that of the typed one. */
export interface DraftEmail {
  email: string;
  email_type: string;
  email_value: string;
  email_status?: string;
}

/** A number of the connected person, likewise. */
export interface DraftPhone extends PhoneEntry {
  phone_type: string;
  phone_value: string;
  phone_status?: string;
}

/** The person a draft is connected to. Without a name it counts as nobody. */
export interface DraftPerson {
  cust_name?: string;
  customer_id?: string;
  subscriber_id?: string;
  /** They open the person's profile. */
  response_customer_id?: string;
  response_subscriber_id?: string;
  email_list_array?: Listed<DraftEmail>;
  phone_list_array?: Listed<DraftPhone>;
  /** The same numbers, with what is known of each line. */
  new_phone_list_array?: Listed<DraftPhone>;
  default_selected_email_value?: string;
  default_selected_phone_value?: string;
}

interface Entry {
  /** It can be left while it is being saved, and is back when it is refused after that. */
  isSending?: boolean;
  isBack?: boolean;
  /** The name that was typed before somebody was connected, often only to find him. */
  typedName?: string;
  /** Whom the draft was for before, and what was typed to reach him otherwise. */
  former?: Pick<ContactDraft, 'subscriber_id' | 'customer_id' | 'b_email' | 'b_cell_phone'>;
}

/**
 * What every draft holds of its customer, and of the ways to reach him. All that is written in steps goes through a draft
 * that begins with this, also what is there already and is changed or sent again: it is loaded into the draft, under the
 * draft's names. So the blocks of this folder know one form only.
 */
export const newContactDraft = () => ({
  /** Another one after each reset: a late answer knows by it whether it still belongs here. */
  entry: {} as Entry,
  subscriber_id: '',
  customer_id: '',
  b_name: '',
  b_email: '',
  b_cell_phone: '',
  selected_communication_email_value: '',
  selected_communication_phone_value: '',
  cust_subs_data: '' as DraftPerson | '',
  contact_method: 'none' as ContactMethod,
  email_spam_ignore: '' as Flag,
  cell_spam_ignore: '' as Flag,
  email_list_array: [] as DraftEmail[],
  phone_list_array: [] as DraftPhone[],
  show_customer_communication_method: false,
});

export interface ContactDraft extends ReturnType<typeof newContactDraft> {
  /** How the customer was given: "customer_connect" for one on record, "custom" for one who was typed in. */
  step1_choose_option_type?: string;
}
