import { addEntry, type Entry } from '../shop/history';
import type { Shop } from '../shop/shop';
import type { Thread } from '../shop/threads/model';
import { aboutOf, channelOf, threadEntry } from '../shop/threads/threads';
import type { World } from '../world';
import type { Session } from './session';

/** Says what happened in a thread: to its history, and to whoever has it on screen. */
export function say(world: World, shop: Shop, thread: Thread, entry: Pick<Entry, 'fields' | 'user' | 'reminder'>, echo: object = {}): Entry {
  const said = addEntry(shop, aboutOf(thread), entry);
  announce(world, shop, thread, said, echo);
  return said;
}

/** What happens to a thread itself is told as its message. */
const ofThread = ['is_chat_created', 'is_chat_closed', 'is_chat_reopen', 'is_staff_tagged', 'is_staff_untagged'];

/** Tells those who have the thread on screen of an entry that is new or has changed. */
export function announce(world: World, shop: Shop, thread: Thread, entry: Entry, echo: object = {}): void {
  const { note, log_history_name, log_history_date_time, staff_name, avatar_image, ...row } = threadEntry(shop, thread, entry);
  const attributes = {
    ...row,
    ...echo,
    log_history_name,
    message: ofThread.some((flag) => row[flag]) ? log_history_name : note,
    show_date_time: log_history_date_time,
    sender_name: staff_name,
    sender_profile_img: avatar_image,
    owner_id: shop.users.find(({ profile }) => profile.user_type === 'owner')?.profile.uid,
    sender_identity: entry.user?.profile.uid ?? thread.person?.id ?? thread.id,
  };
  const isThere = (session: Session) => session.shop === shop;
  void world.live.deliver(thread.service, { kind: 'message', sid: channelOf(thread), attributes }, isThere);
}
