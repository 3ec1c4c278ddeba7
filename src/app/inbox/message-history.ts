import type { Common } from '../core/common/common';
import { historyOf } from '../core/log-history/history-of';

/** What has happened to a message, such as the answers to it. */
export const messageHistory = (common: Common, inbox_msg_id: () => string) =>
  historyOf({
    endpoint: 'get_single_inbox_message_log_history',
    ids: () => ({ inbox_msg_id: inbox_msg_id() }),
    cache: () => common.inbox_folder_main_list,
  });
