import assert from 'node:assert/strict';
import { answer, atRest, journey, onPage, openPage, signIn } from './journey';

journey('neither the back button nor a weak network ends what is being written', async ({ page, sandbox }) => {
  /** As the button of a phone does. */
  const back = () =>
    page.evaluate(() => {
      let first: { priority: number; run?: (next: () => void) => void } = { priority: 0 };
      const detail = {
        register(priority: number, run: () => void) {
          first = priority > first.priority ? { priority, run } : first;
        },
      };
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail }));
      first.run?.(() => undefined);
    });
  await signIn(page);
  const list = await openPage(page, 'schedule-list');
  await list.locator('appt-row').first().click();
  const appointment = await onPage(page, 'single-appt-details');

  // A question goes with its page.
  await appointment.getByRole('button', { name: 'Call or text' }).click();
  await page.locator('ion-action-sheet').waitFor();
  await page.goBack();
  await onPage(page, 'schedule-list');
  await page.locator('ion-action-sheet').waitFor({ state: 'detached' });
  await page.goForward();
  await onPage(page, 'single-appt-details');

  await page.route('**/*', (route) => route.abort('internetdisconnected'));
  await appointment.getByRole('button', { name: 'Note' }).click();
  await page.getByText("We've lost your connection.").waitFor();
  await page.unroute('**/*');
  await appointment.getByRole('button', { name: 'Note' }).click();
  const note = page.getByRole('textbox', { name: 'Internal note' });
  await note.fill('Tom fetches the car');
  await page.getByText('Use Canned Note').click();
  await page.getByText('Select Canned Note').waitFor();
  await back();
  await page.getByText('Select Canned Note').waitFor({ state: 'detached' });

  sandbox.next('global_save_internal_note', { delay: 500, fail: 500 });
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.locator('ion-loading').waitFor();
  await back();
  await atRest(page);
  assert.equal(await note.inputValue(), 'Tom fetches the car');
  await back();
  await answer(page, 'Yes, Leave This Page');
  await note.waitFor({ state: 'detached' });
  await onPage(page, 'single-appt-details');
});

journey(
  'neither a link, a key nor the browser\'s own button leaves a note unless the user agrees',
  async ({ page }) => {
    await signIn(page);
    const list = await openPage(page, 'schedule-list');
    await list.locator('appt-row').first().click();
    const appointment = await onPage(page, 'single-appt-details');
    await appointment.getByRole('button', { name: 'Note' }).click();
    const note = page.getByRole('textbox', { name: 'Internal note' });
    await note.fill('Tom fetches the car');

    const search = page.getByRole('link', { name: 'SEARCH CUSTOMERS' });
    for (const leave of [() => search.click(), () => page.keyboard.press('Escape'), () => page.goBack()]) {
      await leave();
      await answer(page, 'No, Stay On This Page');
      assert.equal(await note.inputValue(), 'Tom fetches the car');
    }
    await page.waitForURL(/single-appt-details/);
    await search.click();
    await answer(page, 'Yes, Leave This Page');
    await onPage(page, 'customers');
    await note.waitFor({ state: 'detached' });
    await page.goBack();
    await onPage(page, 'single-appt-details');
  },
  'desk',
);

journey('a double tap on an answer does not reach the page below', async ({ page }) => {
  await signIn(page);
  const list = await openPage(page, 'schedule-list');
  await list.locator('appt-row').first().click();
  const appointment = await onPage(page, 'single-appt-details');
  await appointment.getByRole('button', { name: 'Call or text' }).click();
  // The tabs lie below it.
  await page.getByRole('button', { name: 'Cancel' }).dblclick();
  await page.locator('ion-action-sheet').waitFor({ state: 'detached' });
  await onPage(page, 'single-appt-details');
  assert.equal(await appointment.locator('appt-summary').count(), 1);
});
