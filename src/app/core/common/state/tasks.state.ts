import { searchScope, type Cache } from './lists.state';

export const tasksState = () => ({
  task_template_id: '',
  task_completed_status: '',
  task_archive_status: '',
  task_customer_id: '',
  task_subscriber_id: '',
  task_list_page_name: '',
  task_filter_type: '',
  task_filter_owner_id: 'all',
  task_filter_vehicle_id: 'all',
  /** Heads the tasks of each person. */
  search_customer_task_page_name: {} as Cache<string>,
  is_task_case_from_customer: false,
  task_folder_main_list: {} as Cache<unknown>,
});

/** The task that was left last: a button leads back to it from anywhere. */
export const taskReturnState = () => ({
  task_floating_back_page_url: '',
  task_floating_back_current_page_params: {} as Record<string, string>,
});

export const tasksScope = () => ({
  ...searchScope('search_task_name'),
  task_search_mode: '' as '' | 'task' | 'archive',
  task_back_list_page: '',
  task_search_back_page: '',
});
