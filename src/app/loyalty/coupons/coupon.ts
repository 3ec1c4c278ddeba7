import type { Given } from '../../core/api/records';
import type { Common } from '../../core/common/common';
import type { ListSource } from '../../core/page/paged-list';
import type { RecordSource } from '../../core/page/record-loader';
import type { PersonIds } from '../../core/person/open-person';

/** Somebody who sent the shop a customer, with what he gets for it. */
interface Referral {
  /** A reward is due for it, and has been added once there is a day. */
  send_referrals?: Given;
  reward_added_date?: string;
  referral_reward_coupon_id?: string;
  /** The coupon's owner was sent by somebody. */
  is_referrals?: Given;
  referral_customer_name?: string;
  referral_customer_id?: string;
  referral_subsciber_id?: string;
  /** The coupon is such a reward: who was sent. */
  refer_to_customer_name?: string;
  refer_to_customer_id?: string;
  refer_to_subscriber_id?: string;
}

/** The one vehicle that a coupon is good for. */
interface CouponVehicle {
  is_vehicle_voucher_activated_case?: Given;
  vehicle_year?: string;
  vehicle_make?: string;
  vehicle_model?: string;
  vehicle_trim?: string;
  vehicle_make_logo?: string;
  vehicle_make_logo_src?: string;
}

export interface ShopInfo {
  shop_name?: string;
  shop_phone?: string;
  shop_address?: string;
  shop_city?: string;
  shop_state?: string;
  shop_zip?: string;
  shop_logo?: string;
}

/** An offer that the shop gave to one person. */
export interface Coupon extends Referral, CouponVehicle {
  id: string;
  /** "1" once it is used. */
  status: string | number;
  /** "member_signup" comes with a membership, which marks it by itself. */
  coupon_type?: string;
  /** What it is worth. */
  Qty: string;
  coupon_name?: string;
  coupon_title?: string;
  sub_title?: string;
  date_added?: string;
  used_date?: string;
  expire_date?: string;
  coupon_image_src?: string;
  /** What the shop's own till knows it by. */
  promo_code?: string;
  additional_terms?: string;
  /** How many of it come with a membership; only a sample tells. */
  coupon_count?: string | number;
  /** Asked before it is used up, and before that is taken back. */
  used_msg?: string;
  unused_msg?: string;
  shop_info?: ShopInfo;
}

export const isUnused = ({ status }: Coupon): boolean => String(status) === '0';
export const isUsed = ({ status }: Coupon): boolean => String(status) === '1';
/** Whether staff mark it, and not the membership that it came with. */
export const isMarkedByHand = ({ coupon_type }: Coupon): boolean => coupon_type !== 'member_signup';
/** Who sent the coupon's owner should get something for it. */
export const isRewardDue = ({ send_referrals, reward_added_date }: Coupon): boolean => !!send_referrals && !reward_added_date;

/** A person's coupons, unused or used up. What is marked in one list goes from the others, too. */
export const couponList = (common: Common, asked: () => PersonIds & { coupon_list_mode: string; page_type?: 'checkout' }): ListSource<Coupon> => ({
  endpoint: 'get_cust_subs_coupon_list',
  body: asked,
  rows: 'coupon_list_data',
  more: 'is_more_coupon',
  allRows: 'is_background_load',
  cache: () => common.cust_subs_coupon_list_data,
  belongs: (coupon, { coupon_list_mode }) => isUsed(coupon) === (coupon_list_mode === 'used'),
});

export interface CouponIds extends PersonIds {
  coupon_id: string;
}

/** One coupon of a person, which its page, its print and its sheet show. */
export const couponSource = (common: Common, ids: () => CouponIds): RecordSource<Coupon> => ({
  endpoint: 'get_cust_subs_single_coupon_detail',
  ids,
  field: 'single_coupon_details',
  cache: () => common.cust_subs_coupons_details_data,
  taken: (coupon) => (common.single_coupon_details = coupon),
});
