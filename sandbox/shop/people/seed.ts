/*
 * Makes up the people of a shop: first a fixed list of special cases for one location, then random
 * ones for each last name. seedPeople owns the generator and the phone counter, and its inner
 * functions share them, with person calling newPhone, newVehicle and visit. The generator starts
 * from the location's id, so adding, dropping or moving a draw shifts what the people after it
 * get. Dates are counted back from today.
 */
import { day } from '../days';
import { Random } from '../random';
import type { Shop } from '../shop';
import { models } from '../vehicles/models';
import type { Customer, Person, Phone, Subscriber, Vehicle, Visit } from './model';

type Kind = 'linked' | 'subscriber' | 'customer';

/**
 * Whatever is left out gets drawn or derived. For phone and email an empty text is different from
 * leaving them out: it means that the person has none.
 */
interface Facts {
  /**
   * Year, make and model with a space between them; newVehicle takes the text apart.
   */
  vehicle?: string;
  /** Days since the last visit. */
  visited?: number;
  email?: string;
  phone?: string;
  note?: string;
  /** Vehicles that have just come in, so that their orders have no number yet. */
  justIn?: number;
  /** What the last visit cost. */
  total?: string;
  /**
   * Spread last over the finished record, so that any field can be replaced, the derived ones too.
   */
  customer?: Partial<Customer>;
  subscriber?: Partial<Subscriber>;
}

const siobhan = {
  photo: '/sandbox/portraits/siobhan.svg',
  phones: [
    {
      phone: '614-555-0142',
      label: 'Mobile',
      type: 'cell',
      primary: true,
      status: 'verified',
      carrier: 'Verizon Wireless',
    },
    { phone: '614-555-0119', label: 'Work', type: 'work', status: 'stop' },
  ] satisfies Phone[],
};

/** Has no place to break. */
export const longLink = 'https://www.kowalczykauto.example/estimates/2026/a7f3c9e1b5d84f60b2e79';

/** Ends of numbers that nobody else may get: Siobhan's two, Grace's, and one that is unknown in the shop. */
const kept = [19, 42, 87, 96];

