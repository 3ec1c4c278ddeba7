/*
 * These journeys follow a session from sign-in to sign-out: what stays in the browser's storage,
 * how several tabs share or renew it, and what happens when the server, the network or the storage
 * fails. Sandbox answers are queued or held before the step that asks for them. Where a journey
 * signs in within a loaded page, whatever the page still remembers from the session before would
 * show. Reloads do the opposite: they make a tab depend on what is stored.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { answer, atRest, journey, onPage, openPage, signIn, signInHere, tap, until } from './journey';

journey('what one shop has looked at never shows to the next', async ({ page, sandbox, hold }) => {
  const [first] = sandbox.world.shops;
  await signIn(page);
  // As the push client's worker does when a notification comes.
  await page.evaluate(async () => {
    // The upgrade event fires because version 3 is newer than what is there. Both stores get the
    // same record, so the checks after the sign-out can tell that one store is emptied and the
    // other kept.
    const open = indexedDB.open('PUSHWOOSH_SDK_STORE', 3);
    open.onupgradeneeded = () => ['messages', 'keyValue'].map((name) => open.result.createObjectStore(name).put('Siobhan: hello', 'hwid'));
    await new Promise((done) => (open.onsuccess = done));
    // A connection left open could block a later upgrade or deletion of the database.
    open.result.close();
  });
  await page.getByRole('tab', { name: 'Customers' }).click();
  const customers = await onPage(page, 'customers');
  await customers.getByRole('searchbox').fill("o'br");
  await customers.getByText("Siobhan O'Brien").first().waitFor();

  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Signout').click();
  await answer(page, 'Yes');
  const login = await onPage(page, 'login');
  // Opens the database at whatever version it has and returns the records of one store as JSON, so
  // an empty store reads as [].
  const kept = (database: string, store: string) =>
    page.evaluate(
      async ([database, store]) => {
        const open = indexedDB.open(database);
        await new Promise((done) => (open.onsuccess = done));
        const all = open.result.transaction(store).objectStore(store).getAll();
        await new Promise((done) => (all.onsuccess = done));
        return JSON.stringify(all.result);
      },
      [database, store],
    );
  assert.doesNotMatch(await kept('trellisor', 'storage'), /token|owner_id/i, 'a secret is left after the sign-out');
  // This is polled, as the store may be emptied a little after the sign-in page has appeared.
  await until(async () => (await kept('PUSHWOOSH_SDK_STORE', 'messages')) === '[]');
  assert.match(await kept('PUSHWOOSH_SDK_STORE', 'keyValue'), /hello/);

  await login.getByRole('button', { name: 'Remove' }).click();
  // With the second shop's list held back, there is a stretch in which the page has nothing new to
  // show. Customers left over from the first shop would be seen then.
  const late = hold('get_all_customer_list');
  // Without a reload, which would forget everything by itself.
  await signInHere(page, 'ruth.adeyemi');
  await page.getByRole('tab', { name: 'Customers' }).click();
  const others = await onPage(page, 'customers');
  assert.equal(await others.getByRole('searchbox').inputValue(), '');
  await late.asked;
  assert.equal(await others.getByText("Siobhan O'Brien").count(), 0);
  await late.release();
  await others.locator('person-row').first().waitFor();
  const names = await others.locator('person-row h2').allTextContents();
  // People without a customer add undefined to the set, which does no harm, as no trimmed heading
  // equals it.
  const strangers = new Set(first.people.map(({ customer }) => customer?.name));
  assert.deepEqual(names.filter((name) => strangers.has(name.trim())), []);
});

journey('a session that the server has ended leads to the sign-in page, with its name', async ({ page, sandbox }) => {
  await signIn(page);
  sandbox.next('auto_login', {
    refuse: { status: 'member_not_found', message: 'Your session has ended. Please login again.' },
    // A token that was renewed meanwhile is tried, too.
    times: 2,
  });
  await page.getByRole('tab', { name: 'Customers' }).click();
  await onPage(page, 'login');
  await page.getByText('Your session has ended. Please login again.').waitFor();
});

journey("a sign-out ends all the user's tabs, but not what somebody else has begun there", async ({ page: first, sandbox }) => {
  const signOut = async (tab: Page) => {
    await tab.getByRole('button', { name: 'Menu' }).click();
    await tab.getByText('Signout').click();
    await answer(tab, 'Yes');
    await onPage(tab, 'login');
  };
  await signIn(first);
  // This tab stands on a customer's profile while another one signs out, so the search for the
  // name below looks at a page that had personal data on it.
  await openPage(first, `cust-subs-profile?customer_id=${sandbox.world.shops[0].people[0].customer!.id}`);
  const [behind, second] = [await first.context().newPage(), await first.context().newPage()];
  for (const tab of [behind, second]) {
    await tab.goto('/');
    await onPage(tab, 'dashboard');
  }
  // A property on the document itself hides the browser's own one, so scripts that read
  // document.hidden take this tab for one in the background.
  await behind.evaluate(() => Object.defineProperty(document, 'hidden', { value: true }));
  await signOut(second);
  for (const tab of [first, behind]) {
    assert.doesNotMatch(await (await onPage(tab, 'login')).page().locator('body').innerText(), /Siobhan/);
  }

  // Each tab has a session of its own now, and the last one is stored.
  for (const tab of [first, second]) {
    await tab.getByRole('button', { name: 'Remove' }).click();
    await signInHere(tab);
  }
  await signOut(first);
  await onPage(second, 'login');
  await second.reload();
  await onPage(second, 'login');

  await signInHere(first);
  // Now the stored session belongs to another user. The first tab's sign-out must leave it alone,
  // so the second tab still opens the dashboard after a reload.
  await signInHere(second, 'ruth.adeyemi');
  await signOut(first);
  await second.reload();
  await onPage(second, 'dashboard');
});

journey('a tab goes on with the token that another tab has renewed, and ends nothing of it', async ({ page: first, sandbox }) => {
  await first.goto('/');
  await signInHere(first);
  const refreshes = () => sandbox.requests('auto_login');
  const tokens = () => refreshes().map(({ auto_append_data }) => auto_append_data['token']);
  // The counts build on each other: 1 after the sign-in, 3 once the second tab has started, and 5
  // after a refused call and its repeat. The next step must wait for each, or the queued refusal
  // could meet the wrong call.
  await until(() => refreshes().length === 1);
  const second = await first.context().newPage();
  await second.goto('/');
  await onPage(second, 'dashboard');
  await until(() => refreshes().length === 3);

  sandbox.next('auto_login', { refuse: { status: 'member_not_found', message: 'Your session has ended.' } });
  await first.getByRole('tab', { name: 'Customers' }).click();
  await until(() => refreshes().length === 5);
  // Of the five calls, these are the fourth and the fifth. Different tokens show that the repeat
  // did not just send the refused one again.
  const [refused, accepted] = tokens().slice(-2);
  assert.notEqual(accepted, refused);
  await (await onPage(first, 'customers')).locator('person-row').first().waitFor();
  await second.reload();
  await onPage(second, 'dashboard');
});

journey('a slow server keeps nobody from the tabs, and who waits in vain before a save has lost nothing', async ({ page, sandbox, hold }) => {
  // The hold is set before the sign-in, and released after the Customers page has opened, so that
  // page cannot have waited for the report.
  const report = hold('get_engagement_tracking_report');
  await signIn(page);
  await page.getByRole('tab', { name: 'Customers' }).click();
  await onPage(page, 'customers');
  await report.release();

  const { id } = sandbox.world.shops[0].people.find(({ customer }) => !customer)!.subscriber!;
  const form = await openPage(page, `edit-subscriber-profile?subscriber_id=${id}`);
  const name = form.getByLabel('First Name');
  // The form fills itself once the subscriber has been read. Typing earlier could be overwritten
  // by that.
  await until(async () => !!(await name.inputValue()));
  await name.fill('Kelly Ann');
  const look = hold('get_single_customer_details');
  await form.getByRole('button', { name: 'Done' }).click();
  await page.getByText('Tap to stop waiting.').waitFor();
  // Tapping the backdrop gives up the wait while the look-up is still held, and the typed name
  // must have survived.
  await page.locator('ion-loading ion-backdrop').click();
  await atRest(page);
  assert.equal(await name.inputValue(), 'Kelly Ann');
  await look.release();
});

journey('a lost connection is told, and work goes on when it is back', async ({ page }) => {
  await signIn(page);
  // What the kit still loads would fail in its own words.
  await page.waitForLoadState('networkidle');
  await page.context().setOffline(true);
  const notices = page.getByText("We've lost your connection.");
  // A request that was under way may have said it first.
  await until(async () => (await notices.count()) === 1);
  await page.context().setOffline(false);
  await until(async () => !(await notices.count()));
  await page.getByRole('tab', { name: 'Schedule' }).click();
  await onPage(page, 'schedule-list');
});

journey('a start that fails offers another try', async ({ page, sandbox }) => {
  await signIn(page);
  // Queued after the sign-in, so that it is the start after the reload which fails.
  sandbox.next('getBasicDetails', { fail: 500 });
  await page.reload();
  const issue = await onPage(page, 'app-issue');
  await issue.getByText('SORRY, WE HAVE SOME TECHNICAL ISSUE').waitFor();
  const entries = () => page.evaluate(() => history.length);
  // The number of history entries must be the same after the retry, which means that the page with
  // the trouble was replaced and not left behind the new one.
  const before = await entries();
  await issue.getByRole('button').click();
  await onPage(page, 'member-home');
  assert.equal(await entries(), before, "the browser's back button leads to the trouble again");
});

/** Stores the session as earlier releases did, each value by itself, but for the one left out. */
const storeAsBefore = (page: Page, without = '') =>
  page.evaluate(async (without) => {
    const open = indexedDB.open('trellisor');
    await new Promise((done) => (open.onsuccess = done));
    const store = open.result.transaction('storage', 'readwrite').objectStore('storage');
    const stored = store.get('SESSION_KEY');
    await new Promise((done) => (stored.onsuccess = done));
    // Each property of the session object becomes a record under its own name, and the object
    // itself stays in the store. Nothing else may be awaited before the writes, as a transaction
    // commits by itself once no request is pending.
    for (const [key, value] of Object.entries(stored.result).filter(([key]) => key !== without)) {
      store.put(value, key);
    }
    // The caller reloads right after this, so the writes have to be complete first.
    await new Promise((done) => (store.transaction.oncomplete = done));
  }, without);

