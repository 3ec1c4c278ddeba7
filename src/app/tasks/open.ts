/** Adds a task by hand, for the person given by `task_customer_id` and `task_subscriber_id`. */
export const addManualTask = () => import('./add-manual-task/add-manual-task.modal');
