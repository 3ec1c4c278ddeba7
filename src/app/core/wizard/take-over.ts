import type { Api } from '../api/api';
import { equals } from '../common/equals';
import { RecordLoader, type RecordSource } from '../page/record-loader';
import type { ContactDraft } from './contact-draft';

/** Fields that are given together, and others that follow from them. */
export interface Together<Draft> {
  fields: (keyof Draft)[];
  along?: (keyof Draft)[];
}

/** Whom a draft is for, and how he hears of it. */
export const whom: Together<ContactDraft> = {
  fields: [
    'subscriber_id',
    'customer_id',
    'b_name',
    'b_email',
    'b_cell_phone',
    'contact_method',
    'selected_communication_email_value',
    'selected_communication_phone_value',
  ],
  along: ['cust_subs_data', 'email_list_array', 'phone_list_array'],
};

/** What a draft was loaded from, as it is by now; null when it doesn't come. */
export async function loadAnew<T>(api: Api, source: RecordSource<T>): Promise<T | null> {
  const loader = new RecordLoader(api, source);
  await loader.reload();
  return loader.value;
}

/**
 * Takes into a draft what somebody else has changed since it was loaded, so that saving it brings nothing back. What the
 * user has changed stays, with all that belongs to it.
 */
export function takeOver<Draft extends object>(draft: Draft, before: Partial<Draft>, now: Draft, parts: Together<Draft>[]): void {
  for (const { fields, along = [] } of parts) {
    if (fields.every((field) => equals(draft[field], before[field]))) {
      [...fields, ...along].forEach((field) => (draft[field] = now[field]));
    }
  }
}
