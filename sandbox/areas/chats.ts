/*
 * Plays the server's side of text message threads: reading, sending, closing, connecting a
 * customer, notes, calls and tagged staff. Most requests find their thread with `askedThread`,
 * change its `open`, `unread`, `person` or `tagged` in place, and then pass on a history entry. A
 * new entry goes through `say`, while one that exists already and was altered goes through
 * `announce`. The second argument of `area` holds the counts of unread threads and messages,
 * worked out from the threads when asked.
 */
import { area, Refusal } from '../area';
import type { Data } from '../data';
import { keepFile } from '../files';
import { findEntry, nameOfUser, type Entry } from '../history';
import { idsOf, nameOf, phonesOf, requestedIds } from '../people';
import { pageOf } from '../paging';
import { announce, findThread, readThrough, say, threadEntry, threadHistory, threads, threadWith, type Thread } from '../threads';
import type { Shop, User } from '../world';
import { entryOf, reminderOf, staffList } from './log-history';

/**
 * Threads with nothing unread drop out, because 0 falls through to the empty list and `flatMap`
 * dissolves it. Counts of 2, 0 and 3 give [2, 3]: the length tells two unread threads, the sum
 * five unread messages.
 */
const unread = (shop: Shop, service: Thread['service']): number[] =>
  threads(shop).flatMap((thread) => (thread.service === service && thread.unread) || []);

