import type { ApptDraft } from '../../core/common/state/drafts.state';
import { hasService, hasSymptom } from '../../core/wizard/draft-checks';
import { parseDay } from '../../core/text/days';
import type { Step } from './steps';

/** Something that an appointment needs, and the step that mends it. */
export interface Test {
  missing: (draft: ApptDraft) => boolean;
  message: string;
  step?: Step;
}

const nobody = (draft: ApptDraft) => !draft.cust_subs_data && !draft.b_name;
const noDay = ({ appt_date }: ApptDraft) => !parseDay(appt_date);

/** Made before the review is shown, in this order. */
export const entryTests: Test[] = [
  {
    missing: nobody,
    message: 'Please First Choose Customer From Option A OR Enter Customer Details in Option B',
    step: 'create_appt_basic_detail',
  },
  {
    missing: ({ ymm }) => !ymm,
    message: 'Please Choose Vehicle OR Enter Custom Vehicle Details.',
    step: 'create_appt_vehicle_options',
  },
  {
    missing: (draft) => !hasSymptom(draft),
    message: 'Please Select At Least One Symptom.',
    step: 'create_appt_symptoms',
  },
  {
    missing: (draft) => !hasService(draft),
    message: 'Please Select At Least One Service.',
    step: 'create_appt_services',
  },
  { missing: noDay, message: 'Please Select Appointment Date.', step: 'create_appt_datetime' },
  { missing: ({ appt_time }) => !appt_time, message: 'Please Select Appointment Time.', step: 'create_appt_datetime' },
  { missing: ({ my_location }) => !my_location, message: 'Please Select My Location.', step: 'create_appt_datetime' },
  { missing: ({ contact_method }) => !contact_method, message: 'Please Select Contact Method.', step: 'create_appt_datetime' },
];

const byEmail = ({ contact_method }: ApptDraft) => ['email', 'email_text'].includes(contact_method);
const byText = ({ contact_method }: ApptDraft) => ['text', 'email_text'].includes(contact_method);

/** Made before any appointment is saved: the way to confirm it leads somewhere. */
export const contactTests: Test[] = [
  {
    missing: (draft) => byEmail(draft) && !draft.email_list_array.length && !draft.b_email,
    message: 'Enter an email before choosing this method.',
  },
  {
    missing: (draft) => byText(draft) && !draft.phone_list_array.length && !draft.b_cell_phone,
    message: 'Update customer information with a valid cell before choosing this method.',
  },
  {
    missing: (draft) =>
      byEmail(draft) && !!draft.email_list_array.length && !draft.selected_communication_email_value,
    message: 'Please Select Email for communication.',
    step: 'create_appt_commu_preference',
  },
  {
    missing: (draft) =>
      (byText(draft) || draft.contact_method === 'phone') &&
      !!draft.phone_list_array.length &&
      !draft.selected_communication_phone_value,
    message: 'Please Select Phone Number for communication.',
    step: 'create_appt_commu_preference',
  },
];

/** Made before one of the shop's own software is saved. */
export const syncedSaveTests: Test[] = [
  { missing: nobody, message: 'Please Enter Customer Details in Option B', step: 'create_appt_basic_detail' },
  ...contactTests,
  {
    missing: ({ my_location, contact_method }) => !my_location || !contact_method,
    message: 'Please Select My Location, Customer Contact Method.',
  },
];

/** Made before an appointment of our own is saved. */
export const saveTests: Test[] = [
  entryTests[0],
  ...contactTests,
  { missing: ({ ymm }) => !ymm, message: 'Please Select Valid Vehicle.' },
  {
    missing: (draft) => noDay(draft) || !draft.appt_time || !draft.my_location || !draft.contact_method,
    message: 'Please Select Appt Date, Time, My Location, Customer Contact Method.',
  },
  { missing: (draft) => !hasSymptom(draft), message: 'Please Select At Least One Symptom.' },
  { missing: (draft) => !hasService(draft), message: 'Please Select At Least One Service.' },
];
