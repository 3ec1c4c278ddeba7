/*
 * Turns a notification's payload into the page to open, its parameters and its type. `pushTarget`
 * reads fields as text and picks a case by `push_type`; the case names a page for when the id is
 * there and a list for when it is not.
 */
import type { Query } from '../navigation/query';
import type { TargetName } from '../navigation/targets';

/** Where a notification leads. */
export interface PushTarget {
  push_redirect_url: TargetName;
  push_redirect_state_params: Query;
  push_type: string;
}

/** The payload is the server's, but came a long way round: nothing of it has to be there. */
export function pushTarget(payload: unknown): PushTarget {
  const data = (typeof payload === 'object' && payload ? payload : {}) as Record<string, unknown>;
  // Objects, booleans and missing keys become '', which counts as no id; the number 0 becomes '0',
  // which is one.
  const text = (key: string) => (['string', 'number'].includes(typeof data[key]) ? String(data[key]) : '');
  const push_type = text('push_type');
  const one = (page: TargetName, key: string, id: string, list: TargetName, type = push_type): PushTarget =>
    id
      ? { push_redirect_url: page, push_redirect_state_params: { [key]: id }, push_type: type }
      : { push_redirect_url: list, push_redirect_state_params: {}, push_type };
  switch (push_type) {
    case 'chat':
      return one('chat-details', 'chat_id', text('chat_id'), 'chat-list');
    case 'public_chat':
      return one('public-chat-details', 'chat_id', text('public_chat_id'), 'public-chat-list');
    case 'reminder_alert':
      return one('reminder-alert-list', 'reminder_id', text('reminder_id'), 'reminder-alert-list');
    case '':
      // The type becomes 'inbox' only with an id; without one it stays ''.
      return one('inbox-message-detail', 'inbox_msg_id', text('inbox_id'), 'inbox-folder', 'inbox');
    default:
      return one('inbox-folder', '', '', 'inbox-folder');
  }
}
