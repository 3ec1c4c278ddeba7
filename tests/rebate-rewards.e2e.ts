/*
 * Follows rebate dollars and reward stars through adding, removing, redeeming and undoing, and
 * compares the balance shown with the sums worked out by hand. Some changes are booked straight
 * into the sandbox, as if made at another counter, so that the app's balance is out of date. Other
 * replies are held or lost to see that nothing is booked twice and no older balance replaces a
 * newer one. The amounts build on each other within a journey, so its steps cannot be reordered
 * without new sums.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import type { Sandbox } from '../sandbox/server';
import { book, rebateOf } from '../sandbox/shop/loyalty/points';
import { idsOf, nameOf } from '../sandbox/shop/people/people';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

/**
 * Takes the first person of that name in the first shop. The name must exist, as the callers use
 * the result unchecked.
 */
const find = ({ world }: Sandbox, name: string) => world.shops[0].people.find((person) => nameOf(person) === name)!;

/** Opens a page about somebody, as a link to it does. */
function open(page: Page, sandbox: Sandbox, route: string, name: string) {
  const { customer_id, subscriber_id } = idsOf(find(sandbox, name));
  // The customer's id goes first, and the subscriber's is used only for somebody without a
  // customer record.
  return openPage(page, `${route}?${new URLSearchParams(customer_id ? { customer_id } : { subscriber_id })}`);
}

journey('rebate dollars are added once, are there at check-out, and come back when their use is undone', async ({ page, sandbox, hold }) => {
  const [shop] = sandbox.world.shops;
  /** Changes the balance by so many cents at another counter. */
  const elsewhere = (amount: number) => {
    // Looks the account up at the call and books in cents: -1000 takes $10.00 away. The app is not
    // told.
    const account = rebateOf(find(sandbox, "Siobhan O'Brien"), shop);
    book(shop, account, { reason: 'checkout', text: 'Used At Checkout', amount });
  };
  await signIn(page);
  const rebate = await open(page, sandbox, 'cust-subs-rebate', "Siobhan O'Brien");
  const balance = rebate.locator('points-balance');
  await balance.getByText('$25.50').waitFor();
  await tap(rebate, 'ADD or REMOVE rebate dollars');
  const sheet = page.locator('ion-modal');
  const amount = sheet.getByLabel('Amount($)');
  // 2551 is read as $25.51, one cent more than the balance. The page itself turns this down and
  // sends nothing.
  await amount.fill('2551');
  await tap(sheet, 'Remove');
  await page.getByText('Sorry, balance not sufficient to remove $25.51').waitFor();
  // The balance is really $15.50 now while the page still shows $25.50. Removing $25.50 therefore
  // passes the page's check and is refused by the server, after which the sheet shows the true
  // amount.
  elsewhere(-1000);
  await amount.fill('2550');
  await tap(sheet, 'Remove');
  await sheet.getByText('$15.50').waitFor();
  elsewhere(1000);
  await amount.fill('-5');
  // A negative amount must leave nothing to press; adding and removing have buttons of their own.
  await until(() => sheet.getByRole('button', { name: 'Add' }).isDisabled());
  await amount.fill('5');
  await sheet.getByText('Add or remove $5.00').waitFor();
  const late = hold('add_manually_rebate_balance');
  // A double click while the reply is held must still book once: $25.50 and $5.00 make $30.50.
  await sheet.getByRole('button', { name: 'Add' }).dblclick();
  await late.asked;
  await late.release();
  await balance.getByText('$30.50').waitFor();
  await sheet.waitFor({ state: 'detached' });
  assert.deepEqual(sandbox.requests('add_manually_rebate_balance').map(({ post_data }) => post_data['amount']), ['5.00']);
  // Only the attempt with $25.50 got as far as the server; the one with $25.51 did not.
  assert.equal(sandbox.requests('remove_manually_rebate_balance').length, 1);

  const profile = await open(page, sandbox, 'cust-subs-profile', "Siobhan O'Brien");
  await profile.getByRole('button', { name: 'Checkout scan' }).click();
  await sheet.locator('ion-segment-button', { hasText: 'Rebate' }).click();
  await sheet.getByText('$30.50').waitFor();
  const redeemed = sheet.getByRole('textbox', { name: 'Amount to redeem' });
  // Takes the $30.50 down to $20.50 behind the page's back, so redeeming all of it has to fail and
  // show what is left.
  elsewhere(-1000);
  await redeemed.fill('3050');
  await tap(sheet, 'Redeem Dollars');
  await answer(page, "Yes, I'm Sure");
  await sheet.getByText('$20.50').waitFor();
  elsewhere(1000);
  // Nobody heard that it was done: the balance tells.
  sandbox.next('redeem_rebate_balance', { fail: 'lose' });
  // Elsewhere has put the $10.00 back, so $20.50 out of $30.50 leaves $10.00. The answer is lost,
  // and the sheet has to find this out from the balance.
  await redeemed.fill('2050');
  await sheet.getByRole('button', { name: 'Redeem Dollars' }).click();
  // What is typed while the question comes is not what it asks.
  await redeemed.fill('2');
  await answer(page, "Yes, I'm Sure");
  await sheet.getByText('$10.00').waitFor();
  // Had the 2 typed meanwhile been taken, the balance would differ. The field is emptied once the
  // dollars are redeemed.
  assert.equal(await redeemed.inputValue(), '');
  await tap(sheet, 'Close');
  await sheet.waitFor({ state: 'detached' });

  await open(page, sandbox, 'cust-subs-rebate', "Siobhan O'Brien");
  await balance.getByText('$10.00').waitFor();
  // Several entries bear this text, as elsewhere books under it too. The first must be the $20.50
  // just redeemed, since undoing it has to lead from $10.00 back to $30.50.
  await rebate.getByText('Used At Checkout').first().click();
  await answer(page, 'Undo Used', 'Yes');
  await balance.getByText('$30.50').waitFor();
});

