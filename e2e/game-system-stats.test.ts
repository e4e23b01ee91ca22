/*
 * Compares the tactical actions of both teams in the team view with those in the view by player,
 * then looks at the column counts on a phone. Rows are added up by category, because the two views
 * split the same plays differently. The team figures are read first and serve as the measure for
 * the players.
 */
import { expect } from 'vitest';
import { GameStatsView } from './pages/game-stats-view';
import { GameSystemStatsView } from './pages/game-system-stats-view';
import { test } from './velmora';

test('a coach sees which tactical actions were played most, by team and by player', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens('/account/1/game/6/stats');
  await new GameStatsView(user.page).open('ADVANCED STATS', 'Game System');
  const view = new GameSystemStatsView(user.page);
  // Waits for real rows, since an empty list would count as sorted and equal.
  await expect.poll(async () => (await view.plays(0)).length).toBeGreaterThan(5);
  const ofTeams = [await view.plays(0), await view.plays(1)].map(countByCategory);
  for (const categories of ofTeams) {
    // A Map keeps the order in which its keys were added, so these are the totals in the order of
    // the table's rows.
    const times = [...categories.values()];
    expect(times).toEqual(times.toSorted((a, b) => b - a));
  }

  await view.open('INDIVIDUAL');
  // Nobody's rows are folded: together the players played what their team did.
  await expect.poll(async () => [await view.plays(0), await view.plays(1)].map(countByCategory)).toEqual(ofTeams);

  await user.page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(() => view.widths()).toEqual([2, 2]);
  await view.open('TEAM');
  await expect.poll(() => view.widths()).toEqual([3, 3]);
  await view.switches.first().click();
  // The switch belongs to one table: the first grows from 3 to 11 columns, the second stays at 3.
  await expect.poll(() => view.widths()).toEqual([11, 3]);
});

function countByCategory(plays: [category: string, times: number][]): Map<string, number> {
  const counts = new Map<string, number>();
  // Rows of one category are summed: A 3, B 1, A 2 become A 5, B 1.
  for (const [category, times] of plays) counts.set(category, (counts.get(category) ?? 0) + times);
  return counts;
}
