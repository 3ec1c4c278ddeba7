/*
 * Drives the customers list as a user would: typing a search, scrolling through pages of rows,
 * opening a profile and coming back. Each journey signs in and opens a page, then works inside the
 * page element that openPage or onPage gave it, which is why that element is fetched again after a
 * trip to another page. The screen is compared with the get_all_customer_list requests that the
 * sandbox has recorded. To put the app in an awkward moment, hold keeps an answer back and
 * sandbox.next spoils the next one, so both have to be set before the step that sends the request.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { nameOf } from '../sandbox/shop/people/people';
import { drawn, journey, middleRow, onPage, openPage, scrollTo, signIn, tap, until } from './journey';

const box = (customers: Locator) => customers.getByRole('searchbox');
const names = (customers: Locator) => customers.locator('person-row h2').allTextContents();
/**
 * hasText matches part of a row's text and ignores case, so a short name may fit several rows.
 * Playwright refuses to wait for or click an ambiguous locator, hence first() wherever more than
 * one row may match.
 */
const found = (customers: Locator, name: string) => customers.locator('person-row', { hasText: name });

journey('a person is found by three letters, and the way back leads to the same rows', async ({ page, sandbox, hold }) => {
  await signIn(page);
  let customers = await openPage(page, 'customers');
  await box(customers).pressSequentially('mai');
  await customers.getByRole('button', { name: 'Cancel' }).waitFor();
  await customers.locator('person-row').first().waitFor();

  // Down into the third page, each of which comes when the end is near.
  const lastAsked = () => sandbox.requests('get_all_customer_list').at(-1)!.post_data;
  // Each round scrolls to the end again until the newest request is for page 3, for example 1,
  // then 2, then 3. The loop ends when that page is asked for, not when it has come, so the
  // loading text has to go before a row is picked.
  while (Number(lastAsked()['page']) < 3) {
    await scrollTo(customers, 'Bottom');
  }
  await customers.getByText('Loading more customers...').waitFor({ state: 'hidden' });
  // The row's text and its height on the screen are kept here, to be compared with the middle row
  // after the way back.
  const { text, y, click } = await middleRow(customers);
  await click();
  const profile = await onPage(page, 'cust-subs-profile');
  await profile.getByText(text.split('\n')[0]).first().waitFor();

  // Held before "Back" is tapped, so the rows compared below cannot owe their place to a fresh
  // answer. The request itself is awaited further down, once the old rows have been checked.
  const { asked } = hold('get_all_customer_list');
  await profile.getByRole('button', { name: 'Back' }).click();
  customers = await onPage(page, 'customers');
  assert.equal(await box(customers).inputValue(), 'mai');
  // The position may settle a little after the page appears, so it is polled. Only then is it
  // worth comparing which row stands there.
  await until(async () => (await middleRow(customers)).y === y);
  assert.equal((await middleRow(customers)).text, text);
  await asked;
  const { page: last, is_background_load } = lastAsked();
  // One more page may have come on the way out.
  assert.ok(Number(last) >= 3 && is_background_load);

  // The next word takes the place of the last, and "Cancel" leaves the cursor in the box.
  await page.keyboard.type('dwayne');
  await found(customers, 'Dwayne Pruitt').waitFor();
  await customers.getByRole('button', { name: 'Cancel' }).click();
  // The keyboard types into whatever has the focus. That "rosa" ends up alone in the box shows
  // both that "Cancel" emptied it and that the cursor stayed.
  await page.keyboard.type('rosa');
  await found(customers, 'Rosa Delgado').waitFor();
  assert.equal(await box(customers).inputValue(), 'rosa');
});

journey('who is found after a long scroll is there on the way back, and while the tab loads anew', async ({ page, hold }) => {
  await signIn(page);
  let customers = await openPage(page, 'customers');
  await customers.locator('person-row').first().waitFor();
  await scrollTo(customers, 'Bottom');
  await box(customers).pressSequentially('grace ok');
  await found(customers, 'Grace Okonkwo').click();
  const profile = await onPage(page, 'cust-subs-profile');
  await profile.getByRole('button', { name: 'Back' }).click();
  customers = await onPage(page, 'customers');
  await found(customers, 'Grace Okonkwo').waitFor();

  // With the answer held, the tap on the tab starts a reload that stays open. Waiting for the
  // request and then for the drawing makes sure that the names are read in the middle of it.
  const { asked } = hold('get_all_customer_list');
  await customers.getByRole('tab', { name: 'Customers' }).click();
  await asked;
  await drawn(page);
  assert.deepEqual(await names(customers), ['Grace Okonkwo']);
});

