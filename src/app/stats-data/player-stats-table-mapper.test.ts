/*
 * Checks the rows and columns of the players table against each other and against reckoned
 * figures. Players come from a fixture in which each case replaces a few figures, often as text,
 * as the back end may send them. The first cases cover one row each, the next the order of rows,
 * and the last the column sets of complete and lite games.
 */
import {
  individualTableColumns,
  individualTableColumnsExtended,
  toIndividualTableRows,
} from './player-stats-table-mapper';
import { inCapitals, playerWith } from './statistics.fixture';

describe('players table', () => {
  // The scorer has 1 goal, 2 failed shots and 1 post or out: 4 possessions, of which 1 is 25.0 %.
  // The ball loser's 1 of 16 is 6.25, shown as 6.3 %. The goalkeeper kept out 10 of 30 shots, 33.3
  // %, and of 19 seven-metre shots 18 were received, which leaves 1 of her own.
  it.each([
    [
      'a scorer',
      {
        ...{ totalGoals: '1', totalFailedShotsFastBreak: '2', totalPostOut: '1' },
        ...{ avgShotEfficiency: '12.5', avgEfficiency: '6.3' },
      },
      {
        ...{ possessionEvents: '4', failedShots: '2', eff: '25.0 %', shootEff: '25.0 %' },
        ...{ shotEfficiency: '25.0', efficiency: '6.3' },
      },
    ],
    [
      'a ball loser',
      { totalGoals: 15, totalLostBalls: 1 },
      { lostBallsPerc: '6.3 %', shootEff: '100.0 %', saves: 'n/a', goalsReceived: 'n/a' },
    ],
    [
      'a goalkeeper',
      { playerPosition: 'gk', totalSaves: '10', totalReceivedGoals: '20', avgPlayerScore: '2.25' },
      { shootEff: '33.3 % GkSave', eff: 'n/a', saves: '10', goalsReceived: '20', playerScore: '2.3' },
    ],
    [
      'a goalkeeper who threw once from the 7-metre line',
      { playerPosition: 'gk', avgEfficiency: '-100.0', totalShots7Meters: '19', totalGkReceived7m: '18' },
      { efficiency: 'n/a', shots7Meters: 1 },
    ],
    [
      'one who only sat there',
      { playerBackNumber: null, totalTime: '3725', totalSaves7Meters: '3' },
      { playerName: 'Costa, , lw', timePlayed: '62:05', eff: '0.0 %', shootEff: '0.0 %', gkSaves7Meters: '3' },
    ],
  ])('%s', (_, figures, expected) => {
    expect(toIndividualTableRows([playerWith(figures)])[0]).toMatchObject(expected);
  });

  it('is ordered by time played; a lite game knows none and goes by possession events', () => {
    const players = [
      playerWith({ playerId: 1, totalTime: '3600', totalGoals: '1' }),
      playerWith({ playerId: 2, totalTime: '1200', totalGoals: '3' }),
      playerWith({ playerId: 3, totalTime: '3600' }),
    ];
    // Players 1 and 3 played equally long and keep the order in which they came.
    expect(toIndividualTableRows(players).map(({ playerId }) => playerId)).toEqual([1, 3, 2]);
    const lite = toIndividualTableRows(players, true);
    expect(lite.map(({ playerId }) => playerId)).toEqual([2, 1, 3]);
    expect(lite[0]).toMatchObject({ timePlayedInSeconds: 0, goalsReceived: undefined });
    // The key itself has to be missing; an undefined value wouldn't do.
    expect(Object.keys(lite[0])).not.toEqual(expect.arrayContaining(['timePlayed']));
  });

  it('offers columns that its rows fill', async () => {
    const [row] = toIndividualTableRows([playerWith()]);
    const lite = await individualTableColumnsExtended(true, inCapitals);
    const complete = await individualTableColumnsExtended(false, inCapitals);
    // 13 main columns and 45 further ones in a lite game; a complete one adds possessions and time
    // played.
    expect([lite.length, complete.length]).toEqual([58, 60]);
    // The further columns start at 13 or 15, so 17 and 19 are the same place in both sets: there
    // the two foul columns change places.
    expect([lite[17], complete[19], complete[20]].map(({ prop }) => prop)).toEqual([
      'foulReceive',
      'foulCommit',
      'foulReceive',
    ]);
    expect(complete.filter(({ prop }) => !(prop in row))).toEqual([]);
    expect((await individualTableColumns(true, inCapitals)).length).toBe(13);
    // The longest word, POSSESS, would need 24 + 7 * 7 = 73, so the minimum of 86 holds.
    expect(complete.slice(0, 2)).toEqual([
      { prop: 'playerName', name: 'PLAYER NAME', width: 200, sortable: true, frozenLeft: true },
      { prop: 'playedPoses', name: 'PLAYED POSSESS', width: 86, sortable: true },
    ]);
  });
});
