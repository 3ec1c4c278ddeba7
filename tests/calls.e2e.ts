/*
 * Drives phone calls through the app in a browser and checks them from two sides: what the page
 * shows, and what has become of the call object that the sandbox's telephone holds. Calls start by
 * a tap in the app or by ring on the sandbox, are handled in the alert or the panel, and end by a
 * hang-up on either side. The call object follows a tap with a delay, so its state is polled with
 * becomes instead of being asserted at once.
 */
import assert from 'node:assert/strict';
import { isDeepStrictEqual } from 'node:util';
import type { PhoneCall } from '../sandbox/live/calls';
import { threadHistory, threadWith } from '../sandbox/shop/threads/threads';
import { answer, journey, onPage, openPage, signIn, until } from './journey';

/** The app tells of it a moment after the tap. */
const becomes = (call: PhoneCall, expected: Partial<PhoneCall>) =>
  until(() => isDeepStrictEqual({ ...call, ...expected }, { ...call }));

journey('a person is called, and the call muted, dialled on and ended', async ({ page, sandbox }) => {
  await signIn(page);
  const { customer } = sandbox.world.shops[0].people[0];
  const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
  await profile.getByRole('button', { name: 'Call', exact: true }).click();
  const sheet = page.locator('ion-action-sheet');
  await sheet.getByRole('button', { name: '614-555-0142' }).click();
  await sheet.getByRole('button', { name: 'Call', exact: true }).click();

  const panel = page.getByRole('group', { name: 'Call in progress' });
  await panel.getByRole('button', { name: "Siobhan O'Brien" }).waitFor();
  const [call] = sandbox.telephone.calls;
  // The number is dialled as it is shown, hyphens included, with +1 put in front, and the
  // customer's id goes along as a parameter of its own.
  assert.deepEqual([call.params['To'], call.params['customer_id']], ['+1614-555-0142', customer!.id]);

  await panel.getByRole('button', { name: 'Mute' }).click();
  await panel.getByRole('button', { name: 'Keypad' }).click();
  for (const key of ['4', '2', '#']) {
    await panel.getByRole('button', { name: key, exact: true }).click();
  }
  // becomes lays the expected fields over a copy of the call and waits until that changes nothing.
  // Both fields must therefore hold at the same moment, the keys in the order they were pressed,
  // while the other fields may be anything.
  await becomes(call, { muted: true, keys: '42#' });
  await panel.getByRole('button', { name: 'Unmute' }).click();
  await panel.getByRole('button', { name: 'Hide' }).click();

  // What is asked meanwhile comes over it.
  await profile.locator('phone-row').getByRole('button', { name: '614-555-0142' }).click();
  // A trial click makes the checks of a click, among them that nothing lies over the button, and
  // then does not click. It would time out if the call covered the sheet.
  await sheet.getByRole('button', { name: 'Copy' }).click({ trial: true });
  await sheet.getByRole('button', { name: 'Cancel' }).click();
  await sheet.waitFor({ state: 'detached' });

  // Dragged by a button, which is no tap on it.
  const hangUp = panel.getByRole('button', { name: 'Hang up' });
  const before = (await hangUp.boundingBox())!;
  await hangUp.hover();
  await page.mouse.down();
  // hover puts the pointer on the middle of the button, and before.y is its top edge, so the way
  // down is 150 less half the button's height. The check below therefore asks for no more than 50.
  // The steps give the page several moves to follow instead of a single jump.
  await page.mouse.move(before.x, before.y + 150, { steps: 5 });
  await page.mouse.up();
  assert.ok((await hangUp.boundingBox())!.y > before.y + 50);
  // Still taken, so letting go of the button after the drag did not hang up; muted is false from
  // the tap on Unmute before.
  await becomes(call, { muted: false, state: 'taken' });

  await hangUp.click();
  await panel.waitFor({ state: 'detached' });
  await becomes(call, { state: 'ended' });
});

journey('of three callers one is taken, and who calls meanwhile rings on', async ({ page, sandbox }) => {
  await signIn(page);
  const [first, ...others] = ['Dwayne', '614-555-0177', 'Siobhan'].map((from) => sandbox.telephone.ring(from));
  // The three have to ring together before one is accepted; otherwise the accept could come ahead
  // of a later caller.
  await page.getByRole('alert').filter({ hasText: 'Incoming Call 3' }).waitFor();
  await page.getByRole('alert').filter({ hasText: 'Dwayne Pruitt' }).getByRole('button', { name: 'Accept' }).click();
  const panel = page.getByRole('group', { name: 'Call in progress' });
  await panel.getByText('Dwayne Pruitt').waitFor();
  await becomes(first, { state: 'taken' });
  await becomes(others[0], { state: 'ended' });
  await becomes(others[1], { state: 'ended' });

  const late = sandbox.telephone.ring('614-555-0177');
  sandbox.telephone.hangUp(first);
  const ringing = page.getByRole('alert').filter({ hasText: 'Incoming Call' });
  await ringing.getByRole('button', { name: '614-555-0177' }).waitFor();
  await panel.waitFor({ state: 'detached' });
  await ringing.getByRole('button', { name: 'Reject' }).click();
  await ringing.waitFor({ state: 'detached' });
  await becomes(late, { state: 'ended' });
  const [shop] = sandbox.world.shops;
  // This number rang twice: it was cut off when Dwayne was taken, and rejected the second time.
  // Both stand as missed calls at the head of its thread.
  const texts = threadHistory(shop, threadWith(shop, '614-555-0177')).slice(0, 2);
  assert.deepEqual(texts.map(({ fields }) => fields['call_note_first_line']), ['Missed call', 'Missed call']);
});

