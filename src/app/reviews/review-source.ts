import type { Common } from '../core/common/common';
import type { LogHistoryEntry } from '../core/log-history/log-history-entry';
import type { RecordSource } from '../core/page/record-loader';
import type { Review } from './review';

/** One review, which its page, its answer and its correction show. */
export const reviewSource = (common: Common, review_id: () => string): RecordSource<Review> => ({
  endpoint: 'get_single_review_details',
  ids: () => ({ review_id: review_id() }),
  field: 'single_review_details',
  cache: () => common.review_folder_main_list,
  taken: (review) => (common.single_review_details = review),
});

/** What has happened to it. */
export const reviewHistory = (common: Common, review_id: () => string): RecordSource<LogHistoryEntry[]> => ({
  endpoint: 'get_single_reivew_log_history',
  ids: () => ({ review_id: review_id() }),
  field: 'log_history_list_data',
  none: [],
  cache: () => common.review_folder_main_list,
});
