import { day, shortDay } from '../days';
import type { Person } from '../people/model';
import { idsOf, nameOf } from '../people/people';
import { perShop } from '../per-shop';
import { members } from './loyalty';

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

/** What the shop offers to single people. */
export const coupons = perShop((shop) => {
  const offers = [
    ['$25 Off', 'Any Repair Over $150', 'Not with other offers. One a visit.', 'REP25'],
    ['Free', 'Wiper Blades With a Full Synthetic Oil Change, Front and Rear, While They Last', '', ''],
    ['10% Off', 'Tires', 'Labor is not included.', 'TIRE10'],
  ];
  return members(shop).flatMap((owner) =>
    offers.map(([amount, title, terms, code], index): Coupon => {
      return { id: shop.newId(), owner, amount, title, terms, code, expires: day(30 * (index + 1)), used: false };
    }),
  );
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
