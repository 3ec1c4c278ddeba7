import type { Flag } from '../../core/api/records';

type Texts<Name extends string> = { [name in Name]?: string };

/** Codes are made for a deal, or for a membership. The two kinds differ in little but the server's words. */
export type CodeKind = 'deal' | 'membership';

/** A code that somebody has; `id` is its tracking id. */
export interface TrackingCode extends Texts<'code' | 'deal_title' | 'membership_title' | 'voucher_code_image' | 'last_activation_date'> {
  id: string;
  is_code_activated?: Flag;
  is_able_to_undo_assignment?: Flag;
}

/** The same on its own page. */
export interface GiftCode extends Texts<'code' | 'deal_title' | 'header_image'> {
  id: string;
  is_able_to_undo_assignment?: Flag;
}

/** What has become of a code: it was sent to a friend, used by somebody, and that was rewarded. Dates come as they are shown. */
export interface CodeEvent
  extends Texts<'code_activated_by_name' | 'activation_date' | 'reward_added_date' | 'coupon_id' | 'voucher_id' | 'voucher_act_id'>,
    Texts<'activated_by_customer_id' | 'activated_by_subscriber_id'>,
    Texts<'friend_name' | 'friend_email' | 'friend_phone' | 'sent_date' | 'status' | 'sms_status'> {
  is_reward_added_case?: Flag;
  is_activation_case?: Flag;
  is_shared_case?: Flag;
  this_customer?: Flag;
  need_to_send_referrals?: Flag;
}

export const modes = [
  { name: 'Activated', value: '1' },
  { name: 'Not Activated', value: '0' },
];

/** What stands in place of a list without codes. */
export const none = (mode: string): string => (mode === '0' ? 'No assigned codes not activated.' : 'No assigned codes activated.');
