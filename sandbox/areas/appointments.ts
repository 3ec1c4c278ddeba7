/*
 * Answers the app's requests about a shop's appointments: folders, search, single records and
 * changes. Reading starts in `inFolder`, which picks and sorts; the folder list and the search
 * then pass through `byDay`, which groups by date, before a page is cut. Changes go through `act`
 * and `saveDraft`, which alter the objects in `shop.appointments` in place, so the next list shows
 * them. Except when a draft is deleted, both also add a history entry under the appointment's id,
 * which the log request reads back.
 */
import {
  appointmentRecord,
  apptIds,
  apptListItem,
  newAppointment,
  vehicleText,
  whoseName,
} from '../appointment-record';
import { area, Refusal, type Request } from '../area';
import type { Data } from '../data';
import { day, longDay, minutes } from '../days';
import { addEntry, historyOf } from '../history';
import type { Appointment } from '../model';
import { emailsOf, matches, phonesOf, requestedIds } from '../people';
import { pageOf } from '../paging';
import type { Shop } from '../world';
import { askedPerson } from './customers';

/**
 * Page titles, keyed by folder mode and also by the narrower spans of the upcoming folder; a
 * span's title wins over its mode's.
 */
const folders: Record<string, string> = {
  upcoming: 'Appointments',
  today: 'Today',
  tomorrow: 'Tomorrow',
  week: 'Next 7 Days',
  month: 'Next 30 Days',
  history: 'Past Appts',
  draft: 'Drafts',
  deleted: 'Deleted Appts',
};

/**
 * First and last day counted from today, both included: `week` on the 10th runs from the 10th to
 * the 17th.
 */
const spans: Record<string, [number, number]> = { today: [0, 0], tomorrow: [1, 1], week: [0, 7], month: [0, 30] };

export const appointments = area({
  get_schedule_folder_data: (_, shop) => ({
    schedule_folder_data: Object.fromEntries(
      Object.keys(spans).map((type) => [`is_show_${type}_folder`, inFolder(shop, 'upcoming', type).length > 0]),
    ),
  }),

  get_schedule_list: ({ data }, shop) => {
    const mode = data.text('appt_mode') || 'upcoming';
    // The span is read for the upcoming folder alone, so one left over in the request can't narrow
    // the drafts or the history.
    const type = mode === 'upcoming' ? data.text('upcoming_type') : '';
    // Grouping comes before paging, so a page is made of whole days and no day is split between
    // two pages. Drafts are paged one by one.
    const { rows, more, next } = pageOf(byDay(inFolder(shop, mode, type), mode, shop), data, 8);
    return {
      schedule_list_page_name: folders[type || mode] ?? '',
      schedule_list_data: rows,
      is_more_schedule: more,
      next_page: next,
    };
  },

  get_schedule_search_list: ({ data }, shop) => {
    const mode = data.text('search_mode') || 'appt';
    // A search for appointments covers what is to come and what is past, but neither drafts nor
    // deleted ones; any other mode is itself the folder to search.
    const found = (mode === 'appt' ? ['upcoming', 'history'] : [mode])
      .flatMap((folder) => inFolder(shop, folder))
      .filter((appointment) => isSearched(appointment, data, shop));
    const { rows, more, next } = pageOf(byDay(found, mode, shop), data, 8);
    return { search_schedule_list_data: rows, is_more_search_schedule: more, next_page: next };
  },

  get_subs_cust_schedule_list: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    const all = inFolder(shop, data.text('cal_type') || 'upcoming');
    // Compares the person objects themselves, so an appointment counts as the customer's own when
    // `findPerson` leads to the very same object, whichever of the ids it carries.
    const own = all.filter((appointment) => shop.findPerson(appointment) === person);
    const { rows, more, next } = pageOf(own, data);
    return {
      subs_cust_schedule_list_data: rows.map((appointment) => apptListItem(appointment, shop)),
      is_more_subs_cust_schedule: more,
      next_page: next,
    };
  },

  get_single_appointment_details: ({ data }, shop) => ({
    single_appt_data: appointmentRecord(askedAppointment(data, shop), shop),
  }),

  get_single_appt_log_history: ({ data }, shop) => ({
    log_history_list_data: historyOf(shop, askedAppointment(data, shop).id),
  }),

  change_appt_reminder_status: ({ data }, shop) => {
    const appointment = askedAppointment(data, shop);
    appointment.reminders = data.on('appt_reminder_status');
    return { message: `Appointment reminders are now ${appointment.reminders ? 'on' : 'off'}.` };
  },

  send_manual_appt_action: act,
  send_tolvane_appt_action: act,
  save_manual_draft_appointment: saveDraft,
  save_tolvane_draft_appointment: saveDraft,
});

