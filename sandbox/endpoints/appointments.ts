/*
 * Lists and searches the appointments of a shop and acts on single ones. The lists start from
 * inFolder, which picks and sorts; listed or pageOf then cuts out a page and shapes its rows. An
 * action goes through act, which changes the appointment first and then writes the change and any
 * messages to its history. The wording of such a message is prepared beforehand by messageFor, in
 * a call of its own.
 */
import { area, type Request } from '../http/area';
import type { Data } from '../http/data';
import { appointmentRecord, apptListItem, whoseName } from '../shop/appointments/appointment-record';
import type { Appointment } from '../shop/appointments/model';
import { day, longDay, minutes } from '../shop/days';
import { addEntry, historyOf } from '../shop/history';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';
import { askedAppointment, saveAppointment, summary } from './shared/save-appointment';
import { isFound, isSearched, requestedIds } from './shared/search';

/**
 * Modes and the narrower types of upcoming share this one table, which is why the title is looked
 * up by type first and by mode after that.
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
 * First and last day counted from today, both included: week runs from today through the seventh
 * day after it.
 */
const spans: Record<string, [number, number]> = { today: [0, 0], tomorrow: [1, 1], week: [0, 7], month: [0, 30] };

export const appointments = area({
  get_schedule_folder_data: (_, shop) => {
    // A narrower folder is offered only when at least one scheduled appointment falls into it.
    const shown = (type: string) => inFolder(shop, 'upcoming', type).length > 0;
    return {
      schedule_folder_data: {
        is_show_today_folder: shown('today'),
        is_show_tomorrow_folder: shown('tomorrow'),
        is_show_week_folder: shown('week'),
        is_show_month_folder: shown('month'),
      },
    };
  },

  get_schedule_list: ({ data }, shop) => {
    const mode = data.text('appt_mode') || 'upcoming';
    // A type sent along with another mode is dropped, since it would otherwise decide the title of
    // the list.
    const type = mode === 'upcoming' ? data.text('upcoming_type') : '';
    const { rows, more, next } = listed(inFolder(shop, mode, type), mode === 'draft', data, shop);
    return {
      schedule_list_page_name: folders[type || mode] ?? '',
      schedule_list_data: rows,
      is_more_schedule: more,
      next_page: next,
    };
  },

  get_schedule_search_list: ({ data }, shop) => {
    const mode = data.text('search_mode');
    // Drafts and deleted ones are searched by themselves. Any other mode searches the whole
    // schedule, and the results keep this order: upcoming days from the next one on, then past
    // days from the latest back.
    const searched = ['draft', 'deleted'].includes(mode) ? [mode] : ['upcoming', 'history'];
    const found = searched.flatMap((mode) => inFolder(shop, mode)).filter((appointment) => isSought(appointment, data, shop));
    const { rows, more, next } = listed(found, mode === 'draft', data, shop);
    return { search_schedule_list_data: rows, is_more_search_schedule: more, next_page: next };
  },

  get_subs_cust_schedule_list: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    // Compares the objects themselves, so findPerson and askedPerson must both return the person
    // held by the shop and not a copy.
    const theirs = inFolder(shop, data.text('cal_type')).filter((appointment) => shop.findPerson(appointment) === person);
    const { rows, more, next } = pageOf(theirs, data, (appointment) => apptListItem(appointment, shop));
    return { subs_cust_schedule_list_data: rows, is_more_subs_cust_schedule: more, next_page: next };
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

  get_appt_template_data: ({ data }, shop) => ({ template_data: messageFor(data, shop) }),

  send_manual_appt_action: act,
  send_tolvane_appt_action: act,
  save_manual_draft_appointment: (request, shop) => saveAppointment(request, shop),
  save_tolvane_draft_appointment: (request, shop) => saveAppointment(request, shop),
});

/** Appointments come by day; drafts may have none yet, and come without headings. */
function listed(list: Appointment[], flat: boolean, data: Data, shop: Shop) {
  const item = (appointment: Appointment) => apptListItem(appointment, shop);
  // Gathers the day's appointments from the whole list, so a day is never split between two pages.
  const dayOf = (date: string) => ({
    id: date,
    appt_date_display: date === day() ? `Today, ${longDay(date)}` : longDay(date),
    is_today: date === day(),
    app_list: list.filter((appointment) => appointment.date === date).map(item),
  });
  // Drafts are paged one by one, the others by day. The Set keeps the order in which days first
  // appear, so the sorting of inFolder carries over to the headings.
  return flat ? pageOf(list, data, item) : pageOf([...new Set(list.map(({ date }) => date))], data, dayOf, 8);
}

/**
 * The contact details written on the appointment are searched as they stand. What is left of it
 * goes to findPerson, so that a match on the connected person is enough too.
 */
function isSought({ name, email, phone, ...ids }: Appointment, data: Data, shop: Shop): boolean {
  const person = shop.findPerson(ids);
  return isFound(data, [name, email], [phone]) || (!!person && isSearched(person, data));
}

