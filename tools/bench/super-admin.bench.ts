/*
 * Measures how soon a typed letter shows in the search of the organizations, once with 20 users
 * and once with 20,000. Both pages log in at the local back end, but their lists of users and
 * accounts are answered by routes set up here, so that only the number of users differs. The
 * rounds then switch between the two open pages, and the medians are compared.
 */
import { type Browser, chromium, type Page } from 'playwright-core';
import { startBackend } from '../../local-backend/backend.fixture';
import { median } from './times';

const rounds = 8;
const search = 'alba nord';
const organizations = 100;

/** The list of organizations, all on one page, of an installation with this many users. */
async function openOrganizations(browser: Browser, address: string, users: number): Promise<Page> {
  const page = await browser.newPage({ baseURL: address, serviceWorkers: 'block' });
  // Builds the list once, with ids from 1, and answers each request to `path` with all of it. The
  // routes have to be set before the page is opened, so that no request gets past them.
  const answer = (path: RegExp, count: number, record: (id: number) => object) => {
    const json = Array.from({ length: count }, (_, index) => record(index + 1));
    return page.route(path, (route) => route.fulfill({ json, headers: { 'Total-Count': String(count) } }));
  };
  const email = (id: number) => `player${id}@club.example`;
  await answer(/\/registration\/users$/, users, (id) => ({
    id,
    email: email(id),
    firstName: 'Ana',
    lastName: 'Campo',
  }));
  // The ids count down from the last user and start again after the first. With 20 users,
  // organization 1 gets user 20, organization 20 user 1 and organization 21 user 20 again; with
  // 20,000 users, organization 100 gets user 19,901.
  await answer(/\/admin\/accounts\?/, organizations, (id) => ({
    id,
    name: `Club ${id}`,
    administratorId: users - ((id - 1) % users), // a search through the list would go to its end
  }));

  await page.goto('/');
  await page.locator('[type=email] input').fill('admin@velmora.example');
  await page.locator('[type=password] input').fill('handball7');
  await page.locator('app-login-form ion-button').click();
  await page.waitForURL(/account/);
  await page.goto('/super-admin');
  await page.locator('app-super-admin-menu').getByText('Accounts').click();
  // The last user administers the first organization. The accounts carry only ids, so this address
  // can show only when the users have arrived too.
  await page.getByText(email(users)).first().waitFor();
  const devTools = await page.context().newCDPSession(page);
  // Set only now, so that login and loading run at full speed.
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

/** Milliseconds from each key to the frame that shows its letter. */
async function typeSearch(page: Page): Promise<number[]> {
  // A browser may hold back the animation frames of a page that lies behind another, and the times
  // are taken in such frames.
  await page.bringToFront();
  const field = page.locator('app-search-line input');
  await field.fill('');
  // The array stays in the page, and the handle refers to it until `jsonValue` copies it out.
  // Assigning `onkeydown` replaces the handler of the round before, so each array gets the keys of
  // one round.
  const times = await field.evaluateHandle((input) => {
    const painted: number[] = [];
    // `timeStamp` runs on the same clock as `performance.now()`, so the time a key waits before
    // its handler runs is included.
    (input as HTMLInputElement).onkeydown = ({ timeStamp }) =>
      requestAnimationFrame(() => setTimeout(() => painted.push(performance.now() - timeStamp)));
    return painted;
  });
  for (const [index, key] of [...search].entries()) {
    await page.keyboard.press(key);
    // Waits for the time of this key before the next one is pressed: after the key with index 0
    // there must be one time. Keys thus never overlap.
    await page.waitForFunction(([painted, count]) => painted.length > count, [times, index] as const);
  }
  return times.jsonValue();
}

const backend = await startBackend();
const browser = await chromium.launch({ executablePath: process.env['VELMORA_BROWSER'] });
try {
  const few = await openOrganizations(browser, backend.address, 20);
  const many = await openOrganizations(browser, backend.address, 20_000);
  const times: { few: number[]; many: number[] } = { few: [], many: [] };
  // Both take turns, so that a busy machine slows both.
  for (let round = 0; round < rounds; round++) {
    // The search has 9 letters, so 8 rounds give 72 times for each page.
    times.few.push(...(await typeSearch(few)));
    times.many.push(...(await typeSearch(many)));
  }
  console.log(`
Typing into the search of ${organizations} organizations, medians of ${times.few.length} keys in a browser slowed four times
with 20 users                     ${median(times.few).toFixed(1)} ms
with 20,000 users                 ${median(times.many).toFixed(1)} ms
ratio                             ${(median(times.many) / median(times.few)).toFixed(2)} (aim: below 1.5)`);
} finally {
  await browser.close();
  await backend.stop();
}
