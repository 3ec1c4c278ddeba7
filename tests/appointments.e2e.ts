/*
 * Puts the long schedule list to the test: paging to its end, returning to an opened row, news
 * that arrives meanwhile, a failed page and a reply that comes too late. The journeys note the
 * text and height of the row in the middle of the screen with middleRow and compare both later.
 * The number and content of the list requests tell whether the rows were fetched as they should
 * be.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { day } from '../sandbox/shop/days';
import type { Shop } from '../sandbox/shop/shop';
import { drawn, journey, middleRow, onPage, openPage, scrollTo, signIn, until } from './journey';

/**
 * Adds copies of the scheduled appointments in turn, nine to a day from day 41 on. With 2000 of
 * them, the first nine fall on day 41 and the last, i = 1999, on day 41 + 222 = 263.
 */
function fill(shop: Shop, count: number): void {
  const usual = shop.appointments.filter(({ state }) => state === 'scheduled');
  for (let i = 0; i < count; i++) {
    shop.appointments.push({ ...usual[i % usual.length], id: shop.newId(), date: day(41 + Math.floor(i / 9)) });
  }
}

const rows = (list: Locator) => list.locator('appt-row');

journey('two thousand appointments page to the end, and an opened one leads back to its place', async ({ page, sandbox }) => {
  fill(sandbox.world.shops[0], 2000);
  await signIn(page);
  let list = await openPage(page, 'schedule-list');
  await rows(list).first().waitFor();
  const end = list.locator('ion-infinite-scroll');
  // The scroll element is disabled once there is nothing more to load, which ends the loop.
  while (!(await end.evaluate((scroll: HTMLIonInfiniteScrollElement) => scroll.disabled))) {
    await scrollTo(list, 'Bottom');
  }
  const pages = sandbox.requests('get_schedule_list').length;
  const drawn = await rows(list).count();
  // Many pages must have come while fewer than a hundred rows are in the document. Within this
  // journey, drawn is that count and hides the imported helper of the same name.
  assert.ok(pages > 25 && drawn < 100, `${pages} pages came, ${drawn} rows are drawn.`);

  const { text, y, click } = await middleRow(list);
  await click();
  const details = await onPage(page, 'single-appt-details');

  await details.getByRole('button', { name: 'Back' }).first().click();
  list = await onPage(page, 'schedule-list');
  await until(async () => (await middleRow(list)).y === y);
  assert.equal((await middleRow(list)).text, text);
  // Coming back may cost one single request, not one for each page that had been loaded.
  assert.equal(sandbox.requests('get_schedule_list').length, pages + 1);
});

journey('news from the server moves nothing on screen', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'schedule-list');
  await rows(list).first().waitFor();
  await scrollTo(list, 'Bottom');
  await until(() => sandbox.requests('get_schedule_list').length === 2);
  await list.getByText('Loading more data...').waitFor({ state: 'hidden' });
  const { text, y } = await middleRow(list);

  const shop = sandbox.world.shops[0];
  const usual = shop.appointments.find(({ state }) => state === 'scheduled')!;
  // Today at 6:45 AM belongs near the top, above the row being watched, so an insertion that isn't
  // made up for would push that row down.
  shop.appointments.push({ ...usual, id: shop.newId(), date: day(0), time: '6:45 AM' });
  sandbox.push({ message: 'New appointment' });
  // The reload is told from ordinary paging by the flag in its request body.
  const news = await page.waitForResponse((response) => !!response.request().postData()?.includes('"is_background_load":true'));
  await news.finished();
  // The row is measured only after the news has been drawn; sooner, it would be unmoved in any
  // case.
  await drawn(page);
  const now = await middleRow(list);
  assert.deepEqual([now.text, now.y], [text, y]);
  await scrollTo(list, 'Top');
  await list.getByText('6:45 AM').waitFor();
});

journey('paging goes on after a request without an answer', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'schedule-list');
  await rows(list).first().waitFor();
  sandbox.next('get_schedule_list', { fail: 500 });
  await scrollTo(list, 'Bottom');
  await list.getByRole('button', { name: 'Retry' }).click();
  await until(() => sandbox.requests('get_schedule_list').length > 2);
  const pages = sandbox.requests('get_schedule_list').map(({ post_data }) => post_data['page']);
  // The failed page 2 is asked for again, and not skipped for page 3. The first page goes out as
  // the text '1', later ones as numbers.
  assert.deepEqual(pages.slice(0, 3), ['1', 2, 2]);
});

journey('a folder never shows the appointments of the one before', async ({ page, hold }) => {
  await signIn(page);
  await rows(await openPage(page, 'schedule-list')).first().waitFor();
  const late = hold('get_schedule_list');
  await openPage(page, 'schedule-list?appt_mode=history');
  // The history request must be in the hold before the drafts are opened, so that its reply comes
  // after theirs.
  await late.asked;
  const drafts = await openPage(page, 'schedule-list?appt_mode=draft');
  await rows(drafts).first().waitFor();
  await late.release();
  // The sandbox has three drafts. Rows of the history mixed in or put in their place would show in
  // the count or the heading.
  assert.equal(await rows(drafts).count(), 3);
  assert.equal(await drafts.getByRole('heading', { level: 1 }).innerText(), 'Drafts');
});
