/*
 * Plays a user who is quicker than the app or whose network fails: going back during a save,
 * tapping twice, tapping two things at once. The first two journeys guard a note that is being
 * written. The double taps stand in a table, doubleTaps, whose steps the loop below it turns into
 * one journey each, signing in first; twice() gives them touches that do not wait for the app. The
 * usual proof is what did not happen, so the journeys wait for the screen to settle and then count
 * requests, calls or modals.
 */
import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import type { Locator } from 'playwright-core';
import { inbox } from '../sandbox/shop/inbox/inbox';
import { answer, atRest, drag, journey, onPage, openPage, pressBack, signIn, tap, until, type Start } from './journey';

journey('neither the back button nor a weak network ends what is being written', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'schedule-list');
  await list.locator('appt-row').first().click();
  const appointment = await onPage(page, 'single-appt-details');

  // A question goes with its page.
  await appointment.getByRole('button', { name: 'Call or text' }).click();
  await page.locator('ion-action-sheet').waitFor();
  await page.goBack();
  await onPage(page, 'schedule-list');
  await page.locator('ion-action-sheet').waitFor({ state: 'detached' });
  await page.goForward();
  await onPage(page, 'single-appt-details');

  // From here every request of the page fails as if the device were offline, until unroute lifts
  // it. The same tap on "Note" then has to work without a reload.
  await page.route('**/*', (route) => route.abort('internetdisconnected'));
  await appointment.getByRole('button', { name: 'Note' }).click();
  await page.getByText("We've lost your connection.").waitFor();
  await page.unroute('**/*');
  await appointment.getByRole('button', { name: 'Note' }).click();
  const note = page.getByRole('textbox', { name: 'Internal note' });
  await note.fill('Tom fetches the car');
  await page.getByText('Use Canned Note').click();
  await page.getByText('Select Canned Note').waitFor();
  // Two things lie on top of each other here, the canned notes above the note. Back may take away
  // only the upper one, and the text filled in before is checked further down.
  await pressBack(page);
  await page.getByText('Select Canned Note').waitFor({ state: 'detached' });

  // The delay keeps the save open long enough for the loading sign to appear and for back to be
  // pressed during it. The failure comes afterwards.
  sandbox.next('global_save_internal_note', { delay: 500, fail: 500 });
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.locator('ion-loading').waitFor();
  await pressBack(page);
  await atRest(page);
  // It may be there, so nobody adds it twice unasked.
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await answer(page, 'No');
  // Neither back during the save, nor the failure, nor the "No" may cost the user the text.
  assert.equal(await note.inputValue(), 'Tom fetches the car');
  await pressBack(page);
  await answer(page, 'Yes, Leave This Page');
  await note.waitFor({ state: 'detached' });
  await onPage(page, 'single-appt-details');
});

journey(
  'neither a link, a key nor the browser\'s own button leaves a note unless the user agrees',
  async ({ page }) => {
    await signIn(page);
    const list = await openPage(page, 'schedule-list');
    await list.locator('appt-row').first().click();
    const appointment = await onPage(page, 'single-appt-details');
    await appointment.getByRole('button', { name: 'Note' }).click();
    const note = page.getByRole('textbox', { name: 'Internal note' });
    await note.fill('Tom fetches the car');

    const search = page.getByRole('link', { name: 'SEARCH CUSTOMERS' });
    // Three ways out, each declined in turn. They are functions, so that none starts before the
    // one ahead of it has been answered.
    for (const leave of [() => search.click(), () => page.keyboard.press('Escape'), () => page.goBack()]) {
      await leave();
      await answer(page, 'No, Stay On This Page');
      assert.equal(await note.inputValue(), 'Tom fetches the car');
    }
    // The last way out was the browser's own button, which moves the address by itself. Staying
    // therefore also means that the address is back at the appointment.
    await page.waitForURL(/single-appt-details/);
    await search.click();
    await answer(page, 'Yes, Leave This Page');
    await onPage(page, 'customers');
    await note.waitFor({ state: 'detached' });
    // The note was given up with "Yes", so one step back must lead to the appointment and not to
    // the note.
    await page.goBack();
    await onPage(page, 'single-appt-details');
  },
  'desk',
);

