import type { ApptDraft } from '../../core/common/state/drafts.state';
import { settleContact } from '../../core/wizard/contact-rules';

/** A saved vehicle that was picked takes the place of one that was entered. */
function takeSavedVehicle(draft: ApptDraft): void {
  if (!draft.search_vehicle_display) {
    return;
  }
  // The year may be missing.
  const [year, make = '', model = ''] = draft.search_vehicle_display.split('/');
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
  settleContact(draft);
  takeSavedVehicle(draft);
}
