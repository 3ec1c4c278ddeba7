/*
 * Keeps an account of rebate cents and one of stars for a person, and turns their entries into
 * rows. An account begins when rebateOf or starsOf is first asked for it: the seed replays past
 * orders from oldest to newest through book, and later calls get the same object back. book works
 * out the running balance, so the newest entry holds the current one. bookStars may also hand out
 * a coupon, so the first look at somebody's stars can lengthen the shop's coupon list.
 */
import { day, shortDay } from '../days';
import type { Day, Person } from '../people/model';
import { vehicleKey } from '../people/people';
import { perShop } from '../per-shop';
import type { Shop } from '../shop';
import { garageOf, type Service } from '../vehicles/garage';
import { award } from './coupons';
import { members } from './loyalty';

interface Entry {
  id: string;
  /** As the app tells its rows apart. */
  reason: string;
  text: string;
  /** Cents or stars; less than nothing when they were taken. */
  amount: number;
  /**
   * What was left right after this entry; the next call of book starts from it.
   */
  balance: number;
  date: Day;
  /**
   * Kept as the object itself, because earnedWith looks entries up by identity.
   */
  service?: Service;
  /** Earned, but not to be spent: not yet, or no more. */
  locked?: 'yet' | 'expired';
  coupon?: string;
  /** The entry that gave it back. */
  undone?: string;
}

/** What somebody has saved up in one of the shop's programs, and how; the last entry comes first. */
export interface Account {
  enrolled: Day;
  earns: boolean;
  entries: Entry[];
}

/**
 * Reads the first entry and adds nothing up, so entries must stay newest first. An account without
 * entries has 0.
 */
export const balanceOf = ({ entries }: Account): number => entries[0]?.balance ?? 0;

export function book(shop: Shop, account: Account, entry: Pick<Entry, 'reason' | 'text' | 'amount'> & Partial<Entry>): Entry {
  // A locked entry shows its amount but carries the old balance on: 300 locked cents on top of
  // 2550 leave 2550.
  const balance = balanceOf(account) + (entry.locked ? 0 : entry.amount);
  // The caller's id and date win over the defaults, but the balance comes last and can't be passed
  // in.
  const booked = { id: shop.newId(), date: day(), ...entry, balance };
  account.entries.unshift(booked);
  return booked;
}

/** Stars for a reward, and for how many of them what is given. */
export const stars = { welcome: 50, visit: 5, reward: 200 };
/** Of each bill, in percent. */
export const rebatePercentage = 2;

/** Books stars; whoever has enough of them gets a coupon instead. */
export function bookStars(shop: Shop, person: Person, account: Account, entry: Parameters<typeof book>[2]): void {
  book(shop, account, entry);
  // One call gives at most one reward. A balance of 195 and a visit of 5 make 200, which the
  // second entry takes back to 0; anything above 200 is kept.
  if (balanceOf(account) >= stars.reward) {
    const { id: coupon } = award(person, 'Star Reward', { amount: '$20 Off', title: 'Any Service', code: 'STARS20' }, shop);
    // The date falls back to today here because book would let an explicit undefined replace its
    // own default.
    book(shop, account, { reason: 'Achieved', text: 'Reward Earned', amount: -stars.reward, date: entry.date ?? day(), coupon });
  }
}

/**
 * Orders without a number, a date or a total bring nothing and are left out. filter makes a new
 * array, so the sorting here and the pop in seedRebate don't disturb the garage's own list.
 */
const orders = (person: Person, shop: Shop): Service[] =>
  garageOf(person, shop)
    .services.filter(({ ro, date, total }) => ro && date && total)
    .sort((one, other) => one.date.localeCompare(other.date));

