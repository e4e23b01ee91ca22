import type { DateTime } from 'luxon';
import type { Page } from 'playwright-core';

/** In the open calendar, a day of the month after the one that it shows. */
export async function pickInNextMonth(page: Page, date: DateTime): Promise<void> {
  await page.getByRole('button', { name: 'Next month' }).click();
  // By its whole name: until the month has changed, another day lies in its place.
  await page.getByRole('button', { name: date.setLocale('en-US').toLocaleString({ dateStyle: 'full' }) }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.locator('ion-popover').waitFor({ state: 'detached' });
}
