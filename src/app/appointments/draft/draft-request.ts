import { isOn } from '../../core/api/records';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import type { LooseDraft } from '../../core/wizard/draft-checks';

/** Who it is for and how he hears of it, as every save sends it. */
export const contactFields = (draft: LooseDraft) => ({
  ...pick(draft, ['subscriber_id', 'customer_id', 'b_name', 'b_email', 'b_cell_phone', 'my_location', 'contact_method']),
  email_spam_ignore: isOn(draft.email_spam_ignore) ? '1' : '0',
  cell_spam_ignore: isOn(draft.cell_spam_ignore) ? '1' : '0',
  commu_email_type: draft.selected_communication_email_value,
  commu_phone_type: draft.selected_communication_phone_value,
});

export const vehicleFields = (draft: LooseDraft) =>
  pick(draft, ['search_vehicle', 'vehicle_option', 'vehicle_year', 'vehicle_make', 'vehicle_model']);

/** The whole appointment. */
export const apptFields = (draft: LooseDraft) => ({
  ...contactFields(draft),
  ...vehicleFields(draft),
  ...pick(draft, ['optional_symptom_notes', 'optional_service_notes', 'appt_date', 'appt_time', 'drop_off_location_id']),
  symptom_item_name: symptomsOf(draft).map(({ name }) => name),
  service_item_name: servicesOf(draft).map(({ tag_name }) => tag_name),
});

const symptomsOf = (draft: LooseDraft) => [
  ...(draft.already_added_common_symptom_tag ?? []),
  ...(draft.selected_more_symptom_tag_list ?? []),
];

const servicesOf = (draft: LooseDraft) => [
  ...(draft.already_added_popular_service_tag ?? []),
  ...(draft.selected_more_service_tag_list ?? []),
];

export const pick = <K extends keyof ApptDraft>(draft: LooseDraft, fields: K[]) =>
  Object.fromEntries(fields.map((field) => [field, draft[field]])) as { [field in K]?: ApptDraft[field] };