/** The appointments of a folder, the next one first; what is past starts with the latest. */
function inFolder(shop: Shop, mode: string, type = ''): Appointment[] {
  // Without a known type the span is open: from today on, with no last day.
  const [from, to] = spans[type] ?? [0, Infinity];
  const past = mode === 'history';
  // Filtering makes a new array, so the sort doesn't reorder the shop's own list. Only the days
  // are reversed for the past; within a day the times still run from early to late.
  return shop.appointments
    .filter(({ state, date }) => {
      if (mode === 'draft' || mode === 'deleted') {
        return state === mode;
      }
      // Dates are compared as strings, so they need a format that sorts by time. An open end is
      // tested first, which keeps Infinity from being passed to day.
      const fits = past ? date < day() : date >= day(from) && (to === Infinity || date <= day(to));
      return state === 'scheduled' && fits;
    })
    .sort((a, b) => (past ? -1 : 1) * a.date.localeCompare(b.date) || minutes(a.time) - minutes(b.time));
}

/** Removes from the schedule, brings back, or asks the customer anew; a message may go along. Of a draft nothing is left. */
function act({ data, session }: Request, shop: Shop) {
  const appointment = askedAppointment(data, shop);
  const action = data.text('action_type');
  // Tested at the start of the name, so an action that begins with undo counts as bringing back
  // even if it mentions the removal further on.
  const isRemoved = action.startsWith('appt_removed');
  // Whatever the action is, a draft is taken out of the shop's list and the function ends here,
  // with no history entry and no message.
  if (appointment.state === 'draft') {
    shop.appointments.splice(shop.appointments.indexOf(appointment), 1);
    return { message: 'Draft deleted.', is_draft_deleted: true };
  }
  const done = isRemoved ? 'removed' : action.startsWith('undo') ? 're-added' : 'updated';
  appointment.state = isRemoved ? 'deleted' : 'scheduled';
  // Forgets the customer's answer, since it was given to the earlier state of the appointment. A
  // plain undo keeps it.
  if (action === 'appt_updated' || action.includes('reset_status')) {
    appointment.answer = '';
  }
  // Comes after the changes above, so that summary describes the appointment as it is now.
  addEntry(shop, appointment.id, {
    user: session.user,
    fields: {
      [isRemoved ? 'is_appt_only_removed' : 'is_appt_updated']: true,
      log_history_name: `Appointment ${done}`,
      ...summary(appointment),
    },
  });
  // One more entry for each way the message goes out. With neither e-mail nor text chosen, the
  // entry above remains the only one.
  for (const way of waysOf(data.text('appt_contact_method'))) {
    const fields = { is_staff_reply: true, log_history_name: `Appointment ${done}`, ...sentBy[way](data) };
    addEntry(shop, appointment.id, { user: session.user, fields });
  }
  return { message: `Appointment ${done}.` };
}

/**
 * Looks for whole parts between underscores: "email_text" gives both ways, an empty method gives
 * none. The order is e-mail first, whatever the method says.
 */
const waysOf = (method: string) => (['email', 'text'] as const).filter((way) => method.split('_').includes(way));

/** What the history shows of a message. */
const sentBy = {
  email: (data: Data) => ({
    is_action_sent_by_email: true,
    email_status: 'delivered',
    note: `${data.text('email_message_subject')}\n${data.text('email_message_content')}`,
  }),
  text: (data: Data) => ({ is_action_sent_by_sms: true, sms_status: 'delivered', note: data.text('sms_content') }),
};

/** What the shop writes to the customer with an action, about an appointment as it stands or as it is being written. */
function messageFor(data: Data, shop: Shop): object {
  const id = data.text('manual_schedule_id') || data.text('schedule_id');
  // Nothing is found for an appointment that is still being written; the wording then rests on the
  // request alone.
  const known = shop.appointments.find((appointment) => appointment.id === id);
  // What is in the form wins over what was saved, so the message fits changes that are not stored
  // yet.
  const date = data.text('appt_date') || known?.date;
  const time = data.text('appt_time') || known?.time;
  const written = { name: data.text('b_name'), ...requestedIds(data) };
  // Takes the name in the form, then that of the saved appointment, and keeps the part before the
  // first space: "Ann Miller" is greeted as "Ann". With no name at all the greeting reads "Hi
  // there".
  const name = (whoseName(written, shop) || (known && whoseName(known, shop)) || 'there').split(' ')[0];
  const when = `${date ? longDay(date) : 'a day to be agreed'}${time ? ` at ${time}` : ''}`;
  const removed = data.text('template_type').startsWith('appt_removed');
  // Begins in lower case because the text message runs on after the greeting. The e-mail starts a
  // new paragraph with it and capitalizes the first letter below.
  const text = removed
    ? `your appointment on ${when} has been removed.`
    : `we look forward to seeing you on ${when}. Please confirm by answering this message.`;
  return {
    subject: `${removed ? 'Removed' : 'Your'} appointment at ${shop.name}`,
    default_econtent: `Hi ${name},\n\n${text[0].toUpperCase()}${text.slice(1)}\n\n${shop.name}`,
    text_alerts_content: `${shop.name}: Hi ${name}, ${text}`,
  };
}
