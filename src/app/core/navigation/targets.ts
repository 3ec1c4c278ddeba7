/*
 * Describes in one table, keyed by route name, what a page reads from its address, what goes into
 * the shared state when it opens, and where to go instead when something is missing. The types at
 * the end are derived from that table, so a new or changed entry also changes what an opener may
 * pass. When a page arrives, the trail shares the result of toldBy first, then what the page had
 * before, then what its opener gave; the values here are therefore the starting point that the
 * later two override. The step flags decide which pages the trail drops from the way back.
 */
import type { Common, Shared } from '../common/common';
import { textFiling, type TextRecipient } from '../common/state/chat.state';
import { searchScope, type SearchKey } from '../common/state/lists.state';
import type { Query } from './query';

/** How one gets to a screen. Its name is its route. */
interface Target {
  /** The keys that its page reads, with the values for those that are not given; undefined leaves one out. */
  query?: Partial<Query>;
  /** The query's values also go into the shared state, where the page's neighbours read them. */
  shared?: boolean;
  /** Where a title given by the opener is kept. */
  title?:
    | 'schedule_list_page_name'
    | 'cust_subc_schedule_list_page_name'
    | 'inbox_message_list_page_name'
    | 'chat_list_page_name'
    | 'public_chat_list_page_name'
    | 'task_list_page_name'
    | 'reminder_list_page_name'
    | 'invoice_list_page_name'
    | 'review_list_page_name';
  /** It is about a person. Without one it leads to the customer search, which may be said or not. */
  person?: 'told' | 'silent' | 'unchecked';
  /** Leads somewhere else when something is missing. */
  detour?: (query: Query, common: Common) => Detour | false | undefined;
  /** Fields of the shared state that its page is handed, with what they hold when the opener gives nothing. */
  hand?: Partial<Shared>;
  /** Its search can be handed a word, and the type of that; else it goes on with its last one. */
  search?: SearchKey;
  /** Leaves the time out of the address, so that the same address keeps the page as it is. */
  untimed?: boolean;
  /** Of a piece of work, such as writing an appointment. Once that is left, the browser's back button passes its steps by. */
  step?: boolean;
}

/**
 * What a detour function answers with when the page can't be shown; false or undefined lets the
 * page open. The name is a plain string, so the compiler doesn't notice one that is absent from
 * the catalogue.
 */
interface Detour {
  /** A target's name. */
  to: string;
  /**
   * Whatever the other page needs to open on the same matter: lastAppts passes the folder,
   * noCoupon the person. Left out, that page starts with its own defaults.
   */
  values?: Query;
  /** Why, for the user. */
  message?: string;
}

/**
 * Also goes with detours that look at the vehicle or the service and not at the person.
 */
export const noPerson = 'May be you have choosen invalid customer.';

/**
 * An undefined that was turned into text arrives as the word 'undefined', which is truthy and has
 * to be tested for by itself. The text '0' counts as given.
 */
const missing = (value: string | undefined) => !value || value === 'undefined';
/**
 * Gives false once there is a vehicle, so the page opens. For vehicle_filter '' or 'undefined' it
 * leads to the customers without a message.
 */
const noVehicle: Target['detour'] = (query) => missing(query['vehicle_filter']) && { to: 'customers' };
/**
 * The ids of the person go along, because the coupon list is itself about a person and would
 * otherwise lead on to the customer search.
 */
const noCoupon: Target['detour'] = ({ customer_id, subscriber_id, coupon_id }) =>
  !coupon_id && {
    to: 'cust-subs-coupon-list',
    values: { customer_id, subscriber_id },
    message: 'May be coupon removed or invalid coupon.',
  };

/** Where an appointment was opened from: the search, or a folder. */
export const lastAppts = ({ main_scope_data, appt_mode, upcoming_type }: Common): Detour =>
  main_scope_data.schedule_back_list_page === 'search_page'
    ? { to: 'search-schedule-list' }
    : { to: 'schedule-list', values: { appt_mode, upcoming_type } };

/** Which list of invoices one came from. Whoever comes from elsewhere came from none. */
const invoicesBehind = {
  invoice_list_page_name: '',
  invoice_list_status: 'open',
  invoice_customer_id: '',
  invoice_subscriber_id: '',
  invoice_back_list_page: '',
  is_invoice_case_from_customer: false,
};

