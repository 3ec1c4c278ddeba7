import type { ApptDraft } from '../../core/common/state/drafts.state';
import { settleContact } from '../../core/wizard/contact-rules';
import { takeSavedVehicle } from './vehicle';

/** Takes over what was picked on a step, as its "Next" does, before the draft is judged or saved. */
export function settleDraft(draft: ApptDraft): void {
  settleContact(draft);
  takeSavedVehicle(draft);
}
