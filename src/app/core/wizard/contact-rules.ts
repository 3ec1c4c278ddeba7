import type { Bond } from '../common/merge';
import { isEmail } from '../text/email';
import { phone } from '../text/formats';
import type { ContactDraft, ContactMethod, DraftEmail, DraftPhone } from './contact-draft';

/** What a message or a call needs of a customer. */
export type Contact = 'email' | 'phone';

/** What one has to know of a draft to judge how its customer is reached. */
export type Reach = Pick<
  ContactDraft,
  | 'contact_method'
  | 'b_email'
  | 'b_cell_phone'
  | 'email_list_array'
  | 'phone_list_array'
  | 'selected_communication_email_value'
  | 'selected_communication_phone_value'
>;

/** Ten digits, however they are written. */
export const isCell = (text: string): boolean => text.replace(/\D/g, '').length === 10;

const typed = 'custom';

/** The addresses that a message can go to: those of the person on record, then the typed one. */
export const emailChoices = ({ email_list_array, b_email }: Pick<Reach, 'email_list_array' | 'b_email'>): DraftEmail[] => [
  ...email_list_array.filter(({ email_type }) => email_type !== typed),
  ...(isEmail(b_email.trim()) ? [{ email: b_email.trim(), email_type: typed, email_value: typed }] : []),
];

export const phoneChoices = ({ phone_list_array, b_cell_phone }: Pick<Reach, 'phone_list_array' | 'b_cell_phone'>): DraftPhone[] => [
  ...phone_list_array.filter(({ phone_type }) => phone_type !== typed),
  ...(isCell(b_cell_phone) ? [{ phone: phone(b_cell_phone), phone_type: typed, phone_value: typed }] : []),
];

interface Means {
  methods: ContactMethod[];
  typed: 'b_email' | 'b_cell_phone';
  chosen: 'selected_communication_email_value' | 'selected_communication_phone_value';
  isValid: (text: string) => boolean;
  choices: (draft: Reach) => unknown[];
}

const means: Record<Contact, Means> = {
  email: {
    methods: ['email', 'email_text'],
    typed: 'b_email',
    chosen: 'selected_communication_email_value',
    isValid: (text) => isEmail(text.trim()),
    choices: emailChoices,
  },
  phone: {
    methods: ['text', 'email_text', 'phone'],
    typed: 'b_cell_phone',
    chosen: 'selected_communication_phone_value',
    isValid: isCell,
    choices: phoneChoices,
  },
};
const both: Contact[] = ['email', 'phone'];

const isTyped = (draft: Reach, of: Contact): boolean => means[of].isValid(draft[means[of].typed]);

export const needs = (method: ContactMethod, of: Contact): boolean => means[of].methods.includes(method);

/** Whether he is written to at all; a message to whoever is not would reach nobody. */
export const isWritten = (method: string): boolean => ['email', 'text', 'email_text'].includes(method);

export const noMethod = 'Please Select Preferred confirmation method.';

/**
 * What a method lacks to reach the customer: he has none on file, and none is typed. Before a step is left it has to be
 * valid; to choose the method it is enough that `anything` is typed.
 */
export const unreached = (draft: Reach, method = draft.contact_method, { anything = false } = {}): Contact | undefined =>
  both.find((of) => needs(method, of) && !means[of].choices(draft).length && !(anything && draft[means[of].typed]));

/** Said when a method is chosen that leads to nobody. */
export const noReach: Record<Contact, string> = {
  email: 'Enter an email before choosing this method.',
  phone: 'Enter a valid cell before choosing this method.',
};

/** Whether it is settled to which address or number it goes. One that was typed, and deleted since, is none. */
export function isChosen(draft: Reach, of: Contact): boolean {
  const chosen = draft[means[of].chosen];
  return !!chosen && (chosen !== typed || isTyped(draft, of));
}

/** Whether it is settled where all its messages go. A call finds its number by itself. */
export const isAddressed = (draft: Reach): boolean =>
  draft.contact_method === 'phone' || both.every((of) => !needs(draft.contact_method, of) || isChosen(draft, of));

/** What is missing first, to know who the customer is and how to reach him. */
export function contactGap(draft: ContactDraft): 'name' | 'email' | 'phone' | 'method' | undefined {
  const isNamed = !!(draft.cust_subs_data && draft.cust_subs_data.cust_name) || !!draft.b_name.trim();
  return isNamed ? (unreached(draft) ?? (draft.contact_method ? undefined : 'method')) : 'name';
}

export const noNumber = (method: ContactMethod): string =>
  `Enter a valid ${method === 'phone' ? 'phone number' : 'cell'} before choosing this method`;

/** The same for the user; empty when nothing is missing. */
export function contactLack(draft: ContactDraft): string {
  const gap = contactGap(draft);
  const texts = { name: 'Please Enter name', email: 'Please Enter Email', phone: noNumber(draft.contact_method), method: noMethod };
  return gap ? texts[gap] : '';
}

/** What was typed is meant, unless an entry of the person's list was chosen. Half a number reaches nobody. */
export function settleContact(draft: Reach): void {
  for (const of of both) {
    const { chosen } = means[of];
    if (isTyped(draft, of)) {
      draft[chosen] ||= typed;
    } else if (draft[chosen] === typed) {
      draft[chosen] = '';
    }
  }
}

/** The address and the number that are chosen, as they are shown. */
export const chosenContact = (draft: Reach) => ({
  email: emailChoices(draft).find((one) => one.email_value === draft.selected_communication_email_value)?.email ?? '',
  phone: phoneChoices(draft).find((one) => one.phone_value === draft.selected_communication_phone_value)?.phone ?? '',
});

/** Who it is for and how he hears of it, as every save sends it. */
export const contactRequest = (draft: ContactDraft) => ({
  subscriber_id: draft.subscriber_id,
  customer_id: draft.customer_id,
  b_name: draft.b_name,
  b_email: draft.b_email,
  b_cell_phone: draft.b_cell_phone,
  contact_method: draft.contact_method,
  commu_email_type: draft.selected_communication_email_value,
  commu_phone_type: draft.selected_communication_phone_value,
});

const ids = ['subscriber_id', 'customer_id'] as const;

/** A person with his addresses: what is known of one says nothing of the next. A look at him may bring the other of his ids. */
export const person: Bond<ContactDraft> = {
  isSame: (one, other) => ids.some((id) => one[id] && one[id] === other[id]) || ids.every((id) => one[id] === other[id]),
  fields: [
    ...ids,
    'cust_subs_data',
    'email_list_array',
    'phone_list_array',
    'b_name',
    'b_email',
    'b_cell_phone',
    'selected_communication_email_value',
    'selected_communication_phone_value',
  ],
};
