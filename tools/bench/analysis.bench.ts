/*
 * Compares how long two pages take to paint once their data has arrived, each with few records and
 * with many. A real back end answers, and a route handler repeats its records up to the wanted
 * count, so every round opens the same page with a different load. The times gather in lists keyed
 * by the count, and the medians and their ratios are printed at the end. Sign-in comes first, as
 * the measured pages lie behind the account.
 */
import { chromium, type Page } from 'playwright-core';
import { startBackend } from '../../local-backend/backend.fixture';
import { median } from './times';

const rounds = 7;

/** Answers an address with its own records, as often as it takes to have so many. */
async function answerWith(page: Page, address: RegExp, count: number): Promise<void> {
  // Takes away the handler for the previous count, so that handlers don't pile up on an address
  // over the rounds.
  await page.unroute(address);
  await page.route(address, async (route) => {
    const response = await route.fetch();
    const records: { id: number; game?: { gameId: number } }[] = await response.json();
    const more = Array.from({ length: count }, (_, index) => {
      // With 6 records and a count of 30, index 7 repeats record 1 as id 8, and as game 1007 if it
      // has a game. The real answer must hold at least one record, since an empty one leaves
      // nothing to repeat and this throws.
      const record = records[index % records.length];
      return { ...record, id: index + 1, ...(record.game && { game: { gameId: 1000 + index } }) };
    });
    await route.fulfill({ response, json: more });
  });
}

/** Milliseconds between the last answer of an address and the frame that shows what it is for. */
async function paint(page: Page, address: RegExp, shown: string, open: () => Promise<unknown>): Promise<number> {
  // A click stays in the same document, where the entries of earlier answers would still be
  // listed.
  await page.evaluate(() => performance.clearResourceTimings());
  await open();
  return page.evaluate(
    async ({ source, shown }) => {
      while (!document.querySelector(shown)) await new Promise(requestAnimationFrame);
      await new Promise(requestAnimationFrame); // comes once it is painted
      const now = performance.now();
      const answers = performance.getEntriesByType('resource').filter(({ name }) => new RegExp(source).test(name));
      // The latest of the answers counts, since the page may need several. If none matched, the
      // maximum would be -Infinity and the time Infinity.
      return now - Math.max(...answers.map((answer) => (answer as PerformanceResourceTiming).responseEnd));
    },
    { source: address.source, shown },
  );
}

const backend = await startBackend();
const browser = await chromium.launch({ executablePath: process.env['VELMORA_BROWSER'] });
try {
  const page = await browser.newPage({ baseURL: backend.address, serviceWorkers: 'block' });
  await page.goto('/');
  await page.locator('[type=email] input').fill('coach@albanord.example');
  await page.locator('[type=password] input').fill('handball7');
  await page.locator('app-login-form ion-button').click();
  await page.waitForURL(/account/);
  const devTools = await page.context().newCDPSession(page);
  // Set after the sign-in, so that only the measured part runs slowed.
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const games = /\/team\/1\/team\?/;
  const clips = /\/team\/\d+\/pbp-scouting/;
  const times = { 6: [] as number[], 30: [] as number[], 12: [] as number[], 1200: [] as number[] };
  // Both take turns, so that a busy machine slows both.
  for (let round = 0; round < rounds; round++) {
    for (const count of [6, 30] as const) {
      await answerWith(page, games, count);
      const open = () => page.goto('/account/1/scouting/team/1/6,5,4,3,2,1');
      times[count].push(await paint(page, /stats.*\/team\//, 'app-scouting-accordion', open));
    }
    for (const count of [12, 1200] as const) {
      // Each team's answer gets half of the count: two answers of 6 make the 12 events, two of 600
      // the 1200.
      await answerWith(page, clips, count / 2);
      // The search page is loaded before the clock matters; only the click on the button belongs
      // to the measured opening.
      await page.goto('/account/1/game/search');
      const open = () => page.getByRole('button', { name: 'Match Report' }).nth(1).click();
      times[count].push(await paint(page, clips, 'app-team-events-table td', open));
    }
    // Waits for handlers that still run, so that none of them answers into the next round.
    await page.unrouteAll({ behavior: 'wait' });
  }

  const row = (label: string, few: number[], many: number[]) =>
    `${label} ${median(few).toFixed(0)} ms and ${median(many).toFixed(0)} ms, ratio ${(median(many) / median(few)).toFixed(2)}`;
  console.log(`
From the last answer to the painted page, medians of ${rounds} rounds in a browser slowed four times (aim: ratios below 1.5)
${row('analysis of a team over 6 and 30 games:', times[6], times[30])}
${row('match report with 12 and 1200 events:  ', times[12], times[1200])}`);
} finally {
  await browser.close();
  await backend.stop();
}