/** First name, last name, kind, and what is special about the person. */
const known: [string, string, Kind, Facts][] = [
  ['Siobhan', "O'Brien", 'linked', {
    vehicle: '2019 Subaru Outback',
    visited: 12,
    email: 'siobhan@clintonvillepress.example',
    note: 'Prefers a ride to the office. Husband Tom may pick up the car.',
    customer: { name: "Siobhan M O'Brien", email_status: 'VALID', phones: siobhan.phones, followup: 'phone' },
    subscriber: {
      photo: siobhan.photo,
      email_status: 'VALID',
      phones: siobhan.phones.slice(0, 1),
      club_phone: '614-555-0142',
      club_status: 'verified',
      birthday: '03-14',
    },
  }],
  ['Patrick', "O'Brien-Featherstonehaugh III", 'linked', { visited: 95, vehicle: '2021 Volvo XC60' }],
  ["O'Brien & Sons Plumbing and Heating LLC", '', 'customer', { visited: 3, vehicle: '2018 Ford Transit', justIn: 2, total: '$1,234,567.89' }],
  ['Kelly', "O'Brien", 'subscriber', {}],
  ['Maureen', "O'Brien", 'customer', { visited: 1664, customer: { deleted: true, status: 'lost' } }],
  ['Declan', "O'Brien", 'linked', { visited: 38, customer: { name: "Declan & Rosa O'Brien" } }],
  ['Rosa', "Delgado-O'Brien", 'subscriber', { subscriber: { account: 'pending', email_status: '' } }],
  ['Conor', "O'Brien", 'customer', { visited: 243 }],
  ['Bridget', "O'Brien", 'linked', { visited: 783, customer: { status: 'inactive' } }],
  ['Beverly Ann', 'Hutchinson', 'customer', {
    vehicle: '2011 Buick Lucerne',
    visited: 130,
    phone: '',
    email: 'bev.hutchinson42@mail.example',
    note: 'No phone. She reads her e-mail in the evening.',
  }],
  ['Dwayne', 'Pruitt', 'linked', { vehicle: '2016 Ford F-150', visited: 0 }],
  ['Aisha', "N'Diaye", 'linked', { vehicle: '2022 Kia Telluride', visited: 0 }],
  ['María del Carmen', 'Rodríguez-Whitfield', 'linked', { vehicle: '2021 Toyota RAV4 Hybrid', visited: 61 }],
  ['Cedar Ridge Landscaping & Snow Removal LLC', '', 'customer', { vehicle: '2018 Ram 2500', visited: 5 }],
  ['Grace', 'Okonkwo', 'subscriber', {
    vehicle: '2014 Honda Civic',
    phone: '614-555-0196',
    subscriber: {
      photo: '/sandbox/portraits/grace.svg',
      club_phone: '614-555-0196',
      club_status: 'pending',
      invited: day(-2),
    },
  }],
  ['Ray', 'Kowalski', 'linked', { vehicle: '2017 Chevrolet Silverado 1500', visited: 201 }],
  ['Tom', 'Yoo', 'subscriber', {
    vehicle: '2020 Mazda CX-5',
    subscriber: { account: 'unsubscribed', unsubscribed: day(-40) },
  }],
  ['Bartholomew', 'Castellanos', 'linked', { vehicle: '2015 Jeep Wrangler', visited: 77 }],
  ['Linda', 'Park', 'customer', { vehicle: '2013 Lexus RX 350', visited: 19, email: '' }],
  // Two of one name, and names that look like something else
  ['Luis', 'Reyes', 'linked', { vehicle: '2012 Honda Accord', visited: 33 }],
  ['Luis', 'Reyes', 'customer', { vehicle: '2024 Rivian R1T', visited: 410 }],
  ['Jennifer', 'Null', 'linked', { visited: 58, customer: { type: '', notes: '' } }],
  ['Zoë <Zed>', "& Sons' 🚗", 'linked', {
    visited: 27,
    email: 'accounts.payable+kowalczyk-auto-repair@zoe-zed-and-sons-fleet-services.example',
    note: `Parts come from https://parts.example/order?id=7&region=us&section=2 and ${longLink}, ask Tom <tom@x.example>.`,
    customer: { company: 'Zoë <Zed> & Sons Fleet Services of Central and Southern Ohio, Incorporated' },
  }],
  ['نور', 'الحداد', 'linked', { visited: 64, email: 'nour@mail.example' }],
  ['Hubert Blaine', 'Wolfeschlegelsteinhausenbergerdorff', 'linked', { vehicle: '2020 Mercedes-Benz Sprinter 3500XD', visited: 44 }],
];

/** By location, so that the people of one shop are easily told from another's. */
const names: Record<string, { first: string; last: string; areas: string[] }> = {
  '3140': {
    first: 'Gloria Kim Darnell Mei Frank Amara Luis Olga Ben Hassan Irene Noah Carla Jamal Elena Walt Priya',
    last:
      'Abbott Baptiste Bianchi Cho Cooper Dombrowski Eriksen Fuentes Gallagher Greene Hollis Iverson Jansen Khan ' +
      'Lombardi McCready Mehta Mitchell Novak Osei Palmer Reyes Schroeder Tran Turner Underwood Vogel Weaver Young',
    areas: ['614', '740'],
  },
  '7716': {
    first: 'Preston Tamika Victor Renata Silas Yvonne Quinn Wanda Xavier Uma Zeke',
    last:
      'Nakamura Acosta Becker Carver Diallo Easton Farrell Goldberg Huang Ingram Jacobs Keller Lindqvist Moreau ' +
      'Oyelaran Petrov Quigley Rasmussen Sandoval Thibodeaux Vance Wojcik Zimmerman',
    areas: ['567', '380'],
  },
};

/**
 * In these lists a value that stands there several times is drawn more often; half of the remarks
 * are empty.
 */
