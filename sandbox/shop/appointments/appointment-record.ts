/*
 * Makes blank appointments and turns kept ones into the flat records that lists and editors read.
 * What an appointment holds itself is joined with the person found by its ids and, for an imported
 * one, with the facts under its `shop` field. The long record gathers its parts from the helpers
 * here and from the tag and slot modules; the list item shares a few of those helpers. Nothing is
 * stored here: a record is worked out anew from the shop's present state and today's date.
 */
import { day, daysUntil, longDay, shortDay } from '../days';
import { nameOfUser } from '../history';
import type { Person, PersonIds, Vehicle } from '../people/model';
import { emailsOf, idsOf, nameOf, phoneEntry, phonesOf, vehicleKey } from '../people/people';
import { reachRecord } from '../people/reach';
import type { Shop } from '../shop';
import type { Appointment } from './model';
import { bookableDays, timesOf } from './slots';
import { chosenTags } from './tags';

/**
 * Every text starts as '' rather than undefined, because the readers below fall back with `||`: a
 * blank name or address gives way to the person's own. Without a person both ids are blank too.
 * Callers spread their own values over the result.
 */
export function newAppointment(shop: Shop, person?: Person): Appointment {
  return {
    id: shop.newId(),
    imported: false,
    state: 'scheduled',
    ...(person ? idsOf(person) : { customer_id: '', subscriber_id: '' }),
    name: '',
    email: '',
    phone: '',
    contact: 'none',
    to_email: '',
    to_phone: '',
    vehicle: { year: '', make: '', model: '', key: '' },
    symptoms: [],
    symptom_notes: '',
    services: [],
    service_notes: '',
    date: '',
    time: '',
    place: '',
    drop_off_id: '',
    answer: '',
    reminders: true,
    created_by: '',
  };
}

/**
 * Blank parts drop out before joining, so '2018', 'Ram' and '' give "2018 Ram" without a trailing
 * space, and three blanks give ''.
 */
export const vehicleText = ({ year, make, model }: { year: string; make: string; model: string }): string =>
  [year, make, model].filter(Boolean).join(' ');

/**
 * The one id goes into one of two fields, depending on where the appointment came from, and the
 * other field stays ''. Exactly one is filled as long as the id is not blank.
 */
export const apptIds = ({ id, imported }: Appointment) => ({
  manual_schedule_id: imported ? '' : id,
  schedule_id: imported ? id : '',
});

/** The next time that a vehicle is expected. */
export const nextOf = (vehicle: Vehicle | undefined, shop: Shop): Appointment | undefined =>
  shop.appointments
    .filter(({ state, date, vehicle: { key } }) => state === 'scheduled' && date >= day() && !!vehicle && key.includes(`_${vehicle.id}_`))
    .sort((a, b) => a.date.localeCompare(b.date))[0];

/**
 * A name typed for the appointment wins over the person's; when there is neither, the answer is
 * ''. It needs only the ids and a name, so other things that carry these can be passed as well.
 */
export function whoseName(appointment: PersonIds & { name: string }, shop: Shop): string {
  const person = shop.findPerson(appointment);
  return appointment.name || (person ? nameOf(person) : '');
}

/**
 * Days are "yyyy-MM-dd" texts, so comparing them as text puts them in calendar order. Only the day
 * counts: an appointment at 7:30 AM today is still upcoming in the afternoon. The guard before
 * `longDay` keeps a blank date blank instead of "Invalid Date".
 */
export function apptListItem(appointment: Appointment, shop: Shop): object {
  return {
    id: appointment.id,
    ...apptIds(appointment),
    name: whoseName(appointment, shop),
    ymm: vehicleText(appointment.vehicle),
    appt_date_display: appointment.date && longDay(appointment.date),
    appt_time: appointment.time,
    appt_status: appointment.answer,
    appt_color: appointment.shop?.color ?? '',
    is_upcoming_appt: appointment.state === 'scheduled' && appointment.date >= day(),
    tolvane_appt_status_display: appointment.shop?.status ?? '',
    tolvane_appt_status_color: appointment.shop?.status_color ?? '',
  };
}

/**
 * Later spreads win over earlier keys. `editFields` comes last and repeats `drop_off_location_id`
 * with the same value, so a key added there can silently replace one written above it.
 */
