import type { ApptDraft } from '../../core/common/state/drafts.state';
import { check_create_appt_basic_detail_step_data, hasService, hasSymptom } from '../../core/wizard/draft-checks';
import { parseDay } from '../../core/text/days';
import type { Step } from './steps';

/** Each way that messages go has an address or number. */
function isReached({ contact_method, selected_communication_email_value, selected_communication_phone_value }: ApptDraft): boolean {
  const byEmail = ['email', 'email_text'].includes(contact_method);
  const byText = ['text', 'email_text'].includes(contact_method);
  return (!byEmail || !!selected_communication_email_value) && (!byText || !!selected_communication_phone_value);
}

const rules: { [step in Step]?: (draft: ApptDraft) => unknown } = {
  create_appt_basic_detail: (draft) => !check_create_appt_basic_detail_step_data(draft),
  create_appt_commu_preference: isReached,
  create_appt_vehicle_options: ({ ymm, search_vehicle }) => ymm || search_vehicle,
  appt_choose_vehicle: ({ appt_year, appt_make, appt_model }) => appt_year && appt_make && appt_model,
  appt_custom_vehicle: ({ custom_year, custom_make, custom_model }) => custom_year && custom_make && custom_model,
  create_appt_symptoms: hasSymptom,
  create_appt_services: hasService,
  create_appt_datetime: ({ appt_date, appt_time, my_location, contact_method }) =>
    parseDay(appt_date) && appt_time && my_location && contact_method,
};

/** Whether a step has what it asks for. A review has rules of its own. */
export const isFilled = (step: Step, draft: ApptDraft): boolean => !!rules[step]?.(draft);
