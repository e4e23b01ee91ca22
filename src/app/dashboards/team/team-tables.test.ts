/*
 * Checks the figures behind the team's tables with small made-up aggregates: shares by phase and
 * by situation, the goalkeeper's sums, and the table of the last games. Most counts are given as
 * text, so the tests also cover the conversion to numbers. The expected values show how rounding,
 * empty wholes and a choice of games are handled.
 */
import type { DashboardGameOption, TeamEssentialGame } from '../../api/model/statistics.model';
import { teamWith } from '../../stats-data/statistics.fixture';
import { toPaceAndPhases } from './last-games-table';
import { toPhaseEventsRows, toSituationEventsRows } from './phase-tables';
import { goalkeeperFigures } from './team-figures';

describe('tables of a team', () => {
  it('tell how the possessions of each phase ended', () => {
    // The positional phase has 1 goal in 8 possessions and 1 in 1 + 7 shots, both 12.5 and so 13.
    // The counter goals have no failed shots, hence 100. The fast break has no possessions, which
    // gives 0, yet its shooting share is 3 of 4, or 75.
    const team = teamWith({
      ...{ totalGoalsOffensePositional: '1', totalFailedShotsOffensePositional: '7', totalPossOffensePositional: '8' },
      ...{ totalGoalsCounterGoals: '5', totalPostOutCounterGoal: '2', totalLostBallsCounterGoals: '1' },
      ...{ totalPossCounterGoal: '10', totalSavesFastBreak: '1' },
      ...{ totalGoalsFastBreak: '3', totalFailedShotsFastBreak: '1' },
    });
    const rows = toPhaseEventsRows(team);
    expect(rows.map(({ phase, eff, shootingEff, lostBallsEff }) => [phase, eff, shootingEff, lostBallsEff])).toEqual([
      ['OFFENSE POSITIONAL', 13, 13, 0],
      ['COUNTER GOAL', 50, 100, 10],
      ['FAST BREAK', 0, 75, 0],
    ]);
    // The counts stay text, and a figure that the test doesn't set is '0'.
    expect(rows[1]).toMatchObject({ goals: '5', postOuts: '2', saves: '0', lostBalls: '1', possessions: '10' });
    expect(rows[2].saves).toBe('1');
  });

  it('tell the same of each situation', () => {
    const team = teamWith({
      ...{ totalGoalsSuperiority6vs5: '2', totalShotsSuperiority6vs5: '3', totalPossessionsSuperiority6vs5: '4' },
      totalGoalsSuperiority7vs6: '2',
    });
    const rows = toSituationEventsRows(team);
    // In the third row 2 of 4 gives 50 and 2 of 3 gives 67. The last row has goals but neither
    // shots nor possessions, and has to show 0 rather than infinity.
    expect(rows.map(({ eff, shooting }) => `${eff} ${shooting}`)).toEqual(['0 0', '0 0', '50 67', '0 0']);
    expect(toSituationEventsRows(null)).toEqual([]);
  });

  it('count a saved shot and a miss as no goal for the opponents', () => {
    const team = teamWith({
      ...{ totalGkReceivedFastBreak: '3', totalGkReceivedCounterGoal: '4', totalGkSaveOffensePositional: '5' },
      totalOpponentFailedShots: '9',
    });
    // The goals received are 3 + 4 = 7 over the phases and lead both pairs.
    expect(goalkeeperFigures(team)).toEqual([
      [7, 5],
      [7, 9],
    ]);
  });
});

describe('last games', () => {
  // The fractions are chosen to show the rounding to one decimal: a pace of 61.25 becomes '61.3'
  // and 12.34 becomes '12.3 %'.
  const game = (gameId: number): TeamEssentialGame => ({
    ...{ gameId, homeTeam: 'A', visitorTeam: 'B', result: '30:25', pace: 61.25, totalGoals: '30', totalSaves: 9 },
    ...{ totalLostBalls: 7, effOffensePositional: 40, effFastBreak: 50, effCounterGoal: 0, efficiency: 45 },
    ...{ shootingEfficiency: 60, lostBallEfficiency: 12.34 },
  });
  // Takes ids of any type, so that text and numbers can be mixed; the cast is needed because only
  // gameId is filled in.
  const show = (...chosen: unknown[]) =>
    toPaceAndPhases(
      [game(1), game(2), game(3)],
      chosen.map((gameId) => ({ gameId }) as DashboardGameOption),
      42,
    );

  it('stand in columns, with a link to each', () => {
    const { columns, rows } = show();
    expect(columns.map(({ prop, code, isExtra }) => [prop, code, !!isExtra])).toEqual([
      ['template', undefined, false],
      ['game0', 'A vs B- 30:25', false],
      ['game1', 'A vs B- 30:25', false],
      ['game2', 'A vs B- 30:25', true],
    ]);
    const texts = ['61.3', 30, 9, 7, '40.0 %', '50.0 %', '0.0 %', '45.0 %', '60.0 %', '12.3 %'];
    expect(rows.map(({ game0 }) => game0)).toEqual([...texts, '/account/42/game/1/stats']);
  });

  // The id 7 belongs to no game. Next to known ids it changes nothing, but alone it leaves no
  // games, which differs from an empty choice.
  it.each([
    ['all without a choice', [], [1, 2, 3]],
    ['the chosen ones, whatever kind their ids are', ['3', 1, 7], [1, 3]],
    ['none of them', [7], []],
  ])('are %s', (_, chosen, shown) => {
    const { columns, rows } = show(...chosen);
    // The one more is the column of labels, which stays even without games.
    expect(columns).toHaveLength(shown.length + 1);
    // Takes the label out of the last row, so that only the links remain, in the order of the
    // games.
    const { template: _label, ...links } = rows.at(-1)!;
    expect(Object.values(links)).toEqual(shown.map((id) => `/account/42/game/${id}/stats`));
  });
});
