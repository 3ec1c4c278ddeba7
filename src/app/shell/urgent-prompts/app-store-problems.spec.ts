/*
 * Checks appStorePrompt as a table: each row gives a user and everything the prompt should hold
 * for him. The rows cover owners and others, single flags and flags that occur together.
 */
import type { UserData } from '../../core/api/records';
import { appStorePrompt } from './app-store-problems';

/**
 * Flags are given as the strings "1" and "0", and spread into the users below so that problems can
 * be combined.
 */
const membership = { is_apple_membership_expired: '1' };
const certificate = { is_push_certificate_expired: '1' };
const outdated = { is_outdated_quib: '1', latest_quib_version: '6.2' };
const uninvited = { is_quib5_version: '1' };

describe('appStorePrompt', () => {
  // The first two rows differ only in the user type: both show just the membership, yet the staff
  // member gets alerts for both problems and the owner gets none.
  it.each([
    {
      user: { user_type: 'owner', ...membership, ...certificate },
      headings: ['Warning!'],
      problems: ['apple_membership_expired'],
      account: true,
      alerts: [],
      done: ['membership_renew'],
    },
    {
      user: { user_type: 'staff', ...membership, ...certificate },
      headings: ['Warning!'],
      problems: ['apple_membership_expired'],
      account: true,
      alerts: ['apple_membership_expired', 'push_certificate_expired'],
      done: [],
    },
    {
      user: { user_type: 'owner', ...outdated },
      headings: ['v6.2 is here!'],
      problems: ['outdated_quib'],
      account: true,
      alerts: [],
      done: ['terms_accepted'],
    },
    {
      user: { user_type: 'manager', ...certificate, ...outdated },
      headings: ['Warning!', 'v6.2 is here!'],
      problems: ['push_certificate_expired', 'outdated_quib'],
      account: true,
      alerts: ['push_certificate_expired', 'outdated_quib'],
      done: [],
    },
    {
      user: { user_type: 'owner', ...uninvited, is_outdated_quib: '0' },
      headings: ['Warning!'],
      problems: ['quib5_version'],
      account: false,
      alerts: [],
      done: ['invited'],
    },
  ])('shows $problems to $user.user_type', ({ user, ...shown }) => {
    // What is left after owner and done are taken out is compared as a whole, so a new field in
    // the result fails each row until it is added there. Of the links only the types count, not
    // their wording.
    const { owner, done, ...prompt } = appStorePrompt(user as UserData);
    expect({ ...prompt, done: done.map(({ type }) => type) }).toEqual(shown);
    expect(owner).toBe(user.user_type === 'owner');
  });
});
