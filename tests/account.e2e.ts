/*
 * Plays a user's way through the account, profile, alert and password pages against a sandbox
 * server. A journey can hold an answer back, or plan that the next request to an endpoint is
 * refused, fails or loses its answer. Such plans must be made before the tap that sends the
 * request. Checks look both at what the page shows and at what the server was sent.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { answer, atRest, journey, onPage, openPage, signIn, tap, until } from './journey';

/**
 * Serves as the content of every file chosen below, so that those differ by name alone.
 */
const onePixel = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/**
 * Waits for the switch to be on rather than looking once, and fails when the wait runs out.
 */
const isOn = (page: Page, name: string) => page.getByRole('switch', { name, checked: true }).waitFor();

journey('the own account keeps what is typed until it is saved', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const account = await openPage(page, 'user-account');
  // Set after signIn has seen its own refreshes through, so it catches a later one. Awaiting
  // late.asked below makes sure that this request is out before the server's data changes.
  const late = hold('auto_login');
  await account.getByRole('button', { name: 'Edit' }).click();
  const form = await onPage(page, 'edit-user-account');
  const done = form.getByRole('button', { name: 'Done' });
  await form.getByLabel('Last Name').fill('Kowalczyk-Bell');
  await late.asked;
  // Somebody changes it on another device, and what was asked for before that comes late.
  sandbox.world.shops[0].users.find(({ profile }) => profile.username === 'denise.kowalczyk')!.profile.firstname = 'Dee';

  await form.getByLabel('Phone').click();
  await page.keyboard.type('6145550');
  await page.keyboard.press('Enter');
  await form.getByRole('alert').getByText('Enter all ten digits').waitFor();
  assert.ok(await done.isDisabled());
  // Enter leads on from field to field.
  assert.equal(await page.evaluate(() => (document.activeElement as HTMLInputElement).name), 'username');
  // A phone would make a word of it.
  assert.equal(await form.getByLabel('Username').getAttribute('autocorrect'), 'off');
  // Ten digits in spite of the hyphens, so Done can be clicked again.
  await form.getByLabel('Phone').fill('614-555-0187');
  await form.getByText('User agrees to SMS charges').click();
  await form.getByLabel('Username').fill('marcus.bell');

  await done.click();
  await page.getByText('marcus.bell is already taken').waitFor();
  await form.getByLabel('Username').fill('denise');
  await form.getByLabel('Password', { exact: true }).fill('new-wrench');
  await form.getByLabel('Verify Password').fill('new-wrench');
  sandbox.next('save_profile_data', { fail: 500 });
  await done.click();
  await page.locator('ion-alert').waitFor();
  // Let go while the question is open and the typed changes are still unsaved. The old answer must
  // not replace them in the form.
  await late.release();
  await answer(page, 'Yes');
  await page.getByText("There was no answer").waitFor();
  await done.click();
  await answer(page, 'No');

  // Both changes have to survive: Dee from the other device, Kowalczyk-Bell from this form. A save
  // that sent the old first name back would fail here.
  await (await onPage(page, 'user-account')).getByText('Dee Kowalczyk-Bell').waitFor();
  // One entry for each save. The first came without a new password, so nothing was asked and it
  // holds null; then Yes gave '1' in the save that failed, and No gave '0' in the last.
  const answers = sandbox.requests('save_profile_data').map(({ post_data }) => (post_data['profile_data'] as { auto_logout: unknown }).auto_logout);
  assert.deepEqual(answers, [null, '1', '0']);
});

journey('switches, photo and alerts show what the server holds', async ({ page, sandbox }) => {
  await signIn(page, 'guadalupe.hernandez-fitzgerald');
  const profile = await openPage(page, 'public-profile-permission');
  sandbox.next('save_public_profile_permission', { refuse: { status: 'error', message: 'Not now.' } });
  await profile.getByRole('switch', { name: 'Email' }).click();
  await page.getByText('Not now.').waitFor();
  sandbox.next('save_public_profile_permission', { fail: 'lose' });
  // Finds the switch only if the refusal has put it back to off. This time the answer is lost, and
  // the switch must still end up on.
  await profile.getByRole('switch', { name: 'Email', checked: false }).click();
  await isOn(page, 'Email');

  const choose = async (name: string) => {
    // Listening starts before the taps, as the chooser could otherwise open unnoticed. The promise
    // is awaited only afterwards.
    const chooser = page.waitForEvent('filechooser');
    await profile.getByRole('button', { name: 'Add photo' }).click();
    await page.getByRole('button', { name: 'Upload Photo' }).click();
    await (await chooser).setFiles({ name, mimeType: 'image/png', buffer: onePixel });
  };
  // Type and content are the same as for me.PNG, so only the ending can have it refused. The
  // capitals of the other show that case doesn't matter.
  await choose('me.gif');
  await page.getByText('Only jpg/jpeg and png files are allowed!').waitFor();
  await choose('me.PNG');
  await page.getByRole('button', { name: 'Crop' }).click();
  await profile.getByRole('switch', { name: 'Photo' }).click();
  await isOn(page, 'Photo');

  // What the running page remembered is gone now, so the switches have to be on without it.
  await page.reload();
  await onPage(page, 'public-profile-permission');
  await isOn(page, 'Email');
  await isOn(page, 'Photo');

  // Gives two alerts the same title, so that a title alone can't tell them apart. The route has to
  // stand before the page asks for the settings.
  await page.route('**/get_user_alert_settings', async (route) => {
    const json = await (await route.fetch()).json();
    json.app_alert_setting_data[1].title = json.app_alert_setting_data[0].title;
    await route.fulfill({ json });
  });
  const alerts = await openPage(page, 'alert-settings');
  const box = (name: string, checked: boolean) => alerts.getByRole('checkbox', { name, checked });
  await box('New App Members: Email', true).click();
  await box('New App Members: Push', false).waitFor();
  await box('Tips & News: Email', false).click();
  await alerts.getByRole('button', { name: 'Done' }).click();
  await onPage(page, 'user-account');
  const saved = sandbox.requests('save_user_alert_settings')[0].post_data['marketing_n_form_alert_data'] as { alert_id: string; list: string }[];
  // A set keeps the order in which values first appear, so this checks which lists are sent and
  // also their order.
  assert.deepEqual([...new Set(saved.map(({ list }) => list))], ['marketing', 'form', 'app', 'task_app', 'payment']);
  // A set drops repeats, so equal sizes mean that no alert is sent twice.
  assert.equal(new Set(saved.map(({ alert_id }) => alert_id)).size, saved.length);
  await openPage(page, 'alert-settings');
  await box('New App Members: Email', false).waitFor();
  await box('Tips & News: Email', true).waitFor();
});

