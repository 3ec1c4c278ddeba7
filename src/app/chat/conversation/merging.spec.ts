/*
 * Checks how shown entries take in older pages, live messages and the server's version of a sent
 * one. Order is mostly compared as a string of ids. The cases can share `shown`, because merging
 * returns new lists and leaves the given one alone.
 */
import type { ChatEntry } from './entry';
import { confirmed, withLive, withOlder } from './merging';

const entry = (unique_id: string, more: Partial<ChatEntry> = {}): ChatEntry => ({ unique_id, date_time: '9:00', note: unique_id, ...more });
const shown = [entry('a'), entry('b', { sms_files_data: [{ file_type: 'image', url: 'b.jpg' }] }), entry('c')];
const ids = (entries: ChatEntry[]) => entries.map(({ unique_id }) => unique_id).join('');

it('puts an older page before what is shown, without what new messages have pushed into it', () => {
  // The page comes latest first. "b" and "a" are known and fall out, "9" and "8" are turned round
  // and go in front.
  expect(ids(withOlder(shown, [entry('b'), entry('a'), entry('9'), entry('8')]))).toBe('89abc');
});

it('takes entries without an id for different ones', () => {
  const [first, second] = [entry(''), entry('')];
  // If two empty ids counted as equal, the three entries would shrink to fewer.
  expect(withLive(withOlder([first], [second]), entry(''))).toHaveLength(3);
});

it.each<[string, ChatEntry, string]>([
  ['a new message', entry('d'), 'abcd'],
  ['an entry that has changed', entry('b', { note: 'edited' }), 'abc'],
  ['an entry that has happened anew', entry('b', { date_time: '9:30' }), 'acb'],
  ['an answer to an entry', entry('b', { phone_reply_msg_content: 'Yes' }), 'abc'],
  ['an answer to an entry that is not there', entry('d', { phone_reply_msg_content: 'Yes' }), 'abc'],
])('%s', (_name, live, order) => {
  // Only another `date_time` moves an entry: "b" at 9:30 leaves its place and goes to the end,
  // while the edited "b" of 9:00 stays second.
  expect(ids(withLive(shown, live))).toBe(order);
});

it('keeps a deleted message in its place, without what it said', () => {
  const [, deleted] = withLive(shown, entry('b', { is_deleted: true, is_chat_thread: true, note: 'Removed' }));
  expect(deleted).toMatchObject({ unique_id: 'b', is_deleted: true, note: 'Removed', sms_files_data: [] });
});

it('leaves a sent picture as it was composed, and opens other files at the server’s address', () => {
  const files = (url: string) => (file_type: string) => ({ sms_files_data: [{ file_type, url }] });
  const [here, there] = [files('data:'), files('/file')];
  // The type is the same on both sides, so just the address tells whose file was kept: "data:" is
  // the composed one, "/file" the server's.
  const addressOf = (type: string) => confirmed(entry('', here(type)), entry('d', there(type))).sms_files_data;
  expect(['image', 'vcf'].map(addressOf)).toMatchObject([[{ url: 'data:' }], [{ url: '/file' }]]);
});
