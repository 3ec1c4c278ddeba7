/*
 * Follows customers and subscribers through their profile: clubs, corrections, message settings,
 * invites, tracking IDs and the check-out. `open` finds a person in the sandbox by full name and
 * opens a page with that person's ids, and `agree` confirms the question that a grave step asks.
 * Several journeys hold an answer back or change the sandbox in between, to prove that late or
 * foreign data doesn't undo what the user entered.
 */
import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { idsOf, nameOf } from '../sandbox/shop/people/people';
import type { Sandbox } from '../sandbox/server';
import { answer, journey, onPage, openPage, signIn, tap } from './journey';

/** Opens a page about somebody, as a link to it does. */
function open(page: Page, { world }: Sandbox, route: string, name: string): Promise<Locator> {
  // The name has to be the full one of somebody in the first shop; with no match there are no ids
  // to take.
  const ids = idsOf(world.shops[0].people.find((person) => nameOf(person) === name)!);
  return openPage(page, `${route}?${new URLSearchParams({ ...ids })}`);
}

const agree = (page: Page) => answer(page, "Yes, I'm Sure");

journey('a subscriber leaves the text club, joins the birthday club and is deleted', async ({ page, sandbox }) => {
  await signIn(page);
  const profile = await open(page, sandbox, 'cust-subs-profile', "Siobhan O'Brien");
  const textClub = profile.locator('ion-item', { hasText: 'Text Club:' });
  await textClub.getByRole('button', { name: 'Opt-out' }).click();
  await agree(page);
  await textClub.getByText('Stopped').waitFor();

  await open(page, sandbox, 'cust-subs-profile', "Kelly O'Brien");
  // `profile` is a locator and looks the page up anew at each use, so it serves for the second
  // person as well.
  await profile.getByText('Join Birthday Club').click();
  const club = await onPage(page, 'subscriber-join-birthday-club');
  const join = club.getByRole('button', { name: 'Join' });
  for (const [choice, value] of [['Month', 'MAR'], ['Date', '14']]) {
    // Checked before each choice: with nothing chosen, and with the month alone, joining must not
    // be possible.
    assert.ok(await join.isDisabled());
    await club.locator('ion-select', { hasText: choice }).click();
    await page.getByRole('radio', { name: value, exact: true }).click();
    await answer(page, 'OK');
  }
  await join.click();
  await onPage(page, 'cust-subs-profile');
  // MAR and 14 make 03/14.
  await profile.getByText('Birthday Club: 03/14').waitFor();

  await tap(profile, 'Cancel Account');
  await page.getByRole('button', { name: 'Delete subscriber and all their personal data' }).click();
  await page.getByText('This action will permanently delete').waitFor();
  await agree(page);
  const search = await onPage(page, 'customers');
  await search.getByRole('searchbox').fill('Kelly');
  // The search proves that the subscriber is gone from the shop, not just from the page that was
  // open.
  await search.locator('.empty', { hasText: 'No Record Found.' }).waitFor();
});

journey('a subscriber is corrected, with a number that can be called', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const profile = await open(page, sandbox, 'cust-subs-profile', "Siobhan O'Brien");
  await profile.getByText('Prefers a ride').waitFor();
  // Held before the form opens, so that the details arrive after the user has begun to type.
  const late = hold('get_single_customer_details');
  await profile.getByRole('button', { name: 'Edit' }).click();
  const form = await onPage(page, 'edit-subscriber-profile');
  const done = form.getByRole('button', { name: 'Done' });
  await form.getByLabel('Last Name').fill("O'Brien-Walsh");
  // The late details still say O'Brien. The heading at the end shows that they didn't replace the
  // new name.
  await late.release();

  // No area code in North America starts with 1, so 114 is refused where 614 passes.
  await form.getByLabel('Phone').fill('114-555-0187');
  await form.getByText('Please check the area code.').waitFor();
  assert.ok(await done.isDisabled());
  await form.getByLabel('Phone').fill('614-555-0187');
  // After the refusal the form keeps its entries, so the same button can simply be pressed again.
  sandbox.next('save_subscriber_profile', { refuse: { status: 'error', message: 'Not now.' } });
  await done.click();
  await page.getByText('Not now.').waitFor();
  await done.click();
  // The heading cuts long names: of "Siobhan O'Brien-Walsh" it keeps the first 15 characters and
  // adds dots.
  await (await onPage(page, 'cust-subs-profile')).getByRole('heading', { name: "Siobhan O'Brien..." }).waitFor();
});

