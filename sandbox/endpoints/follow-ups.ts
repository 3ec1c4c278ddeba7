/*
 * Gives the follow-up history of a person and works out his score card. The card is built from
 * sections of rules: section turns rules into scored items, and scoreCard adds up the items of all
 * sections, so a new rule counts toward the totals without further changes. Vehicles are described
 * separately by vehicleOnCard and earn points only through the rules.
 */
import { area } from '../http/area';
import { nextOf, vehicleText } from '../shop/appointments/appointment-record';
import { day, daysUntil, shortDay } from '../shop/days';
import { historyOf } from '../shop/history';
import type { Person, Vehicle } from '../shop/people/model';
import { emailsOf, nameOf, phonesOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { scoreOf } from './shared/person-record';

/** Something that earns points: its name, how many, and whether there is any. */
type Rule = [name: string, points: number, reached: boolean, asksSubscriber?: boolean];

/**
 * Points become texts here, and scoreCard turns them back into numbers to add them. A rule that is
 * not reached still counts in total_score. Leaving out the fourth value means that the rule does
 * not depend on a subscriber.
 */
const section = (rules: Rule[]) =>
  rules.map(([name, points, reached, based_on_subscriber = false]) => ({
    name,
    achieved_score: reached ? String(points) : '0',
    total_score: String(points),
    based_on_subscriber,
  }));

export const followUps = area({
  get_cust_subs_followup_log_history: ({ data }, shop) => {
    // Either ID may be empty when a person has one side only; empty ones are dropped before the
    // history is searched.
    const ids = [data.text('customer_id'), data.text('subscriber_id')].filter(Boolean);
    return { log_history_list_data: historyOf(shop, ...ids) };
  },

  get_customer_score_card_details: ({ data }, shop) => ({ customer_score_card_data: scoreCard(askedPerson(data, shop), shop) }),
});

/**
 * The person must have a customer side. One without a subscriber, with a phone, an e-mail address,
 * one vehicle and a visit 40 days ago, reaches 5 + 5 + 5 + 25 + 10 = 50 points. His total is 85,
 * since the 15 points for offers are left out for him; with a subscriber it is 100.
 */
function scoreCard(person: Person, shop: Shop): object {
  const { customer, subscriber, vehicles, visits } = person;
  // Turned round to count days since the visit: a visit 40 days ago gives -40 from daysUntil and
  // 40 here. Day 90 still earns the points below.
  const ago = -daysUntil(customer!.last_visit);
  const sections = {
    customer_record_section: section([
      ['Name and address on file', 5, true],
      ['Phone number', 5, phonesOf(person).length > 0],
      ['E-mail address', 5, Object.keys(emailsOf(person)).length > 0],
      ['Was here in the last 90 days, or comes again within the next 30, whatever the reason for the visit', 25, ago <= 90],
    ]),
    subscriber_account_section: section([
      ['Signed up', 10, !!subscriber, true],
      ['Has the app', 10, !!subscriber && subscriber.ios.on + subscriber.android.on > 0, true],
      ['Is in the text club', 10, !!subscriber?.club_phone, true],
    ]),
    vehicles_section: section([
      ['Vehicle on file', 10, vehicles.length > 0],
      ['Mileage entered by the customer', 5, false, true],
    ]),
    offers_section: subscriber ? section([['Used an offer', 15, visits.length > 1, true]]) : [],
  };
  const items = Object.values(sections).flat();
  const sum = (of: 'achieved_score' | 'total_score') => String(items.reduce((total, item) => total + Number(item[of]), 0));
  // The spread comes first, so the fields below win over any of the same name from scoreOf.
  return {
    ...scoreOf(person),
    ...sections,
    achieved_score_card_point: sum('achieved_score'),
    total_score_card_point: sum('total_score'),
    is_stand_alone_customer: !subscriber,
    customer_id: customer!.id,
    subscriber_id: subscriber?.id ?? '',
    customer_name: customer!.name || nameOf(person),
    customer_added_date: shortDay(day(-900)),
    customer_avtar: subscriber?.photo || customer!.photo || '',
    customer_status: customer!.status,
    is_deleted_cust: customer!.deleted,
    is_customer_inactive: customer!.status !== 'active',
    is_customer_last_visited: ago <= 180,
    customer_visit_status_text: ago === 0 ? 'Visited today' : `Visited ${ago} days ago`,
    customer_tolvane_vehicle_list_data: vehicles.map((vehicle) => vehicleOnCard(vehicle, person, shop)),
  };
}

function vehicleOnCard(vehicle: Vehicle, person: Person, shop: Shop): object {
  // Takes the first match, so the text about the last service holds only while a person's visits
  // are kept newest first.
  const visit = person.visits.find((visit) => visit.vehicle.id === vehicle.id);
  const next = nextOf(vehicle, shop);
  // A vehicle without a status counts as active.
  const status = vehicle.status ?? 'active';
  return {
    vehicle_id: vehicle.id,
    vehicle_status: status,
    ymm: vehicleText(vehicle),
    vehicle_trim: vehicle.trim,
    vin: `1HGCM8263${vehicle.id.padStart(8, '0')}`,
    vehicle_make_logo_img: '',
    vehicle_filter_for_service: vehicle.id,
    vehicle_service_status_text: visit ? `Last serviced ${shortDay(visit.date)}` : 'Not serviced yet',
    is_vehicle_last_serviced: !!visit && daysUntil(visit.date) > -365,
    is_vehicle_inactive: status !== 'active',
    upcoming_appt_text: next ? `Booked for ${shortDay(next.date)}` : 'No appointment booked',
    is_upcoming_appt: !!next,
  };
}