/** Which appointment is changed, and whether it is loaded for that, in place of what was changed of it so far. */
const editedAppt = { manual_schedule_id: '', schedule_id: '', refresh_edit_appt_detail: false };

/**
 * Checked with satisfies instead of being annotated: an annotation would widen the keys to string,
 * and TargetName, ValuesOf and HandOf would lose the names they are built from. In a query, '' is
 * a default that is passed on, while undefined only makes the key known to keysOf. Calls such as
 * textFiling() and searchScope() run once, when the module loads, and not at each opening;
 * editedAppt and invoicesBehind are likewise one object for several pages. Nothing may therefore
 * change these values in place.
 */
const catalogue = {
  login: { untimed: true },
  loading: { untimed: true },
  'app-issue': { untimed: true, query: { page_type: 'technical_issue' } },
  'forget-pass-step1': { untimed: true, step: true },
  'forget-pass-step2': { untimed: true, step: true },
  'forget-pass-step3': { untimed: true, step: true },
  'forget-username': { untimed: true, step: true },

  dashboard: {},
  'member-home': { untimed: true },
  'user-account': { untimed: true },
  'edit-user-account': { untimed: true },
  'edit-public-profile': { untimed: true },
  'public-profile-permission': { untimed: true },
  'alert-settings': { untimed: true },

  customers: { search: 'customer_search_keyword' },
  'cust-subs-profile': {
    person: 'told',
    hand: { from_reminder_feed: false, show_followup_details: '', followup_shows_user_type: '' },
  },
  'customer-record': { person: 'told' },
  'connect-to-customer-record': { person: 'told', hand: { cust_last_name: '', cust_last_name_type: 'email_name' } },
  'cust-subs-marketing-setting': { person: 'told' },
  'edit-tolvane-customer': { person: 'told', hand: { edit_tolvane_customer_open_from_page: '' } },
  'edit-subscriber-profile': { person: 'silent' },
  'subscriber-join-text-club': { person: 'silent' },
  'subscriber-join-birthday-club': { person: 'silent' },

  'schedule-folders': { untimed: true },
  'schedule-list': {
    query: { appt_mode: 'upcoming', upcoming_type: '' },
    shared: true,
    title: 'schedule_list_page_name',
    hand: { schedule_back_list_page: '', is_appt_case_from_customer: false },
  },
  'search-schedule-list': { search: 'search_schedule_name', hand: { schedule_back_list_page: '', schedule_search_back_page: '' } },
  'single-appt-details': {
    query: { manual_schedule_id: '', schedule_id: '' },
    hand: { single_appt_data: null, schedule_back_list_page: '', is_appt_case_from_customer: false },
    // Either id is enough. With schedule_id '12' and no manual_schedule_id this gives false and
    // the page opens; with neither, lastAppts picks the search or the folder from the shared state
    // as it is at that moment.
    detour: ({ manual_schedule_id, schedule_id }, common) => !manual_schedule_id && !schedule_id && lastAppts(common),
  },
  'appt-action-with-send-msg': {
    query: { manual_schedule_id: '', schedule_id: '' },
    hand: { appt_action_type: '', appt_action_page_title: '' },
    untimed: true,
    step: true,
  },
  // Whoever begins on a person's pages does so over them.
  'create-appt-basic-detail': { untimed: true, step: true, hand: { is_appt_case_from_customer: false } },
  'create-appt-commu-preference': { untimed: true, step: true },
  'create-appt-vehicle-options': { untimed: true, step: true },
  'create-appt-symptoms': { untimed: true, step: true },
  'create-appt-services': { untimed: true, step: true },
  'create-appt-datetime': { untimed: true, step: true },
  'create-appt-last-review': { untimed: true, step: true },
  'get-subs-cust-list': { untimed: true, step: true },
  'appt-choose-vehicle': { untimed: true, step: true },
  'appt-custom-vehicle': { untimed: true, step: true },
  'edit-manual-schedule-basic-detail': { untimed: true, step: true },
  'edit-manual-schedule-commu-preference': { untimed: true, step: true },
  'edit-manual-schedule-vehicle-options': { untimed: true, step: true },
  'edit-manual-schedule-symptoms': { untimed: true, step: true },
  'edit-manual-schedule-services': { untimed: true, step: true },
  'edit-manual-schedule-review': { untimed: true, step: true, hand: editedAppt },
  'edit-tolvane-schedule-basic-detail': { untimed: true, step: true },
  'edit-tolvane-schedule-commu-preference': { untimed: true, step: true },
  'edit-tolvane-schedule-review': { untimed: true, step: true, hand: editedAppt },
  'tolvane-schedule-vehicle': { untimed: true, step: true },
  'cust-subs-calendar-folders': { person: 'told' },
  'cust-subs-schedule-list': {
    person: 'unchecked',
    query: { cal_type: 'upcoming' },
    shared: true,
    title: 'cust_subc_schedule_list_page_name',
  },

  'inbox-folder': { untimed: true },
  'inbox-list': {
    query: { template_id: 'all', trash_status: '0' },
    shared: true,
    title: 'inbox_message_list_page_name',
    hand: { inbox_back_list_page: '' },
  },
  'search-inbox': { search: 'search_inbox_name', hand: { inbox_back_list_page: '', inbox_search_back_page: '' } },
  'inbox-message-detail': {
    query: { inbox_msg_id: '' },
    hand: { single_inbox_message_data: null, inbox_back_list_page: '' },
  },
  'inbox-msg-more-details': { query: { inbox_msg_id: '' } },
  'appointment-reply': { query: { inbox_msg_id: '' }, step: true },
  'inbox-question-reply': { query: { inbox_msg_id: '' }, step: true },
  'inbox-quote-reply': { query: { inbox_msg_id: '' }, step: true },
  'choose-or-custom-vehicle-inbox': { query: { type: '', inbox_msg_id: '' }, untimed: true, step: true },
  'appt-reply-preview': { query: { inbox_msg_id: '' }, step: true },
  'question-reply-preview': { query: { inbox_msg_id: '' }, step: true },
  'quote-reply-preview': { query: { inbox_msg_id: '' }, step: true },

  'chat-folders': { untimed: true },
  'chat-list': { query: { chat_list_type: 'all', chat_status: '1' }, shared: true, title: 'chat_list_page_name' },
  'search-chats': {
    untimed: true,
    hand: {
      ...searchScope('search_chats_customer_name'),
      ...{ send_text_sms_data: null as TextRecipient | null, chat_back_list_page: '', chat_create_search_back_page: '' },
    },
  },
  'create-chat': {
    untimed: true,
    hand: {
      ...{ ...searchScope('search_chats_customer_name'), search_chats_customer_name_type: 'phone' },
      ...{ ...textFiling(), send_text_sms_data: null as TextRecipient | null, chat_create_search_back_page: '' },
    },
  },
  'chat-details': {
    query: { chat_id: '' },
    hand: { ...textFiling(), chat_back_list_page: '' },
  },
  'public-chat-folders': { untimed: true },
  'public-chat-list': {
    query: { public_chat_list_type: 'all', public_chat_status: '1' },
    shared: true,
    title: 'public_chat_list_page_name',
  },
  'public-search-chats': {
    untimed: true,
    hand: {
      ...searchScope('public_search_chats_customer_name'),
      ...{ public_chat_back_list_page: '', public_chat_create_search_back_page: '' },
    },
  },
  'public-chat-details': {
    query: { chat_id: '' },
    hand: { public_chat_back_list_page: '' },
  },

  'task-folders': { untimed: true },
  'task-list': {
    query: { task_template_id: 'all', task_completed_status: '0', task_archive_status: '0', task_filter_type: '', task_filter_owner_id: undefined },
    shared: true,
    title: 'task_list_page_name',
    hand: { task_back_list_page: '', is_task_case_from_customer: false },
  },
  'search-task': {
    search: 'search_task_name',
    untimed: true,
    hand: { task_back_list_page: '', task_search_back_page: '' },
  },
  'search-customer-task': {
    query: {
      task_completed_status: '0',
      task_archive_status: undefined,
      task_customer_id: '',
      task_subscriber_id: '',
      task_filter_type: '',
      task_filter_vehicle_id: undefined,
    },
    shared: true,
    hand: { task_back_list_page: '', is_task_case_from_customer: true },
  },
  'task-details': { query: { task_id: '' }, hand: { task_back_list_page: '' } },

  'reminder-folders': { untimed: true },
  'reminder-alert-list': {
    query: { reminder_mode: 'live', reminder_type: '' },
    shared: true,
    title: 'reminder_list_page_name',
  },

  'subscriber-vehicle-list': { person: 'told' },
  'subscriber-vehicle-details': {
    person: 'told',
    query: { vehicle_profile_id: '' },
    shared: true,
    // Unlike noVehicle, this tells the user why he ends up at the customers.
    detour: (query) => !query['vehicle_profile_id'] && { to: 'customers', message: noPerson },
  },
  'view-vehicle-on-file-vehicle': { person: 'silent', query: { vehicle_filter: '' }, shared: true, detour: noVehicle },
  'view-vehicle-on-file-service': {
    person: 'silent',
    query: { vehicle_filter: '' },
    shared: true,
    detour: noVehicle,
    hand: { service_history_mode: '' },
  },
  'edit-tolvane-vehicle': { person: 'told', query: { vehicle_filter: '', from_page: 'service' }, untimed: true },
  'edit-vehicle-profile': { person: 'told', query: { vehicle_profile_id: '' }, untimed: true },
  'save-vehicle-mileage': { person: 'told', query: { vehicle_profile_id: '' }, untimed: true },
  'cust-subs-service-history-vehicle-list': { person: 'told' },
  'cust-subs-vehicle-service-history-list': {
    person: 'told',
    query: { vehicle_filter: '', service_history_mode: 'all' },
    shared: true,
  },
  'cust-subs-single-service-details': {
    person: 'told',
    query: { vehicle_filter: '', manual_service_id: '', ronumber: '' },
    shared: true,
    hand: { service_history_mode: '' },
    // A service is found by its vehicle together with one of two numbers. Vehicle '5' with
    // ronumber '70' opens the page; vehicle '5' with neither number leads away, and so does
    // ronumber '70' without a vehicle.
    detour: ({ vehicle_filter, manual_service_id, ronumber }) =>
      (missing(vehicle_filter) || (!manual_service_id && !ronumber)) && { to: 'customers', message: noPerson },
  },

  'cust-subs-membership': { person: 'told' },
  'cust-subs-rewards': { person: 'told' },
  'cust-subs-rebate': { person: 'told' },
  'cust-subs-coupon-list': { person: 'told', query: { coupon_list_mode: 'unused' }, shared: true },
  'cust-subs-coupon-detail': { person: 'told', query: { coupon_id: '' }, shared: true, detour: noCoupon },
  'cust-subs-print-coupon': { person: 'told', query: { coupon_id: '' }, shared: true, detour: noCoupon },
  'cust-subs-voucher-code-detail': { person: 'told', query: { voucher_id: '' }, shared: true },
  'cust-subs-tracking-id-list': { person: 'told', query: { tracking_activated_mode: '1' }, shared: true },

  'invoice-list': {
    query: { invoice_list_status: 'open', invoice_customer_id: '', invoice_subscriber_id: '' },
    shared: true,
    title: 'invoice_list_page_name',
    hand: { invoice_list_page_name: '', invoice_back_list_page: '', is_invoice_case_from_customer: false },
  },
  'search-invoice-list': { search: 'search_invoice_name', untimed: true, hand: invoicesBehind },
  'invoice-detail': { query: { invoice_id: '' }, hand: { ...invoicesBehind, single_invoice_data: null } },
  'invoice-history-detail': { query: { invoice_id: '', log_id: '' }, hand: invoicesBehind },
  'create-invoice-basic-detail': { untimed: true, step: true, hand: invoicesBehind },
  'create-invoice-search-customer': { untimed: true, step: true },
  'create-invoice-commu-preference': { untimed: true, step: true },
  'create-invoice-step2': { untimed: true, step: true },
  'edit-invoice-step1': { query: { invoice_id: '' }, untimed: true, step: true },
  'edit-invoice-commu-pref': { query: { invoice_id: '' }, untimed: true, step: true },
  'edit-invoice-step2': { query: { invoice_id: '' }, untimed: true, step: true },
  'invoice-resend-step1': { query: { invoice_id: '' }, untimed: true, step: true },
  'invoice-resend-commu-pref': { query: { invoice_id: '' }, untimed: true, step: true },
  'invoice-resend-step3': { query: { invoice_id: '' }, untimed: true, step: true },

  'review-folder': { untimed: true },
  'review-list': {
    query: { star_point: 'all', review_publish_status: '0', review_archive_status: '0' },
    shared: true,
    title: 'review_list_page_name',
    hand: { review_back_list_page: '' },
  },
  'search-review': { search: 'search_review_name', hand: { review_back_list_page: '', review_search_back_page: '' } },
  'review-detail': { query: { review_id: '' }, hand: { review_back_list_page: '' } },
  'review-reply': { query: { review_id: '' } },
} satisfies Record<string, Target>;

