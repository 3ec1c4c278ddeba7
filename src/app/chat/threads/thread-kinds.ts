import { isOn, type Flag, type UnreadCounters } from '../../core/api/records';
import type { Common } from '../../core/common/common';
import type { Channels } from '../../core/common/events';
import { ShopCache } from '../../core/common/shop-cache';
import type { ChatClients } from '../../core/live/chat-clients';
import type { ChatConnection } from '../../core/live/chat-connection';
import type { TargetName } from '../../core/navigation/targets';
import { nameOf } from '../../core/page/actions';
import type { ChatEntry } from '../conversation/entry';
import type { KeptThread } from '../conversation/kept-thread';

/** A conversation as the lists show it. */
export interface ThreadListItem {
  chat_id: string;
  chat_phone?: string | null;
  /** Stands for the number above when there is none. */
  phone?: string;
  connected_customer_name?: string;
  connected_customer_id?: string;
  connected_subscriber_id?: string;
  is_chat_number_text_club_joined?: Flag;
  chat_unread_msg_count?: number | string;
  is_this_staff_tagged?: Flag;
  is_staff_reply?: Flag;
  is_tagged_multiple_staff?: Flag;
  is_chat_archived?: Flag;
  /** "0" is closed. */
  status?: string;
  last_message_content?: string;
  last_message_image?: string;
  last_message_file_url?: string;
  last_message_file_type?: string;
  call_no_ans_text?: string;
  call_direction?: string;
  chat_last_activity_date_time?: string;
  /** Only web chats have these. */
  chat_title?: string;
  chat_type?: 'web_chat' | 'facebook_chat' | 'google_chat';
  /** "1": the visitor has gone. */
  is_guest_user_removed?: '0' | '1';
}

/** Whom it is with. */
export const partnerOf = ({ chat_title, chat_phone, connected_customer_name }: ThreadListItem): string =>
  chat_title || (chat_phone && (connected_customer_name || chat_phone)) || '';

type ListEndpoint = 'list' | 'closeSome' | 'closeAll';
type ThreadEndpoint = 'details' | 'history' | 'send' | 'log' | 'remove' | 'close' | 'reopen' | 'tag' | 'connect' | 'disconnect';

/** What tells one kind of conversation from the other: texts with customers, chats with visitors of the website. */
export interface ThreadKind {
  /** What notes call it. */
  service: 'chat' | 'public_chat';
  /** Its names in the shared state: which conversations are listed, and the list's title. */
  fields: {
    type: 'chat_list_type' | 'public_chat_list_type';
    status: 'chat_status' | 'public_chat_status';
    title: 'chat_list_page_name' | 'public_chat_list_page_name';
    /** Where the search leads back to. */
    searchedFrom: 'chat_create_search_back_page' | 'public_chat_create_search_back_page';
    /** What led to the open conversation, if not the list. */
    openedFrom: 'chat_back_list_page' | 'public_chat_back_list_page';
  };
  tab: string;
  /** What a conversation is called. */
  word: 'Message' | 'Chat';
  /** The shop can start one. */
  canBegin: boolean;
  news: 'UpdateChatList' | 'UpdatePublicChatList';
  /** How many wait for an answer. */
  counter: { field: keyof UnreadCounters; icon: string };
  pages: Record<'folders' | 'list' | 'details' | 'search', TargetName>;
  endpoints: Record<ListEndpoint | ThreadEndpoint, string>;
  /** Where the list on screen is kept. */
  listKey: (common: Common) => string;
  questions: { close: (thread: ThreadListItem) => string; closeAll: string; disconnect: string };
  /** The conversations that can be closed many at once. */
  isLoose: (thread: ThreadListItem) => boolean;
  canDisconnect: (thread: ThreadListItem) => boolean;

  /** The details' field that holds the record of an open one. */
  record: 'single_chat_details' | 'public_single_chat_details';
  /** What is kept of those that were open. */
  kept: ShopCache<KeptThread>;
  /** How many entries are kept of each. */
  most: number;
  chat: (clients: ChatClients) => ChatConnection;
  /** What a typist is called who is neither of the staff nor known. */
  stranger: string;
  /** Who doesn't take part in a conversation hears only some of it. */
  hearsGuests: boolean;
  /** Tells the server how far it was read. */
  read: (entry: ChatEntry) => Channels['get_staff_all_unread_count_and_read_latest_msg'];
}

export const isConnected = ({
  connected_customer_id,
  connected_subscriber_id,
}: Pick<ThreadListItem, 'connected_customer_id' | 'connected_subscriber_id'>): boolean =>
  !!(connected_customer_id || connected_subscriber_id);

