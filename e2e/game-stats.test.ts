/*
 * Checks the statistics of a stored game against independent sources: the game as the back end
 * returns it, and the downloaded file itself. The tests sign in, open the stats page and work
 * through its views. The last one also changes the game by giving a goal to a teammate, so it
 * reads the stored figures first and compares later ones with them.
 */
import { readFile } from 'node:fs/promises';
import { expect } from 'vitest';
import type { StoredGameDto } from '../src/app/api/model/game.model';
import type { GameModel } from '../src/app/stats-library';
import { GameStatsView } from './pages/game-stats-view';
import { PlayByPlayView } from './pages/play-by-play-view';
import { test } from './velmora';

const GAME = '/account/1/game/1/stats';

test.for([
  ['en', 'ADVANCED STATS', 'Against 5:1'],
  ['es', 'DATOS AVANZADOS', 'Against 5:1'],
])('a coach reads a past game in seven tabs (%s)', async ([language, advanced, defense], { user, backEnd }) => {
  await user.signsInAsCoach();
  await user.opens(`${GAME}?lang=${language}`);
  const stats = new GameStatsView(user.page);
  await stats.open(advanced);
  const { goalsHome, goalsVisitor } = await backEnd.readGame(1);
  // Each row of the first table is a label and a figure, so the two rows give home and visitor
  // goals in the order of the pair below.
  const goals = async () => (await stats.rows(0)).map(([, cell]) => Number(cell));
  await expect.poll(goals).toEqual([goalsHome, goalsVisitor]);

  const tables = () => Promise.all([1, 2, 3, 4].map(async (table) => JSON.stringify(await stats.rows(table))));
  // Taken once the goals are right, so that the tables are compared after the game has arrived.
  const before = await tables();
  await stats.open(defense);
  // Keeps the tables whose text differs from the earlier one at the same index. A length of 4
  // means that the choice of defense changed every one of them.
  await expect.poll(async () => (await tables()).filter((table, index) => table !== before[index])).toHaveLength(4);

  expect(await stats.tabs.count()).toBe(7);
  // One after the other, since all tabs share the same page.
  for (const index of [0, 1, 2, 3, 4, 5, 6]) await stats.openFilled(index);
});

test('on a phone the tables of a team start with few columns', async ({ user }) => {
  await user.page.setViewportSize({ width: 390, height: 844 });
  await user.signsInAsCoach();
  await user.opens(GAME);
  const stats = new GameStatsView(user.page);
  await stats.open('ADVANCED STATS', 'TEAM', 'Player Events Table');
  const columns = stats.tables.getByRole('columnheader');
  await expect.poll(() => columns.count()).toBe(3);
  await stats.allColumns.click();
  await expect.poll(() => columns.count()).toBeGreaterThan(10);
  await stats.open('Players Table');
  await expect.poll(() => columns.count()).toBe(4);
});

test('the scores of all players go into a file', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens(GAME);
  const download = user.page.waitForEvent('download');
  await new GameStatsView(user.page).downloadPlayerScore.click();
  const file = await download;
  expect(file.suggestedFilename()).toBe('Alba Nord vs Costa Verde.csv');
  // A plain split is enough only while no value contains a comma. A line break at the end of the
  // file would yield one more row with an empty team and fail the check of the teams.
  const [heads, ...players] = (await readFile(await file.path(), 'utf8')).split('\n').map((line) => line.split(','));
  expect(heads).toHaveLength(41);
  expect(players.map(([team]) => team)).toEqual([...Array(14).fill('Alba Nord'), ...Array(14).fill('Costa Verde')]);
  // A missing heading gives index -1 and so NaN for each player, which fails the checks below
  // instead of passing unseen.
  const column = (name: string) => players.map((player) => Number(player[heads.indexOf(name)]));
  const [scores, ranks] = [column('score'), column('score5')];
  // The player with the highest score has rank 5, and the next check makes sure that nobody is
  // ranked above that.
  expect(ranks[scores.indexOf(Math.max(...scores))]).toBe(5);
  expect(Math.max(...ranks)).toBe(5);
});

test('a goal that is given to another player counts for her', async ({ user, backEnd }) => {
  const game = await backEnd.readGame(1);
  // The back end's order is not relied on: the goal with the lowest orderId is taken, from a
  // sorted copy.
  const goal = game.playByPlayDto.toSorted((a, b) => a.orderId - b.orderId).find(({ event }) => event === 'GOAL')!;
  const { home, visitor }: GameModel = JSON.parse(game.gameModelSnapshot);
  const team = goal.teamMarker === 'HOME' ? home : visitor;
  // The ids of the attacking players are stored as one text, so "4:7:9" becomes [4, 7, 9].
  const court = goal.offense.split(':').map(Number);
  // The new scorer has to be of the same team and on court at that moment, but not the one who has
  // the goal now.
  const scorer = team.players.find(({ id }) => court.includes(id) && id !== goal.offensePlayer)!;
  const goals = ({ playerStatsDto }: StoredGameDto) =>
    playerStatsDto.find(({ playerId }) => playerId === scorer.id)!.goals;

  await user.signsInAsCoach();
  await user.opens(GAME);
  const stats = new GameStatsView(user.page);
  await stats.open('ADVANCED STATS', 'Play By Play');
  const view = new PlayByPlayView(user.page);
  await view.rows.first().waitFor();
  // The first GOAL row is taken for the goal picked above. The wait before it matters, as indexOf
  // would give -1 on an empty table.
  await view.edit((await view.column('Event')).indexOf('GOAL'));
  await view.choose('Offense Player', `${scorer.backNumber}, ${scorer.name}, ${scorer.position}`);
  await view.close('Save');
  // The stored game read at the start is the base: a scorer with 2 goals there must have 3 now.
  await expect.poll(async () => goals(await backEnd.readGame(1))).toBe(goals(game) + 1);

  await stats.open('INDIVIDUAL');
  await stats.choosePlayer(`${team.name} - ${scorer.backNumber}: `);
  await expect.poll(async () => (await stats.playerGoals())[0]).toBe(goals(game) + 1);
});
