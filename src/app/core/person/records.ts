import { isOn, type Choice, type Flag, type Listed } from '../api/records';

/** How a person wants to be followed up; anything else counts as unknown. */
export type FollowupPreference = 'phone' | 'phone_only' | 'text' | 'do_not' | 'unknown' | 'email' | '';

export interface PhoneEntry {
  phone: string;
  label?: string;
  is_primary?: Flag;
  cell_phone_status?: 'stop' | 'verified' | 'pending' | '';
  phone_carrier_display_name?: string;
  /** The number's kind on the record; goes back when the number is stopped or released. */
  type?: string;
}

/** A web chat that the person had with the shop. */
export interface WebChatEntry {
  chat_id: string;
  last_msg_display_datetime: string;
}

export interface VisitStatus {
  customer_status: 'active' | 'inactive' | 'lost' | 'moved' | '';
  customer_visit_status_text?: string;
  is_customer_last_visited?: Flag;
  is_customer_inactive?: Flag;
}

/** What is told of a customer's loyalty at a glance. */
export interface Score {
  achieved_score_card_grade?: string;
  achieved_score_card_percentage_text?: string;
  grade_base_color_class?: string;
  not_completed_task_count?: number;
}

/** A club's offer. */
export interface ProgramCard {
  header?: string;
  title?: string;
  sub_title?: string;
  description?: string;
  module_image?: string;
  coupon_amt?: string;
  status?: Flag;
  terms_list?: Listed<string>;
}

interface Identity {
  customer_id: string;
  subscriber_id: string;
  /** The subscriber's account is linked to a customer record on file. */
  is_connected_cust?: Flag;
  is_standalone_cust?: Flag;
  is_standalone_subs?: Flag;
  is_deleted_cust?: Flag;
  task_page_customer_name?: string;
  profile_img?: string;
}

/** The shop's consumer app on somebody's phones. */
export interface AppInstalls {
  is_ios_installed?: Flag;
  ios_push_on_count?: string | number;
  ios_push_off_count?: string | number;
  is_android_installed?: Flag;
  android_push_on_count?: string | number;
  android_push_off_count?: string | number;
}

/** The account in the shop's consumer app. */
interface SubscriberSide extends AppInstalls {
  subs_fname?: string;
  subs_lname?: string;
  subs_email?: string;
  subs_email_status?: string;
  subs_account_status?: 'pending' | 'verified' | 'unsubscribed' | '';
  subs_added_date?: string;
  subs_updated_date?: string;
  subs_signup_date?: string;
  subs_unsubscribe_date?: string;
  subs_profile_phone?: string;
  subs_phone?: string;
  subs_phone_status?: 'verified' | 'pending' | 'stopped' | '';
  subs_sms_opt_in_date?: string;
  subs_text_club_invalid_text?: string;
  subs_birth_date?: string;
  subs_birth_month?: string;
  subs_birth_day?: string;
  mobileapp_status?: Flag;
  time_sensitive_notifications_on_count?: number;
  scheduled_summary_on_count?: number;
  facebook_user_id?: string;
  google_user_id?: string;
  apple_user_id?: string;
  is_fb_public_chat_connected?: Flag;
  is_google_public_chat_connected?: Flag;
  is_live_public_chat_connected?: Flag;
  connected_fb_public_chat_list_data?: Listed<WebChatEntry>;
  connected_google_public_chat_list_data?: Listed<WebChatEntry>;
  connected_live_public_chat_list_data?: Listed<WebChatEntry>;
  subscriber_phone_list_array?: Listed<PhoneEntry>;
  subscriber_followup_preference?: FollowupPreference;
  is_show_cust_subs_cancel_action?: Flag;
  is_show_unsubscribe_all_action?: Flag;
  is_show_subscriber_delete_account_action?: Flag;
}

/** The record in the shop's management system. */
interface CustomerSide {
  cust_name?: string;
  strCandidate_manual_Full_Name?: string;
  strCandidateCompany?: string;
  strCandidateFirstName?: string;
  strCandidateLastName?: string;
  strCandidateEmail?: string;
  strCandidateHomePhone?: string;
  strCandidateWorkPhone?: string;
  strCandidateCellPhone?: string;
  strPhone1?: string;
  strPhone2?: string;
  strPhone3?: string;
  strHouseholdAddressOne?: string;
  strHouseholdAddressTwo?: string;
  strHouseholdCity?: string;
  strHouseholdState?: string;
  strHouseholdPostalCode?: string;
  cust_email?: string;
  cust_email_status?: string;
  cust_account_status?: string;
  customer_phone_list_array?: Listed<PhoneEntry>;
  tekmetric_customer_url?: string;
  cust_marketing_permission?: Flag;
  customer_followup_preference?: FollowupPreference;
  customer_visit_status_data?: VisitStatus;
  customer_score_card_data?: Score;
  tolvane_customerTypeId?: string;
  tolvane_customer_type_array?: Listed<Choice>;
  tolvane_customer_notes?: string;
  tolvane_customer_birthday?: string;
  cust_added_date?: string;
  cust_updated_date?: string;
}

