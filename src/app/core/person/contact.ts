import { listOf, type Reply } from '../api/records';
import type { CallRequest } from '../common/state/calls.state';
import type { MailAbout } from '../modals/mail/mail';
import type { Wishes } from './contact-gate';
import { subscriberName, type PersonRecord, type PhoneEntry } from './records';
import type { TextOptions } from './texting';

export interface ContactLog {
  /** By default that of most records; those with one of their own keep calls only. */
  endpoint?: string;
  /** Names the record to the server. */
  about: object;
  done: (reply: Reply & { chat_id?: string }) => void;
}

/** Whom a page lets its user reach, as its record stands at the tap. */
export interface Contact {
  customer_id: string;
  subscriber_id: string;
  /** Shown with a call. */
  name: string;
  phones: PhoneEntry[];
  /** Addresses by their label. */
  emails: Record<string, string>;
  /** The record that an e-mail belongs to. */
  mail: MailAbout;
  /** What a call is made for, besides the person. */
  call?: Pick<CallRequest, 'task_id' | 'task_type' | 'is_customer_followup_case'>;
  /** What a text is filed under. */
  text?: TextOptions['filed'];
  overPage?: TextOptions['overPage'];
  /** The history that calls and e-mails made outside the app are written into. */
  log?: ContactLog;
  /** What the person wants; pages that never ask leave it out. */
  wishes?: Wishes;
  /** Something happened that the page's record should show. */
  changed?: () => void;
}

/** A name, an address or a number that was tapped, and whose it is. */
export interface Detail {
  value: string;
  contact: Contact;
  /** Of a number only. */
  phone?: PhoneEntry;
}

/** The person of a profile or of a record on file. */
export function contactOf(person: PersonRecord, changed: () => void): Contact {
  const { customer_id, subscriber_id, subs_email, strCandidate_manual_Full_Name, strCandidateCompany } = person;
  const onFile = subs_email ? '' : strCandidate_manual_Full_Name || strCandidateCompany || '';
  return {
    customer_id,
    subscriber_id,
    name: subscriberName(person) || onFile,
    phones: listOf(person.new_subs_cust_phone_list),
    emails: person.email_list_array ?? {},
    mail: {
      message_type: 'customer_profile',
      customer_id,
      subscriber_id,
      member_first_name: subscriber_id ? `${person.subs_fname ?? ''} ${person.subs_lname ?? ''}`.trim() : person.cust_name,
    },
    call: { is_customer_followup_case: true },
    text: {
      send_text_msg_fromType: 'customer_profile',
      send_text_msg_CustomerID: customer_id,
      send_text_msg_SubscriberID: subscriber_id,
    },
    overPage: true,
    wishes: person,
    changed,
  };
}
