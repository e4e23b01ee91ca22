import { type Browser, chromium } from 'playwright-core';
import { test as base } from 'vitest';
import { BackEnd } from './back-end';
import { User } from './user';

/** The `test` of a journey: a user with a browser of his own, in front of a fresh back end. */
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
  user: async ({ browser, backEnd, task }, use) => {
    const page = await browser.newPage({
      baseURL: backEnd.address,
      viewport: { width: 1280, height: 900 },
      serviceWorkers: 'block', // it would answer from its cache, out of sight of the journey
    });
    page.setDefaultTimeout(20_000);
    await use(new User(page));
    if (task.result?.state === 'fail') await page.screenshot({ path: `test-results/${task.name}.png` });
    await page.close();
  },
});
