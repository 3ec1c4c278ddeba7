/*
 * Backs the form in which an appointment is written: it finds people, checks their e-mail and
 * phone, offers vehicles, tags and free times, and then saves. Saving is left to the shared
 * saveAppointment. Only the creation of a customer is written out here, as it turns a subscriber
 * or a new person into one.
 */
import { area } from '../http/area';
import { Data } from '../http/data';
import { bookableDays, timesOf } from '../shop/appointments/slots';
import { serviceTags, symptomTags } from '../shop/appointments/tags';
import { day, shortDay } from '../shop/days';
import type { Person } from '../shop/people/model';
import { digits, idsOf, nameOf } from '../shop/people/people';
import { reachRecord } from '../shop/people/reach';
import type { Shop } from '../shop/shop';
import { allModels } from '../shop/vehicles/models';
import { askedPerson, listItem } from './customers';
import { pageOf } from './shared/paging';
import { isStopped, isUnsubscribed, saveAppointment } from './shared/save-appointment';
import { isSearched } from './shared/search';

/** What one looks up while an appointment is written. */
export const appointmentLookups = area({
  get_subs_cust_search_list: ({ data }, shop) => {
    // The search gets the data rebuilt by wordOf, while paging still needs the request's own data,
    // because the rebuilt one carries nothing but the search fields.
    const { rows, more, next } = pageOf(shop.people.filter((person) => isSearched(person, wordOf(data))), data, found);
    return { subsc_cust_list_data: rows, is_more_subsc_cust_list: more, next_page: next };
  },
  get_subs_cust_info_for_appt: ({ data }, shop) => ({ cust_subs_data: reachRecord(askedPerson(data, shop)) }),

  check_cust_subs_email_status: ({ data }, shop) => {
    const email = data.text('email');
    const is_email_unsubscribe = isUnsubscribed(shop, email);
    // The address has to match exactly, in the customer or in the subscriber record.
    const known = shop.people.find(({ customer, subscriber }) => [customer?.email, subscriber?.email].includes(email));
    // Being unsubscribed outranks being known in the message. When neither holds, the message is
    // undefined.
    return {
      email_check_data: { is_email_unsubscribe, unsubscribe_date: '', is_email_already_verified: !!known },
      message: is_email_unsubscribe
        ? `${email} has unsubscribed from e-mails of this shop.`
        : known && `${email} is already verified for ${nameOf(known)}.`,
    };
  },
  check_cust_subs_phone_status: ({ data }, shop) => {
    const phone = data.text('phone');
    const is_cell_phone_stopped = isStopped(shop, phone);
    // Only verified numbers count, from both records of the person. Both sides pass through digits
    // before they are compared.
    const known = shop.people.find(({ customer, subscriber }) =>
      [...(customer?.phones ?? []), ...(subscriber?.phones ?? [])].some(
        (one) => one.status === 'verified' && digits(one.phone) === digits(phone),
      ),
    );
    return {
      phone_check_data: { is_cell_phone_stopped, cell_phone_stopped_date: '', is_phone_already_verified: !!known },
      message: is_cell_phone_stopped
        ? `${phone} has stopped texts of this shop.`
        : known && `${phone} is already verified for ${nameOf(known)}.`,
    };
  },

  // Object.keys returns a new array, so sorting it leaves allModels as it is.
  get_vehicle_make_list_new: () => ({ vehicle_make_list_data: options(Object.keys(allModels).sort()) }),
  // An unknown make gives an empty list, not an error.
  get_vehicle_model_list_new: ({ data }) => ({
    vehicle_model_list_data: options(allModels[data.record('vehicle_make_data').text('vehicle_make')] ?? []),
  }),

  get_symptom_tag_list: () => ({ symptom_tag_list: symptomTags }),
  get_service_tag_list: () => ({ service_tag_list: serviceTags }),

  get_appt_date_time_list: () => bookableDays(),
  get_drop_off_location_appt_date_list: ({ data }) => bookableDays(data.text('drop_off_location_id')),
  get_appt_time_list: ({ data }, shop) => {
    // The manual id goes first when both are sent.
    const own = data.text('manual_schedule_id') || data.text('schedule_id');
    const times = timesOf(shop, data.text('appt_date'), own, data.text('drop_off_location_id'));
    // The same times in two shapes: the first leaves out those that are taken, the second keeps
    // them but marks them disabled.
    return {
      appt_time_data: times.flatMap(({ time, isFree }) => (isFree ? [time] : [])),
      appt_time_data_list_new: times.map(({ time, isFree }) => ({ time, time_display: time, is_disable: !isFree })),
    };
  },
});

