import type { PlayerStatsDto, TeamStatsDto } from '../../api/model/game-statistics.model';
import { type AggregateField, playerAggregateFields, teamAggregateFields } from '../../api/model/statistics.fields';
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';

/*
 * The figures of one game, counted on this device, in the form in which the back end tells those of many games: texts,
 * with the same figure as total and average. Nothing is rounded.
 */

export function toTeamStatsAggregateFromGame(
  entry: TeamStatsDto,
  teamId: number | string,
  teamName: string,
): TeamStatsAggregate {
  return { ...asTexts(teamAggregateFields, entry), teamId, teamName } as TeamStatsAggregate;
}

export function toPlayerStatsAggregateFromGame(entry: PlayerStatsDto): PlayerStatsAggregate {
  const { playerId, playerName, playerBackNumber, playerPosition } = entry;
  return {
    ...asTexts(playerAggregateFields, entry),
    playerId: String(playerId),
    playerName,
    playerBackNumber: String(playerBackNumber ?? ''),
    playerPosition,
    totalGamesPlayed: '-',
  } as unknown as PlayerStatsAggregate;
}

function asTexts<Figure extends string>(
  fields: readonly AggregateField<string, Figure>[],
  entry: Record<Figure, number>,
): Record<string, string> {
  return Object.fromEntries(fields.map(({ name, figure }) => [name, String(entry[figure])]));
}
