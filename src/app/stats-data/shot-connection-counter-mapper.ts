import { connections } from '../api/model/game-statistics.fields';
import type { PlayerGameStats, TeamGameStats } from '../api/model/statistics.model';
import { CounterModel } from '../stats-library';
import { capitalized } from '../stats-library/join-key';
import type { Aggregate } from './aggregate-figures';

/** Goals, then shots, from every place on the court into every cell of the goal, over many games. */
export function toShotConnectionCounters(aggregate?: Aggregate | null): CounterModel[] {
  if (!aggregate) return [];
  return connections.map(([figure, name]) => new CounterModel(name, Number(aggregate[`total${capitalized(figure)}`])));
}

/** The same of one game. */
export function toShotConnectionCountersFromGame(game?: PlayerGameStats | TeamGameStats | null): CounterModel[] {
  if (!game) return [];
  return connections.map(([figure, name]) => new CounterModel(name, game[figure] ?? NaN));
}
