/*
 * Walks through the step-by-step forms that add, draft and edit appointments, both for the shop's
 * own schedule and for Tekmetric. Each journey opens a form from a page, goes from step to step
 * with next, which waits for the coming step's title, and then compares the result with the
 * sandbox's requests or records. Several leave in the middle, or have the server refuse, fail or
 * delay an answer, to see what the form keeps. The steps depend on each other: a title awaited in
 * the wrong order times out.
 */
import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { choose, chooseDay, freeDay, pickDay, press } from './booking';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

/** Goes on to the step of this title. */
async function next(modal: Locator, title: string): Promise<void> {
  await press(modal, 'Next');
  await modal.getByText(title, { exact: true }).waitFor();
}

/**
 * Starts from the vehicle step and ends at the confirmation with the typed vehicle, so the caller
 * carries on with next to whatever step follows in its own form.
 */
async function typeVehicle(modal: Locator): Promise<void> {
  await modal.getByText('Enter Custom Vehicle', { exact: true }).click();
  await modal.getByLabel('Year').fill('1999');
  await modal.getByLabel('Make').fill('Yugo');
  await modal.getByLabel('Model').fill('Koral');
  await next(modal, 'Confirm vehicle for appointment');
}

/**
 * Finishes a form: presses its last button, picks how to save, and hands back the details page
 * that opens. The choice is matched exactly because "Add Appointment" is also the beginning of
 * "Add Appointment and Send Message". Waiting for the form to be gone keeps a later locator from
 * finding the old one.
 */
async function save(page: Page, modal: Locator, button: string, how: string): Promise<Locator> {
  await press(modal, button);
  await page.getByText(how, { exact: true }).click();
  const details = await onPage(page, 'single-appt-details');
  await modal.waitFor({ state: 'detached' });
  return details;
}

// Playwright's tap() needs a browser context with touch, and this is the one journey here that
// passes 'touch' as its last argument.
journey(
  'a known customer gets an appointment over the list, and hears of it',
  async ({ page, sandbox }) => {
    const [shop] = sandbox.world.shops;
    const date = freeDay(shop, '9:00 AM');
    await signIn(page);
    let list = await openPage(page, 'schedule-list');
    await list.getByRole('button', { name: 'New' }).first().tap();
    const modal = page.locator('app-create-new-appointment');
    await modal.getByText('Connect to Existing Customer').tap();
    await modal.getByRole('searchbox').fill('siobhan');
    await press(modal, 'Search');
    await modal.getByText('Siobhan M').tap();
    await page.getByText('Ok, connect!').tap();
    // The pressed button shows that the chosen customer's preference has reached the form, before
    // the impatient double click moves on.
    await modal.getByRole('button', { name: 'Email & Text', pressed: true }).waitFor();

    // An impatient finger leaves no step out.
    await modal.getByRole('button', { name: 'Next' }).dblclick({ delay: 120 });
    // Had both clicks counted, the form would already stand at the vehicle step and this wait
    // would time out.
    await modal.getByText('Communication Preference').waitFor();
    await modal.getByRole('radio', { name: '614-555-0142', checked: true }).waitFor();
    await next(modal, 'Confirm vehicle for appointment');
    await modal.getByRole('radio', { name: 'Subaru' }).click();
    await next(modal, 'Symptoms');
    await modal.getByRole('button', { name: 'Hard to start' }).click();
    await choose(page, modal, 'Add More Symptoms', 'Noise');
    await next(modal, 'Services');
    await modal.getByRole('button', { name: 'Battery Test' }).click();
    await next(modal, 'Appointment Date & Time');
    await chooseDay(page, modal, date);
    await choose(page, modal, 'Time', '9:00 AM');
    await choose(page, modal, 'My Location', 'Leaves');
    await next(modal, 'REVIEW FOR ACCURACY BEFORE ADDING');
    await modal.getByText('2019 Subaru Outback').waitFor();
    await press(modal, 'Add');
    await page.getByText('Add Appointment and Send Message').tap();
    await page.getByRole('textbox', { name: 'Subject' }).fill('See you soon');
    await page.getByRole('button', { name: 'Send', exact: true }).tap();
    await page.getByText('Appointment added.').first().waitFor();
    const details = await onPage(page, 'single-appt-details');
    await details.getByText("Siobhan O'Brien").first().waitFor();
    const [{ post_data }] = sandbox.requests('save_appointment');
    // The symptom picked from the list by "Noise" is sent under its full text, while the one
    // picked by button is sent just as the button reads.
    assert.deepEqual(
      [post_data['action_type'], post_data['email_message_subject'], post_data['symptom_item_name']],
      ['add_n_send', 'See you soon', ['Hard to start', 'Noise: rattles or knocks when cold']],
    );

    list = await openPage(page, 'schedule-list');
    // A new appointment is appended to the shop's list, so the last entry is the one just saved.
    const [added] = shop.appointments.slice(-1);
    assert.deepEqual([added.date, added.time, added.vehicle.model], [date, '9:00 AM', 'Outback']);
    // Time and name have to be in the same row. Being attached is enough, as the row needn't be
    // visible.
    await list.locator('appt-row', { hasText: '9:00 AM' }).filter({ hasText: 'Siobhan' }).waitFor({ state: 'attached' });
  },
  'touch',
);

