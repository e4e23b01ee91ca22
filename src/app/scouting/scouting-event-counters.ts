import type { PlayerStatsAggregate, TeamStatsAggregate } from '../api/model/statistics.model';
import { figureOf } from '../stats-data/aggregate-figures';
import { sumAssists } from '../stats-data/player-stats-table-mapper';
import { sumOf } from '../stats-library/sum-of';
import { type ScoutingEventProp, scoutingEventPropMap } from './event-map';

/** How often each event happened, as text. */
export type ScoutingEventCounters = Record<ScoutingEventProp, string>;

const PHASES = ['OffensePositional', 'CounterGoal', 'FastBreak'] as const;

export function playerEventCounters(player: PlayerStatsAggregate): ScoutingEventCounters {
  const isGoalkeeper = player.playerPosition === 'gk';
  return {
    ...eventCounters(player),
    totalReceivedGoals: isGoalkeeper ? String(figureOf(player, 'totalReceivedGoals')) : '0',
    totalPostOutReceived: String(figureOf(player, 'totalGkPostOut')),
  };
}

/** `players` are the team's own: only they know of the shots that missed their goal. */
export function teamEventCounters(
  team: TeamStatsAggregate,
  players: readonly PlayerStatsAggregate[],
): ScoutingEventCounters {
  return {
    ...eventCounters(team),
    totalReceivedGoals: String(figureOf(team, 'totalDefenseReceivedGoals')),
    totalPostOutReceived: String(sumOf(players, (player) => figureOf(player, 'totalGkPostOut'))),
  };
}

function eventCounters(record: PlayerStatsAggregate | TeamStatsAggregate): ScoutingEventCounters {
  const inPhases = (word: 'PostOut' | 'FailedShots') =>
    sumOf(PHASES, (phase) => figureOf(record, `total${word}${phase}`));
  const props = Object.keys(scoutingEventPropMap) as ScoutingEventProp[];
  const asTheyAre = props.map((prop) => [prop, String((record as Partial<ScoutingEventCounters>)[prop] ?? 0)]);
  return {
    ...(Object.fromEntries(asTheyAre) as ScoutingEventCounters),
    totalPostOut: String(inPhases('PostOut')),
    totalFailedShots: String(inPhases('FailedShots')),
    totalAssist: String(sumAssists(record)),
  };
}
