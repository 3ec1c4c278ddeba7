/** Which search a word belongs to; each keeps its own word. */
export type SearchType = 'email_name' | 'phone' | 'invoice_number';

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
