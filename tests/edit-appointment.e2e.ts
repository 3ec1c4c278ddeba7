/*
 * Takes an existing appointment through its editing pages, once for a manual one and once for an
 * imported one. The path runs from the details to a review, from there into a step and back, and
 * ends with "Update" or with an answer to the question asked on leaving. The appointment is the
 * sandbox's own record: the journeys read it to see what was saved, and the first also writes to
 * it to play a colleague. The parts of that first journey build on each other, since the services
 * and the vehicle chosen early are what is later refused, saved and looked for, so their order
 * matters.
 */
import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { day, local, longDay } from '../sandbox/shop/days';
import { nameOf } from '../sandbox/shop/people/people';
import { chooseDay } from './booking';
import { answer, journey, onPage, openPage, signIn, until } from './journey';

/**
 * Presses Enter on the first enabled button of that name, so it waits while the button is
 * disabled. A name given as text must match in full and in case; for a regular expression
 * Playwright ignores "exact".
 */
const press = (page: Locator | Page, name: string | RegExp) => page.getByRole('button', { name, exact: true, disabled: false }).first().press('Enter');

journey('a manual appointment is changed step by step, cancelled steps leave it alone, and it comes back changed', async ({
  page,
  sandbox,
  hold,
}) => {
  const [shop] = sandbox.world.shops;
  const appointment = shop.appointments.find(({ imported, state, customer_id }) => !imported && state === 'scheduled' && customer_id)!;
  await signIn(page);
  const details = await openPage(page, `single-appt-details?manual_schedule_id=${appointment.id}`);
  await press(details, 'Edit');
  let review = await onPage(page, 'edit-manual-schedule-review');
  // Either wording is accepted, so the journey does not depend on which of the two the review
  // shows for this appointment.
  await review.getByText('Edit Services').or(review.getByText('Add Services')).first().click();
  let step = await onPage(page, 'edit-manual-schedule-services');
  await step.getByRole('button', { name: 'Battery Test' }).click();
  await press(step, 'Cancel');
  review = await onPage(page, 'edit-manual-schedule-review');
  // count() does not wait, so it is asked only after the review has come back. The service was
  // tapped but the step was cancelled, so it must have left no trace.
  assert.equal(await review.getByText('Battery Test').count(), 0);

  await review.getByText('Edit Services').or(review.getByText('Add Services')).first().click();
  step = await onPage(page, 'edit-manual-schedule-services');
  await step.getByRole('button', { name: 'Battery Test' }).click();
  await press(step, 'Done');
  review = await onPage(page, 'edit-manual-schedule-review');
  await review.getByText('Battery Test').waitFor();

  await review.getByText('Vehicle', { exact: true }).click();
  step = await onPage(page, 'edit-manual-schedule-vehicle-options');
  await step.getByText('Enter Custom Vehicle', { exact: true }).click();
  const vehicle = await onPage(page, 'appt-custom-vehicle');
  await vehicle.getByLabel('Year').fill('1999');
  await vehicle.getByLabel('Make').fill('Yugo');
  await vehicle.getByLabel('Model').fill('Koral');
  await press(vehicle, 'Next');
  // "Next" leads from the custom vehicle back to the options, and it takes "Done" there to bring
  // the vehicle to the review.
  await press(await onPage(page, 'edit-manual-schedule-vehicle-options'), 'Done');
  review = await onPage(page, 'edit-manual-schedule-review');

  // Refused once one has left, it is there to be saved again.
  let refuse!: () => void;
  const refusal = { status: 'error', message: 'The schedule is locked.' };
  // The refusal waits for a promise that the journey settles itself by calling refuse(). A promise
  // runs its function at once, so refuse is set before anything can call it.
  sandbox.next('edit_manual_schedule_details', { refuse: refusal, delay: new Promise((done) => (refuse = done)) });
  await press(review, 'Update');
  await answer(page, 'Update Only');
  // Going back any sooner could overtake the request, and then nothing would be under way when the
  // page is left.
  await until(() => sandbox.requests('edit_manual_schedule_details').length > 0);
  await page.goBack();
  await onPage(page, 'single-appt-details');
  refuse();
  // The message has to reach the user on the details page, although the review that sent the
  // request is gone.
  await page.getByText(refusal.message).waitFor();
  await press(details, 'Edit');
  review = await onPage(page, 'edit-manual-schedule-review');
  // The vehicle was part of the refused update, so finding it here shows that the changes outlived
  // both the refusal and the way out.
  await review.getByText('1999 Yugo Koral').waitFor();

  // Who leaves now is asked, and may stay.
  await press(review, 'Back');
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Cancel' }).click();
  // What a colleague has changed meanwhile stays.
  appointment.symptom_notes = 'Only when it rains';
  // Its answer is lost, and it is found in the history.
  sandbox.next('edit_manual_schedule_details', { fail: 'lose' });
  await press(review, 'Update');
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Update Only' }).click();
  const changed = await onPage(page, 'single-appt-details');
  await changed.getByText('1999 Yugo Koral').first().waitFor();
  assert.ok(appointment.services.includes('Battery Test'));
  // The note was written straight into the record after the review had been opened. A save that
  // sent back everything as it was first loaded would have overwritten it.
  assert.equal(appointment.symptom_notes, 'Only when it rains');

  // Whoever goes back a step while it is saved on his way out sees no emptied review, and is led on as he chose.
  await press(changed, 'Edit');
  await (await onPage(page, 'edit-manual-schedule-review')).getByText('Edit Services').click();
  step = await onPage(page, 'edit-manual-schedule-services');
  await step.getByRole('button', { name: 'Oil Change' }).click();
  await step.getByRole('tab', { name: 'Customers' }).click();
  // Held before the question is answered, because the answer is what sets off the save. The way
  // back then falls in the middle of it.
  const late = hold('save_manual_draft_appointment');
  await answer(page, 'Yes Update Only');
  await late.asked;
  await page.goBack();
  await (await onPage(page, 'edit-manual-schedule-review')).getByText('This is still being saved.').waitFor();
  await late.release();
  // The "Customers" tab was chosen before the step back, and that choice still counts once the
  // save is through.
  await onPage(page, 'customers');

  // Moved to a day whose times aren't known, it stays where it was.
  const { date, time } = appointment;
  await openPage(page, `single-appt-details?manual_schedule_id=${appointment.id}`);
  await press(changed, 'Edit');
  review = await onPage(page, 'edit-manual-schedule-review');
  sandbox.next('get_appt_time_list', { fail: 500 });
  // getDay() is 0 on a Sunday, which find() takes for a no. Should day(20) be a Sunday, day(21) is
  // chosen instead.
  await chooseDay(page, review, [20, 21].map(day).find((date) => local(date).getDay())!);
  await review.getByRole('button', { name: 'Try again' }).waitFor();
  await review.getByRole('tab', { name: 'Customers' }).click();
  await page.getByText(`so it stays at ${time} on ${longDay(date)}`).waitFor();
  await answer(page, 'Yes');
  await onPage(page, 'customers');
  // date and time were copied before the move, as the record itself would show whatever a save had
  // made of it.
  assert.deepEqual([appointment.date, appointment.time], [date, time]);

  // What a colleague has removed comes back only if that is what one wants.
  await openPage(page, `single-appt-details?manual_schedule_id=${appointment.id}`);
  await press(changed, 'Edit');
  review = await onPage(page, 'edit-manual-schedule-review');
  // Something has to be changed, or "Back" would have nothing to ask about. The removal follows
  // while the review is open, so the app has loaded the appointment as it was before.
  await review.getByRole('textbox', { name: 'Optional Service Notes' }).fill('Quickly');
  appointment.state = 'deleted';
  await press(review, 'Back');
  await answer(page, 'Yes Update Only');
  await page.getByText('Do you want to re-add this appointment').waitFor();
  await answer(page, 'No');
  await onPage(page, 'single-appt-details');
  assert.equal(appointment.state, 'deleted');
});

