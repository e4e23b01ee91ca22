/*
 * Measures the statistics of a game in four ways: opened with no record and with 1200, its PDF
 * report against a stored file, and the longest stall during a refresh of the public page. The
 * back end serves the app and the sign-in, while route handlers put prepared answers in place of
 * the game's own. Those answers start from the stored game, so it is fetched before the browser
 * page opens. Times are taken inside the page, which keeps the way between test and browser out of
 * them.
 */
import { chromium, type Locator, type Page } from 'playwright-core';
import { startBackend } from '../../local-backend/backend.fixture';
import type { StoredGameDto } from '../../src/app/api/model/game.model';
import { FoldersTab } from '../../e2e/pages/folders-tab';
import { convertPbpModelToPbpDto, convertPtmModelToPtmDto } from '../../src/app/game-engine/records/record-dto';
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { median } from './times';

const rounds = 10;
const reports = 5;

/** Of game 1, as the back end would answer it with this many records. */
function withRecords(stored: StoredGameDto, records: number): string {
  // The whole game is played for either count and only then cut, so both answers carry the same
  // snapshot and differ in their records and play times alone.
  const { game, playByPlay, playTime } = playDemoGame({ records: 1200 });
  return JSON.stringify({
    ...stored,
    gameStatus: 'started',
    gameModelSnapshot: JSON.stringify(game),
    playByPlayDto: convertPbpModelToPbpDto(playByPlay.slice(0, records)),
    playTimeDto: records ? convertPtmModelToPtmDto(playTime) : [],
  });
}

/** Milliseconds between the game's answer and the frame that shows its figures. */
async function openGame(page: Page, address: string, answer: string): Promise<number> {
  // Has to stand before the page loads, or the first request would reach the back end.
  await page.route(/\/game\/1$/, (route) => route.fulfill({ contentType: 'application/json', body: answer }));
  await page.goto(address);
  const time = await page.evaluate(async () => {
    while (!document.querySelector('app-quick-stats td')) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame); // comes once the figures are painted
    const [read] = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('/game/1'));
    // Both times count from the start of this page load, so they can be subtracted.
    return performance.now() - (read as PerformanceResourceTiming).responseEnd;
  });
  // The next call brings another answer, and later requests for the game go to the back end again.
  await page.unroute(/\/game\/1$/);
  return time;
}

/** The longest time without a new frame while a followed game is read again. */
async function refreshGame(page: Page): Promise<number> {
  // Waits from before the click, since a quick answer could otherwise be missed.
  const answered = page.waitForResponse(/\/token\//);
  // Not awaited here: the loop must already be counting frames when the button is pressed.
  const longestGap = page.evaluate(async () => {
    let [last, longest] = [performance.now(), 0];
    // The end is fixed once, three seconds after the start. Frames at 0, 16 and 250 ms give gaps
    // of 16 and 234, so 234 is kept. A gap that runs past the end still counts, as the loop waits
    // for its frame.
    for (const end = last + 3_000; last < end;) {
      await new Promise(requestAnimationFrame);
      const now = performance.now();
      longest = Math.max(longest, now - last);
      last = now;
    }
    return longest;
  });
  await page.getByRole('button', { name: 'Refresh now' }).click();
  await answered;
  return longestGap;
}

/** Milliseconds from a tap until the first page of a document is painted. */
const openDocument = (button: Locator) =>
  button.evaluate(async (element: HTMLElement) => {
    // The clock starts in the page once the button is found, so the search for it is not counted.
    // No viewer with a loaded page may be open yet, or the loop would end at once.
    const start = performance.now();
    element.click();
    while (!document.querySelector('page-pdf-viewer .page[data-loaded=true]')) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });

const backend = await startBackend();
const browser = await chromium.launch({ executablePath: process.env['VELMORA_BROWSER'] });
try {
  const { accessToken } = await backend.signIn('coach@albanord.example');
  const path = '/api/v1/account-equipos/user/1/account-equipo/1/game/1';
  const { body: stored } = await backend.call<StoredGameDto>('GET', path, undefined, accessToken);
  const [empty, long] = [0, 1200].map((records) => withRecords(stored, records));

  const page = await browser.newPage({ baseURL: backend.address, serviceWorkers: 'block' });
  await page.goto('/');
  await page.locator('[type=email] input').fill('coach@albanord.example');
  await page.locator('[type=password] input').fill('handball7');
  await page.locator('app-login-form ion-button').click();
  await page.waitForURL(/account/);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const times: { empty: number[]; long: number[] } = { empty: [], long: [] };
  // Both take turns, so that a busy machine slows both.
  for (let round = 0; round < rounds; round++) {
    times.empty.push(await openGame(page, '/account/1/game/1/stats', empty));
    times.long.push(await openGame(page, '/account/1/game/1/stats', long));
  }

  const documents: { report: number[]; file: number[] } = { report: [], file: [] };
  const library = new FoldersTab(page);
  for (let round = 0; round < reports; round++) {
    // The report is made from the full game, and the fresh page load also closes the viewer of the
    // round before.
    await openGame(page, '/account/1/game/1/stats', long);
    documents.report.push(await openDocument(page.getByRole('button', { name: 'DOWNLOAD PDF' })));
    await page.goto('/my-team');
    await library.open();
    await library.openFolder('Reports');
    // Playwright clicks only if exactly one element matches, so the folder must show a single such
    // button.
    await library.files.getByRole('button', { name: 'Options' }).click();
    documents.file.push(await openDocument(page.getByRole('button', { name: 'View file' })));
  }

  // Stays in place for all refreshes, so each one reads the same 1200 records again.
  await page.route(/\/token\//, (route) => route.fulfill({ contentType: 'application/json', body: long }));
  await page.goto(`/public/realtime-stats/1/${stored.accessHash}`);
  // The first drawing must be over, or its own stall would count as one of the refresh.
  await page.locator('app-quick-stats canvas').first().waitFor();
  const refreshes: number[] = [];
  // One after the other, since two refreshes at once would share their gaps.
  for (let round = 0; round < rounds; round++) refreshes.push(await refreshGame(page));

  const ratio = median(times.long) / median(times.empty);
  console.log(`
Statistics of a game, medians of ${rounds} rounds in a browser slowed four times
opened without a record           ${median(times.empty).toFixed(0)} ms
opened with 1200 records          ${median(times.long).toFixed(0)} ms
ratio                             ${ratio.toFixed(2)} (aim: below 2)
"DOWNLOAD PDF" to the first page  ${median(documents.report).toFixed(0)} ms
"View file" to the first page     ${median(documents.file).toFixed(0)} ms
ratio                             ${(median(documents.report) / median(documents.file)).toFixed(2)} (aim: below 2)
a refresh of the public page blocks the screen for ${median(refreshes).toFixed(0)} ms (aim: below 300)`);
} finally {
  await browser.close();
  await backend.stop();
}
