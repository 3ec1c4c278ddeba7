/*
 * Two journeys cover the sign-in page: a session outlasts a reload but not a sign-out, and the
 * page stays small.
 */
import assert from 'node:assert/strict';
import { answer, journey, onPage, signInHere } from './journey';

journey('a session lasts through a reload and ends with the sign-out', async ({ page }) => {
  await page.goto('/');
  await signInHere(page);
  await page.getByRole('tab', { name: 'Inbox' }).click();
  await onPage(page, 'inbox-list');
  await page.goBack();
  await onPage(page, 'dashboard');
  await page.reload();
  const dashboard = await onPage(page, 'dashboard');

  await dashboard.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Signout').click();
  await answer(page, 'Yes');
  await onPage(page, 'login');

  await page.reload();
  await onPage(page, 'login');
});

journey('the sign-in page needs at most 250 kB of script and style', async ({ page }) => {
  await page.goto('/');
  await onPage(page, 'login');
  const bytes = await page.waitForFunction(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    // The first of what is loaded after the page.
    const icons = files.find(({ name }) => name.endsWith('/icons.css'));
    // As long as icons.css has not been requested, this is undefined and the wait goes on. Then
    // the compressed sizes of the scripts and styles that started before it are added up.
    return (
      icons &&
      files
        .filter(({ name, startTime }) => /\.(js|css)$/.test(name) && startTime < icons.startTime)
        .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0)
    );
  });
  const size = (await bytes.jsonValue()) ?? 0;
  // The lower bound catches a sum that missed the files, which would otherwise pass as small.
  assert.ok(size > 50_000 && size <= 250_000, `It took ${size} bytes.`);
});
