import { type Browser, type BrowserContextOptions, chromium } from 'playwright-core';
import { type RunnerTestCase, test as base } from 'vitest';
import { BackEnd } from './back-end';
import { User } from './user';

interface Surroundings {
  browser: Browser;
  backEnd: BackEnd;
  /** Of every user's browser. */
  locale: string;
}

/** Opens a browser window, and keeps a picture of it when the journey fails. */
export async function withWindow(
  { browser, task }: Pick<Surroundings, 'browser'> & { task: Readonly<RunnerTestCase> },
  options: BrowserContextOptions,
  use: (user: User) => Promise<void>,
  name = '',
): Promise<void> {
  const page = await browser.newPage(options);
  page.setDefaultTimeout(20_000);
  await page.addInitScript(holdDialogsInPlace);
  await use(new User(page));
  if (task.result?.state === 'fail') await page.screenshot({ path: `test-results/${task.name}${name}.png` });
  await page.close();
}

const windowOf = (backEnd: BackEnd, locale: string): BrowserContextOptions => ({
  baseURL: backEnd.address,
  locale,
  viewport: { width: 1280, height: 900 },
  serviceWorkers: 'block', // it would answer from its cache, out of sight of the journey
});

/**
 * A journey taps a dialog before anybody could see it. If it began to slide or to grow between "down" and "up", the tap would
 * miss. So it only fades in.
 */
function holdDialogsInPlace(): void {
  const styles = new CSSStyleSheet();
  styles.replaceSync(
    'ion-modal::part(content), ion-popover::part(content), .alert-wrapper { transform: none !important }',
  );
  document.adoptedStyleSheets.push(styles);
}

/** The `test` of a journey: a user with a browser of his own, in front of a fresh back end; a guest beside him. */
export const test = base.extend<Surroundings & { user: User; guest: User }>({
  locale: 'en-US',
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
  user: async ({ browser, backEnd, locale, task }, use) =>
    withWindow({ browser, task }, windowOf(backEnd, locale), use),
  guest: async ({ browser, backEnd, locale, task }, use) =>
    withWindow({ browser, task }, windowOf(backEnd, locale), use, ' (guest)'),
});