const carriers = ['Verizon Wireless', 'T-Mobile', 'AT&T Wireless', ''];
const remarks = ['', '', '', 'Calls before every visit.', 'Wants to see the old parts.', 'Pays by company card.'];
const emailStatuses = ['VERIFIED', 'VALID', 'VERIFIED', 'VALID', 'SOFT BOUNCED', 'UNSUBSCRIBED', 'CLEANED'];

export function seedPeople(shop: Shop): Person[] {
  const random = new Random(Number(shop.location_id));
  // The location must have an entry in names, or taking it apart throws.
  const { first, last, areas } = names[shop.location_id];
  const firsts = first.split(' ');
  // Counts through the whole run, so no two calls give the same number. The first one ends in
  // 0102.
  let number = 1;
  const newPhone = () => {
    do {
      number++;
    } while (kept.includes(number));
    // The hundreds choose the area code and the rest the last two digits: 7 gives 0107 in the
    // first area, 107 gives 0107 in the second. Two areas last up to 199. The kept endings are
    // skipped in the first area only.
    return `${areas[Math.floor(number / 100)]}-555-01${String(number % 100).padStart(2, '0')}`;
  };

  // Builds both records whatever the kind and attaches the ones that belong, so an id is used up
  // even for a record that is dropped.
  const person = (first: string, last: string, kind: Kind, facts: Facts = {}): Person => {
    const name = `${first} ${last}`.trim();
    // Taking accents apart first keeps the letter and drops the mark. Only plain letters and
    // spaces stay, and the first three words are joined: "María del Carmen" with any last name
    // gives maria.del.carmen. A name without Latin letters leaves nothing useful, so its facts
    // need an email. People of one name share an address.
    const mailbox = name.normalize('NFD').replace(/[^a-z ]/gi, '').toLowerCase().split(/ +/).slice(0, 3).join('.');
    const email = facts.email ?? `${mailbox}@mail.example`;
    // A number is used up only when the facts say nothing about the phone.
    const phone = facts.phone ?? newPhone();
    const visited = facts.visited ?? random.below(900);
    const [status, carrier] = [random.one(['verified', undefined, 'pending'] as const), random.one(carriers)];
    const phones: Phone[] = phone ? [{ phone, label: 'Mobile', type: 'cell', primary: true, status, carrier }] : [];
    const email_status = email ? random.one(emailStatuses) : '';
    const synced = kind !== 'subscriber';
    const justIn = Array.from({ length: facts.justIn ?? 0 }, () => newVehicle(0));
    // The vehicle of the last visit must come first, since the visits below take vehicles[0] for
    // it. A second one turns up in about 30 of 100 cases, and those that have just come in go
    // last.
    const vehicles = [newVehicle(visited, facts.vehicle), ...(random.chance(30) ? [newVehicle(visited)] : []), ...justIn];
    // An empty last name means a company: the name moves to company, first stays empty and the
    // type becomes 2. The day added is never after the last visit, because the extra days are
    // taken off on top of visited.
    const customer: Customer = {
      id: shop.newId(),
      name,
      first: last && first,
      last,
      company: last ? '' : first,
      email,
      email_status,
      phones,
      street: `${100 + random.below(4000)} ${random.one(['Indianola Ave', 'N High St', 'Olentangy River Rd'])}`,
      unit: random.one(['', '', '', 'Apt 4B']),
      city: 'Columbus',
      state: 'OH',
      zip: `432${10 + random.below(20)}`,
      type: last ? '1' : '2',
      notes: random.one(remarks),
      status: visited > 540 ? 'inactive' : 'active',
      followup: random.one(['phone', 'phone', 'text', 'unknown']),
      marketing: random.chance(85),
      deleted: false,
      birthday: random.chance(40) ? day(-9000 - random.below(15000)) : '',
      added: day(-visited - random.below(900)),
      updated: random.chance(50) ? day(-visited) : '',
      last_visit: day(-visited),
      ...facts.customer,
    };
    // The list of phones is copied, so adding a number to one record doesn't add it to the other.
    // The phones in it are still the same objects.
    const subscriber: Subscriber = {
      id: shop.newId(),
      first,
      last,
      email,
      email_status,
      account: 'verified',
      phones: [...phones],
      profile_phone: phone,
      club_phone: '',
      club_status: '',
      invited: '',
      birthday: '',
      declined: [],
      photo: '',
      ios: random.chance(50) ? { on: 1, off: 0 } : { on: 0, off: 0 },
      android: random.chance(40) ? { on: 0, off: 1 } : { on: 0, off: 0 },
      followup: 'unknown',
      added: day(-30 - random.below(700)),
      updated: '',
      unsubscribed: '',
      ...facts.subscriber,
    };
    // Spreading false adds no key, so a missing record is really absent. Visits belong to the
    // customer record, and a mere subscriber has none. The first is the last visit, with its total
    // replaced if the facts give one; vehicles that have just come in follow with an empty order
    // number.
    return {
      id: shop.newId(),
      ...(synced && { customer }),
      ...(kind !== 'customer' && { subscriber }),
      vehicles,
      visits: synced ? [{ ...visit(vehicles[0], visited), ...(facts.total && { total: facts.total }) }, ...justIn.map((vehicle) => ({ ...visit(vehicle, 0), ro: '' }))] : [],
      note: facts.note ?? '',
    };
  };

  /** A vehicle that was there already so many days ago. */
  const newVehicle = (ago: number, text?: string): Vehicle => {
    // Drawn even when a text is given, while the model is drawn only without one.
    const any = random.one(Object.keys(models));
    // Counted back from the year of the visit, so that the vehicle isn't newer than the visit.
    const built = Number(day(-ago).slice(0, 4)) - random.below(14);
    // The second word is the make and all the others the model: "2017 Chevrolet Silverado 1500"
    // gives the model "Silverado 1500". A make of two words would spill into the model.
    const [year, make, ...model] = (text ?? `${built} ${any} ${random.one(models[any])}`).split(' ');
    return { id: shop.newId(), year, make, model: model.join(' '), trim: random.one(['', 'Sport', 'Limited']) };
  };

  // The cents start at 10 so that they have two digits without padding. A visit of today is still
  // in progress; for older ones the key is missing.
  const visit = (vehicle: Vehicle, ago: number): Visit => ({
    ro: shop.newId().slice(-5),
    vehicle,
    date: day(-ago),
    total: `$${80 + random.below(900)}.${10 + random.below(90)}`,
    concerns: random.one(['Check engine light is on.', 'Brakes squeal in the morning.', 'Oil change is due.']),
    advisor: 'Marcus Bell',
    technician: "Tony D'Angelo",
    ...(ago === 0 && { progress: 'In Progress' }),
  });

  // person may be called only from here on, because it uses newVehicle and visit, which are
  // constants set above. The listed people come first and in order, which matters wherever people
  // are picked by place, as the loyalty members are.
  const people = (shop.location_id === '3140' ? known : []).map((facts) => person(...facts));
  let next = 0;
  for (const lastName of last.split(' ')) {
    // Counts down to 0 inclusive, so each last name gets at least one person and at most six.
    for (let others = random.below(6); others >= 0; others--) {
      // Two in five are linked, two are customers only and one is a subscriber only.
      const kind = random.one<Kind>(['linked', 'linked', 'customer', 'customer', 'subscriber']);
      // A few have no phone, and a few are deleted customers; the latter changes nothing for a
      // mere subscriber.
      const facts: Facts = {
        ...(random.chance(8) && { phone: '' }),
        ...(random.chance(4) && { customer: { deleted: true } }),
      };
      // The counter runs on from one last name to the next and wraps round, so that the first
      // names don't start over with each family.
      people.push(person(firsts[next++ % firsts.length], lastName, kind, facts));
    }
  }
  return people;
}
