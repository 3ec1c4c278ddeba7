/*
 * Changes customer and subscriber records in a browser and checks the page, the requests and the
 * sandbox's own data. The journeys put trouble between request and answer: a refusal, a lost
 * answer, a record that arrives late, a change made meanwhile by somebody else. What the user
 * typed and what the server holds must both survive that. hold has to be set before the tap that
 * causes the request, and release decides when its answer arrives.
 */
import assert from 'node:assert/strict';
import { answer, atRest, journey, onPage, openPage, signIn, until } from './journey';

journey('a subscriber is linked to a customer record on file, and parted from it again', async ({ page, sandbox }) => {
  await signIn(page);
  const kelly = sandbox.world.shops[0].people.find(({ subscriber }) => subscriber?.first === 'Kelly')!.subscriber!;
  const address = `connect-to-customer-record?subscriber_id=${kelly.id}`;
  const search = await openPage(page, address);
  const find = async (word: string) => {
    await search.getByRole('searchbox').fill(word);
    await search.getByRole('button', { name: 'Search', exact: true }).click();
  };
  await find('nobody at all');
  await search.locator('.empty', { hasText: 'No Record Found.' }).waitFor();
  await find("conor o'b");
  await search.getByText("Conor O'Brien").click();
  await page.getByText('connect this subscriber to this customer record on file?').waitFor();
  await answer(page, 'Cancel');
  assert.equal(sandbox.requests('connect_subscriber_to_customer_record').length, 0);
  await search.getByText("Conor O'Brien").click();
  // It got through all the same: nobody links him to another one, too.
  sandbox.next('connect_subscriber_to_customer_record', { fail: 'lose' });
  await answer(page, "Yes, I'm Sure");
  const profile = await onPage(page, 'cust-subs-profile');

  // Who is linked already has nothing to search for.
  await page.evaluate((hash) => (location.hash = hash), `#/${address}`);
  // The search page is reached first and then gives way to the profile, so both are waited for in
  // turn.
  await onPage(page, 'connect-to-customer-record');
  await onPage(page, 'cust-subs-profile');

  await profile.getByText('Customer Record On File').click();
  const record = await onPage(page, 'customer-record');
  const disconnect = async () => {
    await record.getByRole('button', { name: 'Disconnect Manually' }).click();
    await page.locator('ion-alert').getByText("Kelly O'Brien").waitFor();
    await answer(page, "Yes, I'm Sure");
  };
  sandbox.next('disconnect_customer_record', { refuse: { status: 'error', message: 'Not now.' } });
  await disconnect();
  await page.getByText('Not now.').waitFor();
  await disconnect();
  await onPage(page, 'cust-subs-profile');
  await profile.getByRole('button', { name: "Kelly O'Brien" }).waitFor();
});

journey('a record is corrected without losing what is typed, or what a colleague has corrected, to a late record or a refusal', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const bev = sandbox.world.shops[0].people.find(({ customer }) => customer?.first === 'Beverly Ann')!.customer!;
  const record = await openPage(page, `customer-record?customer_id=${bev.id}`);
  // Set after the page has opened, so it is the request on the way to the form that is held. The
  // form is filled in, and tried once, before that answer is let go.
  const late = hold('get_single_customer_details');
  bev.street = '12 New Street';
  await record.getByRole('button', { name: 'Edit' }).click();
  const form = await onPage(page, 'edit-tolvane-customer');
  await form.getByLabel('Cell').fill('6145550187');
  await form.getByLabel('City').fill('Worthington');
  sandbox.next('save_tolvane_customer_profile', { refuse: { status: 'error', message: 'The shop software is busy.' } });
  await form.getByRole('button', { name: 'Done' }).click();
  await late.release();
  await page.getByText('The shop software is busy.').waitFor();
  // This change comes between the refusal and the second try, after the form was opened with the
  // old zip code.
  bev.zip = '43299';
  await form.getByRole('button', { name: 'Done' }).click();
  const profile = await onPage(page, 'cust-subs-profile');
  await profile.getByText('614-555-0187').waitFor();
  await profile.getByText('Worthington').waitFor();
  // Street and zip code were changed in the sandbox and not typed in the form; a save that sent
  // the form's older values would undo them.
  assert.deepEqual([bev.street, bev.zip], ['12 New Street', '43299']);
});

