/*
 * Writes two tables with a row for each player of a side: his figures as bars, and the counts of
 * what he provoked and committed. Both read `individualPerformanceTable` and have more columns in
 * `COMPLETE_MODE`. The first is made from `Column` objects, which keep title, width, cell and
 * total together. The second takes its head, cells and totals from `PAIRS`, whose order they
 * share. Heads and bodies are laid out apart, so they need equal widths.
 */
import type { TableCell } from 'pdfmake/interfaces';
import type { DuelFigure } from '../../../stats-library';
import { toWholePercent } from '../../../stats-library/figure-text';
import { percentage } from '../../../stats-library/percentage';
import { sumOf } from '../../../stats-library/sum-of';
import type { PerformanceRow, ReportPlayer, ReportSide } from '../../game-data/game-report.model';
import { emptyCell, headerBand, middle, over, panelShape, tableOf } from '../../panels';
import { PdfColors } from '../../pdf-colors';
import { PAGE_WIDTH } from '../../pdf-document.model';
import { stripPercentSigns, toTitleCase } from '../../report-texts';
import type { GameReportPages } from '../game-report-pages.model';
import { type BarValue, dataRow } from '../table-kit';

/** A player's figures that are drawn as bars, scaled to the team's best. A basic game doesn't know the first. */
const BARS = [
  { figure: 'possesionsPlayed', label: 'PLAYED POSSESSIONS' },
  { figure: 'events', label: 'POSSESIONS EVENTS' },
  { figure: 'goals', label: 'GOALS', percentColor: '#2EB67D' },
  { figure: 'failedShots', label: 'FAILED SHOTS', percentColor: '#36C5F0' },
  { figure: 'saves', label: 'SAVES', percentColor: '#ECB22E' },
  { figure: 'outs', label: 'OUTS', percentColor: '#A1A1A1' },
  { figure: 'losts', label: 'LOST BALLS', percentColor: '#E01E5A' },
] as const;
/**
 * Derived from `BARS`, so a new bar won't compile until the players' rows have its figure.
 */
type Figure = (typeof BARS)[number]['figure'];
type Figures = Record<Figure, number>;
type Player = PerformanceRow & Figures;

interface Column {
  label: string;
  width: string;
  cell(player: Player): number | string | BarValue | ReportPlayer;
  /**
   * Without it the column's cell in the total row stays empty.
   */
  total?(sums: Figures): number | string;
}

const shareOf = (part: number, whole: number) => toWholePercent(percentage(part, whole), ' ');
/**
 * Of 6 goals, 3 failed shots and 1 out, 6 of 10 went in, which is 60 percent. It serves players
 * and sums alike, so the team's share is worked out from its totals and isn't an average of the
 * players' shares.
 */
const shootingShare = ({ goals, failedShots, outs }: Figures) => shareOf(goals, goals + failedShots + outs);

/** The players' figures as bars, with the band over them. The team's banner stands above. */
export function addIndividualPerformanceTeamTable(report: GameReportPages, side: ReportSide): void {
  const players = report.globalData[side].individualPerformanceTable.map((row): Player => {
    // The base of the efficiency and lost ball shares, and a bar of its own. Played possessions
    // don't count here: 4 goals, 1 out, 2 lost balls and 3 failed shots make 10.
    const events = row.goals + row.saves + row.outs + row.losts + row.failedShots;
    return { ...row, events };
  });
  // Needs the finished players, `events` included, because the bars are scaled to the highest
  // value among them.
  const columns = performanceColumns(report, players);
  const widths = columns.map(({ width }) => width);
  // Each figure of `BARS` is summed, since the total of the shooting share needs several of them
  // at once.
  const sums = Object.fromEntries(
    BARS.map(({ figure }) => [figure, sumOf(players, (player) => player[figure])]),
  ) as Figures;
  // "Total" takes the place of the name column, hence the `slice(1)`. The row has to keep one cell
  // for each column.
  const body = [
    ...players.map((player) => dataRow(columns.map(({ cell }) => cell(player)))),
    dataRow(['Total', ...columns.slice(1).map(({ total }) => total?.(sums) ?? '')], { style: 'body__cell_b4_total' }),
  ];
  report.pdf.push(
    headerBand(PAGE_WIDTH, { labels: columns.map(({ label }) => label), widths, style: 'header__cell_b4' }),
    tableOf('whiteGridLayout', [...widths], body, { heights: 18 }),
  );
}