function askedAppointment(data: Data, shop: Shop): Appointment {
  // The manual id wins when both are sent. Without either, nothing is found and the request is
  // refused.
  const id = data.text('manual_schedule_id') || data.text('schedule_id');
  const appointment = shop.appointments.find((other) => other.id === id);
  if (!appointment) {
    throw new Refusal('Sorry! This appointment could not be found.');
  }
  return appointment;
}

/** The appointments of a folder, the next one first; what is past starts with the latest. */
function inFolder(shop: Shop, mode: string, type = ''): Appointment[] {
  // No span, or an unknown one, means from today on without an end.
  const [from, to] = spans[type] ?? [0, Infinity];
  const past = mode === 'history';
  return shop.appointments
    .filter(({ state, date }) => {
      // These two go by state alone, since a draft may have no date to compare.
      if (mode === 'draft' || mode === 'deleted') {
        return state === mode;
      }
      // Dates are compared as text, which is right only while they are written year first with
      // padded numbers. An appointment earlier today is still upcoming, as only days before today
      // are past. The test for `Infinity` comes first so that `day` is never asked for an endless
      // offset.
      const fits = past ? date < day() : date >= day(from) && (to === Infinity || date <= day(to));
      return state === 'scheduled' && fits;
    })
    .sort((a, b) => (past ? -1 : 1) * a.date.localeCompare(b.date) || minutes(a.time) - minutes(b.time));
}

/** Rows under the heading of their day; drafts may have none and stay flat. */
function byDay(list: Appointment[], mode: string, shop: Shop): object[] {
  const row = (appointment: Appointment) => apptListItem(appointment, shop);
  if (mode === 'draft') {
    return list.map(row);
  }
  // The set keeps dates in the order they first appear, so the headings follow the order of the
  // list. With the dates 5, 5, 7 there are two groups, of two rows and one.
  return [...new Set(list.map(({ date }) => date))].map((date) => ({
    id: date,
    appt_date_display: date === day() ? `Today, ${longDay(date)}` : longDay(date),
    is_today: date === day(),
    app_list: list.filter((appointment) => appointment.date === date).map(row),
  }));
}

/**
 * Looks at what was written on the appointment as well as at the addresses and numbers of the
 * person it belongs to, so it is found by either. Without a known person the appointment's own
 * details must do.
 */
function isSearched(appointment: Appointment, data: Data, shop: Shop): boolean {
  const person = shop.findPerson(appointment);
  return matches(data, {
    names: [whoseName(appointment, shop), appointment.email, ...Object.values(person ? emailsOf(person) : {})],
    phones: [appointment.phone, ...(person ? phonesOf(person).map(({ phone }) => phone) : [])],
  });
}

