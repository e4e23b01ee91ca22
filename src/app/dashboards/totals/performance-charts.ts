/*
 * Turns team aggregates into the data of two bar charts: one for a single phase of play, by goals
 * or by efficiency, and one that sets equality beside superiority. Each builder sorts a copy of
 * the teams and then reads labels and bars from that same sorted list, so the nth bar belongs to
 * the nth label. Figures are compared as they are and rounded to one decimal only for the bars.
 */
import type { TeamStatsAggregate } from '../../api/model/statistics.model';
import type { ChartSeries } from '../../core/widgets/chart/chart.model';
import { type AggregateField, figureOf } from '../../stats-data/aggregate-figures';
import { toOneDecimal } from '../../stats-library/figure-text';
import { percentage } from '../../stats-library/percentage';

/**
 * `PhaseType` is derived from these codes, and `goals` and `possessions` name the aggregate fields
 * that the phase chart reads. `as const` keeps them literal.
 */
export const phaseTypes = [
  { code: 'Total', name: 'TOTAL', goals: 'totalGoals', possessions: 'totalPossessions' },
  {
    code: 'Offense Positional',
    name: 'OFFENSE POSITIONAL',
    goals: 'totalGoalsOffensePositional',
    possessions: 'totalPossOffensePositional',
  },
  { code: 'Fastbreak', name: 'FAST BREAK', goals: 'totalGoalsFastBreak', possessions: 'totalPossFastBreak' },
  { code: 'Countergoal', name: 'COUNTER GOAL', goals: 'totalGoalsCounterGoals', possessions: 'totalPossCounterGoal' },
] as const;

export const orderings = [
  { code: 'Goals', name: 'Goals' },
  { code: 'Efficiency', name: '% Efficiency' },
] as const;

export type PhaseType = (typeof phaseTypes)[number]['code'];
export type Ordering = (typeof orderings)[number]['code'];
type Teams = readonly TeamStatsAggregate[];

export interface TeamsChart {
  /** The teams, the best one first. */
  labels: readonly string[];
  series: readonly ChartSeries[];
}

const rounded = (value: number) => Number(toOneDecimal(value));
const efficiency = (team: TeamStatsAggregate, goals: AggregateField, possessions: AggregateField) =>
  percentage(figureOf(team, goals), figureOf(team, possessions));

/** The order goes by what isn't rounded yet. */
const bestFirst = (teams: Teams, valueOf: (team: TeamStatsAggregate) => number): TeamStatsAggregate[] =>
  [...teams].sort((a, b) => valueOf(b) - valueOf(a));

export function buildPhasePerformanceChart(
  teams: Teams,
  phaseType: PhaseType,
  ordering: Ordering = 'Goals',
): TeamsChart {
  // The type lets only codes of the table in, so the search finds one; a code forced in by a cast
  // would fail here.
  const { goals, possessions } = phaseTypes.find(({ code }) => code === phaseType)!;
  // With 30 goals from 60 possessions against 28 from 50, the first team leads by goals, the
  // second by efficiency (50 against 56).
  const valueOf = (team: TeamStatsAggregate) =>
    ordering === 'Goals' ? figureOf(team, goals) : efficiency(team, goals, possessions);
  const sorted = bestFirst(teams, valueOf);
  return {
    labels: sorted.map(({ teamName }) => teamName),
    series: [{ label: '', color: '#38a1e9', data: sorted.map((team) => rounded(valueOf(team))) }],
  };
}

export function buildSituationPerformanceChart(teams: Teams): TeamsChart {
  const equality = (team: TeamStatsAggregate) => efficiency(team, 'totalGoalsEquality', 'totalPossessionsEquality');
  const superiority = (team: TeamStatsAggregate) =>
    efficiency(team, 'totalGoalsSuperiority', 'totalPossessionsSuperiority');
  // Equality alone decides the order, so the superiority bars may rise and fall along the row.
  const sorted = bestFirst(teams, equality);
  return {
    labels: sorted.map(({ teamName }) => teamName),
    series: [
      { label: 'Equality', color: '#38a1e9', data: sorted.map((team) => rounded(equality(team))) },
      { label: 'Superiority', color: '#13427a', data: sorted.map((team) => rounded(superiority(team))) },
    ],
  };
}
