/*
 * Drives the staff side of the web chat while the sandbox plays the visitor. `sandbox.write` lets
 * the visitor speak, type or leave, and `age` shifts the stored times so that long silence needs
 * no waiting. The journeys follow a chat from first message to reopening, the removal of a silent
 * visitor, a draft that survives a restart, and messages sent while history or refusal is still on
 * its way. Chats that are opened by address are first found with `chatOf`.
 */
import assert from 'node:assert/strict';
import type { Shop } from '../sandbox/shop/shop';
import type { Thread } from '../sandbox/shop/threads/model';
import { threadHistory, threads } from '../sandbox/shop/threads/threads';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

/**
 * Finds the first thread whose guest has the given text in the name, so '4480' finds 'Guest 4480'.
 * Threads without a guest are passed over. A name that matches nobody gives undefined in spite of
 * the type, and the caller fails when it reads the chat.
 */
const chatOf = (shop: Shop, name: string): Thread => threads(shop).find(({ guest }) => guest?.name.includes(name))!;

/** Moves a chat into the past. */
const age = (shop: Shop, chat: Thread, seconds: number) =>
  threadHistory(shop, chat).forEach((entry) => (entry.at = new Date(entry.at.getTime() - seconds * 1000)));

journey('a visitor is answered while he waits, until he leaves', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'public-chat-list');
  // Written after the list is open, so the chat has to appear there without a reload.
  sandbox.write({ from: 'Guest 4480', text: 'Anybody there?', web: true });
  await list.getByText('Guest 4480').click();
  const chat = await onPage(page, 'public-chat-details');
  await chat.getByText('Anybody there?').waitFor();

  // A write without text stands for typing and adds no message.
  sandbox.write({ from: 'Guest 4480', web: true });
  await chat.getByText('Guest is typing').waitFor();
  const box = chat.getByLabel('Message', { exact: true });
  await box.fill('Yes! How can we help?');
  await tap(chat, 'Send');
  await until(async () => !(await chat.getByText('Sending...').count()));
  // Exactly one: the entry shown while sending and the one that was stored must not both remain.
  await until(async () => (await chat.getByText('Yes! How can we help?').count()) === 1);
  assert.equal(await box.inputValue(), '');
  sandbox.write({ from: 'Guest 4480', text: 'My brakes squeal.', web: true });
  await chat.getByText('My brakes squeal.').waitFor();

  await tap(chat, 'Guest 4480');
  await tap(page, 'Label this chat');
  const label = page.locator('ion-modal');
  // An empty label cannot be saved; the button is checked before anything is typed.
  assert.ok(await label.getByRole('button', { name: 'Save' }).isDisabled());
  await label.getByRole('textbox').fill('Squealing brakes');
  await tap(label, 'Save');
  await chat.getByRole('button', { name: 'Squealing brakes' }).waitFor();

  // Left unsent on purpose: the box has to go when the visitor does, even with text in it.
  await box.fill('Bring it in');
  sandbox.write({ from: 'Guest 4480', web: true, leaves: true });
  await chat.getByText('Chat disabled due to Guest User removed.').waitFor();
  await box.waitFor({ state: 'detached' });

  await tap(chat, 'Actions');
  await tap(page, 'Close Chat');
  await page.getByText('Are you sure you want to Close this chat?').waitFor();
  await answer(page, 'Yes');
  await chat.getByText('Chat Closed by Denise Kowalczyk').waitFor();
  await tap(chat, 'Actions');
  await tap(page, 'Re Open Chat');
  await chat.getByText('Chat Reopened by Denise Kowalczyk').waitFor();
  await tap(chat, 'Back');
  // The label given in the chat has to stand in the list as well.
  await (await onPage(page, 'public-chat-list')).getByText('Squealing brakes').waitFor();
});

