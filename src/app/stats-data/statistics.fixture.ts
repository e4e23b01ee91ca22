/*
 * Builds made-up records for tests: a player or a team over many games, and a player in one game.
 * Each builder fills the listed field names with one value, lays fixed identity data over them,
 * and puts the figures of the test on top. A test therefore names only what it is about.
 */
import { playerStatsFields } from '../api/model/game-statistics.fields';
import { playerAggregateFields, teamAggregateFields } from '../api/model/statistics.fields';
import type { PlayerGameStats, PlayerStatsAggregate, TeamStatsAggregate } from '../api/model/statistics.model';

/**
 * The values are unknown, so a test may give a figure in another type than the record declares.
 */
type Figures<Record_> = Partial<Record<keyof Record_, unknown>>;

const filled = (names: readonly string[], value: unknown) => Object.fromEntries(names.map((name) => [name, value]));

/** A player over many games. What isn't given is `rest`. */
export function playerWith(figures: Figures<PlayerStatsAggregate> = {}, rest = '0'): PlayerStatsAggregate {
  const names = playerAggregateFields.map(({ name }) => name);
  const identity = { playerId: 7, playerName: 'Costa', playerBackNumber: 7, playerPosition: 'lw' };
  // Later spreads win, so `figures` must stay last, or a test couldn't replace the identity or the
  // 6 games.
  return { ...filled(names, rest), ...identity, totalGamesPlayed: '6', ...figures } as PlayerStatsAggregate;
}

export function teamWith(figures: Figures<TeamStatsAggregate> = {}, rest = '0'): TeamStatsAggregate {
  const names = teamAggregateFields.map(({ name }) => name);
  return { ...filled(names, rest), teamId: 1, teamName: 'Alba Nord', ...figures } as TeamStatsAggregate;
}

/** A player in one game. */
export function gameWith(figures: Figures<PlayerGameStats> = {}): PlayerGameStats {
  const game = { gameId: 31, gameDate: '2026-01-31T18:00:00.000Z', gameDesc: 'A vs B', playerPosition: 'lw' };
  // The fill is the number 0 here, while the aggregates above are filled with text.
  return { ...filled(playerStatsFields, 0), ...game, ...figures } as PlayerGameStats;
}

export const inCapitals = async (text: string): Promise<string> => text.toUpperCase();
