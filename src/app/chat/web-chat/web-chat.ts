import type { Flag, Reply } from '../../core/api/records';
import { ShopCache } from '../../core/common/shop-cache';
import type { NoteItem } from '../../core/modals/notes/note-subject';
import type { KeptThread } from '../conversation/kept-thread';
import type { ChatKind, ThreadRecord } from '../conversation/open-thread';
import { webThreads } from '../threads/thread-kinds';
import type { ChatTimes } from './guest-clock';

/** A chat with somebody who came by the shop's website, or its page on another one. */
export interface WebChatRecord extends ThreadRecord, NoteItem {
  chat_id: string;
  chat_title?: string;
  /** Only visitors of the website are there for a time; the others read the answer whenever they like. */
  chat_type?: 'web_chat' | 'facebook_chat' | 'google_chat';
  /** "0" while the visitor is there. */
  is_guest_user_removed?: '0' | '1';
  label?: string;
  /** The number to look for the customer by, or else `phone`. */
  chat_phone?: string;
}

/** What the replies about a web chat say besides. */
export interface WebChatReply extends Reply, ChatTimes {
  public_single_chat_details?: WebChatRecord;
  is_guest_removed_case?: Flag;
}

export const webChat: ChatKind = {
  details: 'get_single_public_chat_details',
  field: 'public_single_chat_details',
  history: 'get_public_chat_log_history',
  send: 'send_message_to_public_chat',
  kept: new ShopCache<KeptThread>(),
  chat: ({ web }) => web,
  most: 20,
  stranger: 'Guest',
  hearsGuests: true,
  read: ({ sms_record_id, log_id }) => ({
    public_sms_record_id: sms_record_id,
    public_log_id: log_id,
    call_type: 'chat_detail_call',
  }),
  listKey: webThreads.listKey,
};
