/*
 * Checks when `objection` asks before a contact and with which word. `reasons` puts one set of
 * wishes to the three channels and keeps only the deciding word, or an empty string where nothing
 * is asked. The tables are read in the order of `channels`: email, text, call.
 */
import { objection, type Channel, type Wishes } from './contact-gate';
import type { FollowupPreference } from './records';

const channels: Channel[] = ['email', 'text', 'call'];
/**
 * Has a subscriber id too, but without the standalone mark only the customer side counts.
 */
const onFile = { customer_id: '7', subscriber_id: '8', cust_marketing_permission: '1' } as const;
const alone = { customer_id: '', subscriber_id: '8', is_standalone_subs: true } as const;

/** The word that each channel's question ends with. */
const reasons = (wishes: Wishes) => channels.map((channel) => objection(channel, wishes)?.at(-2)?.text ?? '');

/**
 * "Text Only" lets a text pass and objects to the other two. The last two values have no entry in
 * the list and so object to nothing.
 */
const byPreference: [FollowupPreference, string[]][] = [
  ['phone', ['Phone & Text', '', '']],
  ['phone_only', ['Phone Only', 'Phone Only', '']],
  ['text', ['Text Only', '', 'Text Only']],
  ['do_not', ['Do Not', 'Do Not', 'Do Not']],
  ['unknown', ['', '', '']],
  ['email', ['', '', '']],
  ['', ['', '', '']],
];

describe('objection', () => {
  it.each(byPreference)('asks for the preference "%s" on either side', (preference, expected) => {
    expect(reasons({ ...onFile, customer_followup_preference: preference })).toEqual(expected);
    expect(reasons({ ...alone, subscriber_followup_preference: preference })).toEqual(expected);
  });

  // "Unknown" shows that the permission is enough by itself, "do_not" that it is looked at before
  // the preference.
  it('asks on every channel when marketing is off, whatever the preference', () => {
    for (const customer_followup_preference of ['do_not', 'unknown'] as const) {
      const wishes = { ...onFile, cust_marketing_permission: '0', customer_followup_preference };
      expect(reasons(wishes)).toEqual(['OFF', 'OFF', 'OFF']);
    }
  });

  // Each case holds a wish that would object if its side counted. Without a customer id even the
  // missing permission is passed over.
  it.each<[string, Wishes]>([
    ['a linked subscriber', { ...onFile, subscriber_followup_preference: 'do_not' }],
    ['a subscriber who does not stand alone', { ...alone, is_standalone_subs: false, subscriber_followup_preference: 'do_not' }],
    ['nobody on file', { ...alone, customer_followup_preference: 'do_not', cust_marketing_permission: '' }],
  ])('leaves out the wish of %s', (_, wishes) => {
    expect(reasons(wishes)).toEqual(['', '', '']);
  });

  it('says whose wish it is', () => {
    const text = objection('call', { ...alone, subscriber_followup_preference: 'text' })?.map((part) => part.text).join('');
    expect(text).toBe(
      "Are you sure you want to make a phone call?\nThe subscriber's followup preference is Text Only.",
    );
  });
});
