/*
 * Builds the starting values for the shop's areas, from customers and appointments to invoices and
 * reviews. An area has a State factory and mostly a Scope factory beside it; vehicles and loyalty
 * do without the latter. They are functions and not constants because they hold lists and caches:
 * each call makes new ones, so entries written into an earlier result cannot come back after a
 * reset. Where a Scope has a search, searchScope supplies its fields under names made from the
 * key.
 */
import type { PersonRecord } from '../../person/records';
import type { ApptRecord } from '../../records/appointment';
import { searchScope, type Cache } from './lists.state';

/*
 * The hand-over fields of the areas: a screen sets them before it navigates, the next one reads them.
 * All of it belongs to the shop and is forgotten with the session.
 */

export const customersState = () => ({
  customer_id: '',
  subscriber_id: '',
  single_cust_subs_data: null as PersonRecord | null,
  custSubsProfileSegmentValue: 'customer' as 'customer' | 'subscriber',
  cust_subs_profile_data: {} as Cache<PersonRecord>,
  cust_subs_visits: {} as Cache<unknown>,
  cust_subs_list_data: {} as Cache<unknown>,
});

/**
 * Two searches lie flat in one object without a clash, as each field name contains its key:
 * customer_search_keyword_type stands beside cust_last_name_type.
 */
export const customersScope = () => ({
  ...searchScope('customer_search_keyword'),
  ...searchScope('cust_last_name'),
  /** The section of the person that is on screen. */
  page_name_type: '',
  show_followup_details: '',
  from_reminder_feed: false,
  followup_shows_user_type: '',
  edit_tolvane_customer_open_from_page: '',
});

/**
 * The caches start as empty records, so a lookup by a key that was not stored yet gives undefined.
 */
export const appointmentsState = () => ({
  manual_schedule_id: '',
  schedule_id: '',
  single_appt_data: null as ApptRecord | null,
  appt_mode: '',
  upcoming_type: '',
  schedule_list_page_name: '',
  appt_action_type: '',
  appt_action_page_title: '',
  cal_type: '',
  cust_subc_schedule_list_page_name: '',
  is_appt_case_from_customer: false,
  my_locations_list: [] as unknown[],
  refresh_edit_appt_detail: false,
  appt_folder_main_list: {} as Cache<unknown>,
  cust_subs_schedule_list_data: {} as Cache<unknown>,
});

/**
 * The empty mode is the start value. Without the cast the field would be inferred as plain string,
 * and a misspelt mode would compile.
 */
export const appointmentsScope = () => ({
  ...searchScope('search_schedule_name'),
  schedule_search_mode: '' as '' | 'appt' | 'draft' | 'deleted',
  schedule_back_list_page: '',
  schedule_search_back_page: '',
  prefilled_search_by_keyword: '',
  prefilled_searchby_type: 'email_name',
});

/**
 * The type of appt_connect_modal is inferred as an empty object, so its contents can't be read
 * without a cast.
 */
export const inboxState = () => ({
  template_id: '',
  trash_status: '',
  single_inbox_message_data: null as object | null,
  inbox_message_list_page_name: '',
  appt_connect_modal: {},
  inbox_folder_main_list: {} as Cache<unknown>,
});

export const inboxScope = () => ({
  ...searchScope('search_inbox_name'),
  inbox_search_mode: '' as '' | 'inbox' | 'trash',
  inbox_back_list_page: '',
  inbox_search_back_page: '',
});

/**
 * single_chat_data is null until a chat is set, while both details fields start as empty objects:
 * a truthiness test tells something about the first only.
 */
export const chatState = () => ({
  chat_list_type: '',
  chat_status: '',
  chat_list_page_name: '',
  single_chat_data: null as object | null,
  single_chat_details: {},
  chat_detail_loading_show: false,
  public_chat_list_type: '',
  public_chat_status: '',
  public_chat_list_page_name: '',
  public_single_chat_details: {},
  chat_folder_main_list: {} as Cache<unknown>,
});

/** Whom the next text conversation is with. */
export interface TextRecipient {
  name: string;
  phone: string;
  /**
   * May be absent, so a reader has to cope with undefined as well as with empty text.
   */
  phone_status?: string;
}

/** What the next text is filed under, and begins with. */
export const textFiling = () => ({
  send_text_msg_fromType: '',
  send_text_msg_fromID: '',
  send_text_msg_CustomerID: '',
  send_text_msg_SubscriberID: '',
  text_script_content: '',
  text_script_image_data: '',
});
/**
 * Derived from the factory, so a field added there is in this type and in chatScope at once.
 */
