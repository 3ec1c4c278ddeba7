/*
 * These journeys work through the task queue, from folders, lists and searches to a single task,
 * its history and the reminders. They compare the page with the requests that the sandbox has
 * received and with the tasks it holds, so a change has to show on both sides. Refusals and held
 * answers are set up before the click that needs them, and data added to a shop is in place before
 * the sign-in.
 */
import assert from 'node:assert/strict';
import { tasks } from '../sandbox/shop/tasks/tasks';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

journey('the queue is sorted by tab, owner and folder, and what the server refuses comes back', async ({ page, sandbox }) => {
  await signIn(page);
  const folders = await openPage(page, 'task-folders');
  await folders.getByText('Declined Work').click();
  const list = await onPage(page, 'task-list');
  // Waiting for this locator to be detached means waiting until no row with the name is left,
  // since the first match is looked up anew each time.
  const row = (name: string) => list.locator('task-row', { hasText: name }).first();
  const slide = async (name: string, action: string) => {
    await row(name).locator('tap-row').click({ button: 'right' });
    await page.locator('ion-action-sheet').getByRole('button', { name: action }).click();
  };
  assert.equal(await row('Grace Okonkwo').getByText('Declined Work').count(), 1);

  sandbox.next('save_task_status', { refuse: { status: 'error', message: 'This task is locked.' } });
  await slide('Grace Okonkwo', 'Mark As Complete');
  await page.getByText('This task is locked.').waitFor();
  // After the refusal the row has to be in the list, though the task had just been marked as
  // complete.
  await row('Grace Okonkwo').waitFor();
  await slide('Grace Okonkwo', 'Archive Task');
  await page.getByText('Are you sure you want to archive this task without completing it?').waitFor();
  await answer(page, 'Yes');
  await row('Grace Okonkwo').waitFor({ state: 'detached' });
  await list.getByRole('button', { name: 'Edit' }).click();
  await list.getByRole('checkbox').first().click();
  await list.locator('ion-segment-button', { hasText: 'Archived' }).click();
  await row('Grace Okonkwo').waitFor();
  // Editing was on and a box was ticked before the segment changed. No checkbox may be left, or a
  // selection from one list could be applied in another.
  assert.equal(await list.getByRole('checkbox').count(), 0);

  await list.getByRole('button', { name: 'Edit' }).click();
  await row('Grace Okonkwo').getByRole('checkbox').click();
  await list.getByRole('button', { name: 'Undo Archive' }).click();
  await row('Grace Okonkwo').waitFor({ state: 'detached' });
  // The row may vanish before the request has arrived, so the last request is polled.
  await until(() => sandbox.requests('save_task_status').at(-1)!.post_data['status_type'] === 'undo_archive');
});