journey('stars that make a reward are added after a question, and earning is turned off only when the server agrees', async ({ page, sandbox }) => {
  await signIn(page);
  const rewards = await open(page, sandbox, 'cust-subs-rewards', "Siobhan O'Brien");
  const balance = rewards.locator('points-balance b');
  const stars = Number(await balance.innerText());
  await tap(rewards, 'ADD or REMOVE stars');
  const sheet = page.locator('ion-modal');
  // Tops the count up to 400, which is refused as too many at once.
  await sheet.getByLabel('Amount').fill(String(400 - stars));
  await tap(sheet, 'Add');
  await page.getByText('Please try again with a lower quantity of stars.').waitFor();
  // Tops the count up to 207. A reward takes 200 of them, which leaves 7, and 193 more until the
  // next.
  await sheet.getByLabel('Amount').fill(String(207 - stars));
  await tap(sheet, 'Add');
  await answer(page, 'No, cancel');
  // Saying no to the question must send nothing at all.
  assert.equal(sandbox.requests('add_manually_reward_star').length, 0);
  // What may have been done is not done again without a look at the balance.
  sandbox.next('add_manually_reward_star', { fail: 'lose' });
  // The same amount is still in the sheet. Although the answer is lost, the page has to show 7
  // stars and not add them again.
  await tap(sheet, 'Add');
  await answer(page, "Yes, I'm sure");
  await rewards.getByText('193 Stars until your next star reward').waitFor();
  assert.equal(await balance.innerText(), '7');
  await sheet.waitFor({ state: 'detached' });
  await rewards.getByText('Reward Earned').click();
  await (await onPage(page, 'cust-subs-coupon-detail')).getByText('Any Service').waitFor();
  await openPage(page, 'dashboard');
  await open(page, sandbox, 'cust-subs-rewards', "Siobhan O'Brien");

  const toggle = rewards.getByRole('switch', { name: 'Reward Earning Status' });
  await toggle.click();
  await answer(page, 'No');
  // The tap may have moved the switch already, so it is polled until it is on again after the No.
  await until(() => toggle.isChecked());
  await toggle.click();
  await answer(page, 'Yes');
  await until(async () => !(await toggle.isChecked()));
  // Without earning there are no stars to add, so the button goes as well.
  assert.equal(await rewards.getByRole('button', { name: 'ADD or REMOVE stars' }).count(), 0);
});

