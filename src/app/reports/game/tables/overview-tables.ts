/*
 * Appends three blocks of a side's overview to the page: the figures by phase over the full width,
 * a row with efficiency cards, doughnut and goalkeeper cards, and a row with the quick table and
 * two courts. Each reads `globalData[side].overview`, makes cells with `dataRow` or `totalRow`,
 * and sets them on a `card` or a white panel. The fixed card widths and the `GAP` derived from
 * them fill the page's width in both rows of cards.
 */
import type { Content, ContentColumns } from 'pdfmake/interfaces';
import { type ShootingFieldModel, shootingFieldSvg } from '../../../core/shooting-field';
import { toWholePercent } from '../../../stats-library/figure-text';
import { sumOf } from '../../../stats-library/sum-of';
import { wholePercentage } from '../../../stats-library/percentage';
import type { GoalkeeperRow, PhaseRow, QuickTableEntry, ReportSide } from '../../game-data/game-report.model';
import { card, INK, over, panelShape, rowHeight, tableOf } from '../../panels';
import { PdfColors } from '../../pdf-colors';
import { PAGE_WIDTH } from '../../pdf-document.model';
import { stripPercentSigns, toTitleCase } from '../../report-texts';
import type { GameReportPages } from '../game-report-pages.model';
import { dataRow, sideColor, totalRow } from '../table-kit';

/**
 * Matched by index with the rows of `overviewTable` and `efficiencySummaryTable`, so the order has
 * to be theirs. The texts are also the keys for the translation.
 */
const PHASES = ['Offense Possitional', 'Counter Goal', 'Fastbreak'];
/**
 * Ten widths, one for each label of `addOverviewTable`. They add up to 99.99%.
 */
const PHASE_COLUMNS = [
  '13.45%',
  ...Array<string>(3).fill('9.64%'),
  '9.43%',
  ...Array<string>(4).fill('9.64%'),
  '9.63%',
];
const EFFICIENCY_COLUMNS = ['28%', '24%', '24%', '24%'];
const GOALKEEPER_COLUMNS = ['*', '15%', '15%', '15%'];
const QUICK_COLUMNS = ['35%', '15%', '35%', '15%'];
/** The first entries of the quick table; the others stand beside them. */
const QUICK_ROWS = 7;

/**
 * Two cards of this width, the doughnut's card and two gaps make up the page's width, so a wider
 * card narrows the gaps.
 */
const CARD = 330;
const DOUGHNUT_CARD = 130;
/** Between the cards at both edges and what stands in the middle of the page. */
const GAP = (PAGE_WIDTH - 2 * CARD - DOUGHNUT_CARD) / 2;

const share = (value: number) => toWholePercent(value, ' ');
/**
 * The share of saves among saves and goals: 6 saves and 18 goals give 25 percent.
 */
const savesOf = ({ goals, saves }: Pick<GoalkeeperRow, 'goals' | 'saves'>) => wholePercentage(saves, saves + goals);

/** The figures of the three phases, as a card over the whole width. */
export function addOverviewTable({ pdf, tg, globalData }: GameReportPages, side: ReportSide): void {
  const { name, overview } = globalData[side];
  const title = (key: string) => toTitleCase(tg(key));
  const rate = (key: string) => toTitleCase(stripPercentSigns(tg(key)));
  const labels = [
    name,
    title('GOALS'),
    title('FAILED SHOTS'),
    title('SAVES'),
    title('POSTS/OUT').split('/').join(' / '),
    title('LOST BALLS'),
    title('POSESSIONS'),
    rate('% EFFICIENCY'),
    rate('% SHOOTING EFFIC.'),
    rate('% LOST BALLS EFF.'),
  ];
  // The index picks the phase's name, so an additional row would need its own entry in `PHASES`.
  const phases = overview.overviewTable.map((phase, index) =>
    dataRow([
      `${tg(PHASES[index])} %`,
      phase.goals,
      phase.failedShots,
      phase.saves,
      phase.postOut,
      phase.lostBalls,
      phase.posessions,
      share(phase.efficiency),
      share(phase.shootingEfficiency),
      share(phase.lostBallsEfficiency),
    ]),
  );
  const total = (figure: keyof PhaseRow) => sumOf(overview.overviewTable, (phase) => phase[figure]);
  // The possessions come from the summary and aren't added up from the rows. The three shares stay
  // blank, since percentages of different bases can't be summed.
  const totals = totalRow([
    'Total',
    total('goals'),
    total('failedShots'),
    total('saves'),
    total('postOut'),
    total('lostBalls'),
    overview.summaryPossessions,
    '',
    '',
    '',
  ]);
  // Heights go by the row's index: three phases, then the higher total row. With another number of
  // phases the 18 would fall on the wrong row.
  const rows = tableOf('greyGridLayout', PHASE_COLUMNS, [...phases, totals], { heights: [11, 11, 11, 18] });
  const head = { labels, widths: PHASE_COLUMNS, style: 'header__cell_a' };
  pdf.push(card(PAGE_WIDTH, head, rows, { body: 45, foot: 20, footColor: sideColor(side) }));
}