journey('a session that an earlier release has stored goes on, and half of one leads to the sign-in', async ({ page }) => {
  await signIn(page);
  await storeAsBefore(page);
  await page.reload();
  await onPage(page, 'dashboard');
  // The second reload shows that the session still holds after the app has once started from the
  // old form.
  await page.reload();
  await onPage(page, 'dashboard');
  await storeAsBefore(page, 'user_data');
  await page.reload();
  await onPage(page, 'login');
  await page.goto('/#/customers');
  await page.reload();
  await onPage(page, 'login');
});

/**
 * Each key ends the title of a journey, and each function runs inside the page, so it can use
 * nothing from this module.
 */
const storeless = {
  'stores nothing': () => {
    for (const name of ['sessionStorage', 'localStorage', 'indexedDB']) {
      // Merely reading one of these properties throws, before any method of the storage can be
      // called.
      Object.defineProperty(window, name, {
        get() {
          throw new DOMException('Access is denied for this document.', 'SecurityError');
        },
      });
    }
  },
  'never opens its store': () => {
    // The request is a bare object on which no event ever fires. Code that waits for its success
    // or its error without a time limit would hang.
    IDBFactory.prototype.open = () => ({}) as IDBOpenDBRequest;
  },
};

for (const [does, spoil] of Object.entries(storeless)) {
  journey(`the app works in a browser that ${does}`, async ({ page }) => {
    // The script has to be in place before the page's own scripts run, hence before the first
    // visit.
    await page.addInitScript(spoil);
    await page.goto('/');
    await signInHere(page);
    await page.getByRole('tab', { name: 'Customers' }).click();
    await (await onPage(page, 'customers')).locator('person-row').first().waitFor();
  });
}

