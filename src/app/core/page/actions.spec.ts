/*
 * Runs `Actions.do` against a fake `Api` whose every reply arrives after the page has changed, and
 * checks what still takes effect. The tests set `answer` before a call, `request` hands it to the
 * matching handler in `on`, and the fake overlays record what the user is told. The return value
 * of `do` says whether the deed succeeded.
 */
import { TestBed } from '@angular/core/testing';
import { Api, type RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Actions } from './actions';

describe('a deed whose answer comes when the user has gone on', () => {
  const done = vi.fn();
  const saved = vi.fn();
  const toast = vi.fn();
  const sayUnderWay = vi.fn();
  const unsay = vi.fn();
  let answer: Reply;
  let common: Common;
  let actions: Actions;
  const request = vi.fn(async (_endpoint: string, _data: object, { on, wanted }: RequestOptions<Reply>) => {
    // A new object stands for the user's move to another page, and it has to come before the
    // handlers run.
    common.current_page_params = {};
    on?.[answer.status]?.(answer);
    // A refusal is told by the request itself, as long as somebody wants it.
    return answer.status === 'success' && !wanted ? answer : null;
  });

  beforeEach(() => {
    // The mocks are shared by all the tests, so their calls are cleared for the exact counts
    // below; `request` keeps its implementation.
    vi.clearAllMocks();
    answer = { status: 'success', message: 'Saved.' };
    TestBed.configureTestingModule({
      providers: [
        { provide: Api, useValue: { request, session: 1 } },
        { provide: Overlays, useValue: { show_toast_success_error_msg: toast, sayUnderWay, unsay } },
      ],
    });
    common = TestBed.inject(Common);
    actions = TestBed.inject(Actions);
  });

  it('is told and taken over, but leads nowhere', async () => {
    expect(await actions.do({ endpoint: 'save', name: 'E-mail to Conor', saved, done })).toBe(true);
    // In order: the result is taken over once, told once, and `done` is not run, as its page has
    // gone.
    expect([saved, toast, done].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
    expect(toast).toHaveBeenCalledWith({ message: 'E-mail to Conor: Saved.', status: 'success' });
  });

  it('tells a refusal that its page would have dealt with', async () => {
    answer = { status: 'cellphone_invalid', message: 'This number gets no texts.' };
    const ask = vi.fn();
    expect(await actions.do({ endpoint: 'save', on: { cellphone_invalid: ask } })).toBe(false);
    expect(ask).not.toHaveBeenCalled();
    expect(toast).toHaveBeenCalledWith({ message: 'This number gets no texts.', status: 'error' });
  });

  it('is not done a second time by who comes back, but may be done to another', async () => {
    const first = actions.do({ endpoint: 'save', data: { id: '1' } });
    // The first call is not awaited, so it is still open here. The data is a new object with equal
    // content, so the match can't rest on identity.
    expect(await actions.do({ endpoint: 'save', data: { id: '1' } })).toBe(false);
    expect(sayUnderWay).toHaveBeenCalledWith('This is still under way.');
    const other = actions.do({ endpoint: 'save', data: { id: '2' } });
    expect(await Promise.all([first, other])).toEqual([true, true]);
  });

  it('takes the message of a failure away once a second try succeeds', async () => {
    answer = { status: 'error' };
    await actions.do({ endpoint: 'save' });
    expect(unsay).not.toHaveBeenCalled();
    // `request` reads `answer` when it is called, so the same deed now succeeds.
    answer = { status: 'success' };
    await actions.do({ endpoint: 'save' });
    expect(unsay).toHaveBeenCalledOnce();
  });
});
