/*
 * Gives the review area its starting values, new on each call, with the fields of its search
 * spread into the scope.
 */
import { searchScope, type Cache } from './lists.state';

export const reviewsState = () => ({
  star_point: '',
  review_publish_status: '',
  review_archive_status: '',
  review_list_page_name: '',
  review_folder_main_list: {} as Cache<unknown>,
});

export const reviewsScope = () => ({
  ...searchScope('search_review_name'),
  review_search_mode: '' as '' | 'review' | 'archive',
  review_back_list_page: '',
  review_search_back_page: '',
});
