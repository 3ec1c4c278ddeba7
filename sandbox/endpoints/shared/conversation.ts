/*
 * Holds the actions that both kinds of conversation share, as handlers made for one service, along
 * with helpers that find a thread and shape events and staff messages. A handler looks up its
 * thread first, so an unknown id is refused before anything changes. It then changes the thread or
 * an entry and passes the result on: say gets the parts of a new entry, announce an entry that
 * exists already. Counts of unread items are read last, after the thread was marked.
 */
import { Refusal, type Handler } from '../../http/area';
import type { Data } from '../../http/data';
import { announce, say } from '../../live/say';
import { keepFile } from '../../shop/files';
import { nameOfUser, type Entry } from '../../shop/history';
import { nameOf } from '../../shop/people/people';
import type { Shop, User } from '../../shop/shop';
import type { Thread } from '../../shop/threads/model';
import { findThread, threadEntry, threadHistory, threadWith } from '../../shop/threads/threads';
import { entryOf, reminderOf } from '../log-history';
import { pageOf } from './paging';
import { requestedIds } from './search';

/**
 * A name added here must get a handler in deedsIn, because the Record type there asks for all of
 * them.
 */
type Deed = 'history' | 'close' | 'reopen' | 'connect' | 'disconnect' | 'note' | 'removeMessage' | 'tag';

/** What can be done in both kinds of conversation; each has endpoints of its own for it. */
export function deedsIn(service: Thread['service']): Record<Deed, Handler> {
  const word = service === 'chat' ? 'Message' : 'Chat';
  return {
    history: ({ data, session }, shop) => {
      const thread = askedThread(data, shop, service);
      // Reading the history marks the whole thread as read, whichever page was asked for.
      thread.unread = 0;
      // The mark for an answered call depends on who asks: the same entry is true for the member
      // of staff who took the call and false for a colleague.
      const { rows, more, next } = pageOf(threadHistory(shop, thread), data, (entry) => ({
        ...threadEntry(shop, thread, entry),
        is_this_staff_ans_call_record: entry.fields['call_ans_staff_id'] === session.user.profile.uid,
      }));
      return { thread_log_history_list: rows, is_more_thread_log: more, next_page: next, ...shop.unread() };
    },
    close: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop, service);
      // Closing also clears the unread count, so a closed thread does not go on counting as
      // unread. Both are set before say gets the thread.
      thread.open = false;
      thread.unread = 0;
      say(world, shop, thread, event(session.user, `${word} Closed by ${nameOfUser(session.user)}`, { is_chat_closed: true }));
      return { message: `${word} closed.`, ...shop.unread() };
    },
    reopen: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop, service);
      thread.open = true;
      say(world, shop, thread, event(session.user, `${word} Reopened by ${nameOfUser(session.user)}`, { is_chat_reopen: true }));
      return { message: `${word} reopened.`, ...shop.unread() };
    },
    connect: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop, service);
      // A thread has one person at most. Connecting another one takes a disconnect first, and the
      // extra code on the refusal tells this case from a customer who was not found.
      if (thread.person) {
        throw new Refusal(`This ${word.toLowerCase()} is connected to ${nameOf(thread.person)} already.`, 'already_connected');
      }
      const person = shop.findPerson(requestedIds(data));
      if (!person) {
        throw new Refusal('Sorry! This customer could not be found.');
      }
      // Set only after both refusals, so a failed connect leaves the thread as it was.
      thread.person = person;
      say(world, shop, thread, event(session.user, `${nameOf(person)} connected`, { is_customer_connected_case: true }));
      return { message: `Connected to ${nameOf(person)}.` };
    },
    disconnect: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop, service);
      // The person is taken out of the thread before the field is cleared, since the event and the
      // answer still need the name.
      const { person } = thread;
      if (!person) {
        throw new Refusal(`This ${word.toLowerCase()} is not connected any more.`, 'already_disconnected');
      }
      thread.person = undefined;
      say(world, shop, thread, event(session.user, `${nameOf(person)} disconnected`, { is_customer_disconnected_case: true }));
      return { message: `Disconnected from ${nameOf(person)}.` };
    },
    note: ({ data, world, session: { user } }, shop) => {
      // With a chat_id the thread must exist. Without one the phone number leads to the thread, so
      // a note can start from a number alone.
      const thread = data.text('chat_id') ? askedThread(data, shop, service) : threadWith(shop, data.text('phone'));
      const note = data.text('internal_note').trim();
      if (data.on('need_to_reopen_chat')) {
        // Reopening comes before the note, so its event is said ahead of the note's own entry.
        thread.open = true;
        say(world, shop, thread, event(user, `${word} Reopened by ${nameOfUser(user)}`, { is_chat_reopen: true }));
      }
      // A log_id means that an existing entry is changed and no new one is added. In the
      // remove-or-undo case only is_deleted moves: "remove" sets it and another action_type clears
      // it, while the text stays. Otherwise the text is replaced, and the reminder becomes
      // whatever reminderOf reads from this request.
      if (data.text('log_id')) {
        const entry = entryOf(data, shop);
        if (data.on('is_note_remove_undo_case')) {
          entry.fields['is_deleted'] = data.text('action_type') === 'remove';
        } else {
          Object.assign(entry.fields, { note, is_edited_note: true });
          entry.reminder = reminderOf(data);
        }
        announce(world, shop, thread, entry);
        return { message: 'Saved.', chat_id: thread.id };
      }
      // An empty note is a logged call. A note of blanks counts as empty too, because it was
      // trimmed above.
      const fields = note
        ? { is_internal_note: true, is_staff_reply: true, note }
        : { is_called: true, is_staff_reply: true, log_history_name: `Logged Call: ${thread.phone}` };
      say(world, shop, thread, { user, fields, reminder: reminderOf(data) });
      return { message: note ? 'Note added.' : 'Call logged.', chat_id: thread.id };
    },
    removeMessage: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop, service);
      const entry = entryOf(data, shop);
      const note = `Message removed by ${nameOfUser(session.user)}`;
      // The entry stays in the history, but its text is replaced by the name of who removed it,
      // and its files and status are emptied. Clearing is_deleted later would not bring the text
      // back.
      Object.assign(entry.fields, { is_deleted: true, note, sms_files_data: [], sms_status: '' });
      announce(world, shop, thread, entry);
      return { message: 'Message removed.' };
    },
    tag: ({ data, world, session }, shop) => {
      const thread = askedThread(data, shop, service);
      // This is the full list of who shall be tagged, not a list of additions. With a and b tagged
      // and b and c chosen, a gets an untagged event, c a tagged one and b none.
      const chosen = data.texts('assigned_staff_id');
      for (const user of shop.users) {
        const { uid, profile_img } = user.profile;
        const is = chosen.includes(uid);
        if (is !== thread.tagged.includes(uid)) {
          const fields = { avatar_image: profile_img, [is ? 'is_staff_tagged' : 'is_staff_untagged']: true };
          say(world, shop, thread, event(session.user, `${nameOfUser(user)} ${is ? 'tagged' : 'untagged'}`, fields));
        }
      }
      // Must follow the loop, which compares each user with the old list to see what changed.
      thread.tagged = chosen;
      if (data.on('need_to_reopen_chat')) {
        thread.open = true;
        say(world, shop, thread, event(session.user, `${word} Reopened by ${nameOfUser(session.user)}`, { is_chat_reopen: true }));
      }
      return { message: 'Staff tagged.' };
    },
  };
}

