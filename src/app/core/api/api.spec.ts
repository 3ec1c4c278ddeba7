/*
 * Runs `Api.request` against a stubbed `fetch` and checks what the caller gets back, what the user
 * is told and whether the session ends. The tables pair a reply with request options. Some tests
 * change the session, user or page inside the `fetch` stub, so that the change falls between
 * sending and answering.
 */
import { TestBed } from '@angular/core/testing';
import { memoryStorage } from '../common/application-storage.fake';
import { Common } from '../common/common';
import { Events } from '../common/events';
import { lostConnection, unknownOutcome } from '../constant';
import { Overlays } from '../overlays/overlays';
import { Api, type RequestOptions } from './api';
import type { Reply, UserData } from './records';

describe('a request', () => {
  const logout = vi.fn();
  const toast = vi.fn();
  const fetched = vi.fn();
  let api: Api;
  let common: Common;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.stubGlobal('fetch', fetched);
    // `showLoading` returns nothing, so `waitFor` sees no cover to race against or to hide, and
    // the stub needs no `left`.
    const overlays = { showLoading() {}, hideLoading() {}, show_toast_success_error_msg: toast };
    TestBed.configureTestingModule({ providers: [memoryStorage(), { provide: Overlays, useValue: overlays }] });
    common = TestBed.inject(Common);
    // Without a token and user data `request` would publish "on_logout" and return before it
    // reached `fetch`.
    common.main_scope_data.token = 't';
    common.user_data = {} as UserData;
    TestBed.inject(Events).subscribe('on_logout', logout);
    api = TestBed.inject(Api);
  });
  afterEach(() => vi.unstubAllGlobals());

  const blocked = 'Sorry! Your account now blocked.';

  // The last two columns are the toast and the logout message; left out, there must be none. With
  // `overlay: false` a lost answer is silent, unless the request changes something and `other`
  // isn't "ignore".
  it.each<[string, RequestOptions<Reply>, string?, string?]>([
    ['success', {}],
    ['error', {}, 'Why.'],
    ['error', { wanted: () => false }],
    ['error', { other: 'ignore' }],
    ['error', { other: 'blocked' }, undefined, blocked],
    ['member_not_found', { wanted: () => false }, undefined, 'Why.'],
    ['member_not_found', { on: { member_not_found: () => toast({ message: 'Its own way.' }) } }, 'Its own way.'],
    ['', {}, lostConnection],
    ['', { changes: true }, unknownOutcome],
    ['', { overlay: false }],
    ['', { overlay: false, changes: true }, unknownOutcome],
    ['', { overlay: false, changes: true, other: 'ignore' }],
  ])('answered "%s" with %o tells %s and ends the session with %s', async (status, options, told, ended) => {
    // An empty status comes as a 500, on which `post` throws before reading the body: "Why." is
    // then never told.
    fetched.mockImplementation(async () => new Response(JSON.stringify({ status, message: 'Why.' }), { status: status ? 200 : 500 }));
    const unsure = vi.fn();
    expect(!!(await api.request('x', {}, { ...options, unsure }))).toBe(status === 'success');
    // Runs even where the toast is silenced, as in the last row: what was read before may be
    // outdated all the same.
    expect(unsure).toHaveBeenCalledTimes(!status && options.changes ? 1 : 0);
    expect(toast.mock.calls.map(([{ message }]) => message)).toEqual(told ? [told] : []);
    expect(logout.mock.calls.map(([{ message }]) => message)).toEqual(ended ? [ended] : []);
  });

  // `{}` has no status, so `post` throws and it counts as no answer: `refused` isn't called. An
  // "error" without a message is an answer, and is told even with `overlay: false`.
  it.each<[object, RequestOptions<Reply>, string?]>([
    [{}, {}, lostConnection],
    [{}, { changes: true }, unknownOutcome],
    // A page that loads unseen offers to try again.
    [{}, { overlay: false, refused: () => toast({ message: 'Gone.' }) }],
    [{ status: 'error' }, { overlay: false }, lostConnection],
    [{ status: 'error' }, { changes: true }, unknownOutcome],
  ])('answered %j without a word, with %o, tells %s', async (reply, options, told) => {
    fetched.mockImplementation(async () => new Response(JSON.stringify(reply)));
    expect(await api.request('x', {}, options)).toBeNull();
    expect(toast.mock.calls.map(([{ message }]) => message)).toEqual(told ? [told] : []);
  });

  it.each(['success', 'error', 'member_not_found'])('of an earlier session counts for nothing: "%s"', async (status) => {
    fetched.mockImplementation(async () => {
      // `request` noted the number before sending and now finds another, so it drops even
      // "member_not_found" instead of ending the newer session.
      api.session++;
      return new Response(JSON.stringify({ status, message: 'Why.' }));
    });
    expect(await api.request('x')).toBeNull();
    expect([toast, logout].map((told) => told.mock.calls.length)).toEqual([0, 0]);
  });

  it.each([
    ['of his shops tells him', 'kim', ['Text to Conor: Why.']],
    ['user tells him nothing', 'lee', []],
  ])('refused after a change to another %s', async (_, masterstaff_username, told) => {
    common.user_data = { masterstaff_username: 'kim' } as UserData;
    fetched.mockImplementation(async () => {
      api.session++;
      // The fresh `current_page_params` stands for a page that was left, which is why the name
      // comes before the message.
      Object.assign(common, { user_data: { masterstaff_username }, current_page_params: {} });
      return new Response(JSON.stringify({ status: 'error', message: 'Why.' }));
    });
    expect(await api.request('x', {}, { changes: true, name: 'Text to Conor' })).toBeNull();
    expect(toast.mock.calls.map(([{ message }]) => message)).toEqual(told);
  });

  // A plain lookup ends with its page: even "success" gives null. A refused change is still told,
  // here without a prefix, as no name is given and no page title is found.
  it.each<[string, RequestOptions<Reply>, boolean, string?]>([
    ['success', {}, false],
    ['error', {}, false],
    ['', {}, false],
    ['success', { lasting: true }, true],
    ['success', { changes: true }, true],
    ['error', { changes: true }, false, 'Why.'],
  ])('whose page was left meanwhile is answered "%s" with %o', async (status, options, counts, told) => {
    fetched.mockImplementation(async () => {
      common.current_page_params = {};
      return new Response(JSON.stringify({ status, message: 'Why.' }));
    });
    expect(!!(await api.request('x', {}, options))).toBe(counts);
    expect(toast.mock.calls.map(([{ message }]) => message)).toEqual(told ? [told] : []);
  });
});
