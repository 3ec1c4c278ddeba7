import assert from 'node:assert/strict';
import { journey, onPage, signIn } from './journey';

journey('a session lasts through a reload and ends with the sign-out', async ({ page }) => {
  await signIn(page);
  await page.reload();
  const dashboard = await onPage(page, 'dashboard');

  await dashboard.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Signout').click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await onPage(page, 'login');

  await page.reload();
  await onPage(page, 'login');
});

journey('the sign-in page needs at most 250 kB of script and style', async ({ page }) => {
  const loaded: Promise<number>[] = [];
  page.on('requestfinished', (request) => {
    if (['script', 'stylesheet'].includes(request.resourceType())) {
      loaded.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
    }
  });
  await page.goto('/');
  await onPage(page, 'login');
  const bytes = (await Promise.all(loaded)).reduce((sum, size) => sum + size, 0);
  assert.ok(bytes > 0 && bytes <= 250_000, `It took ${bytes} bytes.`);
});
