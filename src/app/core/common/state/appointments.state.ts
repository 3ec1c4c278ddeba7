/*
 * Gives the appointment area its starting values. Both factories build new objects on each call,
 * so lists and caches filled in one result never show up in the next.
 */
import type { ApptRecord } from '../../../appointments/appointment';
import { searchScope, type Cache } from './lists.state';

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
  my_locations_list: [] as { name: string }[],
  appt_folder_main_list: {} as Cache<unknown>,
  cust_subs_schedule_list_data: {} as Cache<unknown>,
});

/**
 * The search spread in here brings five fields, and its search_schedule_name_type starts as
 * 'email_name', the same as prefilled_searchby_type.
 */
export const appointmentsScope = () => ({
  ...searchScope('search_schedule_name'),
  schedule_search_mode: '' as '' | 'appt' | 'draft' | 'deleted',
  schedule_back_list_page: '',
  schedule_search_back_page: '',
  prefilled_search_by_keyword: '',
  prefilled_searchby_type: 'email_name',
});
