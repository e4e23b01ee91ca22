/*
 * Turns the figures of two columns, home and visitor, into the rows of a comparison table.
 * `quickStatsRows` picks the counts that apply, then appends the efficiency shares, and `rowOf`
 * builds both cells of a row with the same function. The tables of labels above it decide the
 * order of rows, so a row is added or moved there. Counts become plain text; shares become a text
 * such as "12 / 30" together with a whole percentage.
 */
import type { QuickStatsViewModel } from '../../../stats-library';
import { formatFigure } from '../../../stats-library/figure-text';
import { calculatePercentageItem } from '../../../stats-library/percentage';

/** What one column of the comparison shows: a team or a player, in one game or in many. */
export interface QuickStatsColumn {
  model: QuickStatsViewModel | null | undefined;
  sevenMetersGoals: number;
  sevenMetersFailed: number;
}

export interface QuickStatsOptions {
  showDashBoard: boolean;
  showSaves: boolean;
  usePossessionEvents: boolean;
}

export interface QuickStatsCell {
  text: string;
  /** Whole percent, where the text is a share such as "12 / 30". */
  percentage?: number;
}

export interface QuickStatsRow {
  label: string;
  /** A line below it closes a group of rows. */
  endsGroup: boolean;
  cells: [home: QuickStatsCell, visitor: QuickStatsCell];
}

type Field = keyof QuickStatsViewModel;
/**
 * Either part may be undefined, when the model is missing or lacks the field. `shareCell` then
 * leaves that side blank and gives 0 percent.
 */
type Share = [part: number | undefined, whole: number | undefined];

/** Rows that the home column decides about: they show nothing where it has nothing. */
const VOLUME: readonly [label: string, field: Field][] = [
  ['Time', 'totalPlayedTime'],
  ['Possessions', 'totalPossessions'],
  ['Possession Events', 'totalPossessionEvents'],
];

const DASHBOARD: readonly [label: string, field: Field][] = [
  ['Goals', 'totalGoals'],
  ['Saves', 'totalSaves'],
  ['Failed Shots', 'totalFailedShots'],
  ['Posts / Out', 'totalPostOuts'],
  ['Assists', 'totalAssist'],
];

/**
 * Names the two fields first and reads them later, once per column, so one entry in the table
 * serves home and visitor alike.
 */
const shareOf =
  (part: Field, whole: Field) =>
  ({ model }: QuickStatsColumn): Share => [model?.[part] as number | undefined, model?.[whole] as number | undefined];

/**
 * A function because two of its shares, goals and lost balls, are measured against a field that
 * the options choose. Shooting efficiency adds up its own whole: 31 goals and 19 failed shots give
 * 31 / 50. The throws from 7 metres come from the column itself, not from its model.
 */
const EFFICIENCY = (possessions: Field): readonly [label: string, share: (column: QuickStatsColumn) => Share][] => [
  ['EFF %', shareOf('totalGoals', possessions)],
  ['Shooting EFF %', ({ model }) => [model?.totalGoals, model ? model.totalFailedShots + model.totalGoals : 0]],
  ['Lost Balls %', shareOf('totalLostBalls', possessions)],
  ['Offense Positional %', shareOf('offensePositionalGoals', 'offensePositionalPossession')],
  ['Fastbreak %', shareOf('fastBreakGoals', 'fastBreakPossession')],
  ['Counter Goal %', shareOf('counterGoalGoals', 'counterGoalPossession')],
  ['Superiority %', shareOf('superiorityGoals', 'superiorityPossessions')],
  ['Equality %', shareOf('equalityGoals', 'equalityPossessions')],
  [
    '7 Meters Goals %',
    ({ sevenMetersGoals, sevenMetersFailed }) => [sevenMetersGoals, sevenMetersGoals + sevenMetersFailed],
  ],
];

/**
 * Matched by label, so a label renamed in the tables above has to be renamed here too. If a listed
 * row is left out, no other row takes over its line.
 */
const LAST_OF_GROUP = ['Possession Events', 'Assists', 'Lost Balls %', 'Counter Goal %'];

export function quickStatsRows(
  home: QuickStatsColumn,
  visitor: QuickStatsColumn,
  { showDashBoard, showSaves, usePossessionEvents }: QuickStatsOptions,
): QuickStatsRow[] {
  const rowOf = (label: string, cellOf: (column: QuickStatsColumn) => QuickStatsCell): QuickStatsRow => ({
    label,
    endsGroup: LAST_OF_GROUP.includes(label),
    cells: [cellOf(home), cellOf(visitor)],
  });
  const counts = [
    ...VOLUME.filter(([, field]) => home.model?.[field]),
    ...(showDashBoard ? DASHBOARD.filter(([label]) => showSaves || label !== 'Saves') : []),
  ];
  return [
    ...counts.map(([label, field]) => rowOf(label, ({ model }) => ({ text: countText(model?.[field]) }))),
    ...EFFICIENCY(usePossessionEvents ? 'totalPossessionEvents' : 'totalPossessions').map(([label, share]) =>
      rowOf(label, (column) => shareCell(share(column))),
    ),
  ];
}

/** Played time is a text already. */
function countText(value: string | number | undefined): string {
  return typeof value === 'string' ? value : formatFigure(value);
}

/**
 * The text rounds each side to one decimal, but the percentage is taken from the unrounded
 * numbers. 1 of 8 is 12.5 and becomes 13; a whole of 0 gives 0, and 3 of 2 gives 150, as nothing
 * caps it at 100.
 */
function shareCell([part, whole]: Share): QuickStatsCell {
  return {
    text: `${formatFigure(part)} / ${formatFigure(whole)}`,
    percentage: Math.round(calculatePercentageItem(part, whole)),
  };
}