export type TextFiling = ReturnType<typeof textFiling>;

/**
 * The filing fields are spread in flat, next to the recipient. They come last, so a filing field
 * named like one above would replace its start value.
 */
export const chatScope = () => ({
  ...searchScope('search_chats_customer_name'),
  ...searchScope('public_search_chats_customer_name'),
  chat_back_list_page: '',
  chat_create_search_back_page: '',
  public_chat_back_list_page: '',
  public_chat_create_search_back_page: '',
  send_text_sms_data: null as TextRecipient | null,
  ...textFiling(),
});

/**
 * The owner and vehicle filters start as 'all' and not as empty text, so a test for an empty
 * filter would not recognise their start value.
 */
export const tasksState = () => ({
  task_template_id: '',
  task_completed_status: '',
  task_archive_status: '',
  task_customer_id: '',
  task_subscriber_id: '',
  task_list_page_name: '',
  task_filter_type: '',
  task_filter_owner_id: 'all',
  task_filter_vehicle_id: 'all',
  search_customer_task_page_name: '',
  single_task_data: null as object | null,
  task_floating_back_page_url: '',
  task_floating_back_current_page_params: {} as Record<string, string>,
  is_task_case_from_customer: false,
  task_folder_main_list: {} as Cache<unknown>,
});

export const tasksScope = () => ({
  ...searchScope('search_task_name'),
  task_search_mode: '' as '' | 'task' | 'archive',
  task_back_list_page: '',
  task_search_back_page: '',
});

export const remindersState = () => ({
  reminder_mode: '',
  reminder_type: '',
  reminder_list_page_name: '',
  reminder_folder_main_list: {} as Cache<unknown>,
  cust_subs_followup_data: {} as Cache<unknown>,
});

/**
 * The score card starts as an empty object and not as null, so its mere presence doesn't show that
 * data has arrived.
 */
export const remindersScope = () => ({
  customer_score_card_data: {},
});

/**
 * Both details fields are typed as a bare object or null: check for null first, then narrow or
 * cast before reading a field.
 */
export const vehiclesState = () => ({
  vehicle_filter: '',
  service_history_mode: '',
  manual_service_id: '',
  ronumber: '',
  vehicle_profile_id: '',
  single_service_details: null as object | null,
  subscriber_vehicle_details: null as object | null,
  back_frm_save_tag_page: '',
  subscriber_vehicle_main_list: {} as Cache<unknown>,
  cust_subs_vehicle_service_history_main_list: {} as Cache<unknown>,
  cust_subs_service_history_vehicle_list_data: {} as Cache<unknown>,
  cust_subs_service_history_detail_data: {} as Cache<unknown>,
});

export const loyaltyState = () => ({
  coupon_id: '',
  coupon_list_mode: '',
  tracking_activated_mode: '',
  voucher_id: '',
  single_coupon_details: null as object | null,
  cust_subs_coupon_list_data: {} as Cache<unknown>,
  cust_subs_coupons_details_data: {} as Cache<unknown>,
  cust_subs_tracking_id_main_list: {} as Cache<unknown>,
});

/**
 * connect_customer_for_edit_invoice is text and starts as 'no', which is truthy: compare it with a
 * value instead of testing it like the boolean flags beside it.
 */
export const invoicesState = () => ({
  single_invoice_data: null as object | null,
  invoice_list_page_name: '',
  invoice_list_status: 'open',
  invoice_customer_id: '',
  invoice_subscriber_id: '',
  is_invoice_case_from_customer: false,
  refresh_edit_invoice_detail: false,
  connect_customer_for_edit_invoice: 'no',
  invoice_folder_main_list: {} as Cache<unknown>,
});

/**
 * The search mode starts empty, whereas invoice_list_status above starts as 'open'; the two are
 * separate fields and don't follow each other.
 */
export const invoicesScope = () => ({
  ...searchScope('search_invoice_name'),
  invoice_search_mode: '' as '' | 'all' | 'open' | 'paid' | 'cancel',
  invoice_back_list_page: '',
});

export const reviewsState = () => ({
  star_point: '',
  review_publish_status: '',
  review_archive_status: '',
  review_list_page_name: '',
  single_review_details: null as object | null,
  review_folder_main_list: {} as Cache<unknown>,
});

/**
 * For the key search_review_name the spread adds, among others, search_review_name_type and
 * previous_search_review_name_by_phone.
 */
export const reviewsScope = () => ({
  ...searchScope('search_review_name'),
  review_search_mode: '' as '' | 'review' | 'archive',
  review_back_list_page: '',
  review_search_back_page: '',
});
