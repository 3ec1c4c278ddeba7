// npm run look -- '#/customers' [picture.png] [address]
// Takes a picture of a page at both widths, from the app at the address, from `npm start`, or from a fresh build.
import { register } from 'tsx/esm/api';
import { needBrowser } from './browser.mjs';
import { buildApp } from './build.mjs';

register();
const { newPage, openPage, signIn, startBrowser } = await import('../tests/app.ts');
const { startSandbox } = await import('../sandbox/server.ts');

const [hash = '#/dashboard', picture = 'test-results/look.png', address = 'http://localhost:4200'] = process.argv.slice(2);
needBrowser();
const running = await fetch(address).then(({ ok }) => ok, () => false);
const sandbox = running ? undefined : await startSandbox({ app: buildApp() ?? process.exit(1) });
const browser = await startBrowser();
for (const [size, width] of [['phone', 390], ['desk', 1440]]) {
  const page = await newPage(browser, sandbox?.url ?? address, size);
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  page.on('pageerror', (error) => console.error(error));
  await signIn(page);
  await openPage(page, hash.replace('#/', ''));
  await page.waitForLoadState('networkidle');
  const path = picture.replace(/(\.png)?$/, `-${width}.png`);
  await page.screenshot({ path });
  console.log(path);
}
await browser.close();
await sandbox?.stop();
