import { day, local, moment } from './days';
import { perShop } from './per-shop';
import type { Shop, User } from './shop';

/** Something that happened to a record. */
export interface Entry {
  id: string;
  /** The id of the record. */
  about: string;
  at: Date;
  /** Who did it; nobody for what a customer or the system did. */
  user?: User;
  /** What else the entry says, in the server's names: its kind, headline, note, delivery. */
  fields: Record<string, unknown>;
  reminder?: { date: string; time: string; staff: string[] };
}

const entries = perShop((): Entry[] => []);

export function addEntry(shop: Shop, about: string, entry: Omit<Entry, 'id' | 'about' | 'at'> & { at?: Date }): Entry {
  // Told of today, it may be planned for an hour that is yet to come.
  const at = new Date(Math.min(entry.at?.getTime() ?? Infinity, Date.now()));
  const added = { ...entry, at, id: shop.newId(), about };
  entries(shop).push(added);
  return added;
}

export const findEntry = (shop: Shop, id: string): Entry | undefined => entries(shop).find((entry) => entry.id === id);

/** What happened to a record, or to several that belong together, latest first. */
export const entriesAbout = (shop: Shop, ...about: string[]): Entry[] =>
  entries(shop)
    .filter((entry) => about.includes(entry.about))
    .sort((a, b) => b.at.getTime() - a.at.getTime() || Number(b.id) - Number(a.id));

/** The history of a record as its page shows it, latest first. */
export const historyOf = (shop: Shop, ...about: string[]): object[] =>
  entriesAbout(shop, ...about).map((entry) => shownEntry(shop, entry));

export const shownEntry = (shop: Shop, { id, at, user, fields, reminder }: Entry): Record<string, unknown> => ({
  log_id: id,
  log_table_name: 'log_history',
  log_history_date_time: moment(at),
  staff_name: user ? nameOfUser(user) : '',
  avatar_image: user?.profile.profile_img ?? '',
  ...fields,
  ...(reminder && reminderFields(shop, reminder)),
});

export const nameOfUser = ({ profile }: User): string => `${profile.firstname} ${profile.lastname}`;

function reminderFields(shop: Shop, { date, time, staff }: NonNullable<Entry['reminder']>): object {
  const tagged = shop.users.filter(({ profile }) => staff.includes(profile.uid));
  const shown = local(date).toLocaleDateString('en-US', { weekday: 'short', month: 'short', day: 'numeric' });
  return {
    is_note_reminder: true,
    reminder_date: date,
    reminder_time: time,
    reminder_alert_display_date: `${shown}, ${time}`,
    is_note_reminder_future: date > day(),
    is_note_reminder_today: date === day(),
    is_note_reminder_past: date < day(),
    staff_tagged_string: tagged.length ? `Tagged: ${tagged.map(nameOfUser).join(', ')}` : '',
    staff_tagged_avatar_image: tagged.map(({ profile }) => profile.profile_img).join(','),
  };
}
