/*
 * Walks through a customer's vehicles, their visits and the records on file, and checks that edits
 * last and stay with the vehicle they were made for. The journeys move from page to page as a user
 * would, while the sandbox's data is changed underneath to play a colleague. Holding a request
 * fixes the order of events, such as typing before a record has arrived or saving before it is
 * read again. Refusals and cancelled questions show that a control returns to its former state.
 */
import assert from 'node:assert/strict';
import { serviceTags } from '../sandbox/shop/appointments/tags';
import { garageOf } from '../sandbox/shop/vehicles/garage';
import { journey, onPage, openPage, signIn, tap, until } from './journey';

/** Siobhan, whose Outback has a long history. */
const customer = (sandbox: { world: { shops: { people: { customer?: { id: string } }[] }[] } }, index = 0) =>
  `customer_id=${sandbox.world.shops[0].people[index].customer!.id}`;

journey('from a person to a vehicle to a visit, which gets a tag, and back to the same row', async ({ page, sandbox }) => {
  await signIn(page);
  const history = await openPage(page, `cust-subs-service-history-vehicle-list?${customer(sandbox)}`);
  await history.getByText('2019/Subaru/Outback').click();
  const visits = await onPage(page, 'cust-subs-vehicle-service-history-list');
  await visits.getByText('Manual Entry:').first().waitFor();
  await visits.locator('ion-segment-button', { hasText: 'On File' }).click();
  // Once the first match is gone there is none left, so the list has really been narrowed to the
  // records on file.
  await visits.getByText('Manual Entry:').first().waitFor({ state: 'detached' });
  const row = visits.locator('visit-row').nth(4);
  // Keeps the hash sign, as in #1234, because both the invoice heading and the row are searched
  // for with it.
  const number = /#\d+/.exec(await row.innerText())![0];
  await row.click();

  const visit = await onPage(page, 'cust-subs-single-service-details');
  await visit.getByText(`Invoice ${number}`).waitFor();
  await tap(visit, 'Tag');
  const sheet = page.locator('ion-modal');
  await sheet.getByRole('button', { name: 'Wheel Alignment' }).click();
  await sheet.getByRole('button', { name: 'Done' }).click();
  await visit.getByText(/Tag: .*Wheel Alignment/).waitFor();

  // The browser's button finds it the same way.
  await page.goBack();
  await onPage(page, 'cust-subs-vehicle-service-history-list');
  // The chosen segment has to survive the way back; with the full list, manual entries would show
  // up again.
  await until(async () => (await visits.getByText('Manual Entry:').count()) === 0);
  // Looked up by number instead of position, so the tag is checked on the very visit that was
  // opened.
  await visits.locator('visit-row', { hasText: number }).getByText('Wheel Alignment').waitFor();
});

journey('a rebate switch goes back when nobody agrees, or the server does not', async ({ page, sandbox }) => {
  await signIn(page);
  const visits = await openPage(page, `cust-subs-vehicle-service-history-list?${customer(sandbox)}`);
  await visits.locator('visit-row').first().click();
  const visit = await onPage(page, 'cust-subs-single-service-details');
  const toggle = visit.getByRole('switch', { name: 'Rebate Eligible' });
  // The starting state is remembered instead of assumed, so the journey works for an invoice of
  // either kind.
  const was = await toggle.isChecked();
  await toggle.click();
  await tap(page.locator('ion-alert'), 'Cancel');
  await until(async () => (await toggle.isChecked()) === was);
  // The question is answered with yes this time, so the request goes out and the server is the one
  // to say no.
  sandbox.next('toggle_service_rebate_eligibility', { refuse: { status: 'error', message: 'This invoice is closed.' } });
  await toggle.click();
  await tap(page.locator('ion-alert'), "Yes, I'm Sure");
  await page.getByText('This invoice is closed.').waitFor();
  await until(async () => (await toggle.isChecked()) === was);
});

