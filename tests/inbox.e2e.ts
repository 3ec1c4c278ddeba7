import assert from 'node:assert/strict';
import { inbox } from '../sandbox/inbox';
import { journey, onPage, openPage, signIn } from './journey';

journey('messages are sorted out one by one and many at once, and come back when the server refuses', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'inbox-list');
  const row = (name: string) => list.locator('inbox-row', { hasText: name }).first();
  const sheet = (name: string) => page.locator('ion-action-sheet').getByRole('button', { name });

  await row('Tom Yoo').locator('ion-item').click({ button: 'right' });
  await sheet('Mark As Unread').click();
  await row('Tom Yoo').getByRole('img', { name: 'Unread' }).waitFor();
  sandbox.next('trash_inbox_message', { refuse: { status: 'error', message: 'This message is locked.' } });
  await row('Tom Yoo').locator('ion-item').click({ button: 'right' });
  await sheet('Trash').click();
  await page.getByText('This message is locked.').waitFor();
  await row('Tom Yoo').waitFor();

  await list.getByRole('button', { name: 'Edit' }).click();
  await list.getByText('Grace Okonkwo').click();
  await row('Dwayne Pruitt').getByRole('checkbox').click();
  await list.getByRole('button', { name: 'Mark Read' }).click();
  await row('Dwayne Pruitt').getByRole('img', { name: 'Unread' }).waitFor({ state: 'hidden' });

  await list.getByRole('button', { name: 'Edit' }).click();
  await list.getByRole('checkbox', { name: 'Mark' }).click();
  await row('Tom Yoo').getByRole('checkbox').click();
  await list.getByRole('button', { name: 'Trash' }).click();
  await row('Grace Okonkwo').waitFor({ state: 'detached' });
  await row('Tom Yoo').waitFor();
  const kept = inbox(sandbox.world.shops[0]).filter(({ trash }) => !trash);
  assert.ok(kept.some(({ name }) => name === 'Tom Yoo') && !kept.some(({ name }) => name === 'Grace Okonkwo'));

  const folders = await openPage(page, 'inbox-folder');
  await folders.getByText('Trash').click();
  await (await onPage(page, 'inbox-list')).getByText('Grace Okonkwo').waitFor();
});