journey('a message that no longer comes by e-mail comes by no text either, and what a customer declines himself stays off', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const profile = await open(page, sandbox, 'cust-subs-profile', "Siobhan O'Brien");
  await profile.getByText('Marketing Settings').waitFor();
  // Keeps the page on what it knew before the customer's own changes in the next step.
  const late = hold('get_single_customer_details');
  // The customer declines two kinds of e-mail while the user has the older settings before him.
  sandbox.world.shops[0].people[0].subscriber!.declined.push('enewsletter', 'appt_reminders_email');
  const settings = await open(page, sandbox, 'cust-subs-marketing-setting', "Siobhan O'Brien");
  const box = (name: string, checked: boolean) => settings.getByRole('checkbox', { name, checked });
  await box('Service Alerts: Email', true).click();
  // Giving up the e-mail takes the text with it, and the box is locked so that it can't be chosen
  // alone.
  await box('Service Alerts: Text', false).waitFor();
  assert.ok(await box('Service Alerts: Text', false).isDisabled());
  // The other way round there is no such tie: the text goes off, and the e-mail is still on after
  // the reload.
  await box('Promotions & Reward Alerts: Text', true).click();
  await settings.getByRole('button', { name: 'Update' }).click();
  // The answer comes only after Update was pressed, so the choices above were made on the old
  // settings.
  await late.release();
  await page.getByText('Marketing settings updated.').waitFor();
  // A reload shows what was really stored, not what the page remembers.
  await page.reload();
  await onPage(page, 'cust-subs-marketing-setting');
  await box('Service Alerts: Email', false).waitFor();
  // The user never touched this box. It is off because saving didn't overwrite what the customer
  // had declined.
  await box('eNewsletter: Email', false).waitFor();
  await box('Promotions & Reward Alerts: Email', true).waitFor();
  await box('Promotions & Reward Alerts: Text', false).waitFor();
  // Here the customer declined the e-mail himself, and the text stays on, unlike with the service
  // alerts above.
  await box('Appointment Reminders: Text', true).waitFor();
});

journey('an invite says where the shop is, and finds who has the number already', async ({ page, sandbox }) => {
  await signIn(page);
  const profile = await open(page, sandbox, 'cust-subs-profile', "Siobhan O'Brien");
  // The whole way to an invite, used twice: once for a number that is free and once for one that
  // is taken.
  const invite = async () => {
    await profile.getByText('Send Text Invite').click();
    await page.getByText('Send Shop Address').click();
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    await page.getByRole('button', { name: 'Key drop' }).click();
  };
  await invite();
  await page.getByText('The invite was sent.').waitFor();
  await page.locator('ion-modal').waitFor({ state: 'detached' });
  // The chosen address travels as the id of its location; "Key drop" is 2.
  assert.equal(sandbox.requests('send_text_message_invite')[0].post_data['drop_off_location_id'], '2');

  const [{ subscriber }] = sandbox.world.shops[0].people;
  // Gives Siobhan's subscriber the number that belongs to Grace Okonkwo. The reload below is
  // needed for the page to learn of it.
  subscriber!.club_phone = '614-555-0196';
  await page.reload();
  await onPage(page, 'cust-subs-profile');
  await invite();
  // Instead of sending, the app offers the subscriber who has the number already.
  await answer(page, 'View Subscriber');
  await profile.getByRole('heading', { name: 'Grace Okonkwo', level: 1 }).waitFor();
});

journey('a customer gets a tracking ID, and at check-out what he has saved up', async ({ page, sandbox }) => {
  await signIn(page);
  const profile = await open(page, sandbox, 'cust-subs-profile', "Siobhan O'Brien");
  const sheet = page.locator('ion-modal');
  await profile.getByText('Assign Tracking ID').click();
  await page.getByRole('button', { name: 'Winter Tire Changeover' }).click();
  await sheet.getByText('WT-101').click();
  // The second ID is only on the next part of the list. Loading it must not drop the first choice.
  await sheet.getByRole('button', { name: 'Load More' }).click();
  await sheet.getByText('WT-125').click();
  await sheet.getByRole('button', { name: 'Assign ID' }).click();
  await sheet.waitFor({ state: 'detached' });
  // One request assigns both: WT-101 has the id 88001 and WT-125 has 88025.
  assert.deepEqual(sandbox.requests('assign_tracking_id_to_customer')[0].post_data['selected_tracking_id'], ['88001', '88025']);

  await profile.getByRole('button', { name: 'Checkout scan' }).click();
  const turnTo = (name: string) => sheet.locator('ion-segment-button', { hasText: name }).click();
  await turnTo('Rebate');
  const amount = sheet.getByRole('textbox', { name: 'Amount to redeem' });
  // Digits count as cents, so this is $25.51, one cent above the balance of $25.50.
  await amount.fill('2551');
  await sheet.getByText('The amount cannot exceed the rebate balance.').waitFor();
  await amount.fill('2050');
  await sheet.getByRole('button', { name: 'Redeem Dollars' }).click();
  await agree(page);
  // $25.50 less the $20.50 redeemed leaves $5.00.
  await sheet.getByText('$5.00').waitFor();

  await turnTo('Coupons');
  const use = async () => {
    await sheet.getByText('$25 Off').click();
    await page.getByRole('button', { name: 'MARK AS USED' }).click();
    await agree(page);
  };
  // Refused once: the coupon has to stay in the list, or the second try would find nothing to tap.
  sandbox.next('coupon_mark_as_used', { refuse: { status: 'error', message: 'Not with this invoice.' } });
  await use();
  await page.getByText('Not with this invoice.').waitFor();
  await use();
  await page.getByText('The coupon was marked as used.').waitFor();
  // `count` doesn't wait, so it stands after the message that the coupon was used.
  assert.equal(await sheet.getByText('$25 Off').count(), 0);
});
