import assert from 'node:assert/strict';
import { journey, onPage, openPage, signIn } from './journey';

journey('a subscriber is linked to a customer record on file, and parted from it again', async ({ page, sandbox }) => {
  await signIn(page);
  const kelly = sandbox.world.shops[0].people.find(({ subscriber }) => subscriber?.first === 'Kelly')!.subscriber!;
  const address = `connect-to-customer-record?subscriber_id=${kelly.id}`;
  const search = await openPage(page, address);
  const find = async (word: string) => {
    await search.getByRole('searchbox').fill(word);
    await search.getByRole('button', { name: 'Search', exact: true }).click();
  };
  const answer = async (text: string) => {
    await page.getByRole('button', { name: text }).click();
    await page.locator('ion-alert').waitFor({ state: 'detached' });
  };
  await find('nobody at all');
  await search.getByText('No Record Found.').waitFor();
  await find("conor o'b");
  await search.getByText("Conor O'Brien").click();
  await page.getByText('connect this subscriber to this customer record on file?').waitFor();
  await answer('Cancel');
  assert.equal(sandbox.requests('connect_subscriber_to_customer_record').length, 0);
  await search.getByText("Conor O'Brien").click();
  await answer("Yes, I'm Sure");
  const profile = await onPage(page, 'cust-subs-profile');

  // Who is linked already has nothing to search for.
  await page.evaluate((hash) => (location.hash = hash), `#/${address}`);
  await onPage(page, 'connect-to-customer-record');
  await onPage(page, 'cust-subs-profile');

  await profile.getByText('Customer Record On File').click();
  const record = await onPage(page, 'customer-record');
  const disconnect = async () => {
    await record.getByRole('button', { name: 'Disconnect Manually' }).click();
    await page.locator('ion-alert').getByText("Kelly O'Brien").waitFor();
    await answer("Yes, I'm Sure");
  };
  sandbox.next('disconnect_customer_record', { refuse: { status: 'error', message: 'Not now.' } });
  await disconnect();
  await page.getByText('Not now.').waitFor();
  await disconnect();
  await onPage(page, 'cust-subs-profile');
  await profile.getByRole('button', { name: "Kelly O'Brien" }).waitFor();
});
