/*
 * Turns star entries into display lines and describes the star program to the shared points page.
 * `rewardLines` holds an entry against a list of conditions and makes a line for each that
 * applies, all with the same amount, date and balance. `beforeAdding` compares a manual addition
 * with the reward target and answers with a refusal, a question or nothing.
 */
import { isOn, type Flag } from '../../core/api/records';
import type { PersonRecord } from '../../core/person/records';
import type { PointsLine, PointsProgram } from '../points/program';

/** What became of somebody's stars. */
export interface RewardEntry {
  id: string;
  star_reason?: string;
  star_reason_display?: string;
  /**
   * "Not_added" gets a line of its own saying that no stars were earned; an empty value meets none
   * of the conditions that look at this field.
   */
  adjustment_type?: 'Added' | 'Not_added' | '';
  is_normal_type_star_earn_case?: Flag;
  show_service_detail?: Flag;
  star_adjusted?: string;
  star_balance?: string;
  date_adjusted?: string;
  vehicle_filter?: string;
  ronumber?: string;
  vehicle_checkout_invoice_number?: string;
  customer_id?: string;
  subscriber_id?: string;
  coupon_id?: string;
}

/** Stars are whole; what holds no number counts as none. */
const starsOf = (text: string | number = ''): number => parseInt(String(text).replaceAll(',', ''), 10) || 0;

/** An entry can mean more than one thing, and has a line for each. */
export function rewardLines(entry: RewardEntry): PointsLine[] {
  const { star_reason: reason, star_reason_display: display, adjustment_type, vehicle_filter, ronumber, star_balance } = entry;
  const { customer_id, subscriber_id, coupon_id } = entry;
  const isAdded = adjustment_type === 'Added';
  const isVisit = isAdded && ['Transaction', 'customer_connect_most_recent_visit'].includes(reason ?? '');
  // Without the service detail flag this is undefined, and the lines that use it open nothing. The
  // "Not_added" line passes its order on whatever the flag says.
  const order = isOn(entry.show_service_detail) ? { vehicle_filter, ronumber } : undefined;
  // The conditions don't exclude each other, and their order is the order on screen. An "Added"
  // entry with the reason "Transaction", the normal earn flag and a display text gives two lines:
  // the transaction first, then the display text.
  const lines: [when: boolean, line: Partial<PointsLine>][] = [
    [reason === 'Achieved', { sign: 'minus', title: 'Reward Earned', opens: { customer_id, subscriber_id, coupon_id } }],
    [isVisit, { sign: 'plus', title: `Transaction# ${ronumber}`, opens: order }],
    [isAdded && reason === 'tag_service_visit', { sign: 'plus', title: `Tagged invoice# ${ronumber}`, opens: order }],
    [
      adjustment_type === 'Not_added',
      { sign: 'none', title: `Transaction# ${ronumber}`, texts: ['No star(s) earned'], opens: { vehicle_filter, ronumber } },
    ],
    [isAdded && isOn(entry.is_normal_type_star_earn_case) && !!display, { sign: 'plus', title: display }],
    [reason === 'manually_removed', { sign: 'minus', title: display }],
    [
      reason === 'checkout_vehicle',
      { sign: 'plus', title: display, opens: order && { vehicle_filter, ronumber: entry.vehicle_checkout_invoice_number } },
    ],
  ];
  // The shared fields come after the spread, so `texts` has to bring the line's own texts along,
  // behind the date. A balance of "12" reads "12 stars (balance)", while "1" and "0" both read
  // "star".
  return lines
    .filter(([when]) => when)
    .map(([, line]) => ({
      ...line,
      amount: entry.star_adjusted,
      texts: [entry.date_adjusted, ...(line.texts ?? [])],
      balance: `${star_balance} star${starsOf(star_balance) > 1 ? 's' : ''} (balance)`,
    }));
}

/** More than one reward at once can't be earned, and one is not given by mistake. */
export function beforeAdding(stars: number, { rewardbalance, target_star_count }: PersonRecord) {
  // With a target of 10 and a balance of 7, adding 2 makes 9 and passes, adding 3 makes 10 and
  // asks first, and adding 13 makes 20 and is refused.
  const sum = starsOf(rewardbalance) + stars;
  // Not read with `starsOf` on purpose of the comparisons below: a missing target becomes NaN,
  // which makes both of them false, whereas a 0 would refuse every addition.
  const target = parseInt(String(target_star_count), 10);
  if (sum >= 2 * target) {
    return `Sorry! By adding ${stars} stars the customer's balance would exceed the reward target of ${target} stars by more than once. Please try again with a lower quantity of stars.`;
  }
  return sum >= target
    ? {
        message: `Warning! By adding ${stars} stars this customer's balance will exceed your reward star target of ${target} stars, and they'll instantly earn your reward coupon. Are you sure you want to add this many stars?`,
        no: 'No, cancel',
        yes: "Yes, I'm sure",
      }
    : undefined;
}

/** Stars that come with each visit, until there are enough for a reward. */
export const rewards: PointsProgram = {
  section: 'reward_page',
  page: 'Rewards',
  name: 'Reward',
  balanceName: 'Star Balance',
  historyName: 'STAR REWARD HISTORY',
  icon: 'fas fa-star',
  offerIcon: 'fas fa-star',
  amount: String,

  list: { endpoint: 'get_customer_reward_list', rows: 'customer_reward_list_data', more: 'is_more_reward_list' },
  // An absent or empty count is passed on as it is, so no sentence is built around it.
  standing: ({ rewardbalance, last_reward_sync_date, first_enroll_date, needed_star_for_next_reward }) => ({
    balance: rewardbalance,
    since: last_reward_sync_date,
    enrolled: first_enroll_date,
    ahead: needed_star_for_next_reward && `${needed_star_for_next_reward} Stars until your next star reward`,
  }),
  change: {
    heading: 'ADD or REMOVE stars',
    label: 'Amount',
    add: 'add_manually_reward_star',
    remove: 'remove_manually_reward_star',
    stops: [0.96],
    // Drops everything but digits while typing, so "-3" becomes "3"; a removal is told apart by
    // its endpoint, not by a sign.
    typed: (text) => text.replace(/\D/g, ''),
    read: starsOf,
    said: (stars) => `${stars} stars`,
    sent: (stars) => stars,
    held: ({ rewardbalance }) => rewardbalance,
    before: beforeAdding,
  },

  isEnrolled: ({ is_cust_enrolled }) => is_cust_enrolled,
  enroll: 'manually_enroll_customer',
  earns: 'cust_earn_status',
  earn: 'change_customer_earning_status',
  earner: 'subscriber_id',
  // Handed over as it came, while the rebate program sends its data through `offerOf`.
  offer: ({ reward_coupon_data }) => reward_coupon_data,
  explain: 'app-how-reward-work',
  needsRecord: false,
  leaves: true,
};
