/*
 * Runs browser journeys against a sandbox server and checks that dialogs keep to themselves: a
 * note, its list of canned notes, status messages and urgent prompts. The harness hands a journey
 * its page and sandbox; a reply that has to fail or wait is queued with sandbox.next before the
 * tap that asks for it. What the app needs from its start, such as changed settings, routes or
 * scripts, is set up before signIn. Where something must not happen, a journey first waits for an
 * event after which it would have shown, and only then looks.
 */
import assert from 'node:assert/strict';
import { journey, onPage, openPage, pressBack, signIn, until } from './journey';
import type { Sandbox } from '../sandbox/server';

/**
 * Gives the routes of appointments that were not imported, are still scheduled and whose contact
 * is email_text. The list is read from the sandbox's world at the call. The first journey needs
 * two matches, the others that use it need one.
 */
const appointments = (sandbox: Sandbox) =>
  sandbox.world.shops[0].appointments
    .filter(({ imported, state, contact }) => !imported && state === 'scheduled' && contact === 'email_text')
    .map(({ id }) => `single-appt-details?manual_schedule_id=${id}`);

journey('a note that is refused late leaves the next one alone, and is there as it was written', async ({ page, sandbox }) => {
  await signIn(page);
  const note = page.getByRole('textbox', { name: 'Internal note' });
  const add = page.getByRole('button', { name: 'Add', exact: true });
  const [first, second] = appointments(sandbox);
  await (await openPage(page, first)).getByRole('button', { name: 'Note' }).click();
  await note.fill('First');
  // The executor of a promise runs at once, so refuse is set before anything can call it; the !
  // tells the compiler as much.
  let refuse!: () => void;
  const delay = new Promise<void>((resolve) => (refuse = resolve));
  sandbox.next('global_save_internal_note', { delay, refuse: { status: 'error', message: 'Too big.' } });
  await add.click();
  // Going back before the request has arrived could leave nothing to be refused, and the journey
  // would prove nothing.
  await until(() => sandbox.requests('global_save_internal_note').length === 1);
  await page.goBack();
  await onPage(page, 'dashboard');

  await (await openPage(page, second)).getByRole('button', { name: 'Note' }).click();
  await note.fill('Second');
  // Let go only now that the second note holds text, so a refusal that cleared, closed or
  // overwrote the open note would show.
  refuse();
  await page.getByText('Your note "First": Too big.').waitFor();
  // A modal takes a moment to close.
  await page.waitForTimeout(300);
  assert.equal(await note.inputValue(), 'Second');
  await add.click();
  await note.waitFor({ state: 'detached' });
  // The refused text has to be back in the note of the first appointment. The value is polled, as
  // the field may be there before its text is.
  await (await openPage(page, first)).getByRole('button', { name: 'Note' }).click();
  await until(async () => (await note.inputValue()) === 'First');
});

journey('a shop without canned notes closes their list, and not the note below', async ({ page, sandbox }) => {
  await signIn(page);
  await (await openPage(page, appointments(sandbox)[0])).getByRole('button', { name: 'Note' }).click();
  await page.getByRole('textbox', { name: 'Internal note' }).fill('Call back');
  sandbox.next('get_canned_note_data', { refuse: { status: 'empty_list', message: 'There are no canned notes.' } });
  await page.getByText('Use Canned Note').click();
  await page.getByText('There are no canned notes.').waitFor();
  // Only the list may leave the page. The note below keeps its text, which a close of both dialogs
  // would have lost.
  await page.locator('app-canned-note-options').waitFor({ state: 'detached' });
  assert.equal(await page.getByRole('textbox', { name: 'Internal note' }).inputValue(), 'Call back');
});

