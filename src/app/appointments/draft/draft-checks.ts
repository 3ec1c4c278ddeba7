import type { ApptDraft } from '../../core/common/state/drafts.state';
import { parseDay } from '../../core/text/days';
import { contactGap, isAddressed } from '../../core/wizard/contact-rules';

/** Something that the first step asks for is missing. */
export const check_create_appt_basic_detail_step_data = (draft: ApptDraft): boolean => !!contactGap(draft);

export const hasSymptom = (draft: ApptDraft): boolean =>
  !!(draft.already_added_common_symptom_tag.length || draft.selected_more_symptom_tag_list.length);

export const hasService = (draft: ApptDraft): boolean =>
  !!(draft.already_added_popular_service_tag.length || draft.selected_more_service_tag_list.length);

/** Something that an appointment needs before it can be made is missing. */
export function check_create_appt_last_review_page(draft: ApptDraft): boolean {
  const isWhole =
    draft.ymm && hasSymptom(draft) && hasService(draft) && parseDay(draft.appt_date) && draft.appt_time && draft.my_location;
  return !isWhole || check_create_appt_basic_detail_step_data(draft);
}

/** The same for an imported appointment, of which only whom it reaches is ours. */
export const check_edit_tolvane_appt_last_review_page = (draft: ApptDraft): boolean =>
  check_create_appt_basic_detail_step_data(draft) || !draft.my_location || !isAddressed(draft);
