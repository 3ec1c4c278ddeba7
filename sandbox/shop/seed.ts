/*
 * Describes the two shops that everything else is seeded from: their users, settings and drop-off
 * places. `user` and `settings` supply what is common, and each shop spreads its own values over
 * that. The constructor of `Shop` reads a seed, calls its `settings` once and gives every user
 * ids. Settings are a function so that their relative days are worked out at that call and not
 * when the module loads.
 */
import type { DropOffLocation, UserData } from '../../src/app/core/api/records';
import { day, local, shortDay } from './days';

const password = 'torque-wrench-88';

/**
 * `Shop` takes `password` and `corporate` out of this and keeps the rest as the user's profile, so
 * a field added here ends up in the profile unless it is taken out there, too.
 */
interface UserSeed extends Partial<UserData> {
  username: string;
  firstname: string;
  lastname: string;
  user_type: 'owner' | 'staff';
  password: string;
  corporate?: boolean;
}

/**
 * `more` comes last and can replace any default. Marcus Bell at the second shop gets a username of
 * his own that way but keeps `marcus.bell` as `masterstaff_username`, which ties his two records
 * together.
 */
const user = (firstname: string, lastname: string, title: string, more: Partial<UserSeed> = {}): UserSeed => {
  // NFD splits an accented letter into the letter and its mark, and the replacement drops the mark
  // along with apostrophes and spaces: "Tony.D'Angelo" becomes "tony.dangelo", and "á" becomes
  // "a". A letter that does not split, such as "ł", would be lost. Capitals survive until
  // `toLowerCase` only because of the `i` flag.
  const plain = `${firstname}.${lastname}`.normalize('NFD').replace(/[^a-z.-]/gi, '').toLowerCase();
  return {
    username: plain,
    masterstaff_username: plain,
    password,
    user_type: 'staff',
    firstname,
    lastname,
    title,
    email: `${plain}@trellisor.example`,
    publicemail: `${plain}@trellisor.example`,
    show_firstname: '1',
    show_title: '1',
    profile_img: '',
    authorize_outbound_calls: '1',
    my_website: '',
    ...more,
  };
};

/**
 * Each call makes new arrays, so shops do not share them. The most recent repair order is from
 * yesterday, or from the day before if yesterday was a Sunday, for which `getDay` gives 0.
 */
const settings = (): Partial<UserData> => ({
  report_type_array: [
    { name: 'Mobile App Members', value: 'app_members' },
    { name: 'Text Club', value: 'text_club' },
    { name: 'E-mail Addresses', value: 'emails' },
  ],
  default_engagement_report_type: 'app_members',
  most_recent_roheader_date: local(day(-1)).getDay() ? day(-1) : day(-2),
  tolvane_customer_type_array: [
    { name: 'Retail', value: '1' },
    { name: 'Fleet', value: '2' },
    { name: 'Friends & Family', value: '3' },
  ],
  // The two urgent prompts: whoever wants to see one switches its case on.
  is_urgent_apple_popup_case: '',
  is_urgent_tolvane_popup_case: '',
  apple_id_name: 'Kowalczyk Auto Repair LLC',
  apple_id: 'apps@kowalczykauto.example',
  latest_quib_version: '6.2',
  apple_alert_support_url: 'https://www.trellisor.example/help/apple/',
  apple_login_url: 'https://www.trellisor.example/help/apple-login',
  enroll_apple_support_url: 'https://www.trellisor.example/help/enroll',
  enroll_help_step_url: 'https://www.trellisor.example/help/enroll-steps',
  tolvane_support_url: 'https://www.trellisor.example/help/tolvane/',
  last_tolvane_sync_date_display: shortDay(day(-4)),
});

/**
 * `location_id` must read as a number, since `Shop` counts its ids up from a thousand times its
 * value: 3140 makes 3140001 the first one.
 */
export interface ShopSeed {
  name: string;
  owner_id: string;
  location_id: string;
  settings(): Partial<UserData>;
  users: UserSeed[];
  locations: DropOffLocation[];
}

/**
 * The order of the users matters: seeded tasks, replies and chats pick them by their index, with
 * the owner at 0 and Marcus Bell at 1.
 */
export const shopSeeds: ShopSeed[] = [
  {
    name: 'Kowalczyk Auto Repair',
    owner_id: '1207',
    location_id: '3140',
    settings: () => ({
      ...settings(),
      is_payment_integration_done: '1',
      is_tekmetric_live_api: '',
      tolvane_software_name: 'Benchline',
      tolvane_software_name_display: 'Benchline',
      tolvane_software_unique_key: 'KAR-3140-7F2C',
    }),
    users: [
      user('Denise', 'Kowalczyk', 'Owner', {
        user_type: 'owner',
        profile_img: '/sandbox/portraits/denise.svg',
        my_website: 'https://www.kowalczykauto.example',
      }),
      user('Marcus', 'Bell', 'Service Advisor', {
        profile_img: '/sandbox/portraits/marcus.svg',
      }),
      user('Tony', "D'Angelo", 'Technician', {
        profile_img: '/sandbox/portraits/tony.svg',
        certification: 'ASE World Class Technician, Advanced Engine Performance Specialist (L1), Light Duty Hybrid/Electric Vehicle Specialist (L3)',
        publicphone: '614-555-0133',
      }),
      user('Guadalupe', 'Hernández-Fitzgerald', 'Service Advisor'),
      user('Ken', 'Ito', '', { authorize_outbound_calls: '0', publicemail: '' }),
      user('Corporate', 'Office', 'Regional Manager', { username: 'corporate', corporate: true }),
    ],
    locations: [
      { drop_off_location_id: '1', location_name_for_dropdown: '3140 N High St' },
      { drop_off_location_id: '2', location_name_for_dropdown: 'Key drop, 88 E Broad St' },
    ],
  },
  {
    name: 'Lakeside Tire & Auto',
    owner_id: '2291',
    location_id: '7716',
    // The shared settings come first, so the empty report type here replaces their 'app_members'.
    settings: () => ({
      ...settings(),
      default_engagement_report_type: '',
      payment_integration_error_msg: 'Please connect your payment account before you ask for payments.',
      is_tekmetric_live_api: '1',
      tolvane_software_name: 'Tekmetric',
      tolvane_software_name_display: 'Tekmetric',
      tolvane_software_unique_key: 'LTA-7716-91BD',
    }),
    users: [
      user('Ruth', 'Adeyemi', 'Owner', { user_type: 'owner' }),
      user('Marcus', 'Bell', 'Service Advisor', {
        username: 'marcus.bell.lakeside',
        profile_img: '/sandbox/portraits/marcus.svg',
      }),
      user('Owen', 'Fitch', 'Technician'),
    ],
    locations: [],
  },
];
