/*
 * Walks through the app at desk size with keys alone, to prove that every step can be reached and
 * that focus lands where the user expects it. Most waits ask for `:focus` together with a name, so
 * they fail when the right control is there but not focused. `reach` does the tabbing between the
 * stations, always onward from where the focus is, so each step depends on the one before.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { journey, onPage } from './journey';

/** Tabs on until the control of that name has the focus. */
async function reach(page: Page, name: string): Promise<void> {
  // Forty tabs are the limit, so a control that can't be reached ends in a failure that names it,
  // not in an endless loop.
  for (let step = 0; step < 40; step++) {
    await page.keyboard.press('Tab');
    const focused = await page.evaluate(() => {
      const element = document.activeElement as HTMLElement;
      // Between the last control and the first, the body has the focus, and with it every name.
      return element === document.body ? '' : element.ariaLabel || element.innerText;
    });
    // Part of the name is enough, so the first control on the way that contains it wins.
    if (focused.includes(name)) {
      return;
    }
  }
  assert.fail(`${name} is out of the keyboard's reach`);
}

journey(
  'the keyboard alone leads from the sign-in to a note, to a call, and back to where it was',
  async ({ page, sandbox }) => {
    await page.goto('/');
    await onPage(page, 'login');
    await page.locator('#login_username input:focus').waitFor();
    await page.keyboard.type('denise.kowalczyk');
    await page.keyboard.press('Tab');
    await page.keyboard.type('torque-wrench-88');
    await page.keyboard.press('Enter');

    const title = (name: string) => page.locator('h1:focus', { hasText: name }).waitFor();
    // Until the report is there, its overlay keeps the focus.
    await page.getByRole('button', { name: 'Refresh' }).waitFor();
    await title('Conversions');
    await reach(page, 'Schedule');
    await page.keyboard.press('Space');
    await onPage(page, 'schedule-list');
    await title('Appointments');
    await reach(page, 'Dwayne Pruitt');
    await page.keyboard.press('Enter');
    await onPage(page, 'single-appt-details');
    await title('Appointments');

    await reach(page, 'Note');
    await page.keyboard.press('Enter');
    await page.getByRole('textbox', { name: 'Internal note' }).and(page.locator(':focus')).waitFor();
    await page.keyboard.press('Escape');
    await page.locator('ion-modal').waitFor({ state: 'detached' });
    // Closing the note has to give the focus back to the button that opened it. The same locator
    // proves this again after the call.
    const note = page.locator('ion-button:focus', { hasText: 'Note' });
    await note.waitFor();

    sandbox.telephone.ring('Siobhan');
    const call = page.getByRole('alert').filter({ hasText: 'Incoming Call' });
    await call.waitFor();
    // One Tab has to lead into the call, wherever the focus was.
    await page.keyboard.press('Tab');
    await call.and(page.locator(':focus')).waitFor();
    await call.getByRole('button', { name: 'Reject' }).press('Enter');
    await note.waitFor();

    await reach(page, 'Customers');
    await page.keyboard.press('Enter');
    await page.locator('ion-searchbar input:focus').waitFor();
  },
  'desk',
);