/**
 * An empty chat_id falls back to public_chat_id. Callers get a thread or a refusal, so they need
 * no check of their own.
 */
export function askedThread(data: Data, shop: Shop, service?: Thread['service']): Thread {
  const thread = findThread(shop, data.text('chat_id') || data.text('public_chat_id'), service);
  if (!thread) {
    throw new Refusal('Sorry! This message could not be found.');
  }
  return thread;
}

/** Something that happened to a conversation itself. */
export const event = (user: User, log_history_name: string, more: object): Pick<Entry, 'fields' | 'user'> => ({
  user,
  fields: { is_special_log: true, log_history_name, staff_name: '', ...more },
});

/** A message of the staff, as it was sent. */
export const sentMessage = (data: Data): object => ({
  is_staff_reply: true,
  is_chat_thread: true,
  // What people write is text; what the server tells of it is markup.
  note: data.text('chat_message').replaceAll('&', '&amp;').replaceAll('<', '&lt;'),
  sms_files_data: data.list('media_files').map((file) => ({
    file_type: file.text('file_type'),
    url: keepFile(file.text('data'), file.text('file_type') === 'image' ? 'jpg' : file.text('file_type')),
    dheight: 160,
  })),
});

/** The staff as the chat service knows them. */
export const chatStaff = (shop: Shop): object[] =>
  shop.users.map((user) => ({
    staff_identity: user.profile.uid,
    staff_name: nameOfUser(user),
    photo: user.profile.profile_img ?? '',
  }));
