/*
 * Saves the profile form into the signed-in user's own object. The check for a taken username
 * comes before any change, so a refusal leaves the account as it was.
 */
import { area, Refusal } from '../area';

/** What a user changes about himself. */
export const userAccount = area({
  save_profile_data: ({ data, session, world }) => {
    const { user } = session;
    const to = data.record('profile_data');
    const username = to.text('username').trim();
    if (world.users.some((other) => other !== user && other.profile.username === username.toLowerCase())) {
      throw new Refusal(`The username ${username} is already taken.`);
    }
    Object.assign(user.profile, {
      username,
      firstname: to.text('firstname'),
      lastname: to.text('lastname'),
      email: to.text('email').trim(),
      personalphone: to.text('personalphone'),
      show_user_sms: to.text('show_user_sms'),
    });
    // An empty password field means that the current password stays.
    user.password = to.text('password') || user.password;
    return { message: 'Your account was updated.', token: world.enter(session).token };
  },
});
