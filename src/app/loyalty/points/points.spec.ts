/*
 * Pins down how raw history entries become lines, and when adding stars needs a question or is
 * refused. Each table row overrides a few fields of a base entry and compares a short text made
 * from the resulting lines. An unknown reason is expected to give no line at all.
 */
import type { PersonRecord } from '../../core/person/records';
import { rebateLines, type RebateEntry } from '../rebate/rebate';
import { beforeAdding, rewardLines, type RewardEntry } from '../rewards/rewards';

/**
 * The two amounts differ on purpose of the cases: "used" expects $3.00 from reduce_balance, while
 * the earned ones expect $5.00 from balance.
 */
const rebateEntry = { id: '1', balance: '5.00', reduce_balance: '3.00', running_balance: '25.50', rebate_percentage: '2' };

// The flag comes both as '1' and as true, and both must count as on.
it.each<[string, Partial<RebateEntry>, string]>([
  ['earned', { rebate_reason: 'transaction', is_add_balance_case: '1' }, 'plus $5.00 (2%) $25.50 (balance) opens'],
  ['not to be spent yet', { rebate_reason: 'transaction' }, 'ahead $5.00 (2%) $5.00 yet opens'],
  ['never to be spent', { rebate_reason: 'transaction', is_unlock_expired: true }, 'ahead $5.00 (2%) $25.50 (balance) expired opens'],
  ['enrolled with a gift', { rebate_reason: 'enrolled', is_add_balance_case: true }, 'plus $5.00 (2%) $25.50 (balance) opens'],
  ['enrolled', { rebate_reason: 'enrolled' }, '$25.50 (balance)'],
  ['used', { rebate_reason: 'checkout' }, 'minus $3.00 $25.50 (balance)'],
  ['something new', { rebate_reason: 'raffle' }, ''],
])('tells of rebate dollars that were %s', (_, entry, told) => {
  const lines = rebateLines({ ...rebateEntry, ...entry } as RebateEntry);
  // Missing parts drop out before joining, so plain "enrolled" leaves just "$25.50 (balance)". No
  // lines at all join to an empty string.
  expect(lines.map(({ sign, amount, share, balance, locked, opens }) => [sign, amount, share, balance, locked, opens && 'opens'].filter(Boolean).join(' ')).join()).toBe(told);
});

it.each<[Partial<RewardEntry>, string]>([
  [{ star_reason: 'Achieved', coupon_id: '7' }, 'minus Reward Earned opens'],
  [{ star_reason: 'Transaction', adjustment_type: 'Added', show_service_detail: '1' }, 'plus Transaction# 40 opens'],
  [{ star_reason: 'tag_service_visit', adjustment_type: 'Added' }, 'plus Tagged invoice# 40'],
  [{ star_reason: 'Transaction', adjustment_type: 'Not_added' }, 'none Transaction# 40 opens'],
  [{ star_reason: 'checkout_vehicle', adjustment_type: 'Added', is_normal_type_star_earn_case: '1' }, 'plus Gift,plus Gift'],
  [{ star_reason: 'else' }, ''],
])('tells of stars: %o', (entry, told) => {
  // The case is spread last and may replace these defaults; 40 is the number that returns in the
  // titles.
  const lines = rewardLines({ id: '1', star_reason_display: 'Gift', ronumber: '40', ...entry });
  expect(lines.map(({ sign, title, opens }) => [sign, title, opens && 'opens'].filter(Boolean).join(' ')).join()).toBe(told);
});

// The sums mark the borders: 50 + 49 = 99 stays below the target of 100 and passes, 100 to 199
// asks, and 50 + 150 = 200, twice the target, is refused.
it.each([
  [49, undefined],
  [50, 'asks'],
  [149, 'asks'],
  [150, 'refuses'],
])('adds %i to 50 of 100 stars', (stars, first) => {
  const before = beforeAdding(stars, { rewardbalance: '50', target_star_count: '100' } as PersonRecord);
  // Undefined passes through as it is, a string counts as a refusal, and anything else as a
  // question.
  expect(before && (typeof before === 'string' ? 'refuses' : 'asks')).toBe(first);
});
