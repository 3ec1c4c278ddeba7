/*
 * Runs the app inside an imitation of the iPhone shell, and once in a browser without the features
 * it needs. The scripts must be added before the first page loads, as the app looks for the shell
 * and the browser's features while it starts. Shell events are then reported by hand and their
 * effect on the page is checked.
 */
import assert from 'node:assert/strict';
import { answer, journey, onPage, openPage, signIn, tap, until } from './journey';

journey('an iPhone’s app makes room for the keyboard once, follows a link, and knows its user’s face', async ({ page }) => {
  await page.addInitScript({ path: 'tests/iphone-shell.js' });
  // The shell puts this into its web view; the plugins speak through it.
  await page.addInitScript({ path: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js' });
  // Evaluated as text, because report exists only in the page.
  const report = (event: string, data = {}) => page.evaluate(`report('${event}', ${JSON.stringify(data)})`);

  await signIn(page);
  const form = await openPage(page, 'edit-user-account');
  await form.locator('ion-input input').last().click();
  await report('keyboardWillShow', { keyboardHeight: 300 });
  await report('keyboardDidShow', { keyboardHeight: 300 });
  // Distance from the window's foot to that of the content: 0 without a keyboard, -300 when room
  // is made once, -600 if it were made twice.
  const end = () => form.locator('ion-content').evaluate((content) => content.getBoundingClientRect().bottom - innerHeight);
  await until(async () => (await end()) === -300);
  await report('keyboardWillHide');
  await report('keyboardDidHide');

  await report('appUrlOpen', { url: 'trellisor://trellisor#/customers' });
  const customers = await onPage(page, 'customers');

  await tap(customers, 'Menu');
  await page.getByText('Signout').click();
  await answer(page, 'Yes');
  // No sign-in is typed after signing out; the dashboard has to come by the face alone.
  await onPage(page, 'dashboard');
});

journey('a browser that is too old says so, and runs nothing of the app', async ({ page }) => {
  await page.addInitScript(() => (CSS.supports = () => false));
  await page.goto('/');
  await page.getByRole('alert').getByText('too old').waitFor();
  // No module script may be left in the page, so none of the app's modules can run.
  assert.equal(await page.locator('script[type=module]').count(), 0);
});