journey("the app doesn't start inside another page, and opens on its own from there", async ({ page, sandbox }) => {
  await page.setContent(`<iframe src="${sandbox.url}"></iframe>`);
  // The wait begins before the click, as the new page could otherwise open before anybody listens.
  // It is awaited further down.
  const opened = page.context().waitForEvent('page');
  await page.frameLocator('iframe').getByRole('link', { name: 'Open Trellisor' }).click();
  await onPage(await opened, 'login');
});

journey('a reloaded tab shows the page it showed, and an unknown address the dashboard', async ({ page }) => {
  await signIn(page);
  await page.goto('/#/schedule-list?appt_mode=draft');
  // Changing just the hash does not load the document anew, so the reload is what tests the start
  // at this address.
  await page.reload();
  const list = await onPage(page, 'schedule-list');
  await list.getByRole('heading', { name: 'Drafts' }).waitFor();
  await page.goto('/#/no-such-page');
  await page.reload();
  await onPage(page, 'dashboard');
});

journey('after a new release calls still ring, and a page that it has replaced opens', async ({ page, sandbox }) => {
  await signIn(page);
  // The line and the screen for calls come behind the first page.
  await sandbox.world.live.deliver('incoming_call', { kind: 'connected', service: 'incoming_call' }, () => true);
  await page.locator('ion-menu').waitFor({ state: 'attached' });
  // Chunks count as gone until the page navigates. A chunk request is no navigation, so the flag
  // stays true and the request is aborted; the first navigation turns it false for good, and
  // chunks load again.
  let gone = true;
  page.on('request', (request) => (gone &&= !request.isNavigationRequest()));
  await page.route('**/chunk-*.js', (route) => (gone ? route.abort('internetdisconnected') : route.continue()));
  // The call comes while no further chunk can be fetched, so its screen must have been loaded
  // already.
  sandbox.telephone.ring('Dwayne');
  await page.getByRole('alert').getByRole('button', { name: 'Reject' }).click();
  await page.getByRole('tab', { name: 'Schedule' }).click();
  await onPage(page, 'schedule-list');
});

