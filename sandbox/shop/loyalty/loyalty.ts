import type { Person } from '../people/model';
import { perShop } from '../per-shop';
import type { Shop } from '../shop';

/** Who takes part in what the shop does for its regulars. */
export const members = perShop((shop) => shop.people.filter(({ customer, subscriber }) => customer && subscriber).slice(0, 12));

/** The rebate dollars that each member has. */
export const rebates = perShop((shop) => new Map(members(shop).map((person, index) => [person, index === 1 ? 0 : 25.5])));

/** The programs that a person takes part in. */
export function programs(person: Person, shop: Shop): object {
  const isMember = members(shop).includes(person);
  return {
    is_cust_rebate_enrolled: isMember,
    rebatebalance: rebates(shop).get(person)?.toFixed(2) ?? '',
    rebate_module_data: { rebate_promocode: isMember ? 'REBATE' : '' },
  };
}