journey('what is saved of a vehicle holds before it is read back, and leaves alone what a colleague has changed', async ({ page, sandbox, hold }) => {
  const [shop] = sandbox.world.shops;
  // These are the sandbox's own objects, not copies: changing them plays a colleague, and reading
  // them shows what was saved.
  const { profiles, services } = garageOf(shop.people[0], shop);
  await signIn(page);
  const vehicles = await openPage(page, `subscriber-vehicle-list?${customer(sandbox)}`);
  await vehicles.getByText('Connected To History').click();
  const profile = await onPage(page, 'subscriber-vehicle-details');
  // Held from before the form is opened until after Update is tapped, so the save is started while
  // this reading is still under way.
  const fresh = hold('get_subscriber_single_vehicle_details');
  // What is saved is looked up anew.
  sandbox.next('get_subscriber_single_vehicle_details', {});
  const back = hold('get_subscriber_single_vehicle_details');
  // Changed after the page has read the vehicle. A save that sent back everything the page knew
  // would wipe it out.
  profiles[0].fleet_number = '77';
  await tap(profile, 'Edit');
  const form = await onPage(page, 'edit-vehicle-profile');
  await form.getByLabel('Plate Number').fill('NEW 123');
  await tap(form, 'Update');
  await fresh.release();
  await onPage(page, 'subscriber-vehicle-details');
  // The last reading is still held here, so the new plate has to come from what was saved.
  await profile.getByText('NEW 123').waitFor();
  assert.deepEqual([profiles[0].license, profiles[0].fleet_number], ['NEW 123', '77']);
  await back.release();

  const visits = await openPage(page, `cust-subs-vehicle-service-history-list?${customer(sandbox)}`);
  await visits.locator('visit-row').first().waitFor();
  const vehicle = hold('get_single_vehicle_details');
  await visits.getByRole('button', { name: 'Sold' }).dblclick();
  // Makes sure the page is already reading the vehicle again, so that the pressed button below is
  // seen before the answer.
  await vehicle.asked;
  await visits.locator('[aria-pressed=true]', { hasText: 'Sold' }).waitFor();
  await vehicle.release();
  // A double click saves once and doesn't switch the status back.
  assert.equal(sandbox.requests('save_vehicle_status').length, 1);

  await visits.locator('visit-row').first().click();
  const visit = await onPage(page, 'cust-subs-single-service-details');
  await visit.getByText('Service Date').waitFor();
  const tags = hold('get_cust_subs_single_service_details');
  // Takes the digits without the hash sign, 1234 from #1234, since ro is compared with the bare
  // number.
  const number = /#(\d+)/.exec(await visit.innerText())![1];
  const { tags: theirs } = services.find(({ ro }) => ro === number)!;
  // Pushes into the sandbox's own list after the visit was shown, so the page doesn't know of this
  // tag when the sheet opens.
  theirs.push(serviceTags.find(({ tag_name }) => tag_name === 'Battery Test')!.id);
  await tap(visit, 'Tag');
  const sheet = page.locator('ion-modal');
  await tap(sheet, 'State Inspection');
  await tap(sheet, 'Done');
  await tags.release();
  await sheet.waitFor({ state: 'detached' });
  // Both tags must be there, which fails if the page saves only the tags it knew plus the new one.
  await visit.getByText(/Tag: .*Battery Test.*State Inspection/).waitFor();
});

journey('a profile is parted from the record on file and tied to it again, with a question that says what will happen', async ({ page, sandbox }) => {
  await signIn(page);
  const profiles = await openPage(page, `subscriber-vehicle-list?${customer(sandbox)}`);
  await profiles.getByText('Connected To History').click();
  const profile = await onPage(page, 'subscriber-vehicle-details');
  await profile.getByText('Service Records Connected').click();
  const onFile = await onPage(page, 'view-vehicle-on-file-vehicle');
  await onFile.getByRole('button', { name: 'Disconnect' }).click();
  // The wording is part of what is checked: it has to say that a connection is about to be
  // removed.
  await page.getByText('You want to remove this connection?').waitFor();
  await tap(page.locator('ion-alert'), "Yes, I'm Sure");
  await onPage(page, 'subscriber-vehicle-details');
  await profile.getByText('Record Not Connected').click();
  // Tying it again means choosing the record from those offered, as the profile no longer knows
  // which one it had.
  await tap(page.locator('ion-action-sheet'), '2019 Subaru Outback');
  await profile.getByText('Service Records Connected').waitFor();
});

journey('what is typed of a vehicle outlives a late record, and goes to no other one', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const id = customer(sandbox);
  const onFile = await openPage(page, `view-vehicle-on-file-service?${id}&vehicle_filter=${sandbox.world.shops[0].people[0].vehicles[0].id}`);
  await onFile.getByText('VIN').waitFor();
  // Held before the form opens, so that the typing surely comes before the record.
  const late = hold('get_single_vehicle_details');
  await tap(onFile, 'Actions');
  await tap(page.locator('ion-action-sheet'), 'Edit Vehicle Record');
  const edit = await onPage(page, 'edit-tolvane-vehicle');
  await late.asked;
  await edit.getByLabel('License').fill('NEW 123');
  await late.release();
  // The record arrives after the typing and may fill other fields, but not this one.
  assert.equal(await edit.getByLabel('License').inputValue(), 'NEW 123');
  await edit.getByRole('button', { name: 'Update' }).click();
  await onPage(page, 'view-vehicle-on-file-service');
  await onFile.getByText('NEW 123').waitFor();

  // The same page for another vehicle begins with that one's own.
  const [, other] = sandbox.world.shops[0].people[0].vehicles;
  const next = await openPage(page, `edit-tolvane-vehicle?${id}&vehicle_filter=${other.id}`);
  // Waits for the other vehicle's own model, since an empty form would pass the next check without
  // proving anything.
  await until(async () => (await next.getByLabel('Vehicle Model').inputValue()) === other.model);
  assert.notEqual(await next.getByLabel('License').inputValue(), 'NEW 123');

  // Nor does a mode of its history that another one doesn't have.
  const visits = await openPage(page, `cust-subs-vehicle-service-history-list?${id}&vehicle_filter=${other.id}&service_history_mode=manual`);
  // The address asks for the manual mode, yet the page has to settle on All for this vehicle.
  await visits.locator('.segment-button-checked', { hasText: 'All' }).waitFor();
});
