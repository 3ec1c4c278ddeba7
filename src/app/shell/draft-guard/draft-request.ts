/*
 * Turns a draft into the flat body of a request and leaves the draft itself unchanged. The listed
 * fields keep their key and value, and the others are renamed, shortened or given a fallback.
 */
import { isOn } from '../../core/api/records';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import type { LooseDraft } from '../../core/drafts/draft-checks';
import type { SaveAction } from './draft-question';

/** What travels just as the draft holds it. */
const plain = [
  'subscriber_id',
  'customer_id',
  'appt_request_id',
  'b_name',
  'b_email',
  'b_cell_phone',
  'search_vehicle',
  'vehicle_option',
  'vehicle_year',
  'vehicle_make',
  'vehicle_model',
  'optional_symptom_notes',
  'optional_service_notes',
  'appt_date',
  'appt_time',
  'my_location',
  'contact_method',
  'is_appt_form_case',
  'is_create_appt_datetime_passed',
  'is_create_appt_services_passed',
  'is_create_appt_symptoms_passed',
  'is_create_appt_vehicle_options_passed',
] satisfies (keyof ApptDraft)[];

/**
 * Chosen tags shrink to their names, so a service list of [{ tag_name: 'Brakes' }] goes out as
 * ['Brakes'] and a missing list as []. The three ids at the end become '' when they are null,
 * undefined or 0, whereas a copied field that the draft lacks stays undefined.
 */
export const draftRequest = (draft: LooseDraft, action_type: SaveAction, location_id?: string) => ({
  action_type,
  location_id,
  ...Object.fromEntries(plain.map((field) => [field, draft[field]])),
  email_spam_ignore: isOn(draft.email_spam_ignore) ? '1' : '0',
  cell_spam_ignore: isOn(draft.cell_spam_ignore) ? '1' : '0',
  symptom_item_name: draft.final_selected_symptom_tag?.map((tag) => tag.name) ?? [],
  service_item_name: draft.final_selected_service_tag?.map((tag) => tag.tag_name) ?? [],
  commu_email_type: draft.selected_communication_email_value,
  commu_phone_type: draft.selected_communication_phone_value,
  manual_schedule_id: draft.manual_schedule_id || '',
  schedule_id: draft.schedule_id || '',
  drop_off_location_id: draft.drop_off_location_id || '',
});
