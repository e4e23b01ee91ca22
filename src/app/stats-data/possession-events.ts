import type { PlayerGameStats, PlayerStatsAggregate } from '../api/model/statistics.model';
import { percentage } from '../stats-library/percentage';
import { sumOf } from '../stats-library/sum-of';
import { type Aggregate, failedShots, type FigureName, figureOf, gamesOf, totalsOf } from './aggregate-figures';

/*
 * How often a player, or a team's players, ended a possession: by a goal, a failed shot, a miss or a lost ball. Other
 * phases and situations than these have none.
 */

const inGame = <Part extends string>(part: Part) =>
  [`goals${part}`, `failedShots${part}`, `postOut${part}`, `lostBalls${part}`] as const;
const overGames = <Part extends string, Plural extends string>(part: Part, plural: Plural) =>
  [`Goals${plural}`, `FailedShots${part}`, `PostOut${part}`, `LostBalls${plural}`] as const;

const phasesInGame = {
  OFFENSE_POSITIONAL: inGame('OffensePositional'),
  COUNTER_GOAL: inGame('CounterGoal'),
  FAST_BREAK: inGame('FastBreak'),
};
const phasesOverGames = {
  OFFENSE_POSITIONAL: overGames('OffensePositional', 'OffensePositional'),
  COUNTER_GOAL: overGames('CounterGoal', 'CounterGoals'),
  FAST_BREAK: overGames('FastBreak', 'FastBreak'),
};

const figuresInGame: Record<string, readonly (keyof PlayerGameStats)[]> = {
  ...phasesInGame,
  all: Object.values(phasesInGame).flat(),
  EQUALITY: inGame('Equality'),
  SUPERIORITY: inGame('Superiority'),
};
const figuresOverGames: Record<string, readonly FigureName[]> = {
  ...phasesOverGames,
  all: Object.values(phasesOverGames).flat(),
  EQUALITY: overGames('Equality', 'Equality'),
  SUPERIORITY: overGames('Superiority', 'Superiority'),
};

export const failedShotsOf = (aggregate: Aggregate): number => sumOf(failedShots, totalsOf(aggregate));

/** In all phases, also those that the sums by phase leave out. */
export function possessionEventsOf(aggregate: Aggregate): number {
  const others = ['totalGoals', 'totalPostOut', 'totalLostBalls'] as const;
  return failedShotsOf(aggregate) + sumOf(others, (field) => figureOf(aggregate, field));
}

/** In percent: attacks that ended in a lost ball or a goal, and shots that went in, or that a goalkeeper kept out. */
export function playerShares(player: PlayerStatsAggregate): Record<'lostBalls' | 'goals' | 'shots', number> {
  const figure = totalsOf(player);
  const [goals, saves] = [figure('Goals'), figure('Saves')];
  const events = possessionEventsOf(player);
  return {
    lostBalls: percentage(figureOf(player, 'totalLostBalls'), events),
    goals: percentage(goals, events),
    shots:
      player.playerPosition === 'gk'
        ? percentage(saves, saves + figure('ReceivedGoals'))
        : percentage(goals, goals + failedShotsOf(player) + figure('PostOut')),
  };
}

export function sumGamePossessionEvents(game: PlayerGameStats, phase = 'all'): number {
  return sumOf(figuresInGame[phase] ?? [], (figure) => Number(game[figure] ?? 0));
}

export function sumTotalPossessionEvents(aggregate: Aggregate, phase = 'all'): number {
  return sumOf(figuresOverGames[phase] ?? [], totalsOf(aggregate));
}

export function sumAvgPossessionEvents(aggregate: Aggregate, phase = 'all'): number {
  return sumTotalPossessionEvents(aggregate, phase) / gamesOf(aggregate);
}
