import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, ConsoleMessage, Page } from 'playwright-core';
import { startSandbox, type Sandbox } from '../sandbox/server';
import { at } from '../sandbox/shop/days';
import { drawn, newPage, shot, startBrowser, type Size } from './app';

export { answer, atRest, drag, drawn, middleRow, onPage, openPage, pressBack, scrollTo, signIn, signInHere, tap, until } from './app';

export interface Start {
  page: Page;
  sandbox: Sandbox;
  /** Holds the next answer of an endpoint back, to prove what a late one does. */
  hold(endpoint: string): {
    /** The request is on its way. */
    asked: Promise<unknown>;
    /** Lets the answer come, and the page deal with it. */
    release(): Promise<void>;
  };
}

let browser: Browser;
before(async () => {
  browser = await startBrowser();
});
after(() => browser?.close());

/** One way through the app, on a new page with a sandbox of its own. An error in the page fails it. */
export function journey(name: string, steps: (start: Start) => Promise<void>, size: Size = 'phone'): void {
  test(name, { timeout: 180_000 }, async () => {
    const left = at(1, 0).getTime() - Date.now();
    if (left < 60_000) {
      // What is planned for today would be past before the end.
      await wait(left + 50);
    }
    // The code of what is opened comes with it, however quick the machine is.
    const sandbox = await startSandbox({ app: process.env['APP_FOLDER'] ?? 'dist/sandbox', ahead: false });
    const page = await newPage(browser, sandbox.url, size);
    const planned = new Set<string>();
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error' && !isPlanned(message, planned)) {
        errors.push(`${message.text()} ${message.location().url}`);
      }
    });
    const next: Sandbox['next'] = (endpoint, plan) => {
      planned.add(endpoint);
      sandbox.next(endpoint, plan);
    };
    const hold: Start['hold'] = (endpoint) => {
      let go!: () => void;
      next(endpoint, { delay: new Promise((resolve) => (go = resolve)) });
      const asked = page.waitForRequest((request) => request.url().endsWith(`/${endpoint}`));
      return {
        asked,
        release: async () => {
          go();
          await (await (await asked).response())?.finished();
          await drawn(page);
        },
      };
    };
    try {
      await steps({ page, sandbox: { ...sandbox, next }, hold });
    } catch (error) {
      await shot(page, `failed ${name}`.replace(/\W+/g, '-'));
      throw new Error([`Stopped at ${page.url()}`, ...errors].join('\n'), { cause: error });
    } finally {
      await page.context().close();
      await sandbox.stop();
    }
    assert.deepEqual(errors, [], 'errors in the page');
  });
}

/** The browser reports each request that went wrong; those that a journey asked for are no fault. */
function isPlanned(message: ConsoleMessage, endpoints: Set<string>): boolean {
  const endpoint = message.location().url.split('/').at(-1)!;
  return message.text().includes('ERR_INTERNET_DISCONNECTED') || endpoints.has(endpoint);
}