journey('no note is begun while the next page is on its way', async ({ page, sandbox }) => {
  await signIn(page);
  await (await openPage(page, appointments(sandbox)[0])).getByRole('button', { name: 'Note' }).click();
  const note = page.getByRole('textbox', { name: 'Internal note' });
  await note.waitFor();
  let come!: () => void;
  const arrival = new Promise<void>((resolve) => (come = resolve));
  // Holds back scripts from here on, so the code of the next page cannot arrive until come() is
  // called. Set any earlier, it would hold up the app's own start as well.
  await page.route('**/*.js', (route) => arrival.then(() => route.continue()));
  // Listening starts before the hash changes, since a request that was sent earlier would not be
  // noticed.
  const asked = page.waitForRequest('**/*.js');
  await page.evaluate(() => (location.hash = '#/review-folder'));
  await asked;
  await page.locator('ion-modal[inert]').waitFor();
  // Keys go to whatever has the focus, as they do for a user. The modal is inert by now, so they
  // must not reach the note.
  await page.keyboard.type('Call back');
  assert.equal(await note.inputValue(), '');
  come();
  await onPage(page, 'review-folder');
});

journey('messages leave the way back free, and what has changed in sight', async ({ page, sandbox }) => {
  // They stay until both are there, also on a busy machine.
  await page.route('**/getBasicDetails', async (route) => {
    const reply = await (await route.fetch()).json();
    // Only the fade time differs from what the sandbox replied; the spread keeps the other fields
    // of basic_info.
    await route.fulfill({ json: { basic_info: { ...reply.basic_info, app_msg_fade_time: '60000' } } });
  });
  await signIn(page);
  const { customer } = sandbox.world.shops[0].people[0];
  const profile = await openPage(page, `cust-subs-profile?customer_id=${customer!.id}`);
  await profile.getByRole('button', { name: 'Lost' }).click();
  await page.getByText('Customer status saved').waitFor();
  // Queued after the first save has succeeded, so that Lost is saved and Moved is refused, and
  // both messages are up together.
  sandbox.next('save_customer_status', { refuse: { status: 'error', message: 'Not now.' } });
  await profile.getByRole('button', { name: 'Moved' }).click();
  await page.getByText('Not now.').waitFor();
  const parts = [profile.locator('.top-bar'), profile.locator('ion-header'), page.getByText('Customer status saved'), page.getByText('Not now.')];
  // Turns a box into its lower edge: y 10 and height 40 give 50. The saved message must end above
  // the lower edge of the top bar, the refusal below that of the header.
  const [bar, head, saved, refused] = (await Promise.all(parts.map((part) => part.boundingBox()))).map((box) => box!.y + box!.height);
  assert.ok(saved < bar && refused > head);
});

journey('one urgent prompt waits for the other', async ({ page, sandbox }) => {
  const { settings } = sandbox.world.shops[0];
  Object.assign(settings, { is_urgent_apple_popup_case: '1', is_urgent_tolvane_popup_case: '1' });
  // A tap that comes with the first one was meant for what lay below.
  await page.addInitScript(() =>
    document.addEventListener(
      'ionModalDidPresent',
      ({ target }) => {
        const buttons = (target as Element).querySelectorAll('ion-footer ion-button');
        // A detail of 2 marks the second click of a double click. With once, only the first modal
        // to be presented gets these clicks.
        buttons.forEach((button) => button.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true, cancelable: true })));
      },
      { once: true },
    ),
  );
  await signIn(page);
  const prompts = page.locator('ion-modal');
  const skip = page.getByRole('button', { name: 'Let me skip this warning' });
  await skip.waitFor();
  // The wait is set up before the page opens, or a quick reply would be missed. After it and a
  // quiet network a second prompt has had its chance to appear.
  const asked = page.waitForResponse(/auto_login/);
  await openPage(page, 'inbox-folder');
  await asked;
  await page.waitForLoadState('networkidle');
  await pressBack(page);
  // count() does not wait, so it tells only what is there at this moment: still the one prompt,
  // also after Back was pressed.
  assert.equal(await prompts.count(), 1);
  await skip.click();
  await onPage(page, 'inbox-folder');
  await prompts.waitFor({ state: 'detached' });
  // The second prompt comes up on a later page, after the first one was skipped.
  await openPage(page, 'task-folders');
  await skip.waitFor();
});
