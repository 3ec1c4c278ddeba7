import { day, shortDay } from '../days';
import type { Person } from '../people/model';
import { idsOf, nameOf } from '../people/people';
import { perShop } from '../per-shop';
import type { Shop } from '../shop';

interface Coupon {
  id: string;
  owner: Person;
  amount: string;
  title: string;
  terms: string;
  expires: string;
  code: string;
  used: boolean;
}

/** What the shop's offers are to its people, and how many rebate dollars they have. */
export const loyalty = perShop((shop) => {
  const members = shop.people.filter(({ customer, subscriber }) => customer && subscriber).slice(0, 12);
  const offers = [
    ['$25 Off', 'Any Repair Over $150', 'Not with other offers. One a visit.', 'REP25'],
    ['Free', 'Wiper Blades With a Full Synthetic Oil Change, Front and Rear, While They Last', '', ''],
    ['10% Off', 'Tires', 'Labor is not included.', 'TIRE10'],
  ];
  const coupons = members.flatMap((owner) =>
    offers.map(([amount, title, terms, code], index): Coupon => {
      return { id: shop.newId(), owner, amount, title, terms, code, expires: day(30 * (index + 1)), used: false };
    }),
  );
  return { members, coupons, balance: new Map(members.map((person, index) => [person, index === 1 ? 0 : 25.5])) };
});

export const couponRecord = ({ id, owner, amount, title, terms, expires, code, used }: Coupon) => ({
  ...idsOf(owner),
  id,
  status: used ? '1' : '0',
  Qty: amount,
  coupon_name: 'Member Offer',
  coupon_title: title,
  sub_title: `For ${nameOf(owner)}`,
  expire_date: shortDay(expires),
  additional_terms: terms,
  promo_code: code,
  coupon_image_src: '',
  used_msg: `Are you sure you want to mark "${amount} ${title}" as used?`,
});

/** The programs that a person takes part in. */
export function programs(person: Person, shop: Shop): object {
  const { members, balance } = loyalty(shop);
  const isMember = members.includes(person);
  return {
    is_membership_program_enrolled: isMember,
    is_user_have_active_membership: isMember,
    subscriber_active_membership_data: isMember
      ? { membership_discount: '10', membership_applies: 'Off labor and parts, up to $100 a visit', membership_promocode: 'GOLD-10' }
      : {},
    is_cust_rebate_enrolled: isMember,
    rebatebalance: balance.get(person)?.toFixed(2) ?? '',
    rebate_module_data: { rebate_promocode: isMember ? 'REBATE' : '' },
  };
}
