import type {
  PlayerGameStats,
  PlayerStatsAggregate,
  TeamGameStats,
  TeamStatsAggregate,
} from '../../../api/model/statistics.model';
import { type AggregateField, figureOf } from '../../../stats-data/aggregate-figures';
import { sumAssists, sumGameAssists } from '../../../stats-data/player-stats-table-mapper';
import {
  sumAvgPossessionEvents,
  sumGamePossessionEvents,
  sumTotalPossessionEvents,
} from '../../../stats-data/possession-events';
import { sumOf } from '../../../stats-library/sum-of';

/** Totals and averages as the score table reads them: "totalGoals", "avgGoals". One game has no averages. */
export type GeneralStatsView = Readonly<Record<string, string>>;

export const PHASES = ['OffensePositional', 'CounterGoal', 'FastBreak'] as const;
const SITUATIONS = { Superiority: 'SUPERIORITY', Equality: 'EQUALITY' };
const PHASE_CODES = { OffensePositional: 'OFFENSE_POSITIONAL', CounterGoal: 'COUNTER_GOAL', FastBreak: 'FAST_BREAK' };

/** Figures that have the same name everywhere. */
const PLAIN = [
  'Goals',
  'Saves',
  'GoalsOffensePositional',
  'GoalsFastBreak',
  'GoalsCounterGoals',
  'GoalsSuperiority',
  'PossessionsSuperiority',
  'GoalsEquality',
  'PossessionsEquality',
  'Goals7Meters',
  'Shots7Meters',
];

type Read = (figure: string) => number;

interface OwnFigures {
  possessions: number;
  possessionsIn(phase: (typeof PHASES)[number]): number;
  assist: number;
  lostBalls: number;
  /** Only players have them. */
  possessionEvents?(part?: string): number;
}

export function mapPlayerGeneralStats(player: PlayerStatsAggregate): GeneralStatsView {
  const viewOf = (prefix: 'total' | 'avg') => {
    const read = readerOf(player, prefix);
    const sumEvents = prefix === 'total' ? sumTotalPossessionEvents : sumAvgPossessionEvents;
    return toView(prefix, read, {
      possessions: read('Possessions'),
      possessionsIn: (phase) => read(`Possessions${phase}`),
      assist: read('Assist'),
      lostBalls: prefix === 'total' ? read('LostBalls') : lostBallsInPhases(read),
      possessionEvents: (part) => sumEvents(player, part),
    });
  };
  return { ...viewOf('total'), ...viewOf('avg') };
}

export function mapTeamGeneralStats(team: TeamStatsAggregate): GeneralStatsView {
  const viewOf = (prefix: 'total' | 'avg') => {
    const read = readerOf(team, prefix);
    return toView(prefix, read, {
      possessions: read('Possessions'),
      possessionsIn: (phase) => read(`Poss${phase}`),
      assist: sumAssists(team, `${prefix}Assist`),
      lostBalls: prefix === 'total' ? read('LostBalls') : read('TotalBalls'),
    });
  };
  return { ...viewOf('total'), ...viewOf('avg') };
}

export function fillGeneralStatsFromPlayerStats(game: PlayerGameStats): GeneralStatsView {
  const read = readerOfGame(game);
  return toView('total', read, {
    possessions: sumOf(PHASES, (phase) => read(`Possessions${phase}`)),
    possessionsIn: (phase) => read(`Possessions${phase}`),
    assist: game.assist,
    lostBalls: game.lostBalls,
    possessionEvents: (part) => sumGamePossessionEvents(game, part),
  });
}

export function fillGeneralStatsFromTeamStats(game: TeamGameStats): GeneralStatsView {
  const read = readerOfGame(game);
  return toView('total', read, {
    possessions: game.possessionsPlayed,
    possessionsIn: (phase) => read(`Possessions${phase}`),
    assist: sumGameAssists(game),
    lostBalls: game.lostBalls,
  });
}

function toView(prefix: string, read: Read, own: OwnFigures): GeneralStatsView {
  const inPhases = (figure: string) => sumOf(PHASES, (phase) => read(figure + phase));
  const events = own.possessionEvents;
  const figures: Record<string, number> = {
    ...Object.fromEntries(PLAIN.map((name) => [name, read(name)])),
    ...Object.fromEntries(PHASES.map((phase) => [`Possessions${phase}`, own.possessionsIn(phase)])),
    ...(events && {
      PossessionsEvents: events(),
      ...Object.fromEntries(
        Object.entries({ ...PHASE_CODES, ...SITUATIONS }).map(([name, part]) => [
          `PossessionsEvents${name}`,
          events(part),
        ]),
      ),
    }),
    Possessions: own.possessions,
    Assist: own.assist,
    LostBalls: own.lostBalls,
    FailedShots: inPhases('FailedShots'),
    PostOuts: inPhases('PostOut'),
  };
  return Object.fromEntries(Object.entries(figures).map(([name, value]) => [prefix + name, toText(value)]));
}

const readerOf =
  (aggregate: PlayerStatsAggregate | TeamStatsAggregate, prefix: 'total' | 'avg'): Read =>
  (figure) =>
    figureOf(aggregate, (prefix + figure) as AggregateField);

/** One game calls them "goalsCounterGoal". */
const readerOfGame =
  (game: object): Read =>
  (figure) => {
    const name = figure[0].toLowerCase() + figure.slice(1).replace('CounterGoals', 'CounterGoal');
    return Number((game as Record<string, unknown>)[name] ?? 0);
  };

const lostBallsInPhases = (read: Read) =>
  read('LostBallsOffensePositional') + read('LostBallsCounterGoals') + read('LostBallsFastBreak');

/** 0.7 + 0.1 is "0.8". */
export const toText = (value: number): string => String(Number(value.toFixed(6)));
