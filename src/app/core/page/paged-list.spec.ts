/*
 * Checks PagedList against a mocked request whose replies are held back, so that a test decides
 * when and in what order they come. Each call of request puts its resolver into `open`, and
 * `answer` settles the oldest with one row for each letter of a string. What a list shows is read
 * back as such a string, so 'abcde' means five rows in that order. Lists made by newList share the
 * cache in `lists`, which is how a second one can find what the first one left.
 */
import type { Api } from '../api/api';
import type { Cache } from '../common/state/lists.state';
import { changeRows, PagedList } from './paged-list';

describe('PagedList', () => {
  /** Requests without an answer, oldest first. */
  let open: ((reply: object | null) => void)[];
  const request = vi.fn();
  let lists: Cache<unknown>;
  let word: string;

  // The word and the cache are read through functions, so a test may change them after the list
  // has been made.
  const newList = (allRows?: '') =>
    new PagedList<{ id: string }>({ request } as unknown as Api, {
      endpoint: 'get_rows',
      body: () => ({ word }),
      rows: 'data',
      more: 'is_more',
      cache: () => lists,
      allRows,
    });

  // The first page goes out as the string '1', later ones as the number that the reply named, so
  // the expected values differ in type.
  const sent = () => request.mock.calls.map(([, { page, is_background_load }]) => [page, is_background_load]);
  const shown = ({ rows }: PagedList<{ id: string }>) => rows?.map(({ id }) => id).join('');
  // Null stands for a request that failed. The timeout lets the promises that hang on the reply
  // run out before the test looks at the list.
  const answer = async (ids: string | null, next_page: number | '' = '') => {
    open.shift()!(ids === null ? null : { data: [...ids].map((id) => ({ id })), is_more: !!next_page, next_page });
    await new Promise((resolve) => setTimeout(resolve));
  };
  // Stands for the event of a refresher or of endless scrolling, which keeps turning until
  // complete is called on its target.
  const indicator = () => {
    const complete = vi.fn();
    return { event: { target: { complete } }, complete };
  };

  beforeEach(() => {
    open = [];
    word = '';
    lists = {};
    request.mockReset().mockImplementation(() => new Promise((resolve) => open.push(resolve)));
  });

  it('adds the next page without what is there already', async () => {
    const list = newList();
    void list.enter();
    await answer('abc', 2);
    void list.loadMore(indicator().event);
    // The request goes out a moment after loadMore is called; without this wait there would be no
    // resolver in `open` to answer.
    await Promise.resolve();
    await answer('cde');
    // Row c comes with both pages, as when a new row has pushed it down in between, and is shown
    // once.
    expect([shown(list), list.more]).toEqual(['abcde', false]);
    expect(sent()).toEqual([['1', false], [2, false]]);
  });

  it('asks for page after page where the server can give them only so', async () => {
    const list = newList('');
    void list.enter();
    await answer('ab', 2);
    void list.loadMore(indicator().event);
    await Promise.resolve();
    await answer('cd', 3);
    void list.update();
    await Promise.resolve();
    await answer('xa', 2);
    // Half of the fresh rows are there, but the old ones stay until as many pages have come as
    // were shown before.
    expect(shown(list)).toBe('abcd');
    await answer('bc', 3);
    // The new x has pushed d off the second page, so it is gone here and there is more to load.
    expect([shown(list), list.more]).toEqual(['xabc', true]);
    expect(sent().map(([page]) => page)).toEqual(['1', 2, '1', 2]);
  });

  // A reply without rows is still an answer, unlike a null reply, which sets failed.
  it.each([null, '', undefined])('is empty when the rows come as %j', async (data) => {
    const list = newList();
    void list.enter();
    open.shift()!({ data });
    await new Promise((resolve) => setTimeout(resolve));
    expect([list.rows, list.failed]).toEqual([[], false]);
  });

  it('never shows what an older search found', async () => {
    const list = newList();
    word = 'o';
    void list.search();
    word = 'ob';
    void list.search();
    // The two are swapped so that the newer search is answered first and the older one comes late.
    const [older, newer] = open;
    open = [newer, older];
    await answer('ab');
    await answer('xyz');
    expect(shown(list)).toBe('ab');
    // The older request can also learn by itself that nobody waits for it any more.
    expect(request.mock.calls[0][2].wanted()).toBe(false);
  });

  it('returns to the same rows, place and depth, and loads them anew', async () => {
    const first = newList();
    void first.enter();
    await answer('ab', 2);
    void first.loadMore(indicator().event);
    await Promise.resolve();
    await answer('cd', 3);
    first.top = 700;
    first.keepPlace();
    first.leave();

    const second = newList();
    void second.enter();
    // All of this holds before any reply: the rows, the depth and the place come from the cache.
    expect([shown(second), second.more, second.returnTo]).toEqual(['abcd', true, 700]);
    // One request with page 2 brings both pages anew, in the background since rows are shown
    // already.
    expect(request.mock.lastCall![1]).toMatchObject({ page: 2, is_background_load: true, is_back_from_detail_page: false });

    // The end is reached before the fresh rows are there.
    void second.loadMore(indicator().event);
    await answer('abXd', 3);
    expect(shown(second)).toBe('abXd');
    await answer('e');
    expect(shown(second)).toBe('abXde');
    // Page 3 was asked for after the fresh rows had come, so e is added to those and not to the
    // old ones.
    expect(sent().at(-1)).toEqual([3, false]);
  });

  it('brings all of its pages up to date, and lets nothing come between', async () => {
    const list = newList();
    void list.enter();
    await answer('ab', 2);
    void list.loadMore();
    void list.update();
    await Promise.resolve();
    await answer('cd', 3);
    // The update has waited for the next page and therefore asks for two pages, not one.
    expect([shown(list), sent().at(-1)]).toEqual(['abcd', [2, true]]);
    await answer('Xabc', 3);
    // The fresh rows replace all the old ones: d now lies beyond the second page.
    expect(shown(list)).toBe('Xabc');
  });

  it('holds on to what the user changed until the server has answered, and asks how it stands when refused', async () => {
    const list = newList();
    void list.enter();
    await answer('abcd', 2);
    // Answering null takes a row out of the list.
    const without = (gone: string) => (row: { id: string }) => (row.id === gone ? null : row);
    let [trash, refuse] = [(_done: boolean) => {}, (_done: boolean) => {}];
    const trashed = list.change(without('b'), new Promise((resolve) => (trash = resolve)));
    const refused = list.change(without('c'), new Promise((resolve) => (refuse = resolve)));
    // Both rows go at once, though neither promise has settled.
    expect(shown(list)).toBe('ad');

    void list.update();
    await Promise.resolve();
    trash(true);
    refuse(false);
    await refused;
    // Only the refused change is undone, so c is back and b stays away.
    expect(shown(list)).toBe('acd');
    await answer('Xabcd', 2);
    await trashed;
    // These rows were asked for before b was confirmed as gone and still contain it, so the change
    // is applied to them too.
    expect(shown(list)).toBe('Xacd');
    // Somebody else may have been quicker, or the answer got lost.
    expect(open).toHaveLength(1);
    await answer(null);

    // One row moved up a page with the others.
    void list.loadMore();
    await Promise.resolve();
    // Page 2 alone would miss the row that moved up to page 1, so both are read again as one, in
    // the background.
    expect(sent().at(-1)).toEqual([2, true]);
    await answer('Xacdef');
    expect(shown(list)).toBe('Xacdef');
  });

  it('shares what is sorted out with the other lists of its cache, whenever their rows were read', async () => {
    type Message = { id: string; trash: boolean };
    const messages = (folder: string, trash: boolean) =>
      new PagedList<Message>({ request } as unknown as Api, {
        endpoint: 'get_messages',
        body: () => ({ folder, trash }),
        rows: 'data',
        more: 'is_more',
        cache: () => shared,
        // Decides by what a list asked for whether a changed row stays in it: a message in the
        // trash leaves a list that asked for trash false.
        belongs: (message, asked) => message.trash === asked['trash'],
      });
    const reply = async (ids: string, trash = false) => {
      open.shift()!({ data: [...ids].map((id) => ({ id, trash })) });
      await new Promise((resolve) => setTimeout(resolve));
    };
    const ids = ({ rows }: PagedList<Message>) => rows?.map(({ id }) => id).join('');
    const shared: Cache<unknown> = {};
    // Changes a copy instead of answering null, so that each list can judge by belongs whether to
    // keep the row.
    const trashed = (gone: string) => (message: Message) => (message.id === gone ? { ...message, trash: true } : message);

    const inbox = messages('inbox', false);
    void inbox.enter();
    await reply('abcd');
    let done = (_done: boolean) => {};
    void inbox.change(trashed('a'), new Promise((resolve) => (done = resolve)));
    inbox.leave();

    // Whoever returns before the server has answered doesn't see the row again, not even in fresh rows.
    const again = messages('inbox', false);
    void again.enter();
    expect(ids(again)).toBe('bcd');
    await reply('abcd');
    expect(ids(again)).toBe('bcd');

    const folder = messages('folder', false);
    void folder.enter();
    done(true);
    changeRows<Message>(shared, trashed('b'));
    await reply('abc');
    // The folder asked before a was confirmed and b was changed, so both are taken out of its
    // reply. The other list had lost a already and now loses b.
    expect([ids(folder), ids(again)]).toEqual(['c', 'cd']);

    const trash = messages('trash', true);
    void trash.enter();
    await reply('ab', true);
    // The same changes take nothing from a list that asked for the trash, since there the rows
    // belong.
    expect(ids(trash)).toBe('ab');
  });

  it('follows endpoints that name rows and depth in their own way', async () => {
    const newChats = () =>
      new PagedList<{ chat_id: string }>({ request } as unknown as Api, {
        endpoint: 'get_chats',
        body: () => ({}),
        rows: 'data',
        more: 'is_more',
        // Without this the rows could not be told apart, as they have no id; b comes twice below
        // and is shown once.
        id: ({ chat_id }) => chat_id,
        allRows: 'is_back_from_detail_page',
        cache: () => lists,
      });
    const chats = (ids: string, next_page?: number) => {
      open.shift()!({ data: [...ids].map((chat_id) => ({ chat_id })), is_more: !!next_page, next_page });
      return new Promise((resolve) => setTimeout(resolve));
    };
    const ids = (list: ReturnType<typeof newChats>) => list.rows?.map(({ chat_id }) => chat_id).join('');
    const first = newChats();
    void first.enter();
    await chats('ab', 2);
    void first.loadMore();
    await Promise.resolve();
    await chats('bcd');
    expect(ids(first)).toBe('abcd');

    void first.change((row) => (row.chat_id === 'a' ? null : row), Promise.resolve(true));
    const second = newChats();
    void second.enter();
    expect(ids(second)).toBe('bcd');
    // The flag named by allRows is set when two pages are wanted at once; in the lists above,
    // which don't name it, it is false.
    expect(request.mock.lastCall![1]).toMatchObject({ page: 2, is_back_from_detail_page: true });
  });

  it('shows nothing of the last visit when something else is searched', async () => {
    const first = newList();
    void first.enter();
    await answer('ab');
    word = 'kim';
    const second = newList();
    void second.enter();
    // The cached rows answer another word, so the list starts empty with a plain first page.
    expect([second.rows, sent().at(-1)]).toEqual([null, ['1', false]]);
  });

  it('ends every wait when no answer comes, and can be asked again', async () => {
    const list = newList();
    void list.enter();
    expect(list.failed).toBe(false);
    await answer(null);
    expect(list.failed).toBe(true);

    const pull = indicator();
    void list.reload(pull.event);
    await answer('ab', 2);
    expect([pull.complete.mock.calls.length, shown(list)]).toEqual([1, 'ab']);

    void list.update();
    await Promise.resolve();
    await answer(null);
    // A failed update leaves the rows and sets stale, where a failed first load sets failed.
    expect([list.stale, shown(list)]).toEqual([true, 'ab']);

    const scroll = indicator();
    void list.loadMore(scroll.event);
    await Promise.resolve();
    await answer(null);
    // The next page still counts as there to be had, so scrolling can ask for it again.
    expect([scroll.complete.mock.calls.length, shown(list), list.more]).toEqual([1, 'ab', true]);
  });

  it('asks for nothing while its page has yet to say for what', async () => {
    const list = newList();
    const pull = indicator();
    // Neither enter nor search has been called yet. The indicator is ended all the same, or it
    // would turn for good.
    await list.reload(pull.event);
    expect([request.mock.calls.length, pull.complete.mock.calls.length]).toEqual([0, 1]);
  });

  it('asks for nothing more once it is left', async () => {
    const list = newList();
    void list.enter();
    await answer('ab', 2);
    void list.reload();
    void list.loadMore(indicator().event);
    list.leave();
    await answer('ab', 2);
    // The second request is that of the reload; loadMore was waiting for it and gives up once the
    // list is left.
    expect(sent()).toEqual([['1', false], [1, false]]);
  });
});
