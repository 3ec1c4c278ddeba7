/*
 * Lists a person's coupons, shows one in detail, marks it as used or unused, and sends the reward
 * for a referral. Handlers that act on one coupon get it through askedCoupon, which refuses an
 * unknown ID, and change it in place; used holds the day of use, or an empty text.
 */
import { area, Refusal } from '../http/area';
import { day } from '../shop/days';
import { couponRecord, coupons, isOver, memberOffers, sampleRecord, thank } from '../shop/loyalty/coupons';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';

/**
 * Searches all the shop's coupons by ID, so the request need not name the owner.
 */
function askedCoupon(id: string, shop: Shop) {
  const coupon = coupons(shop).find((one) => one.id === id);
  if (!coupon) {
    throw new Refusal('Sorry! This coupon could not be found.');
  }
  return coupon;
}

/** What the shop offers to one person, and whether he has used it. */
export const couponArea = area({
  get_cust_subs_coupon_list: ({ data }, shop) => {
    const owner = askedPerson(data, shop);
    // Any mode other than 'used' lists the coupons that are not over yet.
    const isOld = data.text('coupon_list_mode') === 'used';
    const found = coupons(shop).filter((coupon) => coupon.owner === owner && isOver(coupon) === isOld);
    const { rows, more, next } = pageOf(found, data, (coupon) => couponRecord(coupon, shop));
    return { coupon_list_data: rows, is_more_coupon: more, next_page: next };
  },

  get_cust_subs_single_coupon_detail: ({ data }, shop) => ({
    single_coupon_details: couponRecord(askedCoupon(data.text('coupon_id'), shop), shop),
  }),

  get_membership_single_coupon_details: ({ data }) => {
    // Membership offers are samples kept apart from the coupons that people own, so askedCoupon
    // would not find them.
    const offer = memberOffers.find(({ id }) => id === data.text('coupon_id'));
    if (!offer) {
      throw new Refusal('Sorry! This coupon could not be found.');
    }
    return { single_coupon_details: sampleRecord(offer) };
  },

  coupon_mark_as_used: ({ data }, shop) => {
    const coupon = askedCoupon(data.text('single_coupon_id'), shop);
    coupon.used = day();
    // The reward is optional here; send_referral_reward_coupon_from_coupon_pages can send it
    // separately and leaves used alone.
    if (data.on('is_able_to_send_referrals')) {
      thank(coupon, shop);
    }
    return { message: 'The coupon was marked as used.', ...shop.unread() };
  },
  coupon_mark_as_unused: ({ data }, shop) => {
    askedCoupon(data.text('single_coupon_id'), shop).used = '';
    return { message: 'The coupon can be used again.', ...shop.unread() };
  },
  send_referral_reward_coupon_from_coupon_pages: ({ data }, shop) => {
    thank(askedCoupon(data.text('single_coupon_id'), shop), shop);
    return { message: 'The referral reward was sent.' };
  },
});
