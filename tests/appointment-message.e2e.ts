/*
 * Removes an appointment by way of the page that sends a message along, and checks that the
 * removal and the message stand or fall together. The journey goes to that page three times
 * through remove, opens the preview through open, and has the sending refused, dropped and finally
 * carried out without an answer. The edited texts must outlast all of this, so the later steps
 * build on what the earlier ones typed.
 */
import assert from 'node:assert/strict';
import { answer, journey, onPage, openPage, signIn, until } from './journey';

journey('an appointment is removed together with the message as it was edited, or not at all', async ({ page, sandbox }) => {
  const shop = sandbox.world.shops[0];
  const appointment = shop.appointments.find(({ state, imported, contact }) => state === 'scheduled' && !imported && contact === 'email_text')!;
  // The sandbox's record is changed before the page loads it, so that the address on the action
  // page has to be the custom one.
  Object.assign(appointment, { email: 'typed@mail.example', to_email: 'custom' });
  await signIn(page);
  await openPage(page, `single-appt-details?manual_schedule_id=${appointment.id}`);
  const remove = async () => {
    await (await onPage(page, 'single-appt-details')).getByRole('button', { name: 'Remove' }).click();
    await answer(page, 'Remove Appointment and Send Message');
    return onPage(page, 'appt-action-with-send-msg');
  };

  const action = await remove();
  // Whoever follows a notification now would believe the appointment removed.
  sandbox.push({ data: { push_type: 'inbox' }, tapped: true });
  await answer(page, 'No, Stay On This Page');
  await action.getByRole('radio', { name: 'typed@mail.example', checked: true }).waitFor();
  // Every group gets its first option, however many groups the page shows.
  for (const group of await action.locator('ion-radio-group').all()) {
    await group.locator('ion-radio').first().click();
  }
  const preview = page.locator('app-message-preview');
  const message = preview.getByRole('textbox', { name: 'Message' });
  const open = async () => {
    await action.getByRole('button', { name: 'Send' }).click();
    await answer(page, 'Yes');
    await preview.getByText('Choose Canned Message').waitFor();
  };
  await open();
  await preview.getByRole('button', { name: 'Close' }).click();
  await preview.waitFor({ state: 'detached' });
  // Opening and closing the preview must not have sent anything.
  assert.equal(sandbox.requests('send_manual_appt_action').length, 0);

  sandbox.next('send_manual_appt_action', { refuse: { status: 'error', message: 'The message could not be sent.' } });
  await open();
  await message.fill('Please call us for another day.');
  await preview.getByRole('button', { name: 'Send' }).click();
  await page.getByText('The message could not be sent.').waitFor();
  // A refused message leaves the appointment in place.
  assert.equal(appointment.state, 'scheduled');

  // What was written for it waits, also for whoever looks elsewhere first.
  await action.getByRole('button', { name: 'Cancel' }).click();
  await remove();
  await open();
  assert.equal(await message.inputValue(), 'Please call us for another day.');
  // Email and text each have their own message. From here the text is edited, while the email
  // keeps what was written above.
  await preview.locator('ion-segment-button', { hasText: 'Text' }).click();
  await message.fill('Call us!');
  await preview.getByRole('button', { name: 'Reset to default' }).click();
  // The default text replaces the typed one with some delay, so the field is polled until it reads
  // like the default.
  await until(async () => (await message.inputValue()).includes('has been removed'));
  await message.fill('');
  // An empty message can't be sent; a new text is typed before the next attempt.
  await preview.getByRole('button', { name: 'Send', disabled: true }).waitFor();
  await message.fill('Call us!');
  sandbox.next('send_manual_appt_action', { fail: 'drop' });
  await preview.getByRole('button', { name: 'Send' }).click();
  await page.getByText('Please check before you try again').waitFor();

  // Nobody can tell whether it went out: that is asked also once its page was left.
  await action.getByRole('button', { name: 'Cancel' }).click();
  await remove();
  await open();
  // What went out without an answer is found in the history.
  sandbox.next('send_manual_appt_action', { fail: 'lose' });
  await preview.getByRole('button', { name: 'Send' }).click();
  // The earlier attempt ended without an answer, so the app asks before it sends again, even
  // though the page was left in between.
  await page.getByText('Do you want to send it again?').waitFor();
  await answer(page, 'Yes');

  const details = await onPage(page, 'single-appt-details');
  await details.getByText('Removed', { exact: true }).waitFor();
  // Both texts must be in the history, the email's and the text message's, as proof that the
  // edited versions went out.
  await details.getByText('Please call us for another day.').waitFor();
  await details.getByText('Call us!').waitFor();

  // What was sent can't be sent once more.
  await page.goForward();
  // Going forward must end at the details and not at the page for sending.
  await page.waitForURL(/single-appt-details/);
  await onPage(page, 'single-appt-details');
  await page.goBack();
  await onPage(page, 'dashboard');
});