journey('who has no record on file sees what is missing, and can be enrolled where none is needed', async ({ page, sandbox }) => {
  await signIn(page);
  const rebate = await open(page, sandbox, 'cust-subs-rebate', "Kelly O'Brien");
  // Kelly has no customer record, and the rebate page asks about that first. Declining leaves the
  // page open, with a link to connect one.
  await answer(page, 'Cancel');
  await rebate.getByText('Connect To Customer Account').click();
  await answer(page, "Search by Kelly O'Brien");
  await onPage(page, 'connect-to-customer-record');

  const rewards = await open(page, sandbox, 'cust-subs-rewards', "Kelly O'Brien");
  // Rewards need no customer record: enrolling works right here and brings the 50 stars of the
  // welcome bonus.
  await rewards.getByText('Manually Enroll').click();
  await answer(page, 'Yes');
  await rewards.getByText('Welcome Bonus').waitFor();
  assert.equal(await rewards.locator('points-balance b').innerText(), '50');
});

journey("a balance is the open person's own, and holds what was saved while its page was left", async ({ page, sandbox, hold }) => {
  await signIn(page);
  const late = hold('get_customer_rebate_list');
  const rebate = await open(page, sandbox, 'cust-subs-rebate', "Siobhan O'Brien");
  await late.asked;
  // Nothing has been saved up by the next member.
  const [, other] = sandbox.world.shops[0].people.filter(({ customer, subscriber }) => customer && subscriber);
  // The second person with both records, whose balance is zero. Siobhan's list is still held, so
  // her $25.50 would stand out if it came up here.
  await open(page, sandbox, 'cust-subs-rebate', nameOf(other));
  const balance = rebate.locator('points-balance');
  await balance.getByText('$0.00').waitFor();
  await late.release();
  // Checked again after the release, because that is when the late list could overwrite the wrong
  // page.
  await balance.getByText('$0.00').waitFor();

  await open(page, sandbox, 'cust-subs-rebate', "Siobhan O'Brien");
  await tap(rebate, 'ADD or REMOVE rebate dollars');
  await page.locator('ion-modal').getByLabel('Amount($)').fill('100');
  const saving = hold('add_manually_rebate_balance');
  await tap(page.locator('ion-modal'), 'Add');
  await saving.asked;
  // Nothing is unsaved by now.
  await page.evaluate(() => history.back());
  // Back leads to the other member, whose balance must not show the dollar being saved for
  // Siobhan.
  await balance.getByText('$0.00').waitFor();
  await open(page, sandbox, 'cust-subs-rebate', "Siobhan O'Brien");
  // The reply is still held, but the dollar is booked: $25.50 and $1.00. When the reply comes it
  // must not be added once more to make $27.50.
  await balance.getByText('$26.50').waitFor();
  await saving.release();
  await page.getByText('$1.00 were added.').waitFor();
  await balance.getByText('$26.50').waitFor();

  // The reply to an earlier use tells an older balance.
  const sheet = page.locator('ion-modal');
  // Starts from the coupon list, so that going back afterwards ends on the page before it. The
  // amount is given in cents.
  const redeem = async (cents: string) => {
    await open(page, sandbox, 'cust-subs-coupon-list', "Siobhan O'Brien");
    await tap(rebate, 'Checkout scan & Rewards');
    await sheet.locator('ion-segment-button', { hasText: 'Rebate' }).click();
    await sheet.getByRole('textbox').fill(cents);
    await tap(sheet, 'Redeem Dollars');
    await answer(page, "Yes, I'm Sure");
  };
  // Only the first use is held; the second one goes through while it waits.
  const first = hold('redeem_rebate_balance');
  await redeem('100');
  await first.asked;
  await page.evaluate(() => history.back());
  await onPage(page, 'cust-subs-rebate');
  // $26.50 less $1.00 and less $2.00 is $23.50. The held reply still tells of $25.50, and must
  // announce its dollar without putting that balance back.
  await redeem('200');
  await sheet.getByText('$23.50').waitFor();
  await first.release();
  await page.getByText('$1.00 were redeemed.').waitFor();
  await sheet.getByText('$23.50').waitFor();
});
