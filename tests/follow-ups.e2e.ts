/*
 * Tries what opens on top of a customer's profile: the feed of notes and the score card. Both are
 * looked up from the whole page, since they lie over the profile, and the profile's own locator
 * serves to check what it shows once they are closed. A journey reaches the feed by tapping it
 * open or through a tapped reminder, changes something, and compares the screen with the requests
 * recorded by the sandbox. Failures are set with sandbox.next just before the tap that is to meet
 * them.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import type { Sandbox } from '../sandbox/server';
import { entriesAbout } from '../sandbox/shop/history';
import { idsOf } from '../sandbox/shop/people/people';
import { reminders } from '../sandbox/shop/reminders/reminders';
import { answer, atRest, journey, onPage, openPage, signIn } from './journey';

/**
 * Signs in and opens the first person of the first shop. The address carries whatever ids idsOf
 * gives for that person, so the profile can show more than one side of them.
 */
const openSiobhan = async (page: Page, { world }: Sandbox) => {
  await signIn(page);
  return openPage(page, `cust-subs-profile?${new URLSearchParams({ ...idsOf(world.shops[0].people[0]) })}`);
};

journey('a follow-up note is written for one side of a person, changed, taken out and put back', async ({ page, sandbox }) => {
  const profile = await openSiobhan(page, sandbox);
  await profile.getByText('Notes & Activity Feed').click();
  const feed = page.locator('app-customer-followup-details');
  await feed.getByText('Customer updated').waitFor();
  await feed.locator('ion-segment-button', { hasText: 'Subscriber' }).click();
  // The entry was visible before the switch to "Subscriber", so its going shows that the feed now
  // keeps to that side.
  await feed.getByText('Customer updated').waitFor({ state: 'detached' });

  await feed.getByRole('button', { name: 'Add Note' }).click();
  await page.getByText('Add Followup Note').waitFor();
  // The angle brackets test that a note is shown as it was typed. Read as markup, "<both>" would
  // vanish from the text, and the entry below would not be found.
  await page.getByRole('textbox', { name: 'Internal note' }).fill('Wants <both> keys back');
  // The first "Add" gets a 500, which leaves open whether the note was stored. The second
  // therefore has to be confirmed with "Yes" before it is sent.
  sandbox.next('global_save_internal_note', { fail: 500 });
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await atRest(page);
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await answer(page, 'Yes');
  const entry = feed.locator('log-entry', { hasText: 'Wants <both> keys back' });
  await entry.waitFor();
  // The last request is the confirmed one. The note was written under "Subscriber", so it must
  // carry a subscriber id and an empty customer id.
  const { customer_id, subscriber_id, message_type } = sandbox.requests('global_save_internal_note').at(-1)!.post_data;
  assert.deepEqual([customer_id, !!subscriber_id, message_type], ['', true, 'customer_followup']);

  // "keys back" is in the text both before and after the edit, so the same helper finds the entry
  // throughout. The locator is built anew on each call, as the entry may have been redrawn.
  const choose = async (name: string) => {
    await feed.locator('log-entry', { hasText: 'keys back' }).getByRole('button', { name: 'Options' }).click();
    await page.locator('ion-action-sheet').getByRole('button', { name }).click();
  };
  await choose('Edit');
  await page.getByText('Edit Followup Note').waitFor();
  await page.getByRole('textbox', { name: 'Internal note' }).fill('Has his keys back');
  await page.getByRole('button', { name: 'Done' }).click();
  await feed.getByText('Has his keys back').waitFor();
  await choose('Remove');
  await page.getByText('Are you sure you want to remove this followup note?').waitFor();
  await answer(page, 'Yes');
  // A removed note stays in the feed with a mark, which is what makes "Undo" possible on the same
  // entry.
  await feed.getByLabel('Removed').waitFor();
  await choose('Undo');
  await feed.getByLabel('Removed').waitFor({ state: 'detached' });

  await feed.getByRole('button', { name: 'Close' }).click();
  await profile.getByText('Has his keys back').waitFor();

  await profile.getByText('Notes & Activity Feed').click();
  await feed.getByRole('button', { name: 'Add Note' }).click();
  await page.getByText('Add Followup Note').waitFor();
  // A single step back with the editor open on top of the feed: both belong to the profile, so the
  // feed goes with it and the dashboard is next.
  await page.goBack();
  await feed.waitFor({ state: 'detached' });
  await onPage(page, 'dashboard');
  assert.ok(sandbox.requests('get_single_customer_details').every(({ post_data }) => post_data['customer_id']));
});

