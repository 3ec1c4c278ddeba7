/*
 * Lets a signed-in user change his own login, contact details, public profile and photo. The
 * handlers write to session.user, so no user id is read from the request. photoIn is exported for
 * other photo uploads too.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';

/** What a user changes about himself. */
export const userAccount = area({
  save_profile_data: ({ data, session, world }) => {
    const { user } = session;
    const to = data.record('profile_data');
    const username = to.text('username').trim();
    // The user himself is skipped, so he can save without choosing a new username.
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
    // An empty password field keeps the old one.
    user.password = to.text('password') || user.password;
    // The session is entered again once the new details are in place, and the answer carries the
    // token from that.
    return { message: 'Your account was updated.', token: world.enter(session).token };
  },

  upload_user_photo_webview: ({ data, session }) => {
    session.user.profile.profile_img = photoIn(data);
    return { message: 'Your photo was saved.' };
  },

  save_public_profile_data: ({ data, session }) => {
    // A fixed list, so other fields of the profile can't be set by this request.
    for (const field of ['firstname', 'lastname', 'publicemail', 'publicphone', 'title', 'certification'] as const) {
      session.user.profile[field] = data.text(field);
    }
    return { message: 'Your public profile was updated.' };
  },

  save_public_profile_permission: ({ data, session }) => {
    // The same name serves for reading and storing: type 'title' reads show_title and sets
    // show_title.
    const field = `show_${data.text('type')}`;
    Object.assign(session.user.profile, { [field]: data.text(field) });
    return { message: 'Your public profile was updated.' };
  },

  remove_user_photo: ({ session }) => {
    session.user.profile.profile_img = '';
    return { message: 'Your photo was removed.' };
  },
});

/** A data URL serves as its address. */
export function photoIn(data: Data): string {
  const photo = data.text('profile_photo_data');
  // JPEG data in base64 is accepted; a PNG is refused.
  if (!photo.startsWith('data:image/jpeg;base64,')) {
    throw new Refusal('This photo could not be read.');
  }
  return photo;
}