function seedRebate(person: Person, shop: Shop): Account {
  const number = members(shop).indexOf(person);
  const account: Account = { enrolled: '', earns: false, entries: [] };
  // The empty enrolled day is what marks a person as not taking part; standing tests for it.
  if (number < 0) {
    return account;
  }
  const services = orders(person, shop);
  Object.assign(account, { enrolled: services[0]?.date ?? day(-90), earns: true });
  book(shop, account, { reason: 'enrolled', text: 'Enrolled', amount: 0, date: account.enrolled });
  // The latest order is held back until the end, where it is booked as not yet unlocked.
  const last = services.pop();
  services.forEach((service, index) => {
    const { date, ro, total } = service;
    // The fifth order and each ninth after it expire without adding to the balance.
    const locked = index % 9 === 4 ? 'expired' : undefined;
    // Dollars times percent are cents: a bill of $150 at 2 percent gives 300, or $3.00.
    book(shop, account, { reason: 'transaction', text: `Invoice #${ro}`, amount: Math.round(total * rebatePercentage), date, service, locked });
    // Above $40.00 everything is spent at once: 3900 and 300 make 4200, and the next entry takes
    // 4200 off.
    if (balanceOf(account) > 4000) {
      book(shop, account, { reason: 'checkout', text: 'Used At Checkout', amount: -balanceOf(account), date });
    }
  });
  // Brings the balance to a fixed end, 0 for the second member and 2550 for the others. From 3000
  // that takes -450, shown as a checkout; from 1000 it takes 1550, shown as added by hand. When
  // nothing is missing, no entry is made.
  const rest = (number === 1 ? 0 : 2550) - balanceOf(account);
  const [reason, text] = rest < 0 ? ['checkout', 'Used At Checkout'] : ['manually_added', 'Added By Marcus Bell'];
  if (rest) {
    book(shop, account, { reason, text, amount: rest, date: last?.date });
  }
  if (last) {
    const amount = Math.round(last.total * rebatePercentage);
    book(shop, account, { reason: 'transaction', text: `Invoice #${last.ro}`, amount, date: last.date, service: last, locked: 'yet' });
  }
  return account;
}

function seedStars(person: Person, shop: Shop): Account {
  const account: Account = { enrolled: '', earns: false, entries: [] };
  if (!members(shop).includes(person)) {
    return account;
  }
  const services = orders(person, shop);
  Object.assign(account, { enrolled: services[0]?.date ?? day(-90), earns: true });
  book(shop, account, { reason: 'enrollment', text: 'Welcome Bonus', amount: stars.welcome, date: account.enrolled });
  // The reasons take turns so that the different kinds of rows appear. The sixth order brings 0
  // stars with the reason Transaction, which starRow shows as Not_added.
  services.forEach((service, index) => {
    const { date, ro: text } = service;
    const reason = index % 8 === 3 ? 'tag_service_visit' : index % 8 === 6 ? 'checkout_vehicle' : 'Transaction';
    bookStars(shop, person, account, { reason, text, amount: index % 11 === 5 ? 0 : stars.visit, date, service });
  });
  return account;
}

/** What each person has in a program, from when it is first asked for. */
const accounts = (seed: (person: Person, shop: Shop) => Account) => {
  // Called once for each program, so rebates and stars have separate maps. People are keys by
  // identity.
  const kept = perShop(() => new Map<Person, Account>());
  return (person: Person, shop: Shop): Account => {
    // Seeding happens once for a person. Seeding again would lose later entries and could award
    // the same star coupons twice.
    const account = kept(shop).get(person) ?? seed(person, shop);
    kept(shop).set(person, account);
    return account;
  };
};

export const rebateOf = accounts(seedRebate);
export const starsOf = accounts(seedStars);

/**
 * 2550 becomes 25.50. rebateRow turns negative amounts round before they get here.
 */
export const dollarsOf = (cents: number): string => (cents / 100).toFixed(2);

/** How the person stands in both programs. */
export function standing(person: Person, shop: Shop): object {
  const rebate = rebateOf(person, shop);
  const reward = starsOf(person, shop);
  // A person who isn't enrolled has an empty balance, which differs from the 0.00 or 0 of an
  // enrolled one with nothing left.
  return {
    is_cust_rebate_enrolled: !!rebate.enrolled,
    rebate_earn_status: rebate.earns,
    rebatebalance: rebate.enrolled ? dollarsOf(balanceOf(rebate)) : '',
    rebate_module_data: {
      rebate_promocode: rebate.enrolled ? 'REBATE' : '',
      status: '1',
      tour_step_header: 'Rebate Program',
      tour_step_title: `Earn ${rebatePercentage}% back`,
      tour_step_sub_title: 'On every visit, to spend on the next one.',
      module_image: '',
      terms_list: [
        'Rebate dollars are earned on parts and labor, before tax.',
        'They unlock the day after your visit and can be spent for twelve months.',
        'They have no cash value.',
      ],
    },
    is_cust_enrolled: !!reward.enrolled,
    cust_earn_status: reward.earns,
    rewardbalance: reward.enrolled ? String(balanceOf(reward)) : '',
    target_star_count: String(stars.reward),
    reward_coupon_data: {
      header: 'Your reward',
      title: 'Off any service',
      description: `For every ${stars.reward} stars.`,
      module_image: '',
      coupon_amt: '$20',
      status: '1',
      enrollment: stars.welcome,
      invoice: stars.visit,
      stars: stars.reward,
      terms_list: ['One reward a visit.', 'Stars are earned by people who have visited us, and end after two years without a visit.'],
    },
  };
}

