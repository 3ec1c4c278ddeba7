/*
 * Builds the one flat record that the app reads about a person, who may have a customer side, a
 * subscriber side or both. personRecord spreads the parts together: ids, contacts, notes, tasks,
 * appointments, loyalty and the fields of each side. Where two parts share a key, the later spread
 * wins, so their order matters. A missing side adds a few empty fields in place of its full set.
 * Nothing here changes the person or the shop.
 */
import { day, daysUntil, shortDay } from '../../shop/days';
import { entriesAbout } from '../../shop/history';
import { openInvoices } from '../../shop/invoices/invoices';
import { membershipOf } from '../../shop/loyalty/membership';
import { standing } from '../../shop/loyalty/points';
import type { Person, Subscriber } from '../../shop/people/model';
import { emailsOf, idsOf, nameOf, phoneEntry, phonesOf } from '../../shop/people/people';
import type { Shop } from '../../shop/shop';
import { taskCounts } from '../../shop/tasks/tasks';

/** The numbers that a customer record has room for. */
export const phoneFields = [
  { field: 'strCandidateHomePhone', type: 'home', label: 'Home' },
  { field: 'strCandidateWorkPhone', type: 'work', label: 'Work' },
  { field: 'strCandidateCellPhone', type: 'cell', label: 'Mobile' },
  { field: 'strPhone1', type: 'phone1', label: 'Phone 1' },
  { field: 'strPhone2', type: 'phone2', label: 'Phone 2' },
  { field: 'strPhone3', type: 'phone3', label: 'Phone 3' },
];

/**
 * The same object goes into the record of each person, not a copy, so it must not be adjusted for
 * one of them.
 */
const birthdayGift = {
  header: 'Birthday Club',
  title: 'Off your next visit',
  description: 'Good for thirty days around your birthday.',
  module_image: 'assets/imgs/dash.svg',
  coupon_amt: '$25',
  status: '1',
};

const textOffer = {
  header: 'Text Club',
  title: '$10 Off Any Oil Change',
  sub_title: 'For members of our text club',
  description: 'Show this text at the counter.',
  module_image: '',
  status: '1',
};

/** The person as the profile and every page of the person read it. */
export function personRecord(person: Person, shop: Shop): object {
  // Either side can be missing, so reads below use optional access. A standalone flag is set by
  // the absence of the other side: without a subscriber the person is a standalone customer.
  const { customer, subscriber } = person;
  return {
    ...idsOf(person),
    is_connected_cust: !!customer && !!subscriber,
    is_standalone_cust: !subscriber,
    is_standalone_subs: !customer,
    is_deleted_cust: !!customer?.deleted,
    task_page_customer_name: nameOf(person),
    profile_img: subscriber?.photo || customer?.photo || '',

    new_subs_cust_phone_list: phonesOf(person).map(phoneEntry),
    email_list_array: emailsOf(person),
    subscriber_phone_list_array: (subscriber?.phones ?? []).map(phoneEntry),
    customer_phone_list_array: (customer?.phones ?? []).map(phoneEntry),

    last3days_all_msg_count: 0,
    last3days_all_call_count: 0,
    ...followups(person, shop),
    ...taskCounts(person, shop),
    ...appointmentBadges(person, shop),
    open_invoice_count: openInvoices(person, shop),
    is_call_progress: false,
    customer_call_progress_text: '',

    ...membershipOf(person, shop),
    ...standing(person, shop),
    is_smstext_coupon: true,
    smstext_coupon_data: textOffer,
    is_birthday_coupon: true,
    birthday_coupon_data: birthdayGift,
    show_scan_checkout_button: !!customer,
    is_show_unsubscribe_all_action: true,
    ...customerFields(person, shop),
    ...subscriberFields(person),
  };
}

