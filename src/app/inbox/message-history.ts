import type { Common } from '../core/common/common';
import type { LogHistoryEntry } from '../core/log-history/log-history-entry';
import type { RecordSource } from '../core/page/record-loader';

/** What has happened to a message, such as the answers to it. */
export const messageHistory = (common: Common, inbox_msg_id: () => string): RecordSource<LogHistoryEntry[]> => ({
  endpoint: 'get_single_inbox_message_log_history',
  ids: () => ({ inbox_msg_id: inbox_msg_id() }),
  field: 'log_history_list_data',
  none: [],
  cache: () => common.inbox_folder_main_list,
});
