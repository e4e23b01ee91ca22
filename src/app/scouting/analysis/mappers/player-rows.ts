/*
 * Makes one table row for each player aggregate, in the order given. Some fields pass through as
 * they are, others are summed from several figures and turned into text, and the shares are worked
 * out once per player and shown with one decimal.
 */
import type { PlayerStatsAggregate } from '../../../api/model/statistics.model';
import { figureOf } from '../../../stats-data/aggregate-figures';
import { sumAssists } from '../../../stats-data/assists';
import { failedShotsOf, playerShares, sumTotalPossessionEvents } from '../../../stats-data/possession-events';
import { toOneDecimal } from '../../../stats-library/figure-text';

/**
 * This list drives both the copying and the type of the row, so a field added here appears in
 * both. The values are not converted: one that is missing stays undefined.
 */
const copied = [
  'playerName',
  'playerBackNumber',
  'totalGoals',
  'totalSaves',
  'totalPostOut',
  'totalLostBalls',
  'totalPlayerScore',
] as const satisfies readonly (keyof PlayerStatsAggregate)[];

/** A player of a team over the chosen games. */
export interface CompletePlayerRow extends Pick<PlayerStatsAggregate, (typeof copied)[number]> {
  playerId: number;
  possessionEvents: string;
  totalAssists: string;
  totalFailedShots: string;
  /**
   * '0' for whoever is not a 'gk', even if the aggregate holds a number.
   */
  totalReceivedGoals: string;
  /** The last three are shares over all the games, in percent, as in the dashboards. */
  avgLostBall: string;
  avgEfficiency: string;
  avgShotEfficiency: string;
}

export function fillPlayersData(players: readonly PlayerStatsAggregate[]): CompletePlayerRow[] {
  return players.map((player) => {
    // The three shares come from one call, each already in percent: 3 goals with 4 shots show as
    // '75.0' for a wing.
    const shares = playerShares(player);
    return {
      ...(Object.fromEntries(copied.map((field) => [field, player[field]])) as Pick<
        PlayerStatsAggregate,
        (typeof copied)[number]
      >),
      playerId: Number(player.playerId),
      possessionEvents: String(sumTotalPossessionEvents(player)),
      totalAssists: String(sumAssists(player)),
      totalFailedShots: String(failedShotsOf(player)),
      totalReceivedGoals: player.playerPosition === 'gk' ? String(figureOf(player, 'totalReceivedGoals')) : '0',
      avgLostBall: toOneDecimal(shares.lostBalls),
      avgEfficiency: toOneDecimal(shares.goals),
      avgShotEfficiency: toOneDecimal(shares.shots),
    };
  });
}
