/*
 * Walks through the making of an appointment, from a typed name to the review and the saved
 * details, and breaks it at chosen points. Slots get taken, numbers are refused, answers are lost
 * and lists fail to load. The helpers typeIn, fillIn and next move through the steps, while the
 * sandbox's world and its record of requests show what was really saved. Failures are queued
 * before the tap that meets them. The main rule checked is that nothing entered gets lost and
 * nothing is saved twice.
 */
import assert from 'node:assert/strict';
import { choose, chooseDay, fillIn, freeDay, next, press, typeIn } from './booking';
import { answer, journey, onPage, openPage, signIn, until } from './journey';

journey('the review leads into a step and back, and a time that was just taken to another one', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  // A day on which 9:00 AM is still free, so that the journey can have the slot taken itself later
  // on.
  const date = freeDay(shop, '9:00 AM');
  await signIn(page);
  await typeIn(page, 'Ada Walk-in');
  let review = await fillIn(page, date, '9:00 AM');

  await press(review, 'Edit Symptoms');
  let step = await onPage(page, 'create-appt-symptoms');
  await step.getByRole('button', { name: 'Hard to start' }).click();
  // The text goes into the first field with this placeholder. Back on the review the symptom must
  // be there, yet the field for optional notes has to be empty.
  await step.getByPlaceholder('*Optional Symptom Notes').first().fill('Only on Mondays');
  review = await next(page, 'create-appt-last-review', 'Cancel');
  await review.getByText('Hard to start').waitFor();
  assert.equal(await review.getByRole('textbox', { name: 'Optional Symptom Notes' }).inputValue(), '');

  await press(review, 'Edit Services');
  step = await onPage(page, 'create-appt-services');
  await step.getByRole('button', { name: 'Oil Change' }).click();
  review = await next(page, 'create-appt-last-review', 'Done');
  await review.getByText('Oil Change').waitFor();

  const usual = shop.appointments.find(({ state }) => state === 'scheduled')!;
  // Puts a copy of a scheduled appointment straight into the sandbox, with its own id and the
  // chosen day and time. No request goes through the app, so it still believes in the free slot
  // until it saves.
  shop.appointments.push({ ...usual, id: shop.newId(), date, time: '9:00 AM' });
  await press(review, 'Add');
  await page.getByText('Add Appointment', { exact: true }).click();
  await page.getByText('has just been taken').waitFor();
  await review.getByText('9:00 AM is not free on this day.').waitFor();
  // The day is chosen again first and then another time. The rest of the review stays as it was
  // filled in.
  await chooseDay(page, review, date);
  await choose(page, review, 'Time', '4:30 PM');
  await press(review, 'Add');
  await page.getByText('Add Appointment', { exact: true }).click();
  const details = await onPage(page, 'single-appt-details');
  await details.getByText('1999 Yugo Koral').first().waitFor();
  // One request was turned down for 9:00 AM, the other went through for 4:30 PM. A third would
  // mean that something was sent twice.
  assert.equal(sandbox.requests('save_appointment').length, 2);
});

journey('a refused number is mended, and the way leads straight back to the review', async ({ page, sandbox }) => {
  await signIn(page);
  const date = freeDay(sandbox.world.shops[0], '9:00 AM');
  await typeIn(page, 'Ada Walk-in');
  let review = await fillIn(page, date, '9:00 AM');
  await review.getByText('Ada Walk-in').click();
  let step = await onPage(page, 'create-appt-basic-detail');
  // Texting is chosen before there is a number, which has to bring up the demand for a valid cell.
  await step.getByRole('button', { name: 'Text', exact: true }).click();
  await step.getByText('Enter a valid cell before choosing this method').waitFor();
  // Types digit by digit, with key events, where fill would set the value in one go. The message
  // that follows shows the number with its dashes.
  await step.getByLabel('Phone').pressSequentially('6145550119');
  await step.getByText('614-555-0119 has stopped texts of this shop.').waitFor();
  // The warning about stopped texts does not bar the way to the review. It is the saving that is
  // refused.
  review = await next(page, 'create-appt-last-review', 'Done');
  await press(review, 'Add');
  await page.getByText('Add Appointment', { exact: true }).click();

  // No tap leads here: the refused save itself has to bring back the step that holds the number.
  step = await onPage(page, 'create-appt-basic-detail');
  await page.getByText('Please use another number.').waitFor();
  await step.getByLabel('Phone').fill('614-555-0187');
  review = await next(page, 'create-appt-last-review');
  await press(review, 'Add');
  await page.getByText('Add Appointment', { exact: true }).click();
  await onPage(page, 'single-appt-details');
});

