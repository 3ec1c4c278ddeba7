import { TestBed } from '@angular/core/testing';
import type { Reply } from '../api/records';
import { Overlays } from '../overlays/overlays';
import { Once } from './once';

describe('What had no answer', () => {
  const ask = vi.fn<() => Promise<boolean>>();
  const look = vi.fn<() => Promise<Reply | null>>();
  const request = vi.fn<(sent: { data?: object }, unsure: () => void) => Promise<Reply | null>>();
  const letter = {};
  let once: Once;

  const send = (text: string, more = {}) =>
    once.send({ once: letter, endpoint: 'send', name: 'Your reply', data: { text }, look, ...more }, () => true, request);

  beforeEach(async () => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({ providers: [{ provide: Overlays, useValue: { ask } }] });
    once = TestBed.inject(Once);
    look.mockResolvedValue(null);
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
    expect([ask, request].map(({ mock }) => mock.calls.length)).toEqual([3, 3]);
  });

  it('is taken over once it is seen, and what has changed since is saved over it', async () => {
    look.mockResolvedValue({ status: 'success' });
    const over = () => ({ endpoint: 'edit', data: { text: 'No', id: '7' } });
    expect(await send('No', { over })).toBeTruthy();
    expect(request.mock.lastCall![0]).toEqual(over());
    expect(ask).not.toHaveBeenCalled();
  });

  it('is not sent again when it is seen', async () => {
    look.mockResolvedValue({ status: 'success' });
    expect(await send('Yes')).toBeTruthy();
    expect(request).toHaveBeenCalledOnce();
  });
});
