/*
 * Changes subscriber accounts, marketing choices and photos straight on the objects the shop
 * holds, with no separate step to save them. askedPerson picks the person from the request. What
 * needs an app account goes through subscriberOf, which refuses a person without one, while photos
 * and unsubscribing fall back on the customer record.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { day } from '../shop/days';
import type { Person, Subscriber } from '../shop/people/model';
import { digits, phonesOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { photoIn } from './user-account';

/** What staff change about a subscriber's account. */
export const subscribers = area({
  save_subscriber_profile: ({ data }, shop) => {
    const email = data.text('subs_email').trim();
    const subscriber = subscriberOf(data, shop);
    // The subscriber's own record is skipped, so saving with an unchanged address passes. The
    // check comes before the assignment, so a refusal changes nothing.
    if (shop.people.some((person) => person.subscriber !== subscriber && person.subscriber?.email === email)) {
      throw new Refusal(`${email} belongs to another subscriber.`);
    }
    Object.assign(subscriber, {
      first: data.text('subs_fname'),
      last: data.text('subs_lname'),
      email,
      profile_phone: data.text('subs_profile_phone'),
      updated: day(),
    });
    return { message: 'Subscriber profile updated.' };
  },

  /** No area code begins with 0 or 1. */
  check_phone_format: ({ data }) =>
    /^[2-9]\d{9}$/.test(digits(data.text('phone')))
      ? { status: 'valid' }
      : { status: 'invalid_format', message: 'This phone number is not valid. Please check the area code.' },

  save_cust_subs_marketing_setting: ({ data }, shop) => {
    // Keys are the names kept in declined, values the request fields they're read from. The two
    // differ just for specials_email, which is read from 'specials'.
    const settings = {
      specials_email: 'specials',
      ...Object.fromEntries(
        [
          'specials_sms',
          'car_care_tips',
          'enewsletter',
          'reward_alert',
          'service_alert',
          'appt_reminders_email',
          'appt_reminders_sms',
          'reward_alert_sms',
          'service_alert_sms',
        ].map((name) => [name, name]),
      ),
    };
    // Builds the whole list anew: a field that is neither '1' nor 'email' counts as declined. With
    // specials '1' and car_care_tips '0', car_care_tips is listed and specials_email isn't.
    subscriberOf(data, shop).declined = Object.entries(settings)
      .filter(([, field]) => !['1', 'email'].includes(data.text(field)))
      .map(([name]) => name);
    return { message: 'Marketing settings updated.' };
  },

  upload_cust_subs_profile_image_webView: ({ data }, shop) => {
    givePhoto(photoIn(data), askedPerson(data, shop));
    return { message: 'The photo was saved.' };
  },

  remove_subscriber_profile_photo: ({ data }, shop) => {
    givePhoto('', askedPerson(data, shop));
    return { message: 'The photo was removed.' };
  },

  unsubscribe_cust_subs: ({ data }, shop) => {
    const { customer, subscriber } = askedPerson(data, shop);
    // The account takes precedence. Without one, the person must have a customer record, which
    // carries the marketing flag.
    if (subscriber) {
      Object.assign(subscriber, { account: 'unsubscribed', unsubscribed: day() });
    } else {
      customer!.marketing = false;
    }
    return { message: 'Unsubscribed successfully.' };
  },

  /** The shop's own record of a customer stays. */
  remove_subscriber_account: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    if (person.customer) {
      person.subscriber = undefined;
    } else {
      // Nothing would be left of a person without a customer record, so the whole entry goes.
      // indexOf compares by identity, so askedPerson has to return the very object held in
      // shop.people.
      shop.people.splice(shop.people.indexOf(person), 1);
    }
    return { message: 'The subscriber was deleted.' };
  },
});

/**
 * Goes to the account if there is one, else to the customer record. An empty text takes the photo
 * away.
 */
const givePhoto = (photo: string, { customer, subscriber }: Person): void => {
  Object.assign(subscriber ?? customer!, { photo });
};

export function subscriberOf(data: Data, shop: Shop): Subscriber {
  const { subscriber } = askedPerson(data, shop);
  if (!subscriber) {
    throw new Refusal('Sorry! This subscriber could not be found.', 'cust_not_found');
  }
  return subscriber;
}

/** Who else has a number. */
export const otherWith = (phone: string, person: Person, shop: Shop): Person | undefined =>
  shop.people.find((other) => other !== person && phonesOf(other).some((one) => digits(one.phone) === digits(phone)));
