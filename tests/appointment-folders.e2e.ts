/*
 * Follows appointments through folders and search, and checks that Back from the details returns
 * to the row that was opened. One journey finds a removed appointment by name, the other scrolls
 * through a single person's own list. Both compare what is on screen with the requests the sandbox
 * received, since a list that comes back has to be asked for in the right way too.
 */
import assert from 'node:assert/strict';
import { day } from '../sandbox/shop/days';
import { journey, middleRow, onPage, openPage, scrollTo, signIn, until } from './journey';

journey('a removed appointment is found by its customer, and the way leads back to the row and out', async ({ page, sandbox }) => {
  const shop = sandbox.world.shops[0];
  const removed = shop.appointments.find(({ state }) => state === 'deleted')!;
  const { customer, subscriber } = shop.findPerson(removed)!;
  // The subscriber's name is taken before the customer's when the person has both.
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
  // There must have been two searches: the user's own and the one made on returning. The second
  // keeps the 'deleted' mode and differs by saying that it comes back from the details.
  const [first, second] = sandbox.requests('get_schedule_search_list').map(({ post_data }) => post_data);
  assert.deepEqual([first['search_mode'], first['is_back_from_detail_page']], ['deleted', false]);
  assert.deepEqual([second['search_mode'], second['is_back_from_detail_page']], ['deleted', true]);

  await search.getByRole('button', { name: 'Cancel' }).first().click();
  await (await onPage(page, 'schedule-folders')).getByText('Deleted Appts').click();
  await (await onPage(page, 'schedule-list')).getByText(name).waitFor();
});

journey('a person has folders of his own, and an appointment in them leads back to its row', async ({ page, sandbox }) => {
  const shop = sandbox.world.shops[0];
  const usual = shop.appointments.find(({ state, customer_id }) => state === 'scheduled' && customer_id)!;
  // Fifty copies, one for each of the next fifty days, make the list long enough to need a second
  // page. Each gets an id of its own so that opening one leads to that one.
  for (let ahead = 1; ahead <= 50; ahead++) {
    shop.appointments.push({ ...usual, id: shop.newId(), date: day(ahead) });
  }
  await signIn(page);
  await (await openPage(page, `cust-subs-calendar-folders?customer_id=${usual.customer_id}`)).getByText('Upcoming Appointments').click();
  let list = await onPage(page, 'cust-subs-schedule-list');
  await list.locator('appt-row').first().waitFor();
  await scrollTo(list, 'Bottom');
  // The row is to be measured only after the second page has come and the loading line is hidden,
  // or it might still move.
  await until(() => sandbox.requests('get_subs_cust_schedule_list').length === 2);
  await list.getByText('Loading more data...').waitFor({ state: 'hidden' });
  const { text, y, click } = await middleRow(list);
  await click();
  await (await onPage(page, 'single-appt-details')).getByRole('button', { name: 'Back' }).click();
  list = await onPage(page, 'cust-subs-schedule-list');
  // The place is polled because the list may settle only after the page is shown. The text is
  // compared as well, since another row could lie at the same height.
  await until(async () => (await middleRow(list)).y === y);
  assert.equal((await middleRow(list)).text, text);

  // The copies are all scheduled, so none of them may turn up under the drafts.
  await list.locator('ion-segment-button', { hasText: 'Drafts' }).click();
  await list.getByText('No Appointments Scheduled.').waitFor();
});