journey('what was saved of the own account holds at once, and the next change keeps it', async ({ page, sandbox, hold }) => {
  await signIn(page);
  const profile = await openPage(page, 'public-profile-permission');
  const change = async (field: string, value: string) => {
    // Begun before the tap, since the answer could be in before anything after it listens.
    const fresh = page.waitForResponse((response) => response.url().endsWith('/auto_login'));
    await tap(profile, 'Edit');
    const form = await onPage(page, 'edit-public-profile');
    // This refresh has to be over before the failing one is planned below, or it could be the one
    // to fail.
    await fresh;
    await form.getByLabel(field).fill(value);
    // Holding the save leaves time to plan the failure for the refresh that comes after it.
    const save = hold('save_public_profile_data');
    await tap(form, 'Done');
    await save.asked;
    // No refresh of the session brings what is saved.
    sandbox.next('auto_login', { fail: 500 });
    await save.release();
    await onPage(page, 'public-profile-permission');
    await profile.getByText(value).waitFor();
  };
  await change('Title', 'Service Writer');
  await change('Certification', 'ASE Master');
  // The second change was to the certification only. A form filled with the profile from before
  // the first save would have sent the old title back.
  assert.equal(sandbox.requests('save_public_profile_data')[1].post_data['title'], 'Service Writer');

  const alerts = await openPage(page, 'alert-settings');
  await alerts.getByRole('checkbox', { name: 'Tips & News: Email', checked: false }).click();
  await alerts.getByRole('button', { name: 'Done' }).click();
  await onPage(page, 'user-account');
  await openPage(page, 'alert-settings');
  // A locator looks for the page on screen each time it is used, so the one from the first visit
  // serves for the second too.
  await alerts.getByRole('checkbox', { name: 'Tips & News: Email', checked: true }).waitFor();
});

journey('who has forgotten the password sets a new one, whatever goes wrong on the way', async ({ page, sandbox }) => {
  await page.goto('/');
  const login = await onPage(page, 'login');
  await login.getByRole('button', { name: 'FORGOT PASSWORD' }).click();
  const first = await onPage(page, 'forget-pass-step1');
  await first.getByLabel('Email').fill('denise.kowalczyk@trellisor.example');
  await page.keyboard.press('Enter');

  // The tab may be gone by the time the e-mail has come.
  await onPage(page, 'forget-pass-step2');
  await page.reload();
  const second = await onPage(page, 'forget-pass-step2');
  // Only the part after "#" changes, so the app keeps running and the field has to follow the
  // address. The value is polled, because inputValue reads it just once.
  for (const code of ['111111', '000000']) {
    await page.goto(`/#/forget-pass-step2?email=denise.kowalczyk%40trellisor.example&token=${code}`);
    await until(async () => (await second.getByLabel('Verification code').inputValue()) === code);
  }
  await second.getByRole('button', { name: 'Submit' }).click();
  await page.getByText('This verification token is not valid.').waitFor();
  await second.getByLabel('Verification code').fill('482913');
  await second.getByRole('button', { name: 'Submit' }).click();

  // Its code goes with a reload.
  await onPage(page, 'forget-pass-step3');
  await page.reload();
  await onPage(page, 'forget-pass-step2');
  await second.getByLabel('Email').fill('denise.kowalczyk@trellisor.example');
  await second.getByLabel('Verification code').fill('482913');
  await second.getByRole('button', { name: 'Submit' }).click();
  const third = await onPage(page, 'forget-pass-step3');
  await third.getByLabel('New Password', { exact: true }).fill('new-wrench');
  await third.getByLabel('Confirm New Password').fill('new-wrench');
  // The password is set, but nobody hears of it, nor is signed in yet.
  sandbox.next('forget_password_complete', { fail: 'lose' });
  await third.getByRole('button', { name: 'Submit' }).click();
  await page.getByText('There was no answer, but it may have been done.').waitFor();
  // The next tap has to wait until the app is done with the lost request.
  await atRest(page);
  sandbox.next('login', { fail: 500 });
  const failed = page.waitForResponse((response) => response.status() === 500);
  await third.getByRole('button', { name: 'Submit' }).click();
  await failed;
  await atRest(page);
  // The server has had the new password since the first Submit, so this one only needs to sign in,
  // as the one before tried to.
  await third.getByRole('button', { name: 'Submit' }).click();
  await onPage(page, 'member-home');
  // Three taps on Submit, but one request to set the password: trying again must not use the code
  // a second time.
  assert.equal(sandbox.requests('forget_password_complete').length, 1);
});
