import type { Common } from '../common/common';
import { equals } from '../common/equals';
import type { ApptDraft, ContactDraft } from '../common/state/drafts.state';
import { parseDay } from '../text/days';
import { isEmail } from '../text/email';

/** Loaded appointments may lack fields; what is absent counts as empty. */
export type LooseDraft = Partial<ApptDraft>;

/** Ten digits, however they are written. */
export const isCell = (text = ''): boolean => text.replace(/\D/g, '').length === 10;

function contactOf(draft: Partial<ContactDraft>) {
  const method = draft.contact_method ?? '';
  return {
    method,
    byEmail: ['email', 'email_text'].includes(method),
    byPhone: ['text', 'email_text', 'phone'].includes(method),
    connected: !!draft.cust_subs_data && !!draft.cust_subs_data.cust_name,
    name: draft.b_name ?? '',
    email: draft.b_email ?? '',
    cell: (draft.b_cell_phone ?? '').replace(/\D/g, ''),
    hasEmails: !!draft.email_list_array?.length,
    hasPhones: !!draft.phone_list_array?.length,
  };
}

/** What is missing first, to know who the customer is and how to reach him. */
export function contactGap(draft: Partial<ContactDraft>): 'name' | 'email' | 'phone' | 'method' | null {
  const { method, byEmail, byPhone, connected, name, email, cell, hasEmails, hasPhones } = contactOf(draft);
  if (!connected && !name.trim()) {
    return 'name';
  }
  if (byEmail && !(connected && hasEmails) && !isEmail(email.trim())) {
    return 'email';
  }
  if (byPhone && !(connected && hasPhones) && !isCell(cell)) {
    return 'phone';
  }
  return method ? null : 'method';
}

/** Something that the first step asks for is missing. */
export const check_create_appt_basic_detail_step_data = (draft: LooseDraft): boolean => !!contactGap(draft);

export const hasSymptom = (draft: LooseDraft): boolean =>
  !!(draft.already_added_common_symptom_tag?.length || draft.selected_more_symptom_tag_list?.length);

export const hasService = (draft: LooseDraft): boolean =>
  !!(draft.already_added_popular_service_tag?.length || draft.selected_more_service_tag_list?.length);

/** Something that an appointment needs before it can be made is missing. */
export function check_create_appt_last_review_page(draft: LooseDraft): boolean {
  const isWhole =
    draft.ymm && hasSymptom(draft) && hasService(draft) && parseDay(draft.appt_date) && draft.appt_time && draft.my_location;
  return !isWhole || check_create_appt_basic_detail_step_data(draft);
}

/** The same for an appointment of the shop's system, which has rules of its own. */
export function check_edit_tolvane_appt_last_review_page(draft: LooseDraft): boolean {
  const { method, byEmail, byPhone, connected, name, email, cell, hasEmails } = contactOf(draft);
  const noCustomer = connected
    ? !hasEmails && !isEmail(email.trim())
    : !name || !isEmail(email) || (!!cell && !isCell(cell));
  return (
    noCustomer ||
    !draft.my_location ||
    !method ||
    method === 'phone' ||
    (byEmail && !draft.selected_communication_email_value) ||
    (byPhone && !draft.selected_communication_phone_value)
  );
}

/** Remembers an appointment as it was loaded for editing, lists included, to tell later whether it was changed. */
export function keepComparison({ ApptScheduleData, main_scope_data }: Common): void {
  main_scope_data.before_edited_appt_data = structuredClone(ApptScheduleData);
}

/** Whether the user has changed it since. What only the server fills in doesn't count, nor which steps he has seen. */
export function isChanged({ ApptScheduleData, main_scope_data }: Common): boolean {
  const own = ({
    entry,
    cust_subs_data,
    email_list_array,
    phone_list_array,
    min_date,
    max_date,
    disabledDates,
    show_customer_communication_method,
    email_spam_ignore,
    cell_spam_ignore,
    step1_choose_option_type,
    error_from_last_step,
    is_create_appt_vehicle_options_passed,
    is_create_appt_symptoms_passed,
    is_create_appt_services_passed,
    is_create_appt_datetime_passed,
    ...written
  }: LooseDraft) => written;
  return !equals(own(ApptScheduleData), own(main_scope_data.before_edited_appt_data));
}
