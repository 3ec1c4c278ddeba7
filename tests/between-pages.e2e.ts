/*
 * Looks at the time between two pages, while the code of the next one is still loading or can't be
 * had. Requests are held back or cut off with Playwright's routes, and the inert attribute on the
 * page's content marks that a change is under way. The journeys check that the old page takes no
 * input meanwhile, that it comes back to life if the change fails or is called off, and that files
 * fetched ahead are enough to go on without any more.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { press } from './booking';
import { answer, journey, onPage, openPage, signIn, until } from './journey';

/** Holds back the code of whatever is opened; answers what lets it come. */
async function holdCode(page: Page): Promise<() => void> {
  // A promise runs its function at once, so go is set before it is returned. All held chunks wait
  // for the same promise, and later ones pass straight through once it is resolved.
  let go!: () => void;
  const code = new Promise<void>((resolve) => (go = resolve));
  await page.route(/chunk-[^/]*\.js/, (route) => code.then(() => route.continue()));
  return go;
}

const atWork = (page: Page) => page.locator('ion-content[inert]').waitFor({ state: 'detached' });

journey('a page that is left takes nothing more, until the one chosen last is there or none can come', async ({ page, sandbox }) => {
  await signIn(page);
  const { id } = sandbox.world.shops[0].people.find(({ customer }) => !customer)!.subscriber!;
  const form = await openPage(page, `edit-subscriber-profile?subscriber_id=${id}`);
  const name = form.getByLabel('First Name');
  // The form has to be filled from the server first, or the loaded name could overwrite the typed
  // one.
  await until(async () => !!(await name.inputValue()));
  await name.fill('Kelly Ann');
  const open = async (tab: string) => {
    await page.getByRole('tab', { name: tab }).click();
    await answer(page, 'Yes, Leave This Page');
  };

  await page.route('**/*', (route) => route.abort('internetdisconnected'));
  await open('Reviews');
  await page.getByText("We've lost your connection.").first().waitFor();
  await atWork(page);
  // After the failed change the bar must mark the tab of the page that is still shown.
  assert.equal(await page.locator('private-bottom-bar .tab-selected').innerText(), 'Customers');
  await page.unroute('**/*');

  const go = await holdCode(page);
  await open('Reviews');
  await page.locator('ion-content[inert]').waitFor();
  const { x, y } = (await name.boundingBox())!;
  // The mouse is used directly because a locator's click would wait until the field takes clicks,
  // which an inert page doesn't allow.
  await page.mouse.click(x + 9, y + 9);
  await page.keyboard.type('Kelly');
  assert.equal(await name.inputValue(), 'Kelly Ann');
  // Whoever has agreed to leave isn't asked again.
  for (const choose of [() => page.getByRole('tab', { name: 'Inbox' }).click(), () => sandbox.push({ data: { push_type: 'inbox' }, tapped: true })]) {
    // The listener comes before the choice so that the request for the new code isn't missed.
    const asked = page.waitForRequest(/chunk-/);
    await choose();
    await asked;
  }
  go();
  await onPage(page, 'inbox-folder');
  // Back leads straight to the form, so the reviews chosen earlier never became a page of their
  // own.
  await page.goBack();
  await onPage(page, 'edit-subscriber-profile');
});

journey('a step that is on its way keeps nobody from leaving the work', async ({ page }) => {
  await signIn(page);
  const step = await openPage(page, 'create-appt-basic-detail');
  await step.getByText('Enter New Customer').click();
  await step.getByLabel('Customer').fill('Ada Walk-in');
  const go = await holdCode(page);
  await press(step, 'Next');
  await page.locator('ion-content[inert]').waitFor();
  await page.goBack();
  await answer(page, 'No, Stay On This Page');
  // Staying also calls off the step that was waiting: the page is usable again although the code
  // is still held back.
  await atWork(page);
  assert.equal(await step.getByLabel('Customer').inputValue(), 'Ada Walk-in');
  await page.goBack();
  await answer(page, 'Yes, Leave This Page');
  await onPage(page, 'dashboard');
  // Let go only now, after the form was left, so the code can't have helped any of the steps
  // above.
  go();
});

journey('once the app is there, all else comes by itself', async ({ page }) => {
  // The list is read from the app's folder and served to the page, so the app and the check go by
  // the same files.
  const files: string[] = JSON.parse(await readFile(`${process.env['APP_FOLDER']}/files.json`, 'utf8'));
  await page.route('**/files.json', (route) => route.fulfill({ json: files }));
  const come = new Set<string>();
  // Files are compared by the last part of their address, and a set doesn't mind one that comes
  // twice.
  page.on('requestfinished', (request) => come.add(request.url().split('/').at(-1)!));
  await signIn(page);
  await until(() => files.every((file) => come.has(file)));
  // From here on no script can be fetched, so the list, the details and the note dialog must open
  // with what has already come.
  await page.route('**/*.js', (route) => route.abort('internetdisconnected'));
  await page.getByRole('tab', { name: 'Schedule' }).click();
  await (await onPage(page, 'schedule-list')).locator('appt-row').first().click();
  await (await onPage(page, 'single-appt-details')).getByRole('button', { name: 'Note' }).click();
  await page.getByRole('textbox', { name: 'Internal note' }).waitFor();
});
