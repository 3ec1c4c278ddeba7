/*
 * Runs the shop's inbox: folders, search, trash, replies, blocked senders, and the link between an
 * appointment request and a scheduled appointment. Handlers change the messages that inbox(shop)
 * returns in place, and those that return shop.unread() call it after the change so that the
 * counts are current. change, allow and answer each build handlers that differ in a few values.
 * Replies and connections also add an entry under the message's ID, which the log history reads
 * back.
 */
import { area, Refusal, type Request } from '../http/area';
import { Data } from '../http/data';
import { apptIds, vehicleText, whoseName } from '../shop/appointments/appointment-record';
import { day, longDay } from '../shop/days';
import { addEntry, historyOf } from '../shop/history';
import { inbox, inboxListItem, inboxRecord, inFolder } from '../shop/inbox/inbox';
import { kinds, type InboxMessage, type Kind } from '../shop/inbox/model';
import { digits, idsOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { pageOf } from './shared/paging';
import { isSearched } from './shared/search';

/**
 * Counts within the messages it is given, so the caller decides on folder and trash.
 */
const unread = (messages: InboxMessage[]): number => messages.filter((message) => message.unread).length;

/** Changes one message or many, and tells how many are unread now. */
const change =
  (fields: Partial<InboxMessage>, message: string) =>
  ({ data }: Request, shop: Shop) => {
    // The ID may come as a single value or as a list. Both are read, an ID found in both does no
    // harm, and unknown IDs are passed over.
    const ids = [data.text('inbox_msg_id'), ...data.texts('inbox_msg_id')];
    for (const one of inbox(shop).filter(({ id }) => ids.includes(id))) {
      Object.assign(one, fields);
    }
    return { message, ...shop.unread() };
  };

/** A stranger is found by what he wrote of himself. */
function isFrom({ name, email, phone }: InboxMessage, data: Data): boolean {
  const word = data.text('searchby').toLowerCase();
  return data.text('search_type') === 'phone'
    ? digits(phone).includes(digits(word))
    : [name, email].some((text) => text.toLowerCase().includes(word));
}

/** Blocks the senders who have an address or a domain in common, or lets them write again. */
const allow =
  (field: 'visitor_ip' | 'email', name: string, flag: string) =>
  ({ data }: Request, shop: Shop) => {
    const source = (address: unknown) => String(address).split('@').at(-1);
    // Any type other than 'unblock' blocks.
    const isSafe = data.text('type') === 'unblock';
    for (const message of inbox(shop)) {
      // The e-mail address is a field of the message itself, the IP address one of its facts. The
      // flag is written on every message from that source, trashed ones included.
      if (source(field === 'email' ? message.email : message.facts[field]) === source(data.text(name))) {
        message.facts[flag] = isSafe;
      }
    }
    return { message: `${source(data.text(name))} is ${isSafe ? 'allowed again' : 'blocked'}.` };
  };

const template = ({ data }: Request, shop: Shop, subject: string, text: string) => ({
  template_data: {
    subject: `${subject} at ${shop.name}`,
    default_econtent: `Hi ${data.text('name')},\n\n${text}\n\n${shop.name}`,
    text_alerts_content: `${shop.name}: ${text}`,
  },
});

/** Sends an answer by the ways that it names, and keeps it in the message's history. */
const answer =
  (log_history_name: string) =>
  ({ data, session }: Request, shop: Shop) => {
    const message = askedMessage(data, shop);
    const way = data.text('contact_method');
    // The method is searched for both words, so a value containing 'email' and 'text' sends both
    // ways.
    const [byEmail, byText] = [way.includes('email'), way.includes('text')];
    if (!byEmail && !byText) {
      throw new Refusal('Please choose how to reply.');
    }
    // Set only after the method is known, so a refused reply does not leave the message marked as
    // answered.
    message.answered = true;
    addEntry(shop, message.id, {
      user: session.user,
      fields: {
        is_staff_reply: true,
        ...(byEmail && { is_action_sent_by_email: true, email_status: 'pending' }),
        ...(byText && { is_action_sent_by_sms: true, sms_status: 'delivered' }),
        log_history_name,
        note: data.text(byEmail ? 'email_message_content' : 'sms_content'),
      },
    });
    return { message: 'Your reply was sent.' };
  };

export const inboxArea = area(
  {
    // Folder counts cover unread messages outside the trash; the trash count covers everything in
    // it, read or not.
    get_inbox_folder_data: (_, shop) => ({
      inbox_folder_data: {
        total_inbox_count: unread(inFolder(shop, 'all', false)),
        folder_list: Object.entries(kinds).map(([id, title]) => ({
          id,
          title,
          unread_inbox_count: unread(inFolder(shop, id, false)),
        })),
        trash_inbox_count: inFolder(shop, 'all', true).length,
      },
    }),

    get_inbox_list: ({ data }, shop) => {
      const template = data.text('template_id') || 'all';
      const trash = data.on('trash_status');
      const { rows, more, next } = pageOf(inFolder(shop, template, trash), data, (message) => inboxListItem(message, shop));
      // A folder that kinds does not know, such as the default 'all', is titled Inbox.
      return {
        inbox_message_list_page_name: trash ? 'Trash' : (kinds[template as Kind] ?? 'Inbox'),
        inbox_message_list_data: rows,
        is_trash_inbox_list: trash,
        is_more_inbox: more,
        next_page: next,
        ...shop.unread(),
      };
    },

    get_inbox_search_list: ({ data }, shop) => {
      const mode = data.text('search_mode');
      // Without a mode the search covers inbox and trash together; 'trash' narrows it to the trash
      // and any other mode to the rest.
      const found = inbox(shop).filter(
        (message) => (!mode || message.trash === (mode === 'trash')) && isFrom(message, data),
      );
      const { rows, more, next } = pageOf(found, data, (message) => inboxListItem(message, shop));
      return { search_inbox_list_data: rows, is_more_inbox_list: more, next_page: next };
    },

    trash_inbox_message: change({ trash: true }, 'Message moved to the trash.'),
    undo_trash_inbox_message: change({ trash: false }, 'Message restored.'),
    mark_as_read_inbox_message: change({ unread: false }, 'Marked as read.'),
    mark_as_unread_inbox_message: change({ unread: true }, 'Marked as unread.'),
    trash_all_inbox_list: ({ data }, shop) => {
      // Empties one folder when template_id names it, otherwise the whole inbox. The unread marks
      // are left as they were.
      inFolder(shop, data.text('template_id') || 'all', false).forEach((message) => (message.trash = true));
      return { message: 'All messages were moved to the trash.' };
    },

    get_single_inbox_message_details: ({ data }, shop) => {
      const message = askedMessage(data, shop);
      // Opening a message marks it as read. This comes before the record and the counts are built,
      // so both show the new state.
      message.unread = false;
      return { single_inbox_message_data: inboxRecord(message, shop), ...shop.unread() };
    },
    get_single_inbox_message_log_history: ({ data }, shop) => {
      const { id, appointment, facts } = askedMessage(data, shop);
      // A request's history may also stand under its appointment or review. Where there is none,
      // the message's own ID fills the place, so no empty ID is searched for.
      return { log_history_list_data: historyOf(shop, id, appointment || id, String(facts['review_id'] ?? id)) };
    },

    get_appointment_reply_template_data: (request, shop) => {
      const reply = request.data.record('message_inbox_reply_data');
      // longDay is called only for a date that was given, and filter drops a missing part, so a
      // time alone appears without a stray comma.
      const time = [reply.text('appt_date') && longDay(reply.text('appt_date')), reply.text('appt_time')].filter(Boolean).join(', ');
      const isOther = request.data.text('template_type') === 'appt_alternate';
      return template(request, shop, 'Your appointment', isOther ? `We can offer you ${time}.` : `See you on ${time}.`);
    },
    get_contact_reply_template_data: (request, shop) => {
      const services = request.data.list('service_with_estimate_list');
      // One line for each service, such as Oil change: $40.
      const prices = services.map((service) => `${service.text('name')}: $${service.text('estimate')}`).join('\n');
      return request.data.text('template_type') === 'quote'
        ? template(request, shop, 'Your quote', prices)
        : template(request, shop, 'Your question', request.data.text('question_reply'));
    },
    send_appointment_reply: answer('Appointment Reply Sent'),
    send_contact_question_reply: answer('Question Reply Sent'),
    send_contact_quote_reply: answer('Quote Reply Sent'),

    get_not_connected_appt_list: ({ data }, shop) => {
      // Appointments that a message already points to are not offered again. Undoing the
      // connection brings them back.
      const taken = inbox(shop).map(({ appointment }) => appointment);
      const found = shop.appointments.filter((appointment) => {
        const person = shop.findPerson(appointment);
        const word = data.text('search_by_appt');
        // Digits and dashes alone are taken for a phone number: 555-01 searches phones, ann
        // searches names and addresses. An empty word does not fit the pattern and counts as the
        // latter.
        const type = /^[\d-]+$/.test(word) ? 'phone' : 'email_name';
        // Dates are compared from today on, today included.
        const isFree = appointment.state === 'scheduled' && appointment.date >= day() && !taken.includes(appointment.id);
        // A Data is made by hand so that isSearched, which reads its word and type from a request,
        // can be used here too.
        return isFree && !!person && isSearched(person, new Data({ searchby: word, search_type: type }));
      });
      const { rows, more, next } = pageOf(found, data, (appointment) => ({
        ...apptIds(appointment),
        name: whoseName(appointment, shop),
        appt_date_time: `${longDay(appointment.date)}, ${appointment.time}`,
        ymm: vehicleText(appointment.vehicle),
      }));
      return { appt_connect_list_data: rows, is_more_not_connected_appt_list: more, next_page: next };
    },
    connect_appt_request_with_schedule_appt: ({ data, session }, shop) => {
      // The request's ID is the message's with a prefix: request-5 belongs to message 5.
      const message = inbox(shop).find(({ id }) => data.text('appt_request_id') === `request-${id}`);
      const id = data.text('manual_schedule_id') || data.text('schedule_id');
      // Both ends are checked before the link is written, so a message cannot be tied to an
      // appointment that does not exist.
      if (!message || !shop.appointments.some((appointment) => appointment.id === id)) {
        throw new Refusal('Sorry! This appointment could not be found.');
      }
      message.appointment = id;
      const fields = { is_added_to_schedule: true, log_history_name: 'Connected to a scheduled appointment' };
      addEntry(shop, message.id, { user: session.user, fields });
      return { message: 'The request is connected.' };
    },
    undo_connection_bw_appt_req_n_schedule: ({ data }, shop) => {
      const id = data.text('manual_schedule_id') || data.text('schedule_id');
      // Goes by the appointment and clears every message that points to it. If none does, nothing
      // changes and the answer is the same.
      for (const message of inbox(shop).filter(({ appointment }) => appointment === id)) {
        message.appointment = '';
      }
      return { message: 'The connection was undone.' };
    },

    search_checkout_invoice_number: ({ data }, shop) => {
      const ro = data.text('vehicle_checkout_invoice_number');
      // An unknown number is answered with is_ronumber_found false and not with a refusal. When a
      // person is found, his visits are searched once more for the vehicle, since the first search
      // yields only the person.
      const person = shop.people.find(({ visits }) => visits.some((visit) => visit.ro === ro));
      return {
        is_payment_invoice_found: false,
        is_ronumber_found: !!person,
        ...(person && { ...idsOf(person), vehicle_filter: person.visits.find((visit) => visit.ro === ro)?.vehicle.id, RONumber: ro }),
      };
    },

    safe_unsafe_ip_address: allow('visitor_ip', 'ip_address', 'is_safe_ip_address'),
    safe_unsafe_domain: allow('email', 'email', 'is_safe_domain'),
  },
  { unread_msg_count: (shop) => unread(inFolder(shop, 'all', false)) },
);

/**
 * Trashed messages are found too, so they can still be opened and answered.
 */
export function askedMessage(data: Data, shop: Shop): InboxMessage {
  const message = inbox(shop).find(({ id }) => id === data.text('inbox_msg_id'));
  if (!message) {
    throw new Refusal('Sorry! This message could not be found.');
  }
  return message;
}
