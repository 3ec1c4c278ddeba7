/*
 * Tells what an appointment still lacks, as a list of tests that each carry a message and the step
 * to go to. Flows take the first test that applies, so the order decides which lack the user hears
 * of first.
 */
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { hasPassed, parseDay } from '../../core/text/days';
import { customerTest } from '../../core/wizard/contact-tests';
import type { Test } from '../../core/wizard/flow';
import type { Step } from './steps';
import { namesOf, services, symptoms } from './tag-kinds';

/** Something that an appointment needs, and the step that mends it. */
export type ApptTest = Test<Step, ApptDraft>;

/** It has its place there, also while it is changed. */
export const isOnSchedule = ({ is_edit_appt_case, is_draft_appt, is_deleted_appt }: ApptDraft): boolean =>
  is_edit_appt_case && !is_draft_appt && !is_deleted_appt;

export const noCustomer = customerTest<Step>('create_appt_basic_detail');

/**
 * Left out by TekmetricFlow through comparing objects, so the list below must hold this very one,
 * not a copy.
 */
export const noPlace: ApptTest = {
  missing: ({ my_location }) => !my_location,
  message: 'Please Select My Location.',
  step: 'create_appt_datetime',
};

/** Made before the review is shown, in this order. */
export const entryTests: ApptTest[] = [
  noCustomer,
  {
    // Looks at ymm alone, so a saved vehicle counts only after its text was taken over there.
    missing: ({ ymm }) => !ymm,
    message: 'Please Choose Vehicle OR Enter Custom Vehicle Details.',
    step: 'create_appt_vehicle_options',
  },
  {
    missing: (draft) => !namesOf(draft, symptoms).length,
    message: 'Please Select At Least One Symptom.',
    step: 'create_appt_symptoms',
  },
  {
    missing: (draft) => !namesOf(draft, services).length,
    message: 'Please Select At Least One Service.',
    step: 'create_appt_services',
  },
  { missing: ({ appt_date }) => !parseDay(appt_date), message: 'Please Select Appointment Date.', step: 'create_appt_datetime' },
  {
    // What has its place on the schedule may stay on a day gone by; a new, drafted or removed one
    // may not.
    missing: (draft) => !isOnSchedule(draft) && hasPassed(draft.appt_date),
    message: 'This day has passed. Please select another one.',
    step: 'create_appt_datetime',
  },
  { missing: ({ appt_time }) => !appt_time, message: 'Please Select Appointment Time.', step: 'create_appt_datetime' },
  noPlace,
  { missing: ({ contact_method }) => !contact_method, message: 'Please Select Contact Method.', step: 'create_appt_datetime' },
];
