/*
 * Fills a shop's inbox with sample messages. The small builders at the top shape the facts of a
 * message by its kind, and newMessage turns them into whole messages. One particular shop gets the
 * hand-written messages first, and histories for some of them at the end; 46 generated messages
 * follow in every shop. The histories go through addEntry, so the messages must exist, with their
 * ids, before the stories are told.
 */
import { at, day, happened } from '../days';
import { addEntry } from '../history';
import { nameOf, phonesOf } from '../people/people';
import { Random } from '../random';
import type { Shop } from '../shop';
import { newMessage, type Facts, type InboxMessage, type Kind } from './model';

/**
 * Zero days ahead means that no day was asked for, so a request for today can't be written this
 * way. A negative number gives a day already past, as in the trashed request with -5.
 */
const request = (ahead: number, time: string, service: string, symptom = '', place = 'Waits in the lobby'): Facts => ({
  appt_service: service,
  appt_symptoms: symptom,
  appt_optional_service_notes: '',
  appt_optional_symptom_notes: '',
  appt_my_location: place,
  appt_date: ahead ? day(ahead) : '',
  appt_time: time,
});

/**
 * The estimates start out blank; each service becomes a row of its own.
 */
const quote = (...services: string[]): Facts => ({
  service_with_estimate_list: services.map((name) => ({ name, estimate: '' })),
});

const question = (contact_inquiry_service: string): Facts => ({ contact_inquiry_service });

/**
 * An empty rating_point stands for a review that came without one, as Linda Park's does.
 */
const review = (rating_point: string, third_party_name = '', refer_friend = ''): Facts => ({
  rating_point,
  third_party_name,
  refer_friend,
});

/** Days ago, hour (of today, how many ago), sender, kind, and what he wants. A name that nobody in the shop has is a stranger's. */
const known: [number, number, string, Kind, Facts, Partial<InboxMessage>?][] = [
  [0, 1, 'Grace Okonkwo', 'appt_req', {
    ...request(1, '8:00 AM', 'Oil Change, Brake Inspection', 'Squealing brakes'),
    appt_optional_symptom_notes: 'Only in the morning, and only when it is cold.\nMy husband says it is the left front.',
  }, { unread: true }],
  [0, 2, 'Bartholomew Castellanos', 'contact_question_req', question(
    'Do you also look after diesel trucks? I have a 2015 Ram 2500 and somebody told me you might. If not, do you know a ' +
      'good place? Here is the list of what it needs: https://lists.example/bartholomew/ram-2500/spring?items=glow-plugs,' +
      'injector-seals,transfer-case-fluid&sort=price <b>Thanks!</b>',
  )],
  [1, 17, 'Dwayne Pruitt', 'checkout', {
    vehicle_checkout_rating: 'exceeded',
  }, { unread: true }],
  [1, 16, 'María del Carmen Rodríguez-Whitfield', 'appt_req', request(4, '9:30 AM', 'Tire Rotation', ''), { unread: true }],
  [1, 12, 'Wolfeschlegelsteinhausenbergerdorff-Ångström & Daughters Towing', 'contact_quote_req', {
    ...quote('Timing Belt', 'Water Pump', 'Brake Pads and Rotors, all four wheels'),
    quote_service_notes: 'Please quote with and without the water pump.',
  }, { unread: true, email: 'office@wolfeschlegelsteinhausen-towing-and-recovery.example', contact: 'phone', phone: '937-555-0188' }],
  [1, 9, '614-555-0187', 'call_back_req', {}, { phone: '614-555-0187' }],
  [2, 15, '614-555-0142', 'text_back_req', {}],
  [2, 11, "Siobhan O'Brien", 'appt_req', request(0, '', 'Engine Diagnosis', 'Check engine light', 'Needs a ride to work')],
  [3, 10, 'Ray Kowalski', 'review_alert', {
    ...review('5', 'Google', 'Yes'),
    review_id: 'review-1',
    review_reply_status: '1',
  }],
  [4, 14, 'Tom Yoo', 'contact_question_req', question('Lost my receipt from October. Can you send it again?'), { answered: true }],
  [5, 13, 'Kelly O’Brien', 'new_subscriber_alert', {}, { email: 'kelly.obrien@mail.example' }],
  [5, 12, "Aisha N'Diaye", 'membership_enroll_alert', {
    membership_title: 'Gold Club',
    membership_annual_fee_title: '$49.00 a year',
    membership_enrolled_with_title: 'Enrolled with 2022 Kia Telluride',
    membership_promo_paid_amount_line_text: 'Promotion SPRING: $10.00 off, $39.00 paid',
  }],
  [6, 18, 'Linda Park', 'review_alert', review('', '', '')],
  [7, 3, 'Best SEO Ranking', 'contact_question_req', question('We bring you to page one!!! Click here'), {
    trash: true,
    email: 'rank@best-seo.example',
  }],
  [9, 8, 'Declan O’Brien', 'appt_req', request(-5, '1:00 PM', 'Oil Change'), { trash: true }],
];