journey('what is half written over a page can be kept among the drafts, and is asked for once', async ({ page, sandbox }) => {
  await signIn(page);
  const modal = page.locator('app-create-new-appointment');
  // Who has only looked is asked nothing.
  const { customer } = sandbox.world.shops[0].people.find((person) => person.customer)!;
  const calendar = await openPage(page, `cust-subs-calendar-folders?customer_id=${customer!.id}`);
  await calendar.getByRole('button', { name: 'New' }).click();
  // A form opened from a customer's calendar is connected to that customer from the start, which
  // the offer to undo it shows.
  await modal.getByText('Undo Connection').waitFor();
  await modal.getByRole('button', { name: 'Close' }).click();
  await modal.waitFor({ state: 'detached' });
  // Switching the tab is the second half of the check: neither closing the form nor leaving the
  // page may bring up a question that would stand in the way.
  await calendar.getByRole('tab', { name: 'Schedule' }).click();
  await onPage(page, 'schedule-list');

  const folders = await openPage(page, 'schedule-folders');
  await folders.getByRole('button', { name: 'New' }).click();
  await modal.getByText('Enter New Customer').click();
  await modal.getByLabel('Customer').fill('Ada Walk-in');
  await next(modal, 'Confirm vehicle for appointment');
  await typeVehicle(modal);
  // Escape brings up a choice, and Cancel takes it back. The typed vehicle must still be there
  // afterwards, so nothing was lost by the attempt to leave.
  await page.keyboard.press('Escape');
  await tap(page, 'Cancel');
  await modal.getByText('1999 Yugo Koral').waitFor();
  await modal.getByRole('button', { name: 'Close' }).click();
  await page.getByText('Do you want to save your progress as a draft before leaving this task?').waitFor();
  await answer(page, 'Yes');
  await modal.waitFor({ state: 'detached' });
  // The question was answered when the form closed. If it came up again on the way to another tab,
  // the customers page wouldn't be reached.
  await (await onPage(page, 'schedule-folders')).getByRole('tab', { name: 'Customers' }).click();
  await onPage(page, 'customers');
  // The draft is read from the sandbox's records, so it counts only if it got to the server with
  // both the name and the vehicle.
  const draft = sandbox.world.shops[0].appointments.at(-1)!;
  assert.deepEqual([draft.state, draft.name, draft.vehicle.make], ['draft', 'Ada Walk-in', 'Yugo']);
});

