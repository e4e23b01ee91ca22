/*
 * Checks how a team's record over many games becomes quick statistics, first as totals, then as
 * averages per game. The records come from teamWith, whose second argument fills the figures that
 * a test doesn't name.
 */
import { sumAssists } from './assists';
import { teamWith } from './statistics.fixture';
import { toTeamQuickStatsAverages, toTeamQuickStatsTotals } from './team-quick-stats';

describe('quick statistics of a team', () => {
  it('count misses as failed shots, and each pair of passer and scorer', () => {
    // With '1' in every other figure, a sum tells how many fields went into it: 42 pairs for the
    // assists, 3 kinds of post-outs.
    const team = teamWith({ totalLostBalls: '5', teamName: 'Alba Nord' }, '1');
    const totals = toTeamQuickStatsTotals(team);
    expect(totals).toMatchObject({ teamName: '', totalAssist: 42, totalFailedShots: 6, totalPostOuts: 3 });
    expect(totals).toMatchObject({ totalLostBalls: 5, inferiorityGoals: 0, counterGoalPossession: 1 });
    expect([toTeamQuickStatsTotals(null), sumAssists({ totalGoals: 3 })]).toEqual([undefined, 0]);
  });

  it('have averages that are made from totals, since those of the record are rounded', () => {
    const team = teamWith({
      ...{ totalGoals: '188', totalAssistLbLp: '50', totalAssistCbLw: '44', totalLostBalls: '97' },
      ...{ avgGoals: '31.3', avgAssistLbLp: '8.3', avgAssistCbLw: '7.3', avgTotalBalls: '16.2' },
    });
    expect(toTeamQuickStatsAverages(team)).toMatchObject({ totalAssist: 94 / 6, totalLostBalls: 97 / 6 });
    // Without goals the number of games has to come from another pair: 7 possessions at 3.5 a game
    // make 2 games, so 6 lost balls average 3.
    const withoutGoals = teamWith({ totalPossessions: '7', avgPossessions: '3.5', totalLostBalls: '6' });
    expect(toTeamQuickStatsAverages(withoutGoals)).toMatchObject({ totalGoals: 0, totalLostBalls: 3 });
  });
});