export function seedInbox(shop: Shop): InboxMessage[] {
  // Both lists below draw from this one generator, the hand-written messages first. One more
  // message in known, or one more draw, therefore shifts what all later messages get.
  const random = new Random(Number(shop.location_id) + 2);
  const isKnown = shop.location_id === '3140';

  const told = (isKnown ? known : []).map(([ago, hour, name, kind, facts, more]) => {
    // A sender is matched by full name or by his first phone number, so a message signed with only
    // a number can still find its person. The curly apostrophe is made straight for the comparison
    // alone, and only the first one in a name. No match leaves person undefined, and newMessage
    // then leaves the contact fields and ids blank.
    const person = shop.people.find((one) => [nameOf(one), phonesOf(one)[0]?.phone].includes(name.replace('’', "'")));
    // The name is passed along as typed and replaces the one newMessage takes from the person, so
    // a number stays a number. What stands in more comes last and wins over everything before it,
    // including email and phone.
    return newMessage(shop, kind, { at: happened(-ago, hour, random.below(60)), facts, person, name, ...more });
  });
  const others = Array.from({ length: 46 }, (_, n) => {
    // Steps through the people 37 at a time from the twelfth on: 11, 48, 85 and so forth, wrapped
    // round at the end of the list. The list must not be empty, or person is undefined and the
    // sender stays blank.
    const person = shop.people[(n * 37 + 11) % shop.people.length];
    // The whole array is built before one row is chosen, so the inner choices are drawn for all
    // five kinds each time. That keeps the number of calls per message the same whichever kind
    // comes out.
    const [kind, facts] = random.one<[Kind, Facts]>([
      ['appt_req', request(0, '', random.one(['Oil Change', 'Tire Rotation', 'Battery Test']))],
      ['contact_question_req', question(random.one(['Are you open on Saturday?', 'Do you have loaner cars?']))],
      ['contact_quote_req', quote(random.one(['Wheel Alignment', 'Brake Inspection']))],
      ['checkout', { vehicle_checkout_rating: random.one(['below', 'met', 'exceeded']) }],
      ['review_alert', review(random.one(['3', '4', '5']), 'Google')],
    ]);
    // One message every three days, from 8 days back for the first to 143 for the last (8 + 45 *
    // 3). They stay read and out of the trash, as newMessage sets them.
    return newMessage(shop, kind, {
      at: at(-8 - n * 3, 8 + random.below(9), random.below(60)),
      facts,
      person,
      answered: random.chance(50),
    });
  });
  // The hand-written messages must come first: find below stops at the first match by name, and a
  // generated message may have the same sender.
  const all = [...told, ...others];
  for (const [name, entries] of Object.entries(isKnown ? stories(shop) : {})) {
    // Each name in stories has to be the name of a message in known, letter for letter, or find
    // returns undefined and this line throws.
    const { id, facts } = all.find((one) => one.name === name)!;
    // A review's history hangs on its review_id where it has one, as Ray Kowalski's does on
    // review-1; the others hang on the id of the message.
    entries.forEach((entry) => addEntry(shop, String(facts['review_id'] ?? id), entry));
  }
  return all;
}

/** What has happened to some of them since. */
const stories = ({ users: [denise, marcus] }: Shop): Record<string, Parameters<typeof addEntry>[2][]> => ({
  'Ray Kowalski': [
    {
      at: at(-3, 12, 10),
      user: denise,
      fields: {
        is_staff_reply: true,
        is_review_reply: true,
        email_status: 'delivered',
        log_history_name: 'Review Reply',
        note: 'Thank you, Ray! Give the dog a treat from us.',
        review_id: 'review-1',
        publish: '1',
      },
    },
    {
      at: at(-3, 12, 11),
      fields: {
        is_posted_on_facebook: true,
        log_history_name: 'Review shared on Facebook',
        post_url: 'https://facebook.example/posts/1',
      },
    },
  ],
  'Tom Yoo': [
    {
      at: at(-4, 15, 2),
      user: marcus,
      fields: {
        is_staff_reply: true,
        is_action_sent_by_email: true,
        email_status: 'failed',
        log_history_name: 'Question Reply Sent',
        note: 'Of course. It is attached.\nhttps://receipts.example/tom-yoo/october',
        email_attachment: [{ url: 'https://receipts.example/october.pdf', ext: 'pdf' }],
      },
    },
  ],
  "Aisha N'Diaye": [
    {
      at: at(-5, 12, 1),
      fields: {
        is_new_membership_enroll_log: true,
        log_history_name: 'Membership Enrolled',
        payment_mode: 'card',
        card_brand_display: 'Visa',
        card_last4_digit: '4242',
      },
    },
  ],
});
