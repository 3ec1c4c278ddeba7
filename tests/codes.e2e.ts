/*
 * Plays the handling of tracking codes and of a membership in a browser, with customers picked
 * from the sandbox's first shop. Answers are refused or lost on purpose, and the page is then
 * expected to show how things really stand on the server. The steps with codes build on one
 * another: the code that is assigned is the one taken back, and an activated code is opened from
 * the same list afterwards.
 */
import assert from 'node:assert/strict';
import { members } from '../sandbox/shop/loyalty/loyalty';
import { answer, journey, onPage, openPage, signIn } from './journey';

journey('a code is given to somebody and taken back, and what a friend brought is rewarded once', async ({ page, sandbox }) => {
  await signIn(page);
  const { customer } = members(sandbox.world.shops[0])[2];
  const list = await openPage(page, `cust-subs-tracking-id-list?customer_id=${customer!.id}&tracking_activated_mode=0`);
  await list.getByRole('button', { name: 'Assign ID' }).click();
  await answer(page, 'Assign Custom Tracking ID');
  const sheet = page.locator('app-assign-tracking-id');
  // Only the digits remain: 4-4a21 becomes 4421, the number looked for in the list below.
  await sheet.getByLabel('Enter Tracking ID').fill('4-4a21');
  // The second click of the pair must not send a second request; the requests are counted below.
  await sheet.getByRole('button', { name: 'Assign ID' }).dblclick();
  await list.getByText('Tracking ID: 4421').click();
  assert.equal(sandbox.requests('assign_tracking_id_to_customer').length, 1);

  const code = await onPage(page, 'cust-subs-voucher-code-detail');
  await code.getByText('No code history.').waitFor();
  // The refusal leaves the code assigned, so the same button can be tapped again.
  sandbox.next('undo_tracking_id_assignment', { refuse: { status: 'error', message: 'This code has just been used.' } });
  await code.getByRole('button', { name: 'Undo ID Assignment' }).click();
  await answer(page, "Yes, I'm Sure");
  await page.getByText('This code has just been used.').waitFor();
  // Also without an answer the list tells whose it is.
  sandbox.next('undo_tracking_id_assignment', { fail: 'lose' });
  await code.getByRole('button', { name: 'Undo ID Assignment' }).click();
  await answer(page, "Yes, I'm Sure");
  await onPage(page, 'cust-subs-tracking-id-list');
  await list.getByText('Tracking ID: 4421').waitFor({ state: 'detached' });

  // Anchored at the start, so that a segment with Activated further on in its text is not taken.
  await list.locator('ion-segment-button', { hasText: /^\s*Activated/ }).click();
  // As long as a hand presses: no message that is there may come under it meanwhile.
  await list.locator('code-row').first().click({ delay: 100 });
  await onPage(page, 'cust-subs-voucher-code-detail');
  // Without an answer the history tells that it was sent.
  sandbox.next('send_referral_reward_coupon_from_tracking_id_pages', { fail: 'lose' });
  await code.getByRole('heading', { name: 'Activated' }).click({ button: 'right' });
  await answer(page, 'Send Referral Reward', "Yes, I'm Sure");
  await code.getByText("Thanks! Here's your reward!").waitFor();
});

journey('a member sees what the membership brings, and who is none is invited', async ({ page, sandbox }) => {
  await signIn(page);
  const [shop] = sandbox.world.shops;
  const [member] = members(shop);
  const membership = await openPage(page, `cust-subs-membership?customer_id=${member.customer!.id}`);
  await membership.getByText('Enrolled (Active Membership)').waitFor();
  await membership.getByRole('button', { name: 'Terms' }).click();
  const sheet = page.locator('app-membership-terms');
  await sheet.getByText('One membership a household.').waitFor();
  await sheet.locator('ion-segment-button', { hasText: 'Coupons' }).click();
  await sheet.getByRole('button', { name: 'preview' }).first().click();
  await page.getByText('Sample Only').waitFor();
  await page.goBack();

  // The search compares the objects themselves, so it counts on members returning the same persons
  // that stand in people; copies would let a member through. The customer record is required
  // because its id opens the page.
  const other = shop.people.find((person) => person.customer && !members(shop).includes(person))!;
  await openPage(page, `cust-subs-membership?customer_id=${other.customer!.id}`);
  await membership.getByText('Not enrolled in membership').waitFor();
  await membership.getByText('VIP Membership').waitFor();
  await membership.getByText('Send Email Invite').click();
  await page.locator('ion-modal').getByText('Invite').first().waitFor();
});
