/*
 * Fills a shop's text conversations with made-up messages. seedThreads collects the verified
 * numbers of the shop's people, makes a Thread for each and writes its lines into the shop's
 * history; numbers that belong to nobody follow. The lines come from small builders that turn a
 * time and a text into the fields of a history entry, either as a fixed script or drawn at random.
 * One Random serves a whole run, so an added or dropped draw changes what comes after it.
 */
import { day, happened } from '../days';
import { recording } from '../files';
import { addEntry, type Entry } from '../history';
import { digits, nameOf, phonesOf } from '../people/people';
import { Random } from '../random';
import type { Shop } from '../shop';
import type { Thread } from './model';

/**
 * A line without `by` ends up with no user, as for customers, calls and system messages. The
 * number is a place in shop.users, from 0.
 */
type Line = Pick<Entry, 'fields' | 'reminder'> & {
  /** Days from today, hour and minute; of today, how long ago. */
  at: [number, number, number?];
  /** Which of the users wrote it. */
  by?: number;
};

/**
 * `more` is spread last here and in the builders below, so a line can add fields or replace the
 * ones set before it.
 */
const customer = (at: Line['at'], note: string, more: object = {}): Line => ({
  at,
  fields: { is_customer_reply: true, is_chat_thread: true, is_sms_records: true, is_incoming_sms: true, note, ...more },
});
const staff = (at: Line['at'], by: number, note: string, more: object = {}): Line => ({
  at,
  by,
  fields: {
    ...{ is_staff_reply: true, is_chat_thread: true, is_sms_records: true, is_outgoing_sms: true, note },
    ...{ sms_status: 'delivered', ...more },
  },
});
const system = (at: Line['at'], log_history_name: string, more: object): Line => ({
  at,
  fields: { is_special_log: true, log_history_name, ...more },
});
/**
 * Describes an incoming call until `more` changes it. The outgoing one has to switch
 * is_customer_reply off as well as set is_staff_reply, or it would carry both.
 */
const call = (at: Line['at'], more: object): Line => ({
  at,
  fields: {
    ...{ is_customer_reply: true, is_call_tracking_record: true, call_type: 'normal' },
    ...{ call_note_first_line: 'Incoming call', call_is_media_downloaded: '1', is_able_show_recording: true, ...more },
  },
});

const dashboard = { sms_files_data: [{ file_type: 'image', url: 'assets/imgs/dash.svg', dheight: 120 }] };

/** The conversation that shows everything that can happen in one. */
const siobhans = (): Line[] => [
  system([-75, 15, 30], 'Message Created', { is_chat_created: true }),
  customer([-75, 15, 30], 'Do you do inspections on Saturdays?'),
  staff([-75, 15, 44], 1, 'We do, from 8:00 AM to noon. Book online at https://www.kowalczykauto.example/appointments?from=text-message&service=state-inspection-and-emissions or just answer here.'),
  {
    at: [-60, 9, 5],
    fields: {
      ...{ is_customer_reply: true, is_form_request: true, is_appt_request: true, is_form_request_redirectable: true },
      ...{ customer_response_method: 'web', log_history_name: 'Appointment Request', inbox_msg_id: '' },
      note: 'Oil change & tire rotation\nAny morning next week',
    },
  },
  call([-41, 10, 12], {
    call_note_second_line: 'Called the shop from 614-555-0142',
    call_note_third_line: 'Length: 0:12',
    call_recording_url: recording(12),
    call_to_text: "Siobhan O'Brien to Kowalczyk Auto Repair",
    call_ans_by_staff_name: 'Marcus Bell',
    call_ans_by_staff_avtar: '/sandbox/portraits/marcus.svg',
  }),
  call([-41, 18, 40], {
    call_note_first_line: 'Missed call',
    call_no_ans_text: 'No answer',
    recording_type: 'voicemail',
    call_recording_url: recording(5),
    call_to_text: "Voicemail from Siobhan O'Brien",
  }),
  call([-40, 8, 2], {
    ...{ is_customer_reply: false, is_staff_reply: true, call_note_first_line: 'Outgoing call', call_direction: 'outgoing' },
    ...{ call_no_ans_text: 'No answer', twilio_answered_by_display: 'Voicemail', call_recording_url: '' },
  }),
  staff([-40, 8, 4], 0, 'We tried to call you back. Please call us or text here.', { sms_status: 'failed' }),
  system([-33, 17, 0], 'Message Closed by Marcus Bell', { is_chat_closed: true, avatar_image: '/sandbox/portraits/marcus.svg' }),
  system([-3, 15, 36], 'Message Reopened', { is_chat_reopen: true }),
  customer([-3, 15, 36], "Hi, it's Siobhan. This light came on this morning. Is it OK to keep driving?", dashboard),
  staff([-3, 15, 41], 0, 'Thanks for the picture! A steady light is fine for a short drive. If it blinks, pull over and call us. Can you bring it in Tuesday at 8:00 AM?'),
  {
    at: [-3, 16, 31],
    by: 1,
    fields: { is_internal_note: true, is_staff_reply: true, note: 'Code P0420 came up in October too. Test the rear O2 sensor first.' },
    reminder: { date: day(1), time: '7:45 AM', staff: [] },
  },
  system([-3, 16, 32], "Tony D'Angelo tagged", { is_staff_tagged: true, avatar_image: '/sandbox/portraits/tony.svg' }),
  customer([0, 0, 25], 'Tuesday at 8 works. Could someone drive me to the office after?'),
];

