import type { ApptDraft, ContactDraft } from '../common/state/drafts.state';
import { isEmail } from '../text/email';
import { isCell } from './draft-checks';

/** What was typed is meant, unless an entry of the person's list was chosen. Half a number reaches nobody. */
export function preferTypedContact(draft: ContactDraft): void {
  if (isEmail(draft.b_email.trim())) {
    draft.selected_communication_email_value ||= 'custom';
  }
  if (isCell(draft.b_cell_phone)) {
    draft.selected_communication_phone_value ||= 'custom';
  }
}

/** A saved vehicle that was picked takes the place of one that was entered. */
function takeSavedVehicle(draft: ApptDraft): void {
  const [year, make = '', model = ''] = draft.search_vehicle_display.split('/');
  if (!year) {
    return;
  }
  Object.assign(draft, {
    vehicle_option: '',
    appt_year: '',
    appt_make: '',
    appt_model: '',
    custom_year: '',
    custom_make: '',
    custom_model: '',
    vehicle_year: year,
    vehicle_make: make,
    vehicle_model: model,
    ymm: [year, make, model].filter(Boolean).join(' '),
  });
}

/** Takes over what was picked on a step, as its "Next" does, before the draft is judged or saved. */
export function settleDraft(draft: ApptDraft): void {
  preferTypedContact(draft);
  takeSavedVehicle(draft);
}
