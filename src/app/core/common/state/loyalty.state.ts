/*
 * Gives the loyalty area its starting values; coupon details are cached as Coupon, the other
 * caches hold unknown and need narrowing.
 */
import type { Coupon } from '../../../loyalty/coupons/coupon';
import type { Cache } from './lists.state';

export const loyaltyState = () => ({
  coupon_id: '',
  coupon_list_mode: '',
  tracking_activated_mode: '',
  voucher_id: '',
  single_coupon_details: null as Coupon | null,
  cust_subs_coupon_list_data: {} as Cache<unknown>,
  cust_subs_coupons_details_data: {} as Cache<Coupon>,
  cust_subs_tracking_id_main_list: {} as Cache<unknown>,
});
