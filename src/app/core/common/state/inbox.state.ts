import type { InboxMessage } from '../../../inbox/inbox-message';
import type { CustomerMessage } from '../../messages/customer-message';
import type { InboxReply } from './drafts.state';
import { searchScope, type Cache } from './lists.state';

/** An answer that waits half written, with the message to the customer that was made of an answer. */
export interface WaitingReply {
  reply: InboxReply;
  made?: { reply: InboxReply; message: CustomerMessage };
}

export const inboxState = () => ({
  template_id: '',
  trash_status: '',
  single_inbox_message_data: null as InboxMessage | null,
  inbox_message_list_page_name: '',
  inbox_replies: {} as Cache<WaitingReply>,
  appt_connect_modal: searchScope('search_by_appt'),
  inbox_folder_main_list: {} as Cache<unknown>,
});

export const inboxScope = () => ({
  ...searchScope('search_inbox_name'),
  inbox_search_mode: '' as '' | 'inbox' | 'trash',
  inbox_back_list_page: '',
  inbox_search_back_page: '',
});