export const chats = area(
  {
    get_single_chat_details: ({ data }, shop) => ({
      single_chat_details: threadRecord(askedThread(data, shop)),
      staff_list_data: shop.users.map((user) => ({
        staff_identity: user.profile.uid,
        staff_name: nameOfUser(user),
        photo: user.profile.profile_img ?? '',
      })),
    }),

    get_phone_thread_log_history: ({ data }, shop) => {
      const thread = askedThread(data, shop);
      // Opening the history counts as reading it. This must come before `shop.unread()` below, so
      // that the counts in the answer leave this thread out.
      thread.unread = 0;
      const { rows, more, next } = pageOf(threadHistory(shop, thread), data, (entry) => threadEntry(shop, thread, entry));
      return { thread_log_history_list: rows, is_more_thread_log: more, next_page: next, ...shop.unread() };
    },

    get_staff_all_unread_count_and_read_latest_msg: ({ data }, shop) => {
      readThrough(shop, data.text('log_id') || data.text('public_log_id'));
      return shop.unread();
    },

    send_text_message_to_chat_thread: ({ data, world, session }, shop) => {
      // A message can also start from a bare phone number, when the app knows no thread yet; the
      // answer then tells it the thread's id.
      const thread = data.text('chat_id') ? askedThread(data, shop) : threadWith(shop, data.text('phone'));
      const person = shop.findPerson({
        customer_id: data.text('send_text_msg_CustomerID'),
        subscriber_id: data.text('send_text_msg_SubscriberID'),
      });
      // Must be worked out before the next line fills in the person, or it would always be false.
      const connects = !thread.person && !!person;
      // A person who is connected already stays, even when the request names another.
      thread.person ??= person;
      thread.open = true;
      // Files come inside the request and are kept under a URL. A type of `image` is stored as
      // `jpg`; any other type serves as its own ending.
      const files = data.list('media_files').map((file) => ({
        file_type: file.text('file_type'),
        url: keepFile(file.text('data'), file.text('file_type') === 'image' ? 'jpg' : file.text('file_type')),
        dheight: 160,
      }));
      // The status depends on the person set above: a number that this person has marked `stop`
      // gets `rejected`, while a number of nobody known counts as delivered. The note is turned
      // into markup, since the text was typed by a user.
      const fields = {
        ...{ is_staff_reply: true, is_chat_thread: true, is_sms_records: true, is_outgoing_sms: true },
        note: markupOf(data.text('chat_message')),
        sms_files_data: files,
        sms_status: phoneOf(thread)?.status === 'stop' ? 'rejected' : 'delivered',
      };
      say(world, shop, thread, { user: session.user, fields }, { random_id_for_msg: data.text('random_id_for_msg') });
      return { message: 'Message sent.', chat_id: thread.id, is_chat_auto_connect: connects };
    },

    archive_chat: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop);
      thread.open = false;
      // A closed thread must not go on counting as unread.
      thread.unread = 0;
      say(world, shop, thread, event(session.user, `Message Closed by ${nameOfUser(session.user)}`, { is_chat_closed: true }));
      return { message: 'Message closed.', ...shop.unread() };
    },

    undo_archive_chat: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop);
      thread.open = true;
      say(world, shop, thread, event(session.user, `Message Reopened by ${nameOfUser(session.user)}`, { is_chat_reopen: true }));
      return { message: 'Message reopened.', ...shop.unread() };
    },

    connect_customer_to_chat: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop);
      // Connecting never replaces a person silently; the old one has to be disconnected first. The
      // code `already_connected` lets the app tell this refusal from others.
      if (thread.person) {
        throw new Refusal(`This message is connected to ${nameOf(thread.person)} already.`, 'already_connected');
      }
      const person = shop.findPerson(requestedIds(data));
      if (!person) {
        throw new Refusal('Sorry! This customer could not be found.');
      }
      thread.person = person;
      say(world, shop, thread, event(session.user, `${nameOf(person)} connected`, { is_customer_connected_case: true }));
      return { message: `Connected to ${nameOf(person)}.` };
    },

    disconnect_customer_with_chat: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop);
      // The person is taken out before the thread forgets him, as the entry and the answer still
      // need his name.
      const { person } = thread;
      if (!person) {
        throw new Refusal('This message is not connected any more.', 'already_disconnected');
      }
      thread.person = undefined;
      say(world, shop, thread, event(session.user, `${nameOf(person)} disconnected`, { is_customer_disconnected_case: true }));
      return { message: `Disconnected from ${nameOf(person)}.` };
    },

    // Serves several cases. With a `log_id` it edits, removes or restores an existing entry;
    // without one it writes a new note, or logs a call when the note is empty.
    save_chat_note_and_log_entry: ({ data, world, session: { user } }, shop) => {
      const thread = data.text('chat_id') ? askedThread(data, shop) : threadWith(shop, data.text('phone'));
      const note = data.text('internal_note').trim();
      // Reopening is told first, so that its entry stands before the note or call that caused it.
      if (data.on('need_to_reopen_chat')) {
        thread.open = true;
        say(world, shop, thread, event(user, `Message Reopened by ${nameOfUser(user)}`, { is_chat_reopen: true }));
      }
      if (data.text('log_id')) {
        const entry = entryOf(data, shop);
        if (data.on('is_note_remove_undo_case')) {
          // Removing only sets a mark and leaves the note's text, so any other action can undo it
          // by clearing the mark.
          entry.fields['is_deleted'] = data.text('action_type') === 'remove';
        } else {
          Object.assign(entry.fields, { note, is_edited_note: true });
          // An edit replaces the reminder along with the text, so the app has to send the reminder
          // again to keep it.
          entry.reminder = reminderOf(data);
        }
        announce(world, shop, thread, entry);
        return { message: 'Saved.', chat_id: thread.id };
      }
      // The note was trimmed, so one of mere spaces also counts as a logged call.
      const fields = note
        ? { is_internal_note: true, is_staff_reply: true, note }
        : { is_called: true, is_staff_reply: true, log_history_name: `Logged Call: ${thread.phone}` };
      say(world, shop, thread, { user, fields, reminder: reminderOf(data) });
      return { message: note ? 'Note added.' : 'Call logged.', chat_id: thread.id };
    },

    remove_chat_msg: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop);
      const entry = entryOf(data, shop);
      const note = `Message removed by ${nameOfUser(session.user)}`;
      // The entry keeps its place in the thread, but its text and files are overwritten, so unlike
      // a removed note it can't be restored from here.
      Object.assign(entry.fields, { is_deleted: true, note, sms_files_data: [], sms_status: '' });
      announce(world, shop, thread, entry);
      return { message: 'Message removed.' };
    },

    get_call_ans_staff_list: (_, shop) => ({ staff_list: staffList(shop) }),

    save_call_ans_staff_data: ({ data, world }, shop) => {
      const call = findEntry(shop, data.text('call_id'));
      // A call doesn't name its thread, so each thread's history is searched for this very entry
      // object. An unknown call leaves `thread` undefined too, so one check covers both.
      const thread = call && threads(shop).find((one) => threadHistory(shop, one).includes(call));
      if (!thread) {
        throw new Refusal('Sorry! This call could not be found.');
      }
      // Any type other than `ans_call` finds no user, and the fields below are emptied: this is
      // how an answering person is taken off the call again.
      const user = shop.users.find(({ profile }) => profile.uid === data.text('staff_id') && data.text('type') === 'ans_call');
      Object.assign(call.fields, {
        call_ans_staff_id: user?.profile.uid ?? '',
        call_ans_by_staff_name: user ? nameOfUser(user) : '',
        call_ans_by_staff_avtar: user?.profile.profile_img ?? '',
      });
      announce(world, shop, thread, call);
      return { message: 'Saved.' };
    },

    get_chat_tagged_staff_list: ({ data }, shop) => {
      // Ids are looked up within one service here, and the app's flag tells which.
      const { tagged } = askedThread(data, shop, data.on('is_public_chat') ? 'public_chat' : 'chat');
      return {
        staff_list: staffList(shop).map((row) => ({ ...row, is_tagged_with_chat: tagged.includes(row.staff_id) ? '1' : '0' })),
      };
    },

    tag_staff_with_chat: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop);
      const chosen = data.texts('assigned_staff_id');
      for (const user of shop.users) {
        const { uid, profile_img } = user.profile;
        const is = chosen.includes(uid);
        // Only a change is worth an entry. With A and B tagged before and B and C chosen now, A is
        // told as untagged, C as tagged, and nothing is said of B.
        if (is !== thread.tagged.includes(uid)) {
          const fields = { avatar_image: profile_img, [is ? 'is_staff_tagged' : 'is_staff_untagged']: true };
          say(world, shop, thread, event(session.user, `${nameOfUser(user)} ${is ? 'tagged' : 'untagged'}`, fields));
        }
      }
      // Replaced only after the loop, which compares the choice with the old tags.
      thread.tagged = chosen;
      if (data.on('need_to_reopen_chat')) {
        thread.open = true;
        say(world, shop, thread, event(session.user, `Message Reopened by ${nameOfUser(session.user)}`, { is_chat_reopen: true }));
      }
      return { message: 'Staff tagged.' };
    },
  },
  {
    unread_chat_count: (shop) => unread(shop, 'chat').length,
    unread_chat_msg_count: (shop) => unread(shop, 'chat').reduce((sum, count) => sum + count, 0),
    public_unread_chat_count: (shop) => unread(shop, 'public_chat').length,
  },
);

function askedThread(data: Data, shop: Shop, service?: Thread['service']): Thread {
  const thread = findThread(shop, data.text('chat_id'), service);
  if (!thread) {
    throw new Refusal('Sorry! This message could not be found.');
  }
  return thread;
}

/**
 * An entry about the thread itself rather than a message in it. `more` is spread last, so it can
 * override the fields before it.
 */
const event = (user: User, log_history_name: string, more: object): Pick<Entry, 'fields' | 'user'> => ({
  user,
  fields: { is_special_log: true, log_history_name, staff_name: '', ...more },
});

/** What people write is text; what the server tells of it is markup. */
const markupOf = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/**
 * The connected person's own record of this number. It is undefined when nobody is connected, or
 * when the number isn't written exactly as among the person's phones.
 */
const phoneOf = ({ person, phone }: Thread) => person && phonesOf(person).find((known) => known.phone === phone);

/**
 * A thread without a person gets empty strings for ids and name, not missing fields. The text club
 * counts as joined only if the person joined with this very number, not with another of his
 * phones.
 */
function threadRecord(thread: Thread): object {
  const { id, phone, person, open } = thread;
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
