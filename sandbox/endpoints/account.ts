/*
 * Signs users in and out and lets them change shops. A password, a running session, the kept token
 * of an earlier one and a change of shop all end in world.enter, whose result goes back to the
 * client. The guest handlers work out who is asking for themselves, while those below are handed a
 * session.
 */
import { area, guestArea, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { Session } from '../live/session';
import { userData, type World } from '../world';

const corporateNotice =
  'You are signed in for a corporate location. Please use the dashboard on our website.';

function login(login: Data, world: World) {
  const name = login.text('username').trim().toLowerCase();
  // The test of name keeps an empty entry from matching a profile whose username or e-mail is
  // empty. Only the typed name is lowercased, so profiles must hold theirs in lower case to be
  // found.
  const user = world.users.find(({ profile }) => name && [profile.username, profile.email].includes(name));
  if (!user || user.password !== login.text('password')) {
    throw new Refusal('The username or password is incorrect.');
  }
  // Checked after the password, so the notice reaches only someone who knows it.
  if (user.corporate) {
    throw new Refusal(corporateNotice, 'error', { type: 'coprorate_location' });
  }
  return world.enter(new Session(user));
}

export const signIn = guestArea({
  login: ({ data, world }) => login(data.record('login_data'), world),

  auto_login: ({ data, signedIn, world }) => {
    if (data.text('login_type') !== 'touch_id') {
      return world.enter(signedIn());
    }
    // The device keeps the token of a session that has ended since: it proves who signed in then.
    const kept = data.record('touch_id_login_data');
    // The token has to lead to a session and the uid kept beside it has to be that session's user;
    // either one failing sends the user back to the password.
    const earlier = world.session(kept.text('token'));
    if (!earlier || earlier.user.profile.uid !== kept.text('uid')) {
      throw new Refusal('Please sign in with username and password.');
    }
    // A new session is made, so the one that was logged out stays ended.
    return world.enter(new Session(earlier.user));
  },
});

export const account = area({
  logout: ({ session }) => {
    session.ended = true;
    return { message: 'You have been logged out.' };
  },

  login_with_assigned_shop_id: ({ data, session, world }) => {
    const to = data.record('login_data');
    // A member of staff has a separate user for each shop, tied together by masterstaff_username.
    // Location and owner must both match.
    const user = world.users.find(
      ({ shop, profile }) =>
        profile.masterstaff_username === session.user.profile.masterstaff_username &&
        shop.location_id === to.text('location_id') &&
        shop.owner_id === to.text('owner_id'),
    );
    if (!user) {
      throw new Refusal('You have no access to this shop.');
    }
    return world.enter(new Session(user));
  },

  save_push_notification_value: ({ data, session, world }) => {
    session.user.push = data.record('push_data').on('push_value');
    // The running session is entered again instead of a new one.
    const { token, push_value } = world.enter(session);
    return { token, push_value, user_data: userData(session.user) };
  },
});
