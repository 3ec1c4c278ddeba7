/*
 * Builds the buttons of a conversation's row from its kind and the handlers the page passes in.
 * The "when" tests take the row's thread, so closing and tagging give way to reopening once
 * is_chat_archived is on.
 */
import { isOn } from '../../core/api/records';
import type { RowAction } from '../../core/page/list-row';
import { isConnected, type ThreadKind, type ThreadListItem } from './thread-kinds';

type Deed = (thread: ThreadListItem) => void;

/** What can be done with a conversation from its row. Not every list can connect it to a customer. */
export const threadActions = (
  { word, canDisconnect }: ThreadKind,
  does: Record<'close' | 'reopen' | 'tag' | 'disconnect', Deed> & { connect?: Deed },
): RowAction<ThreadListItem>[] => [
  {
    text: `Close\n${word}`,
    icon: 'fas fa-archive',
    when: ({ is_chat_archived }) => !isOn(is_chat_archived),
    does: does.close,
  },
  {
    text: `Re Open\n${word}`,
    icon: 'fas fa-undo-alt',
    when: ({ is_chat_archived }) => isOn(is_chat_archived),
    does: does.reopen,
  },
  {
    text: 'Tag\nStaff',
    icon: 'fas fa-users',
    when: ({ is_chat_archived }) => !isOn(is_chat_archived),
    does: does.tag,
  },
  {
    text: `Connect\n${word}`,
    icon: 'fas fa-link',
    // Without a connect handler this is false for any thread, which is why "does" may be undefined
    // here.
    when: (thread) => !!does.connect && !isConnected(thread),
    does: does.connect,
  },
  { text: `Disconnect\n${word}`, icon: 'fas fa-unlink', when: canDisconnect, does: does.disconnect },
];