function customerFields(person: Person, shop: Shop): object {
  const { customer } = person;
  // Without a customer only these three keys are sent, and the strCandidate fields are left out
  // altogether. Returning here also keeps scoreOf from being called, since it needs a customer.
  if (!customer) {
    return { cust_name: '', customer_visit_status_data: {}, customer_score_card_data: {} };
  }
  // daysUntil is negative for a past day, so the sign is turned to get days since the visit. 0
  // reads as "Visited today". 180 still sets is_customer_last_visited, and 181 does not.
  const ago = -daysUntil(customer.last_visit);
  // Each phone field takes the first number of its type, or an empty text if there is none. A
  // second number of the same type shows up only in the phone lists of the record.
  return {
    cust_name: customer.name,
    strCandidate_manual_Full_Name: customer.name,
    strCandidateCompany: customer.company,
    strCandidateFirstName: customer.first,
    strCandidateLastName: customer.last,
    strCandidateEmail: customer.email,
    ...Object.fromEntries(
      phoneFields.map(({ field, type }) => [field, customer.phones.find((phone) => phone.type === type)?.phone ?? '']),
    ),
    strHouseholdAddressOne: customer.street,
    strHouseholdAddressTwo: customer.unit,
    strHouseholdCity: customer.city,
    strHouseholdState: customer.state,
    strHouseholdPostalCode: customer.zip,
    cust_email: customer.email,
    cust_email_status: customer.email_status,
    cust_account_status: '',
    tekmetric_customer_url: shop.settings.is_tekmetric_live_api
      ? `https://www.trellisor.example/tekmetric/customers/${customer.id}`
      : '',
    cust_marketing_permission: customer.marketing,
    customer_followup_preference: customer.followup,
    customer_visit_status_data: {
      customer_status: customer.status,
      customer_visit_status_text: ago === 0 ? 'Visited today' : `Visited ${ago} days ago`,
      is_customer_last_visited: ago <= 180,
      is_customer_inactive: customer.status !== 'active',
    },
    customer_score_card_data: scoreOf(person),
    tolvane_customerTypeId: customer.type,
    tolvane_customer_type_array: shop.settings.tolvane_customer_type_array,
    tolvane_customer_notes: customer.notes,
    tolvane_customer_birthday: shortDay(customer.birthday),
    cust_added_date: shortDay(customer.added),
    cust_updated_date: shortDay(customer.updated),
  };
}

function subscriberFields({ subscriber }: Person): object {
  // Only these four keys are sent for a person without a subscriber side, so the app and push
  // fields are absent, not zero.
  if (!subscriber) {
    return { subs_fname: '', subs_lname: '', subs_email: '', subs_phone: '' };
  }
  // The birthday is cut by position and must be month, dash, day with two digits each: "04-09"
  // gives "04/09", month "04" and day "09". An empty one gives three empty texts. For the app, a
  // device counts as installed whether its push is on or off, so 0 on and 1 off still means
  // installed.
  const { ios, android, account, birthday } = subscriber;
  return {
    subs_fname: subscriber.first,
    subs_lname: subscriber.last,
    subs_email: subscriber.email,
    subs_email_status: subscriber.email_status,
    subs_account_status: account,
    subs_added_date: shortDay(subscriber.added),
    subs_updated_date: shortDay(subscriber.updated),
    subs_signup_date: shortDay(subscriber.added),
    subs_unsubscribe_date: shortDay(subscriber.unsubscribed),
    subs_profile_phone: subscriber.profile_phone,
    subs_phone: subscriber.club_phone,
    subs_phone_status: subscriber.club_status,
    subs_sms_opt_in_date: shortDay(subscriber.invited),
    subs_text_club_invalid_text: '',
    subs_birth_date: birthday.replace('-', '/'),
    subs_birth_month: birthday.slice(0, 2),
    subs_birth_day: birthday.slice(3),
    is_show_cust_subs_cancel_action: true,
    is_show_subscriber_delete_account_action: true,
    ...marketing(subscriber),
    mobileapp_status: ios.on + ios.off + android.on + android.off > 0,
    is_ios_installed: ios.on + ios.off > 0,
    is_android_installed: android.on + android.off > 0,
    ios_push_on_count: ios.on,
    ios_push_off_count: ios.off,
    android_push_on_count: android.on,
    android_push_off_count: android.off,
    time_sensitive_notifications_on_count: ios.on,
    scheduled_summary_on_count: 0,
    facebook_user_id: '',
    google_user_id: '',
    apple_user_id: '',
    subscriber_followup_preference: subscriber.followup,
  };
}

