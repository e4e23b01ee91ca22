/*
 * Feeds play-by-play records through the row builder and checks the counts, the percentages and
 * the table's columns. The gameSystem field arrives as JSON text, so the records include a list, a
 * single action, nulls, cut-off text and an empty string; what can't be read must add no row and
 * stop nothing.
 */
import type { GameSystemAction } from '../stats-library';
import { buildGameSystemStatsFromPlayByPlay, gameSystemTableColumns } from './game-system-rows';
import { inCapitals } from './statistics.fixture';

describe('game system table', () => {
  const action = (actionName: string, categoryName = 'A'): GameSystemAction => ({
    ...{ actionName, categoryName, actionDisplayName: actionName, colorCode: 'red' },
  });
  const text = (...actions: GameSystemAction[]) => JSON.stringify(actions);

  it('counts each action of each record, whatever some records hold', () => {
    const rows = buildGameSystemStatsFromPlayByPlay([
      { event: 'GOAL', gameSystem: text(action('CROSS'), action('SCREEN', 'B')), executionPosition: '7_METERS' },
      { event: 'SAVE', gameSystem: JSON.stringify(action('CROSS')) },
      { event: 'GOAL', gameSystem: '[null]' },
      { event: 'GOAL', gameSystem: 'null' },
      { event: 'GOAL', gameSystem: '{"actionName":' },
      { event: 'GOAL', gameSystem: '' },
      { event: '7M_PROVOKE', gameSystem: text(action('CROSS')) },
    ]);
    // Three records name CROSS, but it was played twice: 7M_PROVOKE adds no play. One goal and one
    // save make 50 %.
    expect(rows.map((row) => [row.actionName, row.numberOfActionsPlayed, row.percentageGoals])).toEqual([
      ['CROSS', 2, 50],
      ['SCREEN', 1, 100],
    ]);
    expect(rows[0]).toMatchObject({ numberOfActionsPlayedWith7Meters: 1, percentage7MetersGoals: 100 });
  });

  it('has thirteen columns', async () => {
    const columns = await gameSystemTableColumns(inCapitals);
    expect(columns).toHaveLength(13);
    // Stored as "Saves", so the capitals show that the heading went through the translator.
    expect(columns[2]).toEqual({ prop: 'colorCode', name: 'SAVES' });
  });
});
