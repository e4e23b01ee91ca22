/*
 * Measures how long a tap takes to show its answer while goals are entered in a long game. It
 * creates a game through the app's own pages, records 150 events at full speed, slows the browser
 * and enters 30 goals. Then it visits "Stats", goes back and enters 30 more, so that the report
 * can set the times before and after the visit side by side. `tap` takes the single time,
 * `scoreGoals` the taps of a goal in their order.
 */
import { chromium, type Locator, type Page } from 'playwright-core';
import { ScoreBoard } from '../../e2e/pages/score-board';
import { SideMenu } from '../../e2e/pages/side-menu';
import { StartGamePage } from '../../e2e/pages/start-game-page';
import { TrackingPage } from '../../e2e/pages/tracking-page';
import { startBackend } from '../../local-backend/backend.fixture';
import { percentile } from './times';

/** What a careful tracker enters in a half. */
const FIRST_HALF = 150;
/**
 * Taken in turn, so the 150 events hold 30 of each.
 */
const ACTIONS = ['Goal', 'SAVE', 'Foul', 'Post Out', '7M Provoke'];
const GOALS = 30;

/**
 * The key is the name of the tap. The report prints the names in the order in which they were
 * first added.
 */
type Times = Record<string, number[]>;

async function startGame(page: Page): Promise<TrackingPage> {
  await page.goto('/');
  await page.locator('[type=email] input').fill('coach@albanord.example');
  await page.locator('[type=password] input').fill('handball7');
  await page.locator('app-login-form ion-button').click();
  await new SideMenu(page).choose('Create Game', 'New Game');
  const form = new StartGamePage(page);
  await form.chooseTeams('Alba Nord', 'Costa Verde');
  await form.chooseType('Complete');
  await form.start();
  const game = new TrackingPage(page);
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  return game;
}

/** The teams take turns, and so do their players. */
function playerOf({ home, visitor }: TrackingPage, event: number): Locator {
  // Leaves out the element at index 0 and uses 1 to 6. Odd events belong to the visitors, so event
  // 7 goes to their element 2; the home team gets 1, 3 and 5, the visitors 2, 4 and 6.
  return (event % 2 ? visitor : home).field.nth(1 + (event % 6));
}

/** Milliseconds from a tap to the frame in which the answer can be seen. */
async function tap(target: Locator, answer: string): Promise<number> {
  const page = target.page();
  // Gives work left over from the tap before time to end outside the measured time.
  await page.waitForTimeout(200);
  // Not awaited here, because the listener must be waiting in the page before the click below. The
  // caller gets the promise once the click is done.
  const time = page.evaluate(async (selector) => {
    const { timeStamp } = await new Promise<Event>((resolve) => addEventListener('click', resolve, { once: true }));
    const { port1, port2 } = new MessageChannel();
    const painted = new Promise((resolve) => (port1.onmessage = resolve));
    // Checks the selector once in each frame, from the first frame after the click. A selector
    // that matches before the tap would end the loop at once, so `answer` must name something that
    // only the tap brings about.
    do await new Promise(requestAnimationFrame);
    while (!document.querySelector(selector));
    port2.postMessage('comes after the frame');
    await painted;
    return performance.now() - timeStamp;
  }, answer);
  // The time runs from the `click` event, which comes when the button is released, so the delay is
  // not part of it. `force` skips Playwright's own checks of the target.
  await target.click({ force: true, delay: 80 }); // as long as a finger stays
  return time;
}

async function scoreGoals(page: Page, game: TrackingPage): Promise<Times> {
  const times: Times = {};
  for (let goal = 0; goal < GOALS; goal++) {
    // Locators look up their element only when used, so the list can name buttons that appear only
    // after an earlier tap.
    const taps: [string, Locator, string][] = [
      ['player, after an event', playerOf(game, goal), 'app-goal-actions :enabled'],
      ['"Goal"', page.getByRole('button', { name: 'Goal', exact: true }), 'ion-popover:not(.overlay-hidden)'],
      ['cell', game.question.locator('app-goal-cells button').nth(5), 'app-goal-cells .-active'],
      ['position', game.question.locator('app-position-grid button').nth(5), 'app-position-grid .-active'],
      ['"Save"', game.question.getByRole('button', { name: 'Save' }), 'app-goal-actions:not(:has(:enabled))'],
    ];
    // One after the other, since each tap works on what the one before has opened.
    for (const [name, target, answer] of taps) (times[name] ??= []).push(await tap(target, answer));
    // The next goal starts with a tap on a player, so the question has to be gone first.
    await game.question.waitFor({ state: 'detached' });
  }
  return times;
}

const backend = await startBackend();
const browser = await chromium.launch({ executablePath: process.env['VELMORA_BROWSER'] });
try {
  const viewport = { width: 1024, height: 768 };
  const page = await browser.newPage({ baseURL: backend.address, serviceWorkers: 'block', viewport });
  const game = await startGame(page);
  for (let event = 0; event < FIRST_HALF; event++) {
    await game.record(playerOf(game, event), ACTIONS[event % ACTIONS.length]);
    await game.answer('Save');
  }
  // Slowed only after the first half is recorded, which would otherwise take far longer without
  // being measured.
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const before = await scoreGoals(page, game);
  const board = new ScoreBoard(page);
  await board.open('Stats');
  // Waits for a cell, so that the visit lasts until the figures are drawn. The wait for `detached`
  // below makes sure that the visit is over before the second series.
  await page.locator('app-quick-stats td').first().waitFor();
  await board.open('Game');
  await page.locator('app-quick-stats').waitFor({ state: 'detached' });
  const after = await scoreGoals(page, game);

  // With 30 times, the median is the one at index 15 and the 95th percentile the one at index 28,
  // the second slowest.
  const figures = (times: number[]) =>
    `median ${percentile(times, 50).toFixed(0)} ms, 95th ${percentile(times, 95).toFixed(0)} ms`;
  console.log(`
Taps of ${GOALS} goals behind a first half of ${FIRST_HALF} events, in a browser slowed four times
tap to painted answer (aim: below 50 ms), then the same after a visit to "Stats"`);
  for (const [name, times] of Object.entries(before)) {
    console.log(`${name.padEnd(34)}${figures(times).padEnd(30)}${figures(after[name])}`);
  }
} finally {
  await browser.close();
  await backend.stop();
}
