/*
 * Lists, searches and closes a shop's conversations, for text messages and public chats alike. The
 * functions list, closeSome and closeAll each take a service and return the handler for it, so
 * both kinds follow the same rules. Lists run from latestFirst through a filter and pageOf to
 * threadItem, which shapes a row. Closing also clears the unread count of a thread.
 */
import { area, Refusal, type Request } from '../http/area';
import type { Data } from '../http/data';
import { moment } from '../shop/days';
import { idsOf, nameOf } from '../shop/people/people';
import type { Shop, User } from '../shop/shop';
import type { Thread } from '../shop/threads/model';
import { findThread, threadHistory, threads } from '../shop/threads/threads';
import { pageOf } from './shared/paging';
import { isFound, isSearched } from './shared/search';

type Service = Thread['service'];

const list =
  (service: Service) =>
  ({ data, session }: Request, shop: Shop) => {
    const type = data.text('chat_list_type') || 'all';
    // Anything but "0" means open, so a request without a status gets the open conversations.
    const isOpen = data.text('chat_status') !== '0';
    const word = service === 'chat' ? 'Messages' : 'Chats';
    // With "my" the thread must pass isOf, with other types except "all" it must fail it. As an
    // untagged thread belongs to everybody, it shows up under "my" for each user and not among the
    // others.
    const inFolder = latestFirst(shop, service).filter(
      (thread) => thread.open === isOpen && (type === 'all' || isOf(session.user, thread) === (type === 'my')),
    );
    const { rows, more, next } = pageOf(inFolder, data, (thread) => threadItem(thread, shop, session.user));
    // The title tells open from closed only for "all": "Closed Messages", but "My Messages" in
    // either state.
    return {
      chat_list_page_name: type === 'all' ? `${isOpen ? 'Open' : 'Closed'} ${word}` : `${type === 'my' ? 'My' : 'Other'} ${word}`,
      empty_chat_list_msg: `There are no ${word.toLowerCase()} here.`,
      chat_list_data: rows,
      is_more_chat_list: more,
      next_page: next,
    };
  };

/** Closes those that were ticked. */
const closeSome =
  (service: Service) =>
  ({ data }: Request, shop: Shop) => {
    // Throws when nothing is found, so the message below never has to speak of zero.
    const asked = threadsOf(data, shop, service);
    for (const thread of asked) {
      Object.assign(thread, { open: false, unread: 0 });
    }
    // The unread figures are asked for after the loop, so that they already leave out what was
    // just closed.
    return { message: `${asked.length} ${service === 'chat' ? 'Message' : 'Chat'}${asked.length > 1 ? 's' : ''} closed.`, ...shop.unread() };
  };

/**
 * Reaches the whole folder and not just the page on the screen. The choice by type matches that of
 * list, but the open state isn't looked at, so closed threads lose their unread count as well.
 */
const closeAll =
  (service: Service) =>
  ({ data, session }: Request, shop: Shop) => {
    const type = data.text('chat_list_type') || 'all';
    for (const thread of threads(shop)) {
      if (thread.service === service && (type === 'all' || isOf(session.user, thread) === (type === 'my'))) {
        Object.assign(thread, { open: false, unread: 0 });
      }
    }
    return { message: 'All closed.', ...shop.unread() };
  };

export const chatLists = area({
  get_chat_list: list('chat'),
  close_selected_chats: closeSome('chat'),
  close_all_private_chat_list: closeAll('chat'),

  get_public_chat_list: list('public_chat'),
  close_selected_public_chats: closeSome('public_chat'),
  close_all_public_chat_list: closeAll('public_chat'),

  get_public_chat_search_list: ({ data, session }, shop) => {
    // Searches open and closed chats together, by the guest's name, the number or the connected
    // person.
    const found = latestFirst(shop, 'public_chat').filter(
      ({ guest, phone, person }) => isFound(data, [guest?.name ?? ''], [phone]) || (!!person && isSearched(person, data)),
    );
    const { rows, more, next } = pageOf(found, data, (thread) => threadItem(thread, shop, session.user));
    return { chat_list_data: rows, is_more_chat_list: more, next_page: next };
  },
});

function threadsOf(data: Data, shop: Shop, service: Service): Thread[] {
  // The field may hold one id or several, so it is read both ways. Ids without a thread of this
  // service drop out, because flatMap swallows the empty array.
  const asked = [data.text('chat_id'), ...data.texts('chat_id')].flatMap((id) => findThread(shop, id, service) ?? []);
  // Refuses only if not one id was found; otherwise the rest go ahead.
  if (!asked.length) {
    throw new Refusal('Sorry! This message could not be found.');
  }
  return asked;
}

/** What nobody is tagged on is everybody's. */
const isOf = ({ profile }: User, { tagged }: Thread): boolean => !tagged.length || tagged.includes(profile.uid);

const latestFirst = (shop: Shop, service: Service): Thread[] => {
  // Takes the first entry as the latest, so threadHistory must return the newest first. A thread
  // without history counts as time 0 and sinks to the end.
  const timeOf = (thread: Thread) => threadHistory(shop, thread)[0]?.at.getTime() ?? 0;
  // The time is worked out once for each thread before sorting, as reading the history in every
  // comparison would repeat the work.
  return threads(shop)
    .filter((thread) => thread.service === service)
    .map((thread) => ({ thread, time: timeOf(thread) }))
    .sort((a, b) => b.time - a.time)
    .map(({ thread }) => thread);
};

function threadItem(thread: Thread, shop: Shop, user: User): object {
  const { id, phone, person, open, tagged, unread, service } = thread;
  // Stands in when there is no guest record, so a public chat still has a title: the person's name
  // or, failing that, the number.
  const guest = thread.guest ?? { name: person ? nameOf(person) : phone, from: 'web_chat', hasGone: false };
  const history = threadHistory(shop, thread);
  // Finds the latest message or call and passes over other entries, such as a reopening. Those
  // still count for the order in latestFirst, so a thread can move up while its last message stays
  // the same.
  const last = history.find(({ fields }) => fields['is_chat_thread'] || fields['is_call_tracking_record']);
  // The empty defaults let the row of a thread without messages be built from blanks.
  const { fields = {}, at } = last ?? {};
  // Only the first file of a message is shown in the list.
  const [file] = (fields['sms_files_data'] ?? []) as { url: string; file_type: string }[];
  return {
    chat_id: id,
    chat_phone: phone,
    ...(person ? { connected_customer_id: idsOf(person).customer_id, connected_subscriber_id: idsOf(person).subscriber_id } : {}),
    connected_customer_name: person ? nameOf(person) : '',
    is_chat_number_text_club_joined: !!phone && person?.subscriber?.club_phone === phone,
    chat_unread_msg_count: unread,
    is_this_staff_tagged: isOf(user, thread),
    is_staff_reply: !!fields['is_staff_reply'],
    is_tagged_multiple_staff: tagged.length > 1,
    is_chat_archived: !open,
    last_message_content: fields['note'] ?? fields['call_note_first_line'] ?? '',
    last_message_image: file?.file_type === 'image' ? file.url : '',
    last_message_file_url: file?.url ?? '',
    last_message_file_type: file?.file_type ?? '',
    call_no_ans_text: fields['call_no_ans_text'] ?? '',
    call_direction: fields['call_direction'] ?? '',
    chat_last_activity_date_time: at ? moment(at) : '',
    status: open ? '1' : '0',
    ...(service === 'public_chat' && { chat_title: guest.label || guest.name, chat_type: guest.from, is_guest_user_removed: guest.hasGone ? '1' : '0' }),
  };
}