/** What has happened with the person lately, and what waits. */
interface Activity {
  new_subs_cust_phone_list?: Listed<PhoneEntry>;
  /** Addresses by their label. */
  email_list_array?: Record<string, string>;
  last3days_all_msg_count?: number;
  last3days_all_call_count?: number;
  cust_subs_followup_upcoming_reminder_count?: number;
  cust_subs_most_recent_note?: string;
  cust_subs_unread_pending_task_count?: number;
  cust_subs_unread_upcoming_task_count?: number;
  cust_subs_upcoming_red_badge_appt_count?: number;
  cust_subs_upcoming_white_badge_appt_count?: number;
  open_invoice_count?: number;
  is_call_progress?: Flag;
  customer_call_progress_text?: string;
  show_scan_checkout_button?: Flag;
}

/** A program's offer, under the names that some programs give it. */
export interface ProgramModule extends Pick<ProgramCard, 'module_image' | 'status' | 'terms_list'> {
  tour_step_header?: string;
  tour_step_title?: string;
  tour_step_sub_title?: string;
}

/** What a customer earns with visits. */
interface RewardCard extends ProgramCard {
  /** Stars for enrolling, for each visit, and for the reward. */
  enrollment?: number | string;
  invoice?: number | string;
  stars?: number | string;
}

/** Which messages a subscriber gets by e-mail and, as `..._sms`, by text; `disable_...` locks the latter. */
export interface MarketingSettings {
  specials_email?: Flag;
  specials_sms?: Flag;
  disable_specials_sms?: Flag;
  car_care_tips?: Flag;
  enewsletter?: Flag;
  reward_alert?: Flag;
  reward_alert_sms?: Flag;
  disable_reward_alert_sms?: Flag;
  service_alert?: Flag;
  service_alert_sms?: Flag;
  disable_service_alert_sms?: Flag;
  appt_reminders_email?: Flag;
  appt_reminders_sms?: Flag;
  disable_appt_reminders_sms?: Flag;
}

interface ActiveMembership {
  /** In percent. */
  membership_discount?: string | number;
  /** To what. */
  membership_applies?: string;
  membership_promocode?: string;
  membership_title?: string;
  membership_annual_fee_title?: string;
  /** How it was taken; empty `invoice_id` when that was no invoice. */
  enrolled_with_title?: string;
  invoice_id?: string;
  promo_paid_amount_line_text?: string;
  active_membership_auto_renew_status_display?: string;
  membership_enroll_date_display?: string;
  membership_expire_date_display?: string;
}

/** The program that the shop offers to whoever is no member. */
export interface MembershipOffer extends ProgramModule {
  membership_id: string;
  membership_title?: string;
  membership_annual_fee_title?: string;
  is_coupons_assigned?: Flag;
}

interface Programs {
  reward_coupon_data?: RewardCard;
  is_membership_program_enrolled?: Flag;
  is_user_have_active_membership?: Flag;
  user_active_membership_id?: string;
  subscriber_active_membership_data?: ActiveMembership;
  membership_module_data?: MembershipOffer;
  is_cust_rebate_enrolled?: Flag;
  rebate_earn_status?: Flag;
  /** In dollars. */
  rebatebalance?: string | number;
  rebate_module_data?: ProgramModule & { rebate_promocode?: string };
  is_cust_enrolled?: Flag;
  cust_earn_status?: Flag;
  /** In stars, and how many of them a reward takes. */
  rewardbalance?: string | number;
  target_star_count?: string | number;
  is_smstext_coupon?: Flag;
  is_birthday_coupon?: Flag;
  birthday_coupon_data?: ProgramCard;
  smstext_coupon_data?: ProgramCard;
  is_show_text_preference?: Flag;
}

/** A person: a subscriber's account, a customer record on file, or both in one. */
export interface PersonRecord extends Identity, SubscriberSide, CustomerSide, Activity, Programs, MarketingSettings {}

/** Empty as long as one of the names is missing. */
export const subscriberName = ({ subs_fname, subs_lname }: PersonRecord): string =>
  subs_fname && subs_lname ? `${subs_fname} ${subs_lname}` : '';

/** The account in the shop's app waits to be confirmed, or was given up. */
export const isDormant = ({ subs_account_status = '' }: PersonRecord): boolean => ['pending', 'unsubscribed'].includes(subs_account_status);

/** The shop's management system knows the person. */
export const isOnFile = ({ is_connected_cust, is_standalone_cust }: PersonRecord): boolean =>
  isOn(is_connected_cust) || isOn(is_standalone_cust);
