/*
 * Makes the tasks a shop starts with: a few for people known by name, then up to ninety for other
 * customers, with drawn due days. Both go through the inner `task`, which fills in the usual
 * values. The first named task also gets a history of calls and messages. People, with their
 * visits and vehicles, have to be in the shop beforehand, as nothing is added for those who come
 * later.
 */
import { at, day } from '../days';
import { recording } from '../files';
import { addEntry } from '../history';
import { idsOf, nameOf } from '../people/people';
import { Random } from '../random';
import type { Shop } from '../shop';
import type { Task, Template } from './model';

const longName =
  'Asked on the phone whether we can fetch the car from his office, please ring before noon: https://maps.example/offices/north-high-street/floor-12?door=west&ring=twice';

/** Whose, due in days, why; what differs from a usual one. */
const known: [string, number, Template, Partial<Task>?][] = [
  ["Siobhan O'Brien", 0, 'confirm_prebook_appt', { unread: true }],
  ['Grace Okonkwo', 0, 'declined_service', { unread: true }],
  ['Dwayne Pruitt', -1, 'thank_you_call'],
  ['María del Carmen Rodríguez-Whitfield', -2, 'custom_task', { unread: true, name: longName }],
  ['Grace Okonkwo', 6, 'membership_renewal', { unread: true, membership: 'Silver Oil Change Club' }],
  ['Grace Okonkwo', -9, 'thank_you_call', { completed: true }],
  ['Dwayne Pruitt', -40, 'lost_customer', { archived: true }],
];

/**
 * Booked appointments and tasks added by hand are left out, so those two come from the named list
 * alone.
 */
const kinds: Template[] = ['declined_service', 'thank_you_call', 'lost_customer', 'membership_renewal'];

export function seedTasks(shop: Shop): Task[] {
  // A fixed start gives every shop the same row of draws; the due day is the only thing drawn.
  const random = new Random(11);
  // `more` is spread last and replaces the usual values. A task counts as added the day before it
  // was due, or yesterday if it is due today or later: due -9 gives -10, due 6 gives -1.
  const task = (person: Shop['people'][number], due: number, template: Template, more: Partial<Task> = {}): Task => {
    // Somebody without visits has none here; the vehicle is then the first of his own, and `ro`
    // stays empty.
    const visit = person.visits[0];
    return {
      id: shop.newId(),
      ...idsOf(person),
      template,
      name: '',
      added: day(Math.min(due, 0) - 1),
      due: day(due),
      unread: false,
      completed: false,
      archived: false,
      owner: shop.users[0].profile.uid,
      status: '',
      vehicle: visit?.vehicle ?? person.vehicles[0],
      ro: visit?.ro ?? '',
      membership: '',
      ...more,
    };
  };
  // A name that the shop does not have is dropped, so this list can be shorter than `known`, or
  // empty.
  const named = known.flatMap(([name, due, template, more]) => {
    const person = shop.people.find((one) => nameOf(one) === name);
    return person ? [task(person, due, template, more)] : [];
  });
  // Due days run from -20 to 19. Every fifth task is completed and every eleventh archived; index
  // 0 and 55 are both, and `tabOf` files them as archived.
  const others = shop.people
    .filter(({ customer, vehicles }) => customer && vehicles.length)
    .slice(0, 90)
    .map((person, index) =>
      task(person, random.below(40) - 20, kinds[index % kinds.length], {
        owner: shop.users[index % shop.users.length].profile.uid,
        completed: index % 5 === 0,
        archived: index % 11 === 0,
      }),
    );
  // The history hangs on a task's id, so there is none when no name was found.
  if (named.length) {
    for (const entry of story(shop)) {
      addEntry(shop, named[0].id, entry);
    }
  }
  return [...named, ...others];
}

/** What was tried to reach whom the first task is about. */
function story({ users: [denise, marcus] }: Shop): Parameters<typeof addEntry>[2][] {
  // What both calls have in common; each entry spreads it first and adds its own fields.
  const call = { is_call_item: true, is_call_tracking_record: true, is_able_show_recording: true, call_to_text: "Kowalczyk Auto Repair to Siobhan O'Brien" };
  // From the oldest to the newest. Entries that come from the customer have no `user`.
  return [
    {
      at: at(-2, 9, 12),
      user: marcus,
      fields: {
        ...{ ...call, is_staff_reply: true, call_note_first_line: 'Outgoing Call', call_note_second_line: 'To 614-555-0142', call_note_third_line: 'Length: 0:12' },
        ...{ call_recording_url: recording(12), call_is_media_downloaded: '1', recording_type: 'normal' },
      },
    },
    { at: at(-2, 9, 30), user: denise, fields: { is_task_custom_status_case: true, log_history_name: 'Status: Left a message' } },
    {
      at: at(-1, 16, 5),
      fields: {
        ...{ ...call, is_customer_reply: true, call_note_first_line: 'Voicemail', call_recording_url: recording(5), recording_type: 'voicemail' },
        ...{ call_is_media_downloaded: '0', call_recording_processing_text: 'The voicemail is being prepared.' },
      },
    },
    {
      at: at(-1, 17, 40),
      fields: { is_sms_item: true, is_customer_reply: true, note: 'This light is on.', image: 'assets/imgs/dash.svg,assets/imgs/dash.svg' },
    },
  ];
}