journey('who opens the menu after the session has ended can sign in again', async ({ page, sandbox }) => {
  await signIn(page);
  await page.getByRole('button', { name: 'Menu' }).click();
  const menu = page.locator('ion-menu');
  await menu.getByText('Conversions').waitFor();
  sandbox.next('auto_login', { refuse: { status: 'member_not_found', message: 'Your session has ended.' }, times: 2 });
  await menu.getByText('Conversions').click();
  // A click has to reach the field, so a menu or backdrop still lying over the page would make
  // this fail.
  await (await onPage(page, 'login')).getByLabel('Username or Email').click();
});

journey("a reload keeps a page's way back, and nobody gets back to the pages of the session before", async ({ page }) => {
  await signIn(page);
  await (await openPage(page, 'customers')).locator('person-row').first().click();
  await onPage(page, 'cust-subs-profile');
  await page.reload();
  await tap(await onPage(page, 'cust-subs-profile'), 'Back');
  await onPage(page, 'customers');
  // More than a browser keeps.
  await page.evaluate(() => {
    const { trail, ...state } = history.state;
    // With trail.at at 1, this pushes the entries 2 to 59, each with an address of its own.
    // pushState fires no popstate or hashchange event, so just the history grows.
    for (let at = trail.at + 1; at < 60; at++) {
      history.pushState({ ...state, trail: { ...trail, at } }, '', `#/cust-subs-profile?customer_id=${at}`);
    }
  });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.locator('ion-menu').getByText('Signout').click();
  await answer(page, 'Yes');
  // The password is typed before the history is inspected and used after it, so whatever clears
  // the history must not empty the form.
  await (await onPage(page, 'login')).getByLabel('Password').fill('torque-wrench-88');
  // A page's scripts cannot read the addresses in its history, so they are asked for through
  // Chromium's debugging protocol.
  const { entries } = await (await page.context().newCDPSession(page)).send('Page.getNavigationHistory');
  assert.deepEqual(entries.filter(({ url }) => url.includes('customer_id')), []);
  await tap(page, 'SIGNIN');
  await onPage(page, 'dashboard');
  // The new session counts its way from 0 again, and going forward must not reach a page of the
  // old one.
  assert.equal(await page.evaluate(() => history.state.trail.at), 0);
  await page.goForward();
  await onPage(page, 'dashboard');
});
