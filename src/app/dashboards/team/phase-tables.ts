/*
 * Computes how a team's possessions ended, once by phase of play and once by the number of players
 * on each side, and describes the columns for both tables. The figures are read from one flat
 * aggregate, whose property names are put together from a fixed beginning and an ending in the
 * lists below. Counts pass through as they come, while shares are computed here as whole
 * percentages and get their percent sign only in the columns.
 */
import type { TeamStatsAggregate } from '../../api/model/statistics.model';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { toWholePercent } from '../../stats-library/figure-text';
import { wholePercentage } from '../../stats-library/percentage';

/**
 * Counts may arrive as text, so they have to go through Number before any sum: '3' + 1 would give
 * '31'.
 */
type Figure = string | number;

/** How a team's possessions of one phase ended. */
export interface PhaseEventsRow {
  phase: string;
  goals: Figure;
  postOuts: Figure;
  saves: Figure;
  lostBalls: Figure;
  possessions: Figure;
  eff: number;
  shootingEff: number;
  lostBallsEff: number;
}

/** The same with as many players as the other team, or more. */
export interface SituationEventsRow {
  phase: string;
  numOfPossessions: Figure;
  numOfGoals: Figure;
  numOfShots: Figure;
  numOfLostBalls: Figure;
  eff: number;
  shooting: number;
  lostBallEff: number;
}

/** Each with the two endings that the names of its figures have. */
const phases = [
  ['OFFENSE POSITIONAL', 'OffensePositional', 'OffensePositional'],
  ['COUNTER GOAL', 'CounterGoal', 'CounterGoals'],
  ['FAST BREAK', 'FastBreak', 'FastBreak'],
] as const;

/**
 * One ending is enough here, as the names for a situation use the same one throughout. The
 * constant types let the compiler check each name that is put together from them.
 */
const situations = [
  ['Equality 6vs6', 'Equality6vs6'],
  ['Equality 5+1 vs 6', 'Equality5p1vs6'],
  ['Superiority 6vs5', 'Superiority6vs5'],
  ['Superiority 7vs6', 'Superiority7vs6'],
] as const;

/**
 * Gives a rounded percentage, and 0 when the whole is 0. One of eight is 12.5 and becomes 13.
 */
const share = (part: Figure, whole: Figure) => wholePercentage(Number(part), Number(whole));

/**
 * Gives the three phases in a fixed order, or no rows without a team.
 */
export function toPhaseEventsRows(team: TeamStatsAggregate | null): PhaseEventsRow[] {
  if (!team) return [];
  return phases.map(([phase, ending, plural]) => {
    const goals = team[`totalGoals${plural}`];
    const failedShots = Number(team[`totalFailedShots${ending}`]);
    const lostBalls = team[`totalLostBalls${plural}`];
    const possessions = team[`totalPoss${ending}`];
    return {
      phase,
      goals,
      postOuts: team[`totalPostOut${ending}`],
      saves: team[`totalSaves${plural}`],
      lostBalls,
      possessions,
      eff: share(goals, possessions),
      shootingEff: share(goals, Number(goals) + failedShots), // those that missed don't count
      lostBallsEff: share(lostBalls, possessions),
    };
  });
}

/**
 * Unlike the phases, a situation has its number of shots in the aggregate, so the shooting share
 * divides by that directly. Two goals from three shots give 67.
 */
export function toSituationEventsRows(team: TeamStatsAggregate | null): SituationEventsRow[] {
  if (!team) return [];
  return situations.map(([phase, ending]) => {
    const numOfPossessions = team[`totalPossessions${ending}`];
    const numOfGoals = team[`totalGoals${ending}`];
    const numOfShots = team[`totalShots${ending}`];
    const numOfLostBalls = team[`totalLostBalls${ending}`];
    return {
      ...{ phase, numOfPossessions, numOfGoals, numOfShots, numOfLostBalls },
      eff: share(numOfGoals, numOfPossessions),
      shooting: share(numOfGoals, numOfShots),
      lostBallEff: share(numOfLostBalls, numOfPossessions),
    };
  });
}

/**
 * Ties each property to the row type, so a renamed field fails to compile here instead of leaving
 * a column empty.
 */
type Names<Row> = readonly (readonly [prop: keyof Row & string, name: string])[];

/**
 * columnsOf can be called above its definition because function declarations are hoisted; as a
 * constant arrow function it would fail when the module loads.
 */
export const offenseEventsCols = columnsOf<SituationEventsRow>(
  'Equality / Superiority',
  [
    ['numOfPossessions', 'Nº Posessions'],
    ['numOfGoals', 'Nº Goals'],
    ['numOfShots', 'Nº Shots'],
    ['numOfLostBalls', 'Nº Lost Balls'],
  ],
  [
    ['eff', 'EFF %'],
    ['shooting', 'Shooting %'],
    ['lostBallEff', 'Lost Ball Eff %'],
  ],
);

export const offenseEventsValCols = columnsOf<PhaseEventsRow>(
  'Phase',
  [
    ['goals', 'Goals'],
    ['postOuts', 'Post Outs'],
    ['saves', 'Saves'],
    ['lostBalls', 'Lost Balls'],
    ['possessions', 'Possessions'],
  ],
  [
    ['eff', 'Efficiency %'],
    ['shootingEff', 'Shooting Efficiency %'],
    ['lostBallsEff', 'Lost Balls %'],
  ],
);

/** A phone shows four of them until all are asked for. */
function columnsOf<Row>(heading: string, figures: Names<Row>, shares: Names<Row>): StatsColumn<Row>[] {
  // The position decides what a phone hides: the heading and the first three figures stay, the
  // rest is extra. In the table of phases, lost balls are the first to be hidden, so a new order
  // changes that too.
  return [
    { prop: 'phase', name: heading },
    ...figures.map(([prop, name]) => ({ prop, name })),
    ...shares.map(([prop, name]) => ({
      prop,
      name,
      // Only the text gets the percent sign; the row keeps the plain number.
      text: (row: Row) => toWholePercent(Number(row[prop]), ' '),
    })),
  ].map((column, index) => ({ ...column, isExtra: index > 3 }));
}
