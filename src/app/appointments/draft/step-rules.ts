/*
 * Tells what a step of an appointment draft still lacks, as a message; an empty string means that
 * nothing is missing. lackOf asks the step's own rule first, and a step without one is checked by
 * the entryTests that carry its name.
 */
import type { ApptDraft } from '../../core/common/state/drafts.state';
import { contactLack } from '../../core/wizard/contact-rules';
import { choiceLack, firstLack } from '../../core/wizard/contact-tests';
import { entryTests } from './review-tests';
import type { Step } from './steps';

const ofVehicle = (...parts: string[]): string => (parts.every(Boolean) ? '' : 'Please enter year, make and model.');

/**
 * An empty result from a rule stands, since lackOf falls back with ?? and not with ||.
 */
const rules: { [step in Step]?: (draft: ApptDraft) => string } = {
  create_appt_basic_detail: contactLack,
  create_appt_commu_preference: choiceLack,
  // A saved vehicle settles this step by itself, so the tests run just when search_vehicle is
  // empty.
  create_appt_vehicle_options: (draft) => (draft.search_vehicle ? '' : ofStep('create_appt_vehicle_options', draft)),
  appt_choose_vehicle: ({ appt_year, appt_make, appt_model }) => ofVehicle(appt_year, appt_make, appt_model),
  appt_custom_vehicle: ({ custom_year, custom_make, custom_model }) => ofVehicle(custom_year, custom_make, custom_model),
  create_appt_last_review: (draft) => contactLack(draft) || firstLack(entryTests, draft),
};

const ofStep = (step: Step, draft: ApptDraft): string => firstLack(entryTests.filter((test) => test.step === step), draft);

/** What a step still asks for. */
export const lackOf = (step: Step, draft: ApptDraft): string => rules[step]?.(draft) ?? ofStep(step, draft);
