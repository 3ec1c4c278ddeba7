import type { ApptDraft } from '../../core/common/state/drafts.state';
import { parseDay } from '../../core/text/days';
import { contactTests, customerTest, isNobody } from '../../core/wizard/contact-tests';
import type { Test } from '../../core/wizard/flow';
import type { Step } from './steps';
import { hasService, hasSymptom } from './tag-kinds';

/** Something that an appointment needs, and the step that mends it. */
export type ApptTest = Test<Step, ApptDraft>;

const noDay = ({ appt_date }: ApptDraft) => !parseDay(appt_date);
export const noCustomer = customerTest<Step>('create_appt_basic_detail');

export const noPlace: ApptTest = {
  missing: ({ my_location }) => !my_location,
  message: 'Please Select My Location.',
  step: 'create_appt_datetime',
};

/** Made before the review is shown, in this order. */
export const entryTests: ApptTest[] = [
  noCustomer,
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
  noPlace,
  { missing: ({ contact_method }) => !contact_method, message: 'Please Select Contact Method.', step: 'create_appt_datetime' },
];

/** Made before an imported appointment is saved. */
export const importedSaveTests: ApptTest[] = [
  { missing: isNobody, message: 'Please Enter Customer Details in Option B', step: 'create_appt_basic_detail' },
  ...contactTests<Step>('create_appt_commu_preference'),
  {
    missing: ({ my_location, contact_method }) => !my_location || !contact_method,
    message: 'Please Select My Location, Customer Contact Method.',
  },
];

/** Made before an appointment of our own is saved. */
export const saveTests: ApptTest[] = [
  noCustomer,
  ...contactTests<Step>('create_appt_commu_preference'),
  { missing: ({ ymm }) => !ymm, message: 'Please Select Valid Vehicle.' },
  {
    missing: (draft) => noDay(draft) || !draft.appt_time || !draft.my_location || !draft.contact_method,
    message: 'Please Select Appt Date, Time, My Location, Customer Contact Method.',
  },
  { missing: (draft) => !hasSymptom(draft), message: 'Please Select At Least One Symptom.' },
  { missing: (draft) => !hasService(draft), message: 'Please Select At Least One Service.' },
];
