/*
 * Drives a loader against a fake `request` whose promises stay open until the test settles them,
 * so a change can fall between a question and its reply. Loaders made in one test share a cache
 * and read the current `id` at each call. Each `answer` settles the oldest open request, so a load
 * has to be started before it.
 */
import type { Api } from '../api/api';
import type { Cache } from '../common/state/lists.state';
import { accept } from './accepted';
import { RecordLoader } from './record-loader';

interface Task {
  id: string;
  status: string;
  owner: string;
}

describe('RecordLoader', () => {
  /** Requests without an answer, oldest first. */
  let open: ((reply: object | null) => void)[];
  // Keyed by endpoint and ids, such as `get_task{"id":"1"}`: a second loader finds what the first
  // one left.
  let cache: Cache<unknown>;
  let id: string;

  const newLoader = () => {
    const request = () => new Promise((resolve) => open.push(resolve));
    return new RecordLoader<Task>({ request } as unknown as Api, { endpoint: 'get_task', ids: () => ({ id }), field: 'task', cache: () => cache });
  };
  const answer = async (task: Partial<Task> | null) => {
    // The reply takes `id` as it is now, not as it was when asked; null stands for a load that
    // brought nothing.
    open.shift()!(task && { task: { id, ...task } });
    // A timer runs after the pending promise callbacks, so the loader has taken the reply before
    // the test looks.
    await new Promise((resolve) => setTimeout(resolve));
  };

  beforeEach(() => {
    open = [];
    cache = {};
    id = '1';
  });

  it('keeps what the server has accepted when an earlier load comes late', async () => {
    const loader = newLoader();
    void loader.enter();
    await answer({ status: 'new', owner: 'Tony' });
    const seen = loader.value!;
    void loader.reload();
    accept(seen, { status: 'called' });
    expect(loader.value!.status).toBe('called');
    await answer({ status: 'new', owner: 'Denise' });
    expect(loader.value).toMatchObject({ status: 'called', owner: 'Denise' });

    // What was saved from a page that is gone, or has moved on, still reaches the record.
    id = '2';
    void loader.enter();
    accept(seen, { owner: 'Kim' });
    await answer({ status: 'new', owner: 'Tony' });
    expect(loader.value).toMatchObject({ status: 'new', owner: 'Tony' });
    id = '1';
    const other = newLoader();
    void other.enter();
    // Still unanswered, so this comes from the cache.
    expect(other.value).toMatchObject({ status: 'called', owner: 'Kim' });
    // This load began after both changes were accepted, so its "done" replaces "called".
    await answer({ status: 'done', owner: 'Kim' });
    expect(other.value!.status).toBe('done');
  });

  it('says that a record is as it was last seen when the fresh one does not come', async () => {
    const loader = newLoader();
    void loader.enter();
    await answer({ status: 'new' });
    void loader.reload();
    await answer(null);
    expect([loader.value?.status, loader.stale]).toEqual(['new', true]);
    void loader.reload();
    await answer({ status: 'done' });
    expect(loader.stale).toBe(false);
  });

  it('keeps a record on screen while it is renewed, and lets go of it when no fresh one comes', async () => {
    const loader = newLoader();
    void loader.enter();
    await answer({ status: 'new' });
    void loader.renew();
    expect([loader.value?.status, loader.covered]).toEqual(['new', false]);
    await answer({ status: 'done' });
    expect(loader.value?.status).toBe('done');
    // Unlike `reload`, this drops the cached record first and marks the shown one as over, so a
    // null reply empties `value`.
    void loader.renew();
    await answer(null);
    expect([loader.value, loader.failed]).toEqual([null, true]);
  });
});
