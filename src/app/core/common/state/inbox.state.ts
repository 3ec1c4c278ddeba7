import type { InboxMessage } from '../../../inbox/inbox-message';
import type { MessageTexts } from '../../messages/customer-message';
import type { InboxReply } from './drafts.state';
import { searchScope, type Cache } from './lists.state';

/** The message to a customer, and the answer that it was written for. */
interface UnsentReply {
  reply: InboxReply;
  texts: Partial<MessageTexts>;
}

export const inboxState = () => ({
  template_id: '',
  trash_status: '',
  single_inbox_message_data: null as InboxMessage | null,
  inbox_message_list_page_name: '',
  /** Answers that wait half written. */
  inbox_replies: {} as Cache<InboxReply>,
  /** What was written for answers that did not go out. */
  inbox_unsent_replies: {} as Cache<UnsentReply>,
  appt_connect_modal: searchScope('search_by_appt'),
  inbox_folder_main_list: {} as Cache<unknown>,
});

export const inboxScope = () => ({
  ...searchScope('search_inbox_name'),
  inbox_search_mode: '' as '' | 'inbox' | 'trash',
  inbox_back_list_page: '',
  inbox_search_back_page: '',
});
