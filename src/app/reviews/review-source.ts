import type { Common } from '../core/common/common';
import { historyOf } from '../core/log-history/history-of';
import type { RecordSource } from '../core/page/record-loader';
import type { Review } from './review';

/** One review, which its page, its answer and its correction show. */
export const reviewSource = (common: Common, review_id: () => string): RecordSource<Review> => ({
  endpoint: 'get_single_review_details',
  ids: () => ({ review_id: review_id() }),
  field: 'single_review_details',
  cache: () => common.review_folder_main_list,
});

/** What has happened to it. */
export const reviewHistory = (common: Common, review_id: () => string) =>
  historyOf({
    endpoint: 'get_single_reivew_log_history',
    ids: () => ({ review_id: review_id() }),
    cache: () => common.review_folder_main_list,
  });
