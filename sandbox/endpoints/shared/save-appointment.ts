/*
 * Saves an appointment from a request, new or existing, and holds the checks on addresses, numbers
 * and times that can refuse it. The result is first put together as a separate object and checked
 * if it is to be scheduled. Only then is it written to the stored appointment, so a refusal leaves
 * that one as it was. A new appointment is afterwards added to the shop and tied to the inbox
 * request it answers, and each save ends with a history entry.
 */
import { Refusal, type Request } from '../../http/area';
import type { Data } from '../../http/data';
import { apptIds, newAppointment, vehicleText } from '../../shop/appointments/appointment-record';
import type { Appointment } from '../../shop/appointments/model';
import { isTaken } from '../../shop/appointments/slots';
import { longDay } from '../../shop/days';
import { addEntry } from '../../shop/history';
import { inbox } from '../../shop/inbox/inbox';
import { digits } from '../../shop/people/people';
import type { Shop } from '../../shop/shop';
import { requestedIds } from './search';

/** The request's fields, and where an appointment keeps them. What a request lacks stays as it is. */
const fields = {
  b_name: 'name',
  b_email: 'email',
  b_cell_phone: 'phone',
  contact_method: 'contact',
  commu_email_type: 'to_email',
  commu_phone_type: 'to_phone',
  optional_symptom_notes: 'symptom_notes',
  optional_service_notes: 'service_notes',
  appt_date: 'date',
  appt_time: 'time',
  my_location: 'place',
  drop_off_location_id: 'drop_off_id',
} as const;

export function askedAppointment(data: Data, shop: Shop): Appointment {
  const id = data.text('manual_schedule_id') || data.text('schedule_id');
  const appointment = shop.appointments.find((other) => other.id === id);
  if (!appointment) {
    throw new Refusal('Sorry! This appointment could not be found.', 'appt_not_found');
  }
  return appointment;
}

/** Saves what the app has written, as a new appointment or over the one it names. */
export function saveAppointment({ data, session }: Request, shop: Shop, imported = false) {
  // Either id makes this an update. If that id is unknown, askedAppointment refuses and no new
  // appointment is made in its place.
  const isNew = !data.text('manual_schedule_id') && !data.text('schedule_id');
  const appointment = isNew ? { ...newAppointment(shop), imported } : askedAppointment(data, shop);
  const action = data.text('action_type');
  // With this action a new appointment becomes a draft and an existing one keeps its state. Any
  // other action schedules it, which is how a draft turns into a booking.
  const asItIs = action === 'update_draft_or_schedule';
  // Later spreads win, so the stored values come first and the request's after them. Presence
  // decides, not content: a field sent empty clears the stored value, and one not sent leaves it
  // alone.
  const saved: Appointment = {
    ...appointment,
    ...requestedIds(data),
    ...Object.fromEntries(
      Object.entries(fields).flatMap(([from, to]) => (data.has(from) ? [[to, data.text(from)]] : [])),
    ),
    ...(data.has('vehicle_year') && {
      vehicle: {
        year: data.text('vehicle_year'),
        make: data.text('vehicle_make'),
        model: data.text('vehicle_model'),
        key: data.text('search_vehicle'),
      },
    }),
    ...(data.has('symptom_item_name') && { symptoms: data.texts('symptom_item_name') }),
    ...(data.has('service_item_name') && { services: data.texts('service_item_name') }),
    ...(action.includes('reset_status') && { answer: '' }),
    ...(isNew && { created_by: session.user.profile.uid }),
    state: !asItIs ? 'scheduled' : isNew ? 'draft' : appointment.state,
  };
  if (saved.imported) {
    saved.shop = { ...shopFacts(saved, data) };
  }
  // Drafts skip these checks, so one may hold a taken time or a stopped number until it is
  // scheduled.
  if (saved.state === 'scheduled') {
    refuseTrouble(saved, shop);
  }
  // Writes into the existing object instead of replacing it, so whoever holds the appointment sees
  // the change.
  Object.assign(appointment, saved);
  if (isNew) {
    shop.appointments.push(appointment);
    // The request names the inbox item with a prefix: "request-7" belongs to the item with id 7.
    // Only a new appointment is linked this way.
    const asked = inbox(shop).find(({ id }) => data.text('appt_request_id') === `request-${id}`);
    if (asked) {
      asked.appointment = appointment.id;
    }
  }
  const draft = appointment.state === 'draft';
  // The state after saving picks the pair, so a draft that is scheduled by this save is logged as
  // is_appt_updated, not as added.
  const [added, updated] = draft
    ? ['is_draft_appt', 'is_draft_appt_updated']
    : ['is_added_to_schedule', 'is_appt_updated'];
  const message = `${draft ? 'Draft' : 'Appointment'} ${isNew ? 'added' : 'updated'}.`;
  // The note keeps the message text only when the action also sends one. The text message comes
  // first, and the email content is used if that is empty.
  addEntry(shop, appointment.id, {
    user: session.user,
    fields: {
      [isNew ? added : updated]: true,
      log_history_name: message.slice(0, -1),
      ...summary(appointment),
      note: action.endsWith('_n_send') ? data.text('sms_content') || data.text('email_message_content') : '',
    },
  });
  return { message, ...apptIds(appointment), is_draft_appt: draft };
}

