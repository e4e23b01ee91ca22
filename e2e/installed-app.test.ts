/*
 * Runs the app as an installed one, with a build folder and a back end for each test, so that a
 * test may replace the build or stop the server. The first test goes from one build to the next
 * and then offline; the second records a goal and makes a report with the server gone. Both move
 * the page's clock to trigger the installation and wait for it to finish before they take anything
 * away.
 */
import { expect } from 'vitest';
import { BackEnd } from './back-end';
import { AppBuild, isInstalled } from './app-build';
import { ReportViewer } from './pages/report-viewer';
import { ScoreBoard } from './pages/score-board';
import type { User } from './user';
import { test as base, withWindow } from './velmora';

const NEWS = 'New version avalaible. Click here to update.';

/** The user's browser installs the app, which a page of the other journeys never does. */
const test = base.extend<{ build: AppBuild; backEnd: BackEnd; user: User }>({
  // The fixtures depend on each other in a row: the user needs the back end, which needs the
  // folder. They are undone in reverse, so the folder goes only after its server has stopped.
  build: async ({}, use) => {
    const build = await AppBuild.copy();
    await use(build);
    await build.remove();
  },
  backEnd: async ({ build }, use) => {
    const backEnd = await BackEnd.start(build.folder);
    await use(backEnd);
    await backEnd.stop();
  },
  user: async ({ browser, backEnd, locale, task }, use) =>
    withWindow({ browser, task }, { baseURL: backEnd.address, locale }, use),
});

test('an installed app offers a new build, and opens without a network', async ({ user, build, backEnd }) => {
  await user.page.clock.install();
  await user.opens('/');
  await user.sees('Forgot your Password');
  await user.page.clock.fastForward(30_000); // only then the browser installs it
  await user.signInPage.signIn('coach@albanord.example');
  await user.isAt('/account/1/team/select');
  await isInstalled(user.page);

  await build.replace('Velmora, next build');
  await user.reloads();
  await user.sees(NEWS);
  // The reload still shows the installed build; the new one takes over only with the click on the
  // news.
  expect(await user.page.title()).toBe('Velmora');
  await user.page.getByRole('button', { name: NEWS }).click();
  await expect.poll(() => user.page.title()).toBe('Velmora, next build');

  // The new build has to be installed as well, or the reload without a server would have nothing
  // complete to open.
  await isInstalled(user.page);
  // The fixture calls stop again at the end, so a second call has to do no harm.
  await backEnd.stop();
  await user.reloads();
  await user.isAt('/user/profile');
  await user.sees('My Profile');
  expect(await user.page.getByText(NEWS).count()).toBe(0);
});

test('a coach prints the half time of a game in a hall without a network', async ({ user, backEnd }) => {
  await user.page.clock.install();
  const game = await user.startsGame();
  await game.closeShareLink();
  await user.page.clock.fastForward(30_000);
  await isInstalled(user.page);
  await game.startGame('Alba Nord');
  await backEnd.stop();
  await game.scoreGoal(game.home.player('Irene'));
  await game.home.player('Lucía').click();
  // The texts of both teams' courts, to show that the way to the report and back changes nobody's
  // place or figures.
  const courts = () => Promise.all([game.home, game.visitor].map(({ field }) => field.allInnerTexts()));
  const [before, time] = [await courts(), await game.clock.innerText()];

  const board = new ScoreBoard(user.page);
  await board.open('Stats');
  await user.page.getByRole('button', { name: 'DOWNLOAD PDF' }).click();
  const report = new ReportViewer(user.page);
  expect(await report.read(2)).toContain('Total 1 0 0');
  await report.close();
  await board.open('Game');
  await user.isAt('/account/1/game/manage/arena');
  await expect.poll(courts).toEqual(before);
  // Another time than before the report shows that the game clock did not stand still meanwhile.
  await expect.poll(() => game.clock.first().innerText()).not.toBe(time);
});
