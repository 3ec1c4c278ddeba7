/*
 * Gives the customer area its starting values, made anew on each call.
 */
import type { PersonRecord } from '../../person/records';
import { searchScope, type Cache } from './lists.state';

/**
 * Reading cust_subs_profile_data by a key that was not stored gives undefined at run time, so
 * check for it before using the record.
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
