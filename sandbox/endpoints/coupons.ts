import { area, Refusal } from '../http/area';
import { couponRecord, coupons } from '../shop/loyalty/coupons';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';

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
    const isUsed = data.text('coupon_list_mode') === 'used';
    const found = coupons(shop).filter((coupon) => coupon.owner === owner && coupon.used === isUsed);
    const { rows, more, next } = pageOf(found, data, couponRecord, 2);
    return { coupon_list_data: rows, is_more_coupon: more, next_page: next };
  },

  get_cust_subs_single_coupon_detail: ({ data }, shop) => ({
    single_coupon_details: couponRecord(askedCoupon(data.text('coupon_id'), shop)),
  }),

  coupon_mark_as_used: ({ data }, shop) => {
    askedCoupon(data.text('single_coupon_id'), shop).used = true;
    return { message: 'The coupon was marked as used.', ...shop.unread() };
  },
});