export const appointmentSaves = area({
  save_appointment: saveAppointment,
  edit_manual_schedule_details: saveAppointment,
  edit_tolvane_schedule_details: saveAppointment,

  // Wrapped because this save alone passes true as the third argument.
  create_new_tekmetric_appointment: (request, shop) => saveAppointment(request, shop, true),
  edit_tekmetric_appointment: saveAppointment,
  create_new_tekmetric_customer: ({ data }, shop) => {
    const isSubscriber = data.text('case_type') === 'subscriber';
    // A subscriber has to exist already and keeps the same person; in any other case a new person
    // joins the shop at once.
    const person = isSubscriber ? askedPerson(data, shop) : newPerson(shop);
    const subscriber = person.subscriber;
    // The names of a subscriber win over those sent. Phone and e-mail work the other way round:
    // what was sent comes first, and the subscriber's own fills the gap.
    const [first, last] = subscriber ? [subscriber.first, subscriber.last] : [data.text('firstName'), data.text('lastName')];
    const phone = data.text('phone') || subscriber?.phones[0]?.phone;
    // The phone is stored without a status, so check_cust_subs_phone_status does not count it as
    // verified on the strength of this record.
    person.customer = {
      id: shop.newId(),
      name: `${first} ${last}`.trim(),
      first,
      last,
      company: '',
      email: data.text('email') || (subscriber?.email ?? ''),
      email_status: 'VALID',
      phones: phone ? [{ phone, label: 'Mobile', type: 'cell', primary: true }] : [],
      street: '',
      unit: '',
      city: '',
      state: '',
      zip: '',
      type: data.text('customerTypeId'),
      notes: '',
      status: 'active',
      followup: 'unknown',
      marketing: true,
      deleted: false,
      birthday: '',
      added: day(),
      updated: day(),
      last_visit: '',
    };
    // Read only now, because the id of the new customer exists only once the record has been set.
    const { subscriber_id, customer_id } = idsOf(person);
    return { message: 'Customer created.', appt_subs_cust_id: `${subscriber_id}::${customer_id}` };
  },
});

function newPerson(shop: Shop): Person {
  const person: Person = { id: shop.newId(), vehicles: [], visits: [], note: '' };
  // The shop holds the same object that is returned, so the customer set on it afterwards shows up
  // in the shop too.
  shop.people.push(person);
  return person;
}

/** This search isn't told what the word is. */
function wordOf(data: Data): Data {
  const searchby = data.text('searchby');
  // Only digits, spaces, brackets and hyphens make it a phone: "(555) 12" searches numbers, "Ann
  // 5" searches e-mails and names. An empty word fails the pattern and counts as a name.
  return new Data({ searchby, search_type: /^[\d() -]+$/.test(searchby) ? 'phone' : 'email_name' });
}

/** This search tells the last visit as a mere day. */
function found(person: Person): object {
  // Takes the display line out of the shared list item, so that only the plain day added below
  // goes to the client.
  const { last_visit_display_line: _, ...item } = listItem(person);
  return { ...item, last_visit_date: shortDay(person.customer?.last_visit ?? '') };
}

/**
 * Defined after the handlers that use it, which works because they run only once the module has
 * loaded.
 */
const options = (names: string[]) => names.map((name) => ({ value: name, display: name }));
