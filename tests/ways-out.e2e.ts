/*
 * Checks when the app asks before a page is left, and when it must keep quiet. The first journey
 * takes the ways out in `waysOut` one by one, with a name typed by `edit`: it refuses, finds the
 * text intact, leaves again and agrees. The others cover forms without changes, a question that
 * must not come twice, a chat text that outlives its page, and a modal. Where silence is expected,
 * the journey first reaches the next page and then counts open questions or recorded browser
 * dialogs.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { press } from './booking';
import { answer, journey, onPage, openPage, pressBack, signIn, tap, until, type Start } from './journey';

/** Whatever leads elsewhere, and where to. */
const waysOut: [(start: Start) => Promise<unknown>, string, string?][] = [
  [({ page }) => page.goBack(), 'cust-subs-profile'],
  [({ page }) => pressBack(page), 'cust-subs-profile'],
  // A typed address.
  [({ page }) => page.evaluate(() => void (location.hash = '#/schedule-folders')), 'schedule-folders'],
  [({ page }) => page.getByRole('tab', { name: 'Inbox' }).click(), 'inbox-list'],
  [({ page }) => page.getByRole('button', { name: 'Reminders' }).click(), 'reminder-alert-list'],
  // A section of the person.
  [({ page }) => page.getByRole('tab', { name: 'Tasks' }).first().click(), 'search-customer-task'],
  [
    async ({ page }) => {
      await page.getByRole('button', { name: 'Menu' }).click();
      await page.getByRole('button', { name: 'Conversions' }).click();
    },
    'dashboard',
  ],
  [async ({ sandbox }) => sandbox.push({ data: { push_type: 'inbox' }, tapped: true }), 'inbox-folder', 'Yes, Navigate to Message'],
  [
    async ({ page, sandbox }) => {
      const caller = page.getByRole('alert').getByRole('button', { name: 'Siobhan' });
      // Each way out is taken twice, and the call from the first time may still be on screen.
      // Ringing again would then put up a second button of the same name, which a strict click
      // refuses.
      if (!(await caller.count())) {
        sandbox.telephone.ring('Siobhan');
      }
      await caller.click();
    },
    'cust-subs-profile',
  ],
];

/** On the form of a person, with something typed. */
async function edit({ page, sandbox }: Start) {
  // Takes somebody who is a subscriber but no customer yet, so the pages are opened by
  // `subscriber_id`. The sandbox has to hold such a person, or this line throws.
  const { id } = sandbox.world.shops[0].people.find(({ customer }) => !customer)!.subscriber!;
  // The profile is visited first so that it lies behind the form in the history; the two ways back
  // in `waysOut` expect to land on it.
  await openPage(page, `cust-subs-profile?subscriber_id=${id}`);
  const form = await openPage(page, `edit-subscriber-profile?subscriber_id=${id}`);
  const name = form.getByLabel('First Name');
  // The form is ready once the stored name has arrived. Text filled in earlier could be
  // overwritten by it, and the later comparison would fail for the wrong reason.
  await until(async () => !!(await name.inputValue()));
  await name.fill('Kelly Ann');
  return name;
}

journey('what is typed is left by no way out unless the user agrees', async (start) => {
  const { page } = start;
  await signIn(page);
  // A row without a third entry is agreed to with the usual button; the push message brings its
  // own wording.
  for (const [leave, route, yes = 'Yes, Leave This Page'] of waysOut) {
    // Agreeing gives up the form, so a fresh one is opened and typed into for the next way out.
    const name = await edit(start);
    await leave(start);
    await answer(page, 'No, Stay On This Page');
    assert.equal(await name.inputValue(), 'Kelly Ann');
    // The same way again: having refused once must not switch the question off, nor let the second
    // attempt through unasked.
    await leave(start);
    await answer(page, yes);
    await onPage(page, route);
  }
});

/**
 * Covers both Ionic forms of a question. `count` does not wait, so callers first wait for the page
 * that should follow.
 */
const questions = (page: Page) => page.locator('ion-alert, ion-action-sheet');