journey("a customer's request becomes an appointment, whose page leads back to it", async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  const date = freeDay(shop, '9:00 AM');
  await signIn(page);
  const inbox = await openPage(page, 'inbox-list');
  await inbox.getByText('Grace Okonkwo').first().click();
  let message = await onPage(page, 'inbox-message-detail');
  await message.getByRole('button', { name: 'Add To Schedule' }).click();
  await tap(page, 'Create New Appointment');
  const modal = page.locator('app-create-new-appointment');
  await modal.getByText('Grace Okonkwo').waitFor();
  // Nothing is filled in on the way through these steps: the customer's request has to supply
  // enough for each Next to be accepted.
  await next(modal, 'Communication Preference');
  await next(modal, 'Confirm vehicle for appointment');
  await next(modal, 'Symptoms');
  // The symptom, and the service below, must already be pressed, as they come from the request and
  // were never clicked here.
  await modal.getByRole('button', { name: 'Squealing brakes', pressed: true }).waitFor();
  await next(modal, 'Services');
  await modal.getByRole('button', { name: 'Brake Inspection', pressed: true }).waitFor();
  await next(modal, 'Appointment Date & Time');
  await chooseDay(page, modal, date);
  await choose(page, modal, 'Time', '9:00 AM');
  await next(modal, 'REVIEW FOR ACCURACY BEFORE ADDING');
  const details = await save(page, modal, 'Add', 'Add Appointment');
  // The way back must lead to the message the appointment was made from, and not to the schedule.
  // The message then has to know of its appointment.
  await details.getByRole('button', { name: 'Back' }).first().click();
  message = await onPage(page, 'inbox-message-detail');
  await message.getByRole('button', { name: 'View Appointment' }).waitFor();
});

// Takes one customer through everything that can go wrong while the record is made: a refusal, a
// lost answer, a failed lookup. It then saves an appointment for him and changes its time. This
// runs in the sandbox's second shop, under a user name given to signIn.
journey('a new customer gets a record and an appointment in Tekmetric, which is then moved', async ({ page, sandbox }) => {
  const shop = sandbox.world.shops[1];
  const [date, time] = [freeDay(shop, '9:00 AM'), '9:00 AM'];
  await signIn(page, 'ruth.adeyemi');
  const list = await openPage(page, 'schedule-list');
  await list.getByRole('button', { name: 'tekmetric' }).first().click();
  // The variable is set anew further down, since editing happens in a different element from
  // creating.
  let modal = page.locator('app-create-new-tekmetric-appointment');
  await modal.getByText('Enter New Customer').click();
  await modal.getByLabel('First Name').fill('Ada');
  await modal.getByLabel('Last Name').fill('Walk-in');
  // The hint is awaited while the phone is still empty; the number follows only then.
  await modal.getByText('Enter a valid cell.').waitFor();
  await modal.getByLabel('Phone').fill('614-555-9911');
  // His name is looked up, too, in its own time.
  await until(() => sandbox.requests('get_subs_cust_search_list').length > 0);
  // A refusal keeps what was typed, and nobody is on record twice.
  sandbox.next('create_new_tekmetric_customer', { refuse: { status: 'error', message: 'Tekmetric is asleep.' } });
  // Next is pressed again and again below without filling in anything, so every attempt relies on
  // the form having kept the names and the number.
  await press(modal, 'Next');
  await page.getByText('Tekmetric is asleep.').waitFor();
  sandbox.next('create_new_tekmetric_customer', { fail: 'lose' });
  // The search fails along with the creation's answer, so the app can't find out whether the
  // record was made and has to ask the user to check.
  sandbox.next('get_subs_cust_search_list', { fail: 'drop' });
  await press(modal, 'Next');
  await page.getByText('Please check before you try again').waitFor();
  // On the third attempt it is loading the customer's details that fails. "Try again" then has to
  // go on from there without making another record.
  sandbox.next('get_subs_cust_info_for_appt', { fail: 500 });
  await press(modal, 'Next');
  await press(modal, 'Try again');
  await modal.getByText('Ada Walk-in').waitFor();

  await next(modal, 'Communication Preference');
  await next(modal, 'Confirm vehicle for appointment');
  await typeVehicle(modal);
  await next(modal, 'Select from common reasons');
  await modal.getByRole('button', { name: 'Hard to start' }).click();
  await next(modal, 'Select from popular services');
  await press(modal, 'Battery Test');
  await next(modal, 'Appointment Date & Time');
  await pickDay(modal, date);
  await modal.getByRole('button', { name: time }).click();
  await next(modal, 'Appointment title & description');
  // The suggested title is put together from the name and the typed vehicle: "Ada Walk-in" and
  // "1999 Yugo Koral" give "Ada Walk-in's 1999 Yugo Koral".
  assert.equal(await modal.getByRole('textbox', { name: 'Appointment title' }).inputValue(), "Ada Walk-in's 1999 Yugo Koral");
  await choose(page, modal, 'Appt Options', 'Stay With Vehicle');
  await next(modal, 'REVIEW FOR ACCURACY BEFORE ADDING');
  // Services can still be changed from the review. The description has to follow: Battery Test
  // from the earlier step and Oil Change added now give "[Services] Battery Test, Oil Change".
  await press(modal, 'Edit Services');
  await modal.getByRole('button', { name: 'Oil Change' }).click();
  await press(modal, 'Done');
  assert.match(await modal.getByLabel('Description').inputValue(), /\[Services\] Battery Test, Oil Change/);
  let details = await save(page, modal, 'Add', 'Add Appointment');
  // After all the repeated attempts there must be exactly one record of this name.
  assert.equal(shop.people.filter(({ customer }) => customer?.name === 'Ada Walk-in').length, 1);

  await details.getByRole('button', { name: 'Edit' }).click();
  modal = page.locator('app-edit-tekmetric-appointment');
  await modal.getByText('Ada Walk-in').waitFor();
  await next(modal, 'Communication Preference');
  await next(modal, 'Confirm vehicle for appointment');
  // The edit form goes from the vehicle straight to the date, without the steps for symptoms and
  // services.
  await next(modal, 'Appointment Date & Time');
  await modal.getByRole('button', { name: '4:00 PM' }).click();
  await next(modal, 'Edit title & description');
  await next(modal, 'REVIEW FOR ACCURACY BEFORE EDITING');
  details = await save(page, modal, 'Update', 'Update Only');
  await details.getByText('4:00 PM').first().waitFor();
  const moved = shop.appointments.at(-1)!;
  // Only the time was changed in the edit form, so date and services must come out as they were
  // first saved.
  assert.deepEqual([moved.imported, moved.date, moved.time, moved.services], [true, date, '4:00 PM', ['Battery Test', 'Oil Change']]);
});

