import { chromium, type Browser, type Page } from 'playwright-core';
import { test as base } from 'vitest';
import { BackEnd } from './back-end';
import { User } from './user';

/** `test` of a journey: a user with a browser of his own, in front of a fresh back end. */
export const test = base.extend<{ browser: Browser; backEnd: BackEnd; user: User }>({
  browser: [
    async ({}, use) => {
      const browser = await chromium.launch({ executablePath: process.env['VELMORA_BROWSER'] });
      await use(browser);
      await browser.close();
    },
    { scope: 'file' },
  ],
  backEnd: async ({}, use) => {
    const backEnd = await BackEnd.start();
    await use(backEnd);
    await backEnd.stop();
  },
  user: async ({ browser, backEnd, task, onTestFailed }, use) => {
    const page = await browser.newPage({ baseURL: backEnd.address, viewport: { width: 1280, height: 900 } });
    page.setDefaultTimeout(15_000);
    await use(new User(page));
    await page.close();
  },
});
