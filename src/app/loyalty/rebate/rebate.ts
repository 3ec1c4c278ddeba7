/*
 * Turns rebate entries into display lines and describes the rebate program to the shared points
 * page as data and small functions. `rebateLines` picks a line by the entry's reason and then adds
 * the title, texts and balance that the kinds have in common. In `rebate`, a typed amount passes
 * through `read`, and the resulting number is turned back into dollars for both the message and
 * the request.
 */
import { isOn, type Flag } from '../../core/api/records';
import { centsOf, currencyFormat, dollarsOf } from '../../core/text/formats';
import { offerOf } from '../../core/ui/program-card';
import type { PointsLine, PointsProgram } from '../points/program';

/** What became of somebody's rebate dollars. Money comes without its "$". */
export interface RebateEntry {
  id: string;
  rebate_reason: string;
  rebate_reason_display?: string;
  first_line_data?: string;
  third_line_data?: string;
  balance?: string;
  reduce_balance?: string;
  running_balance?: string;
  rebate_percentage?: string;
  is_add_balance_case?: Flag;
  is_unlock_expired?: Flag;
  vehicle_filter?: string;
  ronumber?: string;
  /**
   * A value here makes `isUndoable` false, which takes "Undo Used" off the entry.
   */
  undo_used_rebate_log_id?: string;
}

/** Dollars that were used at check-out can be given back, once. */
export const isUndoable = ({ rebate_reason, undo_used_rebate_log_id }: RebateEntry): boolean =>
  rebate_reason === 'checkout' && !undo_used_rebate_log_id;

export function rebateLines(entry: RebateEntry): PointsLine[] {
  const { rebate_reason: reason, balance, reduce_balance, rebate_percentage, vehicle_filter, ronumber } = entry;
  const isAdded = isOn(entry.is_add_balance_case);
  // Base for visits and enrolments; `transaction` spreads it first and then replaces its sign.
  const earned: Partial<PointsLine> = {
    sign: isAdded ? 'plus' : undefined,
    amount: `$${balance}`,
    share: `(${rebate_percentage}%)`,
    opens: { vehicle_filter, ronumber },
  };
  const given: Partial<PointsLine> = { sign: isAdded ? 'plus' : undefined, amount: `$${balance}` };
  const taken: Partial<PointsLine> = { sign: 'minus', amount: `$${reduce_balance}` };
  // A reason without a key here gives no line, so a new kind of entry stays out of the history
  // until it is added. A transaction not yet added, with balance "5.00" and no expiry, gets the
  // sign "ahead", is locked "yet" and shows "$5.00" as its balance; once added with a running
  // balance of "12.50" it shows "$12.50 (balance)".
  const kinds: Record<string, Partial<PointsLine> | undefined> = {
    transaction: {
      ...earned,
      sign: isAdded ? 'plus' : 'ahead',
      unlocks: true,
      locked: isAdded ? undefined : isOn(entry.is_unlock_expired) ? 'expired' : 'yet',
    },
    enrolled: isAdded ? earned : {},
    manually_added: given,
    undo_redeem: given,
    manually_removed: taken,
    checkout: taken,
  };
  const line = kinds[reason];
  // An enrolment that added nothing is an empty object, which still counts as true: it keeps its
  // title and texts but has no amount.
  return line
    ? [
        {
          ...line,
          title: entry.first_line_data,
          texts: [entry.rebate_reason_display, entry.third_line_data],
          balance: line.locked === 'yet' ? `$${balance}` : `$${entry.running_balance} (balance)`,
        },
      ]
    : [];
}

/** Dollars that come back with each visit, to spend on the next one. */
export const rebate: PointsProgram = {
  section: 'rebate_page',
  page: 'Rebate',
  name: 'Rebate',
  balanceName: 'Rebate Balance',
  historyName: 'Rebate HISTORY',
  offerIcon: 'fas fa-undo',
  // Zero and negative balances are shown as "$0.00"; a positive one keeps the text it came with.
  amount: (balance) => `$${centsOf(balance) > 0 ? balance : '0.00'}`,

  list: { endpoint: 'get_customer_rebate_list', rows: 'customer_rebate_list_data', more: 'is_more_rebate_list' },
  // A missing or empty balance becomes "0", which `amount` then shows as "$0.00".
  standing: ({ rebatebalance, first_enroll_date }) => ({ balance: rebatebalance || '0', enrolled: first_enroll_date }),
  change: {
    heading: 'ADD or REMOVE rebate dollars',
    label: 'Amount($)',
    add: 'add_manually_rebate_balance',
    remove: 'remove_manually_rebate_balance',
    stops: [0.7, 0.96],
    typed: currencyFormat,
    read: centsOf,
    said: (cents) => `$${dollarsOf(cents)}`,
    sent: dollarsOf,
    held: ({ rebatebalance }) => rebatebalance,
  },

  isEnrolled: ({ is_cust_rebate_enrolled }) => is_cust_rebate_enrolled,
  enroll: 'manually_rebate_enroll_customer',
  earns: 'rebate_earn_status',
  earn: 'change_customer_rebate_earning_status',
  earner: 'customer_id',
  offer: ({ rebate_module_data }) => offerOf(rebate_module_data),
  explain: 'app-how-rebate-work',
  needsRecord: true,
  leaves: false,
};
