import { threads } from '../sandbox/threads';
import { journey, openPage, signIn, tap, until } from './journey';

const siobhan = '6145550142';

journey('staff are tagged on a conversation, which opens again if it was closed', async ({ page, sandbox }) => {
  const [{ id }] = threads(sandbox.world.shops[0]).filter(({ service, open }) => service === 'public_chat' && open);
  await signIn(page);
  const modal = page.locator('ion-modal');
  const list = await openPage(page, 'chat-list');
  await list.locator('thread-row', { hasText: 'Siobhan' }).click({ button: 'right' });
  await tap(page, 'Tag Staff');
  await modal.getByText('Marcus Bell').click();
  await modal.getByText('Ken Ito').click();
  sandbox.next('tag_staff_with_chat', { refuse: { status: 'error', message: 'Try again.' } });
  await tap(modal, 'Save');
  await page.getByText('Try again.').waitFor();
  await tap(modal, 'Save');
  await modal.waitFor({ state: 'detached' });
  await list.locator('thread-row', { hasText: 'Siobhan' }).getByLabel('Several of the staff').waitFor();

  const chat = await openPage(page, `chat-details?chat_id=${siobhan}`);
  await tap(chat, 'Actions');
  await tap(page, 'Close Message');
  await tap(page, 'Yes');
  await chat.getByText('Message Closed by Denise Kowalczyk').waitFor();
  await tap(chat, 'Actions');
  await page.getByRole('button', { name: 'Re Open Message' }).waitFor();
  await tap(page, 'Tag Staff');
  const save = modal.getByRole('button', { name: 'Save' });
  await modal.getByText('Marcus Bell').click();
  await modal.getByText('Ken Ito').click();
  await until(() => save.isDisabled());
  await modal.getByText('Denise Kowalczyk').click();
  await save.click();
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