journey('nothing is asked where nothing is at risk', async ({ page, sandbox, hold }) => {
  await signIn(page);
  await openPage(page, 'inbox-list');
  await page.locator('inbox-row', { hasText: 'Bartholomew' }).first().click();
  await (await onPage(page, 'inbox-message-detail')).getByText('Send Reply to Question').click();
  await onPage(page, 'inbox-question-reply');
  // The reply was opened but nothing was typed, so going back must reach the message directly.
  await page.goBack();
  await onPage(page, 'inbox-message-detail');

  // Two different appointments are needed: the first is loaded completely and left unchanged, the
  // second is left while still loading.
  const [first, second] = sandbox.world.shops[0].appointments.filter(({ imported, state }) => !imported && state === 'scheduled');
  await openPage(page, `single-appt-details?manual_schedule_id=${first.id}`);
  await press(await onPage(page, 'single-appt-details'), 'Edit');
  const review = await onPage(page, 'edit-manual-schedule-review');
  // Waits until the review is filled, so that loading the data is itself shown not to count as a
  // change.
  await review.getByRole('button', { name: 'Update' }).waitFor();
  await page.goBack();

  // The next one is still on its way, and has nothing to do with the one before.
  await openPage(page, `single-appt-details?manual_schedule_id=${second.id}`);
  await page.getByRole('button', { name: 'Edit' }).waitFor();
  // The hold is set after the details have shown their Edit button, so that it catches the request
  // made after pressing Edit and not the one that filled the details.
  const late = hold('get_single_appointment_details');
  await press(await onPage(page, 'single-appt-details'), 'Edit');
  // Goes back once the request is under way; leaving sooner would not test an answer that arrives
  // late.
  await late.asked;
  await page.goBack();
  await onPage(page, 'single-appt-details');
  // The answer now comes in for a form that has been left, and must not raise a question there
  // either.
  await late.release();
  assert.equal(await questions(page).count(), 0);
});

journey('whoever agrees to lose what he has changed in an appointment is asked once', async ({ page }) => {
  await signIn(page);
  await openPage(page, 'schedule-list');
  await page.locator('appt-row').first().click();
  await press(await onPage(page, 'single-appt-details'), 'Edit');
  const review = page.locator('#mainContent > .ion-page:not(.ion-page-hidden)').last();
  await review.getByText('Customer', { exact: true }).click();
  // Taking the customer away is the change that makes the appointment worth asking about.
  await review.getByRole('button', { name: 'None', exact: true }).click();
  await press(review, 'Done');
  // The step is closed and the review is on top again, so going back from here leaves the whole
  // form and not just the step.
  await review.getByRole('button', { name: 'Update' }).waitFor();
  await page.goBack();
  await answer(page, 'Yes, Leave This Page');
  await onPage(page, 'single-appt-details');
  // A second way out after the agreement: if the form's changes were still remembered, this tab
  // would ask again.
  await page.getByRole('tab', { name: 'Inbox' }).click();
  await onPage(page, 'inbox-list');
  assert.equal(await questions(page).count(), 0);
});

journey('a half written text waits elsewhere, and is asked about before the shop or the app is left', async ({ page, sandbox }) => {
  // Collects the browser's own dialogs, such as the one before unloading. The app's questions are
  // elements of the page and do not appear here.
  const dialogs: string[] = [];
  page.on('dialog', async (dialog) => {
    dialogs.push(dialog.type());
    // Once a listener is registered, Playwright leaves the dialog to it; unanswered, it would
    // block the page.
    await dialog.accept();
  });
  await signIn(page, 'marcus.bell');
  await openPage(page, 'chat-list');
  await page.locator('thread-row', { hasText: 'Siobhan' }).first().click();
  await (await onPage(page, 'chat-details')).getByRole('textbox').fill('Your car is');
  // The unsent text stays behind in the chat, and changing the tab must reach the customers
  // without an answer being given.
  await page.getByRole('tab', { name: 'Customers' }).click();
  await onPage(page, 'customers');

  // The mail program opens over the app.
  const { customer } = sandbox.world.shops[0].people[0];
  const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
  await profile.getByRole('button', { name: customer!.email }).first().click();
  await tap(page, 'Draft Email');
  // Opening the mail program must not look like leaving the app, although a text is still waiting.
  assert.deepEqual(dialogs, []);

  // Following this call does put the waiting text at risk, so the question comes even though the
  // chat page was left long ago.
  sandbox.telephone.ring('Preston Nakamura');
  await page.getByRole('alert').getByRole('button', { name: 'Preston Nakamura' }).click();
  await answer(page, 'No, Stay On This Page');
  // A reload unloads the document, where only the browser can ask, so this time the dialog is
  // expected in `dialogs`.
  await page.evaluate(() => location.reload());
  await until(() => dialogs.length > 0);
});

journey('an appointment for Tekmetric is not thrown away by a look at its customer', async ({ page }) => {
  await signIn(page, 'ruth.adeyemi');
  const list = await openPage(page, 'schedule-list');
  await list.getByRole('button', { name: 'tekmetric' }).first().click();
  const modal = page.locator('app-create-new-tekmetric-appointment');
  await modal.getByText('Connect to Existing Customer').click();
  await modal.getByRole('searchbox').fill('preston');
  await press(modal, 'Search');
  await modal.getByText('Preston').first().click();
  await answer(page, 'Ok, connect!');
  // This button shows that the connection has been made; from here on there is something to lose.
  await modal.getByText('Undo Connection').waitFor();
  await modal.getByText('Preston Nakamura').click();
  await answer(page, 'View Customer', 'No, Stay On This Page');
  // Doubles as the check on the refusal: the name can be clicked again only if the modal is still
  // open with its customer.
  await modal.getByText('Preston Nakamura').click();
  await answer(page, 'View Customer', 'Yes, Leave This Page');
  await onPage(page, 'cust-subs-profile');
});
