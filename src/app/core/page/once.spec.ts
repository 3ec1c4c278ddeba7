/*
 * Checks how Once treats a send whose answer got lost, with the request, the look at the server
 * and the question to the user all mocked. Before each test a send of 'Yes' for the same letter
 * gets no answer and isn't seen, so a test begins with one doubt and one call of request already
 * counted. The tests then vary what look finds, what the user answers and what is sent next.
 */
import { TestBed } from '@angular/core/testing';
import type { Reply } from '../api/records';
import { Common, forgetShopData } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Once } from './once';

describe('What had no answer', () => {
  const ask = vi.fn<() => Promise<boolean>>();
  const look = vi.fn<() => Promise<Reply | null>>();
  // Calling unsure is what puts a send in doubt; a null reply alone would leave no new doubt.
  const request = vi.fn<(sent: { data?: object }, unsure: () => void) => Promise<Reply | null>>();
  const letter = {};
  let once: Once;

  // What is in more comes last, so a test can replace the letter too.
  const send = (text: string, more = {}) =>
    once.send({ once: letter, endpoint: 'send', name: 'Your reply', data: { text }, look, ...more }, () => true, request);

  beforeEach(async () => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({ providers: [{ provide: Overlays, useValue: { ask } }] });
    once = TestBed.inject(Once);
    look.mockResolvedValue(null);
    // Used up by the send below; later calls get the success that follows.
    request.mockImplementationOnce(async (_, unsure) => (unsure(), null));
    request.mockResolvedValue({ status: 'success' });
    expect(await send('Yes')).toBeNull();
  });

  it('stays in doubt however often nobody sees it, until the user decides', async () => {
    ask.mockResolvedValue(false);
    await send('Yes');
    await send('Yes');
    expect([ask, request].map(({ mock }) => mock.calls.length)).toEqual([2, 1]);
    ask.mockResolvedValue(true);
    expect(await send('Yes')).toBeTruthy();
    await send('Yes');
    // The agreed send clears the doubt, so the last one goes out without a question: three
    // questions, three requests.
    expect([ask, request].map(({ mock }) => mock.calls.length)).toEqual([3, 3]);
  });

  it('is taken over once it is seen, and what has changed since is saved over it', async () => {
    look.mockResolvedValue({ status: 'success' });
    const over = () => ({ endpoint: 'edit', data: { text: 'No', id: '7' } });
    expect(await send('No', { over })).toBeTruthy();
    expect(request.mock.lastCall![0]).toEqual(over());
    expect(ask).not.toHaveBeenCalled();
  });

  it("is sent beside what is there, once the user agrees, where it can't be saved over that", async () => {
    look.mockResolvedValue({ status: 'success' });
    const over = () => undefined;
    ask.mockResolvedValue(false);
    expect(await send('No', { over })).toBeNull();
    ask.mockResolvedValue(true);
    await send('No', { over });
    expect(request.mock.calls.map(([{ data }]) => data)).toEqual([{ text: 'Yes' }, { text: 'No' }]);
  });

  it('is asked about when its customer would hear of it a second time, and still goes over what is there', async () => {
    const [over, tells] = [() => ({ endpoint: 'edit' }), true];
    request.mockImplementationOnce(async (_, unsure) => (unsure(), null));
    ask.mockResolvedValue(true);
    await send('Yes', { tells });
    look.mockResolvedValue({ status: 'success' });
    // Nor does a silent save in between, which got no answer either, make that forgotten.
    request.mockImplementationOnce(async (_, unsure) => (unsure(), null));
    // This save is unsure as well, but its doubt takes over tells from the one before, so the next
    // send that tells is the second to ask.
    await send('No', { over });
    await send('No', { over, tells });
    expect(ask).toHaveBeenCalledTimes(2);
    expect(request.mock.lastCall![0]).toEqual(over());
  });

  it('is asked about by whoever writes to the same anew, but not in another shop', async () => {
    const write = () => send('Yes', { once: 'task for Conor' });
    // Were the doubt still there in the second round, its first write would ask as well, and the
    // count would be 3 instead of 2.
    for (const times of [0, 1]) {
      request.mockImplementationOnce(async (_, unsure) => (unsure(), null));
      await write();
      await write();
      expect(ask).toHaveBeenCalledTimes(1 + times);
      forgetShopData(TestBed.inject(Common));
    }
  });

  it('is not sent again when it is seen', async () => {
    look.mockResolvedValue({ status: 'success' });
    expect(await send('Yes')).toBeTruthy();
    expect(request).toHaveBeenCalledOnce();
  });
});
