import { area, Refusal } from '../http/area';
import type { Data } from '../http/data';
import { couponRecord, loyalty } from '../shop/loyalty/loyalty';
import type { Shop } from '../shop/shop';
import { askedPerson } from './customers';
import { pageOf } from './shared/paging';

function askedCoupon(id: string, shop: Shop) {
  const coupon = loyalty(shop).coupons.find((one) => one.id === id);
  if (!coupon) {
    throw new Refusal('Sorry! This coupon could not be found.');
  }
  return coupon;
}

const codes = (data: Data) =>
  data.text('deal_id') === '71' ? Array.from({ length: 25 }, (_, index) => ({ id: String(88001 + index), code: `WT-${index + 101}` })) : [];

/** What members save, and the codes that tell where a customer has come from. */
export const loyaltyArea = area({
  get_cust_subs_coupon_list: ({ data }, shop) => {
    const owner = askedPerson(data, shop);
    const isUsed = data.text('coupon_list_mode') === 'used';
    const found = loyalty(shop).coupons.filter((coupon) => coupon.owner === owner && coupon.used === isUsed);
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

  redeem_rebate_balance: ({ data }, shop) => {
    const person = askedPerson(data, shop);
    const { balance } = loyalty(shop);
    const rest = (balance.get(person) ?? 0) - Number(data.text('redeem_amount'));
    if (!(rest >= 0)) {
      throw new Refusal('The amount cannot exceed the rebate balance.');
    }
    balance.set(person, rest);
    return { message: `$${data.text('redeem_amount')} were redeemed.`, rebatebalance: rest.toFixed(2) };
  },

  get_unassigned_voucher_code_list_based_on_dealId: ({ data }) => {
    const { rows, more, next } = pageOf(codes(data), data, (code) => code);
    return { unassigned_voucher_list_data: rows, is_more_unassigned_voucher: more, unassigned_voucher_next_page: next };
  },

  assign_tracking_id_to_customer: ({ data }) => {
    const ids = [data.text('tracking_id'), ...data.texts('selected_tracking_id')].filter(Boolean);
    if (!ids.length) {
      throw new Refusal('Please choose a tracking ID.');
    }
    return { message: `Assigned: ${ids.join(', ')}.` };
  },
});