/**
 * These names serve twice: as keys of the record and as the words looked up in the subscriber's
 * declined list. Renaming one here would lose the choices stored under the old name.
 */
const byEmail = ['specials_email', 'car_care_tips', 'enewsletter', 'reward_alert', 'service_alert', 'appt_reminders_email'];
const byText = ['specials_sms', 'reward_alert_sms', 'service_alert_sms', 'appt_reminders_sms'];

/** Texts are for members of the text club, and only those that come together with an e-mail. */
function marketing({ declined, club_status }: Subscriber): object {
  // Any other club status turns all the text preferences to "0". The declined list is not touched,
  // so the earlier choices count again once the status is verified.
  const isMember = club_status === 'verified';
  // The list holds refusals, so a name that is missing from it means yes. A subscriber who
  // declined nothing gets everything.
  const gets = (name: string) => !declined.includes(name);
  const email: Record<string, string> = { appt_reminders_sms: 'appt_reminders_email' };
  // Preferences go out as "1" or "0", the disable_ keys as booleans. The latter ignore membership:
  // once reward_alert is declined, disable_reward_alert_sms is true for members and others alike.
  return {
    is_show_text_preference: isMember,
    ...Object.fromEntries(byEmail.map((name) => [name, gets(name) ? '1' : '0'])),
    ...Object.fromEntries(byText.map((name) => [name, isMember && gets(name) ? '1' : '0'])),
    ...Object.fromEntries(byText.map((name) => [`disable_${name}`, !gets(email[name] ?? name.replace('_sms', ''))])),
  };
}

/** The grade of a customer on file. */
export function scoreOf({ customer, visits: { length: visits } }: Person): object {
  // The person must have a customer side, as the exclamation mark only silences the compiler.
  // Without one this line throws, so callers check first, as customerFields does.
  const daysSinceVisit = -daysUntil(customer!.last_visit);
  // The limits are inclusive: 90 days still gives A, 91 to 365 give C, and 366 gives D.
  const [grade, percentage, color] =
    daysSinceVisit <= 90 ? ['A', 92, 'green'] : daysSinceVisit <= 365 ? ['C', 74, 'yellow'] : ['D', 51, 'red'];
  // Without visits the grade, percentage and color are empty, whatever the date of the last visit
  // says.
  return {
    achieved_score_card_grade: visits ? grade : '',
    achieved_score_card_percentage_text: visits ? `${percentage}%` : '',
    grade_base_color_class: visits ? color : '',
    not_completed_task_count: 0,
  };
}

/** What was last noted about the person, and how many notes will remind somebody. */
function followups(person: Person, shop: Shop): object {
  // A person with one side has an empty id for the other, and filter(Boolean) keeps that from
  // being looked up. Removed notes count neither as the latest note nor as a reminder.
  const notes = entriesAbout(shop, ...Object.values(idsOf(person)).filter(Boolean)).filter(
    ({ fields }) => fields['is_internal_note'] && !fields['is_deleted'],
  );
  // The first note is taken as the most recent, which relies on entriesAbout giving the newest
  // first. The person's own note steps in only when there is none. A reminder for today still
  // counts as upcoming.
  return {
    cust_subs_followup_upcoming_reminder_count: notes.filter(({ reminder }) => reminder && reminder.date >= day()).length,
    cust_subs_most_recent_note: notes[0]?.fields['note'] ?? person.note,
  };
}

/** White counts what is confirmed, red what still waits for the customer. */
function appointmentBadges(person: Person, shop: Shop): object {
  // Appointments of today are included. The person is compared as an object, so findPerson has to
  // return the very one passed in, not an equal copy.
  const ahead = shop.appointments
    .filter(({ state, date }) => state === 'scheduled' && date >= day())
    .filter((appointment) => shop.findPerson(appointment) === person);
  // An appointment with some other answer than "confirm" is in neither count.
  return {
    cust_subs_upcoming_white_badge_appt_count: ahead.filter(({ answer }) => answer === 'confirm').length,
    cust_subs_upcoming_red_badge_appt_count: ahead.filter(({ answer }) => !answer).length,
  };
}