export function appointmentRecord(appointment: Appointment, shop: Shop): object {
  // Renamed to `facts` because `shop` is already the parameter. It is undefined unless the shop's
  // own software supplied it, hence the `?.` and '' wherever it is read.
  const { state, vehicle, date, shop: facts } = appointment;
  const person = shop.findPerson(appointment);
  const phones = person ? phonesOf(person) : [];
  const reach = person && reachRecord(person);
  const { email, phone } = reachOf(appointment, person);
  // A blank text sorts before every date, so without the first test an appointment with no day yet
  // would count as past.
  const past = !!date && date < day();
  // Only these ways of contact can carry a message; 'phone', 'none' and '' get no actions. Showing
  // them also requires that the appointment is neither a draft nor past, but a deleted one keeps
  // them, so that it can be re-added.
  const reachable = ['email', 'text', 'email_text'].includes(appointment.contact);
  const dropOff = shop.locations.find((location) => location.drop_off_location_id === appointment.drop_off_id);
  const creator = shop.users.find(({ profile }) => profile.uid === appointment.created_by);
  return {
    ...apptIds(appointment),
    is_upcoming_appt: state === 'scheduled' && !past,
    is_past_appt: state === 'scheduled' && past,
    is_draft_appt: state === 'draft',
    is_deleted_appt: state === 'deleted',
    appt_deleted: state === 'deleted' ? '1' : '0',
    manual_schedule_step_tracking: appointment.imported ? '' : state === 'draft' ? 'step1' : 'step3',
    appt_response_status: appointment.answer,
    appt_reminder_status: appointment.reminders ? '1' : '0',
    is_show_action: reachable && state !== 'draft' && !past,
    appt_action_options: reachable ? messageActions(appointment) : [],
    created_staff_name: !appointment.imported && creator ? nameOfUser(creator) : '',

    customer_id: appointment.customer_id,
    subscriber_id: appointment.subscriber_id,
    appt_name: whoseName(appointment, shop),
    appt_email: email,
    appt_phone: phone,
    email,
    appt_contact_method: appointment.contact,
    user_phone_array_new: phones.map(phoneEntry),
    user_email_array: person ? emailsOf(person) : {},
    appt_email_list_array: reach?.email_list_array ?? [],
    appt_phone_list_array: reach?.phone_list_array ?? [],
    is_ios_installed: !!person?.subscriber?.ios.on,
    ios_push_on_count: person?.subscriber?.ios.on ?? 0,
    is_android_installed: !!person?.subscriber?.android.on,
    android_push_on_count: person?.subscriber?.android.on ?? 0,
    selected_communication_email_value: appointment.to_email,
    selected_communication_phone_value: appointment.to_phone,

    appt_date: date,
    appt_date_display: date && longDay(date),
    appt_time: appointment.time,
    end_datetime: '',
    dropoff_time: '',
    pickup_time: '',
    my_location: appointment.place,
    drop_off_location_id: appointment.drop_off_id,
    drop_off_location_address: dropOff?.location_name_for_dropdown ?? '',

    appt_service: appointment.services.join(','),
    optional_service_notes: appointment.service_notes,
    selected_symptom_tag_list: appointment.symptoms.join(','),
    optional_symptom_notes: appointment.symptom_notes,

    year_make_model: vehicleText(vehicle),
    ymm: vehicleText(vehicle),
    ...vehicleFacts(appointment, person),

    tekmetric_appointment_url:
      appointment.imported && shop.settings.is_tekmetric_live_api
        ? `https://www.trellisor.example/tekmetric/appointments/${appointment.id}`
        : '',
    tolvane_appt_status_display: facts?.status ?? '',
    tolvane_appt_status_color: facts?.status_color ?? '',
    ride_option_name: facts?.ride ?? '',
    appointment_option_name: facts ? (appointment.place === 'drop_off_vehicle' ? 'Drop-off' : 'Wait') : '',
    color: facts?.color ?? '',
    tolvane_leadsource: facts?.source ?? '',
    tolvane_appt_description: facts?.description ?? '',
    ...editFields(appointment, shop, person),
  };
}

