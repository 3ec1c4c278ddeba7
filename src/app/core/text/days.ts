/** Reads "yyyy-MM-dd" or "MM-DD-YYYY" as a day here; "0000-00-00" and nonsense are no day. */
export function parseDay(text: string | null | undefined): Date | null {
  const iso = /^(\d{4})-(\d\d)-(\d\d)/.exec(text ?? '');
  const american = /^(\d\d)-(\d\d)-(\d{4})$/.exec(text ?? '');
  const [year, month, day] = (iso ? [iso[1], iso[2], iso[3]] : american ? [american[3], american[1], american[2]] : []).map(Number);
  const date = new Date(year, month - 1, day);
  const exists = date.getFullYear() === year && date.getMonth() === month - 1 && date.getDate() === day;
  return exists ? date : null;
}

const two = (number: number) => String(number).padStart(2, '0');

/** "yyyy-MM-dd", as the server reads days. */
export const formatDay = (date: Date): string =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;

/** "MM-DD-YYYY", as people here write days. */
export const writtenDay = (date: Date): string => formatDay(date).replace(/^(\d+)-(.*)/, '$2-$1');

/** Nobody can be expected on such a day any more. */
export function hasPassed(text: string): boolean {
  const day = parseDay(text);
  return !!day && formatDay(day) < formatDay(new Date());
}
