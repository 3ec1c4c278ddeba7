/*
 * Reaches a person from the profile by e-mail, by text and by looking up a number, and checks what
 * arrives at the sandbox. openProfile signs in and opens the same person for the three journeys.
 * Their double clicks and failed requests make sure that one intention sends one request and that
 * a failure leaves the page usable.
 */
import assert from 'node:assert/strict';
import { answer, journey, openPage, signIn, type Start, tap, until } from './journey';

/** Opens Siobhan's profile. She wants calls and texts, but no e-mails. */
async function openProfile({ page, sandbox }: Start) {
  await signIn(page);
  const siobhan = sandbox.world.shops[0].people.find(({ subscriber }) => subscriber?.first === 'Siobhan')!;
  return { siobhan, profile: await openPage(page, `cust-subs-profile?customer_id=${siobhan.customer!.id}`) };
}

journey('an e-mail that the person did not want goes out only after a question', async (start) => {
  const { page, sandbox } = start;
  const { siobhan, profile } = await openProfile(start);
  const email = profile.getByRole('button', { name: 'E-mail' });

  // The two clicks together may raise one question; after No, no sheet of actions may be open.
  await email.dblclick();
  await page.getByText("The customer's followup preference is Phone & Text.").waitFor();
  await answer(page, 'No');
  assert.equal(await page.locator('ion-action-sheet').count(), 0);

  await email.click();
  await answer(page, 'Yes');
  await tap(page, `Subscriber: ${siobhan.customer!.email}`);
  await tap(page, 'Send Email Message');
  await page.getByLabel('Subject').fill('Your Outback');
  await page.getByRole('textbox', { name: 'Message' }).fill('It is ready.');
  for (const name of ['draft.txt', 'estimate.txt']) {
    // The wait begins before the taps that open the file chooser, because a wait that starts after
    // the event would miss it.
    const chooser = page.waitForEvent('filechooser');
    await page.getByText('Add attachment').click();
    await tap(page, 'Upload Photo or File');
    await (await chooser).setFiles({ name, mimeType: 'text/plain', buffer: Buffer.from('$240') });
    await page.getByText(name).waitFor();
  }
  // The next one comes to its place.
  await page.getByRole('button', { name: 'Remove draft.txt' }).dblclick();
  await tap(page, 'Send');
  await page.locator('ion-modal').waitFor({ state: 'detached' });

  const [{ post_data, files }] = sandbox.requests('send_email_message_new');
  // The removed file must not be sent, and the double click on its button must not have taken
  // estimate.txt along.
  assert.deepEqual(files.map(({ name }) => name), ['estimate.txt']);
  assert.equal(post_data['customer_id'], siobhan.customer!.id);
  assert.equal(post_data['email'], siobhan.customer!.email);
  // The profile is read once on opening and once more after sending, which may take a moment.
  await until(() => sandbox.requests('get_single_customer_details').length === 2);
});

journey('texts to a number are stopped and allowed again', async (start) => {
  const { page, sandbox } = start;
  const { profile } = await openProfile(start);
  const number = profile.locator('phone-row', { hasText: '614-555-0142' });
  const choose = async (action: string) => {
    await number.getByRole('button').click();
    await tap(page, action);
    await answer(page, 'Yes');
  };

  sandbox.next('manually_stop_phone', { refuse: { status: 'error', message: 'Not now.' } });
  await choose('Add STOPPED status');
  await page.getByText('Not now.').waitFor();
  await number.getByText('Verified').waitFor();

  // The refusal held for one request, and the number kept its status, so the same choice goes
  // through now.
  await choose('Add STOPPED status');
  await number.getByText('Stopped').waitFor();
  await choose('Undo STOPPED status');
  await number.getByText('Stopped').waitFor({ state: 'detached' });
});

journey('one tap on a button of a sheet looks a number up once', async (start) => {
  const { page, sandbox } = start;
  const { profile } = await openProfile(start);
  const number = profile.locator('phone-row').getByRole('button', { name: '614-555-0142' });
  // The delay keeps the first look-up unanswered while the second click of the pair lands; without
  // it, a quick failure could end the look-up between the clicks.
  sandbox.next('check_phone_carrier', { fail: 502, delay: 300 });
  const answered = page.waitForResponse(/check_phone_carrier/);
  await number.click();
  await page.getByRole('button', { name: 'Send Text Message' }).dblclick();
  await answered;
  assert.equal(sandbox.requests('check_phone_carrier').length, 1);
  // Without an answer the user stays, and can try again.
  await number.click();
  await page.getByRole('button', { name: 'Copy' }).waitFor();
});