const questions = [
  'Is my car ready?',
  'What would new brake pads cost?',
  'Can I pick it up at five?',
  'ok',
  '👍',
  'It makes the noise again, but only when it is cold and only when I turn left. My husband says it has always done that, but he never drives it.',
  'Thank you so much!',
  'Do you also do state inspections? Mine runs out at the end of the month & I would rather not get a ticket.',
];
const answers = [
  'It is. We are open until 6:00 PM.',
  'We will look at it and text you a price before we start.',
  'Yes.',
  'Your vehicle is ready. Please bring the <b>spare key</b>.',
  'We found a worn belt, too: it would be $148.20 with the work. Shall we change it while the car is here? It saves you a second visit.',
];

/** So many lines to and fro, the last of them lately. */
function chatter(random: Random, count: number, users: number): Line[] {
  return Array.from({ length: count }, (_, index) => {
    // Counts down from `count` to 1, so the array runs from the oldest line to the newest.
    const ago = count - index;
    // A day takes up to eight lines, one in each hour from 8 to 15, so the random minute can't
    // upset their order. With ago 8 the line falls two days back at 15, with ago 7 one day back at
    // 8, and with ago 1 one day back at 14.
    const when: Line['at'] = [-1 - Math.floor(ago / 8), 8 + (7 - (ago % 8)), random.below(60)];
    return random.chance(55) ? customer(when, random.one(questions)) : staff(when, random.below(users), random.one(answers));
  });
}

/** How many messages of the latest conversations nobody has read. The long one has most. */
const unread = [1, 2, 1, 1, 3, 1, 1, 5, 2, 2];
const unreadInLong = 109;

/** A number that nobody in the shop has, and one that takes no texts. */
const strangers: [phone: string, Line[]][] = [
  ['614-555-0187', [customer([-1, 17, 20], 'Hi, do you work on older Saabs?')]],
  ['22395', [customer([-2, 7, 0], 'Your code is 481 516. Do not share it.')]],
];

/** Who verified a number has texted from it. One conversation is as long as they get. */
export function seedThreads(shop: Shop): Thread[] {
  const random = new Random(Number(shop.location_id) + 10);
  // A person with two verified numbers gets two threads, and one with none gets none: the empty
  // arrays vanish in flatMap.
  const verified = shop.people.flatMap((person) =>
    phonesOf(person).flatMap(({ phone, status }) => (status === 'verified' ? { person, phone } : [])),
  );
  // The fourth verified number gets the long conversation. With fewer than four this is undefined,
  // and no thread is long.
  const long = verified[3];
  // A copy, because shift() below uses it up; without it the next shop would find the module's
  // list already emptied.
  const rest = [...unread];
  // The `chat-` key has to equal what aboutOf in threads.ts makes of the same thread, or
  // threadHistory would look in the wrong place.
  const write = ({ id }: Thread, lines: Line[]) => {
    for (const { at: [offset, hour, minute], by, ...line } of lines) {
      // Index -1 gives undefined, so no user is named. It takes `??` because 0 is a valid user.
      addEntry(shop, `chat-${id}`, { ...line, at: happened(offset, hour, minute), user: shop.users[by ?? -1] });
    }
  };
  const known = verified.map(({ person, phone }) => {
    const isSiobhan = nameOf(person).startsWith('Siobhan');
    const isLong = phone === long?.phone;
    // The fields are worked out in order: `open` looks at `rest` before `unread` takes a number
    // from it. So the tenth ordinary thread, which takes the last number, is still open; from the
    // eleventh on, chance decides and unread is 0.
    const thread: Thread = {
      id: digits(phone),
      service: 'chat',
      phone,
      person,
      open: isSiobhan || isLong || rest.length > 0 || random.chance(50),
      tagged: [],
      unread: isLong ? unreadInLong : isSiobhan ? 0 : (rest.shift() ?? 0),
    };
    // The `1 +` keeps a random conversation from being empty, and no more than the first three
    // users write in it.
    write(thread, isSiobhan ? siobhans() : chatter(random, isLong ? 5000 : 1 + random.below(60), Math.min(3, shop.users.length)));
    return thread;
  });
  const unknown = strangers.map(([phone, lines]) => {
    const thread: Thread = { id: digits(phone), service: 'chat', phone, open: true, tagged: [], unread: 0 };
    write(thread, lines);
    return thread;
  });
  return [...known, ...unknown];
}
