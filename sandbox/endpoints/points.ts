/*
 * Runs two accounts per person, rebate dollars kept in cents and stars kept as whole numbers.
 * Balances change through `book` or `bookStars`, which take a signed amount with a reason and a
 * text, so giving and taking are both entries. Handlers check the amount first, then the balance
 * if something is taken, and book last; a refusal therefore leaves the account as it was. The
 * lists page through the same entries.
 */
import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { day, shortDay } from '../shop/days';
import {
  balanceOf, book, bookStars, dollarsOf, rebateOf, rebateRow, starRow, stars, starsOf, type Account,
} from '../shop/loyalty/points';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';

/** Cents of "12.50": exactly what the user has seen, or nothing happens. */
function askedCents(data: Data, field: string): number {
  const text = data.text(field);
  // Demands digits, a dot and exactly two decimals, so "12.5", "-3.00" and "1,000.00" are refused.
  // `!Number(text)` then refuses "0.00".
  if (!/^\d+\.\d\d$/.test(text) || !Number(text)) {
    throw new Refusal('Please enter a valid amount.');
  }
  // Rounding is needed because floating point falls short: 1.15 * 100 gives 114.99999999999999,
  // which must become 115.
  return Math.round(Number(text) * 100);
}

function askedStars(data: Data): number {
  const count = Number(data.text('amount'));
  // Refuses NaN, fractions and numbers too large to be exact. An empty field turns into 0 and
  // fails the second test.
  if (!Number.isSafeInteger(count) || count <= 0) {
    throw new Refusal('Please enter a valid number of stars.');
  }
  return count;
}

function refuseMore(amount: number, account: Account, message: string): void {
  // Taking exactly the whole balance is allowed. This must run before the booking, which is not
  // checked again here.
  if (amount > balanceOf(account)) {
    throw new Refusal(message);
  }
}

/**
 * Shared by both programs. The enrolment day doubles as the mark that someone is enrolled, so a
 * second attempt is refused before its entry or bonus is booked.
 */
function enroll(account: Account): void {
  if (account.enrolled) {
    throw new Refusal('This customer is enrolled already.');
  }
  Object.assign(account, { enrolled: day(), earns: true });
}

const rebateAsked = (data: Data, shop: Shop) => rebateOf(askedPerson(data, shop), shop);

