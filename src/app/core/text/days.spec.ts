/*
 * Checks that both spellings give local midnight of the same day, with any time dropped.
 */
import { formatDay, parseDay } from './days';

it.each([
  ['2026-03-08', '2026-03-08'],
  ['03-08-2026', '2026-03-08'],
  ['2024-02-29', '2024-02-29'],
  ['2026-03-08 23:30:00', '2026-03-08'],
])('%s is the day %s, wherever the device is', (text, day) => {
  const date = parseDay(text)!;
  expect(formatDay(date)).toBe(day);
  expect(date.getHours()).toBe(0);
});

// Date would roll 2026-02-30 over to March 2; parseDay compares the parts and answers null.
describe('no day', () => {
  it.each([null, undefined, '', '0000-00-00', '00-00-0000', '0001-01-01', '2026-02-30', '2026-13-01', 'tomorrow'])(
    'is %s',
    (text) => expect(parseDay(text)).toBeNull(),
  );
});
