/*
 * Makes up, on first demand, what a person drives and what was done to it. garageOf looks the
 * person up and otherwise calls seedGarage, which builds the vehicles on file, the app's profile
 * and, through seedServices, the services. Known visits are turned into services by ofVisit, older
 * ones are invented by service. All of them draw from one Random per person, so the order of the
 * calls decides what comes out.
 */
import { serviceTags } from '../appointments/tags';
import { day } from '../days';
import { addEntry } from '../history';
import type { Day, Person, Vehicle, Visit } from '../people/model';
import { perShop } from '../per-shop';
import { Random } from '../random';
import type { Shop } from '../shop';

/** A vehicle as the customer describes it in the shop's own app. */
export interface VehicleProfile {
  id: string;
  vehicle: Vehicle;
  /** The id of the vehicle on file that it is tied to. */
  linked: string;
  vin: string;
  license: string;
  fleet_number: string;
  mileage: string;
  mileage_date: Day;
  daily_miles: string;
  added: Day;
  updated: Day;
}

/** What the shop's own software knows of a vehicle beyond its name. */
export interface VehicleOnFile {
  vehicle: Vehicle;
  vin: string;
  license: string;
  color: string;
  body: string;
  transmission: string;
  drive: string;
  odometer: string;
  notes: string;
  deleted: boolean;
}

interface ServiceLine {
  name: string;
  price: string;
  mark: 'done' | 'declined' | 'hidden' | 'approved';
}

/** A repair order, or a visit that somebody has typed in. */
export interface Service {
  id: string;
  ro: string;
  vehicle: Vehicle;
  date: Day;
  status: string;
  odometer: string;
  total: number;
  lines: ServiceLine[];
  tags: string[];
  concerns: { concern: string; tech_comment: string }[];
  advisor: string;
  technician: string;
  isEligible: boolean;
}

export interface Garage {
  profiles: VehicleProfile[];
  onFile: VehicleOnFile[];
  services: Service[];
}

/**
 * Keyed by the Person object itself: a copy with the same id would get a garage of its own.
 */
const garages = perShop(() => new Map<Person, Garage>());

/** All that somebody drives, and what was done to it. */
export function garageOf(person: Person, shop: Shop): Garage {
  const known = garages(shop);
  const garage = known.get(person) ?? seedGarage(person, shop);
  // Seeding also writes history entries, and a second run would add them again, so the result is
  // kept.
  known.set(person, garage);
  return garage;
}

const work: [name: string, price: number][] = [
  ['Full synthetic oil change with filter', 89.95],
  ['Rotate and balance four tires', 64],
  ['Front brake pads and rotors, resurfaced hub faces, new hardware, and a road test afterwards', 412.5],
  ['Cabin air filter', 38.2],
  ['Battery test', 0],
  ['Wheel alignment', 129],
  ['Coolant exchange', 148.75],
];

const colors = ['Silver', 'Black', 'Dark Blue', 'White', ''];

/**
 * The lookahead puts a comma before each group of three digits ahead of the point, and \B keeps
 * one from the front: 1234.5 becomes $1,234.50, and 412.5 becomes $412.50.
 */
export const dollars = (amount: number): string => `$${amount.toFixed(2).replace(/\B(?=(\d{3})+\.)/g, ',')}`;

function seedGarage(person: Person, shop: Shop): Garage {
  // Seeded by the person, so that the draws don't depend on whose garage is opened first.
  const random = new Random(Number(person.id));
  const { customer, subscriber, vehicles } = person;
  // Padding brings the number to 17 characters: id 42 gives 1HGCM826300000042. taskListItem in
  // tasks.ts builds the same text, so the two have to change together.
  const vin = (vehicle: Vehicle) => `1HGCM8263${vehicle.id.padStart(8, '0')}`;
  const license = () => `${random.one(['HKL', 'JBR', 'GQT'])} ${1000 + random.below(9000)}`;
  const miles = () => (20_000 + random.below(140_000)).toLocaleString('en-US');

  // Somebody who isn't a customer has nothing on file. The first vehicle is never marked deleted.
  const onFile = customer
    ? vehicles.map((vehicle, index): VehicleOnFile => ({
        vehicle,
        vin: vin(vehicle),
        license: random.chance(80) ? license() : '',
        color: random.one(colors),
        body: random.one(['Sedan', 'Wagon', 'Pickup', '']),
        transmission: random.one(['Automatic', 'CVT', '']),
        drive: random.one(['AWD', 'FWD', '']),
        odometer: random.chance(90) ? miles() : '',
        notes: random.one(['', '', 'Wheel lock key is in the glove box.']),
        deleted: index > 0 && random.chance(20),
      }))
    : [];
  // The list is empty without a customer, which is why `customer!` holds.
  for (const { vehicle } of onFile) {
    const fields = { is_vehicle_add_edit_update_case: true, log_history_name: 'Vehicle was added.' };
    addEntry(shop, `vehicle${vehicle.id}`, { fields, at: new Date(`${customer!.added}T08:20`) });
  }
  const profile = (vehicle: Vehicle, linked = ''): VehicleProfile => ({
    id: shop.newId(),
    vehicle,
    linked,
    vin: linked ? vin(vehicle) : '',
    license: random.chance(60) ? license() : '',
    fleet_number: '',
    mileage: random.chance(60) ? miles() : '',
    mileage_date: day(-40),
    daily_miles: random.chance(60) ? '28' : '',
    added: day(-400),
    updated: random.chance(50) ? day(-40) : '',
  });
  const [first] = vehicles;
  // At most one profile, for the first vehicle of a subscriber. It can be tied to the file only if
  // the person is a customer too; otherwise `linked`, and with it the VIN, stays empty.
  const profiles = subscriber && first ? [profile(first, customer && (customer.first === 'Siobhan' || random.chance(70)) ? first.id : '')] : [];
  const services = vehicles.flatMap((vehicle) => seedServices(vehicle, person, random, shop));
  return { profiles, onFile, services };
}