/** What only the editors read. */
function editFields(appointment: Appointment, shop: Shop, person: Person | undefined): object {
  // The name, email and phone are passed on as typed, without the fallback to the person that
  // `appt_name` and `appt_email` have. The appointment's own id goes to `timesOf` so that the time
  // it holds itself still counts as free and stays on offer. A vehicle with a year but no key is
  // one typed by hand.
  const { id, name, email, phone, vehicle, date, drop_off_id, shop: facts } = appointment;
  return {
    cust_subs_data: person ? reachRecord(person) : '',
    // The car is being worked on.
    is_appt_can_change_customer: facts?.status !== 'In Progress',
    b_name: name,
    b_email: email,
    b_cell_phone: phone,
    email_spam_ignore: '0',
    cell_spam_ignore: '0',
    vehicle_option: vehicle.year && !vehicle.key ? 'custom_vehicle' : '',
    search_vehicle: vehicle.key,
    search_vehicle_display: vehicle.key ? [vehicle.year, vehicle.make, vehicle.model].join('/') : '',
    vehicle_year: vehicle.year,
    vehicle_make: vehicle.make,
    vehicle_model: vehicle.model,
    ...chosenTags(appointment.symptoms, appointment.services),
    drop_off_location_id: drop_off_id,
    ...bookableDays(drop_off_id),
    appt_time_data: timesOf(shop, date, id, drop_off_id).flatMap(({ time, isFree }) => (isFree ? [time] : [])),
    appt_title: facts?.title ?? '',
    ride_option_code: facts?.ride ?? '',
  };
}

/**
 * A deleted appointment can only be brought back; any other state can be updated or removed.
 * Drafts get the second list too, but `is_show_action` is false for them.
 */
const messageActions = ({ state }: Appointment): object[] =>
  state === 'deleted'
    ? [{ text: 'Re-Add & Send Message', type: 'undo_n_send', page_title: 'Re-Add Appointment' }]
    : [
        { text: 'Send Updated Confirmation Request', type: 'appt_updated', page_title: 'Updated Appointment' },
        { text: 'Remove & Send Message', type: 'appt_removed_with_msg', page_title: 'Remove Appointment' },
      ];

/** Of a vehicle that the shop's own software knows. */
function vehicleFacts({ imported, vehicle: { key } }: Appointment, person: Person | undefined): object {
  // Keys are built again for each of the person's vehicles and compared with the stored one. A
  // vehicle typed by hand, or an appointment without a person, finds nothing and ends in the short
  // answer below.
  const vehicle = person?.vehicles.find((other) => vehicleKey(person, other) === key);
  if (!imported || !vehicle) {
    return { is_tolvane_vehicle_info: false };
  }
  // The `!` holds because a vehicle was found, and that could only come from a person. `daysUntil`
  // is negative for the past: a visit 364 days ago gives -364 and counts as last serviced, one 365
  // days ago does not.
  const visit = person!.visits.find((other) => other.vehicle.id === vehicle.id);
  return {
    is_tolvane_vehicle_info: true,
    vehicle_make_logo_img: '',
    trim_level: vehicle.trim,
    vehicle_filter_for_service: vehicle.id,
    vehicle_service_status_text: visit ? `Last serviced ${shortDay(visit.date)}` : 'Not serviced yet',
    is_vehicle_last_serviced: !!visit && daysUntil(visit.date) > -365,
    is_vehicle_inactive: false,
    upcoming_appt_text: '',
    is_vehicle_upcoming_appt: false,
    vehicle_filter: vehicle.id,
    ronumber: visit?.progress ? visit.ro : '',
  };
}

/** Where messages about an appointment go: what was typed for it, or what was chosen of the person. */
export function reachOf({ email, phone, to_email, to_phone }: Appointment, person?: Person) {
  // The entry whose key was chosen comes first, then what was typed, then the first entry of the
  // person, then ''. A chosen key that matches no entry simply falls through, as does an entry
  // with a blank address, since `||` skips blanks.
  const known = person && reachRecord(person);
  const emails = known?.email_list_array ?? [];
  const phones = known?.phone_list_array ?? [];
  return {
    email: emails.find(({ email_value }) => email_value === to_email)?.email || email || emails[0]?.email || '',
    phone: phones.find(({ phone_value }) => phone_value === to_phone)?.phone || phone || phones[0]?.phone || '',
  };
}
