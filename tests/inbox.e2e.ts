/*
 * Walks through the message list, its folders, a single message and the search, and compares what
 * they show with the inbox that the sandbox holds. The helper inbox gives the shop's own array, so
 * a journey can add messages to it or read from it what the server has done. Refusals and held
 * answers are set up before the click that asks for them. Where something must be absent, a
 * journey first waits for a sign that the screen is up to date, because count looks once and does
 * not wait.
 */
import assert from 'node:assert/strict';
import { inbox } from '../sandbox/shop/inbox/inbox';
import { answer, journey, middleRow, onPage, openPage, scrollTo, signIn, tap, until } from './journey';

journey('messages are sorted out one by one and many at once, and come back when the server refuses', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'inbox-list');
  // Takes the first match, as a sender may have several messages and Playwright refuses to act on
  // more than one. The locator is looked up again at each use, so it stays valid when the list
  // changes.
  const row = (name: string) => list.locator('inbox-row', { hasText: name }).first();
  const sheet = (name: string) => page.locator('ion-action-sheet').getByRole('button', { name });

  await row('Tom Yoo').locator('tap-row').click({ button: 'right' });
  await sheet('Mark As Unread').click();
  await row('Tom Yoo').getByRole('img', { name: 'Unread' }).waitFor();
  // Only the next request is refused. The row has to be in the list after the refusal, whether or
  // not it was taken out in the meantime.
  sandbox.next('trash_inbox_message', { refuse: { status: 'error', message: 'This message is locked.' } });
  await row('Tom Yoo').locator('tap-row').click({ button: 'right' });
  await sheet('Trash').click();
  await page.getByText('This message is locked.').waitFor();
  await row('Tom Yoo').waitFor();

  await list.getByRole('button', { name: 'Edit' }).click();
  // While the list is being edited, a click on the text must not open the message: the steps after
  // it still need the list.
  await list.getByText('Grace Okonkwo').click();
  await row('Dwayne Pruitt').getByRole('checkbox').click();
  await list.getByRole('button', { name: 'Mark Read' }).click();
  await row('Dwayne Pruitt').getByRole('img', { name: 'Unread' }).waitFor({ state: 'hidden' });

  // Marking as read has ended the editing, so it is begun anew.
  await list.getByRole('button', { name: 'Edit' }).click();
  // The checkbox at the top ticks all rows and the next click unticks one, so Trash takes
  // everything but that one.
  await list.getByRole('checkbox', { name: 'Mark' }).click();
  await row('Tom Yoo').getByRole('checkbox').click();
  await list.getByRole('button', { name: 'Trash' }).click();
  await row('Grace Okonkwo').waitFor({ state: 'detached' });
  await row('Tom Yoo').waitFor();
  const trashed = () => inbox(sandbox.world.shops[0]).filter(({ trash }) => trash).map(({ name }) => name);
  // The row may leave the list before the server has done its part, hence the wait. Only then does
  // it mean something that the other message is not in the trash.
  await until(() => trashed().includes('Grace Okonkwo'));
  assert.ok(!trashed().includes('Tom Yoo'));

  const folders = await openPage(page, 'inbox-folder');
  await folders.getByText('Trash').click();
  await (await onPage(page, 'inbox-list')).getByText('Grace Okonkwo').waitFor();
});

journey('a new request shows in the list, and its notification leads to it', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'inbox-list');
  await list.getByText('Grace Okonkwo').waitFor();
  // The request comes in from outside while the list is open, and has to appear without a reload.
  sandbox.ask({ from: 'Vera Stranger', text: 'Do you have loaner cars?' });
  await list.getByText('Vera Stranger').waitFor();
  // Among those that are being ticked it pushes none away.
  await tap(list, 'Edit');
  // Measures how far down the row stands. If the new message were simply put on top, this would
  // grow by the height of a row.
  const place = async () => (await list.getByText('Grace Okonkwo').boundingBox())!.y;
  const before = await place();
  sandbox.ask({ from: 'Vera Stranger', text: 'And a tow truck?' });
  await list.getByText('And a tow truck?').waitFor();
  // Positions can be fractions of a pixel, so a difference below one counts as not moved.
  assert.ok(Math.abs((await place()) - before) < 1);
  // The newest message is the first in the inbox, so this notification belongs to the second
  // request and not to the one before.
  sandbox.push({ tapped: true, data: { inbox_id: inbox(sandbox.world.shops[0])[0].id } });
  await (await onPage(page, 'inbox-message-detail')).getByText('And a tow truck?').waitFor();
});