/** The visits that the shop speaks of elsewhere, and the years before them. */
function seedServices(vehicle: Vehicle, { customer, visits }: Person, random: Random, shop: Shop): Service[] {
  if (!customer) {
    return [];
  }
  // Compares objects, not ids, so a visit has to point at the very vehicle in the person's list.
  const known = visits.filter((visit) => visit.vehicle === vehicle);
  const last = known[0]?.date ?? customer.last_visit;
  // Counts back from the last visit in steps of 110 days: if that was 20 days ago, the first two
  // fall 130 and 240 days back. Without a last visit there are none. Every sixth, starting with
  // the fifth, is entered by hand.
  const before = Array.from({ length: last ? random.below(12) + (customer.first === 'Siobhan' ? 30 : 0) : 0 }, (_, index): Service =>
    service(vehicle, random, shop, {
      // Every few months, as far back as it goes.
      date: day(-Math.round((Date.now() - Date.parse(last)) / 86_400_000) - 110 * (index + 1)),
      isManual: index % 6 === 4,
      lines: index === 2 && customer.first === 'Siobhan' ? 220 : 1 + random.below(5),
    }),
  );
  // `before` is already drawn at this point, so the older services use the random numbers first.
  return [...known.map((visit) => ofVisit(visit, random, shop)), ...before];
}

function ofVisit({ ro, vehicle, date, total, concerns, advisor, technician, progress }: Visit, random: Random, shop: Shop): Service {
  // Undoes the formatting: "$1,234.50" becomes 1234.5.
  const sum = Number(total.replace(/[$,]/g, ''));
  const made = service(vehicle, random, shop, { date, lines: 3 });
  // The visit brings one sum and no prices for single lines, so the first line carries it all and
  // the others stay blank.
  const lines = made.lines.map((line, index) => (index ? { ...line, price: '' } : { ...line, price: dollars(sum) }));
  return {
    ...made,
    ro,
    lines,
    total: sum,
    status: progress ?? 'Posted',
    advisor,
    technician,
    concerns: [{ concern: concerns, tech_comment: 'Found and fixed.\nSee https://www.kowalczykauto.example/inspections/88 for the pictures.' }],
  };
}

function service(vehicle: Vehicle, random: Random, shop: Shop, { date, lines: count, isManual = false }: { date: Day; lines: number; isManual?: boolean }): Service {
  const id = shop.newId();
  const ro = isManual ? '' : id.slice(-5);
  const picked = Array.from({ length: count }, () => random.one(work));
  const lines = picked.map(([name, price], index): ServiceLine => {
    // The first line is always done, so that a service never consists of declined or hidden work
    // alone.
    const mark = isManual || index === 0 ? 'done' : random.one(['done', 'done', 'approved', 'declined', 'hidden'] as const);
    return { name, price: price ? dollars(price) : '', mark };
  });
  const paid = picked.reduce((sum, [, price], index) => sum + (['done', 'approved'].includes(lines[index].mark) ? price : 0), 0);
  if (ro) {
    const user = shop.users[1];
    addEntry(shop, `ro${ro}`, { fields: { is_special_log: true, log_history_name: `Repair order #${ro} was opened.` }, at: new Date(`${date}T09:30`) });
    addEntry(shop, `ro${ro}`, { user, fields: { is_internal_note: true, note: 'Customer waits at the counter.' }, at: new Date(`${date}T10:15`) });
  }
  // The total is 7.5 % above the done and approved lines, rounded to cents: 89.95 and 64 make
  // 153.95, times 107.5 is 16549.625, rounded 16550, and so 165.5.
  return {
    id,
    ro,
    vehicle,
    date,
    status: isManual ? '' : 'Posted',
    odometer: random.chance(85) ? (18_000 + random.below(90_000)).toLocaleString('en-US') : '',
    total: Math.round(paid * 107.5) / 100,
    lines,
    tags: random.chance(30) ? [random.one(serviceTags).id] : [],
    concerns: random.chance(60) ? [{ concern: 'Noise from the front left.', tech_comment: '' }] : [],
    advisor: 'Marcus Bell',
    technician: random.chance(80) ? "Tony D'Angelo" : '',
    isEligible: random.chance(70),
  };
}
