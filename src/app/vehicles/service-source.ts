import type { Common } from '../core/common/common';
import type { RecordSource } from '../core/page/record-loader';
import type { ServiceDetails } from './records';

/** Names one visit to the server. */
export type ServiceIds = Record<'customer_id' | 'subscriber_id' | 'vehicle_filter' | 'manual_service_id' | 'ronumber', string>;

/** One visit: its page and its tags show each other's last record at once. */
export const serviceSource = (common: Common, ids: () => ServiceIds): RecordSource<ServiceDetails> => ({
  endpoint: 'get_cust_subs_single_service_details',
  ids,
  field: 'single_service_details',
  cache: () => common.cust_subs_service_history_detail_data,
});