/** Taps twice as quickly as a finger can, whatever the first tap has done. */
async function twice(aim: Locator): Promise<void> {
  // A trial click makes Playwright's usual checks, such as visible, steady and not covered, but
  // does not click. The place measured below is then where the button stays.
  await aim.click({ trial: true });
  // A finger sets out for what the eye has seen.
  await wait(400);
  // The middle of the button: at x 100 with a width of 40, the touch lands at 120.
  const { x, y, width, height } = (await aim.boundingBox())!;
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
  // Touches sent this way go to a point on the screen and not to an element, so the second one
  // hits whatever has come to that place. It needs a Chromium browser.
  const screen = await aim.page().context().newCDPSession(aim.page());
  const touch = (type: 'touchStart' | 'touchEnd') =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchStart' ? touchPoints : [] });
  // The four events are sent in this order without waiting for one another's answers. Awaiting
  // each would give the app time to close what was tapped, and the second tap would come too late
  // to matter.
  await Promise.all([touch('touchStart'), touch('touchEnd'), touch('touchStart'), touch('touchEnd')]);
}

/**
 * Expects a user who is signed in already; both the loop below and the journey with two buttons
 * see to that.
 */
const openFirst = async ({ page }: Start) => {
  const list = await openPage(page, 'schedule-list');
  await list.locator('appt-row').first().click();
  return onPage(page, 'single-appt-details');
};

/** What comes to the place of the first tap takes no second one. */
const doubleTaps: Record<string, (start: Start) => Promise<void>> = {
  'turns one of two callers away, and ends one of two calls': async ({ page, sandbox }) => {
    // A locator is looked up anew at each use, so after one call has been rejected first() means
    // the one that is left.
    const ringing = page.getByRole('alert');
    const ring = async (from: string) => {
      const call = sandbox.telephone.ring(from);
      await ringing.filter({ hasText: from }).waitFor();
      return call;
    };
    // The second call rings only after the first is on the screen, which ties calls[0] to the
    // first alert and calls[1] to the other.
    const calls = [await ring('Dwayne'), await ring('Siobhan')];
    await twice(ringing.first().getByRole('button', { name: 'Reject' }));
    await until(() => calls[0].state === 'ended');
    // The remaining alert may move to where the rejected one was. One alert must still be ringing,
    // or the second tap has turned away the wrong caller.
    await until(async () => (await ringing.count()) === 1);
    await tap(page, 'Accept');
    await until(() => calls[1].state === 'taken');

    const { customer } = sandbox.world.shops[0].people[0];
    const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
    await tap(profile, 'Call');
    await page.locator('ion-action-sheet').getByRole('button', { name: '614-555-0142' }).click();
    await page.locator('ion-action-sheet').getByRole('button', { name: 'Call', exact: true }).click();
    const hangUp = page.getByRole('button', { name: 'Hang up' });
    // The accepted call and the one just dialled each have their button. The last one belongs to
    // calls[1], as its state shows below.
    await until(async () => (await hangUp.count()) === 2);
    await twice(hangUp.last());
    await until(() => calls[1].state === 'ended');
    await until(async () => (await hangUp.count()) === 1);
    // Only a trial: it shows that the button of the other call is still there and can be pressed,
    // without ending that call.
    await hangUp.click({ trial: true });
  },
  'on an answer leaves the tabs below it alone': async (start) => {
    const appointment = await openFirst(start);
    await appointment.getByRole('button', { name: 'Call or text' }).click();
    await twice(start.page.getByRole('button', { name: 'Cancel' }));
    await start.page.locator('ion-action-sheet').waitFor({ state: 'detached' });
    await onPage(start.page, 'single-appt-details');
  },
  'on "Next" sends nothing unseen': async ({ page, sandbox }) => {
    const { id } = inbox(sandbox.world.shops[0]).find(({ name }) => name.startsWith('Bartholomew'))!;
    const message = await openPage(page, `inbox-message-detail?inbox_msg_id=${id}`);
    await message.getByText('Send Reply to Question').click();
    await page.getByRole('textbox', { name: 'Your reply' }).fill('Yes, we do.');
    await tap(page, 'Email');
    // The second tap may fall on the preview that "Next" brings. Its "Send" button is awaited
    // before the requests are counted, so an early send would show.
    await twice(page.getByRole('button', { name: 'Next' }));
    await (await onPage(page, 'question-reply-preview')).getByRole('button', { name: 'Send', exact: true }).waitFor();
    assert.equal(sandbox.requests('send_contact_question_reply').length, 0);
  },
  'trashes one message, by its row and in selection mode': async ({ page, sandbox }) => {
    const list = await openPage(page, 'inbox-list');
    const rows = list.locator('list-row');
    const names = () => list.locator('inbox-row h2').allInnerTexts();
    await rows.first().waitFor();
    // The order before anything is trashed. Of A, B and C, the row takes A away and B leads; then
    // the selection takes B away and C leads.
    const before = await names();
    await drag(rows.first(), 0, -150);
    await twice(rows.first().getByText('Trash'));
    await until(async () => (await names())[0] === before[1]);
    await tap(list, 'Edit');
    await list.getByRole('checkbox', { name: before[1] }).click();
    await twice(list.getByRole('button', { name: 'Trash' }));
    await until(async () => (await names())[0] === before[2]);
    await onPage(page, 'inbox-list');
    // One request for each of the two ways. A second tap that got through would either add a
    // request or bring the wrong message to the top.
    assert.equal(sandbox.requests('trash_inbox_message').length, 2);
  },
  'opens a reminder once': async ({ page, sandbox }) => {
    const list = await openPage(page, 'reminder-alert-list');
    await twice(list.getByText('Appointment reminder'));
    await page.waitForURL((url) => !url.hash.startsWith('#/reminder'));
    assert.equal(sandbox.requests('get_reminder_redirect_data').length, 1);
  },
};
// Each entry becomes a journey of its own, so one that fails does not stop the others from being
// tried, and its key completes the title.
for (const [does, steps] of Object.entries(doubleTaps)) {
  journey(
    `a double tap ${does}`,
    async (start) => {
      await signIn(start.page);
      await steps(start);
    },
    'touch',
  );
}

