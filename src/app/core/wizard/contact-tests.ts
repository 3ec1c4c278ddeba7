import type { ContactDraft } from './contact-draft';
import { isAddressed, isChosen, needs, noReach, unreached, type Reach } from './contact-rules';
import type { Test } from './flow';

/** What is missing first, in words for the user. */
export const firstLack = <Draft>(tests: Pick<Test<unknown, Draft>, 'missing' | 'message'>[], draft: Draft): string =>
  tests.find(({ missing }) => missing(draft))?.message ?? '';

/** Made before a review is shown. */
export const customerTest = <Step>(step: Step): Test<Step, ContactDraft> => ({
  missing: ({ cust_subs_data, b_name }) => !cust_subs_data && !b_name,
  message: 'Please First Choose Customer From Option A OR Enter Customer Details in Option B',
  step,
});

const choices = [
  { of: 'email', list: 'email_list_array', message: 'Please Select Email for communication.' },
  { of: 'phone', list: 'phone_list_array', message: 'Please Select Phone Number for communication.' },
] as const;

/** Looks whether it is settled to which of the customer's addresses and numbers messages go. */
export const choiceTests = <Step>(step: Step): Test<Step, Reach>[] =>
  choices.map(({ of, list, message }) => ({
    missing: (draft) => needs(draft.contact_method, of) && !!draft[list].length && !isChosen(draft, of),
    message,
    step,
  }));

/** What is missing to know where messages go; a step that offers the customer's addresses and numbers asks for it. */
export function choiceLack(draft: Reach): string {
  if (isAddressed(draft)) {
    return '';
  }
  const lacks = unreached(draft);
  const texts = { ...noReach, phone: 'Update customer information with a valid cell before choosing this method.' };
  return lacks ? texts[lacks] : firstLack(choiceTests(''), draft);
}