export const textThreads: ThreadKind = {
  service: 'chat',
  fields: {
    type: 'chat_list_type',
    status: 'chat_status',
    title: 'chat_list_page_name',
    searchedFrom: 'chat_create_search_back_page',
    openedFrom: 'chat_back_list_page',
  },
  tab: 'chats',
  word: 'Message',
  canBegin: true,
  news: 'UpdateChatList',
  counter: { field: 'unread_chat_count', icon: 'fas fa-comment-dots' },
  pages: { folders: 'chat-folders', list: 'chat-list', details: 'chat-details', search: 'search-chats' },
  endpoints: {
    list: 'get_chat_list',
    details: 'get_single_chat_details',
    history: 'get_phone_thread_log_history',
    send: 'send_text_message_to_chat_thread',
    log: 'save_chat_note_and_log_entry',
    remove: 'remove_chat_msg',
    close: 'archive_chat',
    reopen: 'undo_archive_chat',
    tag: 'tag_staff_with_chat',
    connect: 'connect_customer_to_chat',
    disconnect: 'disconnect_customer_with_chat',
    closeSome: 'close_selected_chats',
    closeAll: 'close_all_private_chat_list',
  },
  listKey: ({ chat_list_type, chat_status }) => `chat_list_type_${chat_list_type}_chat_status_${chat_status}_chat_list_data`,
  questions: {
    close: () => 'Are you sure you want to Close this Message?',
    closeAll: 'Are you sure you want to close all Messages?',
    disconnect: 'Are you sure you want to disconnect this Message from this customer?',
  },
  isLoose: () => true,
  // Who is in the text club has given his number himself.
  canDisconnect: (thread) => isConnected(thread) && !isOn(thread.is_chat_number_text_club_joined),
  record: 'single_chat_details',
  kept: new ShopCache<KeptThread>(),
  most: Infinity,
  chat: ({ staff }) => staff,
  stranger: '',
  hearsGuests: false,
  read: ({ sms_record_id, log_id }) => ({ sms_record_id, log_id, call_type: 'chat_detail_call' }),
};

/** Names one of them or many in what is told of it. */
export const nameOfThreads = ({ word }: ThreadKind, threads: ThreadListItem | ThreadListItem[]): string =>
  nameOf(threads, (thread) => `${word}s with ${partnerOf(thread)}`, `${word.toLowerCase()}s`);

const hasGone = ({ is_guest_user_removed }: ThreadListItem) => is_guest_user_removed === '1';

export const webThreads: ThreadKind = {
  service: 'public_chat',
  fields: {
    type: 'public_chat_list_type',
    status: 'public_chat_status',
    title: 'public_chat_list_page_name',
    searchedFrom: 'public_chat_create_search_back_page',
    openedFrom: 'public_chat_back_list_page',
  },
  tab: 'live_chats',
  word: 'Chat',
  canBegin: false,
  news: 'UpdatePublicChatList',
  counter: { field: 'public_unread_chat_count', icon: 'fas fa-comments' },
  pages: {
    folders: 'public-chat-folders',
    list: 'public-chat-list',
    details: 'public-chat-details',
    search: 'public-search-chats',
  },
  endpoints: {
    list: 'get_public_chat_list',
    details: 'get_single_public_chat_details',
    history: 'get_public_chat_log_history',
    send: 'send_message_to_public_chat',
    log: 'save_public_chat_note_and_log_entry',
    remove: 'remove_public_chat_msg',
    close: 'archive_public_chat',
    reopen: 'undo_archive_public_chat',
    tag: 'tag_staff_with_public_chat',
    connect: 'connect_customer_to_public_chat',
    disconnect: 'disconnect_customer_with_public_chat',
    closeSome: 'close_selected_public_chats',
    closeAll: 'close_all_public_chat_list',
  },
  listKey: ({ public_chat_list_type, public_chat_status }) =>
    `public_chat_list_type_${public_chat_list_type}_public_chat_status_${public_chat_status}_public_chat_list_data`,
  questions: {
    close: (thread) =>
      thread.chat_type === 'web_chat' && !hasGone(thread)
        ? 'Are you sure you want to Close this chat and remove guest member?'
        : 'Are you sure you want to Close this chat?',
    closeAll: 'Are you sure you want to close all web chats?',
    disconnect: 'Are you sure you want to disconnect this chat from this customer?',
  },
  isLoose: hasGone,
  canDisconnect: isConnected,
  record: 'public_single_chat_details',
  kept: new ShopCache<KeptThread>(),
  most: 20,
  chat: ({ web }) => web,
  stranger: 'Guest',
  hearsGuests: true,
  read: ({ sms_record_id, log_id }) => ({
    public_sms_record_id: sms_record_id,
    public_log_id: log_id,
    call_type: 'chat_detail_call',
  }),
};