/** What the server finds out only when it is to write or to book. */
function refuseTrouble(appointment: Appointment, shop: Shop): void {
  const { contact, to_email, email, to_phone, phone, date, time } = appointment;
  // Only an address typed in for this appointment is checked. The first trouble found is the one
  // reported: email, then phone, then time.
  if (['email', 'email_text'].includes(contact) && to_email === 'custom' && isUnsubscribed(shop, email)) {
    throw new Refusal(`${email} has unsubscribed. Please use another address.`, 'email_unsubscribed');
  }
  if (['text', 'email_text'].includes(contact) && to_phone === 'custom') {
    if (isStopped(shop, phone)) {
      throw new Refusal(`${phone} has stopped texts. Please use another number.`, 'cellphone_stopped');
    }
    refuseLandline(phone);
  }
  // Without both a date and a time there is no slot to compare, so the check is left out.
  if (date && time && isTaken(shop, appointment)) {
    throw new Refusal(`${time} on ${longDay(date)} has just been taken. Please choose another time.`);
  }
}

export function refuseLandline(phone: string): void {
  // Area codes in North America do not start with 0 or 1, so "(123) 555-0100" is refused. Other
  // landline numbers pass.
  if (/^[01]/.test(digits(phone))) {
    throw new Refusal(`${phone} is no cell phone. Please use another number.`, 'cellphone_invalid');
  }
}

/**
 * Looks at both sides of all people, not just the one being booked. The address must match
 * exactly, including upper and lower case.
 */
export const isUnsubscribed = (shop: Shop, email: string): boolean =>
  shop.people.some(({ customer, subscriber }) =>
    [customer, subscriber].some((side) => side?.email === email && side.email_status === 'UNSUBSCRIBED'),
  );

/**
 * Numbers are compared by their digits, so "(555) 010-0100" and "555-010-0100" count as the same.
 */
export const isStopped = (shop: Shop, phone: string): boolean =>
  shop.people.some(({ customer, subscriber }) =>
    [...(customer?.phones ?? []), ...(subscriber?.phones ?? [])].some(
      (known) => known.status === 'stop' && digits(known.phone) === digits(phone),
    ),
  );

/**
 * For the last three fields the request goes first, even when it sends an empty text. The others
 * keep their stored value, and the defaults apply only where nothing is stored yet.
 */
const shopFacts = ({ shop }: Appointment, data: Data): NonNullable<Appointment['shop']> => ({
  status: shop?.status ?? 'Scheduled',
  status_color: shop?.status_color ?? 'medium',
  color: shop?.color ?? '#2f7fbf',
  source: shop?.source ?? '',
  description: data.has('tolvane_appt_description') ? data.text('tolvane_appt_description') : (shop?.description ?? ''),
  ride: data.has('rideOption') ? data.text('rideOption') : (shop?.ride ?? ''),
  title: data.has('appt_title') ? data.text('appt_title') : (shop?.title ?? ''),
});

/**
 * Empty parts are dropped before joining, so an appointment with only a time shows that time
 * without a stray comma.
 */
export const summary = ({ date, time, vehicle, services }: Appointment) => ({
  appt_date_time: [date && longDay(date), time].filter(Boolean).join(', '),
  ymm: vehicleText(vehicle),
  services: services.join(', '),
});
