import { journey, onPage, openPage, signIn, until } from './journey';

journey('an iPhone’s app starts, makes room for the keyboard once, and follows a link', async ({ page }) => {
  await page.addInitScript({ path: 'tests/iphone-shell.js' });
  // The shell puts this into its web view; the plugins speak through it.
  await page.addInitScript({ path: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js' });
  const report = (event: string, data = {}) => page.evaluate(`report('${event}', ${JSON.stringify(data)})`);

  await signIn(page);
  const form = await openPage(page, 'edit-user-account');
  await form.locator('ion-input input').last().click();
  await report('keyboardWillShow', { keyboardHeight: 300 });
  await report('keyboardDidShow', { keyboardHeight: 300 });
  const end = () => form.locator('ion-content').evaluate((content) => content.getBoundingClientRect().bottom - innerHeight);
  await until(async () => (await end()) === -300);
  await report('keyboardWillHide');
  await report('keyboardDidHide');

  await report('appUrlOpen', { url: 'trellisor://trellisor#/customers' });
  await onPage(page, 'customers');
});
