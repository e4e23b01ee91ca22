/*
 * Works out goals, possessions and related figures of players and teams for one phase of play or
 * for all together. Tables of field names say which statistics belong to which phase, and the
 * functions look up a phase code there and add up what the fields hold. Ratios are formed last,
 * from the sums. Nothing is stored between calls.
 */
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../../api/model/statistics.model';
import { type AggregateField, figureOf } from '../../stats-data/aggregate-figures';
import { toPercent } from '../../stats-library/figure-text';
import { percentage } from '../../stats-library/percentage';
import { sumOf } from '../../stats-library/sum-of';

/**
 * The codes are also the keys of playerFields and teamFields, so a phase added here doesn't
 * compile until both have an entry for it.
 */
export const phaseTypes = [
  { code: 'Total', multilang: 'Total' },
  { code: 'Offense Positional', multilang: 'OFFENSE POSITIONAL' },
  { code: 'Fastbreak', multilang: 'FAST BREAK' },
  { code: 'Countergoal', multilang: 'COUNTER GOAL' },
] as const;

export type PhaseCode = (typeof phaseTypes)[number]['code'];

/** What a player did in a phase, on both sides of the court. */
interface PlayerFigures {
  goals: number;
  possessions: number;
  lostBalls: number;
  failedShots: number;
  receivedGoals: number;
  defensePossessions: number;
}

/**
 * Lists of fields, because a total may have to be added up from several.
 */
type Fields = Readonly<Record<keyof PlayerFigures, readonly AggregateField[]>>;

/**
 * Puts the field names of a phase together. Goals and lost balls use the plural part: for the
 * counter goal that gives "totalGoalsCounterGoals" but "totalPossessionsCounterGoal". The literal
 * types let the compiler compare each name with AggregateField.
 */
const phase = <Part extends string, Plural extends string>(part: Part, plural: Plural) =>
  ({
    goals: [`totalGoals${plural}`],
    possessions: [`totalPossessions${part}`],
    lostBalls: [`totalLostBalls${plural}`],
    failedShots: [`totalFailedShots${part}`],
    receivedGoals: [`totalDefenseReceivedGoals${part}`],
    defensePossessions: [`totalDefensePoss${part}`],
  }) as const;

const positional = phase('OffensePositional', 'OffensePositional');
const fastBreak = phase('FastBreak', 'FastBreak');
const counterGoal = phase('CounterGoal', 'CounterGoals');
/**
 * Collects the names for one figure from the three phases, so "failedShots" yields three fields to
 * add up.
 */
const inAllPhases = (figure: keyof PlayerFigures) =>
  [positional, fastBreak, counterGoal].flatMap((fields) => [...fields[figure]]);

/**
 * In "Total", goals, possessions and lost balls have a field of their own; the other three figures
 * are sums over the phases.
 */
const playerFields: Readonly<Record<PhaseCode, Fields>> = {
  Total: {
    goals: ['totalGoals'],
    possessions: ['totalPossessions'],
    lostBalls: ['totalLostBalls'],
    failedShots: inAllPhases('failedShots'),
    receivedGoals: inAllPhases('receivedGoals'),
    defensePossessions: inAllPhases('defensePossessions'),
  },
  'Offense Positional': positional,
  Fastbreak: fastBreak,
  Countergoal: counterGoal,
};

/**
 * The order within a pair is fixed, goals before possessions, as teamEfficiencyOf() takes them by
 * position. Fields of a team are named differently from those of a player, so the tables can't be
 * shared.
 */
const teamFields: Readonly<Record<PhaseCode, readonly [goals: AggregateField, possessions: AggregateField]>> = {
  Total: ['totalGoals', 'totalPossessions'],
  'Offense Positional': ['totalGoalsOffensePositional', 'totalPossOffensePositional'],
  Fastbreak: ['totalGoalsFastBreak', 'totalPossFastBreak'],
  Countergoal: ['totalGoalsCounterGoals', 'totalPossCounterGoal'],
};

export function playerFiguresOf(player: PlayerStatsAggregate, code: PhaseCode): PlayerFigures {
  // Goes through the figures of the phase and replaces each list of fields by the sum of their
  // values for this player.
  const figures = Object.entries(playerFields[code]).map(([figure, fields]) => [
    figure,
    sumOf(fields, (field) => figureOf(player, field)),
  ]);
  return Object.fromEntries(figures);
}

export interface TeamEfficiency {
  goals: number;
  possessions: number;
  eff: number;
}

export function teamEfficiencyOf(team: TeamStatsAggregate | undefined, code: PhaseCode): TeamEfficiency {
  // Without a team both figures are 0, so callers needn't check for it first.
  const [goals, possessions] = teamFields[code].map((field) => (team ? figureOf(team, field) : 0));
  return { goals, possessions, eff: percentage(goals, possessions) };
}

/** What a player's goals add to the efficiency of his team, as if all players had its possessions between them. */
export function normalizedEfficiency(goals: number, teamPossessions: number, allPossessions: number): number {
  // With 5 goals, 50 possessions of the team and 300 of all players, the ratio is 1/6. The goals
  // are scaled up to 30 and set against 300, the same share as 5 of 50. No possessions on either
  // side give 0 instead of a division by zero.
  const ratio = allPossessions ? teamPossessions / allPossessions : 0;
  return ratio ? percentage(goals / ratio, allPossessions) : 0;
}

/** How some players do together. */
export function combinationFigures(players: readonly PlayerStatsAggregate[], code: PhaseCode): string[] {
  const all = players.map((player) => playerFiguresOf(player, code));
  // Adds up first and divides later, so players count by their possessions: 1 goal from 1 and 1
  // from 9 make 2 from 10, not the mean of two percentages.
  const sum = (figure: keyof PlayerFigures) => sumOf(all, (figures) => figures[figure]);
  // The result has a fixed order that callers must know: possessions as a plain count, then as
  // percentages goals per possession, goals received per possession in defense, goals per shot,
  // and lost balls per possession. Shots are goals and failed shots together.
  const [goals, possessions] = [sum('goals'), sum('possessions')];
  return [
    String(possessions),
    ...[
      percentage(goals, possessions),
      percentage(sum('receivedGoals'), sum('defensePossessions')),
      percentage(goals, goals + sum('failedShots')),
      percentage(sum('lostBalls'), possessions),
    ].map(inPercent),
  ];
}

/** An exact half counts upward. */
const inPercent = (value: number) => toPercent(Math.round(value * 10) / 10);
