/*
 * Fills a shop with appointments around today, from 24 days back to 40 days ahead. The fixed rows
 * of `known` are placed first, then the remaining days are filled with the other people in turn,
 * then a few drafts and deleted ones are added, and last the histories from `stories` are
 * attached. The order matters: filling skips days that already have appointments, and histories
 * look for their appointment in the finished list. Past appointments that were kept also move the
 * person's last visit, so people and appointments agree.
 */
import { at, day, local, longDay } from '../days';
import { addEntry } from '../history';
import type { Person } from '../people/model';
import { nameOf, vehicleKey } from '../people/people';
import { reachRecord } from '../people/reach';
import { longLink } from '../people/seed';
import { Random } from '../random';
import type { Shop } from '../shop';
import { newAppointment } from './appointment-record';
import type { Appointment } from './model';
import { places } from './slots';

/**
 * Looked up by status to give an imported appointment its `status_color`. The type accepts any
 * text as a key, so a new status in `known` or in the loop below needs an entry here, or its color
 * is undefined. 'In Progress' is also the status at which the editor no longer lets the customer
 * be changed.
 */
const statuses: Record<string, string> = {
  'In Progress': 'warning',
  Arrived: 'success',
  'No Show': 'danger',
  Scheduled: 'medium',
  Completed: 'success',
  'Waiting for Authorization': 'primary',
  'Parts Ordered': 'secondary',
  'Ready for Pickup': 'tertiary',
  Closed: 'dark',
};

/** Days from today, time, name, service, the customer's answer, and the status in the shop's software for an imported one. */
const known: [number, string, string, string, Appointment['answer'], string?][] = [
  [0, '7:30 AM', 'Dwayne Pruitt', 'Brake Inspection', 'confirm', 'In Progress'],
  [0, '8:15 AM', "Aisha N'Diaye", 'Oil Change', 'confirm', 'Arrived'],
  [0, '10:15 AM', 'María del Carmen Rodríguez-Whitfield', 'Tire Rotation', ''],
  [0, '1:00 PM', 'Cedar Ridge Landscaping & Snow Removal LLC', 'Battery Test', 'cancel', 'Waiting for Authorization'],
  [0, '3:45 PM', 'Grace Okonkwo', 'Wheel Alignment', ''],
  [1, '8:00 AM', "Siobhan O'Brien", 'Engine Diagnosis', 'confirm'],
  [1, '9:30 AM', 'Beverly Ann Hutchinson', 'Oil Change', '', 'Parts Ordered'],
  [1, '11:00 AM', 'Ray Kowalski', 'Brake Inspection', 'confirm', 'Scheduled'],
  [1, '2:30 PM', 'Tom Yoo', 'Tire Rotation', ''],
  [2, '7:30 AM', 'Bartholomew Castellanos', 'Wheel Alignment', 'confirm'],
  [2, '8:30 AM', 'Linda Park', 'Oil Change', ''],
  [2, '9:15 AM', 'Hubert Blaine Wolfeschlegelsteinhausenbergerdorff', 'Brake Inspection', 'confirm', 'Ready for Pickup'],
  [2, '10:45 AM', "Zoë <Zed> & Sons' 🚗", 'Engine Diagnosis', '', 'Closed'],
];

/**
 * The order counts: a day takes its times from the front, and drafts and deleted ones pick theirs
 * by index, up to 6.
 */
const times = ['7:30 AM', '8:00 AM', '9:15 AM', '10:30 AM', '11:00 AM', '1:00 PM', '2:15 PM', '3:30 PM', '4:00 PM'];

/** Services, and what customers complain of that ask for them. */
const complaints: Record<string, string> = {
  'Oil Change': 'Oil light is on',
  'Tire Rotation': 'Uneven tire wear',
  'Brake Inspection': 'Squealing brakes',
  'Wheel Alignment': 'Pulls to one side',
  'Engine Diagnosis': 'Check engine light',
  'Battery Test': 'Hard to start',
};

