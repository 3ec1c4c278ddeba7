import type { Flag } from '../../core/api/records';
import { ShopCache } from '../../core/common/shop-cache';
import type { KeptThread } from '../conversation/kept-thread';
import type { ChatKind, ThreadRecord } from '../conversation/open-thread';
import { textThreads } from '../threads/thread-kinds';

/** The texts with one number. */
export interface TextThreadRecord extends ThreadRecord {
  phone?: string;
  /** The number to look for the customer by. */
  chat_phone?: string;
  /** "valid" takes texts, "invalid" doesn't. */
  phone_status?: string;
  /** "stop": the customer wants no more texts. */
  cell_phone_status?: string;
  is_chat_number_text_club_joined?: Flag;
  /** For notes and logged calls. */
  customer_id?: string;
  subscriber_id?: string;
  create_chat_case?: boolean;
}

/** Text conversations with customers. */
export const textChat: ChatKind = {
  details: 'get_single_chat_details',
  field: 'single_chat_details',
  history: 'get_phone_thread_log_history',
  send: 'send_text_message_to_chat_thread',
  kept: new ShopCache<KeptThread>(),
  chat: ({ staff }) => staff,
  most: Infinity,
  stranger: '',
  hearsGuests: false,
  read: ({ sms_record_id, log_id }) => ({ sms_record_id, log_id, call_type: 'chat_detail_call' }),
  listKey: textThreads.listKey,
};
