/*
 * Drives the page of a single appointment in a real browser and checks it against the requests and
 * records of a sandbox server. The first journey works through the page's buttons in one session,
 * queueing a refusal or a failure with sandbox.next just before the click that should meet it. The
 * second holds one reply back to see that it can't reach an appointment opened later. Both take
 * their appointment from coming, so the name and address expected on screen come from the
 * sandbox's own data.
 */
import assert from 'node:assert/strict';
import { whoseName } from '../sandbox/shop/appointments/appointment-record';
import { day } from '../sandbox/shop/days';
import type { Sandbox } from '../sandbox/server';
import { answer, atRest, journey, openPage, signIn, tap } from './journey';

/**
 * Picks the nth appointment of the first shop that is scheduled, not imported and reached by email
 * and text. With nth 0 and 1 a journey gets two different ones; if too few match, reading the id
 * throws.
 */
const coming = (sandbox: Sandbox, nth = 0) => {
  const [shop] = sandbox.world.shops;
  const appointment = shop.appointments.filter(
    ({ imported, state, contact }) => !imported && state === 'scheduled' && contact === 'email_text',
  )[nth];
  return { address: `single-appt-details?manual_schedule_id=${appointment.id}`, name: whoseName(appointment, shop) };
};

journey('a call and a note go into the history, and reminders stay as they are when refused', async ({ page, sandbox }) => {
  await signIn(page);
  const appointment = await openPage(page, coming(sandbox).address);

  await appointment.getByRole('button', { name: 'Call or text' }).click();
  const sheet = page.locator('ion-action-sheet');
  await sheet.getByRole('button', { name: /^614/ }).first().click();
  await page.getByRole('button', { name: 'Log Call', exact: true }).click();
  await appointment.getByText(/Logged Call: 614/).waitFor();

  await appointment.getByRole('button', { name: 'Note' }).click();
  await page.getByRole('textbox', { name: 'Internal note' }).fill('Needs a ride to work');
  await page.getByText('Add Reminder').click();
  await page.getByText('Select Date').click();
  await tap(page, 'OK');
  await page.locator('ion-modal ion-select').click();
  await page.getByRole('radio', { name: '9:00 AM' }).click();
  await answer(page, 'OK');
  await page.getByText('Marcus Bell').click();
  // Only the first Add meets the refusal. The second is pressed without typing anything again, so
  // it passes only if the form kept the note and its reminder.
  sandbox.next('global_save_internal_note', { refuse: { status: 'error', message: 'Try again later.' } });
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByText('Try again later.').waitFor();
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await appointment.getByText('Needs a ride to work').waitFor();
  const note = sandbox.requests('global_save_internal_note').at(-1)!.post_data;
  assert.deepEqual([note['reminder_date'], note['reminder_time']], [day(0), '9:00 AM']);

  sandbox.next('change_appt_reminder_status', { fail: 500 });
  await appointment.getByRole('button', { name: 'Turn reminders off' }).click();
  // The wait is set up before the answer is given, or a quick response could slip past it.
  const failed = page.waitForResponse(/change_appt_reminder_status/);
  await answer(page, 'Yes');
  await failed;
  await atRest(page);
  // Finding the button still called "Turn reminders off" after the failure shows that the page
  // didn't take the change for done.
  await appointment.getByRole('button', { name: 'Turn reminders off' }).click();
  await answer(page, 'Yes');
  await appointment.getByRole('button', { name: 'Turn reminders on' }).waitFor();

  await appointment.getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('button', { name: 'Remove Appointment', exact: true }).click();
  await page.getByText('Are you sure you want to delete this scheduled appointment?').waitFor();
  await answer(page, 'Yes');
  await appointment.getByRole('button', { name: 'Remove' }).waitFor({ state: 'detached' });
});

journey('a late reply never shows on the appointment that was opened since', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const [slow, quick] = [coming(sandbox, 0), coming(sandbox, 1)];
  const late = hold('get_single_appointment_details');
  await openPage(page, slow.address);
  // The first request has to be in the hold before the second page opens, or the wrong one might
  // be caught.
  await late.asked;
  const appointment = await openPage(page, quick.address);
  await appointment.getByRole('button', { name: quick.name }).waitFor();
  await late.release();
  // The second name was already on screen before the release, so a first name found now could only
  // come from the late reply.
  assert.equal(await appointment.getByRole('button', { name: slow.name }).count(), 0);
  assert.ok(await appointment.getByRole('button', { name: quick.name }).isVisible());
});
