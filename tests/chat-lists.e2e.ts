/*
 * Works through the lists of conversations in a browser: new messages move to the top, chats are
 * closed and reopened, and the order on the page is compared with the one read at the start. The
 * sandbox supplies messages and a refusal and records the requests. Positions in before refer to
 * that first reading, while positions in the list shift as chats go, so the two have to be kept
 * apart.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { answer, journey, onPage, openPage, signIn, until } from './journey';

/**
 * Reads the rows there are at this moment without waiting, and gives an empty array when there are
 * none; callers first wait for a row or poll with until.
 */
const names = (list: Locator) => list.locator('thread-row h2').allInnerTexts();

journey('who writes comes to the top', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'chat-list');
  const first = list.locator('thread-row').first();
  await first.waitFor();
  const before = await names(list);
  sandbox.write({ from: before[3], text: 'Is my car ready?' });
  await until(async () => (await names(list))[0] === before[3]);
  await first.click();
  await (await onPage(page, 'chat-details')).getByText('Is my car ready?').waitFor();
});

journey('conversations are closed one by one and many at once, and come back when the server refuses', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'chat-list');
  await list.locator('thread-row').first().waitFor();
  const before = await names(list);
  const close = async () => {
    await list.locator('thread-row').first().click({ button: 'right' });
    await page.getByRole('button', { name: 'Close Message' }).click();
    await answer(page, 'Yes');
  };
  sandbox.next('archive_chat', { refuse: { status: 'error', message: 'Somebody is writing in it.' } });
  await close();
  await page.getByText('Somebody is writing in it.').waitFor();
  assert.equal((await names(list))[0], before[0]);
  await close();
  await until(async () => (await names(list))[0] === before[1]);

  await list.getByRole('button', { name: 'Edit' }).click();
  // before[0] is closed by now, so rows 0 and 2 hold before[1] and before[3], which leaves
  // before[2] on top. The first checkbox belongs to no row, so the index is one higher: row 2 is
  // ticked at index 3.
  for (const row of [0, 2]) {
    await list.locator('ion-checkbox').nth(row + 1).click();
  }
  await list.getByRole('button', { name: 'Close', exact: true }).click();
  await until(async () => (await names(list))[0] === before[2]);
  await until(() => sandbox.requests('close_selected_chats').length === 1);
  // One request carries both ids, instead of one request for each chat.
  assert.equal((sandbox.requests('close_selected_chats')[0].post_data['chat_id'] as string[]).length, 2);

  await list.getByRole('button', { name: 'Folders' }).click();
  await (await onPage(page, 'chat-folders')).getByText('Closed Messages').click();
  const closed = await onPage(page, 'chat-list');
  await closed.getByText(before[0]).waitFor();
  await closed.getByText(before[3]).waitFor();
});

journey('web chats whose visitors have gone are closed together, and one is found again', async ({ page, sandbox }) => {
  // They stand behind the first page.
  for (let guest = 1; guest <= 20; guest++) {
    sandbox.write({ from: `Visitor ${guest}`, text: 'Hello?', web: true });
  }
  await signIn(page);
  let list = await openPage(page, 'public-chat-list');
  await list.locator('thread-row').first().waitFor();
  await list.getByRole('button', { name: 'Edit' }).click();
  // Edit narrows the list to the two chats whose visitors have gone, and their names are kept to
  // tell them from the rest.
  await until(async () => (await names(list)).length === 2);
  const gone = await names(list);
  await list.getByText('Mark').click();
  await list.getByRole('button', { name: 'Close', exact: true }).click();
  // Neither of the two may be left, but an empty list would satisfy that as well; more than two
  // rows show that the others are back.
  await until(async () => (await names(list)).length > 2 && !(await names(list)).some((name) => gone.includes(name)));

  await list.getByRole('button', { name: 'Actions' }).click();
  await list.getByRole('button', { name: 'Search Chats' }).click();
  const search = await onPage(page, 'public-search-chats');
  await search.getByPlaceholder('Search by Name or Email').fill(gone[0]);
  await search.getByRole('button', { name: 'Search', exact: true }).click();
  await search.locator('thread-row').first().click({ button: 'right' });
  await page.getByRole('button', { name: 'Re Open Chat' }).click();
  await page.getByText('Chat reopened.').waitFor();
  await search.getByRole('button', { name: 'Cancel' }).first().click();
  list = await onPage(page, 'public-chat-list');
  await list.getByText(gone[0]).waitFor();
});
