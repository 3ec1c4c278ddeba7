import assert from 'node:assert/strict';
import { journey, onPage, openPage, signIn, until } from './journey';

journey('a page that is left takes nothing more, until the one chosen last is there or none can come', async ({ page, sandbox }) => {
  await signIn(page);
  const { id } = sandbox.world.shops[0].people.find(({ customer }) => !customer)!.subscriber!;
  const form = await openPage(page, `edit-subscriber-profile?subscriber_id=${id}`);
  const name = form.getByLabel('First Name');
  await until(async () => !!(await name.inputValue()));
  const before = await name.inputValue();
  const reviews = page.getByRole('tab', { name: 'Reviews' });

  // Nor is any other page fetched ahead.
  await page.route('**/*', (route) => route.abort('internetdisconnected'));
  await reviews.click();
  await page.getByText("We've lost your connection.").first().waitFor();
  await name.fill('Kelly Ann');
  await name.fill(before);
  await page.unroute('**/*');

  let go!: () => void;
  const code = new Promise<void>((resolve) => (go = resolve));
  await page.route(/chunk-[^/]*\.js/, (route) => code.then(() => route.continue()));
  await reviews.click();
  await page.locator('ion-content[inert]').waitFor();
  const { x, y } = (await name.boundingBox())!;
  await page.mouse.click(x + 9, y + 9);
  await page.keyboard.type('Kelly Ann');
  assert.equal(await name.inputValue(), before);
  await page.getByRole('tab', { name: 'Inbox' }).click();
  go();
  await onPage(page, 'inbox-list');
  await page.goBack();
  await onPage(page, 'edit-subscriber-profile');
});
