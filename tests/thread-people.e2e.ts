/*
 * Covers who belongs to a conversation: the staff tagged on it, the person on record it is
 * connected to and whoever answered a call. Each journey opens the menu of a row, a chat or an
 * entry, chooses in a modal and then waits for the thread or list to show the result. The sandbox
 * supplies the conversations and is told beforehand to refuse certain requests, to show which
 * refusals keep the modal open and which close it. The modal locator is shared within a journey,
 * so one modal has to be gone before the next is used.
 */
import assert from 'node:assert/strict';
import { threads } from '../sandbox/shop/threads/threads';
import { answer, journey, openPage, signIn, tap, until } from './journey';

/**
 * The chat_id is the phone number in bare digits.
 */
const siobhan = '6145550142';

journey('staff are tagged on a conversation, which opens again if it was closed', async ({ page, sandbox }) => {
  // Chosen up front from the sandbox's data; the last part of the journey tags staff on this web
  // chat.
  const [{ id }] = threads(sandbox.world.shops[0]).filter(({ service, open }) => service === 'public_chat' && open);
  await signIn(page);
  const modal = page.locator('ion-modal');
  const list = await openPage(page, 'chat-list');
  await list.locator('thread-row', { hasText: 'Siobhan' }).click({ button: 'right' });
  await tap(page, 'Tag Staff');
  await modal.getByText('Marcus Bell').click();
  await modal.getByText('Ken Ito').click();
  // Only the first save is refused. The modal must stay open with both names still chosen, since
  // the second save follows without choosing again.
  sandbox.next('tag_staff_with_chat', { refuse: { status: 'error', message: 'Try again.' } });
  await tap(modal, 'Save');
  await page.getByText('Try again.').waitFor();
  await tap(modal, 'Save');
  await modal.waitFor({ state: 'detached' });
  // The label stands for more than one tagged person, so both choices have been saved.
  await list.locator('thread-row', { hasText: 'Siobhan' }).getByLabel('Several of the staff').waitFor();

  const chat = await openPage(page, `chat-details?chat_id=${siobhan}`);
  await tap(chat, 'Actions');
  await tap(page, 'Close Message');
  await answer(page, 'Yes');
  await chat.getByText('Message Closed by Denise Kowalczyk').waitFor();
  await tap(chat, 'Actions');
  // The menu has to know already that the conversation is closed. It stays open, and the next tap
  // uses it.
  await page.getByRole('button', { name: 'Re Open Message' }).waitFor();
  await tap(page, 'Tag Staff');
  const save = modal.getByRole('button', { name: 'Save' });
  await modal.getByText('Marcus Bell').click();
  await modal.getByText('Ken Ito').click();
  // Taking off both names leaves nobody, and that can't be saved.
  await until(() => save.isDisabled());
  await modal.getByText('Denise Kowalczyk').click();
  await save.click();
  // Because the conversation is closed, saving first asks how; this choice saves the tags and
  // opens it again in one go.
  await tap(page, 'Save & reopen message');
  await chat.getByText('Message Reopened by Denise Kowalczyk').waitFor();
  await chat.getByText('Marcus Bell untagged').waitFor();

  const web = await openPage(page, `public-chat-details?chat_id=${id}`);
  await tap(web, 'Actions');
  await tap(page, 'Tag Staff');
  await modal.getByText('Tag Staff to this Chat').waitFor();
  await modal.getByText('Ken Ito').click();
  await tap(modal, 'Save');
  await web.getByText('Ken Ito tagged').waitFor();
});

journey('a conversation with a stranger is connected to somebody on record, once', async ({ page, sandbox }) => {
  await signIn(page);
  const modal = page.locator('ion-modal');
  const list = await openPage(page, 'chat-list');
  const stranger = list.locator('thread-row', { hasText: '614-555-0187' });
  await stranger.click({ button: 'right' });
  await tap(page, 'Connect Message');
  // The search runs by itself with the stranger's number filled in, and finds nobody.
  await modal.locator('.empty', { hasText: 'No Record Found.' }).waitFor();
  assert.equal(await modal.getByPlaceholder('Search by Phone Number').inputValue(), '614-555-0187');
  await modal.locator('ion-segment-button').first().click();
  await modal.getByPlaceholder('Search by Name or Email').fill('Noah Greene');
  await tap(modal, 'Search');
  await modal.locator('person-row', { hasText: 'Noah' }).click();
  await page.getByText('Are you sure you want to connect this message to this customer?').waitFor();
  // Declining keeps the results in place, so the same row can be clicked again.
  await answer(page, 'No');
  await modal.locator('person-row', { hasText: 'Noah' }).click();
  await answer(page, 'Yes');
  await page.getByText('Connected to Noah Greene.').waitFor();
  // The row was found by its number, which it no longer shows once it carries a name.
  await stranger.waitFor({ state: 'detached' });

  const { id } = threads(sandbox.world.shops[0]).find(({ service, person }) => service === 'public_chat' && !person)!;
  const chat = await openPage(page, `public-chat-details?chat_id=${id}`);
  const actions = chat.locator('thread-title ion-button').first();
  // The whole way from the menu to the confirmation, run once for the refusal and once for the
  // success.
  const connect = async () => {
    await actions.click();
    await tap(page, 'Connect Chat To Customer');
    await modal.locator('ion-segment-button').first().click();
    await modal.getByPlaceholder('Search by Name or Email').fill('Greene');
    await tap(modal, 'Search');
    await modal.locator('person-row', { hasText: 'Carla' }).click();
    await answer(page, 'Yes');
  };
  // Unlike the plain error when tagging, this status closes the modal after the message, as there
  // is nothing left to try in it.
  sandbox.next('connect_customer_to_public_chat', { refuse: { status: 'already_connected', message: 'Somebody was quicker.' } });
  await connect();
  await page.getByText('Somebody was quicker.').waitFor();
  await modal.waitFor({ state: 'detached' });
  await connect();
  await chat.getByText('Carla Greene connected').waitFor();
  await actions.click();
  // The menu offers the profile only now that the chat belongs to somebody.
  await page.getByRole('button', { name: "View Carla Greene's Profile" }).waitFor();
});

journey('it is written down who answered a call', async ({ page }) => {
  await signIn(page);
  const modal = page.locator('ion-modal');
  const chat = await openPage(page, `chat-details?chat_id=${siobhan}`);
  const call = chat.locator('chat-entry', { hasText: 'Incoming call' });
  await call.scrollIntoViewIfNeeded();
  await call.getByText('Marcus Bell').waitFor();
  await tap(call, 'Edit Call Details');
  await tap(page, 'I answered this call');
  await call.getByText('Denise Kowalczyk').waitFor();
  await tap(call, 'Edit Call Details');
  // Disowning the call leaves it without a name, so the way to another person leads through
  // logging it.
  await tap(page, 'I did not answer this call');
  await tap(call, 'Log Call Details');
  await tap(page, 'Select who answered');
  await modal.getByText('Ken Ito').click();
  await modal.getByText('Guadalupe').click();
  // A second click on the same name must not take the choice away.
  await modal.getByText('Guadalupe').click();
  // Playwright fails when a wait matches several elements, so this also proves that the first name
  // was dropped: one person answers a call.
  await modal.getByRole('img', { name: 'Chosen' }).waitFor();
  await tap(modal, 'Save');
  await call.getByText('Guadalupe').waitFor();
});