export function seedAppointments(shop: Shop): Appointment[] {
  // One generator serves all the draws below. An added, removed or moved draw therefore shifts
  // what every later draw receives.
  const random = new Random(Number(shop.location_id) + 1);
  const isLive = !!shop.settings.is_tekmetric_live_api;

  // The default service is drawn at the moment of the call and only when none is given, so rows of
  // `known` use up no draw for it. A service passed in must be a key of `complaints`, as the
  // symptom is looked up by it.
  const appointment = (
    person: Person,
    ahead: number,
    time: string,
    more: Partial<Appointment>,
    status?: string,
    service = random.one(Object.keys(complaints)),
  ): Appointment => {
    // Each person seeded here needs at least one vehicle; the first is taken, and reading its year
    // would throw if there were none.
    const [vehicle] = person.vehicles;
    const { year, make, model } = vehicle;
    const reach = reachRecord(person);
    // The way of contact follows from what the person can be reached by: both lists filled give
    // 'email_text', one gives 'email' or 'text', none gives 'none'.
    const [writes, texts] = [reach.email_list_array.length > 0, reach.phone_list_array.length > 0];
    // The spreads build up in order: blanks first, then the common values, then the imported part
    // when there is a status, and `more` last. That is how `state: 'draft'` replaces the
    // 'scheduled' of the blank one. Without a status the appointment stays one made in the app.
    return {
      ...newAppointment(shop, person),
      vehicle: { year, make, model, key: vehicleKey(person, vehicle) },
      date: day(ahead),
      time,
      services: [service],
      symptoms: [complaints[service]],
      contact: writes && texts ? 'email_text' : writes ? 'email' : texts ? 'text' : 'none',
      to_email: reach.default_selected_email_value,
      to_phone: reach.default_selected_phone_value,
      place: status && isLive ? 'stay_with_vehicle' : places[0],
      created_by: random.one(shop.users.slice(0, 3)).profile.uid,
      ...(status && {
        imported: true,
        shop: {
          status,
          status_color: statuses[status],
          color: random.one(['#2f7fbf', '#7a4fb0', '#2d8a5f']),
          title: `${nameOf(person)}'s ${year} ${make} ${model}`,
          description: `Ask before any work over $150. ${nameOf(person).length > 25 ? longLink : ''}`,
          ride: isLive ? 'NONE' : 'Waits in the lobby',
          source: 'Returning customer',
        },
      }),
      ...more,
    };
  };

  // A row whose name matches nobody in this shop is left out, and its day may then be filled like
  // any other.
  const all = known.flatMap(([ahead, time, name, service, answer, status]) => {
    const person = shop.people.find((other) => nameOf(other) === name);
    return person ? [appointment(person, ahead, time, { answer }, status, service)] : [];
  });
  // Whoever is known by name comes just as told above; the others take turns.
  const others = shop.people.filter(
    (person) => !person.customer?.deleted && !known.some(([, , name]) => name === nameOf(person)),
  );
  // With ten others, steps of 1009 land on index 9, 8, 7 and so on, and meet all ten before
  // repeating. This holds unless their number is a multiple of 1009, and there must be at least
  // one.
  let turn = 0;
  // A prime leads past everybody before anybody comes again.
  const next = () => others[(turn += 1009) % others.length];
  for (let ahead = -24; ahead <= 40; ahead++) {
    const weekday = local(day(ahead)).getDay();
    // Sundays stay empty, and so do days already taken by `known`; neither uses a draw. Each date
    // comes up once in this loop, so its own additions never block a day. Beyond 14 days ahead the
    // smaller bound makes the calendar thinner.
    const count = weekday === 0 || all.some(({ date }) => date === day(ahead)) ? 0 : 2 + random.below(ahead > 14 ? 2 : 5);
    for (const time of times.slice(0, count)) {
      const person = next();
      // 'confirm' fills three of the five places, so it is the likeliest answer.
      const answer = random.one(['', 'confirm', 'confirm', 'confirm', 'cancel'] as const);
      // A past appointment without an answer counts as kept; only a cancelled one does not.
      const came = ahead < 0 && answer !== 'cancel';
      // Days run from oldest to newest, so when a person comes up twice, the later visit is the
      // one that remains.
      if (came) {
        visited(person, day(ahead));
      }
      const status = came ? 'Completed' : ahead < 0 ? 'No Show' : 'Scheduled';
      // The status is handed over only by chance, which decides whether the appointment is
      // imported. The state stays 'scheduled' even for past days; the record tells past from
      // upcoming by the date.
      all.push(appointment(person, ahead, time, { answer }, random.chance(45) ? status : undefined));
    }
  }
  // The number is both the days ahead and the index of the time: 3 means in three days at 10:30
  // AM. Draft and deleted can share a time because `isTaken` looks only at scheduled ones.
  for (const ahead of [1, 3, 6]) {
    all.push(appointment(next(), ahead, times[ahead], { state: 'draft', answer: '' }));
    all.push(appointment(next(), ahead, times[ahead], { state: 'deleted', answer: 'cancel' }));
  }
  for (const [name, entries] of Object.entries(stories(shop))) {
    // The first match is the one from `known`, since those rows lead the list and their names are
    // kept out of `others`. A story whose person was not seeded is skipped.
    const about = all.find((one) => nameOf(shop.findPerson(one)!) === name);
    entries.forEach((entry) => about && addEntry(shop, about.id, entry));
  }
  return all;
}

/**
 * Moves the date of the first visit rather than adding one, so a customer needs at least one visit
 * already. A person without a customer record is left as is.
 */
function visited({ customer, visits }: Person, date: string): void {
  if (customer) {
    Object.assign(customer, { last_visit: date, status: 'active' });
    visits[0].date = date;
  }
}

