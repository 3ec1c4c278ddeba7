import type { ContactDraft, DraftEmail, DraftPhone } from '../common/state/drafts.state';
import { isCell } from './draft-checks';
import { isEmail } from '../text/email';
import { phone } from '../text/formats';

const typed = 'custom';

/** The addresses that a message can go to: those of the person on record, then the typed one. */
export const emailChoices = ({ email_list_array, b_email }: Pick<ContactDraft, 'email_list_array' | 'b_email'>): DraftEmail[] => [
  ...email_list_array.filter(({ email_type }) => email_type !== typed),
  ...(isEmail(b_email.trim()) ? [{ email: b_email.trim(), email_type: typed, email_value: typed }] : []),
];

export const phoneChoices = ({ phone_list_array, b_cell_phone }: Pick<ContactDraft, 'phone_list_array' | 'b_cell_phone'>): DraftPhone[] => [
  ...phone_list_array.filter(({ phone_type }) => phone_type !== typed),
  ...(isCell(b_cell_phone) ? [{ phone: phone(b_cell_phone), phone_type: typed, phone_value: typed }] : []),
];

/** The address and the number that are chosen, as they are shown. */
export const chosenContact = (draft: ContactDraft) => ({
  email: emailChoices(draft).find((one) => one.email_value === draft.selected_communication_email_value)?.email ?? '',
  phone: phoneChoices(draft).find((one) => one.phone_value === draft.selected_communication_phone_value)?.phone ?? '',
});
