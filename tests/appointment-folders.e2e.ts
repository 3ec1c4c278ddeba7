import assert from 'node:assert/strict';
import { journey, onPage, openPage, signIn } from './journey';

journey('a removed appointment is found by its customer, and the way leads back to the row and out', async ({ page, sandbox }) => {
  const shop = sandbox.world.shops[0];
  const removed = shop.appointments.find(({ state }) => state === 'deleted')!;
  const { customer, subscriber } = shop.findPerson(removed)!;
  const name = subscriber ? `${subscriber.first} ${subscriber.last}` : customer!.name;

  await signIn(page);
  await (await openPage(page, 'schedule-folders')).getByRole('button', { name: 'Search' }).click();
  let search = await onPage(page, 'search-schedule-list');
  await search.getByPlaceholder('Search by Name or Email').fill(name);
  await search.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('button', { name: 'Search Deleted' }).click();
  await search.locator('appt-row').click();

  const details = await onPage(page, 'single-appt-details');
  await details.getByText('Removed', { exact: true }).waitFor();
  await details.getByRole('button', { name: 'Back' }).click();
  search = await onPage(page, 'search-schedule-list');
  await search.locator('appt-row').getByText(name).waitFor();
  const [first, second] = sandbox.requests('get_schedule_search_list').map(({ post_data }) => post_data);
  assert.deepEqual([first['search_mode'], first['is_back_from_detail_page']], ['deleted', false]);
  assert.deepEqual([second['search_mode'], second['is_back_from_detail_page']], ['deleted', true]);

  await search.getByRole('button', { name: 'Cancel' }).first().click();
  await (await onPage(page, 'schedule-folders')).getByText('Deleted Appts').click();
  await (await onPage(page, 'schedule-list')).getByText(name).waitFor();
});
