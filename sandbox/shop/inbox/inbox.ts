/*
 * Keeps a list of messages for each shop and turns them into the plain objects that go out for the
 * inbox. inFolder picks messages from the list; inboxListItem and inboxRecord both start from
 * shownFacts, which sets the keys they share, and lay their own on top. Nothing here changes a
 * message. The sender and the appointment are looked up again on each call, so the answer follows
 * later changes to those records.
 */
import { apptIds, vehicleText } from '../appointments/appointment-record';
import { bookableDays } from '../appointments/slots';
import { chosenTags } from '../appointments/tags';
import { daysUntil, iso, longDay, moment, shortDay } from '../days';
import { emailsOf, idsOf, nameOf, phoneEntry, phonesOf } from '../people/people';
import { perShop } from '../per-shop';
import type { Shop } from '../shop';
import { kinds, type InboxMessage, type Kind } from './model';
import { seedInbox } from './seed';

export const inbox = perShop(seedInbox);

/**
 * The folder "all" leaves out the test of the kind but not that of the trash, so discarded
 * messages show up only when trash is asked for.
 */
export const inFolder = (shop: Shop, template: string, trash: boolean): InboxMessage[] =>
  inbox(shop).filter((message) => message.trash === trash && (template === 'all' || message.kind === template));

/** When it came, as short as it is clear. */
function dateOf({ at }: InboxMessage): string {
  // daysUntil counts forward, so its negative is the days gone by: 0 for today, 1 for yesterday.
  // Up to 199 days the part before the first comma will do; from 200 on shortDay takes over.
  const ago = -daysUntil(iso(at));
  return ago === 0 ? moment(at).split(', ')[1] : ago === 1 ? 'Yesterday' : ago < 200 ? moment(at).split(',')[0] : shortDay(iso(at));
}

/**
 * Either part may be blank, and filter drops it along with its comma: a request without a day
 * shows just the time.
 */
const requestedTime = ({ facts }: InboxMessage): string =>
  [facts['appt_date'] && longDay(String(facts['appt_date'])), facts['appt_time']].filter(Boolean).join(', ');

function shownFacts(message: InboxMessage, shop: Shop): object {
  const person = shop.findPerson(message);
  // Stays empty when the sender's name is the person's own, for a subscriber who is no customer,
  // and for a stranger.
  const connected = person?.customer && nameOf(person) !== message.name ? person.customer.name : '';
  const { ios, android } = person?.subscriber ?? { ios: { on: 0 }, android: { on: 0 } };
  // The facts are spread last and so replace the blanks before them: a review brings its own
  // rating_point, while a question leaves it empty. A fact named like another key here, such as
  // id, would replace that too.
  return {
    id: message.id,
    message_type: message.kind,
    trash: message.trash ? '1' : '0',
    message_sender_name: message.name,
    connected_customer_name: connected,
    message_title: kinds[message.kind].replace(/s$/, ''),
    is_show_message_type_text: false,
    message_type_text: '',
    appt_date_time: requestedTime(message),
    ymm: vehicleText(message.vehicle),
    subscriber_app_installed_data: {
      is_ios_installed: ios.on > 0,
      ios_push_on_count: String(ios.on || ''),
      is_android_installed: android.on > 0,
      android_push_on_count: String(android.on || ''),
    },
    membership_enrolled_with_title: '',
    vehicle_checkout_invoice_text_line: '',
    contact_inquiry_service: '',
    rating_point: '',
    refer_friend: '',
    third_party_name: '',
    ...message.facts,
  };
}

export const inboxListItem = (message: InboxMessage, shop: Shop): object => ({
  ...shownFacts(message, shop),
  markunread: message.unread ? '1' : '0',
  is_show_reply_icon: message.answered,
  is_show_calendar_icon: !!message.appointment,
  message_date: dateOf(message),
  sender_email: message.email,
});

export function inboxRecord(message: InboxMessage, shop: Shop): object {
  const person = shop.findPerson(message);
  const appointment = shop.appointments.find(({ id }) => id === message.appointment);
  const { year, make, model } = message.vehicle;
  // Keys set after shownFacts win over it, so a fact can't replace the email or vehicle fields
  // here. A kind that requestIds doesn't list gets its id under message_request_id.
  return {
    ...shownFacts(message, shop),
    ...(appointment ? apptIds(appointment) : { manual_schedule_id: '', schedule_id: '' }),
    ...(person ? idsOf(person) : { customer_id: '', subscriber_id: '' }),
    message_date: moment(message.at),
    is_show_add_internal_note: true,
    [requestIds[message.kind] ?? 'message_request_id']: `request-${message.id}`,
    inbox_id_array: [message.id],
    email: message.email,
    user_phone: message.phone,
    contact_method: message.contact,
    user_phone_array_new: person ? phonesOf(person).map(phoneEntry) : [],
    email_list_array: person ? emailsOf(person) : {},
    selected_communication_email_value: '',
    selected_communication_phone_value: '',
    vehicle_year: year,
    vehicle_make: make,
    vehicle_model: model,
    ...(message.kind === 'appt_req' && { ...choices(), ...chosenTags(namesOf(message, 'appt_symptoms'), namesOf(message, 'appt_service')) }),
  };
}

/**
 * "Oil Change, Brake Inspection" gives two names, a missing or blank field gives none. A name that
 * itself holds a comma and a space would fall in two.
 */
const namesOf = ({ facts }: InboxMessage, field: string): string[] => String(facts[field] ?? '').split(', ').filter(Boolean);

const requestIds: Partial<Record<Kind, string>> = {
  appt_req: 'appt_request_id',
  contact_question_req: 'contact_request_id',
  contact_quote_req: 'contact_request_id',
  call_back_req: 'callme_request_id',
};

/** What an answer to an appointment request can offer. */
const choices = () => ({
  appt_date_data: bookableDays().appt_date_data,
  appt_time_data: ['8:00 AM', '9:30 AM', '11:00 AM', '1:00 PM', '3:30 PM'],
  my_locations_list: ['Waits in the lobby', 'Drops the vehicle off', 'Needs a ride to work'].map((name) => ({ name })),
});
