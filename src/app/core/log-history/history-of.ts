import type { RecordSource } from '../page/record-loader';
import type { LogHistoryEntry } from './log-history-entry';

/** What has happened to a record: the server answers it alike for all of them. */
export const historyOf = (source: Omit<RecordSource<LogHistoryEntry[]>, 'field' | 'none'>): RecordSource<LogHistoryEntry[]> => ({
  ...source,
  field: 'log_history_list_data',
  none: [],
});