type Catalogue = typeof catalogue;
/**
 * Grows with the catalogue, so an entry added there needs no second list of names.
 */
export type TargetName = keyof Catalogue;
/**
 * Widens the entry to Target, so that optional fields can be read whichever page it is; on the
 * exact types, a field that some entries lack wouldn't compile. It hands out the catalogue's own
 * object, not a copy, so callers must only read it.
 */
export const target = (name: TargetName): Target => catalogue[name];
/**
 * Looks at own keys only, since the operator "in" would also accept inherited names such as
 * 'toString'. The name comes without a slash: 'dashboard' is a target, '/dashboard' is not.
 */
export const isTarget = (name: string): name is TargetName => Object.hasOwn(catalogue, name);
/** What the address of a page can tell it. */
export const keysOf = (name: TargetName): string[] => [...(target(name).person ? ['customer_id', 'subscriber_id'] : []), ...Object.keys(target(name).query ?? {})];

/** Whether an address of the app is that of a step. */
export const isStep = (address: string): boolean => !!(catalogue as Record<string, Target | undefined>)[address.split('?')[0].slice(1)]?.step;

/**
 * The counterpart of keysOf for the compiler; the two have to change together. It is worked out
 * separately for each member of a union, so several names give the keys of all of them. For
 * 'cust-subs-coupon-list' that is coupon_list_mode, customer_id and subscriber_id; for 'dashboard'
 * it is never, which leaves ValuesOf without fields.
 */
