/*
 * Gives the invoice area its starting values, new on each call: the list begins with open
 * invoices, the search with no mode chosen.
 */
import { searchScope, type Cache } from './lists.state';

export const invoicesState = () => ({
  single_invoice_data: null as object | null,
  invoice_list_page_name: '',
  invoice_list_status: 'open',
  invoice_customer_id: '',
  invoice_subscriber_id: '',
  is_invoice_case_from_customer: false,
  invoice_folder_main_list: {} as Cache<unknown>,
});

export const invoicesScope = () => ({
  ...searchScope('search_invoice_name'),
  invoice_search_mode: '' as '' | 'all' | 'open' | 'paid' | 'cancel',
  invoice_back_list_page: '',
});
