import type { PlayByPlayDto, StoredGameDto, UpdateGameResultDto } from '../../api/model/game.model';
import type { CoreService } from '../../core/core.service';
import type { GameModel, TeamMarker } from '../../stats-library';
import { isoText } from '../clock/iso-text';
import type { LocalGameRow, LocalRecords } from './local-game-store.service';

/** A result with the id of its game. */
export interface GameEndStorageModel {
  gameId: number;
  updateGameResultDto: UpdateGameResultDto;
}

export type ResultStatistics = Pick<UpdateGameResultDto, 'playerStatsDto' | 'teamStatsDto' | 'lineupStatsDto'>;

export const HALF_TIME = { firstHalfEnded: true, secondHalfEnded: false, gameEnded: false } as const;
export const GAME_END = { firstHalfEnded: true, secondHalfEnded: true, gameEnded: true, gameStatus: 'ended' } as const;

type Consumers = Pick<
  CoreService,
  'goalConsumerService' | 'teamOverviewSubConsumerService' | 'overviewConsumerService'
>;

/** The figures that the statistics consumers have counted so far. */
export function readStatistics(core: Consumers): ResultStatistics {
  const { goalConsumerService, teamOverviewSubConsumerService, overviewConsumerService } = core;
  const players = teamOverviewSubConsumerService.getPlayerStatisticsDto();
  return {
    playerStatsDto: goalConsumerService.transformToPlayerStatisticsDto(players),
    teamStatsDto: goalConsumerService.transformToTeamStatisticsDto(overviewConsumerService.generateTeamStatsDto()),
    lineupStatsDto: goalConsumerService.transformToLineupStatisticsDto(),
  };
}

/** The result of a game tracked live, at half time or at its end, with everything recorded so far. */
export function liveResult(
  state: typeof HALF_TIME | typeof GAME_END,
  { scoreHome, scoreVisitor, startDate }: GameModel,
  statistics: ResultStatistics,
  records: LocalRecords,
): UpdateGameResultDto {
  return {
    ...state,
    goalsHome: scoreHome,
    goalsVisitor: scoreVisitor,
    ...statistics,
    ...recordLists(records),
    gameDateTime: isoText(startDate),
  };
}

/** First post of a game whose upload is pending: its records, before there are statistics for them. */
export function pendingRecordsResult(row: LocalGameRow, records: LocalRecords): UpdateGameResultDto {
  // The row of a live game that was cut off still has the goals of its beginning.
  const wasCutOff = row.gameMode === 'LIVE_MODE' && !row.gameEnded;
  return {
    gameEnded: row.gameEnded,
    goalsHome: wasCutOff ? countGoals(records.playByPlay, 'HOME') : row.goalsHome,
    goalsVisitor: wasCutOff ? countGoals(records.playByPlay, 'VISITOR') : row.goalsVisitor,
    playerStatsDto: [],
    teamStatsDto: [],
    lineupStatsDto: [],
    ...recordLists(records),
    gameDateTime: row.date,
  };
}

/**
 * Last post of a game whose upload is pending, with the goals that the back end has by now. For one that was cut off on a
 * device without space, it has more records than the first post told about.
 */
export function pendingEndResult(
  game: StoredGameDto,
  statistics: ResultStatistics,
  records: Pick<UpdateGameResultDto, 'playByPlayDto' | 'playTimeDto'>,
): UpdateGameResultDto {
  return {
    ...GAME_END,
    goalsHome: Math.max(game.goalsHome, countGoals(game.playByPlayDto, 'HOME')),
    goalsVisitor: Math.max(game.goalsVisitor, countGoals(game.playByPlayDto, 'VISITOR')),
    ...statistics,
    ...records,
    gameDateTime: game.date,
  };
}

/** What counts in the figures and can be corrected in a stored event. */
const CORRECTABLE = [
  'offensePlayer',
  'defensePlayer',
  'assistantPlayer',
  'phase',
  'offenseSystem',
  'defenseSystem',
  'executionPosition',
  'shotLocation',
] as const satisfies readonly (keyof PlayByPlayDto)[];

/** Whether the back end has other events than the device that has counted them: somebody has corrected them elsewhere. */
export function hasCorrections(stored: readonly PlayByPlayDto[], counted: readonly PlayByPlayDto[]): boolean {
  const originals = new Map(counted.map((record) => [record.orderId, record]));
  return stored.some((record) => {
    const original = originals.get(record.orderId);
    return original && CORRECTABLE.some((field) => (record[field] || null) !== (original[field] || null));
  });
}

function recordLists({ playByPlay, playTime }: LocalRecords) {
  return { playByPlayDto: playByPlay, playTimeDto: playTime };
}

function countGoals(records: readonly PlayByPlayDto[], team: TeamMarker): number {
  return records.filter(({ event, teamMarker }) => event === 'GOAL' && teamMarker === team).length;
}
