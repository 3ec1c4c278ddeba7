import assert from 'node:assert/strict';
import { journey, onPage, openPage, signIn } from './journey';

journey('a subscriber is linked to a customer record on file', async ({ page, sandbox }) => {
  await signIn(page);
  const kelly = sandbox.world.shops[0].people.find(({ subscriber }) => subscriber?.first === 'Kelly')!.subscriber!;
  const address = `connect-to-customer-record?subscriber_id=${kelly.id}`;
  const search = await openPage(page, address);
  const find = async (word: string) => {
    await search.getByRole('searchbox').fill(word);
    await search.getByRole('button', { name: 'Search', exact: true }).click();
  };
  await find('nobody at all');
  await search.getByText('No Record Found.').waitFor();
  await find("conor o'b");
  const answer = async (text: string) => {
    await search.getByText("Conor O'Brien").click();
    await page.getByText('connect this subscriber to this customer record on file?').waitFor();
    await page.getByRole('button', { name: text }).click();
  };
  await answer('Cancel');
  await page.locator('ion-alert').waitFor({ state: 'detached' });
  assert.equal(sandbox.requests('connect_subscriber_to_customer_record').length, 0);
  await answer("Yes, I'm Sure");
  const profile = await onPage(page, 'cust-subs-profile');
  await profile.getByText("Conor O'Brien").first().waitFor();

  // Who is linked already has nothing to search for.
  await page.evaluate((hash) => (location.hash = hash), `#/${address}`);
  await onPage(page, 'cust-subs-profile');
});
