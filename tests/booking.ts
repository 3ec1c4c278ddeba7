import type { Locator, Page } from 'playwright-core';
import { isTaken } from '../sandbox/shop/appointments/slots';
import { day } from '../sandbox/shop/days';
import type { Shop } from '../sandbox/shop/shop';
import { answer, atRest, onPage, openPage } from './app';

/** Two taps on one place count only when there is time between them; keys always do, once no wait takes them. */
export async function press(step: Locator, name: string | RegExp): Promise<void> {
  const button = step.getByRole('button', { name, exact: true, disabled: false });
  await button.waitFor();
  await atRest(step.page());
  await button.press('Enter');
}

export async function choose(page: Page, step: Locator, field: string, option: string): Promise<void> {
  await step.getByRole('button', { name: field }).press('Enter');
  await page.getByRole('radio', { name: option }).click();
  await answer(page, 'OK');
}

/** The next day on which nobody comes at this time. */
export function freeDay({ appointments }: Shop, time: string): string {
  const days = [1, 2, 3].map(day);
  return days.find((date) => new Date(`${date}T12:00`).getDay() && !isTaken({ appointments } as Shop, { id: '', date, time }))!;
}

/** Picks a day in a calendar, which opens on the month of the day chosen before. */
export async function pickDay(calendar: Locator, date: string): Promise<void> {
  const name = new Date(`${date}T12:00`).toLocaleDateString('en-US', { month: 'long', day: 'numeric', year: 'numeric' });
  const [choice, next] = [name, 'Next month'].map((name) => calendar.getByRole('button', { name }));
  await next.waitFor();
  if (!(await choice.count())) {
    await next.click();
  }
  await choice.click();
}

export async function chooseDay(page: Page, step: Locator, date: string): Promise<void> {
  await step.getByText('Date', { exact: true }).click();
  const picker = page.locator('app-week-month-picker');
  await pickDay(picker, date);
  await picker.getByRole('button', { name: 'OK' }).click();
  await picker.waitFor({ state: 'detached' });
}

/** Leads on to the step of a route. */
export async function next(page: Page, route: string, name = 'Next'): Promise<Locator> {
  await press(page.locator('.ion-page:not(.ion-page-hidden)').last(), name);
  return onPage(page, route);
}

/** From the vehicle to the review. */
export async function fillIn(page: Page, date: string, time: string): Promise<Locator> {
  let step = await next(page, 'create-appt-symptoms');
  await step.getByRole('button', { name: 'Hard to start' }).click();
  await choose(page, step, 'Add More Symptoms', 'Noise');
  step = await next(page, 'create-appt-services');
  await step.getByRole('button', { name: 'Battery Test' }).click();
  step = await next(page, 'create-appt-datetime');
  await chooseDay(page, step, date);
  await choose(page, step, 'Time', time);
  await choose(page, step, 'My Location', 'Leaves');
  return next(page, 'create-appt-last-review');
}

/** A customer without a record, with a vehicle that he tells. */
export async function typeIn(page: Page, name: string): Promise<Locator> {
  let step = await openPage(page, 'create-appt-basic-detail');
  await step.getByText('Enter New Customer').click();
  await step.getByLabel('Customer').fill(name);
  step = await next(page, 'create-appt-vehicle-options');
  await step.getByText('Enter Custom Vehicle', { exact: true }).click();
  step = await onPage(page, 'appt-custom-vehicle');
  await step.getByLabel('Year').fill('1999');
  await step.getByLabel('Make').fill('Yugo');
  await step.getByLabel('Model').fill('Koral');
  return next(page, 'create-appt-vehicle-options');
}