journey('who leaves while his customer gets a record in Tekmetric goes on with the appointment later, unless he gives it up', async ({ page, hold }) => {
  await signIn(page, 'ruth.adeyemi');
  const modal = page.locator('app-create-new-tekmetric-appointment');
  // Gets to the form by way of the schedule list every time, as a user would who comes back to it
  // later.
  const open = async () => (await openPage(page, 'schedule-list')).getByRole('button', { name: 'tekmetric' }).first().click();
  await open();
  await modal.getByText('Enter New Customer').click();
  await modal.getByLabel('First Name').fill('Ada');
  await modal.getByLabel('Phone').fill('614-555-9911');
  const record = hold('create_new_tekmetric_customer');
  await press(modal, 'Next');
  // The user may leave only once the request is under way; going back sooner would test a form
  // that had sent nothing.
  await record.asked;
  await page.goBack();
  await onPage(page, 'dashboard');
  // A look at how it stands doesn't end it, nor does a second try.
  await open();
  await modal.getByRole('button', { name: 'Next' }).press('Enter');
  // While the first request is unanswered a second Next is turned down with this message, so no
  // second record is asked for.
  await page.getByText('This is still being saved.').waitFor();
  await modal.getByRole('button', { name: 'Close' }).click();
  await openPage(page, 'schedule-folders');
  await openPage(page, 'schedule-list');
  // The answer arrives while the form is closed and has to be kept until it is opened again.
  await record.release();
  await openPage(page, 'schedule-folders');
  await open();
  // The reopened form is already connected to the new customer, though nothing was typed or
  // pressed since the answer came.
  await modal.getByText('Undo Connection').waitFor();
  await modal.getByText('Ada').waitFor();
  // Given up, it doesn't become the next customer's.
  await modal.getByRole('button', { name: 'Close' }).click();
  await answer(page, 'Yes, Leave This Page');
  await modal.waitFor({ state: 'detached' });
  await open();
  // The form is back at its first choice, so the connection given up above is gone.
  await modal.getByText('Enter New Customer').waitFor();
});
