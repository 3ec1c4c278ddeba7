/*
 * Answers the app's requests about chats with guests of the shop. The handlers written out here
 * look up the thread with askedThread under one service name, then change it or turn it into the
 * fields of a reply. The others come ready made from deedsIn, which is given the same service
 * name. Whatever a handler returns is sent by the server as the reply.
 */
import { area } from '../http/area';
import { removeGuest } from '../live/chat';
import { say } from '../live/say';
import { nameOfUser } from '../shop/history';
import { idsOf, nameOf } from '../shop/people/people';
import type { Shop } from '../shop/shop';
import type { Thread } from '../shop/threads/model';
import { channelOf, dateTime, threadHistory } from '../shop/threads/threads';
import { askedThread, chatStaff, deedsIn, sentMessage } from './shared/conversation';

const service = 'public_chat';
/**
 * Has to stand above webChats, which reads deeds.reopen and its neighbours while the module loads.
 * The function times may stand below, since it is first called when a request comes.
 */
const deeds = deedsIn(service);

/** The chats with visitors of the shop's website and pages. */
export const webChats = area({
  get_single_public_chat_details: ({ data }, shop) => {
    const thread = askedThread(data, shop, service);
    return {
      public_single_chat_details: threadRecord(thread),
      staff_list_data: chatStaff(shop),
      is_guest_removed_case: !!thread.guest?.hasGone,
      session_timeout_time: '900',
      session_timeout_warning_time: '60',
      ...times(shop, thread),
    };
  },

  // The times are spread last, so they win over fields of the same name in the history, and they
  // are read after the history has been awaited.
  get_public_chat_log_history: async (request, shop) => ({
    ...(await deeds.history(request, shop)),
    ...times(shop, askedThread(request.data, shop, service)),
  }),

  send_message_to_public_chat: ({ data, world, session: { user } }, shop) => {
    const thread = askedThread(data, shop, service);
    say(world, shop, thread, { user, fields: { ...sentMessage(data) } }, { random_id_for_msg: data.text('random_id_for_msg') });
    return { message: 'Message sent.', current_server_datetime: dateTime(new Date()) };
  },

  archive_public_chat: (request, shop) => {
    const { data, world, session } = request;
    const thread = askedThread(data, shop, service);
    // Who writes from elsewhere reads the answer whenever he likes.
    if (thread.guest?.from === 'web_chat') {
      // Has to come before the close, whose reply is the answer to the whole request. The user is
      // passed on here, unlike in the removal for inactivity, which no member of staff asked for.
      removeGuest(world, shop, thread, `${thread.guest.name} removed by ${nameOfUser(session.user)}`, session.user);
    }
    return deeds.close(request, shop);
  },
  undo_archive_public_chat: deeds.reopen,
  connect_customer_to_public_chat: deeds.connect,
  disconnect_customer_with_public_chat: deeds.disconnect,
  save_public_chat_note_and_log_entry: deeds.note,
  remove_public_chat_msg: deeds.removeMessage,
  tag_staff_with_public_chat: deeds.tag,

  save_public_chat_label: ({ data }, shop) => {
    // A missing label is read as an empty text, which clears the old one: threadRecord then titles
    // the chat with the guest's name again.
    Object.assign(askedThread(data, shop, service).guest ?? {}, { label: data.text('label') });
    return { message: 'Label saved.' };
  },

  remove_guest_user_from_public_chat: ({ data, world }, shop) => {
    const thread = askedThread(data, shop, service);
    removeGuest(world, shop, thread, `${thread.guest?.name} removed due to inactivity`);
    return { message: 'Guest removed.' };
  },
});

const times = (shop: Shop, thread: Thread): object => {
  // Takes the first chat entry it meets for the last activity, so it depends on threadHistory
  // putting the newest first. With no such entry the time is an empty text.
  const last = threadHistory(shop, thread).find(({ fields }) => fields['is_chat_thread']);
  return { current_server_datetime: dateTime(new Date()), chat_last_activity_time: last ? dateTime(last.at) : '' };
};

function threadRecord(thread: Thread): object {
  const { id, phone, person, open, guest } = thread;
  // A thread without a person still gets both ids, as empty texts, so the record has the same
  // fields either way.
  const { customer_id, subscriber_id } = person ? idsOf(person) : { customer_id: '', subscriber_id: '' };
  return {
    chat_id: id,
    chat_title: guest?.label || guest?.name,
    chat_type: guest?.from,
    channel_id: channelOf(thread),
    status: open ? '1' : '0',
    is_guest_user_removed: guest?.hasGone ? '1' : '0',
    label: guest?.label ?? '',
    connected_customer_id: customer_id,
    connected_subscriber_id: subscriber_id,
    connected_customer_name: person ? nameOf(person) : '',
    connected_cust_subs_avtar: person?.subscriber?.photo ?? '',
    chat_phone: phone,
    phone,
  };
}
