/*
 * Turns the flags in a user's record into all that the App Store prompt shows, without touching
 * any state. The texts are kept apart under the problem's name, and appStorePrompt returns only
 * the names. Two things decide the outcome: which flags are on, and whether the user is the owner,
 * who gets links to report a problem solved, while others get alerts to send.
 */
import { isOn, type UserData } from '../../core/api/records';

/** What is wrong with the shop's app, by the word under which the server sends an alert about it. */
export const problems = {
  quib5_version: {
    statement: 'You have not invited us to your Apple Developer account, therefore we CANNOT list your app in the App Store.',
    way_out: "To get your app in the App Store, you'll need to enroll in the Apple Developer account and invite us as your developer of choice.",
    link: 'Questions about enrolling? Click here to download the 5 easy step instructions',
  },
  apple_membership_expired: {
    statement: 'Your Apple Developer membership has expired and therefore your app is currently NOT listed in the App Store.',
    way_out: 'The primary Apple ID associated with your Apple Developer account must login and renew the membership so we can turn your app back on.',
    link: 'Learn how to renew',
  },
  push_certificate_expired: {
    statement: 'Your push notification certificate expired, and therefore messages CANNOT be sent to your customers in your App.',
    way_out: 'The primary Apple ID associated with your Apple Developer account must login and accept the latest terms so we can renew your certificate.',
    link: "Learn how to accept Apple's latest terms",
  },
  outdated_quib: {
    statement: 'Your app is now running an out-dated version, and therefore features may NOT be working as expected.',
    way_out: 'The primary Apple ID associated with your Apple Developer account must login and accept the latest terms so we can rebuild your App.',
    link: "Learn how to accept Apple's latest terms",
  },
};

/**
 * Derived from the keys above, so a new entry there is at once a valid problem. The same word goes
 * to the server as the alert's type, so renaming a key changes the request.
 */
export type Problem = keyof typeof problems;

/** What the prompt shows to this user. */
export function appStorePrompt(user: UserData) {
  // Every other user type, such as "manager" or "staff", is treated alike.
  const owner = user.user_type === 'owner';
  const uninvited = isOn(user.is_quib5_version);
  // For an owner with both this and the certificate flag on, problems holds only
  // "apple_membership_expired" and done only "membership_renew". For staff, alerts would still
  // name both.
  const expired = isOn(user.is_apple_membership_expired);
  const uncertified = isOn(user.is_push_certificate_expired);
  const outdated = isOn(user.is_outdated_quib);
  // Keeps the second part of each pair whose first part is true, in the order written, which is
  // the order on the screen. [[true, "a"], [false, "b"], [true, "c"]] gives ["a", "c"], and an
  // empty list is a normal result.
  const keep = <T>(choices: [when: boolean, what: T][]) => choices.filter(([when]) => when).map(([, what]) => what);
  return {
    owner,
    headings: keep([
      [uninvited || expired || uncertified, 'Warning!'],
      [outdated, `v${user.latest_quib_version} is here!`],
    ]),
    problems: keep<Problem>([
      [uninvited, 'quib5_version'],
      [expired, 'apple_membership_expired'],
      // Renewing the membership comes first, and the certificate with it.
      [uncertified && !expired, 'push_certificate_expired'],
      [outdated, 'outdated_quib'],
    ]),
    /** Who has to sign in at Apple is shown, and those who can't do it may tell the one who can. */
    account: expired || uncertified || outdated,
    alerts: keep<Problem>([
      [!owner && expired, 'apple_membership_expired'],
      [!owner && uncertified, 'push_certificate_expired'],
      [!owner && outdated, 'outdated_quib'],
    ]),
    done: keep([
      [owner && expired, { text: "Ok, I've renewed my membership", type: 'membership_renew' }],
      [owner && !expired && (uncertified || outdated), { text: "Ok, I've accepted the terms", type: 'terms_accepted' }],
      [owner && uninvited, { text: "Ok, I've enrolled and invited you", type: 'invited' }],
    ]),
  };
}
