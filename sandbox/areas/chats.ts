import { area } from '../area';
import { written } from '../chat';
import { uncounted } from '../seed/shops';

/** Conversations are only counted so far. */
export const chats = area(
  {},
  {
    unread_chat_count: (shop) => uncounted.unread_chat_count + new Set(written(shop).chat).size,
    unread_chat_msg_count: (shop) => uncounted.unread_chat_msg_count + written(shop).chat.length,
    public_unread_chat_count: (shop) => uncounted.public_unread_chat_count + new Set(written(shop).public_chat).size,
  },
);
