/*
 * Builds the starting values for the device, the sign-in form and the running session. Device and
 * session have separate factories, so that one can be reset without the other. The session's two
 * dates are worked out when its factory is called and don't move on by themselves when a day ends.
 */
import { unreadCounters, type BasicInfo, type DropOffLocation, type UnreadCounters, type UserData } from '../../api/records';
import type { RememberedUser } from '../application-storage';

/**
 * The start of a day in the device's time zone. Day numbers below 1 roll back: on 1 March,
 * midnight(1) asks for day 0 of March, the last day of February.
 */
const midnight = (daysAgo: number) => {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo);
};

/** The sign-in form's settings and the device's own; they outlive a session. */
export const deviceState = () => ({
  basic_info: {} as BasicInfo,
  loginform_username: '',
  is_corporate_location_logout: false,
  previous_user_data: null as RememberedUser | null,
  is_remember_me: true,
  is_touch_id: true,
  forget_pass_data: { email: '', username: '', token: '', password: '', password2: '' },

  new_device_info: {} as {
    platform?: string;
    model?: string;
    version?: string;
    manufacturer?: string;
    cordova?: string;
    uuid?: string;
  },
  newappinfoData: {} as { version?: string; build?: string },
  custom_uuid: '',
  deviceInfo: {} as { browser?: string; browser_version?: string; os?: string; os_version?: string },
  app_version_number: '',
  is_internet_available: true,
  network_type: 'none',
  LOGO_CLASS_NAME: 'trellisor',
  biometryType: '' as 'face' | 'touch' | '',
  is_touch_or_finger_available: false,
  time_sensitive_notifications: false,
  scheduled_summary: false,
});

/**
 * The character count is text, '100', so convert it before calculating with it.
 */
export const deviceScope = () => ({
  device_type: 'browser' as 'ios' | 'android' | 'browser',
  browser_name: '',
  is_keyboard_show: false,
  show_character_count: '100',
});

/** The user of the running session. */
export const sessionState = () => ({
  user_data: null as UserData | null,
  isPushEnabled: false,
  today_timezone_date: midnight(0),
  yesterday_timezone_date: midnight(1),
  is_urgent_apple_popup_shows: false,
  is_tolvane_urgent_popup_shows: false,
});

/**
 * Each name in unreadCounters becomes a field with empty text. Object.fromEntries loses the names,
 * hence the cast.
 */
export const sessionScope = () => ({
  token: '' as string | null,
  firstname: '',
  lastname: '',
  profile_img: '',
  ...(Object.fromEntries(unreadCounters.map((name) => [name, ''])) as UnreadCounters),
  is_drop_off_locations_available: false,
  drop_off_location_list: [] as DropOffLocation[],
  /** The next save of the push setting runs without a loading overlay. */
  hide_loading: false,
});