/** Removes, adds again or asks again, and tells the customer when a message came along. */
function act({ data, session }: Request, shop: Shop) {
  const appointment = askedAppointment(data, shop);
  const action = data.text('action_type');
  if (action.startsWith('appt_removed')) {
    // A draft is taken out of the list for good, so it can't be added again, and no history is
    // written. A scheduled appointment only changes its state and can come back through `undo`.
    if (appointment.state === 'draft') {
      shop.appointments.splice(shop.appointments.indexOf(appointment), 1);
      return { message: 'Draft deleted.', is_draft_deleted: true };
    }
    appointment.state = 'deleted';
  } else if (action.startsWith('undo')) {
    appointment.state = 'scheduled';
  }
  // The customer's answer belongs to the appointment as it was, so an update or a reset clears it
  // and a new one can be given.
  if (action === 'appt_updated' || action.includes('reset_status')) {
    appointment.answer = '';
  }
  const [message, kind] = action.startsWith('appt_removed')
    ? ['Appointment removed.', 'is_appt_only_removed']
    : action.startsWith('undo')
      ? ['Appointment added again.', 'is_appt_re_added']
      : ['Appointment updated.', 'is_appt_updated'];
  // Without a contact method `told` is an empty string, and spreading that adds nothing to the
  // entry. A method that contains both `email` and `text` marks both ways as delivered.
  const contact = data.text('appt_contact_method');
  const told = contact && {
    is_staff_reply: true,
    note: data.text('sms_content') || data.text('email_message_content'),
    ...(contact.includes('email') && { is_action_sent_by_email: true, email_status: 'delivered' }),
    ...(contact.includes('text') && { is_action_sent_by_sms: true, sms_status: 'delivered' }),
  };
  // The history name is the message without its full stop: "Appointment removed." becomes
  // "Appointment removed".
  addEntry(shop, appointment.id, {
    user: session.user,
    fields: { [kind]: true, log_history_name: message.slice(0, -1), ...summary(appointment), ...told },
  });
  return { message, is_draft_deleted: false };
}

/** Saves what the draft of the app holds, finished or not. */
function saveDraft({ data, session }: Request, shop: Shop) {
  const isNew = !data.text('manual_schedule_id') && !data.text('schedule_id');
  const appointment = isNew ? newAppointment(shop) : askedAppointment(data, shop);
  const action = data.text('action_type');
  // Any other action schedules the appointment, also one that was a draft. With this action a new
  // one becomes a draft, and an existing one keeps its state.
  const asItIs = action === 'update_draft_or_schedule';
  // The form is saved as a whole: each field listed here is overwritten, also with an empty value,
  // so the app must send all of them. Only `answer` and `created_by` are left alone unless their
  // condition holds.
  Object.assign(appointment, {
    ...requestedIds(data),
    state: !asItIs ? 'scheduled' : isNew ? 'draft' : appointment.state,
    name: data.text('b_name'),
    email: data.text('b_email'),
    phone: data.text('b_cell_phone'),
    contact: data.text('contact_method'),
    to_email: data.text('commu_email_type'),
    to_phone: data.text('commu_phone_type'),
    vehicle: {
      year: data.text('vehicle_year'),
      make: data.text('vehicle_make'),
      model: data.text('vehicle_model'),
      option: data.text('vehicle_option'),
      key: data.text('search_vehicle'),
    },
    symptoms: data.texts('symptom_item_name'),
    symptom_notes: data.text('optional_symptom_notes'),
    services: data.texts('service_item_name'),
    service_notes: data.text('optional_service_notes'),
    date: data.text('appt_date'),
    time: data.text('appt_time'),
    place: data.text('my_location'),
    drop_off_id: data.text('drop_off_location_id'),
    ...(action.includes('reset_status') && { answer: '' }),
    ...(isNew && { created_by: session.user.profile.uid }),
  });
  // Put on the list only after it is filled in; an existing one is there already and must not be
  // added twice.
  if (isNew) {
    shop.appointments.push(appointment);
  }
  const draft = appointment.state === 'draft';
  const [added, updated] = draft
    ? ['is_draft_appt', 'is_draft_appt_updated']
    : ['is_added_to_schedule', 'is_appt_updated'];
  const message = `${draft ? 'Draft' : 'Appointment'} ${isNew ? 'added' : 'updated'}.`;
  addEntry(shop, appointment.id, {
    user: session.user,
    fields: { [isNew ? added : updated]: true, log_history_name: message.slice(0, -1), ...summary(appointment) },
  });
  return { message, ...apptIds(appointment), is_draft_appt: draft };
}

/**
 * What the history keeps of the appointment at that moment, as text, so later changes don't alter
 * it. Without a time the first field is just the date, with no comma left over.
 */
const summary = ({ date, time, vehicle, services }: Appointment) => ({
  appt_date_time: [date && longDay(date), time].filter(Boolean).join(', '),
  ymm: vehicleText(vehicle),
  services: services.join(', '),
});
