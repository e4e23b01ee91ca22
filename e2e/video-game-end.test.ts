/*
 * Four journeys through the last part of a game tracked from a video: ended twice, ended late,
 * refused by the back end, and broken off. Each drives the app through page objects. Three of them
 * then compare the game stored at the back end, which `resultOf` shortens to text such as "ended
 * 1:1" and `eventsOf` to a list of event names. The one about the break reads the event list on
 * the page instead.
 */
import { expect } from 'vitest';
import { makeVideo } from '../local-backend/video.fixture';
import { formatMinutesSeconds } from '../src/app/stats-library/time-text';
import { StartGamePage } from './pages/start-game-page';
import { TrackGamesPage } from './pages/track-games-page';
import { VideoTrackingPage } from './pages/video-tracking-page';
import { eventsOf, resultOf } from './stored-game';
import { test } from './velmora';

test('a double tap ends only the first half, and the ended game goes to XPS', async ({ user, backEnd }) => {
  await backEnd.connectXps();
  const game = await user.startsVideoGame();
  await game.startGame('Alba Nord');
  await game.watchUntil(20);
  await game.scoreGoal(game.home.player('Irene'));
  // The second click arrives while the first may still be at work. The event list below shows its
  // effect: one FIRST_HALF_END, and a second half that could still be started.
  await user.page.getByRole('button', { name: 'End 1st Half' }).dblclick();
  await game.waitForPause();
  await game.startBoth();
  await user.sees('2nd half');
  await game.watchUntil(40);
  await game.scoreGoal(game.visitor.player('Dana'));
  await game.endGame();
  await game.answer('Yes');
  await user.sees('Successfully saved Game on server!');
  await user.sees('Successfully transferred Game to XPS!');
  await user.isAt('/account/1/game/search');

  const saved = await backEnd.readGame(user.gameId);
  expect([resultOf(saved), eventsOf(saved), saved.playerStatsDto.length]).toEqual([
    'ended 1:1',
    ['FIRST_HALF_START', 'GOAL', 'FIRST_HALF_END', 'SECOND_HALF_START', 'GOAL', 'SECOND_HALF_END'],
    28,
  ]);
  // The end of a half counts to the half it closes, so FIRST_HALF_END is still T1 and
  // SECOND_HALF_START is the first T2.
  expect(saved.playByPlayDto.map(({ halftime }) => halftime)).toEqual(['T1', 'T1', 'T1', 'T2', 'T2', 'T2']);
  expect((await backEnd.outbox()).at(-1)).toMatchObject({ kind: 'xps', game: { id: user.gameId } });
  await user.header.chooseTeamAccount('Juniors');
  await user.isAt('/account/2/game/search');
});

test('a half whose video ran on into the break ends at its whistle', async ({ user }) => {
  const game = await user.startsVideoGame();
  await game.startGame('Alba Nord');
  await game.watchUntil(10);
  await game.scoreGoal(game.home.player('Irene'));
  // With the goal at second 12 the whistle is at 22, and the video is watched on to 102, far into
  // the break.
  const whistle = (await game.videoSecond()) + 10;
  await game.watchUntil(whistle + 80);

  await game.event('Irene').getByRole('button', { name: 'Show in the video' }).click();
  // Without this wait the position from before the jump, already past the whistle, could satisfy
  // `watchUntil` below.
  await expect.poll(() => game.videoSecond()).toBeLessThan(whistle);
  await game.press(' ');
  await game.watchUntil(whistle);
  await game.press(' ');
  await game.waitForPause();
  // Read while the video is paused, so the clock can't move between this reading and the click
  // that ends the half.
  const length = formatMinutesSeconds(await game.gameSecond());
  await user.page.getByRole('button', { name: 'End 1st Half' }).click();
  await expect.poll(() => game.event('FIRST HALF END').innerText()).toContain(`T1 - ${length}`);
});

test('an ended game that the back end refused waits on the device', async ({ user, backEnd }) => {
  const game = await user.startsVideoGame();
  await game.startGame('Alba Nord');
  await game.watchUntil(20);
  await game.scoreGoal(game.home.player('Irene'));
  await user.page.getByRole('button', { name: 'End 1st Half' }).click();
  await game.startBoth();
  // Every one: the game is also saved each minute.
  await user.page.route('**/result', (route) => route.fulfill({ status: 500 }));
  await game.endGame();
  await user.sees(
    'The game has not been saved on the server, therefore it has been stored locally to be uploaded later.',
  );
  // The refusal has to go before the sync, or the upload from the device would get a 500 as well.
  await user.page.unroute('**/result');
  await user.isAt('/account/1/game/search');
  await user.header.syncData();
  await expect.poll(async () => resultOf(await backEnd.readGame(user.gameId))).toBe('ended 1:0');
  expect(eventsOf(await backEnd.readGame(user.gameId))).toEqual([
    'FIRST_HALF_START',
    'GOAL',
    'FIRST_HALF_END',
    'SECOND_HALF_START',
    'SECOND_HALF_END',
  ]);
});

test('a scheduled game without benches, tracked from a link and broken off', async ({ user, backEnd }) => {
  const { page } = user;
  // Comes before the app sets any timers, so that they run on the page's fake clock. The other
  // journeys that call `waitForSave` begin with it too.
  await page.clock.install();
  const body = Buffer.from(await makeVideo(600));
  await page.route('**/game.mp4', (route) => route.fulfill({ body, contentType: 'video/mp4' }));
  await user.signsInAsCoach();
  await user.menu.choose('Create Game', 'Schedule Game');
  const form = new StartGamePage(page);
  await form.chooseTeams('Alba Nord', 'Costa Verde');
  for (const type of ['Simple', 'Pre/Post Game']) await form.chooseType(type);
  await form.chooseAllTrackers();
  await form.chooseDay(15);
  await form.schedule();
  await user.sees('Successfully scheduled Game!');
  await user.menu.choose('Create Game', 'Track Games');
  await new TrackGamesPage(page).track('Costa Verde');

  const game = new VideoTrackingPage(page);
  // A file that can't be played must leave the choice open: the link is given right after the
  // message.
  await game.chooseFile('no video');
  await user.sees('The video could not be played, please choose another one!');
  await game.chooseLink('https://videos.example/game.mp4');
  await game.startBoth();
  await game.answer('Alba Nord');
  await game.watchUntil(10);
  await game.scoreGoal(game.home.player('Irene'));
  expect(await game.upload.count()).toBe(0);
  await game.waitForSave();
  // A reload can't finish while the page asks whether to leave. So the wait for the question
  // begins first, and the reload is awaited only once the question is accepted; awaited at once,
  // it would hang.
  const question = page.waitForEvent('dialog');
  const reloaded = page.reload();
  const dialog = await question;
  expect(dialog.type()).toBe('beforeunload');
  await dialog.accept();
  await reloaded;
  // The game was never ended, so its status is "saved", and the goal comes from the save before
  // the reload.
  expect(resultOf(await backEnd.readGame(user.gameId))).toBe('saved 1:0');
});