function performanceColumns({ gameType, tg }: GameReportPages, players: readonly Player[]): Column[] {
  const title = (key: string) => toTitleCase(tg(key));
  // Takes the percent sign out of the translated title and puts it at the end, wherever the
  // translation has it.
  const rate = (key: string) => `${stripPercentSigns(title(key))} %`;
  const bars = (width: string) =>
    BARS.map(({ figure, label, ...color }): Column => {
      // The 0 keeps `Math.max` from giving -Infinity when there are no players.
      const most = Math.max(0, ...players.map((player) => player[figure]));
      return {
        label: title(label),
        width,
        // `color` is what is left of the entry: `percentColor` or nothing, and then the bar takes
        // its default colour. A player with 2 goals where the best has 8 gets a quarter of the
        // bar.
        cell: (player) => ({ value: player[figure], percent: percentage(player[figure], most), ...color }),
        total: figure === 'possesionsPlayed' ? undefined : (sums) => sums[figure],
      };
    });
  // Hands over the whole player, whom `dataRow` knows by his `name` and draws with number and
  // role.
  const name = { label: title('PLAYER'), cell: (player: Player) => player };
  const shooting = { cell: shootingShare, total: shootingShare };
  const score = { label: title('PLAY / SCORE'), cell: ({ performance }: Player) => performance };

  if (gameType !== 'COMPLETE_MODE') {
    // Leaves out the played possessions, which must therefore stay first in `BARS`.
    const basicBars = bars('7.5%').slice(1);
    // After the cut, index 1 is the goals, so this relies on the order of `BARS`, too. `bars`
    // makes new objects on each call, so the change stays in this table.
    basicBars[1].label = basicBars[1].label.toUpperCase();
    return [
      { ...name, width: '27%' },
      ...basicBars,
      { ...shooting, label: title('% SHOOT'), width: '13.5%' },
      { ...score, width: '*' },
    ];
  }
  // The fixed widths add up to 93.4%, which leaves 6.6% for the score.
  return [
    { ...name, width: '24.1%' },
    { label: title('TIME'), width: '4.83%', cell: ({ time }) => time },
    ...bars('6.83%'),
    { label: rate('% EFFIC.'), width: '4.83%', cell: ({ goals, events }) => shareOf(goals, events) },
    { ...shooting, label: rate('% SHOOT'), width: '5%' },
    { label: rate('% LOST BALLS'), width: '6.83%', cell: ({ losts, events }) => shareOf(losts, events) },
    { ...score, width: '*' },
  ];
}

interface Pair {
  label: string;
  /**
   * Left column first. The titles follow in the same order: `parts`, or "Prov" and "Com" without
   * them.
   */
  events: readonly [DuelFigure, DuelFigure];
  /** What stands over the two columns. */
  parts?: readonly [string, string];
}

/** What one side does to the other, and what it suffers. */
const PAIRS: readonly Pair[] = [
  { label: 'Attack Fault', events: ['attackFaultProvoke', 'attackFaultCommit'] },
  { label: 'Tech Mistake', events: ['technicalMistakeProvoke', 'technicalMistakeCommit'] },
  { label: 'Lost Ball', events: ['lostBallProvoke', 'lostBall'] },
  { label: '2 min', events: ['twoMinProvoke', 'twoMinCommit'] },
  { label: '7 meters', events: ['sevenMetersProvoke', 'sevenMetersCommit'] },
  { label: '7m + Susp', events: ['sevenMSuspProvoke', 'sevenMSuspCommit'] },
  { label: '1&1', events: ['oneAndOneLost', 'oneAndOneWon'], parts: ['Lost', 'Won'] },
  { label: 'Foul', events: ['foulReceive', 'foulCommit'], parts: ['Receive', 'Com'] },
  { label: 'Shot', events: ['block', 'shotBlocked'], parts: ['Block', 'Blocked'] },
];
/**
 * The 18 counters in the order of their columns. Cells and totals both run through this list, and
 * the head through `PAIRS` itself.
 */
