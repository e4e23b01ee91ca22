/*
 * Checks the numbers and texts that the dashboard shows for a player: quick statistics and charts
 * over many games, rows of a single game, and scores. Inputs are partly text, as figures over many
 * games arrive that way, and the expected values show where they turn into numbers or rounded
 * text. Cases without a player, games or time make sure that zeros come out and not NaN.
 */
import { formatDate } from '@angular/common';
import {
  toAvgQuickStats,
  toGamePlayerScoreRows,
  toGkLastGameRow,
  toGkSavesChart,
  toGkSavesPostOutChart,
  toGoalsFailedShotsChart,
  toGoalsPerPhaseChart,
  toLastGameRow,
  toPlayerScoreRows,
  toTotalQuickStats,
} from './dashboard-stats-mapper';
import { gameWith, playerWith } from './statistics.fixture';

describe('a player over many games', () => {
  const player = playerWith({
    ...{ totalGoals: '9', totalGoalsFastBreak: '4', totalGoalsCounterGoals: '1', totalGoalsOffensePositional: '4' },
    ...{ totalFailedShotsFastBreak: '2', totalPostOut: '3', totalLostBallsFastBreak: '1', totalLostBalls: '5' },
    ...{ totalTime: '3725', avgTime: '1862.5', totalGamesPlayed: '2', totalSaves: '10', totalGkPostOut: '2' },
    totalReceivedGoals: '20',
  });

  it('has quick statistics, with less in lite games', () => {
    const totals = toTotalQuickStats(player)!;
    // 2 failed shots in the fast break and 3 post outs make the 5 shots without a goal.
    expect(totals).toMatchObject({ teamName: '', totalGoals: 9, totalFailedShots: 5, totalPostOuts: 3 });
    // The fast break has 4 goals, 2 failed shots and 1 lost ball, so 7. The 4 positional goals and
    // the counter goal bring the total to 12.
    expect(totals).toMatchObject({ fastBreakPossession: 7, totalPossessionEvents: 12, totalSaves: 0 });
    expect(totals).toMatchObject({ totalLostBalls: 5, totalPlayedTime: '62:05', totalPossessions: 0 });
    // 5 lost balls in 2 games give 2.5. The time comes from avgTime: 1862.5 seconds are 31 minutes
    // and 2.5 seconds, and the fraction is cut.
    expect(toAvgQuickStats(player)).toMatchObject({ totalLostBalls: 2.5, totalPlayedTime: '31:02' });
    const lite = Object.keys(toTotalQuickStats(player, true)!);
    // In lite games the keys themselves must be missing, not just their values.
    expect(lite.filter((name) => ['totalPossessions', 'totalPlayedTime'].includes(name))).toEqual([]);
    expect([toTotalQuickStats(null), toAvgQuickStats(undefined)]).toEqual([null, undefined]);
  });

  it.each([
    [toGoalsFailedShotsChart, [9, 5], [0, 0]],
    [toGoalsPerPhaseChart, [4, 4, 1], [0, 0, 0]],
    [toGkSavesChart, [10, 20], [0, 0]],
    [toGkSavesPostOutChart, [12, 20], [0, 0]],
  ])('%o', (chart, values, none) => {
    expect([chart(player), chart(null)]).toEqual([values, none]);
  });
});

describe('a player in one game', () => {
  it('has a row with shares of his possession events', () => {
    const game = gameWith({ goals: 3, failedShotsFastBreak: 1, timePlayed: 3725, possessionsPlayed: 40, block: 2 });
    const row = toLastGameRow('COMPLETE_MODE', game, 5);
    // 3 goals and 1 failed shot make 4 possession events, and 3 / 4 is 75 %. All four were shots,
    // so both shares agree.
    expect(row).toMatchObject({ possessionEvents: 4, eff: '75.0 %', shootEff: '75.0 %', lostBallsPerc: '0.0 %' });
    expect(row).toMatchObject({ timePlayed: '62:05', playedPoses: 40, teamsName: 'A vs B', block: 2 });
    expect(row.link).toBe(`${location.origin}/account/5/game/31/stats`);
    const empty = toLastGameRow(undefined, gameWith(), 5);
    expect(empty).toMatchObject({ eff: '0.0 %', shootEff: '0.0 %', lostBallsPerc: '0.0 %' });
    // Without COMPLETE_MODE the row lacks two keys, playedPoses and timePlayed.
    expect([Object.keys(row).length, Object.keys(empty).length]).toEqual([69, 67]);
  });

  it.each([
    [0, 0, '0.0 %'],
    [10, 20, '33.3 %'],
  ])('saves %i and receives %i goals: %s', (saves, receivedGoals, saveEff) => {
    const row = toGkLastGameRow('LITE_MODE', gameWith({ saves, receivedGoals }), 5);
    expect(row).toMatchObject({ saves, goalsReceived: receivedGoals, saveEff });
  });
});

describe('player scores', () => {
  it('are given per game and per minute', () => {
    // 12.34 over 2 games is 6.17, and over 600 seconds, or 10 minutes, 1.234. The negative -0.25
    // rounds away from zero.
    const figures = { totalPlayerScore: '12.34', totalTime: '600', totalGamesPlayed: '2', totalScoreNeg: '-0.25' };
    const [played, idle] = toPlayerScoreRows('Alba Nord', [playerWith(figures), playerWith({ totalGamesPlayed: '0' })]);
    expect(played).toMatchObject({ playerScore: '12.3', playerScoreGame: '6.2', playerScoreMin: '1.2', games: 2 });
    expect(played).toMatchObject({ scoreNeg: '-0.3', minutesTotal: '10.0', playerScoreAsNumber: 12.34 });
    expect(idle).toMatchObject({ playerScoreGame: 0, playerScoreMin: 0, minutesTotal: '0.0' });
  });

  it('are given for each game, with a date that can be read again', () => {
    // A fixed locale and time zone keep the expected date the same on any machine.
    const dates = { transform: (date: string, style: string) => formatDate(date, style, 'en-US', 'UTC') };
    const game = { ...gameWith(), score5: 0, scorePos: 0, scoreNeg: '0', scoreAttack: 0, scoreDef: 0 };
    const [scored, none] = toGamePlayerScoreRows(
      [
        { ...game, playerScore: '12.34', timePlayed: '579' },
        { ...game, playerScore: 0, timePlayed: 600 },
      ],
      dates,
    );
    // 579 / 60 is 9.65, left unrounded.
    expect(scored).toMatchObject({ gameDesc: 'Jan 31, 2026 - A vs B', playerScore: '12.3', timePlayed: '9.65' });
    // 12.34 / 579 * 100 is about 2.13. The number 0 stays a number, while the text '0' is truthy
    // and gets formatted as '0.0'.
    expect(scored).toMatchObject({ playerScoreTimePlayed: '2.1', score5: 0, scoreNeg: '0.0' });
    expect(none).toMatchObject({ playerScore: 0, playerScoreTimePlayed: 0 });
  });
});
