/*
 * Works on single text conversations: opens one, sends into it, notes who answered a call and
 * shows which staff are tagged. What it has in common with other kinds of chat comes ready-made
 * from deedsIn. The second object given to area works out unread figures from the threads
 * themselves, so there is no separate counter to keep in step.
 */
import { area, Refusal } from '../http/area';
import { announce, say } from '../live/say';
import { findEntry, nameOfUser } from '../shop/history';
import { idsOf, nameOf, phonesOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import type { Thread } from '../shop/threads/model';
import { readThrough, threadHistory, threads, threadWith } from '../shop/threads/threads';
import { staffList } from './log-history';
import { askedThread, chatStaff, deedsIn, sentMessage } from './shared/conversation';

/**
 * A count of zero is falsy and becomes an empty array, which flatMap drops. Threads with 2, 0 and
 * 3 unread give [2, 3]: the length says two conversations, the sum five messages.
 */
const unread = (shop: Shop, service: Thread['service']): number[] =>
  threads(shop).flatMap((thread) => (thread.service === service && thread.unread) || []);

const texts = deedsIn('chat');

export const chats = area(
  {
    get_single_chat_details: ({ data }, shop) => ({
      single_chat_details: threadRecord(askedThread(data, shop)),
      staff_list_data: chatStaff(shop),
    }),

    get_phone_thread_log_history: texts.history,

    get_staff_all_unread_count_and_read_latest_msg: ({ data }, shop) => {
      // Has to run before the counts are taken, or the answer would still include what was just
      // read.
      readThrough(shop, data.text('log_id') || data.text('public_log_id'));
      return shop.unread();
    },

    send_text_message_to_chat_thread: ({ data, world, session }, shop) => {
      // With a chat_id the thread is looked up by it; without one the phone number decides.
      const thread = data.text('chat_id') ? askedThread(data, shop) : threadWith(shop, data.text('phone'));
      const person = shop.findPerson({
        customer_id: data.text('send_text_msg_CustomerID'),
        subscriber_id: data.text('send_text_msg_SubscriberID'),
      });
      // Must be worked out before the next line, which fills in the person; after it the thread
      // would seem to have been connected all along.
      const connects = !thread.person && !!person;
      // A person who is already connected is kept, even if the request names another.
      thread.person ??= person;
      thread.open = true;
      // A number with the status "stop" still gets its entry, marked as rejected. The status is
      // looked up through the connected person, so the connection above has to be made first.
      const fields = {
        ...sentMessage(data),
        ...{ is_sms_records: true, is_outgoing_sms: true },
        sms_status: phoneOf(thread)?.status === 'stop' ? 'rejected' : 'delivered',
      };
      say(world, shop, thread, { user: session.user, fields }, { random_id_for_msg: data.text('random_id_for_msg') });
      return { message: 'Message sent.', chat_id: thread.id, is_chat_auto_connect: connects };
    },

    archive_chat: texts.close,
    undo_archive_chat: texts.reopen,
    connect_customer_to_chat: texts.connect,
    disconnect_customer_with_chat: texts.disconnect,
    save_chat_note_and_log_entry: texts.note,
    remove_chat_msg: texts.removeMessage,

    get_call_ans_staff_list: (_, shop) => ({ staff_list: staffList(shop) }),

    save_call_ans_staff_data: ({ data, world }, shop) => {
      const call = findEntry(shop, data.text('call_id'));
      // Searches the histories for the very same object, so threadHistory must hand out the
      // entries themselves and not copies.
      const thread = call && threads(shop).find((one) => threadHistory(shop, one).includes(call));
      if (!thread) {
        throw new Refusal('Sorry! This call could not be found.');
      }
      // Any type other than "ans_call" leaves the user undefined, which blanks the three fields
      // below and so takes back an earlier choice.
      const user = shop.users.find(({ profile }) => profile.uid === data.text('staff_id') && data.text('type') === 'ans_call');
      Object.assign(call.fields, {
        call_ans_staff_id: user?.profile.uid ?? '',
        call_ans_by_staff_name: user ? nameOfUser(user) : '',
        call_ans_by_staff_avtar: user?.profile.profile_img ?? '',
      });
      // The entry was changed in place, so it is announced again and no new one is added.
      announce(world, shop, thread, call);
      return { message: 'Saved.' };
    },

    get_chat_tagged_staff_list: ({ data }, shop) => {
      // The only handler here that serves both kinds of chat, so it has to name the service.
      const { tagged } = askedThread(data, shop, data.on('is_public_chat') ? 'public_chat' : 'chat');
      return {
        staff_list: staffList(shop).map((row) => ({ ...row, is_tagged_with_chat: tagged.includes(row.staff_id) ? '1' : '0' })),
      };
    },

    tag_staff_with_chat: texts.tag,
  },
  {
    unread_chat_count: (shop) => unread(shop, 'chat').length,
    unread_chat_msg_count: (shop) => unread(shop, 'chat').reduce((sum, count) => sum + count, 0),
    public_unread_chat_count: (shop) => unread(shop, 'public_chat').length,
  },
);

/**
 * Undefined when nobody is connected or when the person's numbers don't include this one, written
 * exactly alike.
 */
const phoneOf = ({ person, phone }: Thread) => person && phonesOf(person).find((known) => known.phone === phone);

function threadRecord(thread: Thread): object {
  const { id, phone, person, open } = thread;
  // Without a person both ids are empty strings, so the fields are still present in the record.
  const { customer_id, subscriber_id } = person ? idsOf(person) : { customer_id: '', subscriber_id: '' };
  return {
    chat_id: id,
    channel_id: `chat-${id}`,
    status: open ? '1' : '0',
    phone,
    chat_phone: phone,
    phone_status: id.length === 10 ? 'valid' : 'invalid',
    cell_phone_status: phoneOf(thread)?.status ?? '',
    connected_customer_id: customer_id,
    connected_subscriber_id: subscriber_id,
    connected_customer_name: person ? nameOf(person) : '',
    connected_cust_subs_avtar: person?.subscriber?.photo ?? '',
    is_chat_number_text_club_joined: person?.subscriber?.club_phone === phone,
    customer_id,
    subscriber_id,
    create_chat_case: false,
  };
}
