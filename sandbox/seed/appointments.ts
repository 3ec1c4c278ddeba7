/*
 * Fills a shop's calendar around today. Fixed appointments come first, then random ones day by
 * day, then drafts and deleted ones, and last the histories of two customers. Every random choice
 * draws from one generator seeded by the shop's location, so adding, removing or moving a draw
 * changes all that follow. The order of the steps matters as well, because later ones search the
 * list that earlier ones have filled.
 */
import { newAppointment } from '../appointment-record';
import { at, day, local } from '../days';
import { addEntry } from '../history';
import type { Appointment, Person } from '../model';
import { emailsOf, nameOf, phonesOf, vehicleKey } from '../people';
import type { Shop } from '../world';
import { Random } from './random';

/**
 * The colour is looked up by status, so a status used below without a key here would leave
 * status_color undefined.
 */
const statuses: Record<string, string> = {
  'In Progress': 'warning',
  Arrived: 'success',
  'No Show': 'danger',
  Scheduled: 'medium',
  Completed: 'success',
};

/** Days from today, time, name, the customer's answer, and the status in the shop's software for a synced one. */
const known: [number, string, string, Appointment['answer'], string?][] = [
  [0, '7:30 AM', 'Dwayne Pruitt', 'confirm', 'In Progress'],
  [0, '8:15 AM', "Aisha N'Diaye", 'confirm', 'Arrived'],
  [0, '10:15 AM', 'María del Carmen Rodríguez-Whitfield', ''],
  [0, '1:00 PM', 'Cedar Ridge Landscaping & Snow Removal LLC', 'cancel', 'No Show'],
  [0, '3:45 PM', 'Grace Okonkwo', ''],
  [1, '8:00 AM', "Siobhan O'Brien", 'confirm'],
  [1, '9:30 AM', 'Beverly Ann Hutchinson', '', 'Scheduled'],
  [1, '11:00 AM', 'Ray Kowalski', 'confirm', 'Scheduled'],
  [1, '2:30 PM', 'Tom Yoo', ''],
  [2, '7:30 AM', 'Bartholomew Castellanos', 'confirm'],
  [2, '8:30 AM', 'Linda Park', ''],
];

/**
 * The daily loop takes at most the first six, up to 1:00 PM; the drafts pick by index, so
 * reordering moves both.
 */
const times = ['7:30 AM', '8:00 AM', '9:15 AM', '10:30 AM', '11:00 AM', '1:00 PM', '2:15 PM', '3:30 PM', '4:00 PM'];
const work = ['Oil Change', 'Tire Rotation', 'Brake Inspection', 'Wheel Alignment', 'Engine Diagnosis'];
const complaints = ['Check engine light', 'Squealing brakes', 'Pulls to one side', 'Hard to start', 'Leaks oil'];

export function seedAppointments(shop: Shop): Appointment[] {
  const random = new Random(Number(shop.location_id) + 1);

  // Draws the service, the complaint and the creator in that order, and a colour only when there
  // is a status. What `more` holds is spread last and wins over everything set before it.
  const appointment = (
    person: Person,
    ahead: number,
    time: string,
    more: Partial<Appointment>,
    status?: string,
  ): Appointment => {
    // Only the first vehicle counts, and there has to be one: reading the year of undefined would
    // throw.
    const [vehicle] = person.vehicles;
    const { year, make, model } = vehicle;
    const writes = Object.keys(emailsOf(person)).length > 0;
    const texts = phonesOf(person).length > 0;
    return {
      ...newAppointment(shop, person),
      vehicle: { year, make, model, option: '', key: vehicleKey(person, vehicle) },
      date: day(ahead),
      time,
      services: [random.one(work)],
      symptoms: [random.one(complaints)],
      contact: writes && texts ? 'email_text' : writes ? 'email' : texts ? 'text' : 'none',
      place: 'Waits in the lobby',
      created_by: random.one(shop.users.slice(0, 3)).profile.uid,
      ...(status && {
        synced: true,
        shop: {
          status,
          status_color: statuses[status],
          color: random.one(['#2f7fbf', '#7a4fb0', '#2d8a5f']),
          title: `${year} ${make} ${model}`,
          description: 'Ask before any work over $150.',
          ride: 'Waits in the lobby',
          source: 'Returning customer',
        },
      }),
      ...more,
    };
  };

  // A name that the shop does not have gives an empty array, which flatMap drops, so one table can
  // serve different shops.
  const all = known.flatMap(([ahead, time, name, answer, status]) => {
    const person = shop.people.find((other) => nameOf(other) === name);
    return person ? [appointment(person, ahead, time, { answer }, status)] : [];
  });
  // Whoever is known by name comes just as told above.
  const guests = shop.people.filter(({ customer }) => !customer?.deleted);
  // Days from today on draw from these, so nobody in the table gets a second upcoming visit; past
  // days may draw them too.
  const others = guests.filter((person) => !known.some(([, , name]) => name === nameOf(person)));
  for (let ahead = -24; ahead <= 40; ahead++) {
    const weekday = local(day(ahead)).getDay();
    // Sundays, and days that the table has already filled, get none and make no draw. Otherwise
    // below(5) gives 0 to 4, hence 2 to 6 appointments, at the earliest times.
    const count = weekday === 0 || all.some(({ date }) => date === day(ahead)) ? 0 : 2 + random.below(5);
    for (const time of times.slice(0, count)) {
      const person = random.one(ahead < 0 ? guests : others);
      const status = random.chance(45) ? (ahead < 0 ? 'Completed' : 'Scheduled') : undefined;
      // With "confirm" listed twice, about half the customers confirm, a quarter cancel and a
      // quarter have not answered.
      all.push(appointment(person, ahead, time, { answer: random.one(['', 'confirm', 'confirm', 'cancel']) }, status));
    }
  }
  // Has to follow the loop above, which would otherwise take these days for filled and skip them.
  // The number serves as day and as index: 3 means in three days at times[3], 10:30 AM, for both
  // the draft and the deleted one.
  for (const ahead of [1, 3, 6]) {
    all.push(appointment(random.one(others), ahead, times[ahead], { state: 'draft', answer: '' }));
    all.push(appointment(random.one(others), ahead, times[ahead], { state: 'deleted', answer: 'cancel' }));
  }
  for (const [name, entries] of Object.entries(stories(shop))) {
    // Finds the fixed appointment rather than a random past one of the same person, because the
    // fixed ones head the list. Without a match the entries are skipped.
    const about = all.find((one) => nameOf(shop.findPerson(one)!) === name);
    entries.forEach((entry) => about && addEntry(shop, about.id, entry));
  }
  return all;
}

/**
 * Takes the first three users by position. Building the object reads Tony's uid at once, so a shop
 * needs three users even if neither customer is there. The reminder texts repeat the times of the
 * table above, 8:00 and 9:30 AM, and have to change with it. Entries without a user are the
 * customer's own.
 */
function stories({ users: [denise, marcus, tony] }: Shop): Record<string, Parameters<typeof addEntry>[2][]> {
  const byText = { is_staff_reply: true, is_action_sent_by_sms: true, sms_status: 'delivered' };
  const byEmail = { is_staff_reply: true, is_action_sent_by_email: true, email_status: 'delivered' };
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
          avatar_image: 'assets/imgs/people/siobhan.svg',
          log_history_name: 'Appointment Confirmed',
          note: 'See you at 8. I will leave the key in the drop box.',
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
