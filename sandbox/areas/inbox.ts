/*
 * Serves the shop's inbox: folder counts, lists, single messages, and the marks for read and
 * trash. `inFolder` selects messages by kind and by whether they are in the trash, and the marks
 * are set directly on the shared message objects. Most answers also carry the new unread counts,
 * so the app needn't ask for them separately.
 */
import { area, Refusal, type Request } from '../area';
import type { Data } from '../data';
import { inbox, inboxListItem, inboxRecord, inFolder, kinds, type InboxMessage, type Kind } from '../inbox';
import { pageOf } from '../paging';
import type { Shop } from '../world';

const unread = (messages: InboxMessage[]): number => messages.filter((message) => message.unread).length;

/** Changes one message or many, and tells how many are unread now. */
const change =
  (fields: Partial<InboxMessage>, message: string) =>
  ({ data }: Request, shop: Shop) => {
    // The id is read both as a single value and as a list, so the same handler serves one message
    // or a selection. Ids that match nothing are passed over without a refusal.
    const ids = [data.text('inbox_msg_id'), ...data.texts('inbox_msg_id')];
    for (const one of inbox(shop).filter(({ id }) => ids.includes(id))) {
      Object.assign(one, fields);
    }
    return { message, ...shop.unread() };
  };

export const inboxArea = area(
  {
    get_inbox_folder_data: (_, shop) => ({
      inbox_folder_data: {
        total_inbox_count: unread(inFolder(shop, 'all', false)),
        folder_list: Object.entries(kinds).map(([id, title]) => ({
          id,
          title,
          unread_inbox_count: unread(inFolder(shop, id, false)),
        })),
        trash_inbox_count: inFolder(shop, 'all', true).length,
      },
    }),

    get_inbox_list: ({ data }, shop) => {
      const template = data.text('template_id') || 'all';
      const trash = data.on('trash_status');
      const { rows, more, next } = pageOf(inFolder(shop, template, trash), data, (message) => inboxListItem(message, shop));
      // A template that is no kind, such as `all`, gets the title "Inbox".
      return {
        inbox_message_list_page_name: trash ? 'Trash' : (kinds[template as Kind] ?? 'Inbox'),
        inbox_message_list_data: rows,
        is_trash_inbox_list: trash,
        is_more_inbox: more,
        next_page: next,
        ...shop.unread(),
      };
    },

    trash_inbox_message: change({ trash: true }, 'Message moved to the trash.'),
    undo_trash_inbox_message: change({ trash: false }, 'Message restored.'),
    mark_as_read_inbox_message: change({ unread: false }, 'Marked as read.'),
    mark_as_unread_inbox_message: change({ unread: true }, 'Marked as unread.'),
    trash_all_inbox_list: ({ data }, shop) => {
      // Moves just the folder that is open, or everything when no template is sent.
      inFolder(shop, data.text('template_id') || 'all', false).forEach((message) => (message.trash = true));
      return { message: 'All messages were moved to the trash.' };
    },

    // Looking at a message doesn't mark it as read; the app asks for that separately.
    get_single_inbox_message_details: ({ data }, shop) => ({
      single_inbox_message_data: inboxRecord(askedMessage(data, shop), shop),
      ...shop.unread(),
    }),
  },
  { unread_msg_count: (shop) => unread(inFolder(shop, 'all', false)) },
);

export function askedMessage(data: Data, shop: Shop): InboxMessage {
  const message = inbox(shop).find(({ id }) => id === data.text('inbox_msg_id'));
  if (!message) {
    throw new Refusal('Sorry! This message could not be found.');
  }
  return message;
}