journey('a call of the other shop leads there and goes on', async ({ page, sandbox }) => {
  await signIn(page, 'marcus.bell');
  const call = sandbox.telephone.ring('Preston Nakamura');
  const ringing = page.getByRole('alert').filter({ hasText: 'Lakeside Tire & Auto' });
  const name = ringing.getByRole('button', { name: 'Preston Nakamura' });

  // The refusal is meant for one request: the first tap leaves the user on the dashboard with the
  // message, the second changes the shop and opens the profile.
  sandbox.next('login_with_assigned_shop_id', { refuse: { status: 'error', message: 'Not today.' } });
  await name.click();
  await page.getByText('Not today.').waitFor();
  await onPage(page, 'dashboard');

  await name.click();
  const profile = await onPage(page, 'cust-subs-profile');
  await profile.locator('customer-block').getByRole('heading', { name: 'Preston Nakamura' }).waitFor();
  assert.equal(sandbox.requests('get_single_customer_details').at(-1)!.auto_append_data['location_id'], '7716');

  await ringing.getByRole('button', { name: 'Accept' }).click();
  await becomes(call, { state: 'taken' });
  await page.getByRole('group', { name: 'Call in progress' }).getByRole('button', { name: 'Hang up' }).click();
  await becomes(call, { state: 'ended' });
});

journey(
  'calls come after a start that failed, and outlast another try',
  async ({ page, sandbox }) => {
    await signIn(page);
    sandbox.next('auto_login', { fail: 500 });
    await page.reload();
    await onPage(page, 'app-issue');
    // The wait is set up before the tap, so that a quick request is not missed; the call rings
    // after it has gone out.
    const checked = page.waitForRequest(/getBasicDetails/);
    await page.getByRole('link', { name: 'SEARCH CUSTOMERS' }).click();
    await onPage(page, 'customers');
    await checked;
    const call = sandbox.telephone.ring('Dwayne');
    await page.getByRole('alert').getByRole('button', { name: 'Accept' }).click();
    await becomes(call, { state: 'taken' });

    await page.goto('/#/loading');
    await onPage(page, 'member-home');
    await page.getByRole('group', { name: 'Call in progress' }).getByRole('button', { name: 'Mute' }).click();
    await becomes(call, { state: 'taken', muted: true });
  },
  'desk',
);

journey('in a window that nobody has tapped yet, calls ring without a sound, and the app asks for a tap', async ({ page, sandbox }) => {
  await signIn(page);
  const window = await page.context().newPage();
  await window.clock.install();
  await window.goto('/');
  // To the browser, any question to the page is a tap.
  await until(() => sandbox.world.live.send('incoming_call', { kind: 'connected', service: 'incoming_call' }, () => true) > 1);
  const notice = window.getByText('Calls ring without a sound here');
  // Moves the clock installed above by 20 seconds without waiting for them. The notice is looked
  // for afterwards, since a look at the page would already count as a tap.
  await window.clock.fastForward(20_000);
  await notice.waitFor();
  await window.mouse.click(5, 5);
  await notice.waitFor({ state: 'detached' });
});

journey('a call is taken by keyboard while a modal is open, which is left only when the user agrees', async ({
  page,
  sandbox,
}) => {
  await signIn(page);
  await (await openPage(page, 'schedule-list')).locator('appt-row').first().click();
  await (await onPage(page, 'single-appt-details')).getByRole('button', { name: 'Note' }).click();
  const note = page.getByRole('textbox', { name: 'Internal note' });
  await note.fill('Tom fetches the car');
  // The focus decides where the Tab keys below start from, inside the modal.
  await page.getByRole('switch', { name: 'Add Reminder' }).focus();

  const call = sandbox.telephone.ring('Siobhan');
  await page.getByRole('alert').filter({ hasText: 'Incoming Call' }).waitFor();
  // To the call, then past the name and the number.
  for (const key of ['Tab', 'Tab', 'Tab', 'Tab', 'Enter']) {
    await page.keyboard.press(key);
  }
  await becomes(call, { state: 'taken' });

  const name = page.getByRole('group', { name: 'Call in progress' }).getByRole('button', { name: "Siobhan O'Brien" });
  await name.click();
  // This answer keeps the modal and the text in it; the second tap on the name asks again and then
  // leaves.
  await answer(page, 'No, Stay On This Page');
  assert.equal(await note.inputValue(), 'Tom fetches the car');
  await name.click();
  await answer(page, 'Yes, Leave This Page');
  await onPage(page, 'cust-subs-profile');
});