journey('two buttons tapped at once open one modal', async (start) => {
  const { page } = start;
  await signIn(page);
  const appointment = await openFirst(start);
  // The elements themselves are fetched beforehand, because the script inside the page clicks them
  // directly and cannot use locators.
  const buttons = await Promise.all(['Note', 'More Details'].map((name) => appointment.getByText(name).elementHandle()));
  // Both before the first modal covers the page, however busy the machine is.
  await page.evaluate((both) => both.forEach((button) => (button as HTMLElement).click()), buttons);
  await page.locator('ion-modal').first().waitFor();
  // A second modal may need to load before it shows, so the count waits until the network is
  // quiet.
  await page.waitForLoadState('networkidle');
  assert.equal(await page.locator('ion-modal').count(), 1);
});

journey('"Back" stays under the finger when the record of an appointment comes, also without a customer', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const appointment = sandbox.world.shops[0].appointments.find(({ imported }) => !imported)!;
  // Both ids are emptied before the page is opened, so the app gets an appointment that has a name
  // but nobody behind it.
  Object.assign(appointment, { customer_id: '', subscriber_id: '', name: 'Ada Walk-in' });
  // Held so that "Back" can be measured while the record is still missing. Position and size must
  // be the same once the name has appeared.
  const late = hold('get_single_appointment_details');
  const details = await openPage(page, `single-appt-details?manual_schedule_id=${appointment.id}`);
  const back = details.getByRole('button', { name: 'Back' });
  const before = await back.boundingBox();
  await late.release();
  await details.getByText('Ada Walk-in').waitFor();
  assert.deepEqual(await back.boundingBox(), before);
});
