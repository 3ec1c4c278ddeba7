/*
 * Builds a shop's coupons from its loyalty members, adds the ones people earn later, and flattens
 * them into records. The array behind coupons(shop) is the shared state: award pushes onto it, so
 * the code relies on getting the same array for the same shop each time. A referral runs from
 * thank through reward to award, and leaves a link on the coupon that began it. couponRecord turns
 * such links to people, vehicles and other coupons into plain ids, names and days.
 */
import { day, shortDay } from '../days';
import type { Day, Person, Vehicle } from '../people/model';
import { idsOf, nameOf } from '../people/people';
import { perShop } from '../per-shop';
import type { Shop } from '../shop';
import { members } from './loyalty';

interface Offer {
  amount: string;
  title: string;
  terms?: string;
  code?: string;
  picture?: string;
}

interface Coupon extends Offer {
  id: string;
  owner: Person;
  name: string;
  added: Day;
  expires: Day;
  used: Day;
  /** Comes with a membership. */
  signup?: boolean;
  vehicle?: Vehicle;
  /** Who sent the owner, and what he got for it. */
  referrer?: Person;
  reward?: Coupon;
  /** The coupon is such a reward, for sending this person. */
  sent?: Person;
}

/** What comes with the shop's membership, and how often. */
export const memberOffers: (Offer & { id: string; count: number })[] = [
  { id: '1', count: 24, amount: 'Free', title: 'Car Wash With Any Visit', terms: 'Outside only.', picture: 'assets/imgs/dash.svg' },
  { id: '2', count: 2, amount: '$10 Off', title: 'Any Oil Change', code: 'GOLD-OIL' },
];

/** What the shop offers to single people. */
export const coupons = perShop((shop) => {
  const all = members(shop).flatMap((owner, index): Coupon[] => {
    // Both numbers are days counted from today. The offer is spread over the defaults and more
    // over both, so the last argument can rename a coupon, mark it as used or tie it to a vehicle.
    const give = (offer: Offer, days: number, more: Partial<Coupon> = {}): Coupon => {
      return { id: shop.newId(), owner, name: 'Member Offer', added: day(-60), expires: day(days), used: '', ...offer, ...more };
    };
    const [washes] = memberOffers;
    // All members get five common offers; the one at index 0 also gets the washes of the
    // membership. Those expire 15 days apart: after 120 days, 135, and so on up to 465 for the
    // 24th. Two of the common offers are over from the start, one because its last day has passed
    // and one because it has a used day.
    return [
      give({ amount: '$25 Off', title: 'Any Repair Over $150', terms: 'Not with other offers. One a visit.', code: 'REP25' }, 30),
      give({ amount: 'Free', title: 'Wiper Blades With a Full Synthetic Oil Change, Front and Rear, While They Last' }, 60),
      give({ amount: '10% Off', title: 'Tires', terms: 'Labor is not included.', code: 'TIRE10' }, 90, { vehicle: owner.vehicles[0] }),
      ...(index ? [] : Array.from({ length: washes.count }, (_, month) => give(washes, 120 + month * 15, { name: 'Gold Membership', signup: true }))),
      give({ amount: '$5 Off', title: 'Air Conditioning Check', code: 'COOL5' }, -10),
      give({ amount: '$15 Off', title: 'Brake Service', code: 'BRAKE15' }, 45, { used: day(-20) }),
    ];
  });
  const [guest, host] = members(shop);
  // Takes two members, one as guest and one as the person who sent him. No reward is set yet, so
  // thank can still act on this coupon.
  if (host) {
    const offer = { amount: '$20 Off', title: 'Your First Visit', terms: 'Thank you for coming to us.', code: 'WELCOME20' };
    all.unshift({ id: shop.newId(), owner: guest, name: 'Welcome', added: day(-3), expires: day(27), used: '', referrer: host, ...offer });
  }
  return all;
});

/**
 * Days in the form yyyy-MM-dd sort as text, so a plain comparison will do. A coupon still counts
 * on its last day, and a used day ends it whatever the expiry.
 */
