/*
 * Joins and separates the two halves of a person, the customer record and the subscriber, and
 * saves the customer's profile. Connecting merges two people into one; disconnecting makes two out
 * of one again. Both keep the rule that a subscriber belongs to a single person in `shop.people`.
 */
import { area, Refusal } from '../http/area';
import { Data } from '../http/data';
import { day, shortDay } from '../shop/days';
import type { Phone } from '../shop/people/model';
import { askedPerson } from './customers';
import { phoneFields } from './shared/person-record';
import { isSearched } from './shared/search';

/** Customer records of the shop's own software, and the subscribers they belong to. */
export const recordsOnFile = area({
  get_customer_connect_list: ({ data }, shop) => {
    const searchby = data.text('cust_last_name');
    // Repacks the term in the form that `isSearched` reads. Digits and hyphens alone mean a phone
    // number; everything else, an empty term included, is searched as name or email.
    const asked = new Data({ searchby, search_type: /^[\d-]+$/.test(searchby) ? 'phone' : 'email_name' });
    return {
      customer_connect_list: shop.people
        .filter((person) => person.customer && !person.subscriber && isSearched(person, asked))
        .map(({ customer }) => ({
          customer_id: customer!.id,
          cust_name: customer!.name,
          last_visited: shortDay(customer!.last_visit),
        })),
    };
  },

  connect_subscriber_to_customer_record: ({ data }, shop) => {
    // Each lookup fills one id and leaves the other empty, so the two halves are found
    // independently.
    const owner = shop.findPerson({ customer_id: data.text('customer_id'), subscriber_id: '' });
    const person = shop.findPerson({ customer_id: '', subscriber_id: data.text('subscriber_id') });
    // A customer record can hold one subscriber, so one that is taken must be disconnected first.
    if (!owner || !person || owner.subscriber) {
      throw new Refusal('This customer record is connected to another subscriber already.');
    }
    owner.subscriber = person.subscriber;
    // The subscriber now lives on with the owner; without removing the old person it would be in
    // the list twice.
    shop.people.splice(shop.people.indexOf(person), 1);
    return { message: 'The subscriber is now connected to this customer record.' };
  },

  disconnect_customer_record: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    // Taken out before the field is cleared, since the new person below needs it.
    const { subscriber } = person;
    person.subscriber = undefined;
    // The subscriber starts over under a new id; vehicles, visits and the note stay with the
    // customer.
    shop.people.push({ id: shop.newId(), subscriber, vehicles: [], visits: [], note: '' });
    return { message: 'The subscriber was disconnected from the customer record.' };
  },

  save_tolvane_customer_profile: ({ data }, shop) => {
    const { customer } = askedPerson(data, shop);
    const text = (field: string) => data.text(field).trim();
    const [first, last, company] = ['strCandidateFirstName', 'strCandidateLastName', 'strCandidateCompany'].map(text);
    // The trim covers a missing half: only "Lee" as last name gives "Lee", not " Lee". The company
    // serves as the name only if both are empty.
    const name = `${first} ${last}`.trim() || company;
    if (!customer || !name) {
      throw new Refusal('The shop software needs a name or a company.');
    }
    // The new phone list is built before anything is assigned, so it can still look into the old
    // one. A number already known keeps its other details, while the form field decides its kind.
    // Empty fields are dropped, and so are old numbers that the form no longer contains.
    Object.assign(customer, {
      name,
      first,
      last,
      company,
      email: text('strCandidateEmail'),
      phones: phoneFields
        .map(({ field, ...kind }): Phone => {
          const phone = text(field);
          return { ...customer.phones.find((known) => known.phone === phone), ...kind, phone };
        })
        .filter(({ phone }) => phone),
      street: text('strHouseholdAddressOne'),
      unit: text('strHouseholdAddressTwo'),
      city: text('strHouseholdCity'),
      state: text('strHouseholdState'),
      zip: text('strHouseholdPostalCode'),
      updated: day(),
    });
    return { message: 'Customer profile updated.' };
  },
});
