/*
 * Defines the columns of the overview tab: one set for the team totals and two for rows by phase,
 * in numbers and by numerical situation. Team totals and phase numbers share the same outcome
 * columns, and all three sets pass through one function that marks what a phone holds back. The
 * phase sets are functions because the team's name heads their first column.
 */
import { codeColumn, percentColumn } from '../../core/widgets/stats-table/code-column';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import type {
  OverviewStatsAggregatedViewModel,
  OverviewStatsByPhaseModel,
  OverviewStatsExtendedOffenseSystemByPhaseModel,
} from '../../stats-library';

/** One phase against one defence system, in numbers or by numerical situation. */
export type DefenseRow = Pick<OverviewStatsByPhaseModel, 'phase'> &
  Partial<OverviewStatsByPhaseModel & OverviewStatsExtendedOffenseSystemByPhaseModel>;

/** A phone begins with the first four. */
const fourFirst = <Row>(columns: StatsColumn<Row>[]) =>
  columns.map((column, index) => ({ ...column, isExtra: index >= 4 }));

/**
 * A function and not a constant, so that the row type can vary: team totals and phase rows both
 * take these nine columns.
 */
const outcomes = <Row extends Partial<OverviewStatsByPhaseModel>>(): StatsColumn<Row>[] => [
  { prop: 'goals', name: 'Goals', width: 64 },
  codeColumn('saves', 'FS'),
  codeColumn('postOuts', 'PO'),
  codeColumn('gkSaves', 'S'),
  codeColumn('lostBalls', 'LB'),
  codeColumn('possessions', 'POSS'),
  percentColumn('efficiency', 'EFF%'),
  percentColumn('shootingEfficiency', 'SHOTEF%'),
  percentColumn('lostBallEfficiency', 'LB%'),
];

/**
 * Thirteen columns: the name, nine outcomes and three situations. A phone starts with the name,
 * goals, FS and PO.
 */
export const teamColumns: readonly StatsColumn<OverviewStatsAggregatedViewModel>[] = fourFirst([
  { prop: 'teamName', name: 'Team', width: 130 },
  ...outcomes<OverviewStatsAggregatedViewModel>(),
  percentColumn('equalityEfficiency', 'EQEF%'),
  percentColumn('superiorityEfficiency', 'SUPEF%'),
  percentColumn('inferiorityEfficiency', 'INFEF%'),
]);

/**
 * Twelve columns: the phase, nine outcomes and two kinds of possessions.
 */
export const phaseColumns = (teamName: string): readonly StatsColumn<DefenseRow>[] =>
  fourFirst([
    { prop: 'phase', code: teamName, width: 146 },
    ...outcomes<DefenseRow>(),
    codeColumn('possessionsWithoutFoul', 'POSSNF'),
    codeColumn('possessionsWithFoul', 'POSSWF'),
  ]);

/**
 * Ten columns, percentages but for the phase. Here a phone starts with the phase and the three
 * equality figures.
 */
export const situationColumns = (teamName: string): readonly StatsColumn<DefenseRow>[] =>
  fourFirst([
    { prop: 'phase', code: teamName, width: 146 },
    percentColumn('equalityEfficiency', 'EQEF%'),
    percentColumn('equalityFivePlusOneVsSixEfficiency', 'EQ%5+1v6'),
    percentColumn('equalitySixVsFivePlusOneEfficiency', 'EQ%6v5+1'),
    percentColumn('superioritySixVsFiveEfficiency', 'SUP%6v5'),
    percentColumn('superioritySevenVsSixEfficiency', 'SUP%7v6'),
    percentColumn('superiorityOtherEfficiency', 'SUP%Other'),
    percentColumn('inferiorityFiveVsSixEfficiency', 'INF%5vs6'),
    percentColumn('inferioritySixVsSevenEfficiency', 'INF%6vs7'),
    percentColumn('inferiorityOtherEfficiency', 'INF%Other'),
  ]);