export const isOver = ({ used, expires }: Coupon): boolean => !!used || expires < day();

/** Gives somebody what he has earned. */
export function award(owner: Person, name: string, offer: Offer, shop: Shop, sent?: Person): Coupon {
  // The object in the list is also the one returned, so thank links to the listed coupon and not
  // to a copy.
  const coupon = { id: shop.newId(), owner, sent, name, added: day(), expires: day(90), used: '', ...offer };
  coupons(shop).push(coupon);
  return coupon;
}

/** Thanks whoever sent the owner of a coupon, once. */
export function thank(coupon: Coupon, shop: Shop): void {
  // The link doubles as the mark that thanks were given: without storing it, a second call would
  // add another coupon.
  if (coupon.referrer && !coupon.reward) {
    coupon.reward = reward(coupon.referrer, coupon.owner, shop);
  }
}

/** What somebody gets for sending another one. */
export function reward(owner: Person, sent: Person, shop: Shop): Coupon {
  // The owner here is the one who did the sending; the newcomer goes along as sent, so that the
  // record can name him.
  const offer = { amount: '$20 Off', title: 'Thank You for Sending a Friend', code: 'THANKS20' };
  return award(owner, 'Referral Reward', offer, shop, sent);
}

const offerRecord = ({ amount, title, terms = '', code = '', picture = '' }: Offer) => ({
  Qty: amount,
  coupon_title: title,
  additional_terms: terms,
  promo_code: code,
  coupon_image_src: picture,
});

export const sampleRecord = (offer: (typeof memberOffers)[number]) => ({
  ...offerRecord(offer),
  id: offer.id,
  coupon_count: String(offer.count),
  status: '0',
  sub_title: 'Gold Membership',
  expire_date: 'One year from enrollment',
});

export function couponRecord(coupon: Coupon, shop: Shop) {
  // Inside this function reward is the coupon's link and hides the function of the same name.
  const { id, owner, amount, title, name, added, expires, used, signup, vehicle, referrer, reward, sent } = coupon;
  const host = referrer && idsOf(referrer);
  const guest = sent && idsOf(sent);
  // With a referrer, send_referrals stays true until thank has set the reward, whose id and day
  // then fill the reward fields. A coupon that is itself a reward has sent instead, and shows its
  // own added day as reward_added_date.
  return {
    ...offerRecord(coupon),
    ...idsOf(owner),
    id,
    status: used ? '1' : '0',
    coupon_type: signup ? 'member_signup' : '',
    coupon_name: name,
    sub_title: `For ${nameOf(owner)}`,
    date_added: shortDay(added),
    used_date: shortDay(used),
    expire_date: shortDay(expires),
    used_msg: `Are you sure you want to mark "${amount} ${title}" as used?`,
    unused_msg: `Are you sure you want to give "${amount} ${title}" back?`,
    is_referrals: !!referrer,
    referral_customer_name: referrer ? nameOf(referrer) : '',
    referral_customer_id: host?.customer_id ?? '',
    referral_subsciber_id: host?.subscriber_id ?? '',
    send_referrals: !!referrer && !reward,
    reward_added_date: shortDay(reward?.added ?? (sent ? added : '')),
    referral_reward_coupon_id: reward?.id ?? '',
    refer_to_customer_name: sent ? nameOf(sent) : '',
    refer_to_customer_id: guest?.customer_id ?? '',
    refer_to_subscriber_id: guest?.subscriber_id ?? '',
    is_vehicle_voucher_activated_case: !!vehicle,
    vehicle_year: vehicle?.year ?? '',
    vehicle_make: vehicle?.make ?? '',
    vehicle_model: vehicle?.model ?? '',
    vehicle_trim: vehicle?.trim ?? '',
    vehicle_make_logo: '',
    vehicle_make_logo_src: '',
    shop_info: {
      shop_name: shop.name,
      shop_phone: '614-555-0100',
      shop_address: '3140 N High St',
      shop_city: 'Columbus',
      shop_state: 'OH',
      shop_zip: '43202',
      shop_logo: 'assets/imgs/dash.svg',
    },
  };
}