/** What an e-mail program makes of a few columns */
const estimate = `<p>Your estimate:</p><table><tr><th>Part</th><th>Number</th><th>In stock</th><th>Labor</th><th>Price</th></tr>${[
  ['Battery, Group 65, 750 CCA', 'BXT-65-750', 'Columbus warehouse', '0.4 h', '$189.99'],
  ['Alternator, remanufactured', 'AL-7790-02-RM', 'Two days', '1.8 h', '$1,234,567.89'],
]
  .map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`)
  .join('')}</table>`;

/**
 * Keys must equal `nameOf` of a person exactly. The shop needs three users, as the third one's uid
 * is read right here for a reminder.
 */
function stories({ users: [denise, marcus, tony] }: Shop): Record<string, Parameters<typeof addEntry>[2][]> {
  // Shared fields are spread first so that an entry can override them, as the failed estimate does
  // with `email_status`.
  const byText = { is_staff_reply: true, is_action_sent_by_sms: true, sms_status: 'delivered' };
  const byEmail = { is_staff_reply: true, is_action_sent_by_email: true, email_status: 'delivered' };
  // The time and service repeat the Cedar Ridge row of `known`; change both together.
  const change = { appt_date_time: `${longDay(day())}, 1:00 PM`, ymm: '2018 Ram 2500', services: 'Battery Test' };
  return {
    "Siobhan O'Brien": [
      { at: at(-3, 16, 2), user: denise, fields: { is_called: true, log_history_name: 'Logged Call: 614-555-0142' } },
      {
        at: at(-3, 16, 31),
        user: marcus,
        fields: {
          is_internal_note: true,
          is_edited_note: true,
          note: 'Code P0420 came up in October too. Test the rear O2 sensor before quoting a converter.',
        },
        reminder: { date: day(1), time: '7:45 AM', staff: [tony.profile.uid] },
      },
      {
        at: at(-1, 13, 50),
        user: denise,
        fields: { ...byText, log_history_name: 'Appointment Reminder Sent', note: 'Your Subaru is due at 8:00 AM.' },
      },
      {
        at: at(-1, 14, 14),
        fields: {
          is_customer_reply: true,
          is_appt_confirm_response: true,
          customer_response_method: 'sms',
          avatar_image: '/sandbox/portraits/siobhan.svg',
          log_history_name: 'Appointment Confirmed',
          note: 'See you at 8. I will leave the key in the drop box.',
        },
      },
    ],
    'Cedar Ridge Landscaping & Snow Removal LLC': [
      { at: at(-6, 9, 12), user: tony, fields: { ...change, is_added_to_schedule: true, log_history_name: 'Appointment added' } },
      { at: at(-5, 10, 3), user: denise, fields: { is_emailed: true, log_history_name: 'Logged Email: office@cedarridge.example' } },
      { at: at(-5, 10, 4), user: denise, fields: { is_called: true, log_history_name: 'Logged Call: 614-555-0113' } },
      { at: at(-4, 8, 55), user: marcus, fields: { ...change, is_appt_updated: true, log_history_name: 'Appointment updated' } },
      { at: at(-4, 9, 10), user: marcus, fields: { ...change, is_appt_only_removed: true, log_history_name: 'Appointment removed' } },
      { at: at(-4, 9, 11), fields: { ...change, is_appt_re_added: true, is_special_log: true, log_history_name: 'Appointment re-added' } },
      {
        at: at(-3, 11, 20),
        user: marcus,
        fields: {
          is_internal_note: true,
          note:
            'Order at https://parts.example/order?id=7&region=us&section=2 or ask Tom <tom@x.example>.\n' +
            `Estimate: ${longLink}\nGross < 10,000 lb & "no tow" 🚛`,
        },
      },
      {
        at: at(-2, 16, 45),
        user: denise,
        fields: { ...byEmail, email_status: 'failed', log_history_name: 'Estimate Sent', note: estimate },
      },
      {
        at: at(-1, 7, 2),
        fields: {
          is_customer_reply: true,
          is_appt_cancel_response: true,
          is_red: true,
          customer_response_method: 'email',
          log_history_name: 'Appointment Cancelled',
          note: '12345678901234567890123456789012345678901234567890 is our P.O. number, it goes with every invoice.',
        },
      },
    ],
    'Beverly Ann Hutchinson': [
      {
        at: at(-3, 16, 38),
        user: denise,
        fields: { ...byEmail, log_history_name: 'Appointment Reminder Sent', note: 'Your Buick is due at 9:30 AM.' },
      },
      {
        at: at(-1, 21, 47),
        fields: {
          is_customer_reply: true,
          customer_response_method: 'email',
          log_history_name: 'Question',
          note: 'May I wait in the lobby? I will bring my knitting.',
        },
      },
    ],
  };
}
