import type { PlayerStatsAggregate } from '../../../api/model/statistics.model';
import { failedShots, figureOf, figuresOf } from '../../../stats-data/aggregate-figures';
import { sumAssists } from '../../../stats-data/player-stats-table-mapper';
import { sumTotalPossessionEvents } from '../../../stats-data/possession-events';
import { sumOf } from '../../../stats-library/sum-of';

const copied = [
  'playerName',
  'playerBackNumber',
  'totalGoals',
  'totalSaves',
  'totalPostOut',
  'totalLostBalls',
  'avgLostBall',
  'avgEfficiency',
  'avgShotEfficiency',
  'totalPlayerScore',
] as const satisfies readonly (keyof PlayerStatsAggregate)[];

/** A player of a team over the chosen games. */
export interface CompletePlayerRow extends Pick<PlayerStatsAggregate, (typeof copied)[number]> {
  playerId: number;
  possessionEvents: string;
  totalAssists: string;
  totalFailedShots: string;
  totalReceivedGoals: string;
}

export function fillPlayersData(players: readonly PlayerStatsAggregate[]): CompletePlayerRow[] {
  return players.map((player) => ({
    ...(Object.fromEntries(copied.map((field) => [field, player[field]])) as Pick<
      PlayerStatsAggregate,
      (typeof copied)[number]
    >),
    playerId: Number(player.playerId),
    possessionEvents: String(sumTotalPossessionEvents(player)),
    totalAssists: String(sumAssists(player)),
    totalFailedShots: String(sumOf(failedShots, figuresOf(player, 'total'))),
    totalReceivedGoals: player.playerPosition === 'gk' ? String(figureOf(player, 'totalReceivedGoals')) : '0',
  }));
}

/** What a player's own attacks came to. */
export function possessionEventsOf(player: PlayerStatsAggregate): number {
  const figures = ['totalGoals', 'totalPostOut', 'totalLostBalls'] as const;
  return sumOf(figures, (figure) => figureOf(player, figure)) + sumOf(failedShots, figuresOf(player, 'total'));
}
