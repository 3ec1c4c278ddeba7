/*
 * Turns the table `works` into browser journeys, one for each row. A journey signs in, carries out
 * the row's work, waits for the page where the work ends and then goes back in the browser,
 * expecting the listed routes one after another. Pages passed through during the work, such as
 * forms and previews, are missing from those routes, so a leftover history entry makes the journey
 * fail. Rows that begin in a list behind a tab share `open`, the others go to the schedule by its
 * route.
 */
import type { Page } from 'playwright-core';
import { fillIn, freeDay, press, typeIn } from './booking';
import { answer, atRest, journey, onPage, openPage, signIn, tap, type Start } from './journey';

/** Opens a list by its tab, and a row of it. */
async function open(page: Page, tab: string, list: string, row: string): Promise<void> {
  await page.getByRole('tab', { name: tab }).click();
  // The row is looked for inside the page just waited for, because Ionic can keep earlier pages in
  // the DOM.
  await (await onPage(page, list)).locator(row).first().click();
}

/** What is done from a list, where it ends, and through which pages the browser's back button leads from there. */
const works: [string, (start: Start) => Promise<unknown>, string, string[]][] = [
  [
    'an answer that was given up, and one that was sent',
    async ({ page }) => {
      await open(page, 'Inbox', 'inbox-list', 'inbox-row:has-text("Bartholomew")');
      await (await onPage(page, 'inbox-message-detail')).getByText('Send Reply to Question').click();
      await onPage(page, 'inbox-question-reply');
      // The first answer is given up here and the second goes through to the preview. Neither may
      // leave its form, or a second copy of the message, in the history.
      await tap(page, 'Cancel');
      await (await onPage(page, 'inbox-message-detail')).getByText('Send Reply to Question').click();
      await (await onPage(page, 'inbox-question-reply')).getByRole('textbox', { name: 'Your reply' }).fill('Yes, we do.');
      await tap(page, 'Email');
      await tap(page, 'Next');
      await onPage(page, 'question-reply-preview');
      await tap(page, 'Send');
    },
    'inbox-message-detail',
    ['inbox-list', 'dashboard'],
  ],
  [
    'a new appointment',
    async ({ page, sandbox }) => {
      await openPage(page, 'schedule-list');
      await typeIn(page, 'Ada Walk-in');
      // Between the steps nothing is lost, so nothing is asked.
      await page.goBack();
      await onPage(page, 'create-appt-basic-detail');
      await page.goForward();
      await onPage(page, 'create-appt-vehicle-options');
      // The same time goes to `freeDay` and to `fillIn`, so the day picked is one on which 9:00 AM
      // can be booked.
      await press(await fillIn(page, freeDay(sandbox.world.shops[0], '9:00 AM'), '9:00 AM'), 'Add');
      await answer(page, 'Add Appointment');
    },
    'single-appt-details',
    ['schedule-list', 'dashboard'],
  ],
  [
    'a changed appointment',
    async ({ page }) => {
      await openPage(page, 'schedule-list');
      await page.locator('appt-row').first().click();
      await press(await onPage(page, 'single-appt-details'), 'Edit');
      // A locator is resolved anew at each use, so `review` means whichever page is on top at that
      // moment, also while the customer step is open.
      const review = page.locator('#mainContent > .ion-page:not(.ion-page-hidden)').last();
      await review.getByText('Customer', { exact: true }).click();
      await press(review, 'Cancel');
      await press(review, 'Update');
      await answer(page, 'Update Only');
    },
    'single-appt-details',
    ['schedule-list', 'dashboard'],
  ],
  [
    'a discarded draft',
    async ({ page }) => {
      await openPage(page, 'schedule-list?appt_mode=draft');
      await page.locator('appt-row').first().click();
      await tap(await onPage(page, 'single-appt-details'), 'Remove');
      await answer(page, 'Discard Draft', 'Yes');
    },
    'schedule-list',
    ['dashboard'],
  ],
  [
    'a completed task',
    async ({ page }) => {
      await open(page, 'Tasks', 'task-list', 'task-row');
      await tap(await onPage(page, 'task-details'), 'Mark Completed');
      // It leads to itself no more than the browser does.
      await (await onPage(page, 'task-list')).locator('.back').waitFor({ state: 'detached' });
    },
    'task-list',
    ['dashboard'],
  ],
  [
    'a message that is gone',
    async ({ page, sandbox }) => {
      // The refusal has to be set up before the row is opened, since opening it sends the request.
      sandbox.next('get_single_inbox_message_details', { refuse: { status: 'error', message: 'Gone.' } });
      await open(page, 'Inbox', 'inbox-list', 'inbox-row:has-text("Bartholomew")');
      // Without this wait the check for `inbox-list` could pass on the list as it was before the
      // row was opened.
      await page.getByText('Gone.').waitFor();
    },
    'inbox-list',
    ['dashboard'],
  ],
];

for (const [what, work, end, before] of works) {
  journey(`the browser's back button leads to where it was begun: ${what}`, async (start) => {
    const { page } = start;
    await signIn(page);
    await work(start);
    await onPage(page, end);
    await atRest(page);
    // For the new appointment the work ends on `single-appt-details`; the first step back must
    // show `schedule-list` and the second `dashboard`, with no step of the form in between.
    for (const route of before) {
      await page.goBack();
      await onPage(page, route);
    }
  });
}
