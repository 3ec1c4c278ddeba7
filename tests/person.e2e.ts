/*
 * Checks that a customer's profile shows the right person and the right settings while records and
 * saves arrive late or fail. A profile is opened by its link, then a reply is held or made to
 * fail, and another person or page is opened in between. Records already seen are shown again from
 * what the app kept, while a new load is tried. The journeys guard the border between two people,
 * and between what was changed here and what the server tells.
 */
import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { nameOf } from '../sandbox/shop/people/people';
import type { Sandbox } from '../sandbox/server';
import { answer, journey, onPage, openPage, signIn } from './journey';

const siobhan = "Siobhan O'Brien";
const dwayne = 'Dwayne Pruitt';

/** Opens the profile as a link to it does. */
function open(page: Page, { world }: Sandbox, name: string): Promise<Locator> {
  // The name must be that of somebody in the first shop who has a customer record; for anyone else
  // this throws before a page opens.
  const person = world.shops[0].people.find((person) => nameOf(person) === name);
  return openPage(page, `cust-subs-profile?customer_id=${person!.customer!.id}`);
}

/**
 * Only a top heading with exactly this name counts, so the name elsewhere on the page does not
 * pass for it.
 */
const heading = (profile: Locator, name: string) => profile.getByRole('heading', { name, exact: true, level: 1 });
const loads = (sandbox: Sandbox) => sandbox.requests('get_single_customer_details').length;

journey('a person opens at once the second time, and never shows another one', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const profile = await open(page, sandbox, siobhan);
  await profile.getByText('Prefers a ride').waitFor();
  assert.equal(loads(sandbox), 1);

  // Set after the first person has loaded, so that it catches Dwayne's record and leaves his page
  // without one.
  const late = hold('get_single_customer_details');
  await open(page, sandbox, dwayne);
  await late.asked;
  // The first person's details must go while the next record is still on its way, not only when it
  // arrives.
  await profile.getByText('Prefers a ride').waitFor({ state: 'detached' });
  // The new load fails, so the details that appear can only be the ones kept from the first visit.
  sandbox.next('get_single_customer_details', { fail: 500 });
  await open(page, sandbox, siobhan);
  await profile.getByText('Prefers a ride').waitFor();

  // Dwayne's record comes now, and is kept for the next time.
  await late.release();
  // Looks once, without waiting: the late record must not have taken over the page that is open
  // now.
  assert.ok(await heading(profile, siobhan).isVisible());
  // With this load failing too, Dwayne can be shown only from the record that came late and was
  // kept.
  sandbox.next('get_single_customer_details', { fail: 500 });
  await open(page, sandbox, dwayne);
  await heading(profile, dwayne).waitFor();
});

journey('what is changed stays changed, and a refused change goes back', async ({ page, sandbox }) => {
  await signIn(page);
  const profile = await open(page, sandbox, siobhan);
  const status = (text: string) => profile.locator('customer-status').getByRole('button', { name: text, exact: true });
  // Waits for the button in its pressed state, where status finds it in either state.
  const chosen = (text: string) => profile.locator('customer-status').getByRole('button', { name: text, exact: true, pressed: true }).waitFor();
  const permission = (checked: boolean) => profile.getByRole('switch', { name: 'Marketing Permission', checked }).waitFor();
  // The word is the answer to the question, so the same steps serve for turning off and for
  // thinking better of it.
  const turnOff = async (word: string) => {
    await profile.getByText('Marketing Permission').click();
    await page.getByText('turn Off all automated marketing').waitFor();
    await answer(page, word);
  };

  sandbox.next('save_customer_status', { refuse: { status: 'error', message: 'Not now.' } });
  await status('Lost').click();
  await page.getByText('Not now.').waitFor();
  // After the refusal the earlier status is pressed again, not the one that was tapped.
  await chosen('Active');
  await status('Lost').click();
  await page.getByText('Customer status saved').waitFor();
  await chosen('Lost');

  await turnOff('Cancel');
  await permission(true);
  sandbox.next('change_customer_marketing_permission', { fail: 500 });
  // Listens before the answer is given. This failure is recognised by its response, since the
  // journey expects no message for it.
  const failed = page.waitForResponse((response) => response.status() === 500);
  await turnOff("Yes, I'm Sure");
  await failed;
  await permission(true);
  await turnOff("Yes, I'm Sure");

  await profile.locator('followup-preference ion-select').click();
  await page.locator('ion-action-sheet').getByText('Text Only').click();
  await page.getByText('Followup preference saved').waitFor();

  // A reload empties the memory of the page, so the settings below have to come from what was
  // saved.
  await page.reload();
  await onPage(page, 'cust-subs-profile');
  await chosen('Lost');
  await profile.locator('ion-select', { hasText: 'Text Only' }).waitFor();
  await permission(false);
});

journey("nobody's settings show what is being saved for somebody else", async ({ page, sandbox, hold }) => {
  await signIn(page);
  // Dwayne is visited first, so his record is already known when the call leads back to him.
  const profile = await open(page, sandbox, dwayne);
  await heading(profile, dwayne).waitFor();
  await open(page, sandbox, siobhan);
  const permission = profile.getByRole('switch', { name: 'Marketing Permission' });
  await permission.waitFor();

  const late = hold('change_customer_marketing_permission');
  await profile.getByText('Marketing Permission').click();
  await answer(page, "Yes, I'm Sure");
  await late.asked;
  // The wait for it covers the page, but no call: its name leads on.
  sandbox.telephone.ring('Dwayne');
  await page.getByRole('alert').getByRole('button', { name: dwayne }).click();
  await heading(profile, dwayne).waitFor();
  await late.release();
  await page.locator('ion-loading').waitFor({ state: 'detached' });
  // The locator finds the switch of the profile that is open, now Dwayne's. It must still be on,
  // although the permission being saved was turned off for Siobhan.
  assert.ok(await permission.isChecked());
});

journey('what a customer declines while his settings are open stays declined, however late his record comes', async ({ page, sandbox, hold }) => {
  const { customer, subscriber } = sandbox.world.shops[0].people.find((person) => nameOf(person) === siobhan)!;
  // She starts with only the texts of the service alerts declined.
  subscriber!.declined = ['service_alert_sms'];
  await signIn(page);
  await heading(await open(page, sandbox, siobhan), siobhan).waitFor();
  const late = hold('get_single_customer_details');
  const form = await openPage(page, `cust-subs-marketing-setting?customer_id=${customer!.id}`);
  await late.asked;
  await form.getByRole('checkbox', { name: 'Car Care Tips' }).click();
  // No text comes without its e-mail.
  await form.getByRole('checkbox', { name: 'Service Alerts: Text' }).click();
  // Changes her record elsewhere after the form was filled in. The e-mail is declined now, so the
  // text that was just ticked cannot stand.
  subscriber!.declined = ['enewsletter', 'service_alert', 'service_alert_sms'];
  // Pressed twice while the record is still held. The update has to wait for it and go out once.
  await form.getByRole('button', { name: 'Update' }).dblclick();
  await late.release();
  await page.getByText('Marketing settings updated.').waitFor();
  // The one item declined in the form joins the three from the late record. Sending the form's
  // older state as it was would have lost the newsletter and the alerts.
  assert.deepEqual(subscriber!.declined, ['car_care_tips', 'enewsletter', 'service_alert', 'service_alert_sms']);
  assert.equal(sandbox.requests('save_cust_subs_marketing_setting').length, 1);
});