journey('a reminder about a note opens the notes that it is about', async ({ page, sandbox }) => {
  // Picks a reminder whose page asks for the follow-up details, since others need not lead to the
  // notes.
  const { id } = reminders(sandbox.world.shops[0]).find(({ page }) => page?.['show_followup_details'])!;
  await signIn(page);
  sandbox.push({ tapped: true, data: { push_type: 'reminder_alert', reminder_id: id } });
  await onPage(page, 'cust-subs-profile');
  const feed = page.locator('app-customer-followup-details');
  // The reminder must also open the right side of the feed, so the checked segment is looked at
  // and not just the feed.
  await feed.locator('.segment-button-checked', { hasText: 'Customer' }).waitFor();

  // Of two who change the same note at the same time, nobody loses anything.
  const note = entriesAbout(sandbox.world.shops[0], sandbox.world.shops[0].people[0].customer!.id).find(({ reminder }) => reminder)!;
  await feed.locator('log-entry', { hasText: 'Prefers a ride' }).getByRole('button', { name: 'Options' }).click();
  await answer(page, 'Edit');
  const editor = page.locator('app-add-internal-note');
  await editor.locator('staff-row', { hasText: 'Denise' }).click();
  // Written into the record while the editor is open, so the editor still holds the old text. Only
  // the tag was changed by hand, and after "Done" both the other person's text and the new tag
  // must be there.
  note.fields['note'] = 'Comes by bus';
  await editor.getByRole('button', { name: 'Done' }).click();
  await feed.getByText('Comes by bus').waitFor();
  await feed.getByText('Tagged: Denise Kowalczyk, Marcus Bell').waitFor();
  await feed.getByRole('button', { name: 'Close' }).click();
  await feed.waitFor({ state: 'detached' });
});

journey('the score card changes what it shows, and the profile under it', async ({ page, sandbox }) => {
  const profile = await openSiobhan(page, sandbox);
  await profile.locator('score-tile button').click();
  const card = page.locator('app-customer-score-card-data');
  await card.getByText('Loyalty Score Details').click();
  await page.getByText('Mileage entered by the customer').waitFor();
  await page.locator('app-customer-score-details').getByRole('button', { name: 'Close' }).click();
  await page.locator('app-customer-score-details').waitFor({ state: 'detached' });

  const vehicle = card.locator('score-vehicle').first();
  const chosen = (name: string) => vehicle.getByRole('button', { name, pressed: true }).waitFor();
  // Only the next request is refused. The first "Sold" must end with "Active" still pressed, and
  // the second, the same tap again, goes through.
  sandbox.next('save_vehicle_status', { refuse: { status: 'error', message: 'This vehicle is locked.' } });
  await vehicle.getByRole('button', { name: 'Sold' }).click();
  await page.getByText('This vehicle is locked.').waitFor();
  await chosen('Active');
  await vehicle.getByRole('button', { name: 'Sold' }).click();
  await chosen('Sold');

  await card.getByRole('button', { name: 'Lost' }).click();
  // The details were there at the start, so their going is the effect of "Lost" and not of a card
  // that had yet to load.
  await card.getByText('Loyalty Score Details').waitFor({ state: 'detached' });
  await card.getByRole('button', { name: 'Close' }).click();
  // The profile has been open under the card the whole time, and it must show the new status
  // without being opened again.
  await profile.locator('customer-status').getByRole('button', { name: 'Lost', pressed: true }).waitFor();
});