journey('a request is tied to an appointment and released, its sender is called, and the trash leads back to the list', async ({
  page,
  sandbox,
}) => {
  await signIn(page);
  const list = await openPage(page, 'inbox-list');
  await list.getByText('Grace Okonkwo').click();
  const message = await onPage(page, 'inbox-message-detail');
  await tap(message, 'Add To Schedule');
  await tap(page, 'Connect to existing appointment');
  await tap(page, 'Search by Grace Okonkwo');
  // Any appointment will do, so the first one found is taken.
  await page.locator('ion-modal ion-item h2').first().click();
  await answer(page, 'Yes');
  await message.getByText('Connected to a scheduled appointment').waitFor();
  // Once the request is tied to an appointment, the offer to confirm it has to be gone. It is
  // counted after the connection shows, as it would still be there before.
  assert.equal(await message.getByText('Send Appointment Confirmation').count(), 0);

  await tap(message, 'View Appointment');
  await tap(page, 'Undo Appt. Connection');
  await answer(page, 'Yes');
  // The offer to schedule comes back only when the connection has been released.
  await message.getByRole('button', { name: 'Add To Schedule' }).waitFor();

  await tap(message, 'Call or text');
  await page.locator('ion-action-sheet').getByRole('button', { name: /Mobile/ }).click();
  await tap(page, 'Log Call');
  await message.getByText(/Logged Call: 614/).waitFor();

  // The first try is refused and must leave the message open, with its button still working. The
  // second try goes through and leads to the list.
  sandbox.next('trash_inbox_message', { refuse: { status: 'error', message: 'This message is locked.' } });
  await message.getByRole('button', { name: 'Trash' }).click();
  await page.getByText('This message is locked.').waitFor();
  await message.getByRole('button', { name: 'Trash' }).click();
  const rest = await onPage(page, 'inbox-list');
  // Waiting for another row makes sure that the list is filled. In an empty one the count below
  // would be zero for the wrong reason.
  await rest.getByText('Dwayne Pruitt').first().waitFor();
  assert.equal(await rest.getByText('Grace Okonkwo').count(), 0);
});

journey('a message never shows what came late for another, and a switch goes back when it is not saved', async ({
  page,
  sandbox,
  hold,
}) => {
  await signIn(page);
  const address = (name: string) =>
    `inbox-message-detail?inbox_msg_id=${inbox(sandbox.world.shops[0]).find((message) => message.name === name)!.id}`;
  // Held before the first message is opened, so that its details arrive only when the second one
  // is on the screen.
  const late = hold('get_single_inbox_message_details');
  await openPage(page, address('Tom Yoo'));
  // Without this wait the page could be left before its request was made, and the hold would catch
  // the details of the second message.
  await late.asked;
  const message = await openPage(page, address('Ray Kowalski'));
  await message.getByRole('button', { name: 'Ray Kowalski' }).waitFor();
  await late.release();
  assert.equal(await message.getByText('Lost my receipt').count(), 0);

  const toggle = message.getByRole('switch', { name: 'PUBLISH YOUR REPLY?' });
  // Both words end with the switch on, for different reasons: No takes the change back, and after
  // Yes the save fails with a 500.
  for (const word of ['No', 'Yes']) {
    sandbox.next('save_review_reply_status', { fail: 500 });
    await toggle.click();
    await page.getByText('Are you sure you want to unpublish your review reply?').waitFor();
    await answer(page, word);
    // The click may turn the switch off for a moment, so its state is waited for and not read just
    // once.
    await until(async () => (await toggle.getAttribute('aria-checked')) === 'true');
  }
});

journey('the search looks where it is told, and a found message leads back to its place', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  const usual = inbox(shop)[0];
  // Of the 70 copies, numbers 0 and 35 are in the trash, as only these divide by 35 without a
  // rest. That leaves 68 for the inbox, too many for one load. Each copy gets its own id, since
  // messages are opened by it.
  inbox(shop).push(...Array.from({ length: 70 }, (_, n) => ({ ...usual, id: shop.newId(), name: `Quill ${n}`, trash: n % 35 === 0 })));
  await signIn(page);
  await (await openPage(page, 'inbox-list')).getByRole('button', { name: 'Actions' }).click();
  await page.getByRole('button', { name: 'Search Inbox' }).click();
  let search = await onPage(page, 'search-inbox');
  await search.getByPlaceholder('Search by Name or Email').fill('quill');
  await search.getByRole('button', { name: 'Search', exact: true }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Search Inbox' }).click();
  // Exact, because the text would otherwise match Quill 10 to Quill 19 as well.
  await search.getByText('Quill 1', { exact: true }).waitFor();
  await scrollTo(search, 'Bottom');
  // The first load was one request, and reaching the bottom causes the second. The list has to be
  // complete before the second scroll, or the middle row would still shift.
  await until(() => sandbox.requests('get_inbox_search_list').length === 2);
  await search.getByText('Loading more data...').waitFor({ state: 'hidden' });
  await scrollTo(search, 'Bottom');
  // The text and the position are read before the click, to be compared after the return.
  const { text, y, click } = await middleRow(search);
  await click();

  const message = await onPage(page, 'inbox-message-detail');
  assert.equal(await message.getByRole('heading', { level: 1 }).innerText(), 'Search Inbox');
  await message.getByRole('button', { name: 'Back' }).click();
  search = await onPage(page, 'search-inbox');
  // The list may need a moment to scroll back. The same height alone could belong to another row,
  // so the text is compared as well.
  await until(async () => (await middleRow(search)).y === y);
  assert.equal((await middleRow(search)).text, text);

  await search.getByRole('button', { name: 'Search', exact: true }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Search Trash' }).click();
  await search.getByText('Quill 35').waitFor();
  // The two copies in the trash, Quill 0 and Quill 35, and none of the 68 others.
  assert.equal(await search.locator('inbox-row').count(), 2);
  await search.getByRole('button', { name: 'Cancel' }).first().click();
  await onPage(page, 'inbox-list');
});