journey('an appointment whose answer is lost while one goes back is there once, and leads on', async ({ page, sandbox }) => {
  // The array is taken once and counted at the end, which works as long as the sandbox adds to it
  // in place.
  const [{ appointments }] = sandbox.world.shops;
  await signIn(page);
  await typeIn(page, 'Ada Walk-in');
  const review = await fillIn(page, freeDay(sandbox.world.shops[0], '9:00 AM'), '9:00 AM');
  let lose!: () => void;
  // With lose the appointment is made but its answer never arrives, as the count of one at the end
  // shows. The delay keeps that loss back until lose() is called.
  sandbox.next('save_appointment', { fail: 'lose', delay: new Promise((done) => (lose = done)) });
  await press(review, 'Add');
  await page.getByText('Add Appointment', { exact: true }).click();
  // The request must have arrived before the way back is taken, or there would be no saving to
  // interrupt.
  await until(() => sandbox.requests('save_appointment').length > 0);
  await page.goBack();
  await onPage(page, 'create-appt-datetime');
  lose();
  // Nobody taps anything here. Once the answer is lost, the app has to find the appointment by
  // itself and lead on from the earlier step.
  await (await onPage(page, 'single-appt-details')).getByText('Ada Walk-in').first().waitFor();
  assert.equal(appointments.filter(({ name }) => name === 'Ada Walk-in').length, 1);
});

journey('who leaves half way finds all of it among the drafts', async ({ page, sandbox }) => {
  await signIn(page);
  await typeIn(page, 'Ada Walk-in');
  const step = await next(page, 'create-appt-symptoms');
  await step.getByRole('button', { name: 'Hard to start' }).click();
  // Leaving through a tab in the middle of the steps is what brings up the question about a draft.
  await step.getByRole('tab', { name: 'Customers' }).click();
  await page.getByText('Do you want to save your progress as a draft before leaving this task?').waitFor();
  // Its answer is lost, and it is found there. Whoever goes back a step meanwhile changes nothing, and is led on as he chose.
  let lose!: () => void;
  sandbox.next('save_manual_draft_appointment', { fail: 'lose', delay: new Promise((done) => (lose = done)) });
  await answer(page, 'Yes');
  await until(() => sandbox.requests('save_manual_draft_appointment').length > 0);
  await page.goBack();
  await (await onPage(page, 'create-appt-vehicle-options')).getByText('This is still being saved.').waitFor();
  lose();
  // The tab chosen before the question is where the way ends, although one step back was taken
  // meanwhile.
  await onPage(page, 'customers');
  const drafts = await openPage(page, 'schedule-list?appt_mode=draft');
  await drafts.getByText('Ada Walk-in').click();
  await (await onPage(page, 'single-appt-details')).getByText('1999 Yugo Koral').first().waitFor();
  // The last appointment in the sandbox is the draft just made. Its symptom proves that what was
  // entered before leaving came along.
  assert.deepEqual(sandbox.world.shops[0].appointments.at(-1)!.symptoms, ['Hard to start']);
});

journey('what was saved half way without an answer is brought up to date, and finished', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  await signIn(page);
  await typeIn(page, 'Ada Walk-in');
  sandbox.next('save_manual_draft_appointment', { fail: 'lose' });
  // The search fails as well, so the app cannot look up whether its draft got through. That is why
  // it asks the user to check, where in the journey before this one it found the draft and went
  // on.
  sandbox.next('get_schedule_search_list', { fail: 'drop' });
  // Playwright refuses to click where a name fits several elements, so last() settles on one tab.
  await page.getByRole('tab', { name: 'Customers' }).last().click();
  await answer(page, 'Yes');
  await page.getByText('Please check before you try again').waitFor();
  // Goes on with the same entries; the name is not typed a second time.
  const review = await fillIn(page, freeDay(shop, '9:00 AM'), '9:00 AM');
  await press(review, 'Add');
  await answer(page, 'Add Appointment');
  await onPage(page, 'single-appt-details');
  const made = shop.appointments.filter(({ name }) => name === 'Ada Walk-in');
  // Exactly one record may bear the name. The draft that got through unheard has become the
  // scheduled appointment, with no second one beside it.
  assert.deepEqual(made.map(({ state, time }) => [state, time]), [['scheduled', '9:00 AM']]);
});

