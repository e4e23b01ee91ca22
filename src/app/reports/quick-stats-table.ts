/*
 * Turns a dashboard's totals and averages into rows of quick figures, and those rows into a
 * pdfmake table. quickStatsRows picks the figures and leaves each value as a finished string or as
 * a pair of part and whole; quickStatsTable translates the labels, prints the values and puts bars
 * under the pairs. The form of a value is thus the signal between the two steps. A caller can
 * count the rows in between to size a panel, since a figure and its bar are still one entry there.
 */
import type { Content, TableCell } from 'pdfmake/interfaces';
import type { QuickStatsViewModel } from '../stats-library';
import { formatFigure } from '../stats-library/figure-text';
import { emptyCell, tableOf } from './panels';
import { pdfPercent } from './pdf-page';
import { toTitleCase } from './report-texts';

/** What a dashboard shows of a player or a team. */
export interface DashboardQuickStats {
  totalQuickStats: QuickStatsViewModel | null;
  avgQuickStats: QuickStatsViewModel | null;
  total7MetersGoals: number;
  total7MetersFailedShoots: number;
  avg7MetersGoals: number;
  avg7MetersFailedShoots: number;
}

/**
 * The two numbers stay apart until printing, as the text shows both and the bar needs their
 * quotient: 5 of 8 is [5, 8], not 0.625.
 */
type Rate = readonly [part: number, whole: number];
type Row = readonly [label: string, ...values: readonly (Rate | string)[]];
type Stats = QuickStatsViewModel;

export const quickStatsWidths = ['32%', '34%', '34%'];
const STYLE = 'table__cell__individual_a';
const BAR = 50;

/** A team has possessions; of a player's, only those count that he ended. */
const possessionsOf = ({ totalPossessionEvents, totalPossessions = 0 }: Stats) =>
  totalPossessionEvents ?? totalPossessions;

/**
 * The labels are also the keys handed to translate, so changing a single sign changes the lookup.
 * Failed shots don't include goals, so the shooting rate adds them: 6 goals and 4 failed shots
 * give [6, 10].
 */
const rates: readonly (readonly [label: string, rateOf: (stats: Stats) => Rate])[] = [
  ['EFF %', (stats) => [stats.totalGoals, possessionsOf(stats)]],
  ["SHOOTING EFF %'", (stats) => [stats.totalGoals, stats.totalFailedShots + stats.totalGoals]],
  ['LOST BALLS %', (stats) => [stats.totalLostBalls, possessionsOf(stats)]],
  ['POSITIONAL OFFENSE %', (stats) => [stats.offensePositionalGoals, stats.offensePositionalPossession]],
  ['FASTBREAK %', (stats) => [stats.fastBreakGoals, stats.fastBreakPossession]],
  ['COUNTER GOAL %', (stats) => [stats.counterGoalGoals, stats.counterGoalPossession]],
  ['SUPERIORITY %', (stats) => [stats.superiorityGoals, stats.superiorityPossessions]],
  ['EQUALITY %', (stats) => [stats.equalityGoals, stats.equalityPossessions]],
];

/** Totals and averages; none without both. Time and possessions are only known of completely tracked games. */
export function quickStatsRows(quickStats: DashboardQuickStats): Row[] {
  const { totalQuickStats: totals, avgQuickStats: averages } = quickStats;
  if (!totals || !averages) return [];
  const ofBoth = (label: string, valueOf: (stats: Stats) => Rate | string): Row => [
    label,
    valueOf(totals),
    valueOf(averages),
  ];
  // The totals alone decide whether an optional row appears, for both columns. Time and
  // possessions drop out at zero as well, but possession events only when undefined: a 0 there
  // keeps its row.
  return [
    ...(totals.totalPlayedTime ? [ofBoth('TIME', ({ totalPlayedTime }) => totalPlayedTime ?? '')] : []),
    ...(totals.totalPossessions ? [ofBoth('POSESSIONS', (stats) => formatFigure(stats.totalPossessions))] : []),
    ...(totals.totalPossessionEvents === undefined
      ? []
      : [ofBoth('POSESSION EVENTS', (stats) => formatFigure(stats.totalPossessionEvents))]),
    ofBoth('GOALS', (stats) => formatFigure(stats.totalGoals)),
    ofBoth('FAILED SHOTS + POSTS/OUT', (stats) => formatFigure(stats.totalFailedShots)),
    ofBoth('POSTS/OUT', (stats) => formatFigure(stats.totalPostOuts)),
    ofBoth('ASSISTS', (stats) => formatFigure(stats.totalAssist)),
    ...rates.map(([label, rateOf]) => ofBoth(label, rateOf)),
    [
      '7 METERS GOALS %',
      sevenMeters(quickStats.total7MetersGoals, quickStats.total7MetersFailedShoots),
      sevenMeters(quickStats.avg7MetersGoals, quickStats.avg7MetersFailedShoots),
    ],
  ];
}

/** A bar follows each rate. */
export function quickStatsTable(rows: readonly Row[], height: number, translate: (key: string) => string): Content {
  const body = rows.flatMap(([label, ...values]) => {
    const cells: TableCell[] = [
      { text: toLabel(translate(label)), style: STYLE, bold: true, alignment: 'left', margin: [5, 2, 0, 0] },
      ...values.map((value): TableCell => ({ text: valueText(value), style: STYLE, margin: [0, 2, 0, 0] })),
    ];
    // The first value decides for the whole row. The cast relies on both columns being of the same
    // kind, as quickStatsRows builds them.
    return isRate(values[0]) ? [cells, [emptyCell(), ...values.map((value) => barCell(value as Rate))]] : [cells];
  });
  // Has to give as many heights as the body has rows, in the same order: at a height of 14.4,
  // GOALS adds [14.4] and EFF % adds [14.4, 1] for its bar.
  const heights = rows.flatMap(([, value]) => (isRate(value) ? [height, 1] : [height]));
  return tableOf('quickStats', quickStatsWidths, body, { heights });
}

const sevenMeters = (goals: number, failed: number): Rate => [goals, goals + failed];

const isRate = (value: Rate | string): value is Rate => typeof value !== 'string';

const valueText = (value: Rate | string): string =>
  isRate(value) ? `${formatFigure(value[0])} / ${formatFigure(value[1])} (${pdfPercent(...value)} %)` : value;

/**
 * Slashes are spaced out only in labels with a plus, so POSTS/OUT becomes Posts/Out.
 */
const toLabel = (label: string): string =>
  toTitleCase(label.includes('+') ? label.replaceAll('+', '').replaceAll('/', ' / ') : label);

function barCell([part, whole]: Rate): TableCell {
  const line = (x2: number, lineColor?: string) =>
    ({ type: 'line', x1: 0, y1: 0, x2, y2: 0, lineWidth: 2, ...(lineColor && { lineColor }) }) as const;
  // A zero whole gives no bar instead of a division by zero, and the cap keeps the bar within its
  // track: [5, 8] is 31.25 long, [9, 6] stops at 50.
  const filled = part && whole ? BAR * Math.min(1, part / whole) : 0;
  // Canvas shapes are painted in order, so the full track has to come before the green part that
  // covers it.
  const canvas = [line(BAR), ...(filled ? [line(filled, '#2bc253')] : [])];
  return { canvas, alignment: 'center', margin: [0, 0, 0, 2] };
}
