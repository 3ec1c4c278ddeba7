import type { ApptDraft } from '../../core/common/state/drafts.state';
import { parseDay } from '../../core/text/days';
import { isAddressed } from '../../core/wizard/contact-rules';
import {
  check_create_appt_basic_detail_step_data,
  check_create_appt_last_review_page,
  hasService,
  hasSymptom,
} from './draft-checks';
import type { Step } from './steps';

const rules: { [step in Step]?: (draft: ApptDraft) => unknown } = {
  create_appt_basic_detail: (draft) => !check_create_appt_basic_detail_step_data(draft),
  create_appt_commu_preference: isAddressed,
  create_appt_vehicle_options: ({ ymm, search_vehicle }) => ymm || search_vehicle,
  appt_choose_vehicle: ({ appt_year, appt_make, appt_model }) => appt_year && appt_make && appt_model,
  appt_custom_vehicle: ({ custom_year, custom_make, custom_model }) => custom_year && custom_make && custom_model,
  create_appt_symptoms: hasSymptom,
  create_appt_services: hasService,
  create_appt_datetime: ({ appt_date, appt_time, my_location, contact_method }) =>
    parseDay(appt_date) && appt_time && my_location && contact_method,
  create_appt_last_review: (draft) => !check_create_appt_last_review_page(draft),
};

/** Whether a step has what it asks for. */
export const isFilled = (step: Step, draft: ApptDraft): boolean => !!rules[step]?.(draft);
