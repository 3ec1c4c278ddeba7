/*
 * Gives the reminder area its starting values, with new, empty caches on each call.
 */
import type { Cache } from './lists.state';

export const remindersState = () => ({
  reminder_mode: '',
  reminder_type: '',
  reminder_list_page_name: '',
  reminder_folder_main_list: {} as Cache<unknown>,
  cust_subs_followup_data: {} as Cache<unknown>,
});

export const remindersScope = () => ({
  customer_score_card_data: {},
});
