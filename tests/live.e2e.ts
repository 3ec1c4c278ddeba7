/*
 * Proves that what happens outside the page reaches it: messages change the badges, and a tapped
 * reminder leads to its page. The sandbox plays the customer, the chat service and the push
 * service, while the page is watched for what follows. The first journey also puts the page's
 * clock under control, to let minutes pass at once.
 */
import assert from 'node:assert/strict';
import type { Locator } from 'playwright-core';
import { reminders } from '../sandbox/shop/reminders/reminders';
import { answer, journey, onPage, signIn } from './journey';

/** The badge at an item of the bars. */
const badge = (page: Locator, icon: string) => page.locator(`:is(ion-button, ion-tab-button):has(${icon}) ion-badge`);

journey('a customer writes, and the badges follow', async ({ page, sandbox }) => {
  // Installed before the sign-in, so that the timers the app starts there already obey this clock.
  await page.clock.install();
  await signIn(page);
  const dashboard = await onPage(page, 'dashboard');
  const messages = badge(dashboard, '.fa-comment');
  await messages.getByText('11').waitFor();

  // Two messages from one person raise the badge by one, from 11 to 12: it doesn't count single
  // messages.
  sandbox.write({ from: 'Siobhan', text: 'Is my car ready?' });
  sandbox.write({ from: 'Siobhan', text: 'I could come at five.' });
  await messages.getByText('12').waitFor();
  sandbox.write({ from: 'Siobhan', text: 'Hello?', web: true });
  await badge(dashboard, '.fa-comments').getByText('4').waitFor();
  // Three messages were written, yet the counts were fetched only twice.
  assert.equal(sandbox.requests('get_staff_all_unread_count_and_read_latest_msg').length, 2);

  // Without the chat service, they do so a little later, and the user is told.
  sandbox.world.live.fail('chat');
  sandbox.write({ from: 'Dwayne', text: 'Can I come today?' });
  const late = page.getByText('New messages reach you late at the moment.');
  for (let minutes = 0; minutes < 4; minutes++) {
    // A jump fires each due timer at most once, so four jumps of a minute let a repeating timer
    // run again.
    await page.clock.fastForward(60_000);
  }
  await messages.getByText('13').waitFor();
  await late.waitFor();
  sandbox.world.live.fail(null);
  await late.waitFor({ state: 'detached' });
});

journey('a tapped reminder opens its page and is read, and open work is left only when the user agrees', async ({
  page,
  sandbox,
}) => {
  await signIn(page);
  const dashboard = await onPage(page, 'dashboard');
  await badge(dashboard, '.fa-bell').getByText('3').waitFor();
  // The first reminder isn't needed. The third is about a record that no longer exists.
  const [, aboutSiobhan, gone] = reminders(sandbox.world.shops[0]);
  const tap = ({ id }: { id: string }) =>
    sandbox.push({ data: { push_type: 'reminder_alert', reminder_id: id }, tapped: true });

  await dashboard.getByRole('button', { name: 'Engagement Report' }).click();
  await dashboard.locator('ion-select').last().click();
  await page.getByRole('radio', { name: 'Weekly' }).click();
  await answer(page, 'OK');
  const picker = page.locator('app-week-month-picker');
  // The open picker is the unfinished work that the app has to ask about.
  await picker.waitFor();
  tap(aboutSiobhan);
  await answer(page, 'No, Stay On This Page');
  assert.ok(await picker.isVisible());
  // Staying must not mark the reminder as read, or it would be lost unseen.
  assert.deepEqual(sandbox.requests('reminder_mark_as_read'), []);

  tap(aboutSiobhan);
  await answer(page, 'Yes, Navigate to Message');
  const profile = await onPage(page, 'cust-subs-profile');
  await picker.waitFor({ state: 'detached' });
  await profile.getByText("Siobhan M O'Brien").first().waitFor();
  // Read by being opened, the reminder leaves the badge: 3 becomes 2.
  await badge(profile, '.fa-bell').getByText('2').waitFor();

  // The notes that it is about lie over the profile by now.
  await page.getByText('Followup Details').waitFor();
  tap(gone);
  await answer(page, 'Yes, Navigate to Message');
  await page.getByText('Sorry! This record is no longer available.').waitFor();
});
