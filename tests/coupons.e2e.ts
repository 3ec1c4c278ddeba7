/*
 * Uses coupons, gives them back and prints them in a browser, for one customer with many of them.
 * The sandbox drops, holds back or refuses answers, and the list must then agree with what really
 * happened to the coupon. A locator such as row is looked up afresh at each use, so it serves the
 * unused and the used list alike. A count of zero means something only after another coupon has
 * shown that the list is filled.
 */
import assert from 'node:assert/strict';
import { coupons } from '../sandbox/shop/loyalty/coupons';
import { idsOf } from '../sandbox/shop/people/people';
import type { Sandbox } from '../sandbox/server';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

/** Siobhan, who has many coupons, one of them for having been sent by Patrick. */
const address = ({ world }: Sandbox, route: string) => `${route}?${new URLSearchParams({ ...idsOf(world.shops[0].people[0]) })}`;
const sure = "Yes, I'm Sure";

journey('a coupon is used from the list, comes back when nobody heard of it, and is given back', async ({ page, sandbox, hold }) => {
  await signIn(page);
  sandbox.next('get_single_customer_details', { fail: 500 });
  const list = await openPage(page, address(sandbox, 'cust-subs-coupon-list'));
  // Whose they are has to be known before one is used.
  await list.getByText('Retry').click();
  await list.getByRole('heading', { name: "Siobhan O'Brien" }).waitFor();
  const row = list.locator('coupon-row', { hasText: '$25 Off' });
  const use = async () => {
    await row.click({ button: 'right' });
    await answer(page, 'Mark As Used', sure);
  };
  sandbox.next('coupon_mark_as_used', { fail: 'drop' });
  await use();
  await page.getByText('There was no answer').waitFor();
  await row.waitFor();

  // Whoever leaves meanwhile does not find it there again.
  const late = hold('coupon_mark_as_used');
  await use();
  // Waits until the request has arrived, so that the list is left with the use under way and its
  // answer still held back.
  await late.asked;
  await list.getByText('Profile').click();
  await (await onPage(page, 'cust-subs-profile')).getByText('Coupons').click();
  await onPage(page, 'cust-subs-coupon-list');
  await list.getByText('10% Off').waitFor();
  assert.equal(await row.count(), 0);

  await list.locator('ion-segment-button', { hasText: 'Used/Exp.' }).click();
  await row.click();
  const coupon = await onPage(page, 'cust-subs-coupon-detail');
  await tap(coupon, 'UNDO MARK AS USED');
  await answer(page, sure);
  const unused = coupon.getByRole('button', { name: 'MARK AS USED', exact: true });
  await unused.waitFor();
  // The first answer comes last.
  await late.release();
  await page.getByText('The coupon was marked as used.').waitFor();
  // The answer to the first request arrives after the undo and still brings its message, but it
  // must not turn the coupon back into a used one.
  await unused.waitFor();
  await tap(coupon, 'Back');
  await onPage(page, 'cust-subs-coupon-list');
  // The list still shows the used ones, as Un-used is tapped only further down; $25 Off must be
  // gone from here because it was given back.
  await list.getByText('$15 Off').waitFor();
  assert.equal(await row.count(), 0);

  // A colleague was quicker.
  const mine = coupons(sandbox.world.shops[0]).find(({ title }) => title === 'Tires')!;
  await list.locator('ion-segment-button', { hasText: 'Un-used' }).click();
  await list.getByText('10% Off').click({ button: 'right' });
  // Changes the sandbox's data directly, with the menu already open on the page. The use is then
  // refused, and still the coupon has to leave the list.
  mine.used = mine.added;
  sandbox.next('coupon_mark_as_used', { refuse: { status: 'error', message: 'It was used already.' } });
  await answer(page, 'Mark As Used', sure);
  await page.getByText('It was used already.').waitFor();
  await until(async () => !(await list.getByText('10% Off').count()));
});

journey('a friend gets his reward once, and the coupon is printed with its barcode', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, address(sandbox, 'cust-subs-coupon-list'));
  await list.getByText('Your First Visit').click();
  const coupon = await onPage(page, 'cust-subs-coupon-detail');
  await tap(coupon, 'MARK AS USED');
  await answer(page, sure);
  await coupon.getByText('Reward Added:').waitFor();
  assert.equal(await coupon.getByText('Send Referral Reward').count(), 0);

  await tap(coupon, 'PRINT');
  const print = await onPage(page, 'cust-subs-print-coupon');
  // Init scripts run in pages opened from now on, so the popup gets this print in place of the
  // browser's dialog. It leaves a mark in the title that the test can read.
  await page.context().addInitScript(() => (window.print = () => (document.title += ' went out')));
  const paper = page.waitForEvent('popup');
  await tap(print, 'Print');
  // The title must match exactly, so it also shows that print ran once: a second run would make it
  // "Print Coupon went out went out".
  await until(async () => (await (await paper).title()) === 'Print Coupon went out');
  assert.ok(await (await paper).getByText('WELCOME20').isVisible());
  // A picture that failed to load has a natural width of 0, so this tells a loaded image from a
  // mere element.
  assert.ok(await (await paper).locator('.card-print img').evaluate((picture: HTMLImageElement) => picture.naturalWidth > 0));
  await page.bringToFront();
  await tap(print, 'Cancel');
  await onPage(page, 'cust-subs-coupon-detail');
  await page.goBack();
  await onPage(page, 'cust-subs-coupon-list');
});

journey('what is used up at check-out has gone from the list below, and the payment is asked for', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, address(sandbox, 'cust-subs-coupon-list'));
  await list.getByText('10% Off').waitFor();
  await tap(list, 'Checkout scan & Rewards');
  const sheet = page.locator('ion-modal');
  await sheet.locator('ion-segment-button', { hasText: 'Coupons' }).click();
  await sheet.getByText('10% Off').click({ button: 'right' });
  await answer(page, 'Mark As Used', sure);
  await page.getByText('The coupon was marked as used.').waitFor();
  await tap(sheet, 'Show More');
  await until(async () => (await sheet.locator('coupon-row').count()) > 20);
  await tap(sheet, 'Close');
  await sheet.waitFor({ state: 'detached' });
  await list.getByText('$25 Off').waitFor();
  // The list lay underneath the sheet; it must have dropped the coupon that was used up there.
  assert.equal(await list.getByText('10% Off').count(), 0);

  await tap(list, 'Checkout scan & Rewards');
  await tap(sheet, 'Request Payment');
  const invoice = await onPage(page, 'create-invoice-basic-detail');
  await invoice.getByText("Siobhan O'Brien").first().waitFor();
  await page.goBack();
  await onPage(page, 'cust-subs-coupon-list');
});
