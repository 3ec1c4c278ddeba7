import type { Flag, Given } from '../../core/api/records';

/** An offer that the shop gave to one person. */
export interface Coupon {
  id: string;
  /** "1" once it is used. */
  status: string | number;
  /** What it is worth. */
  Qty: string;
  coupon_name?: string;
  coupon_title?: string;
  sub_title?: string;
  expire_date?: string;
  coupon_image_src?: string;
  /** What the shop's own till knows it by. */
  promo_code?: string;
  additional_terms?: string;
  /** Asked before it is used up. */
  used_msg?: string;
  /** Somebody gets a reward for having sent this person, and has got it once there is a day. */
  send_referrals?: Given;
  reward_added_date?: string;
  is_referrals?: Flag;
}

export const isUnused = ({ status }: Coupon): boolean => String(status) === '0';
