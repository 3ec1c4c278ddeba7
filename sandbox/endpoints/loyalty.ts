/*
 * Takes a redeemed amount off a person's rebate balance, which is kept per person in the map from
 * `rebates`.
 */
import { area, Refusal } from '../http/area';
import { rebates } from '../shop/loyalty/loyalty';
import { askedPerson } from './customers';

/** What members save. */
export const loyaltyArea = area({
  redeem_rebate_balance: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    const balance = rebates(shop);
    const rest = (balance.get(person) ?? 0) - Number(data.text('redeem_amount'));
    // A person without a balance counts as zero. The negated test also refuses NaN from an
    // unreadable amount.
    if (!(rest >= 0)) {
      throw new Refusal('The amount cannot exceed the rebate balance.');
    }
    balance.set(person, rest);
    return { message: `$${data.text('redeem_amount')} were redeemed.`, rebatebalance: rest.toFixed(2) };
  },
});
