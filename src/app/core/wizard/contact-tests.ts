import type { ContactDraft } from './contact-draft';
import { isAddressed, isChosen, needs, unreached, type Reach } from './contact-rules';
import type { Test } from './flow';

type ContactTest<Step, Draft = Reach> = Test<Step, Draft> & { step: Step };

/** What is missing first, in words for the user. */
export const firstLack = <Draft>(tests: Pick<Test<unknown, Draft>, 'missing' | 'message'>[], draft: Draft): string =>
  tests.find(({ missing }) => missing(draft))?.message ?? '';

export const isNobody = ({ cust_subs_data, b_name }: ContactDraft): boolean => !cust_subs_data && !b_name;

/** Made before a review is shown, and again before it is saved. */
export const customerTest = <Step>(step: Step): ContactTest<Step, ContactDraft> => ({
  missing: isNobody,
  message: 'Please First Choose Customer From Option A OR Enter Customer Details in Option B',
  step,
});

/** Looks whether it is settled to which of the customer's addresses and numbers messages go. */
export const choiceTests = <Step>(step: Step): ContactTest<Step>[] => [
  {
    missing: (draft) =>
      needs(draft.contact_method, 'email') && !!draft.email_list_array.length && !isChosen(draft, 'email'),
    message: 'Please Select Email for communication.',
    step,
  },
  {
    missing: (draft) =>
      needs(draft.contact_method, 'phone') && !!draft.phone_list_array.length && !isChosen(draft, 'phone'),
    message: 'Please Select Phone Number for communication.',
    step,
  },
];

/** Made before anything is saved: the way to confirm it leads somewhere. */
export const contactTests = <Step>(choice: Step): Test<Step, Reach>[] => [
  {
    missing: (draft) => unreached(draft) === 'email',
    message: 'Enter an email before choosing this method.',
  },
  {
    missing: (draft) => draft.contact_method !== 'phone' && unreached(draft) === 'phone',
    message: 'Update customer information with a valid cell before choosing this method.',
  },
  ...choiceTests(choice),
];

/** What is missing to know where messages go; a step that offers the customer's addresses and numbers asks for it. */
export const choiceLack = (draft: Reach): string => (isAddressed(draft) ? '' : firstLack(contactTests(''), draft));
