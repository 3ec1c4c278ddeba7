/** Which search a word belongs to; each keeps its own word. */
export type SearchType = 'email_name' | 'phone' | 'invoice_number';

/** The searches; each keeps its word, its type and the last word of either type in the shared state. */
export type SearchKey =
  | 'customer_search_keyword'
  | 'cust_last_name'
  | 'search_schedule_name'
  | 'search_inbox_name'
  | 'search_task_name'
  | 'search_review_name'
  | 'search_invoice_name'
  | 'search_chats_customer_name'
  | 'public_search_chats_customer_name';

/** The fields that a list with a search keeps while the user is elsewhere. */
export const searchScope = <K extends string>(key: K) =>
  ({
    [key]: '',
    [`${key}_type`]: 'email_name',
    [`previous_${key}_by_phone`]: '',
    [`previous_${key}_by_email_name`]: '',
    [`previous_${key}_by_invoice_number`]: '',
  }) as Record<K, string> &
    Record<`${K}_type`, SearchType> &
    Record<`previous_${K}_by_${SearchType}`, string>;

/** Cached values by a key made of the list's filters or the record's ids. */
export type Cache<T> = Record<string, T>;