/** The rebate dollars and the stars that people save up with their visits. */
export const points = area({
  get_customer_rebate_list: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    const account = rebateOf(person, shop);
    // `rebateRow(person)` returns the function that turns each entry of the page into a row.
    const { rows, more, next } = pageOf(account.entries, data, rebateRow(person));
    return {
      customer_rebate_list_data: rows,
      is_more_rebate_list: more,
      next_page: next,
      rebatebalance: dollarsOf(balanceOf(account)),
      first_enroll_date: shortDay(account.enrolled),
    };
  },

  change_customer_rebate_earning_status: ({ data }, shop) => {
    // Only switches whether the account earns; the balance and the enrolment stay.
    rebateAsked(data, shop).earns = data.on('earn_status');
    return { message: `Rebate earning was turned ${data.on('earn_status') ? 'on' : 'off'}.` };
  },

  manually_rebate_enroll_customer: ({ data }, shop) => {
    const account = rebateAsked(data, shop);
    enroll(account);
    // An amount of 0 puts the enrolment into the list without giving any money.
    book(shop, account, { reason: 'enrolled', text: 'Enrolled', amount: 0 });
    return { message: 'The customer was enrolled in your rebate program.' };
  },

  add_manually_rebate_balance: ({ data, session: { user } }, shop) => {
    const amount = askedCents(data, 'amount');
    book(shop, rebateAsked(data, shop), { reason: 'manually_added', text: `Added By ${user.profile.firstname}`, amount });
    return { message: `$${dollarsOf(amount)} were added.` };
  },

  remove_manually_rebate_balance: ({ data, session: { user } }, shop) => {
    const amount = askedCents(data, 'amount');
    const account = rebateAsked(data, shop);
    refuseMore(amount, account, 'The amount cannot exceed the rebate balance.');
    // Booked as a negative amount: "12.50" becomes 1250 cents, is compared with the balance and is
    // entered as -1250.
    book(shop, account, { reason: 'manually_removed', text: `Removed By ${user.profile.firstname}`, amount: -amount });
    return { message: `$${dollarsOf(amount)} were removed.` };
  },

  redeem_rebate_balance: ({ data }, shop) => {
    const amount = askedCents(data, 'redeem_amount');
    const account = rebateAsked(data, shop);
    refuseMore(amount, account, 'The amount cannot exceed the rebate balance.');
    book(shop, account, { reason: 'checkout', text: 'Used At Checkout', amount: -amount });
    // The balance is read again after the booking, so the answer already shows what is left.
    return { message: `$${dollarsOf(amount)} were redeemed.`, rebatebalance: dollarsOf(balanceOf(account)) };
  },

  undo_used_rebate_balance: ({ data }, shop) => {
    const account = rebateAsked(data, shop);
    // Only uses at checkout can be undone; the id of another kind of entry is treated like an
    // unknown one.
    const use = account.entries.find(({ id, reason }) => id === data.text('id') && reason === 'checkout');
    if (!use || use.undone) {
      throw new Refusal('This was undone already.');
    }
    // The use stays in the list and an opposite entry balances it: -1250 is answered by +1250. The
    // new entry's id is kept on the use, which blocks a second undo.
    use.undone = book(shop, account, { reason: 'undo_redeem', text: 'Use Undone', amount: -use.amount }).id;
    return { message: `$${dollarsOf(-use.amount)} were given back.` };
  },

  get_customer_reward_list: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    const account = starsOf(person, shop);
    const { rows, more, next } = pageOf(account.entries, data, starRow(person));
    // Without enrolment the star balance is empty rather than "0". The sync date is simply today,
    // and the stars still needed are the reward's price less the balance.
    return {
      customer_reward_list_data: rows,
      is_more_reward_list: more,
      next_page: next,
      rewardbalance: account.enrolled ? String(balanceOf(account)) : '',
      last_reward_sync_date: shortDay(day()),
      first_enroll_date: shortDay(account.enrolled),
      needed_star_for_next_reward: String(stars.reward - balanceOf(account)),
    };
  },

  change_customer_earning_status: ({ data }, shop) => {
    starsOf(askedPerson(data, shop), shop).earns = data.on('earn_status');
    return { message: `Reward earning was turned ${data.on('earn_status') ? 'on' : 'off'}.` };
  },

  manually_enroll_customer: ({ data }, shop) => {
    const account = starsOf(askedPerson(data, shop), shop);
    enroll(account);
    // Unlike the rebate program, enrolling here gives something at once: the welcome stars are
    // booked as the first amount.
    book(shop, account, { reason: 'enrollment', text: 'Welcome Bonus', amount: stars.welcome });
    return { message: 'The customer was enrolled in your reward program.' };
  },

  add_manually_reward_star: ({ data, session: { user } }, shop) => {
    const person = askedPerson(data, shop);
    const amount = askedStars(data);
    // Added stars go through `bookStars`, which is also given the person; the removal below uses
    // plain `book`.
    bookStars(shop, person, starsOf(person, shop), { reason: 'manually_added', text: `Added By ${user.profile.firstname}`, amount });
    return { message: `${amount} stars were added.` };
  },

  remove_manually_reward_star: ({ data, session: { user } }, shop) => {
    const account = starsOf(askedPerson(data, shop), shop);
    const amount = askedStars(data);
    // Compared before the sign is turned, so both sides of the comparison are positive star
    // counts.
    refuseMore(amount, account, 'The customer has fewer stars than that.');
    book(shop, account, { reason: 'manually_removed', text: `Removed By ${user.profile.firstname}`, amount: -amount });
    return { message: `${amount} stars were removed.` };
  },
});