journey('an appointment that had no answer stays with its customer when the next one is for somebody else', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  await signIn(page);
  const date = freeDay(shop, '9:00 AM');
  await typeIn(page, 'Ada Walk-in');
  let review = await fillIn(page, date, '9:00 AM');
  // The appointment is saved without an answer, and the search that could find it fails too. The
  // app is left not knowing.
  sandbox.next('save_appointment', { fail: 'lose' });
  sandbox.next('get_schedule_search_list', { fail: 'drop' });
  await press(review, 'Add');
  await answer(page, 'Add Appointment');
  await page.getByText('Please check before you try again').waitFor();
  await review.getByText('Ada Walk-in').click();
  const step = await onPage(page, 'create-appt-basic-detail');
  // Swaps the typed name for a customer on file while the fate of the first save is still open.
  await step.getByText('Connect to Existing Customer').click();
  await answer(page, 'Search by Ada Walk-in');
  const search = await onPage(page, 'get-subs-cust-list');
  await search.getByRole('searchbox').fill('siobhan');
  await press(search, 'Search');
  await search.getByText('Siobhan M').click();
  await answer(page, 'Ok, connect!');
  review = await next(page, 'create-appt-last-review', 'Done');
  await choose(page, review, 'Time', '4:30 PM');
  await press(review, 'Add');
  await answer(page, 'Add Appointment');
  // Now the app learns that the first save did succeed. It must not turn that appointment into one
  // for the new customer, so it asks before it makes another.
  await page.getByText('This appointment got through as it was first.').waitFor();
  await answer(page, 'Yes');
  await onPage(page, 'single-appt-details');
  // The last two entries, in the order they were made: Ada's at 9:00 AM as first sent, and the new
  // one at 4:30 PM.
  assert.deepEqual(shop.appointments.slice(-2).map(({ time }) => time), ['9:00 AM', '4:30 PM']);
  assert.equal(shop.appointments.at(-2)!.name, 'Ada Walk-in');
});

journey('what could not be loaded can be asked for again, and takes nothing away', async ({ page, sandbox }) => {
  await signIn(page);
  await typeIn(page, 'Ada Walk-in');
  sandbox.next('get_symptom_tag_list', { fail: 500 });
  let step = await next(page, 'create-appt-symptoms');
  // Written while the list of symptoms has failed to load, to show that asking again does not wipe
  // it out.
  await step.getByRole('textbox', { name: 'Optional Symptom Notes' }).fill('Smells of toast');
  await press(step, 'Try again');
  await step.getByRole('button', { name: 'Hard to start' }).click();
  assert.equal(await step.getByRole('textbox', { name: 'Optional Symptom Notes' }).inputValue(), 'Smells of toast');

  await press(step, 'Back');
  step = await onPage(page, 'create-appt-vehicle-options');
  await step.getByText('Choose Other Vehicle').click();
  step = await onPage(page, 'appt-choose-vehicle');
  sandbox.next('get_vehicle_make_list_new', { refuse: { status: 'error', message: 'No makes today.' } });
  await choose(page, step, 'Year', '2019');
  await page.getByText('No makes today.').waitFor();
  // A year without makes would be a dead end, so the choice falls back to none. The refusal was
  // for one request only, and 2018 then gets its makes.
  await step.getByText('..select year').waitFor();
  await choose(page, step, 'Year', '2018');
  await choose(page, step, 'Make', 'Volvo');
  await choose(page, step, 'Model', 'XC60');
  step = await next(page, 'create-appt-vehicle-options');
  await step.getByText('2018 Volvo XC60').waitFor();
});
