/*
 * Looks up whether a phone number is usable and stops or allows texts to it. Stopping and allowing
 * share askedPhones, which collects the matching records of one person, and they change those
 * records in place.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import type { Phone } from '../shop/people/model';
import { digits } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { findThread } from '../shop/threads/threads';
import { askedPerson } from './customers';

export const contact = area({
  check_phone_carrier: ({ data }, shop) => {
    const number = digits(data.text('phone'));
    // A wrong number is an answer here, not a refusal: anything but ten digits is 'invalid', and
    // chat_id is empty when no thread is found.
    return {
      chat_id: findThread(shop, number)?.id ?? '',
      phone_status: number.length === 10 ? 'valid' : 'invalid',
    };
  },

  manually_stop_phone: ({ data }, shop) => {
    for (const phone of askedPhones(data, shop)) {
      phone.status = 'stop';
    }
    return { message: `Texts to ${data.text('phone')} are stopped.` };
  },

  manually_undo_stop_phone: ({ data }, shop) => {
    for (const phone of askedPhones(data, shop)) {
      // Having no status is what lifts the stop.
      phone.status = undefined;
    }
    return { message: `Texts to ${data.text('phone')} are allowed again.` };
  },
});

/** A number may stand on both sides of a person. */
function askedPhones(data: Data, shop: Shop): Phone[] {
  const { customer, subscriber } = askedPerson(data, shop);
  // The text has to equal the stored number exactly. Both sides' matches are returned, so a stop
  // cannot hold on one side and be missing on the other.
  const phones = [...(customer?.phones ?? []), ...(subscriber?.phones ?? [])].filter(
    ({ phone }) => phone === data.text('phone'),
  );
  if (!phones.length) {
    throw new Refusal('Sorry! This number is no longer on file.');
  }
  return phones;
}