journey('a customer is invited to the text club, also with a number that somebody has already', async ({ page, sandbox }) => {
  await signIn(page);
  const tom = sandbox.world.shops[0].people.find(({ subscriber }) => subscriber?.last === 'Yoo')!.subscriber!;
  const club = await openPage(page, `subscriber-join-text-club?subscriber_id=${tom.id}`);
  const number = club.getByLabel('Cell Number');
  const send = async (phone: string, ...answers: string[]) => {
    await number.fill(phone);
    await club.getByRole('button', { name: 'Send Opt-in' }).click();
    await answer(page, ...answers);
  };
  await send('6145550142', 'No');
  // No empties the field, while Edit below leaves the number in it, now with hyphens: 6145550187
  // becomes 614-555-0187.
  await until(async () => !(await number.inputValue()));
  await send('6145550187', 'Edit');
  assert.equal(await number.inputValue(), '614-555-0187');
  assert.equal(sandbox.requests('save_subscriber_cellphone').length, 0);
  await send('6145550142', 'Yes', 'Ok');
  await onPage(page, 'cust-subs-profile');
  // What is sent is the bare digits, without the hyphens that the field shows.
  assert.equal(sandbox.requests('save_subscriber_cellphone')[0].post_data['subs_phone'], '6145550142');
});

journey('an e-mail invite goes to a free address, and an address in use leads to whose it is', async ({ page, sandbox }) => {
  await signIn(page);
  const [{ customer }] = sandbox.world.shops[0].people;
  const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
  await profile.getByText('Send Email Invite').click();
  const email = page.getByRole('textbox', { name: 'Email' });
  const send = page.getByRole('button', { name: 'Send', exact: true });
  const isOwn = async () => (await email.inputValue()) === customer!.email;
  await until(isOwn);
  // An address alone is not enough to send. The click further down waits until the button is
  // enabled, after Ask for a Review has been chosen.
  assert.ok(await send.isDisabled());
  await page.getByText('Ask for a Review').click();
  await email.fill('grace.okonkwo@mail.example');
  await send.click();
  await answer(page, 'Try Another Email');
  await until(isOwn);
  // Nobody is invited twice unasked.
  sandbox.next('send_email_invite', { fail: 'lose' });
  await send.click();
  // Time has to pass between two taps on the same place for the second to count.
  await atRest(page);
  await send.click();
  await answer(page, 'Yes');
  await page.getByText('The invite was sent to').waitFor();
  await page.locator('ion-modal').waitFor({ state: 'detached' });
});

journey('a status is saved where it stands', async ({ page, sandbox, hold }) => {
  await signIn(page, 'ruth.adeyemi');
  const { customer } = sandbox.world.shops[1].people.find(({ customer }) => customer)!;
  const record = await openPage(page, `customer-record?customer_id=${customer!.id}`);
  const lost = record.getByRole('button', { name: 'Lost' });
  // Positions are measured from the edge of the window, so the button is scrolled into view first;
  // a scroll made by the click itself would shift them.
  await lost.scrollIntoViewIfNeeded();
  const place = await lost.boundingBox();
  const late = hold('get_single_customer_details');
  await lost.click();
  await late.asked;
  // Matches the button only when it is the pressed one, so status and place are checked together,
  // here while the record is still being read again and below once it has been let go.
  assert.deepEqual(await lost.and(record.getByRole('button', { pressed: true })).boundingBox(), place);
  await late.release();
  assert.deepEqual(await lost.and(record.getByRole('button', { pressed: true })).boundingBox(), place);
});