journey('whoever shares an address is found from a page, and each way back leads to the search from which it came', async ({ page, sandbox }) => {
  await signIn(page);
  const { id } = sandbox.world.shops[0].people.find((person) => nameOf(person) === "Siobhan O'Brien")!.customer!;
  await (await openPage(page, `cust-subs-profile?customer_id=${id}`)).getByRole('button', { name: 'clintonvillepress' }).first().click();
  await tap(page, 'Search Related Items');
  await tap(page, 'Search Related Customers');
  await found(await onPage(page, 'customers'), "Siobhan O'Brien").first().waitFor();

  // Two rounds put two searches and two profiles behind each other. "Back" from the second profile
  // must lead to "delgado", and a page that remembered only the first search would show "pruitt".
  for (const [word, name] of [['pruitt', 'Dwayne Pruitt'], ['delgado', 'Rosa Delgado']]) {
    await page.getByRole('tab', { name: 'Customers' }).click();
    const customers = await onPage(page, 'customers');
    await box(customers).fill(word);
    await found(customers, name).click();
    await (await onPage(page, 'cust-subs-profile')).getByRole('heading', { name, level: 1 }).waitFor();
  }
  await tap(await onPage(page, 'cust-subs-profile'), 'Back');
  assert.equal(await box(await onPage(page, 'customers')).inputValue(), 'delgado');
});

journey('a screen that the first page does not fill gets the next', async ({ page, sandbox }) => {
  await signIn(page);
  // Set before the list is opened, so it has this height from its first row on. The second request
  // then has to come without any scrolling.
  await page.setViewportSize({ width: 1440, height: 2000 });
  await openPage(page, 'customers');
  await until(() => sandbox.requests('get_all_customer_list').length === 2);
});

journey('a phone number is searched once it is complete, and each type keeps its word', async ({ page, sandbox }) => {
  await signIn(page);
  const customers = await openPage(page, 'customers');
  // This word is left in the box on purpose: it must be there again when the type goes from phone
  // to email at the end.
  await box(customers).pressSequentially('kim');
  await found(customers, 'Kim').first().waitFor();

  await customers.locator('ion-segment-button', { hasText: 'Phone' }).click();
  await customers.getByPlaceholder('Search by Phone Number').first().waitFor();
  // Counted once the phone box is there, so the search for "kim" is not included. Ten digits may
  // add one request: if 3 were made before, there must be 4 afterwards, not 13.
  const before = sandbox.requests('get_all_customer_list').length;
  await box(customers).pressSequentially('6145550142', { delay: 40 });
  await found(customers, "Siobhan O'Brien").waitFor();
  // The digits were typed without dashes, so the box itself must have turned 6145550142 into
  // 614-555-0142.
  assert.equal(await box(customers).inputValue(), '614-555-0142');
  assert.equal(sandbox.requests('get_all_customer_list').length, before + 1);

  await box(customers).fill('614-555-0187');
  await customers.locator('.empty', { hasText: 'No Record Found.' }).waitFor();

  await customers.locator('ion-segment-button', { hasText: 'Email' }).click();
  await until(async () => (await box(customers).inputValue()) === 'kim');
});

journey('what an older search found late is not shown', async ({ page, hold }) => {
  await signIn(page);
  const customers = await openPage(page, 'customers');
  await found(customers, "Siobhan O'Brien").waitFor();
  // The hold must catch the first search and not the second, so its request is awaited before the
  // next word is filled in.
  const late = hold('get_all_customer_list');
  await box(customers).fill('dwayne');
  await late.asked;
  await box(customers).fill('okonkwo');
  await found(customers, 'Grace Okonkwo').waitFor();
  // Released only after the newer result is on the screen, so the older answer comes last and has
  // its chance to replace the rows.
  await late.release();
  assert.deepEqual(await names(customers), ['Grace Okonkwo']);
});

journey('a search that was refused or got no answer can be tried again', async ({ page, sandbox }) => {
  await signIn(page);
  const customers = await openPage(page, 'customers');
  await found(customers, "Siobhan O'Brien").waitFor();

  // Three attempts follow from here: the filled word is refused with a message, the first "Try
  // again" gets a 500, and the second goes through. The second failure is set only after the first
  // has been shown.
  sandbox.next('get_all_customer_list', { refuse: { status: 'error', message: 'The search is busy.' } });
  await box(customers).fill('grace');
  await page.getByText('The search is busy.').waitFor();
  sandbox.next('get_all_customer_list', { fail: 500 });
  await customers.getByRole('button', { name: 'Try again' }).click();
  await customers.getByRole('button', { name: 'Try again' }).click();
  await found(customers, 'Grace Okonkwo').waitFor();

  // This time rows are already on the screen when the reload fails, so the failure is told in the
  // footer. Tapping it loads again, and as nothing is spoiled any more, the message goes.
  sandbox.next('get_all_customer_list', { fail: 500 });
  await customers.getByRole('tab', { name: 'Customers' }).click();
  // Not behind the last row, which may be far away.
  const stale = customers.locator('ion-footer').getByText('Changes could not be loaded.');
  await stale.click();
  await stale.waitFor({ state: 'detached' });
});
