/** Days of the shop's calendar. They are texts, "yyyy-MM-dd", counted from today. */
export const day = (offset = 0): string => {
  const now = new Date();
  return iso(new Date(now.getFullYear(), now.getMonth(), now.getDate() + offset));
};

export const iso = (date: Date): string =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0')).join('-');

/** A time of such a day. */
export const at = (offset: number, hour: number, minute = 0): Date => {
  const date = local(day(offset));
  date.setHours(hour, minute);
  return date;
};

/** When something happened: on such a day, or today so many hours and minutes ago, as today may just have begun. */
export const happened = (offset: number, hour: number, minute = 0): Date =>
  offset ? at(offset, hour, minute) : new Date(Date.now() - (hour * 60 + minute) * 60_000);

export const local = (day: string): Date => {
  const [year, month, date] = day.split('-').map(Number);
  return new Date(year, month - 1, date);
};

export const daysUntil = (to: string): number =>
  Math.round((local(to).getTime() - local(day()).getTime()) / 86_400_000);

/** "12/22/2025"; empty for no day. */
export const shortDay = (day: string): string => (day ? `${day.slice(5, 7)}/${day.slice(8)}/${day.slice(0, 4)}` : '');

/** "Monday, December 22" */
export const longDay = (day: string): string =>
  local(day).toLocaleDateString('en-US', { weekday: 'long', month: 'long', day: 'numeric' });

// Made once: thousands of moments are written at a time.
const date = new Intl.DateTimeFormat('en-US', { month: 'short', day: 'numeric' });
const clock = new Intl.DateTimeFormat('en-US', { hour: 'numeric', minute: '2-digit' });

/** "Dec 22, 2:14 PM" */
export const moment = (at: Date): string => `${date.format(at)}, ${clock.format(at).replace(/\s/g, ' ')}`;

/** Minutes since midnight of "2:30 PM". */
export const minutes = (time: string): number => {
  const [, hour, minute, half] = /^(\d+):(\d+) *([ap])?/i.exec(time) ?? [];
  return (Number(hour) % 12) * 60 + Number(minute) + (half?.toLowerCase() === 'p' ? 720 : 0) || 0;
};
