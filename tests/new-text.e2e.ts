import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey, onPage, openPage, signIn } from './journey';

const find = async (page: Page, word: string, button: string) => {
  const search = await openPage(page, button === 'Search' ? 'search-chats' : 'create-chat');
  await search.locator('ion-searchbar input').fill(word);
  await search.getByRole('button', { name: button, exact: true }).click();
  return search;
};

journey('a new number gets its first text, which stays when it is refused', async ({ page, sandbox }) => {
  await signIn(page);
  const start = await find(page, '614-555-9999', 'CREATE NEW MESSAGE');
  await start.getByText('New number').click();
  const message = start.getByRole('textbox', { name: 'Message' });
  await message.fill('Your key is here.');
  sandbox.next('send_text_message_to_chat_thread', { refuse: { status: 'error', message: 'No credit left.' } });
  await start.getByRole('button', { name: 'Send' }).click();
  await page.getByText('No credit left.').waitFor();

  // What was written to one person is for nobody else.
  await start.getByRole('button', { name: 'Cancel' }).click();
  await start.locator('ion-searchbar input').fill('614-555-8888');
  await start.getByRole('button', { name: 'CREATE NEW MESSAGE' }).click();
  await start.getByText('New number').click();
  assert.equal(await message.inputValue(), '');
  await start.getByRole('button', { name: 'Cancel' }).click();
  await start.locator('ion-searchbar input').fill('614-555-9999');
  await start.getByRole('button', { name: 'CREATE NEW MESSAGE' }).click();
  await start.getByText('New number').click();
  assert.equal(await message.inputValue(), 'Your key is here.');
  await start.getByRole('button', { name: 'Send' }).click();
  await (await onPage(page, 'chat-details')).getByText('Your key is here.').waitFor();
});

journey('texts that exist open in place of new ones, and lead back to what was found', async ({ page, sandbox }) => {
  await signIn(page);
  const found = await find(page, 'grace', 'Search');
  await found.getByText('Grace Okonkwo').first().click();
  const thread = await onPage(page, 'chat-details');
  await thread.getByRole('button', { name: 'Back' }).click();
  const search = await onPage(page, 'search-chats');
  await search.getByText('Grace Okonkwo').first().waitFor();
  assert.equal(sandbox.requests('get_subs_cust_search_list_for_chat')[1].post_data['is_back_from_detail_page'], true);
  await search.getByRole('button', { name: 'Cancel' }).first().click();
  await onPage(page, 'chat-folders');
});
