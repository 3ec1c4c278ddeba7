import type { InboxMessage } from '../../../inbox/inbox-message';
import { searchScope, type Cache } from './lists.state';

export const inboxState = () => ({
  template_id: '',
  trash_status: '',
  single_inbox_message_data: null as InboxMessage | null,
  inbox_message_list_page_name: '',
  appt_connect_modal: searchScope('search_by_appt'),
  inbox_folder_main_list: {} as Cache<unknown>,
});

export const inboxScope = () => ({
  ...searchScope('search_inbox_name'),
  inbox_search_mode: '' as '' | 'inbox' | 'trash',
  inbox_back_list_page: '',
  inbox_search_back_page: '',
});
