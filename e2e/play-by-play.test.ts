/*
 * Tests the table of a game's events: correcting one, a correction that is refused, and the
 * download. `openGame` returns the view together with the game as the back end sent it, so that
 * the screen can be compared with the data. Calling it again loads the page anew and shows what
 * was stored, not just what the screen kept.
 */
import { readFile } from 'node:fs/promises';
import { expect } from 'vitest';
import type { StoredGameDto } from '../src/app/api/model/game.model';
import { GameStatsView } from './pages/game-stats-view';
import { PlayByPlayView } from './pages/play-by-play-view';
import type { User } from './user';
import { test } from './velmora';

const GAME = '/account/1/game/6/stats';

/** The game as the back end hands it to the page that opens it. */
async function openGame(user: User): Promise<{ view: PlayByPlayView; game: StoredGameDto }> {
  // Set up before the page opens, or the answer could be missed. The `$` keeps out addresses that
  // go on after the id, as `GAME` does.
  const answer = user.page.waitForResponse(/\/game\/6$/);
  await user.opens(GAME);
  await new GameStatsView(user.page).open('ADVANCED STATS', 'Play By Play');
  const view = new PlayByPlayView(user.page);
  await view.rows.first().waitFor();
  return { view, game: await (await answer).json() };
}

test('a corrected goal counts in its new place, on the screen and at the back end', async ({ user }) => {
  await user.signsInAsCoach();
  const { view, game } = await openGame(user);
  await view.openPage(3);
  const row = (await view.column('Event')).indexOf('GOAL');
  // The third page begins at index 16 of the events in the order of `orderId`, so row 2 on it is
  // index 18. The page has to show a goal, or `row` would be -1.
  const event = game.playByPlayDto.toSorted((a, b) => a.orderId - b.orderId)[16 + row];
  // Both new values differ from the stored ones, or the correction could not be seen: cell 5
  // becomes 6, any other becomes 5.
  const [cell, phase] = [event.shotLocation === '5' ? '6' : '5', event.phase === 'FAST_BREAK' ? 'COUNTER' : 'FAST'];
  const picture = user.page.locator('app-shooter-position').nth(event.teamMarker === 'HOME' ? 0 : 1);
  const stats = new GameStatsView(user.page);
  const goals = async () => (await picture.locator('.goal .goals').allTextContents()).map(Number);
  await stats.open('SHOTS');
  // `allTextContents` does not wait, so the first number has to be there before they are read.
  await picture.locator('.goal .goals').first().waitFor();
  const before = await goals();

  await stats.open('Play By Play');
  await view.openPage(3);
  await view.edit(row);
  await view.choose('Shot location', cell);
  await view.choose('Phase', phase === 'FAST' ? 'FAST BREAK' : 'COUNTER GOAL');
  await view.close('Save');
  await expect.poll(async () => (await view.column('SHOTLOC'))[row]).toBe(cell);
  await user.page.locator('ion-loading').waitFor({ state: 'detached' });

  const { game: saved } = await openGame(user);
  // Cells count from 1, the index from 0. A goal moved from cell 3 to 5 turns 1, 0, 2, 0, 1 into
  // 1, 0, 1, 0, 2. An event without a location takes nothing away.
  const after = before.map(
    (count, index) => count + Number(index + 1 === +cell) - Number(index + 1 === +event.shotLocation!),
  );
  await stats.open('SHOTS');
  await expect.poll(goals).toEqual(after);
  const figure = phase === 'FAST' ? 'goalsFastBreak' : 'goalsCounterGoal';
  const ofTeam = ({ teamStatsDto }: StoredGameDto) => teamStatsDto.find(({ teamId }) => teamId === event.teamId)!;
  expect(ofTeam(saved)[figure]).toBe(ofTeam(game)[figure] + 1);
  // The correction replaces the event and does not add one.
  expect(saved.playByPlayDto).toHaveLength(game.playByPlayDto.length);
});

test('a correction that the back end refuses is told, and the event stays as it was', async ({ user }) => {
  await user.signsInAsCoach();
  const { view } = await openGame(user);
  const sent: string[] = [];
  // Answers in place of the back end and notes each request, so an empty `sent` shows that
  // "Cancel" sends nothing.
  await user.page.route('**/pbp', (route) => {
    sent.push(route.request().method());
    return route.fulfill({ status: 500 });
  });
  await view.openPage(3);
  const before = await view.column('DefS');
  const other = before[0] === '4:2' ? '5:1' : '4:2';
  await view.edit(0);
  await view.choose('Defense system', other);
  await view.close('Cancel');
  expect(sent).toEqual([]);

  await view.edit(0);
  await view.choose('Defense system', other);
  await view.close('Save');
  await user.sees('The event could not be saved. Please try it again.');
  expect(await view.column('DefS')).toEqual(before);
  // Loaded anew, to show that the old value stands at the back end too.
  await openGame(user);
  await view.openPage(3);
  expect(await view.column('DefS')).toEqual(before);
});

test('the events of a game go into a file, except on a phone', async ({ user }) => {
  await user.signsInAsCoach();
  const { view, game } = await openGame(user);
  const download = user.page.waitForEvent('download');
  await view.downloadCsv.click();
  const lines = (await readFile(await (await download).path(), 'utf8')).trimEnd().split('\n');
  // One line more than events, for the heading that `slice(1)` skips below.
  expect(lines).toHaveLength(game.playByPlayDto.length + 1);
  const { home, visitor } = JSON.parse(game.gameModelSnapshot);
  const games = lines.slice(1).map((line) => line.split('\t')[0].trim());
  // As a set, the first column must shrink to a single value: every line names the same game.
  expect(new Set(games)).toEqual(new Set([`${home.name} vs ${visitor.name}`]));
  await user.page.setViewportSize({ width: 390, height: 844 });
  await view.downloadCsv.waitFor({ state: 'detached' });
});
