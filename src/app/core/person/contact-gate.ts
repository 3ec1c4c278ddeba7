/*
 * Decides whether contacting a person by one channel goes against his wishes, and words the
 * question for it. A customer's marketing permission is looked at first and overrules everything
 * after it. Then the preferences of the customer and of the subscriber are held against the
 * channel, and the first that objects gives the reason. Null means that the contact can go ahead
 * unasked.
 */
import { isOn, type Choice } from '../api/records';
import type { MessagePart } from '../overlays/overlays';
import type { FollowupPreference, PersonRecord } from './records';

export type Channel = 'email' | 'text' | 'call';

/** What a person said about being contacted, on file and as a subscriber. */
export type Wishes = Pick<
  PersonRecord,
  | 'customer_id'
  | 'subscriber_id'
  | 'is_standalone_subs'
  | 'cust_marketing_permission'
  | 'customer_followup_preference'
  | 'subscriber_followup_preference'
>;

const questions: Record<Channel, string> = {
  email: 'Are you sure you want to send an email message?',
  text: 'Are you sure you want to send a text message?',
  call: 'Are you sure you want to make a phone call?',
};

/** How somebody can want to be followed up, and what goes against that. */
export const preferences: (Choice<FollowupPreference> & { against: Channel[] })[] = [
  { name: 'Phone & Text', value: 'phone', against: ['email'] },
  { name: 'Phone Only', value: 'phone_only', against: ['email', 'text'] },
  { name: 'Text Only', value: 'text', against: ['email', 'call'] },
  { name: 'Do Not', value: 'do_not', against: ['email', 'text', 'call'] },
  { name: 'Unknown', value: 'unknown', against: [] },
];

/** The question to ask before a person is contacted against his wish; nothing when he doesn't mind. */
export function objection(channel: Channel, wishes: Wishes): MessagePart[] | null {
  const { customer_id, subscriber_id, is_standalone_subs } = wishes;
  // The permission belongs to the customer record, so it is not looked at for a subscriber without
  // one.
  if (customer_id && !isOn(wishes.cust_marketing_permission)) {
    return question('Are you sure you want to follow-up?', "The customer's marketing permission is turned ", 'OFF');
  }
  // The order matters: if both sides object, only the customer's wish is named. A subscriber
  // counts only when he stands alone.
  const sides = [
    { who: 'customer', counts: !!customer_id, preference: wishes.customer_followup_preference },
    { who: 'subscriber', counts: !!subscriber_id && isOn(is_standalone_subs), preference: wishes.subscriber_followup_preference },
  ];
  for (const { who, counts, preference } of sides) {
    // A missing preference, or one without an entry in the list, finds nothing here and therefore
    // never objects.
    const wish = preferences.find(({ value }) => value === preference);
    if (counts && wish?.against.includes(channel)) {
      return question(questions[channel], `The ${who}'s followup preference is `, wish.name);
    }
  }
  return null;
}

/**
 * The parts are joined as they stand, so the reason has to end with a space. A `const` function is
 * usable only once the module has loaded, which is enough for a call from inside `objection`.
 */
const question = (asked: string, reason: string, word: string): MessagePart[] => [
  { text: `${asked}\n`, style: 'bold' },
  { text: reason },
  { text: word, style: 'danger' },
  { text: '.' },
];