journey('who is silent for long is warned of and removed, and the next visitor has a time of his own', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  const silent = chatOf(shop, 'Clintonville');
  sandbox.write({ from: 'Guest 4480', text: 'Hello?', web: true });
  await signIn(page);
  // The entries move back 845 seconds here and 60 more below, 905 in all. The first shift must
  // bring the warning and the second the removal, so the time limit has to lie between them; if it
  // changes, both numbers need another look.
  age(shop, silent, 845);
  const chat = await openPage(page, `public-chat-details?chat_id=${silent.id}`);
  await chat.getByText(/Your chat session will close in next \d+ seconds due to inactivity/).waitFor();
  age(shop, silent, 60);
  // `age` changes just the stored times, so the page is made to fetch them again.
  await tap(chat, 'Actions');
  await tap(page, 'Refresh Chat');
  await chat.getByText('Chat disabled due to Guest User removed.').waitFor();
  await chat.getByText('removed due to inactivity').waitFor();
  // One silence must lead to one removal, even though the chat was refreshed in the meantime.
  assert.equal(sandbox.requests('remove_guest_user_from_public_chat').length, 1);

  await openPage(page, `public-chat-details?chat_id=${chatOf(shop, '4480').id}`);
  await chat.getByText('Hello?').waitFor();
  // The box and the greeting are awaited first because the count below does not wait. Together
  // they show that the first visitor's silence was not carried over to this one.
  await chat.getByLabel('Message', { exact: true }).waitFor();
  assert.equal(await chat.getByText('Chat disabled').count(), 0);
});

journey('what is written while the conversation cannot be had outlives the new start that it takes', async ({ page, sandbox }) => {
  const { id } = chatOf(sandbox.world.shops[0], 'Clintonville');
  await signIn(page);
  let chat = await openPage(page, `public-chat-details?chat_id=${id}`);
  await chat.getByText('flat tire today').waitFor();
  // From now on the search for the conversation yields nothing. The detour over the dashboard
  // makes the chat page look for it again.
  sandbox.world.live.on('find_conversation', () => undefined);
  await openPage(page, 'dashboard');
  chat = await openPage(page, `public-chat-details?chat_id=${id}`);
  await chat.getByLabel('Message', { exact: true }).fill('Come at ten');
  await tap(chat, 'Send');
  // Tapping the failure notice starts the app anew, which is why the page is fetched again
  // afterwards.
  await tap(page, 'Failed to send - refresh to try again');
  await page.locator('#app_root_outside').waitFor({ state: 'attached' });
  chat = await onPage(page, 'public-chat-details');
  await until(async () => (await chat.getByLabel('Message', { exact: true }).inputValue()) === 'Come at ten');
  // The text came back as a draft and no send request went out, so the visitor cannot get it
  // twice.
  assert.equal(sandbox.requests('send_message_to_public_chat').length, 0);
});

journey('nothing that is said goes unseen: not before the history is there, nor when the visitor leaves', async ({ page, sandbox, hold }) => {
  const { id } = chatOf(sandbox.world.shops[0], 'Clintonville');
  await signIn(page);
  // Held before the page opens, so that the first message is sent into a chat whose history is
  // still missing.
  const history = hold('get_public_chat_log_history');
  const chat = await openPage(page, `public-chat-details?chat_id=${id}`);
  const box = chat.getByLabel('Message', { exact: true });
  await box.fill('Which size?');
  await tap(chat, 'Send');
  // Looks among the list items, so the text still standing in the box would not count.
  await chat.getByRole('listitem').getByText('Which size?').waitFor();
  await history.release();
  await chat.getByText('flat tire today').waitFor();
  // The history that arrives late must neither wipe out the message already shown nor add it a
  // second time.
  assert.equal(await chat.getByText('Which size?').count(), 1);

  let refuse!: () => void;
  // The promise runs its callback at once, so `refuse` is set before the next line; calling it
  // lets the delayed refusal through.
  const delay = new Promise<void>((resolve) => (refuse = resolve));
  sandbox.next('send_message_to_public_chat', { delay, refuse: { status: 'error', message: 'Guest has left.' } });
  await box.fill('Are you there?');
  await tap(chat, 'Send');
  // The visitor leaves while the message is still pending, and the refusal is let go after the box
  // has disappeared.
  sandbox.write({ from: 'Clintonville', web: true, leaves: true });
  await box.waitFor({ state: 'detached' });
  refuse();
  await chat.getByText('Not sent.').waitFor();
  // With the box gone the text cannot return there, so it has to stay readable in the
  // conversation, also after a click on it.
  await chat.getByText('Are you there?').click();
  assert.ok(await chat.getByText('Are you there?').isVisible());
});
