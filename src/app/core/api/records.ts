/** A flag that is on as "1", 1 or true, and off as whatever else: read it with `isOn`. */
export type Flag = string | number | boolean | null | undefined;
/** A flag that is on as soon as it holds anything, "0" too: read it as it is. Some records come with such. */
export type Given = Flag | object;

/** What "" is as a list: templates can go through it, but it has no `map`. */
type EmptyText = Iterable<never> & { length: number };
/** A list as replies carry it: an empty one may come as "", as null or not at all. Code reads it with `listOf`. */
export type Listed<T> = T[] | EmptyText | null | undefined;
export const listOf = <T>(list: Listed<T>): T[] => (Array.isArray(list) ? list : []);

/** What every reply carries. */
export interface Reply {
  status: string;
  message?: string;
  /** With "member_not_found": the name to offer in the sign-in form. */
  username?: string;
  /** With "member_not_found": "coprorate_location" for the user of a corporate location. */
  type?: string;
}

export const unreadCounters = [
  'unread_msg_count',
  'unread_review_count',
  'unread_chat_msg_count',
  'unread_chat_count',
  'public_unread_chat_count',
  'total_unread_count',
  'unread_pending_task_count',
  'unread_reminder_count',
] as const;

export type UnreadCounters = Partial<Record<(typeof unreadCounters)[number], number | string>>;

export interface DropOffLocation {
  drop_off_location_id: string;
  location_name_for_dropdown: string;
}

export interface Choice<V = string> {
  name: string;
  value: V;
}

/** A year, make or model to pick. */
export interface VehicleOption {
  value: string;
  display: string;
}

/** The signed-in user and the settings of the shop the user works in. */
export interface UserData {
  uid: string;
  owner_id: string;
  location_id: string;
  ext_id: string;
  /** "owner" for the shop owner; any other value is staff. */
  user_type: string;
  username: string;
  masterstaff_username?: string;
  /** As shown. */
  name?: string;
  firstname: string;
  lastname: string;
  email?: string;
  personalphone?: string;
  profile_img?: string;
  show_user_sms?: Flag;

  title?: string;
  certification?: string;
  publicemail?: string;
  publicphone?: string;
  show_firstname?: Flag;
  show_lastname?: Flag;
  show_title?: Flag;
  show_certification?: Flag;
  show_publicemail?: Flag;
  show_publicphone?: Flag;
  show_photo?: Flag;

  system_information?: Flag;
  tips_and_news?: Flag;
  location_settings?: Flag;

  report_type_array?: Listed<Choice>;
  default_engagement_report_type?: string;
  most_recent_roheader_date?: string;
  /** The shop's clock, in seconds since 1970. */
  today_timezone_timestamp?: number | string;

  authorize_outbound_calls?: Flag;
  my_website?: string;
  is_tekmetric_live_api?: Flag;
  tekmetric_appt_2way_portal_leadsource?: string;
  tolvane_software_name_display?: string;
  tolvane_customer_type_array?: Listed<Choice>;
  tolvane_software_name?: string;
  tolvane_software_unique_key?: string;
  tolvane_support_url?: string;
  last_tolvane_sync_date_display?: string;

  is_urgent_apple_popup_case?: Flag;
  is_urgent_tolvane_popup_case?: Flag;
  is_apple_membership_expired?: Flag;
  is_push_certificate_expired?: Flag;
  is_outdated_quib?: Flag;
  is_quib5_version?: Flag;
  latest_quib_version?: string;
  apple_id_name?: string;
  apple_id?: string;
  apple_alert_support_url?: string;
  apple_login_url?: string;
  enroll_apple_support_url?: string;
  enroll_help_step_url?: string;

  is_payment_integration_done?: Flag;
  payment_integration_error_msg?: string;
}

/** The reply of every request that starts or refreshes a session. */
export interface SessionReply extends Reply, UnreadCounters {
  token: string;
  user_data: UserData;
  push_value?: number | string;
  is_drop_off_locations_available?: boolean;
  drop_off_location_list?: Listed<DropOffLocation>;
  twilio_user_token?: string;
  twilio_public_token?: string;
  twilio_outgoing_call_token?: string;
  twilio_incoming_call_token?: string;
}

/** The app data: settings that the server holds for every user alike. */
export interface BasicInfo {
  android_app_status?: string;
  iphone_app_status?: string;
  /** Extra style rules, URL-encoded. */
  css_info?: string;
  /** The same for printed coupons. */
  print_css?: string;
  read_more_character_limit?: number | string;
  /** Milliseconds that a toast stays. */
  app_msg_fade_time?: number | string;
  chrome_settings_url?: string;
  firefox_settings_url?: string;
  safari_settings_url?: string;
  pie_chart_barColor?: string;
  pie_chart_scaleColor?: string;
  pie_chart_trackColor?: string;
  reminder_time_array?: Listed<string>;
  tekmetric_icon_url?: string;
  tekmetric_image_url?: string;
  vehicle_year_list?: Listed<VehicleOption>;
}

/** Who is asking, added to every request of a session. */
export interface SessionBlock extends DeviceBlock {
  token: string;
  uid: string;
  owner_id: string;
  location_id: string;
  ext_id: string;
}

export interface DeviceBlock {
  device_token?: string | null;
  os_type?: string;
  device_cordova?: string;
  device_model?: string;
  device_version?: string;
  device_manufacturer?: string;
  app_version_number?: string;
  app_build_number?: string;
  device_id?: string | null;
  time_sensitive_notifications?: boolean;
  scheduled_summary?: boolean;
  browser_name?: string;
}

export interface Envelope<T = unknown> {
  post_data?: T;
  auto_append_data?: SessionBlock;
}

/** Flags come as texts, numbers or booleans; "0" and "" are off. */
export const isOn = (flag: Flag): boolean => flag === true || flag === 1 || flag === '1';