/** What a visit has brought. */
export function earnedWith(service: Service, person: Person, shop: Shop): object {
  // Needs the same service object that was booked; an equal copy finds nothing. Locked entries and
  // those of 0 don't count as earned.
  const earned = ({ entries }: Account) => entries.find((entry) => entry.service === service && entry.amount > 0 && !entry.locked);
  const [dollars, star] = [earned(rebateOf(person, shop)), earned(starsOf(person, shop))];
  // Stars for a checkout fill their own field and leave the other two star fields empty.
  const isCheckOut = star?.reason === 'checkout_vehicle';
  return {
    added_reward_star: star && !isCheckOut ? String(star.amount) : '',
    reward_added_date: star && !isCheckOut ? shortDay(star.date) : '',
    checkout_reward_star_count: isCheckOut ? String(star.amount) : '',
    unlocked_rebate_percentage: String(rebatePercentage),
    unlocked_rebate_balance: dollars ? dollarsOf(dollars.amount) : '',
    unlocked_rebate_date_display: dollars ? shortDay(dollars.date) : '',
  };
}

const visitOf = (person: Person, { service }: Entry) => ({
  vehicle_filter: service ? vehicleKey(person, service.vehicle) : '',
  ronumber: service?.ro ?? '',
});

const lockedFor = { yet: 'Unlocks after the visit', expired: 'Was not unlocked in time' };

/**
 * Takes the person first, so that the result can be mapped over entries. A locked amount still
 * appears under balance, but is_add_balance_case is false and running_balance doesn't move.
 */
export const rebateRow = (person: Person) => (entry: Entry) => {
  const { id, reason, text, amount, balance, date, locked, undone, service } = entry;
  return {
    id,
    rebate_reason: reason,
    rebate_reason_display: text,
    first_line_data: shortDay(date),
    third_line_data: locked ? lockedFor[locked] : '',
    balance: amount > 0 ? dollarsOf(amount) : '',
    reduce_balance: amount < 0 ? dollarsOf(-amount) : '',
    running_balance: dollarsOf(balance),
    rebate_percentage: service ? String(rebatePercentage) : '',
    is_add_balance_case: amount > 0 && !locked,
    is_unlock_expired: locked === 'expired',
    undo_used_rebate_log_id: undone ?? '',
    ...visitOf(person, entry),
  };
};

export const starRow = (person: Person) => (entry: Entry) => {
  const { id, reason, text, amount, balance, date, coupon, service } = entry;
  const isOrder = !!service;
  // The sign is dropped from star_adjusted: a spent reward of -200 shows 200 with an empty
  // adjustment_type.
  return {
    id,
    star_reason: reason,
    adjustment_type: amount > 0 ? 'Added' : reason === 'Transaction' ? 'Not_added' : '',
    is_normal_type_star_earn_case: !isOrder && amount > 0,
    star_reason_display: reason === 'checkout_vehicle' ? `Checked Out, Invoice# ${text}` : text,
    show_service_detail: isOrder,
    star_adjusted: String(Math.abs(amount)),
    star_balance: String(balance),
    date_adjusted: shortDay(date),
    vehicle_checkout_invoice_number: reason === 'checkout_vehicle' ? text : '',
    customer_id: person.customer?.id ?? '',
    subscriber_id: person.subscriber?.id ?? '',
    coupon_id: coupon ?? '',
    ...visitOf(person, entry),
  };
};