journey('a task is added for a person and one of his repair orders, never with that of another vehicle', async ({ page, sandbox }) => {
  const [shop] = sandbox.world.shops;
  const person = shop.people.find(({ customer, visits }) => customer && visits.length)!;
  const first = person.visits[0].vehicle;
  // The person gets a second vehicle with a repair order of its own, S-1, copied from the first
  // visit. That makes it possible to choose an order that does not fit the vehicle.
  const second = { id: shop.newId(), year: '2012', make: 'Saab', model: '9-5', trim: '' };
  person.vehicles.push(second);
  person.visits.push({ ...person.visits[0], vehicle: second, ro: 'S-1' });
  await signIn(page);
  const list = await openPage(page, `search-customer-task?task_customer_id=${person.customer!.id}`);
  for (const tab of ['Archived', 'Completed', 'Current']) {
    await list.locator('ion-segment-button', { hasText: tab }).click();
    // A tab may be empty or have rows, and either will do. Waiting here keeps the requests in the
    // order of the tabs.
    await list.getByText(`No ${tab} Tasks.`).or(list.locator('task-row').first()).waitFor();
  }
  const asked = sandbox.requests('get_task_list').slice(-3).map(({ post_data }) => [post_data['task_completed_status'], post_data['task_filter_type']]);
  // Archived asks for 0 and archived, Completed for 1 and archived, Current for 0 and current. The
  // status and the filter have to be read together, since neither alone tells the three tabs
  // apart.
  assert.deepEqual(asked, [['0', 'archived'], ['1', 'archived'], ['0', 'current']]);
  await list.getByRole('button', { name: 'Add Task' }).click();
  const modal = page.locator('ion-modal');
  const choose = async (field: string, text: string) => {
    await modal.locator('ion-select', { hasText: field }).click();
    await page.locator('ion-alert').getByText(text).first().click();
    await answer(page, 'OK');
  };
  await choose('Task Type', 'Declined Work');
  await choose('Vehicle', first.model);
  await choose('Repair Order', '# ');
  await modal.getByText('Followup Date').click();
  // Every month has a 15th, and the exact match keeps out longer texts that contain the number.
  await page.locator('mat-calendar').getByText('15', { exact: true }).click();
  // The calendar lies in a modal over the task's own, so the last one is the one to confirm.
  await page.locator('ion-modal').last().getByRole('button', { name: 'Ok' }).click();
  await choose('Vehicle', second.model);
  const add = modal.getByRole('button', { name: 'Add' });
  // An order of the first vehicle was chosen before the change. The button must be disabled until
  // an order of the second one is picked.
  await until(() => add.isDisabled());
  await choose('Repair Order', 'S-1');
  await add.click();
  // The saved task is read from the sandbox itself, which shows what was stored and not just what
  // the form displayed.
  await until(() => tasks(shop).at(-1)!.vehicle?.id === second.id);
  assert.equal(tasks(shop).at(-1)!.ro, 'S-1');
});

journey('reminders lead to what they are about, are dismissed, and come back', async ({ page }) => {
  await signIn(page);
  const list = await openPage(page, 'reminder-alert-list');
  const row = (name: string) => list.locator('list-row', { hasText: name }).first();
  await row("Siobhan O'Brien").locator('tap-row').click({ button: 'right' });
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Dismiss Reminder' }).click();
  await answer(page, 'Yes');
  // The row is named by its text and its person, as follow-up notes about other people may stay.
  await row('Follow-up note').filter({ hasText: "Siobhan O'Brien" }).waitFor({ state: 'detached' });
  await row('Call back about the estimate').click();
  // A reminder whose record is gone gives a message and leaves the list open, where the next row
  // is clicked.
  await page.getByText('Sorry! This record is no longer available.').waitFor();
  await row('Appointment reminder').click();
  await (await onPage(page, 'single-appt-details')).getByRole('button', { name: 'Back' }).first().click();
  await (await onPage(page, 'reminder-alert-list')).getByRole('button', { name: 'Folders' }).click();
  await (await onPage(page, 'reminder-folders')).getByText('Dismissed Reminders').click();
  await (await onPage(page, 'reminder-alert-list')).getByText("Siobhan O'Brien").waitFor();
});

journey('a task is worked through: script, owner, day and status, then the next one', async ({ page, sandbox }) => {
  await signIn(page);
  const list = await openPage(page, 'task-list');
  const name = "Siobhan O'Brien";
  await list.locator('task-row', { hasText: name }).click();
  const task = await onPage(page, 'task-details');
  await task.getByText('Show Phone Script').click();
  await page.getByText('does the time still suit you?').waitFor();
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();

  const choose = async (field: string, text: string) => {
    // What is still coming could move the field just as it is hit.
    await page.waitForLoadState('networkidle');
    await task.locator('ion-select', { hasText: field }).click();
    await page.locator('ion-alert').getByText(text).click();
    await answer(page, 'OK');
  };
  await choose('Status', 'Left a message');
  // It has been left before.
  await task.getByText('Status: Left a message').nth(1).waitFor();
  sandbox.next('save_task_owner', { refuse: { status: 'error', message: 'Tony is on leave.' } });
  await choose('Task Owner', 'Tony');
  await page.getByText('Tony is on leave.').waitFor();
  const owner = task.locator('ion-select', { hasText: 'Denise Kowalczyk' });
  // The select must return to the owner that the sandbox still has. Its value is a property of the
  // element, so it is read in the page.
  await until(async () => (await owner.evaluate((select: HTMLIonSelectElement) => select.value)) === tasks(sandbox.world.shops[0])[0].owner);

  await task.getByRole('button', { name: 'Call or text' }).click();
  await tap(page.locator('ion-action-sheet'), '614-555-0142 (Mobile) ★');
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Log Call', exact: true }).click();
  await task.getByText('Logged Call: 614-555-0142').waitFor();
  assert.equal(sandbox.requests('save_inbox_note_and_log_entry').at(-1)!.post_data['task_id'], tasks(sandbox.world.shops[0])[0].id);

  await task.getByRole('button', { name: 'Mark Completed' }).click();
  const next = await onPage(page, 'task-list');
  // The count below would also be zero while the list is still loading, so a first row has to be
  // there before it.
  await next.locator('task-row').first().waitFor();
  assert.equal(await next.locator('task-row', { hasText: name }).count(), 0);
});

