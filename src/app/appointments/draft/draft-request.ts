/*
 * Builds from a draft the fields that are sent to the server, in parts for the contact and the
 * vehicle and as a whole. The whole is also what other code compares to see whether two drafts are
 * equal, so a field added to it counts there too.
 */
import { isOn } from '../../core/api/records';
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { contactRequest } from '../../core/wizard/contact-rules';
import { namesOf, services, symptoms } from './tag-kinds';

/** Whom it is for, how he hears of it, and where he waits. */
export const contactFields = (draft: ApptDraft) => ({
  ...contactRequest(draft),
  my_location: draft.my_location,
  email_spam_ignore: isOn(draft.email_spam_ignore) ? '1' : '0',
  cell_spam_ignore: isOn(draft.cell_spam_ignore) ? '1' : '0',
});

export const vehicleFields = (draft: ApptDraft) =>
  pick(draft, ['search_vehicle', 'vehicle_option', 'vehicle_year', 'vehicle_make', 'vehicle_model']);

/** The whole appointment. */
export const apptFields = (draft: ApptDraft) => ({
  ...contactFields(draft),
  ...vehicleFields(draft),
  ...pick(draft, ['optional_symptom_notes', 'optional_service_notes', 'appt_date', 'appt_time', 'drop_off_location_id']),
  symptom_item_name: namesOf(draft, symptoms),
  service_item_name: namesOf(draft, services),
});

/**
 * Keeps each field under its own name, even when its value is empty or undefined.
 */
export const pick = <K extends keyof ApptDraft>(draft: ApptDraft, fields: K[]) =>
  Object.fromEntries(fields.map((field) => [field, draft[field]])) as { [field in K]?: ApptDraft[field] };
