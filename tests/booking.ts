import type { Locator, Page } from 'playwright-core';
import { isTaken } from '../sandbox/shop/appointments/slots';
import { day } from '../sandbox/shop/days';
import type { Shop } from '../sandbox/shop/shop';
import { answer } from './app';

/** Two taps on one place count only when there is time between them; keys always do. */
export const press = (step: Locator, name: string | RegExp) => step.getByRole('button', { name, exact: true, disabled: false }).press('Enter');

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