const COUNTERS = PAIRS.flatMap(({ events }) => events);

const percents = (...widths: number[]) => widths.map((width) => `${width}%`);
/**
 * 20 widths: name, time and 18 counters. `BASIC_COLUMNS` has 19, as it lacks the time. A new pair
 * needs two more in each.
 */
const COMPLETE_COLUMNS = [
  ...percents(26.5, 4.83, 3.5, 3.5, 3.5, 3.6, 3.55, 3.55, 3.55, 3.5, 3.5, 3.5, 3.5, 3.5, 3.5, 3.5, 4.6, 4.6, 4.7),
  '*',
];
const BASIC_COLUMNS = [
  ...percents(29, 4.1, 4.1, 4.1, 4.1, 3.5, 3.5, 3.5, 3.5, 3.6, 3.6, 3.5, 3.5, 3.5, 3.5, 4.6, 4.6, 4.6),
  '*',
];

/** What the players provoked and committed, in pairs of columns. */
export function addIndividualCountersTeamTable(report: GameReportPages, side: ReportSide): void {
  const players = report.globalData[side].individualPerformanceTable;
  const isComplete = report.gameType === 'COMPLETE_MODE';
  const widths = isComplete ? COMPLETE_COLUMNS : BASIC_COLUMNS;
  // Index of the first counter, after the name and perhaps the time. `inPairs` counts the pairs
  // from here.
  const first = isComplete ? 2 : 1;
  const rows = players.map((player) => {
    // A zero is left blank in the players' rows, while the totals below do print it.
    const counters = COUNTERS.map((event) => player[event] || '');
    return inPairs(dataRow([player, ...(isComplete ? [player.time] : []), ...counters]), first);
  });
  const sums = COUNTERS.map((event) => sumOf(players, (player) => player[event]));
  const totals = dataRow(['Total', ...(isComplete ? [''] : []), ...sums], { style: 'body__cell_b5' });
  // The 10 of `y` is also the top margin of the head, which keeps the titles on the band. Change
  // both together.
  const band = panelShape('header', { width: PAGE_WIDTH, height: 35, color: PdfColors.bgRectTableLightBlue, y: 10 });
  const head = tableOf('pairHead', [...widths], pairHead(report, isComplete), { heights: [17, 16] });
  report.pdf.push(
    over(PAGE_WIDTH, band, [{ ...head, margin: [0, 10, 0, 0] }]),
    tableOf('whiteGridLayoutPlain', [...widths], [...rows, totals], { heights: 15 }),
  );
}

function pairHead({ tg }: GameReportPages, isComplete: boolean): TableCell[][] {
  const title = (text: string, more = {}) => middle({ text, style: 'header__cell_b5', bold: true, ...more });
  const translated = (key: string) => toTitleCase(tg(key));
  // pdfmake expects a cell for each column that a `colSpan` covers, so an empty one follows each
  // title.
  const groups = PAIRS.flatMap(({ label }) => [title(translated(label), { colSpan: 2 }), '']);
  const parts = PAIRS.flatMap(({ parts: names = ['Prov', 'Com'] }) => names.map((name) => title(translated(name))));
  return [
    [
      title(translated('Player'), { alignment: 'left', margin: [10, 0, 0, 0] }),
      ...(isComplete ? [title(translated('Time'))] : []),
      ...groups,
    ],
    [emptyCell(), ...(isComplete ? [emptyCell()] : []), ...parts],
  ];
}

/** Without the rule between them, two columns read as one block. */
function inPairs(cells: TableCell[], first: number): TableCell[] {
  return cells.map((cell, column) => {
    if (column < first) return cell;
    // With `first` at 2, columns 2, 4 and 6 are left halves and 3, 5 and 7 right ones. In
    // pdfmake's order of left, top, right and bottom, each half then draws its outer edge only.
    const isLeft = (column - first) % 2 === 0;
    return { ...(cell as object), border: [isLeft, true, !isLeft, true] } as TableCell;
  });
}