journey('of an imported appointment only the contact is changed', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  const appointment = shop.appointments.find(({ imported, state, customer_id }) => imported && state === 'scheduled' && customer_id)!;
  // A copy, because services belongs to the live record. Without it the comparison at the end
  // would hold the list against itself and could not fail.
  const { date, services } = structuredClone(appointment);
  await signIn(page);
  await press(await openPage(page, `single-appt-details?schedule_id=${appointment.id}`), 'Edit');
  let review = await onPage(page, 'edit-tolvane-schedule-review');
  await review.getByText('Customer', { exact: true }).click();
  const step = await onPage(page, 'edit-tolvane-schedule-basic-detail');
  // The step is awaited by whichever appears, the person's name or the label, before "None" is
  // pressed.
  await step.getByText(nameOf(shop.findPerson(appointment)!)).or(step.getByText('Customer')).first().waitFor();
  await step.getByRole('button', { name: 'None', exact: true }).click();
  await step.getByText('Select Contact Information').click();
  await press(await onPage(page, 'edit-tolvane-schedule-commu-preference'), 'Done');
  review = await onPage(page, 'edit-tolvane-schedule-review');
  await press(review, 'Update');
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Update Only' }).click();
  const changed = await onPage(page, 'single-appt-details');
  // The contact has become "none", while date and services equal the copy taken before the edit.
  assert.deepEqual([appointment.contact, appointment.date, appointment.services], ['none', date, services]);

  // It is never taken for a new one.
  await press(changed, 'Edit');
  await (await onPage(page, 'edit-tolvane-schedule-review')).getByText(nameOf(shop.findPerson(appointment)!)).waitFor();
  const wizard = await openPage(page, 'create-appt-basic-detail');
  // The absence of the name proves something only on a page that has been drawn, so its label is
  // awaited first.
  await wizard.getByText('Customer', { exact: false }).first().waitFor();
  assert.equal(await wizard.getByText(nameOf(shop.findPerson(appointment)!)).count(), 0);
});