journey('what comes late for one task never shows on another', async ({ page, sandbox, hold }) => {
  const [first, second] = tasks(sandbox.world.shops[0]);
  await signIn(page);
  const late = hold('get_single_task_details');
  await openPage(page, `task-details?task_id=${first.id}`);
  // The held request must be the first task's. Going on before it was made could let the second
  // task's request run into the hold.
  await late.asked;
  const task = await openPage(page, `task-details?task_id=${second.id}`);
  await task.getByText('Declined Work').first().waitFor();
  await late.release();
  // By now the second task is shown and the first one's answer has come in late. Neither the type
  // nor the person of the first may appear.
  assert.equal(await task.getByText('Confirm Booked Appointment').count(), 0);
  assert.equal(await task.getByText("Siobhan M O'Brien").count(), 0);
});

journey('a task leads back to its person, and one that is gone back to the search', async ({ page, sandbox }) => {
  await signIn(page);
  // This visit leaves a list that was opened for archived tasks of any status. The last assertion
  // expects 0 for the person's own list, so these settings must not carry over.
  await openPage(page, 'task-list?task_completed_status=all&task_archive_status=1');
  const search = await openPage(page, 'search-task');
  await search.getByRole('searchbox').fill('siobhan');
  await search.getByRole('button', { name: 'Search', exact: true }).click();
  await page.locator('ion-action-sheet').getByRole('button', { name: 'Search Tasks' }).click();
  const gone = { refuse: { status: 'error', message: 'This task is gone.' } };
  sandbox.next('get_single_task_details', gone);
  // Both reads of the task are refused, and the user must land on the search again, with its
  // results still there to click.
  sandbox.next('get_single_task_log_history', gone);
  await search.locator('task-row').click();
  await page.getByText('This task is gone.').waitFor();
  await (await onPage(page, 'search-task')).getByText('Confirm Booked Appointment').click();
  const task = await onPage(page, 'task-details');
  await task.getByRole('button', { name: "Siobhan M O'Brien" }).click();
  await page.getByRole('button', { name: "View Siobhan M O'Brien's Profile" }).waitFor();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await task.getByRole('button', { name: 'Back', exact: true }).click();
  // The task was opened from the search, yet Back leads to the list of the person's tasks.
  await (await onPage(page, 'search-customer-task')).locator('task-row', { hasText: "Siobhan O'Brien" }).waitFor();
  assert.equal(sandbox.requests('get_task_list').at(-1)!.post_data['task_completed_status'], '0');
});

journey('a recorded call is heard from the history of its task', async ({ page, sandbox }) => {
  await signIn(page);
  const [{ id }] = tasks(sandbox.world.shops[0]);
  const task = await openPage(page, `task-details?task_id=${id}`);
  await task.getByText('The voicemail is being prepared.').waitFor();
  await task.getByRole('button', { name: 'Play call recording' }).click();
  // The length is shown once the recording is ready, so the position is not set before there is
  // something to move in.
  await page.getByText('00:00 / 00:12').waitFor();
  await page.getByRole('slider', { name: 'Position' }).fill('8');
  await page.getByRole('button', { name: 'Play', exact: true }).click();
  // Playing from 8 seconds reaches 9 after about one second. A player that ignored the slider
  // would start again from 0.
  await page.getByText('00:09 / 00:12').waitFor();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.locator('ion-modal').waitFor({ state: 'detached' });
});