type KeysOf<T> = (T extends { query: infer Q } ? keyof Q : never) | (T extends { person: string } ? 'customer_id' | 'subscriber_id' : never);
/** What the address of a page can tell it; of one of several pages, what any of them knows. */
export type ValuesOf<N extends TargetName> = { [K in KeysOf<Catalogue[N]>]?: string | number | null };

/** What a page takes over from its address, for its neighbours to read, and starts with. */
export function toldBy(name: string, query: Query): Partial<Shared> {
  // The name may be any string. One that isn't in the catalogue falls back to an empty entry, and
  // the result is then an empty object instead of an error.
  const { query: keys = {}, shared, person, hand } = (catalogue as Record<string, Target | undefined>)[name] ?? {};
  // A page about a person that is opened without one gets empty ids, so those of the person before
  // don't stay in the shared state.
  const { customer_id = '', subscriber_id = '' } = query;
  // Empty without the shared flag. An empty value counts as not given and falls back to the
  // default, but a default of '' is still told. With only task_template_id '7' given, 'task-list'
  // tells '7', '0', '0' and '', and leaves task_filter_owner_id out, as both its value and its
  // default are undefined.
  const told = Object.keys(keys).filter((key) => shared && (query[key] || keys[key]) !== undefined);
  // Later parts win, so a field named in hand would replace one of the same name from the address.
  // The hand is told whether or not the page is shared, which resets what an earlier opening left:
  // 'invoice-detail' starts with single_invoice_data null unless its opener gives the data.
  return {
    ...(person && { customer_id, subscriber_id }),
    ...Object.fromEntries(told.map((key) => [key, query[key] || keys[key]])),
    ...hand,
  };
}

/**
 * Fields of hand count only if the shared state has them. A search adds its word and the type of
 * that: 'search-task' accepts search_task_name and search_task_name_type besides its two hand
 * fields. The constraint on K keeps the exact key, which the template needs to form the second
 * name.
 */
type HandedTo<T> = (T extends { hand: infer H } ? keyof H & keyof Shared : never) | (T extends { search: infer K extends SearchKey } ? K | `${K}_type` : never);
/** What else a page can be handed. */
export type HandOf<N extends TargetName> = Partial<Pick<Shared, HandedTo<Catalogue[N]>>>;
