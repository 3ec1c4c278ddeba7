/*
 * Sends first texts to numbers with and without a conversation, and checks where the written text
 * is kept when sending fails, is slow or is left half way. Most journeys go through find, which
 * opens a chat page and looks up a word, and then write under "New number". A refusal or lost
 * answer is queued with sandbox.next, a slow one is kept back with hold. The written text belongs
 * to its number: it must turn up again for that number and for no other, and move into the
 * conversation once one exists.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { digits, phonesOf } from '../sandbox/shop/people/people';
import { findThread, threads } from '../sandbox/shop/threads/threads';
import { journey, onPage, openPage, signIn, tap, until } from './journey';

/**
 * The name of the button also decides the page: Search belongs to search-chats, any other name is
 * looked for on create-chat. The returned page is used further by the callers.
 */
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
  // Has to be queued before Send is tapped, as it applies to the next request of that name.
  sandbox.next('send_text_message_to_chat_thread', { refuse: { status: 'error', message: 'No credit left.' } });
  await start.getByRole('button', { name: 'Send' }).click();
  await page.getByText('No credit left.').waitFor();

  // What was written to one person is for nobody else.
  await start.getByRole('button', { name: 'Cancel' }).click();
  await start.locator('ion-searchbar input').fill('614-555-8888');
  await start.getByRole('button', { name: 'CREATE NEW MESSAGE' }).click();
  await start.getByText('New number').click();
  // Another number starts with an empty field. Back at 614-555-9999 the refused text is there
  // again, so it is kept by number and not by page.
  assert.equal(await message.inputValue(), '');
  await start.getByRole('button', { name: 'Cancel' }).click();
  await start.locator('ion-searchbar input').fill('614-555-9999');
  await start.getByRole('button', { name: 'CREATE NEW MESSAGE' }).click();
  await start.getByText('New number').click();
  assert.equal(await message.inputValue(), 'Your key is here.');
  // Where only the answer is lost the conversation shows what became of it.
  sandbox.next('send_text_message_to_chat_thread', { fail: 'lose' });
  await start.getByRole('button', { name: 'Send' }).click();
  const thread = await onPage(page, 'chat-details');
  await thread.getByLabel('Text delivered').waitFor();
  // Exactly one copy: the text went out although its answer was lost, and it was not sent again.
  assert.equal(await thread.getByText('Your key is here.').count(), 1);
  assert.equal(await thread.getByRole('textbox', { name: 'Message' }).inputValue(), '');
});

journey('whoever comes back while his first text is on its way finds it in the conversation, and nothing to send again', async ({ page, hold }) => {
  await signIn(page);
  // The same steps run twice and end in different places: first at an empty message, then, with a
  // text under way, in the conversation.
  const write = async () => (await find(page, '614-555-9999', 'CREATE NEW MESSAGE')).getByText('New number').click();
  await write();
  await page.getByRole('textbox', { name: 'Message' }).fill('Your key is here.');
  // Must be in place before Send. Its asked settles once the request has come in, and release lets
  // the reply go.
  const late = hold('send_text_message_to_chat_thread');
  await tap(page, 'Send');
  await late.asked;
  await openPage(page, 'inbox-list');
  await write();
  const thread = await onPage(page, 'chat-details');
  // Looked for inside a list item, so that it counts as a message of the conversation and not as
  // text left in the field.
  await thread.getByRole('listitem').getByText('Your key is here.').waitFor();
  assert.equal(await thread.getByRole('textbox', { name: 'Message' }).inputValue(), '');
  await late.release();
  // The reply must not put a second copy beside the one already shown.
  await until(async () => (await thread.getByText('Your key is here.').count()) === 1);
});

journey('a first text that is refused late waits in the conversation that there is by then', async ({ page, sandbox }) => {
  await signIn(page);
  const write = async () => (await find(page, '614-555-9999', 'CREATE NEW MESSAGE')).getByText('New number').click();
  await write();
  await page.getByRole('textbox', { name: 'Message' }).fill('Your key is here.');
  let refuse!: () => void;
  const delay = new Promise<void>((resolve) => (refuse = resolve));
  // Unlike an immediate refusal this one waits for refuse(), which leaves time to create the
  // conversation in between.
  sandbox.next('send_text_message_to_chat_thread', { delay, refuse: { status: 'error', message: 'No credit left.' } });
  await tap(page, 'Send');
  await until(() => sandbox.requests('send_text_message_to_chat_thread').length === 1);
  await openPage(page, 'inbox-list');
  await write();
  // Creates the conversation by hand while the first text is still unanswered, so the refusal
  // finds a different page from the one it was sent from.
  await tap(page, 'Actions');
  await tap(page, 'Create Chat');
  const thread = await onPage(page, 'chat-details');
  await thread.getByRole('textbox', { name: 'Message' }).waitFor();
  refuse();
  // The refused text has to show up here as unsent, although this page did not send it.
  await thread.getByText('Not sent. Tap to write it again.').waitFor();
});

