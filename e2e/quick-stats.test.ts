/*
 * The statistics page of game 6 is opened at two screen widths and in several of its views. What a
 * test expects is taken from the record that the back end holds of the game, or from an earlier
 * reading of the same page. Those earlier readings have to be made before the step that changes
 * the page, since they can't be had afterwards.
 */
import { expect } from 'vitest';
import type { GameModel } from '../src/app/stats-library';
import { GameStatsView } from './pages/game-stats-view';
import { QuickStatsView } from './pages/quick-stats-view';
import { ShotPicture } from './pages/shot-picture';
import { test } from './velmora';

const GAME = '/account/1/game/6/stats';

test('a coach compares both teams on a tablet, and looks at one after the other on a phone', async ({ user }) => {
  await user.page.setViewportSize({ width: 1024, height: 768 });
  await user.signsInAsCoach();
  await user.opens(GAME);
  const view = new QuickStatsView(user.page);
  // The teams are read once and without a poll, so the fourth doughnut (index 3) has to be there
  // first.
  await view.doughnuts.nth(3).waitFor();
  const [home, visitor] = await view.teams();
  expect(home).not.toBe(visitor);

  await user.page.setViewportSize({ width: 390, height: 844 });
  // One team is left on the narrow screen, the home team to begin with; the poll gives the layout
  // time to follow the new size.
  await expect.poll(() => view.teams()).toEqual([home]);
  await view.choose('Monte Olivo');
  await expect.poll(() => view.teams()).toEqual([visitor]);
  await user.page.setViewportSize({ width: 1024, height: 768 });
  await expect.poll(() => view.teams()).toEqual([home, visitor]);
});

test('a coach sees when each player scored, up to the final score', async ({ user, backEnd }) => {
  const game = await backEnd.readGame(6);
  const { home, visitor }: GameModel = JSON.parse(game.gameModelSnapshot);
  // A goal of the home team in minute 12 of T1 is picked, and its scorer is then expected to have
  // it under '20 min'.
  const goal = game.playByPlayDto.find(
    ({ event, teamMarker, minutesSinceHalftime, halftime }) =>
      event === 'GOAL' && teamMarker === 'HOME' && halftime === 'T1' && minutesSinceHalftime === 12,
  )!;
  const scorer = home.players.find(({ id }) => id === goal.offensePlayer)!;

  await user.signsInAsCoach();
  await user.opens(GAME);
  await new GameStatsView(user.page).open(home.name);
  const view = new QuickStatsView(user.page);
  await expect.poll(() => view.events(scorer.name, '20 min')).toContain('Goal');
  const lastGoals = () => Promise.all([home, visitor].map(({ name }) => view.lastGoal(name)));
  // The last goal of a team must carry its final score. Promise.all keeps the order home, visitor,
  // whichever answer comes first.
  await expect.poll(lastGoals).toEqual([game.goalsHome, game.goalsVisitor]);
});

test('a tap on a place of the court shows where the shots from there went', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens(GAME);
  await new GameStatsView(user.page).open('ADVANCED STATS', 'SHOTS');
  const picture = new ShotPicture(user.page);
  const ofWing = await picture.shotsFrom('Left Wing');
  const all = await picture.shotsInGoal();
  // If both readings were alike, the poll after the tap would pass even though the tap had done
  // nothing.
  expect(ofWing).not.toBe(all);

  await picture.tap('Left Wing');
  await expect.poll(() => picture.shotsInGoal()).toBe(ofWing);
  const grey = await picture.greyZones();
  expect(grey).toHaveLength(9);
  expect(grey).not.toContain('Left Wing');

  // The second tap on the same place takes the choice back, so the full picture returns and no
  // zone stays grey.
  await picture.tap('Left Wing');
  await expect.poll(() => picture.shotsInGoal()).toBe(all);
  expect(await picture.greyZones()).toEqual([]);
});