/** Efficiency by situation and defence system, the goalkeepers' doughnut, and their figures. */
export function addThreeColumnOverviewTable(report: GameReportPages, side: ReportSide): void {
  // The cards at the edges are fixed, so the star column gets the doughnut's card and a gap on
  // either side of it.
  const columns = [
    { width: CARD, stack: efficiencyCards(report, side) },
    { width: '*', stack: [goalkeepersChart(report, side)] },
    { width: CARD, stack: goalkeeperCards(report, side) },
  ];
  report.pdf.push({ columnGap: 0, columns });
}

function efficiencyCards({ tg, globalData }: GameReportPages, side: ReportSide): Content[] {
  const { name, overview } = globalData[side];
  const situations = ['EQUALITY EFFIC.', 'SUPERIORITY EFFIC.', 'INFERIORITY EFFIC.'];
  // Builds a card with one row for each entry of `list`: its label and then three shares, in the
  // order of `situations`.
  const cardOf = (body: number, list: [label: string, ...values: number[]][]) => {
    const head = {
      labels: [name, ...situations.map((key) => toTitleCase(tg(key)))],
      widths: EFFICIENCY_COLUMNS,
      style: 'header__cell_b1',
    };
    const rows = list.map(([label, ...values]) => dataRow([label, ...values.map(share)]));
    // The rows are measured by 15 more than the card's `body`: 43 for the phases and 70 for the
    // defence systems.
    const heights = rowHeight(body + 15, list.length);
    return card(CARD, head, tableOf('greyGridLayout', EFFICIENCY_COLUMNS, rows, { heights }), { body });
  };
  const byPhase = overview.efficiencySummaryTable.map((row, index): [string, ...number[]] => [
    tg(PHASES[index]),
    row.equalityEfficiencySummary,
    row.superiorityEfficiencySummary,
    row.inferiorityEfficiencySummary,
  ]);
  const byDefense = overview.efficiencyDetailTable.map((row): [string, ...number[]] => [
    row.defenseSystem,
    row.equalityEff,
    row.superiorityEff,
    row.inferiorityEff,
  ]);
  return [cardOf(28, byPhase), cardOf(55, byDefense)];
}

function goalkeepersChart({ tg, globalData, charts }: GameReportPages, side: ReportSide): ContentColumns {
  // The same summary that fills the first goalkeeper card, so the shares under the doughnut and in
  // that card agree.
  const { goals, saves } = globalData[side].overview.goalkeeperSummary;
  const white = { width: DOUGHNUT_CARD, height: 179, color: PdfColors.bgRectTableWhite, y: 10 };
  const rows: Content[] = [
    { text: toTitleCase(tg('GOALKEEPERS')), margin: 2 },
    'Saves / Goals',
    { svg: charts[side].goalkeepers, width: 100, alignment: 'center', margin: [0, 3, 0, 3] },
    { text: `Saves ${share(wholePercentage(saves, saves + goals))}`, margin: 2 },
    { text: `Goals ${share(wholePercentage(goals, saves + goals))}`, margin: 2 },
  ];
  const stack = { stack: rows, style: 'goalkeepers_labels_save_goal_chart', margin: [0, 15, 0, 0] as never };
  // The left margin of one `GAP` puts the panel in the middle of its star column.
  return over(DOUGHNUT_CARD, panelShape('rect', white), [stack], [GAP, 0, 0, 0]);
}

