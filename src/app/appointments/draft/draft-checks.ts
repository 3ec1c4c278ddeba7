import type { ApptDraft } from '../../core/common/state/drafts.state';
import { contactGap, isAddressed } from '../../core/wizard/contact-rules';
import { entryTests } from './review-tests';

/** Something that the first step asks for is missing. */
export const check_create_appt_basic_detail_step_data = (draft: ApptDraft): boolean => !!contactGap(draft);

/** Something that an appointment needs before it can be made is missing. */
export const check_create_appt_last_review_page = (draft: ApptDraft): boolean =>
  check_create_appt_basic_detail_step_data(draft) || entryTests.some(({ missing }) => missing(draft));

/** The same for an imported appointment, of which only whom it reaches is ours. */
export const check_edit_tolvane_appt_last_review_page = (draft: ApptDraft): boolean =>
  check_create_appt_basic_detail_step_data(draft) || !isAddressed(draft) || !draft.my_location;
