/*
 * Tests the sandbox from outside, through HTTP requests and web sockets. One server with one set
 * of data serves all tests, so what one test changes stays for the next. Those that need a session
 * get it from signIn, whose `ask` sends the session along with each request.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { after, before, test } from 'node:test';
import { WebSocket } from 'ws';
import type { SessionReply } from '../src/app/core/api/records';
import { startSandbox, type Sandbox } from './server';

let sandbox: Sandbox;
// Without a port it asks for port 0, and the system picks a free one.
before(async () => {
  sandbox = await startSandbox();
});
after(() => sandbox.stop());

/**
 * Takes the body as it is, so that a test can also send broken JSON or a form.
 */
const send = (endpoint: string, body: string | FormData) =>
  fetch(`${sandbox.url}/api/v7.9/${endpoint}`, { method: 'POST', body });

// eslint-disable-next-line @typescript-eslint/no-explicit-any
const post = async (endpoint: string, post_data: object, auto_append_data?: object): Promise<any> =>
  (await send(endpoint, JSON.stringify({ post_data, auto_append_data }))).json();

/**
 * In `ask` the data is spread after location_id, so a test can put another shop's location in its
 * place.
 */
async function signIn(username: string) {
  const reply: SessionReply = await post('login', { login_data: { username, password: 'torque-wrench-88' } });
  const { uid, location_id } = reply.user_data;
  const session = { token: reply.token, uid, location_id };
  return { session, ask: (endpoint: string, data: object = {}) => post(endpoint, { location_id, ...data }, session) };
}

test('token, user and location of a request have to belong together', async () => {
  const { session } = await signIn('denise.kowalczyk');
  const other = await signIn('ruth.adeyemi');
  const status = async (block?: object) => (await post('get_schedule_list', {}, block)).status;

  assert.equal(await status(session), 'success');
  assert.equal(await status(), 'member_not_found');
  assert.equal(await status({ ...session, uid: other.session.uid }), 'member_not_found');
  assert.equal(await status({ ...session, location_id: other.session.location_id }), 'member_not_found');

  // Renewing hands out a new token while the old one still works. Logging out with the new one
  // then ends the old one, too.
  const renewed = await post('auto_login', { login_type: 'normal' }, session);
  assert.equal(await status(session), 'success', 'a request that overlaps with the refresh');
  await post('logout', {}, { ...session, token: renewed.token });
  assert.equal(await status(session), 'member_not_found');
});

test('a wrong password and a corporate user are refused', async () => {
  const wrong = await post('login', { login_data: { username: 'denise.kowalczyk', password: 'torque' } });
  assert.equal(wrong.message, 'The username or password is incorrect.');
  const corporate = await post('login', { login_data: { username: 'corporate', password: 'torque-wrench-88' } });
  assert.deepEqual([corporate.status, corporate.type], ['error', 'coprorate_location']);
});

test('malformed and unknown requests get a clear answer', async () => {
  const broken = new FormData();
  broken.append('post_data', '{');
  // Unreadable JSON and a bare array give 400, in a form as well. A post_data of the wrong type
  // still gets 200, with the complaint in the body.
  for (const [endpoint, body, status] of [
    ['login', '{"post_data":', 400],
    ['login', '[]', 400],
    ['login', '{"post_data":7}', 200],
    ['login', broken, 400],
    ['no_such_endpoint', '{}', 404],
  ] as const) {
    const response = await send(endpoint, body);
    assert.equal(response.status, status);
    assert.match(await response.text(), /"message":"\w/);
  }
});

test('one shop never sees the people of another', async () => {
  const first = await signIn('denise.kowalczyk');
  const second = await signIn('ruth.adeyemi');
  const [siobhan] = (await first.ask('get_all_customer_list', { searchby: 'siobhan' })).subsc_cust_list_data;
  const { customer_id } = siobhan;

  assert.equal((await first.ask('get_single_customer_details', { customer_id })).status, 'success');
  assert.equal((await second.ask('get_single_customer_details', { customer_id })).status, 'error');
  // An empty list may come as null, as '' or not at all. This name has 20 characters, and 20 % 3 =
  // 2 picks undefined, which JSON leaves out; hence the `?.`.
  assert.ok(!(await second.ask('get_all_customer_list', { searchby: 'siobhan' })).subsc_cust_list_data?.length);
  const foreign = await second.ask('get_all_customer_list', { location_id: first.session.location_id });
  assert.equal(foreign.status, 'error');
});

test('a draft that was saved is on the list of drafts until it is discarded', async () => {
  const { ask } = await signIn('denise.kowalczyk');
  const drafts = async (): Promise<string[]> => {
    const { schedule_list_data } = await ask('get_schedule_list', { appt_mode: 'draft' });
    return schedule_list_data.map(({ name }: { name: string }) => name);
  };
  const draft = { action_type: 'update_draft_or_schedule', b_name: 'Walk-in' };
  // The id in this reply is what discards the draft below.
  const { manual_schedule_id } = await ask('save_manual_draft_appointment', draft);
  assert.ok((await drafts()).includes('Walk-in'));
  await ask('send_manual_appt_action', { manual_schedule_id, action_type: 'appt_removed' });
  assert.ok(!(await drafts()).includes('Walk-in'));
});

test('the next requests of an endpoint go as planned, and only those', async () => {
  const { ask } = await signIn('denise.kowalczyk');
  // Plans are used up in the order they were made: the first logout loses its connection, the
  // second is refused after 50 ms, and the third is answered as usual.
  sandbox.next('logout', { fail: 'drop' });
  sandbox.next('logout', { refuse: { status: 'error', message: 'Not now.' }, delay: 50 });
  await assert.rejects(ask('logout'));
  const start = performance.now();
  assert.equal((await ask('logout')).message, 'Not now.');
  // Leaves 5 ms of slack, as timers and the clock need not agree exactly.
  assert.ok(performance.now() - start >= 45);
  assert.equal((await ask('logout')).status, 'success');
});

test('a push reaches the user it is for, on the device used last', async () => {
  const listen = async (username: string) => {
    const { session } = await signIn(username);
    const device_token = `device of ${username}`;
    const socket = new WebSocket(`${sandbox.url.replace('http', 'ws')}/live`);
    const texts: string[] = [];
    // "For all" marks the end: whatever came before it is in the list by then, so a push to the
    // wrong user would show. The slice drops the first entry, which is undefined because the
    // "connected" greeting has no message.
    const done = new Promise<string[]>((resolve) =>
      socket.on('message', (json) => {
        texts.push(JSON.parse(String(json)).message);
        if (texts.at(-1) === 'For all') {
          resolve(texts.slice(1));
        }
      }),
    );
    // A device may connect before anybody has signed in on it. The auto_login below gives it a
    // user, and the connection looks up its session anew at each push.
    socket.on('open', () => socket.send(JSON.stringify({ kind: 'connect', device: device_token })));
    await once(socket, 'message');
    await post('auto_login', {}, { ...session, device_token });
    // Wrapped in an object, since an async function that returned the promise itself would wait
    // for it, and the pushes are sent only after both listeners are ready.
    return { done };
  };
  // Both have to be signed in on their devices before the pushes: delivery stops as soon as one
  // connection is reached, so a latecomer would miss "For all" and the test would hang.
  const [denise, ruth] = [await listen('denise.kowalczyk'), await listen('ruth.adeyemi')];
  sandbox.push({ username: 'denise.kowalczyk', message: 'For Denise' });
  sandbox.push({ message: 'For all' });
  assert.deepEqual(await denise.done, ['For Denise', 'For all']);
  assert.deepEqual(await ruth.done, ['For all']);
});