function goalkeeperCards({ tg, globalData }: GameReportPages, side: ReportSide): Content[] {
  const { name, overview } = globalData[side];
  const { goalkeeperSummary, goalkeepersDetailTable: goalkeepers } = overview;
  const labels = ['GOALKEEPERS', 'RECEIVE GOALS', 'SAVES', '% EFFIC.'].map((key) => toTitleCase(tg(key)));
  // A function, so that each of the two cards gets a head and an array of widths of its own.
  const head = () => ({ labels, widths: [...GOALKEEPER_COLUMNS], style: 'header__cell_b2' });
  const summary = dataRow([name, goalkeeperSummary.goals, goalkeeperSummary.saves, share(savesOf(goalkeeperSummary))]);
  // Added up from the goalkeepers and not taken from the summary, so that the total row fits the
  // rows above it.
  const all = {
    goals: sumOf(goalkeepers, ({ goals }) => goals),
    saves: sumOf(goalkeepers, ({ saves }) => saves),
  };
  // The whole row is the first entry, which `dataRow` draws as a player because it has a `name`.
  const detail = [
    ...goalkeepers.map((row) => dataRow([row, row.goals, row.saves, share(savesOf(row))])),
    totalRow(['Total', all.goals, all.saves, share(savesOf(all))]),
  ];
  // Two goalkeepers give [16, 16, 18], on a card with a body of 40 and a foot of 20. Without
  // goalkeepers only the total row is left.
  const heights = [...goalkeepers.map(() => 16), 18];
  return [
    card(CARD, head(), tableOf('greyGridLayout', [...GOALKEEPER_COLUMNS], [summary], { heights: 14 }), { body: 1 }),
    card(CARD, head(), tableOf('greyGridLayout', [...GOALKEEPER_COLUMNS], detail, { heights }), {
      body: 20 * goalkeepers.length,
      foot: 20,
      footColor: sideColor(side),
    }),
  ];
}

/** The quick table, and who passed to whom and shot from where. */
export function addOverviewQuickTableAndShooting({ pdf, globalData }: GameReportPages, side: ReportSide): void {
  const { quickTable, connectionGoals, shootingLocation } = globalData[side].overview;
  const labels = ['QUICK TABLE STATS', 'total', '', 'total'].map(toTitleCase);
  // 155 is the body of 130 and the foot of 25 of the card below, so the seven rows are measured
  // over both.
  const rows = tableOf('greyGridLayout', QUICK_COLUMNS, quickRows(quickTable), { heights: rowHeight(155, QUICK_ROWS) });
  const quick = card(CARD, { labels, widths: QUICK_COLUMNS, style: 'header__cell_b3' }, rows, { body: 130, foot: 25 });
  // The two entries of weight 0 bring only a label and stand before the side's own locations. The
  // new array leaves `shootingLocation` as it was.
  const locations: ShootingFieldModel = {
    goals: [
      { position: '7MetersLabel', weight: 0, label: '7 meters' },
      { position: 'OppositeFieldLabel', weight: 0, label: 'Opposite Field' },
      ...shootingLocation,
    ],
    connections: [],
  };
  // What the quick table and one gap leave of the page. That gap comes back as the panel's left
  // margin.
  const width = PAGE_WIDTH - CARD - GAP;
  const white = { width, height: 183, color: PdfColors.bgRectTableWhite, y: 10 };
  // Half of what two courts and the 32 between them leave of the panel goes to the left, which
  // centres the pair.
  const courts: Content = {
    columns: [court('Connection & Goals', connectionGoals), court('Shooting Location', locations)],
    columnGap: 32,
    margin: [(width - 2 * COURT - 32) / 2, 10, 0, 0],
  };
  pdf.push({
    columnGap: 0,
    columns: [
      { width: CARD, stack: [quick] },
      { width: '*', stack: [over(width, panelShape('rect', white), [courts], [GAP, 0, 0, 0])] },
    ],
  });
}

/**
 * Entries 0 to 6 stand at the left and 7 to 13 at the right, so the first row pairs 0 with 7. A
 * missing partner becomes two blank cells, since each row needs four. Later entries aren't
 * printed.
 */
function quickRows(entries: readonly QuickTableEntry[]) {
  const pair = ({ key, value }: QuickTableEntry) => dataRow([key, value]);
  return entries
    .slice(0, QUICK_ROWS)
    .map((left, index) => [...pair(left), ...pair(entries[QUICK_ROWS + index] ?? { key: '', value: '' })]);
}

/**
 * The margin that centres the courts is worked out from this width, too.
 */
const COURT = 170;

/**
 * Only the width of the picture is given, so its height follows from the proportions of the SVG.
 */
function court(caption: string, model: ShootingFieldModel): Content & { width: number } {
  const svg = shootingFieldSvg(model, PdfColors.bgRectTableDarktBlue, 'white', undefined, () => undefined);
  const title: Content = { text: caption, fontSize: 7, color: INK, alignment: 'center', margin: [0, 3, 0, 1] };
  return { width: COURT, stack: [title, { svg, width: COURT }] };
}