journey('a first text stays with its number, and goes on in the conversation once there is one', async ({ page }) => {
  await signIn(page);
  const start = await find(page, '614-555-9999', 'CREATE NEW MESSAGE');
  await start.getByText('New number').click();
  const message = start.getByRole('textbox', { name: 'Message' });
  await message.fill('Your key is here.');
  await start.getByRole('tab', { name: 'Inbox' }).click();
  await onPage(page, 'inbox-list');
  await page.goBack();
  // Polled, since the field can be back before its text is.
  await until(async () => (await message.inputValue()) === 'Your key is here.');

  await openPage(page, 'dashboard');
  await find(page, '614-555-9999', 'Search');
  // The same number is now reached through the search page. This relies on openPage giving a
  // locator that follows the page that is open.
  await start.getByText('New number').click();
  assert.equal(await message.inputValue(), 'Your key is here.');
  await start.getByText('To: 614-555-9999').click();
  // A logged call creates the conversation without any text being sent. The unsent words must then
  // wait in its message field.
  await tap(page, 'Log Call');
  const thread = await onPage(page, 'chat-details');
  await until(async () => (await thread.getByRole('textbox', { name: 'Message' }).inputValue()) === 'Your key is here.');
});

journey('a text begun from a profile is filed there only if it goes to that person', async ({ page, sandbox }) => {
  await signIn(page);
  const [shop] = sandbox.world.shops;
  // Picks customers who have a phone and no conversation under any of their numbers, since
  // otherwise their profile would not lead to create-chat. The check of length is needed because
  // every() is true for an empty list. Two such people must exist.
  const [somebody, somebodyElse] = shop.people.filter((person) => person.customer && phonesOf(person).length && phonesOf(person).every(({ phone }) => !findThread(shop, digits(phone))));
  const begin = async ({ customer } = somebody) => {
    const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
    // Takes the first phone of the profile, the one the last check of this journey compares with.
    await profile.locator('phone-row').getByRole('button').first().click();
    await tap(page, 'Send Text Message');
    return onPage(page, 'create-chat');
  };
  const filed = () => {
    const { post_data } = sandbox.requests('send_text_message_to_chat_thread').at(-1)!;
    // Reads the newest send request. A field that was not sent becomes an empty string, so a text
    // that is not filed gives two empty strings.
    return ['fromType', 'CustomerID'].map((id) => post_data[`send_text_msg_${id}`] ?? '');
  };
  await begin();
  // The text begun from the profile is abandoned for somebody else's conversation. Nothing of the
  // profile may cling to what is sent there.
  const other = await openPage(page, `chat-details?chat_id=${threads(shop)[0].id}`);
  await other.getByRole('textbox', { name: 'Message' }).fill('Your car is ready.');
  await tap(other, 'Send');
  await other.getByRole('listitem').getByText('Your car is ready.').waitFor();
  assert.deepEqual(filed(), ['', '']);

  // This time create-chat itself stays open and only the person changes, which must drop the link
  // to the profile just the same.
  const start = await begin();
  await start.getByRole('button', { name: 'Cancel' }).click();
  await find(page, '614-555-9999', 'CREATE NEW MESSAGE');
  await start.getByText('New number').click();
  await start.getByRole('textbox', { name: 'Message' }).fill('Your key is here.');
  await start.getByRole('button', { name: 'Send' }).click();
  await onPage(page, 'chat-details');
  assert.deepEqual(filed(), ['', '']);

  // Whoever comes back writes to whom that page was opened for.
  await begin();
  // The history now holds profile and create-chat of the first person, then profile and
  // create-chat of the second. Two steps back therefore pass the second profile and end at the
  // first person's create-chat.
  await begin(somebodyElse);
  for (const before of ['cust-subs-profile', 'create-chat']) {
    await page.goBack();
    await onPage(page, before);
  }
  await start.getByRole('textbox', { name: 'Message' }).fill('See you at ten.');
  await start.getByRole('button', { name: 'Send' }).click();
  await onPage(page, 'chat-details');
  const { post_data } = sandbox.requests('send_text_message_to_chat_thread').at(-1)!;
  // Both must fit the first person's page: the number it was opened for, and the profile as the
  // place it came from.
  assert.deepEqual([post_data['phone'], filed()[0]], [phonesOf(somebody)[0].phone, 'customer_profile']);
});

journey('texts that exist open in place of new ones, and lead back to what was found', async ({ page, sandbox }) => {
  await signIn(page);
  const found = await find(page, 'grace', 'Search');
  await found.getByText('Grace Okonkwo').first().click();
  const thread = await onPage(page, 'chat-details');
  await thread.getByRole('button', { name: 'Back' }).click();
  const search = await onPage(page, 'search-chats');
  await search.getByText('Grace Okonkwo').first().waitFor();
  // Index 0 is the search made by find, index 1 the one made on returning. The flag tells the
  // server that this one only restores the list.
  assert.equal(sandbox.requests('get_subs_cust_search_list_for_chat')[1].post_data['is_back_from_detail_page'], true);
  await tap(search, 'Close');
  // Close leaves the search for the folders and does not go back into the conversation.
  await onPage(page, 'chat-folders');
});
