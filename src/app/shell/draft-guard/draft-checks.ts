import type { ApptDraft } from '../../core/common/state/drafts.state';
import { isEmail } from '../../core/text/text';

const byEmail = (draft: ApptDraft) => ['email', 'email_text'].includes(draft.contact_method);
const byPhone = (draft: ApptDraft) => ['text', 'email_text', 'phone'].includes(draft.contact_method);
const isConnected = (draft: ApptDraft) => !!draft.cust_subs_data && !!draft.cust_subs_data.cust_name;
const isCell = (phone: string) => phone.replace(/\D/g, '').length === 10;

/** Something that the first step asks for is missing: who the customer is and how to reach him. */
export function check_create_appt_basic_detail_step_data(draft: ApptDraft): boolean {
  const noEmail = byEmail(draft) && !isEmail(draft.b_email.trim());
  const noPhone = byPhone(draft) && !isCell(draft.b_cell_phone);
  return (
    !draft.contact_method ||
    (isConnected(draft)
      ? (noEmail && !draft.email_list_array.length) || (noPhone && !draft.phone_list_array.length)
      : !draft.b_name.trim() || noEmail || noPhone)
  );
}

/** Something that an appointment needs before it can be made is missing. */
export function check_create_appt_last_review_page(draft: ApptDraft): boolean {
  return (
    check_create_appt_basic_detail_step_data(draft) ||
    !draft.ymm ||
    (!draft.already_added_common_symptom_tag.length && !draft.selected_more_symptom_tag_list.length) ||
    (!draft.already_added_popular_service_tag.length && !draft.selected_more_service_tag_list.length) ||
    !draft.appt_date ||
    !draft.appt_time ||
    !draft.my_location
  );
}

/** The same for an appointment of the shop's system, which has rules of its own. */
export function check_edit_tolvane_appt_last_review_page(draft: ApptDraft): boolean {
  const noCustomer = isConnected(draft)
    ? !draft.email_list_array.length && !isEmail(draft.b_email.trim())
    : !draft.b_name || !isEmail(draft.b_email) || (!!draft.b_cell_phone && !isCell(draft.b_cell_phone));
  return (
    noCustomer ||
    !draft.my_location ||
    !draft.contact_method ||
    draft.contact_method === 'phone' ||
    (byEmail(draft) && !draft.selected_communication_email_value) ||
    (byPhone(draft) && !draft.selected_communication_phone_value)
  );
}
