/*
 * Signs subscribers up for the text and birthday clubs, takes them out again, and answers requests
 * to invite people by text or e-mail. A handler finds its person through subscriberOf or
 * askedPerson, makes its checks, then changes the subscriber in place and returns a message, so a
 * Refusal thrown here leaves the record as it was. Saving a number sets club_status to 'pending',
 * opting out sets it to 'stopped', and cancelling empties it. The invite handlers change no
 * record.
 */
import { area, Refusal } from '../http/area';
import { day } from '../shop/days';
import { digits, idsOf, nameOf } from '../shop/people/people';
import { askedPerson } from './customers';
import { otherWith, subscriberOf } from './subscribers';

const invites = [
  { type: 'app_invite', name: 'Invite to Download Our App' },
  { type: 'text_club_invite', name: 'Invite to Join Our Text Club' },
  { type: 'shop_info_invite', name: 'Send Shop Address, Hours and Directions' },
  { type: 'review_invite', name: 'Ask for a Review' },
];

/** The shop's clubs, and what invites people to them. */
export const clubs = area({
  // Asks the question and changes nothing. save_subscriber_cellphone does not repeat the check, so
  // a number that somebody else holds can still be saved after the answer.
  check_subscriber_phone: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    const owner = otherWith(data.text('subs_phone'), person, shop);
    if (owner) {
      throw new Refusal(`${nameOf(owner)} has this number already. Do you want to use it anyway?`, 'already_added_phone');
    }
  },

  save_subscriber_cellphone: ({ data }, shop) => {
    // Expects bare digits: 5550101234 becomes 555-010-1234.
    const club_phone = data.text('subs_phone').replace(/^(...)(...)/, '$1-$2-');
    Object.assign(subscriberOf(data, shop), { club_phone, club_status: 'pending', invited: day() });
    return { message: `The opt-in invite was sent to ${club_phone}.` };
  },

  subscriber_text_club_opt_out: ({ data }, shop) => {
    subscriberOf(data, shop).club_status = 'stopped';
    return { message: 'Opted out of the text club.' };
  },

  cancel_text_opt_in_invite_for_subs: ({ data }, shop) => {
    const subscriber = subscriberOf(data, shop);
    // A verified member has to opt out instead. With any other status, even an empty one, the
    // number, status and invite date are emptied together.
    if (subscriber.club_status === 'verified') {
      throw new Refusal('This subscriber has already joined the text club.', 'already_verified');
    }
    Object.assign(subscriber, { club_phone: '', club_status: '', invited: '' });
    return { message: 'The text club invite was cancelled.' };
  },

  save_subscriber_birthdate: ({ data }, shop) => {
    // Month and day are joined as they were sent, so 3 and 7 give 3-7; an empty birthday stands
    // for being out of the club.
    subscriberOf(data, shop).birthday = `${data.text('subs_birth_month')}-${data.text('subs_birth_day')}`;
    return { message: 'Welcome to the birthday club!' };
  },

  subscriber_bithday_club_opt_out: ({ data }, shop) => {
    subscriberOf(data, shop).birthday = '';
    return { message: 'Opted out of the birthday club.' };
  },

  resend_verification_for_subs: ({ data }, shop) => {
    const { account, email } = subscriberOf(data, shop);
    // Only a pending account has something left to verify. Nothing is changed here, so the request
    // can be repeated.
    if (account !== 'pending') {
      throw new Refusal('This subscriber is already verified.', 'already_verified');
    }
    return { message: `The verification was sent to ${email} again.` };
  },

  get_send_text_message_invite_options: () => ({ send_text_message_invite_options: invites }),

  get_canned_text_message_template_data: ({ data }, shop) => {
    const invite = invites.find(({ type }) => type === data.text('text_message_invite_option_type'));
    // An unknown or absent location is no error: the text then names the shop instead.
    const place = shop.locations.find(({ drop_off_location_id: id }) => id === data.text('drop_off_location_id'));
    // The card is encoded for shop_info_invite alone. btoa throws on characters above U+00FF, so
    // the shop's name has to stay within that range.
    const card = `BEGIN:VCARD\nVERSION:3.0\nFN:${shop.name}\nEND:VCARD`;
    return {
      canned_message_content: `${invite?.name} at ${place?.location_name_for_dropdown ?? shop.name}.`,
      canned_image_data: '',
      canned_file_data_array:
        invite?.type === 'shop_info_invite' ? [{ data: `data:text/vcard;base64,${btoa(card)}`, file_type: 'vcf' }] : [],
    };
  },

  send_text_message_invite: ({ data }, shop) => {
    const phone = data.text('send_invite_phone');
    const owner = otherWith(phone, askedPerson(data, shop), shop);
    // A holder without a subscriber side does not stand in the way; the number is refused only
    // when another subscriber has it.
    if (owner?.subscriber) {
      throw new Refusal(`${nameOf(owner)} has this number already.`, 'phone_already_added_by_subs', idsOf(owner));
    }
    if (digits(phone).length !== 10 || !invites.some(({ type }) => type === data.text('text_message_invite_option_type'))) {
      throw new Refusal('This invite could not be sent.');
    }
    return { message: 'The invite was sent.' };
  },

  get_send_email_invite_options: () => ({ send_email_invite_options: invites }),

  /** Also asks a subscriber who has left to sign up again. */
  send_email_invite: ({ data }, shop) => {
    const { subscriber } = askedPerson(data, shop);
    const email = data.text('invite_send_email').trim();
    // The person's own subscriber is left out by object identity, so he can be invited at his
    // present address. If he has no subscriber side, all subscribers are compared.
    const owner = shop.people.find((other) => other.subscriber && other.subscriber !== subscriber && other.subscriber.email === email);
    if (owner) {
      throw new Refusal(`${nameOf(owner)} has this address already.`, 'email_already_added_by_subs', idsOf(owner));
    }
    return { message: `The invite was sent to ${email}.` };
  },
});
