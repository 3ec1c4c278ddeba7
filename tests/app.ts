import { mkdir } from 'node:fs/promises';
import { setTimeout as wait } from 'node:timers/promises';
import type {} from '@ionic/core';
import { chromium, type Browser, type Locator, type Page } from 'playwright-core';
import { findBrowser } from '../scripts/browser.mjs';

const sizes = {
  phone: { viewport: { width: 390, height: 844 } },
  desk: { viewport: { width: 1440, height: 900 } },
  /** A phone, used with fingers. */
  touch: { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
};
export type Size = keyof typeof sizes;

/** Milliseconds until a wait is given up. A busy machine needs them; who finds what he waits for goes on at once. */
const patience = 30_000;

export function startBrowser(): Promise<Browser> {
  return chromium.launch({
    executablePath: findBrowser(),
    // Chromium can't have its sandbox when root starts it.
    chromiumSandbox: process.getuid?.() !== 0,
    args: ['--disable-gpu', '--disable-quic', '--disable-sync'],
  });
}

/** A blank page with nothing stored, in which "/" is the app. Without the kit's animations, as some people like it. */
export async function newPage(browser: Browser, baseURL: string, size: Size): Promise<Page> {
  const context = await browser.newContext({ baseURL, ...sizes[size], reducedMotion: 'reduce' });
  context.setDefaultTimeout(patience);
  // A journey clicks sooner than a hand can, as keys and aids do. Only the second click of a double one is a hand's, and as
  // quick, however slow the machine is.
  await context.addInitScript(() => {
    let first = 0;
    addEventListener(
      'click',
      (event) => {
        if (event.detail === 1) {
          first = event.timeStamp;
          Object.defineProperty(event, 'detail', { value: 0 });
        } else if (event.detail === 2) {
          Object.defineProperty(event, 'timeStamp', { value: first + 100 });
        }
      },
      { capture: true },
    );
  });
  return context.newPage();
}

/** Starts the app as people find it: signed in long ago, by default as the owner of the first shop. */
export async function signIn(page: Page, username?: string): Promise<void> {
  await page.goto('/');
  await signInHere(page, username);
  await page.reload({ waitUntil: 'commit' });
  // The start asks how the session stands, and so does the page. What a journey plans for the next time is not for these.
  let refreshes = 0;
  // An answer may still come to the page before.
  const last = await page.waitForRequest((request) => request.url().endsWith('/auto_login') && ++refreshes === 2);
  await last.response();
  await onPage(page, 'dashboard');
}

/** Signs in through the form on screen, in the app that is running. */
export async function signInHere(page: Page, username = 'denise.kowalczyk'): Promise<void> {
  const login = await onPage(page, 'login');
  await login.getByLabel('Username or Email').fill(username);
  await login.getByLabel('Password').fill('torque-wrench-88');
  await login.getByRole('button', { name: 'SIGNIN' }).click();
  await onPage(page, 'dashboard');
}

/** Waits until the page of a route is alone on screen. Pages left behind stay in the document, so look inside it. */
export async function onPage(page: Page, route: string): Promise<Locator> {
  const shown = '#mainContent > .ion-page:not(.ion-page-hidden, .ion-page-invisible)';
  // All in the page, as that wait outlives a reload.
  await page.waitForFunction(
    ([name, shown]) => {
      const [first, ...others] = Array.from(document.querySelectorAll(shown));
      return first?.localName === name && !others.length && !document.getElementById('app_root_outside');
    },
    [`app-${route}`, shown],
  );
  return page.locator(shown);
}

/** Follows an address like "customers?status=all" in the running app, as a link would. */
export async function openPage(page: Page, address: string): Promise<Locator> {
  await page.evaluate((hash) => (location.hash = hash), `#/${address}`);
  return onPage(page, address.split('?')[0]);
}

/** Taps a button by its name. */
export const tap = (within: Page | Locator, name: string): Promise<void> =>
  within.getByRole('button', { name, exact: true }).click();

/** Answers the questions that the app asks, one after the other, and sees each go. */
export async function answer(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) {
    const questions = page.locator('ion-alert, ion-action-sheet');
    const question = await questions.getByRole('button', { name, exact: true }).elementHandle();
    await tap(questions, name);
    await page.waitForFunction((question) => !question?.isConnected, question);
  }
}

export const scrollTo = (list: Locator, end: 'Top' | 'Bottom') =>
  list.locator('ion-content').evaluate((content: HTMLIonContentElement, end) => content[`scrollTo${end}`](), end);

/** Puts a finger on the middle of something and moves it by so many pixels; scrolls where nothing else takes it. */
export async function drag(finger: Locator, down: number, right = 0): Promise<void> {
  const { x, y, width, height } = (await finger.boundingBox())!;
  const page = finger.page();
  const screen = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  const at = { x: x + width / 2, y: y + height / 2 };
  await touch('touchStart', at);
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', { x: at.x + (right * step) / 10, y: at.y + (down * step) / 10 });
  }
  // Lifted while it moves, it would leave the page rolling on, and the next tap would only stop that.
  await wait(100);
  await touch('touchEnd');
}

/** The row in the middle of a list that is scrolled, and where it stands. */
export async function middleRow(list: Locator): Promise<{ text: string; y: number; click: () => Promise<void> }> {
  const { y, height } = (await list.locator('ion-content').boundingBox())!;
  const row = await list.locator('ion-content').evaluateHandle((content, y) => {
    const rows = Array.from(content.querySelectorAll('ion-item, tap-row'));
    return rows.find((row) => row.getBoundingClientRect().bottom > y) ?? content;
  }, y + height / 2);
  return { text: await row.innerText(), y: (await row.boundingBox())?.y ?? NaN, click: () => row.click() };
}

/** Presses the back button of a phone. */
export const pressBack = (page: Page) =>
  page.evaluate(() => {
    let first: { priority: number; run?: (next: () => void) => void } = { priority: 0 };
    const detail = {
      register(priority: number, run: () => void) {
        first = priority > first.priority ? { priority, run } : first;
      },
    };
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail }));
    first.run?.(() => undefined);
  });

/** Waits until the page has drawn what it knows. */
export const drawn = (page: Page) =>
  page.evaluate(() => new Promise<void>((done) => requestAnimationFrame(() => requestAnimationFrame(() => done()))));

/** Waits until nothing is being saved or sent. One wait may still fade away while the next has begun. */
export const atRest = (page: Page) => until(async () => !(await page.locator('ion-loading').count()));

/** Waits for what no locator can wait for. */
export async function until(holds: () => boolean | Promise<boolean>): Promise<void> {
  const end = Date.now() + patience;
  while (!(await holds())) {
    if (Date.now() > end) {
      throw new Error(`Never came true: ${holds}`);
    }
    await wait(20);
  }
}

/** Keeps a picture in test-results. */
export async function shot(page: Page, name: string): Promise<void> {
  await mkdir('test-results', { recursive: true });
  await page.screenshot({ path: `test-results/${name}.png` });
}
